/*
 * Lays mist over a map in two ways. For a made map, Adjust turns SeenPlaces into a square grid of
 * cells and hands its texture to the lighting, and LateUpdate fades the shown values towards the
 * goal that Reveal sets. For a scene with its own camera and mask plane, OnEnable fits both to the
 * ground, and FogOfWarPlayer moves the mask's picture along with its owner. Adjust must come
 * before Reveal, since it sets the grid and makes the texture that Show writes to.
 */
#include "Brisol/world/AdjusFogOfWar.h"

#include "Brisol/world/SeenPlaces.h"
#include "platform/SceneObject.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/Camera.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/Stage.h"

namespace {

Box BoundsOf(const SceneObject& object) {
    // Starts inside out, so the first model sets both corners. If low is still above high at the
    // end, there was no model, and the object's position stands in as a box without size.
    Box all{Vec3(std::numeric_limits<float>::max()), Vec3(std::numeric_limits<float>::lowest())};
    for (const Model* model : object.AllBelow<Model>()) {
        const Box part = model->WorldBounds();
        all = {glm::min(all.low, part.low), glm::max(all.high, part.high)};
    }
    return all.low.x > all.high.x ? Box{object.WorldPosition(), object.WorldPosition()} : all;
}

}  // namespace

void AdjusFogOfWar::Fields(FieldVisitor& v) {
    v("m_SceneModel", m_SceneModel);
    v("m_Camera", m_Camera);
    v("m_MaskPlane", m_MaskPlane);
    v("m_vecOffset", m_vecOffset);
    v("TerrainObj", TerrainObj);
}

void AdjusFogOfWar::OnEnable() {
    Camera* camera = m_Camera ? m_Camera->Get<Camera>() : nullptr;
    if (TerrainObj) {
        if (!camera) return;
        constexpr float kAbove = 50;
        const Box ground = BoundsOf(*TerrainObj);
        camera->size = ground.Size().z * 0.5f;
        return m_Camera->SetPosition(ground.Center() + Vec3(0, kAbove, 0));
    }
    std::erase_if(m_SceneModel, [](const Ref<SceneObject>& model) { return !model; });
    if (m_SceneModel.empty() || !m_Camera || !m_MaskPlane) return;
    Box ground = BoundsOf(*m_SceneModel.front());
    Vec3 middle(0);
    for (const Ref<SceneObject>& model : m_SceneModel) {
        const Box part = BoundsOf(*model);
        ground = {glm::min(ground.low, part.low), glm::max(ground.high, part.high)};
        // Adds up to the mean of the models' own positions, which need not be the centre of their
        // common bounds.
        middle += model->Position() / static_cast<float>(m_SceneModel.size());
    }
    const bool isOne = m_SceneModel.size() == 1;
    // The plane's size is a divisor below, so it is kept from being 0.
    const Vec3 size = ground.Size(), plane = glm::max(BoundsOf(*m_MaskPlane).Size(), Vec3(1e-3f)),
               scale = m_MaskPlane->Scale(), mask = isOne ? middle - m_vecOffset : middle;
    if (isOne) {
        CAdjustSceneInfo::Current() = {{size.x, 0, size.z}, ground.low};
        if (camera) camera->size = size.z * 0.5f;
    }
    m_Camera->SetPosition({middle.x, m_Camera->Position().y, middle.z});
    m_MaskPlane->SetPosition({mask.x, isOne ? m_MaskPlane->Position().y : 0, mask.z});
    // Stretches the plane by the ratio of the sizes: one 10 wide at scale 1 over a ground 50 wide
    // gets scale 5.
    m_MaskPlane->SetScale({size.x / plane.x * scale.x, scale.y, size.z / plane.z * scale.z});
}

void FogOfWarPlayer::Fields(FieldVisitor& v) {
    v("FogOfWarPlane", FogOfWarPlane);
    v("Number", Number);
    v("reach", m_reach);
}

// The mask shows a hole where its picture is clear.
void FogOfWarPlayer::LateUpdate(const FrameTime&) {
    Model* mask = FogOfWarPlane ? FogOfWarPlane->Get<Model>() : nullptr;
    if (!mask) return;
    const Box plane = mask->WorldBounds();
    const Vec3 at = Owner()->WorldPosition(), size = glm::max(plane.Size(), Vec3(1e-3f));
    const Vec2 part = (Vec2(at.x, at.z) - Vec2(plane.low.x, plane.low.z)) / Vec2(size.x, size.z);
    // With a plane 100 metres wide and a reach of 10, the area is 100 / 20 = 5. An owner in the
    // middle, at part 0.5, gives the offset 0.5 - 0.5 * 5 = -2, which puts the picture's middle
    // there: 0.5 * 5 - 2 = 0.5. The z part is counted from the other side.
    const Vec2 area = Vec2(size.x, size.z) / (2 * m_reach);
    mask->SetPictureArea(area, Vec2(0.5f) - Vec2(part.x, 1 - part.y) * area);
}

void AdjusFogOfWar::Adjust(const SeenPlaces& seen, Vec2 low, float side) {
    constexpr float kCell = 2;
    m_low = low;
    m_side = side;
    // Rounded up, so no cell is wider than 2 metres: a side of 101 gives 51 cells of about 1.98.
    m_cells = std::max(1, static_cast<int>(std::ceil(side / kCell)));
    Reveal(seen);
    m_clear = m_goal;
    m_mask = std::make_shared<Texture>(m_cells, m_cells, Texture::Kind::Coverage);
    Show();
    CAdjustSceneInfo::Current() = {{side, 0, side}, {low.x, 0, low.y}};
    Lighting& lighting = Stage::World().lighting;
    lighting.seen = m_mask;
    lighting.seenLow = low;
    lighting.seenSide = side;
}

void AdjusFogOfWar::Reveal(const SeenPlaces& seen) {
    m_goal.clear();
    for (int z = 0; z < m_cells; ++z)
        for (int x = 0; x < m_cells; ++x) {
            // Sampled at the middle of the cell, row by row with x running fastest, which is the
            // order Show passes on.
            const Vec2 middle = m_low + (Vec2(x, z) + 0.5f) * (m_side / static_cast<float>(m_cells));
            m_goal.push_back(static_cast<std::uint8_t>(std::lround(seen.Visibility(middle) * 255)));
        }
}

void AdjusFogOfWar::LateUpdate(const FrameTime& time) {
    if (m_clear == m_goal) return;
    // At least 1, or very short frames would round to 0 and the mist would never clear. A frame of
    // 0.02 seconds gives 5, so a full fade takes 51 of them.
    const int step = std::max(1, static_cast<int>(time.delta * 255));
    for (std::size_t i = 0; i < m_clear.size(); ++i)
        m_clear[i] = static_cast<std::uint8_t>(std::min<int>(m_clear[i] + step, m_goal[i]));
    Show();
}

void AdjusFogOfWar::Show() {
    m_mask->Update(0, 0, m_cells, m_cells, m_clear.data());
}

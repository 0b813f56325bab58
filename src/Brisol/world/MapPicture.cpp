/*
 * Paints a square picture of the present scene from the cells one can walk on, and on made maps
 * hides what the player hasn't seen. Update compares scene roots each frame; another root leads to
 * Enter, which fixes the square (m_low, m_side) before Paint, since the later steps measure by it.
 * Paint keeps the full picture in m_image, and ShowSeen copies rectangles of it into m_texture
 * with the alpha lowered by m_seen. Other scenes show the full picture, or a ready painting of
 * their own.
 */
#include "Brisol/world/MapPicture.h"

#include "Brisol/player/CharInfo.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/AdjusFogOfWar.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "PellorEngine/AStar.h"
#include "PellorEngine/scenes/MadeMap.h"
#include "PellorEngine/scenes/RenderTextureManager.h"
#include "PellorEngine/scenes/Scene.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/draw/Texture.h"
#include "platform/scene3d/Camera.h"

namespace {

constexpr int kSide = 512;  // pixels
constexpr Color kFloor{0.93f, 0.87f, 0.73f, 1}, kRock{0.52f, 0.44f, 0.33f, 1}, kInk{0.2f, 0.15f, 0.11f, 1};

/// Shares of floor, a value for each cell in which one can walk or not.
struct Plan {
    int side;
    std::vector<float> cells;

    // Cells beyond the edge repeat the border cell, so blurring and smoothing need no checks of
    // their own. With side 100, At(-1, 5) reads cell 500.
    float& At(int x, int z) {
        return cells[static_cast<std::size_t>(std::clamp(z, 0, side - 1) * side +
                                              std::clamp(x, 0, side - 1))];
    }
    /// Each cell becomes the average of those up to `reach` away.
    Plan Blurred(int reach) const {
        // Averages along x and then along z, which gives the same as a full square with fewer
        // reads: 6 in place of 9 for a reach of 1. Reading and writing need separate copies, or
        // cells already averaged would flow into their neighbours.
        Plan from = *this, to = *this;
        for (const glm::ivec2& step : {glm::ivec2(1, 0), glm::ivec2(0, 1)}) {
            for (int z = 0; z < side; ++z)
                for (int x = 0; x < side; ++x) {
                    float sum = 0;
                    for (int i = -reach; i <= reach; ++i) sum += from.At(x + i * step.x, z + i * step.y);
                    to.At(x, z) = sum / static_cast<float>(2 * reach + 1);
                }
            from = to;
        }
        return to;
    }
    /// At a part of the whole, 0 to 1.
    float Smooth(Vec2 part) {
        // Values belong to the middles of cells, hence the half. With side 100, part 0.5 becomes
        // 49.5: halfway between cells 49 and 50.
        const Vec2 at = part * static_cast<float>(side) - 0.5f, low = glm::floor(at), rest = at - low;
        const int x = static_cast<int>(low.x), z = static_cast<int>(low.y);
        return glm::mix(glm::mix(At(x, z), At(x + 1, z), rest.x),
                        glm::mix(At(x, z + 1), At(x + 1, z + 1), rest.x), rest.y);
    }
};

Color Mix(Color a, Color b, float part) {
    return {glm::mix(a.r, b.r, part), glm::mix(a.g, b.g, part), glm::mix(a.b, b.b, part), 1};
}

/// Of a pixel, 0 to 1 from the lower left. Rows go from the top.
Vec2 MiddleOf(int column, int row) {
    // Row 0 gives 511.5 / 512, close to the top; row 511 gives 0.5 / 512.
    return Vec2(static_cast<float>(column) + 0.5f, static_cast<float>(kSide - row) - 0.5f) / float{kSide};
}

}  // namespace

MapPicture& MapPicture::Present() {
    static MapPicture* s_instance = new MapPicture;
    return *s_instance;
}

void MapPicture::Update() {
    const Scene* scene = SceneManager::GetInstance()->GetCurScene();
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!scene || !scene->IsLoaded() || !player || !player->Body()) {
        // While m_scene still holds, the old picture stays, even if the player has no body for a
        // moment.
        if (!m_scene) m_texture = nullptr;
        return;
    }
    if (m_scene.Get() != &scene->Root()) Enter(*scene);
    const Vec2 place = player->Body()->GetPlace();
    constexpr float kSight = SeenPlaces::kSight + 4;  // with the soft edge
    // Until it is known what stands there, the player isn't at the gate yet.
    if (m_isMade && !GameMain::GetInstance()->IsLoginingMap() && m_seen.LookAround(place)) {
        ShowSeen(place - kSight, place + kSight);
        m_scene->Get<AdjusFogOfWar>()->Reveal(m_seen);
    }
}

void MapPicture::Enter(const Scene& scene) {
    const Vec2 size = SceneManager::GetInstance()->GetCurMapSize().value_or(glm::ivec2(1));
    const auto& record = GameMain::m_GameMainPlayer->GetCharInfo().m_autoSceneinfo->CurAutoSceneData;
    m_scene = &scene.Root();
    m_isMade = scene.GetMadeMap() && record;
    m_side = scene.GetMadeMap() ? scene.GetMadeMap()->Size() : std::max({size.x, size.y, 1.0f});
    // A made map lies around the origin. Others are centred in their square: a size of 200 by 100
    // gives side 200 and low (0, -50).
    m_low = scene.GetMadeMap() ? Vec2(-m_side / 2) : (size - m_side) / 2.0f;
    Paint();
    if (!m_isMade) {
        // The ready painting replaces only the texture; the corners of the floor that Paint has
        // found stay in use.
        if (auto painted = scene.GetBigMiniMap()) m_texture = std::move(painted);
        return;
    }
    m_seen.Enter(*record, m_side);
    // Paint has uploaded everything uncovered, so the whole square is sent again with what is
    // still unseen hidden.
    ShowSeen(m_low, m_low + m_side);
    m_scene->Add<AdjusFogOfWar>()->Adjust(m_seen, m_low, m_side);
}

Image MapPicture::Photograph() {
    LogicCommon::ShowAutoGenMapFogOfWar(true);
    LogicCommon::CreateAutoGenerateMapTex();
    const Camera* camera = LogicCommon::m_FogOfWarCamera_AutoGenMap.Get();
    // Without a camera the image is empty, and Paint then colours from the plan alone.
    if (!camera) return {};
    RenderTextureManager& textures = *RenderTextureManager::GetInstance();
    const RenderTexture* texture = textures.GetTexture({kSide, kSide, 16});
    camera->Render(*texture);
    Image image = texture->Read();
    textures.ReleaseTexture(texture);
    return image;
}

void MapPicture::Paint() {
    const SceneManager& scenes = *SceneManager::GetInstance();
    Plan plan{std::max(1, static_cast<int>(std::ceil(m_side / AStar::kCell))), {}};
    // The corners start the wrong way round so that the first floor cell sets both. Floor in
    // columns 20 to 79 of 100 gives 0.2 to 0.8.
    m_floorLow = Vec2(1);
    m_floorHigh = Vec2(0);
    for (int z = 0; z < plan.side; ++z)
        for (int x = 0; x < plan.side; ++x) {
            const bool isFloor = !scenes.IsBlock(m_low + (Vec2(x, z) + 0.5f) * AStar::kCell);
            plan.cells.push_back(isFloor ? 1 : 0);
            if (!isFloor) continue;
            m_floorLow = glm::min(m_floorLow, Vec2(x, z) / static_cast<float>(plan.side));
            m_floorHigh = glm::max(m_floorHigh, Vec2(x + 1, z + 1) / static_cast<float>(plan.side));
        }
    // The narrow blur draws the edge; the wide one, over 9 cells each way, lets the paper begin
    // further out.
    Plan edges = plan.Blurred(1), wash = plan.Blurred(4);

    // One made from an image also has smaller copies, which would go on showing everything.
    m_texture = std::make_shared<Texture>(kSide, kSide);
    const Image seen = m_isMade && m_texture->Handle() ? Photograph() : Image();

    // Floors with an inked edge; the rock of wild places fades into the paper.
    m_image = {kSide, kSide, Bytes(std::size_t{kSide} * kSide * 4)};
    std::uint8_t* pixel = m_image.pixels.data();
    for (int row = 0; row < kSide; ++row)
        for (int column = 0; column < kSide; ++column, pixel += 4) {
            const Vec2 part = MiddleOf(column, row);
            const float floor = edges.Smooth(part);
            // Full ink where the floor's share is 0.32 to 0.52, none below 0.14 or above 0.70.
            // Along a straight wall the blurred shares are 1/3 and 2/3, so the line runs between
            // them.
            const float ink = 1 - glm::smoothstep(0.1f, 0.28f, std::abs(floor - 0.42f));
            Color ground = Mix(kRock, kFloor, glm::smoothstep(0.35f, 0.5f, floor));
            if (!seen.pixels.empty()) {
                const std::uint8_t* from = seen.At(column, row);
                const Vec3 what = Vec3(from[0], from[1], from[2]) / 255.0f;
                ground = Mix(ground, {what.r, what.g, what.b, 1}, 0.55f);
            }
            const Color color = Mix(ground, kInk, ink * 0.85f);
            // The greater of the two blurs counts, as the wide one loses narrow ways: a corridor
            // one cell wide keeps 1/3 in the narrow blur but 1/9 in the wide one.
            const float nearFloor = glm::smoothstep(0.0f, 0.4f, std::max(wash.Smooth(part), floor));
            const float alpha = m_isMade ? std::max(ink, nearFloor) : 1;
            const float values[] = {color.r, color.g, color.b, alpha};
            for (int i = 0; i < 4; ++i) pixel[i] = static_cast<std::uint8_t>(std::lround(values[i] * 255));
        }
    m_texture->Update(0, 0, kSide, kSide, m_image.pixels.data());
}

void MapPicture::ShowSeen(Vec2 low, Vec2 high) {
    // Rounded outwards, so that pixels partly covered are renewed too. PartOf keeps the rectangle
    // inside the texture.
    const glm::ivec2 first(glm::floor(PartOf(low) * float{kSide})),
        last(glm::ceil(PartOf(high) * float{kSide}));
    const glm::ivec2 size = last - first;
    if (size.x <= 0 || size.y <= 0) return;
    const int top = kSide - last.y;
    Bytes pixels;
    pixels.reserve(static_cast<std::size_t>(size.x * size.y) * 4);
    for (int row = top; row < top + size.y; ++row)
        for (int column = first.x; column < last.x; ++column) {
            const std::uint8_t* from = m_image.At(column, row);
            // The alpha comes from m_image and not from the texture, so showing the same pixels
            // again doesn't darken them twice.
            const float visible = m_seen.Visibility(m_low + MiddleOf(column, row) * m_side);
            pixels.insert(pixels.end(), from, from + 3);
            pixels.push_back(static_cast<std::uint8_t>(static_cast<float>(from[3]) * visible));
        }
    m_texture->Update(first.x, top, size.x, size.y, pixels.data());
}

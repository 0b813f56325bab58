/*
 * Shows one map either as a small window that follows the player or as a large one that can be
 * zoomed. SetLarge switches between them and sets the scale, on which Refresh, ScaleMarks and
 * FollowPlayer then rely. Refresh fills in the marks, while Update runs between those fillings,
 * changes the picture when needed and moves only the player's mark. Places of the world go through
 * ToPicture, which counts from the middle of the picture.
 */
#include "Brisol/worldmap/MapView.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "Brisol/world/MapPicture.h"
#include "Brisol/worldmap/CMapPointElement.h"
#include "Brisol/worldmap/MiniMapUI.h"
#include "PellorEngine/scenes/SceneManager.h"
#include "platform/InputState.h"
#include "platform/ui/Panel.h"

namespace {

struct Area {
    Vec2 middle, half;

    // Two squares of half size 2 with middles 3 apart along x share 1 by 4, so 4. Both sides are
    // held at 0 or more, for two negative ones would otherwise multiply to a false overlap.
    float Shared(const Area& other) const {
        const Vec2 sides = glm::min(middle + half, other.middle + other.half) -
                           glm::max(middle - half, other.middle - other.half);
        return std::max(sides.x, 0.0f) * std::max(sides.y, 0.0f);
    }
};

}  // namespace

void MapView::Init(Parts parts, Scales (*scales)()) {
    m_parts = std::move(parts);
    m_scales = scales;
    // The size found now is what SetLarge returns to, so this must run before the window is first
    // made large.
    if (IsComplete()) m_smallWindow = m_parts.scroll->Owner()->Get<Panel>()->clipSize;
}

// The name, the objects of the large view and the sign for loading may be missing; they are tested
// where they are used.
bool MapView::IsComplete() const {
    return m_parts.area && m_parts.scroll && m_parts.scroll->Owner()->Get<Panel>() && m_parts.map &&
           m_parts.picture && m_parts.mark && m_parts.small && m_parts.background;
}

void MapView::SetLarge(bool isLarge) {
    m_isLarge = isLarge;
    if (!IsComplete()) return;
    m_parts.background->Owner()->SetActive(isLarge);
    m_parts.small->Owner()->SetActive(!isLarge);
    for (const Ref<SceneObject>& object : m_parts.onlyLarge)
        if (object) object->SetActive(isLarge);

    constexpr Vec2 kMargin(40, 180);  // with room for the name
    const Widget& sheet = *m_parts.background;
    Panel& window = *m_parts.scroll->Owner()->Get<Panel>();
    // FollowPlayer works with this size and the scale set below, so it comes last.
    window.clipSize = isLarge ? Vec2(sheet.Width(), sheet.Height()) - kMargin : m_smallWindow;
    window.Changed();
    m_parts.area->SetWorldPosition((isLarge ? sheet.Owner() : m_parts.small->Owner())->WorldPosition());
    m_parts.scroll->SetEnabled(isLarge);
    const float scale = isLarge ? m_scales().large : m_scales().small;
    // Must precede Refresh, because ScaleMarks divides by this scale.
    m_parts.map->Owner()->SetScale({scale, scale, 1});
    Refresh();
    FollowPlayer();
}

void MapView::Refresh() {
    if (!IsComplete()) return;
    const std::vector<CMapPointElement> marks = CMapPointElement::OfPresentMap();
    FillList<MapPointWeightCtrl>(
        m_parts.map.Get(), m_parts.mark->GetOrAdd<MapPointWeightCtrl>(), marks.size(),
        [](MapPointWeightCtrl&) {},
        [&](MapPointWeightCtrl& row, std::size_t i) {
            row.Owner()->SetName(std::to_string(marks[i].m_nID));
            row.m_nPoint = marks[i].m_nPoint;
            row.Owner()->SetPosition(Vec3(ToPicture(marks[i].m_vPlace), 0));
            if (Sprite* sign = row.GetSpriteObject()) {
                IconAtlasLogic::SetSpriteInfo(sign, marks[i].SpriteName(), eAtlasShowType::eShowType_BigMap);
                sign->SetDepth(i == 0 ? 7 : 5);  // the player above the others
            }
            SetText(row.GetLabelObject(), marks[i].Label());
            // PlaceNames goes by this switch to tell which marks have a name to place.
            if (row.GetLabelObject()) row.GetLabelObject()->Owner()->SetActive(m_isLarge && i > 0);
        });
    // Comes after the texts are set, as placing the names needs their printed size.
    ScaleMarks();

    SetText(m_parts.name.Get(), CMapPointElement::NameOfMap(LocalPlayer::GetMapPair()));
}

// They keep their size when the map comes nearer.
void MapView::ScaleMarks() {
    const Scales scales = m_scales();
    // The size wanted on the screen, from which the map's own scale is then divided out. With
    // marks of 0.5 and a large scale of 2 it is 1: at map scale 4 the marks get 0.25, and 0.25 * 4
    // is 1 again.
    const float marks = m_isLarge ? scales.largeMarks * scales.large : scales.smallMarks * scales.small;
    const float scale = marks / m_parts.map->Owner()->Scale().x;
    for (MapPointWeightCtrl* mark : m_parts.map->Owner()->AllBelow<MapPointWeightCtrl>(true))
        mark->Owner()->SetScale({scale, scale, 1});
    if (m_isLarge) PlaceNames(scale);
}

/// Beside their marks, on this side of the walls, and as far as possible neither on other marks nor on each
/// other.
void MapView::PlaceNames(float scale) const {
    constexpr float kBeside = 21;  // from the middle of a mark
    const Vec2 size(m_parts.map->Width(), m_parts.map->Height());
    // Names hang below marks that are scaled themselves, so places and walls are divided by that
    // scale to be measured in the names' units.
    const Vec2 low = (MapPicture::Present().FloorLow() - 0.5f) * size / scale,
               high = (MapPicture::Present().FloorHigh() - 0.5f) * size / scale;
    const auto marks = m_parts.map->Owner()->AllBelow<MapPointWeightCtrl>();
    const auto isNamed = [](const MapPointWeightCtrl* mark) {  // all but the player
        return mark->GetLabelObject() && mark->GetLabelObject()->Owner()->ActiveSelf();
    };
    // Begins with a square around each mark, the player's and the name's own included. Its half
    // size is 20, one less than kBeside, so a name beside its mark doesn't touch it.
    std::vector<Area> taken;
    for (const MapPointWeightCtrl* mark : marks)
        taken.push_back({Vec2(mark->Owner()->Position()) / scale, Vec2(kBeside - 1)});
    for (const MapPointWeightCtrl* mark : marks) {
        if (!isNamed(mark)) continue;
        const Label& name = *mark->GetLabelObject();
        const Vec2 place = Vec2(mark->Owner()->Position()) / scale, half = name.PrintedSize() / 2.0f;
        const Vec2 away = half + kBeside;
        Area best{place, half};
        float least = std::numeric_limits<float>::max();
        // The order is a preference: a later side wins only if it covers strictly less, so the
        // straight sides go before the corners when they are equal.
        for (const Vec2& side : {Vec2(0, -1), Vec2(0, 1), Vec2(1, 0), Vec2(-1, 0), Vec2(1, -1), Vec2(-1, -1),
                                 Vec2(1, 1), Vec2(-1, 1)}) {
            const Vec2 first = low + half;
            // Keeps the name within the floor. The inner max is for a name larger than the floor,
            // whose upper limit would otherwise lie under the lower one.
            const Area area{glm::clamp(place + side * away, first, glm::max(first, high - half)), half};
            float covered = 0;
            for (const Area& other : taken) covered += area.Shared(other);
            if (covered < least) best = area;
            least = std::min(least, covered);
        }
        // Names placed later avoid this one too, so the order of the marks matters.
        taken.push_back(best);
        // Half the height that the text leaves empty: a label 40 high with 20 printed is moved by
        // 10.
        const float below = static_cast<float>(name.Height()) / 2 - half.y;  // the text begins at its top
        name.Owner()->SetPosition(Vec3(best.middle - place - Vec2(0, below), 0));
    }
}

// Marks without a point carry 0, the player's among them, so the number must be that of a real
// point.
void MapView::ProcessMapPoint(std::int32_t nPoint) {
    if (!m_parts.map) return;
    for (const MapPointWeightCtrl* mark : m_parts.map->Owner()->AllBelow<MapPointWeightCtrl>(true))
        if (mark->m_nPoint == nPoint) mark->Owner()->SetActive(false);
}

// An empty picture brings up the sign for loading. The marks are placed anew with each change of
// picture.
void MapView::ChangeMask(std::shared_ptr<Texture> picture) {
    if (m_parts.loading) m_parts.loading->Owner()->SetActive(!picture);
    m_parts.picture->SetMainTexture(std::move(picture));
    Refresh();
}

/// A map that somebody has drawn comes before the painted one.
void MapView::ChoosePicture() {
    const auto& painted = MapPicture::Present().GetTexture();
    IconAtlasLogic* icons = IconAtlasLogic::GetInstance();
    const bool hasDrawn = icons && icons->IsHaveMapTexHolder();
    // Stops here in most frames, since changing the picture also fills all marks again.
    if (painted == m_painted && hasDrawn == m_hasDrawn) return;
    m_painted = painted;
    m_hasDrawn = hasDrawn;
    const std::string scene = std::to_string(SceneManager::GetInstance()->GetCurSceneID());
    // Even a drawn map waits until there is a painted one; until then the picture stays empty. If
    // the drawn one can't be had, the painted one is taken.
    const bool isDrawn = painted && icons && icons->GetTexAtlas(m_parts.picture.Get(), scene) &&
                         m_parts.picture->MainTexture();
    ChangeMask(isDrawn ? m_parts.picture->MainTexture() : painted);
}

void MapView::Update() {
    if (!IsComplete()) return;
    ChoosePicture();
    if (m_isLarge)
        Zoom();
    else
        FollowPlayer();
    const auto marks = m_parts.map->Owner()->AllBelow<MapPointWeightCtrl>();
    if (!marks.empty() && GameMain::m_GameMainPlayer) {
        const Vec3 place = GameMain::m_GameMainPlayer->GetPos();
        // The first mark is the player's, as OfPresentMap puts it in front.
        marks.front()->Owner()->SetPosition(Vec3(ToPicture({place.x, place.z}), 0));
    }
}

Vec2 MapView::ToPicture(Vec2 place) const {
    const Vec2 size(m_parts.map->Width(), m_parts.map->Height());
    return (MapPicture::Present().PartOf(place) - 0.5f) * size;
}

// The player is as near to the middle as the map's edges allow.
void MapView::FollowPlayer() {
    if (!GameMain::m_GameMainPlayer) return;
    const Vec3 place = GameMain::m_GameMainPlayer->GetPos();
    Panel& window = *m_parts.scroll->Owner()->Get<Panel>();
    const float scale = m_parts.map->Owner()->Scale().x;
    const Vec2 size = Vec2(m_parts.map->Width(), m_parts.map->Height()) * scale;
    // Half of what juts out beyond the window: a picture 800 wide in a window of 200 gives 300, so
    // a player at 350 is shown from 300. A picture smaller than the window gives 0 and stays
    // centred.
    const Vec2 most = glm::max((size - window.clipSize) / 2.0f, Vec2(0));
    const Vec2 center = glm::clamp(ToPicture({place.x, place.z}) * scale, -most, most);
    window.clipOffset = center;
    // Moved against clipOffset by the same amount, so the window keeps its place while the map
    // slides under it.
    m_parts.scroll->Owner()->SetPosition(Vec3(-center, 0));
}

void MapView::Zoom() {
    constexpr float kNearest = 4, kNotch = 1.15f;
    const InputState& input = InputState::Get();
    // One notch forward gives 1.15 and one back about 0.87; a pinch multiplies with it. Exactly 1
    // means that nothing was done, which also spares placing the names again.
    const float factor = std::pow(kNotch, input.Wheel()) * input.Pinch();
    if (factor == 1) return;
    SceneObject& picture = *m_parts.map->Owner();
    const float before = picture.Scale().x;
    // From the plain large scale up to four times that. At either end after equals before, and the
    // move below comes to nothing. From scale 1 to 2, a sheet at -100 is moved by another -100.
    const float after = std::clamp(before * factor, m_scales().large, m_scales().large * kNearest);
    picture.SetScale({after, after, 1});
    ScaleMarks();
    // What was in the middle stays there.
    m_parts.scroll->MoveBy(Vec2(m_parts.scroll->Owner()->Position()) * (after / before - 1));
}

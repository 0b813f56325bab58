/*
 * Draws the world map tab from the city table and the place where the squad idles. Refresh lays
 * out the background tiles once, then fills in the assets, the city buttons, the earnings of the
 * idle city and the marker. The marker stands at the journey's position while the squad moves and
 * at the idle city's button otherwise. m_nIdleCity remembers the city shown last, so that the map
 * scrolls by itself when the city changes and otherwise stays where the player left it.
 */
#include "Brisol/worldmap/WQ_GameMain_FightMap.h"

#include <cmath>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/IconAtlasLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/worldmap/PlayerAssets.h"
#include "Brisol/worldmap/WQ_CityDetailLogic.h"
#include "Brisol/worldmap/WQ_GameMain_FightData.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Panel.h"

namespace {

constexpr int kTile = 512;
constexpr Color kWhite{1, 1, 1, 1}, kGrey{0.5f, 0.5f, 0.5f, 1};

struct Tile : RowBinder {};

// Null when there is no player or the table has no row for the idle map; both callers then hide
// what they show.
const CWorldMapCfgPair* IdleCity() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player ? CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(player->GetHangMapID()) : nullptr;
}

}  // namespace

void WQ_GameMain_FightMap::LayOutPicture() {
    // The flag is set before any work, so a first call that finds a widget missing isn't repeated
    // later.
    if (std::exchange(m_bInitBigMapBg, true)) return;
    const int count = Cfg_Data::Instance()->m_nBigMapBgCount;
    // At least one column, as the row count below divides by it.
    const int columns = std::max(Cfg_Data::Instance()->m_nBigMapColumn, 1);
    // Rows are rounded up: 10 tiles in 4 columns make (10 + 3) / 4 = 3 rows, an area of 2048 by
    // 1536. ScrollToMarker takes this area as the edges of the map.
    if (Sprite* area = UI().GetSprite_CityBgColliderObject())
        area->SetSize(columns * kTile, (count + columns - 1) / columns * kTile);
    if (Grid* tiles = UI().GetGrid_CityBgObject()) tiles->columns = columns;
    FillList<Tile>(
        UI().GetGrid_CityBgObject(), UI().GetSprite_CityBgObject(),
        static_cast<std::size_t>(std::max(count, 0)), [](Tile&) {},
        [](Tile& tile, std::size_t i) {
            // Picture names count from 1, so the tile at index 0 asks for BigMap_1.
            const std::string name = "BigMap_" + std::to_string(i + 1);
            tile.Owner()->SetName(name);
            if (const IconAtlasLogic* icons = IconAtlasLogic::GetInstance())
                icons->SetCityTextureBg(tile.Owner()->Get<UITexture>(), name);
        });
}

void WQ_GameMain_FightMap::Refresh() {
    LayOutPicture();
    ShowPlayerAssets(UI().GetLabel_PotentialObject(), UI().GetLabel_MoneyObject(),
                     UI().GetLabel_SilverObject());
    ShowCities();
    ShowIdleCity();
    ShowMarker(false);
}

void WQ_GameMain_FightMap::ShowCities() {
    const std::vector<const CWorldMapCfgPair*> cities = CWorldMapCfgTable::Instance()->GetShowCityList();
    FillList<CityCellCtrl>(
        UI().GetPanel_CityBtnObject(), UI().GetCityCellObject(), cities.size(),
        [this](CityCellCtrl& cell) { BindClick(&cell, &WQ_GameMain_FightMap::OnCity); },
        [&cities](CityCellCtrl& cell, std::size_t i) {
            const CWorldMapCfgPair& city = *cities[i];
            // A locked city is grey and wears a lock, yet it stays bound to OnCity, which opens
            // the details without asking for the lock.
            const bool locked = GameMain::m_GameMainPlayer->IsLockCity(&city);
            cell.CityID = city.m_nMapId;
            cell.Owner()->SetName("City_" + std::to_string(city.m_nMapId));
            cell.Owner()->SetPosition(city.m_vecMapBtnPos);
            IconAtlasLogic::SetSpriteInfo(cell.GetSprite_BtnBgObject(), city.m_strMapSpriteName_shang,
                                          eAtlasShowType::eShowType_BigMap);
            UICommon::ShowBtnColor(cell.Owner()->Get<Button>(), locked ? kGrey : kWhite);
            SetText(cell.GetLabel_titleObject(), city.m_strMapName);
            if (Label* title = cell.GetLabel_titleObject()) title->SetTint(locked ? kGrey : kWhite);
            ShowWidget(cell.GetBtnLockObject(), locked);
        });
}

// Taps do nothing while the squad is on its way. The city comes from the id that ShowCities stored
// in the cell.
void WQ_GameMain_FightMap::OnCity(SceneObject* button) {
    const CityCellCtrl* cell = button->Get<CityCellCtrl>();
    WQ_CityDetailLogic* window = WQ_CityDetailLogic::GetInstance();
    if (cell && window && !WQ_GameMain_FightData::GetInstance()->IsMoving())
        window->ShowCityDetail(cell->CityID);
}

void WQ_GameMain_FightMap::ShowIdleCity() {
    const CWorldMapCfgPair* city = IdleCity();
    ShowWidget(UI().GetPanel_RewardInfoObject(), city);
    if (!city) return;
    SetText(UI().GetLabel_CityNameObject(), city->m_strMapName);
    SetText(UI().GetLabel_RewardMoneyObject(), WQ_CityDetailLogic::PerMinute(city->m_nSecondsMoney));
    SetText(UI().GetLabel_RewardPotentialObject(), WQ_CityDetailLogic::PerMinute(city->m_nSecondsPotential));
}

void WQ_GameMain_FightMap::ShowMarker(bool follows) {
    SceneObject* marker = UI().GetSprite_MainRolePhotoObject();
    const CWorldMapCfgPair* city = IdleCity();
    if (!marker) return;
    marker->SetActive(city);
    if (!city) return;
    const WQ_GameMain_FightData& journey = *WQ_GameMain_FightData::GetInstance();
    // This has to come before ScrollToMarker, which reads the position back from the marker.
    marker->SetPosition(journey.IsMoving() ? journey.Position() : city->m_vecMapBtnPos);
    // A head picture of 0 means that none is chosen, and hero 1 stands in.
    const std::uint8_t chosen = GameMain::m_GameMainPlayer->Record().baseinfo.aptotic.ucHeadPic;
    const CHeroPair* hero = CHeroTable::Instance()->GetHeroPair(chosen != 0 ? chosen : 1);
    ShowWidget(UI().GetSprite_MainRolePicObject(), hero);
    if (hero)
        IconAtlasLogic::SetSpriteInfo(UI().GetSprite_MainRolePicObject(), hero->m_strIconFile,
                                      eAtlasShowType::eShowType_Hero);
    // The exchange stands on its own line so that the city is remembered even when `follows` alone
    // would cause the scroll. The first call compares with the initial 0 and so counts as new.
    const bool isNew = std::exchange(m_nIdleCity, city->m_nMapId) != city->m_nMapId;
    if (follows || isNew) ScrollToMarker();
}

void WQ_GameMain_FightMap::ScrollToMarker() {
    ScrollView* view = UI().GetScrollView_BigMapObject();
    Panel* panel = view ? view->Owner()->Get<Panel>() : nullptr;
    const Sprite* area = UI().GetSprite_CityBgColliderObject();
    if (!panel || !area) return;
    // Forgetting the city makes the next ShowMarker take it as new and try the scroll again.
    if (!view->Owner()->ActiveInHierarchy()) {  // nothing has its size: once the map is seen
        m_nIdleCity = 0;
        return;
    }
    const int screen = Canvas::Get().Root().Get<Widget>()->Width();
    panel->clipSize.x = static_cast<float>(std::min(screen, area->Width()));  // wide ones show more
    const Rect window = panel->ClipRect(), map = area->RectIn(*view->Owner());
    // The marker's position is added to the upper left corner of the picture, which brings it into
    // the view's coordinates, the same as those of the map's edges.
    const Vec2 marker = Vec2(map.x, map.Top()) + Vec2(UI().GetSprite_MainRolePhotoObject()->Position());
    const float top = view->ContentBounds().Top();  // there is room above the picture, for the buttons
    // As near to the middle as the edges allow.
    const auto move = [](float wanted, float low, float high) {
        // When the picture is smaller than the window, low exceeds high and low wins, which lines
        // up the right or the upper edges.
        return std::max(std::min(wanted, high), low);
    };
    // With a window from 0 to 1000, a picture from 0 to 2048 and the marker at 1800, centring
    // wants 500 - 1800 = -1300. The lower bound is 1000 - 2048 = -1048, so the map stops with its
    // right edge at the window's.
    view->MoveBy(
        {move(window.x + window.width / 2 - marker.x, window.Right() - map.Right(), window.x - map.x),
         move(window.y + window.height / 2 - marker.y, window.Top() - top, window.y - map.y)});
}

/*
 * Fits the town map onto the shared MapView, which follows the player, scales and marks, and adds
 * what this window alone has. InitData hands the view its widgets and a way to ask for scales,
 * then binds the clicks. UpdateUI lets the base do its frame step first and then settles whether
 * the scroll view is seen. RefreshGateInfo lays one sign per station on the map, and each sign
 * fills itself in UpdateData.
 */
#include "Brisol/worldmap/MiniMapLogic.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/eAllUIs.h"

void MiniMapLogic::InitData() {
    const MiniMapUI& ui = *GetUI();
    // A widget that is not there gives a null object instead of a call through a null pointer.
    const auto objectOf = [](const Component* widget) { return widget ? widget->Owner() : nullptr; };
    // The texture sits on the same object as the collider, so it is reached through the owner. It
    // serves below both as the part that is scaled and as the picture.
    UITexture* map =
        ui.GetSprite_MapBgObject() ? ui.GetSprite_MapBgObject()->Owner()->Get<UITexture>() : nullptr;
    m_view.Init({.area = ui.GetMapObject(),
                 .scroll = ui.GetScrollView_WorldmapObject(),
                 .map = map,
                 .picture = map,
                 .mark = ui.GetMapPointWeightObject(),
                 .small = ui.GetButton_MinimapObject(),
                 .background = ui.GetSprite_BgObject(),
                 .name = ui.GetLabel_MapNameObject(),
                 .onlyLarge = {objectOf(ui.GetLabel_MapNameObject()), ui.GetLabel_CloseTipsObject(),
                               objectOf(ui.GetSprite_CompassObject())},
                 .loading = ui.GetLabel_LoadTipsObject()},
                [] {
                    // The lambda captures nothing, because Init takes a plain function pointer.
                    const Cfg_Data& settings = *Cfg_Data::Instance();
                    return MapView::Scales{.small = settings.Normal_SmallMiniMapScale,
                                           .large = settings.Normal_BigMiniMapScale,
                                           .smallMarks = settings.Normal_SmallMapIconScale,
                                           .largeMarks = settings.Normal_BigMapIconScale};
                });
    BindClicks();
}

void MiniMapLogic::UpdateUI(const FrameTime& time) {
    MinimapLogicOf::UpdateUI(time);
    const Logic* escort = FindLogic(eUI_WQ_YaBiao);  // needs the place
    // An escort window that does not exist counts as not shown, so the map stays visible then.
    if (IsShow()) ShowWidget(GetUI()->GetScrollView_WorldmapObject(), !escort || !escort->IsShow());
}

void MapInfoItemCtrl::UpdateData(std::int32_t nStationID, Vec2 place) {
    m_nStationID = nStationID;
    const CWorldMapCfgPair* map = LocalPlayer::GetMapPair();
    Owner()->SetActive(map != nullptr);
    Owner()->SetPosition(Vec3(place, 0));
    SetText(GetLabel_NameObject(), map ? map->m_strMapName : "");
}

void MiniMapLogic::RefreshGateInfo(const std::map<std::int32_t, Vec2>& stations) {
    SceneObject* parent = GetUI()->GetMapInfoObject();
    if (!parent) return;
    // Moves on by one for each row that is filled, as the row's index is not used. Stations 3 and
    // 7 give row 0 the place of 3 and row 1 that of 7, so rows must be filled once each and in
    // order.
    auto station = stations.begin();
    FillList<MapInfoItemCtrl>(
        parent->GetOrAdd<Widget>(), GetUI()->GetMapInfoItemObject(), stations.size(), [](MapInfoItemCtrl&) {},
        [&station](MapInfoItemCtrl& row, std::size_t) {
            row.UpdateData(station->first, station->second);
            ++station;
        });
}

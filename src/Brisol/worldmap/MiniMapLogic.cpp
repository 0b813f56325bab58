#include "Brisol/worldmap/MiniMapLogic.h"

#include "Brisol/config/Cfg_Data.h"

void MiniMapLogic::InitData() {
    const MiniMapUI& ui = *GetUI();
    const auto objectOf = [](const Component* widget) { return widget ? widget->Owner() : nullptr; };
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
                    const Cfg_Data& settings = *Cfg_Data::Instance();
                    return MapView::Scales{.small = settings.Normal_SmallMiniMapScale,
                                           .large = settings.Normal_BigMiniMapScale,
                                           .smallMarks = settings.Normal_SmallMapIconScale,
                                           .largeMarks = settings.Normal_BigMapIconScale};
                });
    BindClicks();
}

#include "Brisol/worldmap/BigMinimapLogic.h"

#include "Brisol/config/Cfg_Data.h"

void BigMinimapLogic::InitData() {
    const BigMinimapUI& ui = *GetUI();
    const auto objectOf = [](const Component* widget) { return widget ? widget->Owner() : nullptr; };
    m_view.Init({.area = objectOf(ui.GetSprite_MapBgObject()),
                 .scroll = ui.GetScrollView_BigMinimapObject(),
                 .map = ui.GetSprite_BigMinimapObject(),
                 .picture = ui.GetTexture_MaskObject(),
                 .mark = ui.GetMapPointWeightObject(),
                 .small = ui.GetButton_MinimapObject(),
                 .background = ui.GetSprite_BgObject(),
                 .name = ui.GetLabel_MapNameObject(),
                 .onlyLarge = {objectOf(ui.GetLabel_MapNameObject()), ui.GetLabel_CloseTipsObject()}},
                [] {
                    const Cfg_Data& settings = *Cfg_Data::Instance();
                    return MapView::Scales{.small = settings.SmallMiniMapScale,
                                           .large = settings.BigMiniMapScale,
                                           .smallMarks = settings.SmallMapIconScale,
                                           .largeMarks = settings.BigMapIconScale};
                });
    BindClicks();
}

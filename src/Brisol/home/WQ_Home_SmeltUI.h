#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct Entry_SmeltPreviewItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "itemcell")
    std::uint16_t ItemID = 0;
};

struct Entry_SmeltMaterialCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "itemcell")
    std::int64_t ItemOnlyId = 0;
};

struct WQ_Home_SmeltUI : Binder {
    WQ_Home_SmeltUI() : Binder("WQ_Home_Smelt") {}
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")
    UI_WIDGETS(Button, Button_SmithItem, 1, 8, "", "itemcell")
    UI_WIDGET(SceneObject, Panel_TipsAlert, "", "")
    UI_WIDGET(Label, Label_Smelt_Tips, "Panel_TipsAlert", "")
    UI_WIDGET(SceneObject, Panel_ResultInfo, "", "caption=可获得材料")
    UI_WIDGET(Grid, Grid_SmeltPreviewItems, "Panel_ResultInfo", "")
    UI_WIDGET(Button, Entry_SmeltPreviewItem, "Panel_ResultInfo", "template", Entry_SmeltPreviewItemCtrl)
    UI_WIDGET(Toggle, CheckBox_Quality1, "", "caption=1条词缀")
    UI_WIDGET(Toggle, CheckBox_Quality2, "", "caption=2条词缀")
    UI_WIDGET(Toggle, CheckBox_Quality3, "", "caption=3条词缀")
    UI_WIDGET(Toggle, CheckBox_Quality4, "", "caption=4条词缀")
    UI_WIDGET(Toggle, CheckBox_Quality5, "", "caption=5条词缀")
    UI_WIDGET(Button, Button_AutoFill, "", "caption=一键放入")
    UI_WIDGET(Button, Button_StartSmelt, "", "caption=开始熔炼")
    UI_WIDGET(Button, Button_Smith, "", "caption=锻造")

    UI_WIDGET(SceneObject, Panel_Selector, "", "hidden caption=选择装备")
    UI_WIDGET(Button, Button_CloseSelector, "Panel_Selector", "caption=关闭")
    UI_WIDGET(Grid, Grid_EntryList, "Panel_Selector", "")
    UI_WIDGET(Button, Entry_SmeltMaterial, "Panel_Selector", "template", Entry_SmeltMaterialCtrl)
};

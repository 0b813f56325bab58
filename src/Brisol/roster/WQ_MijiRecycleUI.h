#pragma once
#include "Brisol/items/ItemCellRow.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct Entry_MijiRecycleMaterialCtrl : ItemCellRow {
    UI_WIDGET(Label, Label_Price, "", "caption=武师点")
};

struct WQ_MijiRecycleUI : Binder {
    WQ_MijiRecycleUI() : Binder("WQ_MijiRecycle") {}
    UI_WIDGET(Sprite, Sprite_NPCBg, "", "")  // the portrait
    UI_WIDGET(Label, Label_NpcName, "", "")
    UI_WIDGET(Label, Label_NpcLevel, "", "caption=等级")
    UI_WIDGET(Label, Label_ChatInfo, "", "")
    UI_WIDGET(Label, Label_CurWuShiPoint, "", "caption=武师点")
    UI_WIDGET(SceneObject, Panel_WuShiPointToolTips, "", "")
    UI_WIDGETS(Button, Button_RecycleItem, 1, 8, "", "itemcell")
    UI_WIDGET(Toggle, CheckBox_Quality1, "", "caption=一品")
    UI_WIDGET(Toggle, CheckBox_Quality2, "", "caption=二品")
    UI_WIDGET(Toggle, CheckBox_Quality3, "", "caption=三品")
    UI_WIDGET(Toggle, CheckBox_Quality4, "", "caption=四品")
    UI_WIDGET(Toggle, CheckBox_Quality5, "", "caption=五品")
    UI_WIDGET(Label, Label_RewardWuShiPoint, "", "caption=可得武师点")
    UI_WIDGET(Button, Button_AutoFill, "", "caption=一键放入")
    UI_WIDGET(Button, Button_StartRecycle, "", "caption=开始回收")
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")

    UI_WIDGET(SceneObject, Panel_Selector, "", "hidden caption=选择秘籍")
    UI_WIDGET(Grid, Grid_EntryList, "Panel_Selector", "")
    UI_WIDGET(Button, Entry_MijiRecycleMaterial, "Panel_Selector", "template", Entry_MijiRecycleMaterialCtrl)
    UI_WIDGET(Label, Label_NoMartialTips, "Panel_Selector", "")
    UI_WIDGET(Button, Button_CloseSelector, "Panel_Selector", "caption=关闭")
};

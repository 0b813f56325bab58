#pragma once
#include "Brisol/items/ItemCellRow.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct Entry_PackItemCtrl : ItemCellRow {};

struct WQ_GameMain_PackUI : Binder {
    WQ_GameMain_PackUI() : Binder("WQ_GameMain_Pack") {}
    UI_WIDGET(Toggle, RadioButton_All, "", "group=1 title caption=全部")
    UI_WIDGET(Toggle, RadioButton_Equip, "", "group=1 title caption=装备")
    UI_WIDGET(Toggle, RadioButton_Elixir, "", "group=1 title caption=丹药")
    UI_WIDGET(Toggle, RadioButton_SkillBook, "", "group=1 title caption=秘籍")
    UI_WIDGET(Toggle, RadioButton_Other, "", "group=1 title caption=其他")
    UI_WIDGET(ScrollView, ScrollView_ItemList, "", "")
    UI_WIDGET(Grid, Grid_ItemList, "ScrollView_ItemList", "")
    UI_WIDGET(Button, Entry_PackItem, "", "template", Entry_PackItemCtrl)
    UI_WIDGET(Label, Label_Nothing, "", "hidden caption=这一类还什么都没有")
    UI_WIDGET(Label, Label_PackCellNum, "", "caption=已用")
    UI_WIDGET(Label, Label_PackCellMax, "", "caption=容量")
    UI_WIDGET(Button, Button_AddPackCell, "", "caption=扩充背包")
    UI_WIDGET(Button, Button_Sort, "", "caption=整理")
    UI_WIDGET(SceneObject, Panel_BuyPack, "", "hidden caption=扩充背包")
    UI_WIDGET(Label, Label_MessageInfo, "Panel_BuyPack", "caption=是否扩充一格背包？")
    UI_WIDGET(Toggle, Toggle_AutoUse, "Panel_BuyPack", "")  // only shows the switch
    UI_WIDGET(Button, Button_AutoUse, "Panel_BuyPack", "caption=自动使用")
    UI_WIDGET(Button, Button_Yes, "Panel_BuyPack", "caption=是")
    UI_WIDGET(Button, Button_No, "Panel_BuyPack", "caption=否")
};

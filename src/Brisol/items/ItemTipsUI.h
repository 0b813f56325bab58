#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Widget.h"

struct ItemTipsMove : RowBinder {
    UI_WIDGET(Label, base_name, "", "caption=存入")
};

/// What both windows have that tell about an item.
struct ItemTipsUI : Binder {
    explicit ItemTipsUI(const char* root) : Binder(root) {}
    UI_WIDGET(BoxCollider, BottomFrame, "", "background")
    UI_WIDGET(SceneObject, Common, "", "")
    UI_WIDGET(SceneObject, ItemBaseInfo, "Common", "itemcell")
    UI_WIDGET(Label, Label_EquipItem_TypePos, "Common", "")
    UI_WIDGET(Label, Label_ItemSubtitle, "Common", "")
    UI_WIDGET(ScrollView, ScrollView_SkillList, "", "")
    UI_WIDGET(UITable, Table, "ScrollView_SkillList", "")
    UI_WIDGET(Label, Label_RowDescript, "", "template")
    UI_WIDGET(Button, Button_Del, "", "caption=丢弃")
    UI_WIDGET(Button, Button_Use, "", "caption=使用")
    UI_WIDGET(Button, Button_Equip_Change, "", "caption=更换")
    UI_WIDGET(Button, Button_Equip_Takeoff, "", "caption=卸下")
    UI_WIDGET(Button, Button_Equip_Uplevel, "", "caption=精炼")
    UI_WIDGET(Button, Button_StorePack_Change, "", "", ItemTipsMove)
    UI_WIDGET(Button, Button_Equip_RongLian, "", "caption=熔炼")
    UI_WIDGET(Button, Button_Restore_Use, "", "caption=前往使用")
    UI_WIDGET(Button, Button_Material_BatchDel, "", "caption=批量删除")
    UI_WIDGET(Button, Button_Reel_Reclaim, "", "hidden caption=回收")
    UI_WIDGET(Button, Button_CloseMake, "", "caption=关闭")
};

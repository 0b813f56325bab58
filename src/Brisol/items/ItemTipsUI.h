/*
 * Declares the widgets that the item tips windows share, so that ItemTipsLogic can fill and bind
 * them through one type whichever window is open.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Widget.h"

// The move button has a binder of its own because ShowButtons rewrites its label for each
// direction.
struct ItemTipsMove : RowBinder {
    UI_WIDGET(Label, base_name, "", "")
};

/// What both windows have that tell about an item.
struct ItemTipsUI : Binder {
    // The root name comes from the binder derived for each window; everything below it is common
    // to both.
    explicit ItemTipsUI(const char* root) : Binder(root) {}
    // ItemTipsLogic reaches these widgets through the getters made from their names, so renaming
    // one changes the getter too.
    UI_WIDGET(BoxCollider, BottomFrame, "", "")
    UI_WIDGET(SceneObject, Common, "", "")
    UI_WIDGET(SceneObject, ItemBaseInfo, "Common", "")
    UI_WIDGET(Label, Label_EquipItem_TypePos, "Common", "")
    UI_WIDGET(Label, Label_ItemSubtitle, "Common", "")
    UI_WIDGET(ScrollView, ScrollView_SkillList, "", "")
    UI_WIDGET(UITable, Table, "ScrollView_SkillList", "")
    UI_WIDGET(Label, Label_RowDescript, "", "template")
    UI_WIDGET(Button, Button_Del, "", "")
    UI_WIDGET(Button, Button_Use, "", "")
    UI_WIDGET(Button, Button_Equip_Change, "", "")
    UI_WIDGET(Button, Button_Equip_Takeoff, "", "")
    UI_WIDGET(Button, Button_Equip_Uplevel, "", "")
    UI_WIDGET(Button, Button_StorePack_Change, "", "", ItemTipsMove)
    UI_WIDGET(Button, Button_Equip_RongLian, "", "")
    UI_WIDGET(Button, Button_Restore_Use, "", "")
    UI_WIDGET(Button, Button_Material_BatchDel, "", "")
    UI_WIDGET(Button, Button_Reel_Reclaim, "", "hidden")
    UI_WIDGET(Button, Button_CloseMake, "", "")
};

/*
 * Names the widgets of the window where manuals are traded for martial points. The eight place
 * buttons count from 1 and must agree with kSlots in the logic, and the five quality boxes with
 * kQualities. Panel_Selector starts hidden and holds the list of manuals for one place.
 */
#pragma once
#include "Brisol/items/ItemCellRow.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// A row of that list: the item cell plus the points that one piece brings.
struct Entry_MijiRecycleMaterialCtrl : ItemCellRow {
    UI_WIDGET(Label, Label_Price, "", "")
};

struct WQ_MijiRecycleUI : Binder {
    WQ_MijiRecycleUI() : Binder("WQ_MijiRecycle") {}
    UI_WIDGET(Sprite, Sprite_NPCBg, "", "")  // the portrait
    UI_WIDGET(Label, Label_NpcName, "", "")
    UI_WIDGET(Label, Label_NpcLevel, "", "")
    UI_WIDGET(Label, Label_ChatInfo, "", "")
    UI_WIDGET(Label, Label_CurWuShiPoint, "", "")
    UI_WIDGET(SceneObject, Panel_WuShiPointToolTips, "", "")
    UI_WIDGETS(Button, Button_RecycleItem, 1, 8, "", "")
    UI_WIDGET(Toggle, CheckBox_Quality1, "", "")
    UI_WIDGET(Toggle, CheckBox_Quality2, "", "")
    UI_WIDGET(Toggle, CheckBox_Quality3, "", "")
    UI_WIDGET(Toggle, CheckBox_Quality4, "", "")
    UI_WIDGET(Toggle, CheckBox_Quality5, "", "")
    UI_WIDGET(Label, Label_RewardWuShiPoint, "", "")
    UI_WIDGET(Button, Button_AutoFill, "", "")
    UI_WIDGET(Button, Button_StartRecycle, "", "")
    UI_WIDGET(Button, Button_Close, "", "")

    UI_WIDGET(SceneObject, Panel_Selector, "", "hidden")
    UI_WIDGET(Grid, Grid_EntryList, "Panel_Selector", "")
    UI_WIDGET(Button, Entry_MijiRecycleMaterial, "Panel_Selector", "template", Entry_MijiRecycleMaterialCtrl)
    UI_WIDGET(Label, Label_NoMartialTips, "Panel_Selector", "")
    UI_WIDGET(Button, Button_CloseSelector, "Panel_Selector", "")
};

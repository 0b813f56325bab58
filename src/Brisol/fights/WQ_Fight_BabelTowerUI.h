/*
 * Binds the widgets of the tower window: a grid of page tabs, a grid of floor rows, and a help box
 * that is marked hidden. Each grid has a template whose cell class carries the number that a press
 * handler needs.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

// PageNum is the page's number from the config, which needn't be the tab's place in the list.
struct Entry_FloorTypeItemCtrl : RowBinder {
    UI_WIDGET(Toggle, RadioButton_FloorType, "", "")  // clicks go to the row
    UI_WIDGET(Label, Label_Title, "", "")
    std::int32_t PageNum = 0;
};

// CheckPointIndex is the key of the floor in the checkpoint table; 0 until the row is filled.
struct Entry_TowerFloorItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Bg, "", "")
    UI_WIDGET(Sprite, Sprite_Tower, "", "")
    UI_WIDGET(Label, Label_FloorNum, "", "")
    UI_WIDGET(Label, Label_UnlockedCondition, "", "")
    UI_WIDGET(Sprite, Sprite_Locked, "", "")
    std::int32_t CheckPointIndex = 0;
};

struct WQ_Fight_BabelTowerUI : Binder {
    WQ_Fight_BabelTowerUI() : Binder("WQ_Fight_BabelTower") {}
    UI_WIDGET(Button, Button_HelpTips, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(Label, Label_TowerDesc, "", "")
    UI_WIDGET(Grid, Grid_FloorTypeList, "", "")
    UI_WIDGET(Toggle, Entry_FloorTypeItem, "", "template", Entry_FloorTypeItemCtrl)
    UI_WIDGET(Grid, Grid_FloorNumList, "", "")
    UI_WIDGET(BoxCollider, Entry_TowerFloorItem, "", "template", Entry_TowerFloorItemCtrl)

    UI_WIDGET(SceneObject, Panel_HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "")
};

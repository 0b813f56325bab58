/*
 * Names the widgets of the portrait window and the template its list rows are made from. Refresh
 * in the logic class fills them, and the tips panel starts hidden with its text and close button
 * inside.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

// One row of the list. HeroId is written when the row is filled and read back on a click.
struct SelectHeadIconCtrl : RowBinder {
    UI_WIDGET(SceneObject, HeroBaseIcon, "", "")
    std::uint16_t HeroId = 0;  // of the hero table
};

struct WQ_SelectHeadIconUI : Binder {
    WQ_SelectHeadIconUI() : Binder("WQ_SelectHeadIcon") {}
    UI_WIDGET(Button, Button_HeadIconBg, "", "")  // closes the window
    UI_WIDGET(SceneObject, HeroHeadIcon, "", "")
    UI_WIDGET(Label, Label_RoleName, "", "")
    UI_WIDGET(Label, Label_RoleJustice, "", "")
    UI_WIDGET(Button, Button_JusticeDesc, "", "")
    UI_WIDGET(Grid, Grid_HeadIconList, "", "")
    UI_WIDGET(Button, SelectHeadIcon, "", "template", SelectHeadIconCtrl)
    UI_WIDGET(Label, Label_QQ, "", "")
    UI_WIDGET(Button, Button_SystemSetting, "", "")
    UI_WIDGET(SceneObject, Panel_JusticeTips, "", "hidden")
    UI_WIDGET(Label, Label_JusticeDesc, "Panel_JusticeTips", "")
    UI_WIDGET(Button, Button_CloseTips, "Panel_JusticeTips", "")
};

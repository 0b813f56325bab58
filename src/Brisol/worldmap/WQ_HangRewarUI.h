/*
 * Declares the widgets of the window that lists found items, along with the control for one row.
 * WQ_HangRewarLogic fills the rows through InitData, and a click on one reads back its ItemID.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/// Something that was found, with its name and number.
struct HangRewarItemCtrl : RowBinder {
    UI_WIDGET(Sprite, bg, "", "")
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, Lable_Name, "", "")
    UI_WIDGET(Label, Lable_Num, "", "")
    std::uint16_t ItemID = 0;

    /// An unknown item changes nothing.
    void InitData(std::int32_t nItemID, std::int32_t nItemCount);
};

struct WQ_HangRewarUI : Binder {
    WQ_HangRewarUI() : Binder("WQ_HangRewar") {}
    // HangRewarItem is the template row that Refresh hands to FillList along with this grid.
    UI_WIDGET(Grid, Grid_HangRewar, "", "")
    UI_WIDGET(Button, HangRewarItem, "", "template", HangRewarItemCtrl)
    UI_WIDGET(Label, Label_Nothing, "", "hidden")
    UI_WIDGET(Button, Button_Close, "", "")
};

/*
 * Declares the widgets that both point shop windows share, so that PointShopLogic reaches them
 * through the same getters in either shop. What differs between the windows, such as the list and
 * its rows, comes from the `Shop` type instead.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

/// What the windows of both point shops have in common.
struct PointShopUI : Binder {
    // Each name becomes part of a getter, as Button_Close does in GetButton_CloseObject, so
    // renaming a widget here also changes the calls in PointShopLogic.
    UI_WIDGET(Button, Button_HelpTips, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(SceneObject, CloseSprit, "Button_Close", "")
    UI_WIDGET(Label, Label_LeftTime, "", "")
    UI_WIDGET(SceneObject, Panel_ConfirmNum, "", "hidden")
    UI_WIDGET(Button, ItemBaseInfo, "Panel_ConfirmNum", "")
    UI_WIDGET(Label, Label_ItemDesc, "Panel_ConfirmNum", "")
    UI_WIDGET(Label, Label_Price, "Panel_ConfirmNum", "")
    UI_WIDGET(Button, Button_DecMakeNum, "Panel_ConfirmNum", "")
    UI_WIDGET(Input, Input_SelNum, "Panel_ConfirmNum", "")
    UI_WIDGET(Button, Button_AddMakeNum, "Panel_ConfirmNum", "")
    UI_WIDGET(Button, Button_MaxMakeNum, "Panel_ConfirmNum", "")
    UI_WIDGET(Label, Label_TotalPrices, "Panel_ConfirmNum", "")
    UI_WIDGET(Label, Label_TotalCurrency, "Panel_ConfirmNum", "")
    UI_WIDGET(Button, Button_Confirm, "Panel_ConfirmNum", "")
    UI_WIDGET(Button, Button_CloseConfirmNum, "Panel_ConfirmNum", "")
    UI_WIDGET(SceneObject, Panel_HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "")

protected:
    using Binder::Binder;
};

/*
 * Declares the labels, buttons and toggles of the system settings window as typed members on top
 * of Binder, which is given the window's name. WQ_SystemSettingLogic names this struct as its UI
 * type.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

// Sound, music and steering have two toggles each, one for either choice, instead of one that
// flips.
struct WQ_SystemSettingUI : Binder {
    WQ_SystemSettingUI() : Binder("WQ_SystemSetting") {}
    UI_WIDGET(Label, Label_DeviceID, "", "")
    UI_WIDGET(Button, Button_CopyID, "", "")
    UI_WIDGET(Toggle, Toggle_OpenSound, "", "")
    UI_WIDGET(Toggle, Toggle_CloseSound, "", "")
    UI_WIDGET(Toggle, Toggle_OpenMusic, "", "")
    UI_WIDGET(Toggle, Toggle_CloseMusic, "", "")
    UI_WIDGET(Toggle, Toggle_OperateJoystick, "", "")
    UI_WIDGET(Toggle, Toggle_OperateTouch, "", "")
    UI_WIDGET(Button, Button_ExchangePanel, "", "")
    UI_WIDGET(Button, Button_BindAccount, "", "")
    UI_WIDGET(Button, Button_SwitchAccount, "", "")
    UI_WIDGET(Button, Button_DelAccount, "", "")
    UI_WIDGET(Label, Label_Url, "", "")  // can be clicked
    UI_WIDGET(Label, Label_QQ, "", "hidden")
    UI_WIDGET(Label, Label_Version, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
};

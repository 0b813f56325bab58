#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_SystemSettingUI : Binder {
    WQ_SystemSettingUI() : Binder("WQ_SystemSetting") {}
    UI_WIDGET(Label, Label_DeviceID, "", "caption=账号")
    UI_WIDGET(Button, Button_CopyID, "", "caption=复制")
    UI_WIDGET(Toggle, Toggle_OpenSound, "", "group=1 caption=开启音效")
    UI_WIDGET(Toggle, Toggle_CloseSound, "", "group=1 caption=关闭音效")
    UI_WIDGET(Toggle, Toggle_OpenMusic, "", "group=2 caption=开启音乐")
    UI_WIDGET(Toggle, Toggle_CloseMusic, "", "group=2 caption=关闭音乐")
    UI_WIDGET(Toggle, Toggle_OperateJoystick, "", "group=3 caption=摇杆移动")
    UI_WIDGET(Toggle, Toggle_OperateTouch, "", "group=3 caption=点击移动")
    UI_WIDGET(Button, Button_ExchangePanel, "", "caption=兑换码")
    UI_WIDGET(Button, Button_SwitchAccount, "", "caption=切换账号")
    UI_WIDGET(Button, Button_DelAccount, "", "caption=注销账号")
    UI_WIDGET(Label, Label_Url, "", "")  // can be clicked
    UI_WIDGET(Label, Label_QQ, "", "hidden")
    UI_WIDGET(Label, Label_Version, "", "caption=版本")
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")
};

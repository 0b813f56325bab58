#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct LoginRegisterUI : Binder {
    LoginRegisterUI() : Binder("LoginRegister") {}
    UI_WIDGET(Input, usename, "", "caption=账号")
    UI_WIDGET(Input, password, "", "caption=密码")
    UI_WIDGET(Input, password1, "", "caption=确认密码")
    UI_WIDGET(Toggle, btn_CheckedProtocol, "", "caption=我已阅读并同意")
    UI_WIDGET(Button, btn_ShowProtocol, "", "caption=《用户协议》")
    UI_WIDGET(Button, btn_LoginRegister, "", "caption=注册")
    UI_WIDGET(Button, btn_Return, "", "caption=返回")
    UI_WIDGET(Label, Label_Version, "", "caption=版本")
};

#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"

struct BindAccountUI : Binder {
    BindAccountUI() : Binder("BindAccount", false) {}
    UI_WIDGET(Input, usename, "", "caption=账号")
    UI_WIDGET(Input, password, "", "caption=密码")
    UI_WIDGET(Button, btn_BindAccount, "", "caption=绑定")
    UI_WIDGET(Button, btn_Return, "", "caption=返回")
};

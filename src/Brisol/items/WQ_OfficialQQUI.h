#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_OfficialQQUI : Binder {
    WQ_OfficialQQUI() : Binder("WQ_OfficialQQ") {}
    UI_WIDGET(Label, Label_bg, "", "caption=官方交流群")
    UI_WIDGET(Label, Label_QQ, "", "caption=群号")
    UI_WIDGET(Button, Button_CopyQQ, "", "caption=复制群号")
    UI_WIDGET(Label, Label_Account, "", "caption=账号")
    UI_WIDGET(Button, Button_CopyAccount, "", "caption=复制账号")
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")
};

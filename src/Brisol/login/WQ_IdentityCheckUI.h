#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_IdentityCheckUI : Binder {
    WQ_IdentityCheckUI() : Binder("WQ_IdentityCheck") {}
    UI_WIDGET(Label, Label_usename, "", "caption=账号")
    UI_WIDGET(Input, Name, "", "caption=真实姓名")
    UI_WIDGET(Input, IDCard, "", "caption=身份证号")
    UI_WIDGET(Toggle, btn_Select, "", "caption=我已阅读并同意")
    UI_WIDGET(Button, btn_Servies, "", "caption=《服务条款》")
    UI_WIDGET(Button, btn_Check, "", "caption=提交认证")
    UI_WIDGET(Button, btn_Return, "", "caption=退出游戏")
    UI_WIDGET(SceneObject, Waiting, "", "hidden")
    UI_WIDGET(Label, Label_Waiting, "Waiting", "")
};

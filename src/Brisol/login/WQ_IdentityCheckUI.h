#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_IdentityCheckUI : Binder {
    WQ_IdentityCheckUI() : Binder("WQ_IdentityCheck") {}
    UI_WIDGET(SceneObject, Panel_IdentityInfo, "", "caption=实名认证")
    UI_WIDGET(Label, Label_usename, "Panel_IdentityInfo", "caption=账号")
    UI_WIDGET(Input, Name, "Panel_IdentityInfo", "caption=真实姓名")
    UI_WIDGET(Input, IDCard, "Panel_IdentityInfo", "caption=身份证号")
    UI_WIDGET(Toggle, btn_Select, "Panel_IdentityInfo", "caption=我已阅读并同意")
    UI_WIDGET(Button, btn_Servies, "Panel_IdentityInfo", "caption=《服务条款》")
    UI_WIDGET(Button, btn_Check, "Panel_IdentityInfo", "caption=提交认证")
    UI_WIDGET(Button, btn_Return, "Panel_IdentityInfo", "caption=退出游戏")
    UI_WIDGET(SceneObject, Panel_ServicesInfo, "", "hidden caption=服务条款")
    UI_WIDGET(Button, btn_Agree, "Panel_ServicesInfo", "caption=同意")
    UI_WIDGET(Button, btn_Close, "Panel_ServicesInfo", "caption=关闭")
    UI_WIDGET(SceneObject, Waiting, "", "hidden")
    UI_WIDGET(Label, Label_Waiting, "Waiting", "")
};

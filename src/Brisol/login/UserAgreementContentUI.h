#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct UserAgreementContentUI : Binder {
    UserAgreementContentUI() : Binder("UserAgreementContent") {}
    UI_WIDGET(SceneObject, Panel_ServicesInfo, "", "")
    UI_WIDGET(Label, Label_AgreementTitle, "Panel_ServicesInfo", "")
    UI_WIDGET(ScrollView, ScrollView, "Panel_ServicesInfo", "")
    UI_WIDGET(UITable, Table, "ScrollView", "")
    UI_WIDGET(Label, Label_AgreementContent, "Panel_ServicesInfo", "template")
    UI_WIDGET(Button, btn_Agree, "Panel_ServicesInfo", "caption=同意")
    UI_WIDGET(Button, btn_Close, "Panel_ServicesInfo", "caption=关闭")
};

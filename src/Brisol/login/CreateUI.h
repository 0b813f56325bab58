#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct CreateUI : Binder {
    CreateUI() : Binder("Create") {}
    UI_WIDGET(Input, input_usename, "", "caption=角色名")
    UI_WIDGET(Button, Btn_Random, "", "caption=随机名字")
    UI_WIDGET(Label, Label_Pro1, "", "caption=臂力")
    UI_WIDGET(Label, Label_Pro2, "", "caption=身法")
    UI_WIDGET(Label, Label_Pro3, "", "caption=根骨")
    UI_WIDGET(Label, Label_Pro4, "", "caption=内力")
    UI_WIDGET(Button, Btn_RandomPro, "", "caption=随机属性")
    UI_WIDGET(Button, Btn_Enter, "", "caption=进入江湖")
};

#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"

struct WQ_GameMainUI : Binder {
    WQ_GameMainUI() : Binder("WQ_GameMain") {}
    UI_WIDGET(Button, Button_Home, "", "alert caption=主页")
    UI_WIDGET(Button, Button_Fight, "", "alert effect caption=江湖")
    UI_WIDGET(Button, Button_Profile, "", "alert caption=角色")
    UI_WIDGET(Button, Button_Task, "", "caption=任务")
    UI_WIDGET(Button, Button_Team, "", "alert caption=队伍")
    UI_WIDGET(Button, Button_Pack, "", "caption=背包")
};

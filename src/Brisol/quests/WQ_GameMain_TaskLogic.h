#pragma once
#include "Brisol/quests/WQ_GameMain_TaskUI.h"
#include "Brisol/ui/Logic.h"

class WQ_GameMain_TaskLogic
    : public LogicOf<WQ_GameMain_TaskLogic, WQ_GameMain_TaskUI, eUI_WQ_GameMain_Task> {
public:
    void ShowTask() { SetVisible(true); }
};

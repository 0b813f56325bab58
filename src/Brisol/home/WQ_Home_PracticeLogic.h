#pragma once
#include "Brisol/home/WQ_Home_PracticeUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Home_PracticeLogic
    : public LogicOf<WQ_Home_PracticeLogic, WQ_Home_PracticeUI, eUI_WQ_Home_Practice> {
public:
    void ShowPractice() { SetVisible(true); }
};

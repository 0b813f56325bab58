#pragma once
#include "Brisol/home/WQ_Home_SmeltUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Home_SmeltLogic : public LogicOf<WQ_Home_SmeltLogic, WQ_Home_SmeltUI, eUI_WQ_Home_Smelt> {
public:
    void ShowSmelt() { SetVisible(true); }
};

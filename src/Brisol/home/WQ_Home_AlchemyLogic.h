#pragma once
#include "Brisol/home/WQ_Home_AlchemyUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Home_AlchemyLogic : public LogicOf<WQ_Home_AlchemyLogic, WQ_Home_AlchemyUI, eUI_WQ_Home_Alchemy> {
public:
    void ShowAlchemy() { SetVisible(true); }
};

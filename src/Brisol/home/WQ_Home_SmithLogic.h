#pragma once
#include "Brisol/home/WQ_Home_SmithUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Home_SmithLogic : public LogicOf<WQ_Home_SmithLogic, WQ_Home_SmithUI, eUI_WQ_Home_Smith> {
public:
    void ShowSmith() { SetVisible(true); }
};

#pragma once
#include "Brisol/home/WQ_Home_RandomShopUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Home_RandomShopLogic
    : public LogicOf<WQ_Home_RandomShopLogic, WQ_Home_RandomShopUI, eUI_WQ_Home_RandomShop> {
public:
    void ShowRandomShop() { SetVisible(true); }
};

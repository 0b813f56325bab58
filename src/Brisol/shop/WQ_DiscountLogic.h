#pragma once
#include "Brisol/shop/WQ_DiscountUI.h"
#include "Brisol/ui/Logic.h"

class WQ_DiscountLogic : public LogicOf<WQ_DiscountLogic, WQ_DiscountUI, eUI_WQ_Discount> {
public:
    void ShowDiscount() { SetVisible(true); }
};

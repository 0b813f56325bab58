#pragma once
#include "Brisol/shop/WQ_ShopsUI.h"
#include "Brisol/ui/Logic.h"

class WQ_ShopsLogic : public LogicOf<WQ_ShopsLogic, WQ_ShopsUI, eUI_WQ_Shops> {
public:
    enum class emShopPage { emShop, emCard, emBer, emRebates, emLottery };
    void ShowShops(emShopPage) { SetVisible(true); }
};

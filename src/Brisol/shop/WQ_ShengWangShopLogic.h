#pragma once
#include "Brisol/shop/WQ_ShengWangShopUI.h"
#include "Brisol/ui/Logic.h"

class WQ_ShengWangShopLogic
    : public LogicOf<WQ_ShengWangShopLogic, WQ_ShengWangShopUI, eUI_WQ_ShengWangShop> {};

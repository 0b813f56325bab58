#pragma once
#include "Brisol/shop/WQ_WuShiShopUI.h"
#include "Brisol/ui/Logic.h"

class WQ_WuShiShopLogic : public LogicOf<WQ_WuShiShopLogic, WQ_WuShiShopUI, eUI_WQ_WuShiShop> {};

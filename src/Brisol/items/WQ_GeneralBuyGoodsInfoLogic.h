#pragma once
#include "Brisol/items/WQ_GeneralBuyGoodsInfoUI.h"
#include "Brisol/ui/Logic.h"

class WQ_GeneralBuyGoodsInfoLogic
    : public LogicOf<WQ_GeneralBuyGoodsInfoLogic, WQ_GeneralBuyGoodsInfoUI, eUI_WQ_GeneralBuyGoodsInfo> {};

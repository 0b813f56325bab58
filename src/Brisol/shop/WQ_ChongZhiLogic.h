#pragma once
#include "Brisol/shop/WQ_ChongZhiUI.h"
#include "Brisol/ui/Logic.h"

class WQ_ChongZhiLogic : public LogicOf<WQ_ChongZhiLogic, WQ_ChongZhiUI, eUI_WQ_ChongZhi> {};

#pragma once
#include "Brisol/items/WQ_OtherItemTipsUI.h"
#include "Brisol/ui/Logic.h"

class WQ_OtherItemTipsLogic
    : public LogicOf<WQ_OtherItemTipsLogic, WQ_OtherItemTipsUI, eUI_WQ_OtherItemTips> {};

#pragma once
#include "Brisol/shop/WQ_VipUI.h"
#include "Brisol/ui/Logic.h"

class WQ_VipLogic : public LogicOf<WQ_VipLogic, WQ_VipUI, eUI_WQ_Vip> {};

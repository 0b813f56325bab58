/*
 * Ties the widgets of WQ_FirstChargeUI to eUI_WQ_FirstCharge and adds no behaviour.
 */
#pragma once
#include "Brisol/shop/WQ_FirstChargeUI.h"
#include "Brisol/ui/Logic.h"

class WQ_FirstCheLogic : public LogicOf<WQ_FirstCheLogic, WQ_FirstChargeUI, eUI_WQ_FirstCharge> {};

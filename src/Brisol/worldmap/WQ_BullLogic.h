/*
 * Declares the window of WQ_BullUI under the id eUI_WQ_Bull, with nothing beyond what LogicOf
 * gives.
 */
#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_BullUI.h"

class WQ_BullLogic : public LogicOf<WQ_BullLogic, WQ_BullUI, eUI_WQ_Bull> {};

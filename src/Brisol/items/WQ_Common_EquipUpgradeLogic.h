#pragma once
#include "Brisol/items/WQ_Common_EquipUpgradeUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Common_EquipUpgradeLogic
    : public LogicOf<WQ_Common_EquipUpgradeLogic, WQ_Common_EquipUpgradeUI, eUI_WQ_Common_EquipUpgrade> {};

#pragma once
#include "Brisol/items/WQ_Common_EquipInfoUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Common_EquipInfoLogic
    : public LogicOf<WQ_Common_EquipInfoLogic, WQ_Common_EquipInfoUI, eUI_WQ_Common_EquipInfo> {};

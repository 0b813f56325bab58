#pragma once
#include "Brisol/roster/WQ_Profile_VeinAcupointUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_VeinAcupointLogic
    : public LogicOf<WQ_Profile_VeinAcupointLogic, WQ_Profile_VeinAcupointUI, eUI_WQ_Profile_VeinAcupoint> {};

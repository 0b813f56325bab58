#pragma once
#include "Brisol/roster/WQ_Profile_VeinUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_VeinLogic : public LogicOf<WQ_Profile_VeinLogic, WQ_Profile_VeinUI, eUI_WQ_Profile_Vein> {};

#pragma once
#include "Brisol/roster/WQ_Profile_DanYaoUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_DanYaoLogic
    : public LogicOf<WQ_Profile_DanYaoLogic, WQ_Profile_DanYaoUI, eUI_WQ_Profile_DanYao> {};

#pragma once
#include "Brisol/roster/WQ_Profile_VeinInfoUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_VeinInfoLogic
    : public LogicOf<WQ_Profile_VeinInfoLogic, WQ_Profile_VeinInfoUI, eUI_WQ_Profile_VeinInfo> {};

#pragma once
#include "Brisol/roster/WQ_MijiConvertUI.h"
#include "Brisol/ui/Logic.h"

class WQ_MijiConvertLogic : public LogicOf<WQ_MijiConvertLogic, WQ_MijiConvertUI, eUI_WQ_MijiConvert> {};

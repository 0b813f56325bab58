#pragma once
#include "Brisol/roster/WQ_MijiRecycleUI.h"
#include "Brisol/ui/Logic.h"

class WQ_MijiRecycleLogic : public LogicOf<WQ_MijiRecycleLogic, WQ_MijiRecycleUI, eUI_WQ_MijiRecycle> {};

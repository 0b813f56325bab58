#pragma once
#include "Brisol/items/WQ_OfficialQQUI.h"
#include "Brisol/ui/Logic.h"

class WQ_OfficialQQLogic : public LogicOf<WQ_OfficialQQLogic, WQ_OfficialQQUI, eUI_WQ_OfficialQQ> {};

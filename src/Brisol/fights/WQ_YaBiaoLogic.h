#pragma once
#include "Brisol/fights/WQ_YaBiaoUI.h"
#include "Brisol/ui/Logic.h"

class WQ_YaBiaoLogic : public LogicOf<WQ_YaBiaoLogic, WQ_YaBiaoUI, eUI_WQ_YaBiao> {};

#pragma once
#include "Brisol/fights/WQ_Fight_BiWuZhiLuUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Fight_BiWuZhiLuLogic
    : public LogicOf<WQ_Fight_BiWuZhiLuLogic, WQ_Fight_BiWuZhiLuUI, eUI_WQ_Fight_BiWuZhiLu> {};

#pragma once
#include "Brisol/fights/WQ_Fight_MonsterInfoUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Fight_MonsterInfoLogic
    : public LogicOf<WQ_Fight_MonsterInfoLogic, WQ_Fight_MonsterInfoUI, eUI_WQ_Fight_MonsterInfo> {};

#pragma once
#include "Brisol/quests/WQ_NpcCollectUI.h"
#include "Brisol/ui/Logic.h"

class WQ_NpcCollectLogic : public LogicOf<WQ_NpcCollectLogic, WQ_NpcCollectUI, eUI_WQ_NpcCollect> {};

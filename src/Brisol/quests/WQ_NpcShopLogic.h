#pragma once
#include "Brisol/quests/WQ_NpcShopUI.h"
#include "Brisol/ui/Logic.h"

class WQ_NpcShopLogic : public LogicOf<WQ_NpcShopLogic, WQ_NpcShopUI, eUI_WQ_NpcShop> {};

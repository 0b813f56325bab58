#pragma once
#include "Brisol/roster/WQ_Hero_MingGe_ShopUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Hero_MingGe_ShopLogic
    : public LogicOf<WQ_Hero_MingGe_ShopLogic, WQ_Hero_MingGe_ShopUI, eUI_WQ_Hero_MingGe_Shop> {};

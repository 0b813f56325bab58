#pragma once
#include "Brisol/roster/WQ_Hero_MingGeUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Hero_MingGeLogic : public LogicOf<WQ_Hero_MingGeLogic, WQ_Hero_MingGeUI, eUI_WQ_Hero_MingGe> {
public:
    void ShowHeroMingGe(std::int64_t /*heroOnlyId*/) { SetVisible(true); }
};

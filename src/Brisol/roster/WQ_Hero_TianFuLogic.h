#pragma once
#include "Brisol/roster/WQ_Hero_TianFuUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Hero_TianFuLogic : public LogicOf<WQ_Hero_TianFuLogic, WQ_Hero_TianFuUI, eUI_WQ_Hero_TianFu> {
public:
    void ShowHeroInfo(std::int64_t /*heroOnlyId*/) { SetVisible(true); }
};

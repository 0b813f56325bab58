#pragma once
#include "Brisol/roster/WQ_Hero_TianShuUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Hero_TianShuLogic : public LogicOf<WQ_Hero_TianShuLogic, WQ_Hero_TianShuUI, eUI_WQ_Hero_TianShu> {
public:
    void Show(std::int64_t /*heroOnlyId*/) { SetVisible(true); }
};

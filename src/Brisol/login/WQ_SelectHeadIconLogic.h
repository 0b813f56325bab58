#pragma once
#include "Brisol/login/WQ_SelectHeadIconUI.h"
#include "Brisol/ui/Logic.h"

class WQ_SelectHeadIconLogic
    : public LogicOf<WQ_SelectHeadIconLogic, WQ_SelectHeadIconUI, eUI_WQ_SelectHeadIcon> {
public:
    void ShowSelectHeroIcon() { SetVisible(true); }
};

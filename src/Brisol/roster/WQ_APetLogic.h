#pragma once
#include "Brisol/roster/WQ_APetUI.h"
#include "Brisol/ui/Logic.h"

class WQ_APetLogic : public LogicOf<WQ_APetLogic, WQ_APetUI, eUI_WQ_APet> {
public:
    /// The card of a kind of pet, to look at.
    void ShowBaseInfo(std::uint16_t) { SetVisible(true); }
};

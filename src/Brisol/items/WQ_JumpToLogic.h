#pragma once
#include "Brisol/items/WQ_JumpToUI.h"
#include "Brisol/ui/Logic.h"

class WQ_JumpToLogic : public LogicOf<WQ_JumpToLogic, WQ_JumpToUI, eUI_WQ_JumpTo> {
public:
    /// Where to get an item (its id), or money (1), silver (2) and the like. `origin` is the window that
    /// asks: it closes once the player has gone elsewhere.
    void ShowInfo(std::int32_t, const std::string& = {}, eAllUIs = eUI_None) { SetVisible(true); }
};

#pragma once
#include <string>
#include <vector>

#include "Brisol/items/WQ_Common_ItemsShowUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Common_ItemsShowLogic
    : public LogicOf<WQ_Common_ItemsShowLogic, WQ_Common_ItemsShowUI, eUI_WQ_Common_ItemsShow> {
public:
    /// A list of items; without counts one of each.
    void ShowItems(const std::string&, const std::vector<std::uint16_t>&,
                   const std::vector<std::uint16_t>& = {}) {
        SetVisible(true);
    }
};

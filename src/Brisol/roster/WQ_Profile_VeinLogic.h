#pragma once
#include "Brisol/roster/WQ_Profile_VeinUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Profile_VeinLogic : public LogicOf<WQ_Profile_VeinLogic, WQ_Profile_VeinUI, eUI_WQ_Profile_Vein> {
public:
    /// Meridian 0 is the first one.
    void ShowHeroVein(std::int64_t /*heroOnlyId*/, std::int32_t /*nVeinID*/ = 0) { SetVisible(true); }
};

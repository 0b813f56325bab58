#pragma once
#include "Brisol/roster/WQ_Profile_TipsUI.h"
#include "Brisol/ui/Logic.h"

enum class eTipsType : std::int32_t;

class WQ_Profile_TipsLogic : public LogicOf<WQ_Profile_TipsLogic, WQ_Profile_TipsUI, eUI_WQ_Profile_Tips> {
public:
    /// Beside a widget, as long as a finger lies on it.
    void ShowTips(bool bShow, eTipsType /*type*/, SceneObject* /*beside*/, std::int64_t /*heroOnlyId*/) {
        SetVisible(bShow);
    }
};

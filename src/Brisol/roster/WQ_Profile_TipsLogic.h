#pragma once
#include "Brisol/roster/WQ_Profile_TipsUI.h"
#include "Brisol/ui/Logic.h"

/// What can be told about a value of a hero.
enum class eTipsType {
    eTips_Profile_Level = 26,
    eTips_Profile_Sects,
    eTips_Profile_FightPower,
    eTips_Profile_Injury,
    eTips_Profile_Add_Attack,
    eTips_Profile_Add_Def,
    eTips_Profile_Add_HP,
    eTips_Max = 35,
};

class WQ_Profile_TipsLogic : public LogicOf<WQ_Profile_TipsLogic, WQ_Profile_TipsUI, eUI_WQ_Profile_Tips> {
public:
    /// Beside a widget, as long as a finger lies on it.
    void ShowTips(bool bShow, eTipsType /*type*/, SceneObject* /*beside*/, std::int64_t /*heroOnlyId*/) {
        SetVisible(bShow);
    }
};

#pragma once
#include "Brisol/roster/HeroSkillsLogic.h"
#include "Brisol/roster/WQ_Profile_Skill_SignleVerUI.h"

/// The skills of a hero who fights with one manual of each class. These three stand above the list and choose
/// its class.
class WQ_Profile_Skill_SignleVerLogic
    : public HeroSkillsWindow<WQ_Profile_Skill_SignleVerLogic, WQ_Profile_Skill_SignleVerUI> {
public:
    WQ_Profile_Skill_SignleVerLogic() : HeroSkillsWindow(true) {}

private:
    void InitData() override;
    void ShowPlaces(const CHero& hero, std::span<const SkillPlace> places, bool canLearn) override;
    void OnManualInUse(SceneObject* cell);
};

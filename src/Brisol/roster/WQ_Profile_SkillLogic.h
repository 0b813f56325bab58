#pragma once
#include "Brisol/roster/HeroSkillsLogic.h"
#include "Brisol/roster/WQ_Profile_SkillUI.h"

/// The skills of a hero where all of them are used in turn.
class WQ_Profile_SkillLogic : public HeroSkillsWindow<WQ_Profile_SkillLogic, WQ_Profile_SkillUI> {
public:
    WQ_Profile_SkillLogic() : HeroSkillsWindow(false) {}

private:
    void InitData() override;
    void ShowPlaces(const CHero& hero, std::span<const SkillPlace> places, bool canLearn) override;
    std::array<Button*, 3> Tabs() const;
    void OnTab(SceneObject* tab);
};

#pragma once
#include <vector>

#include "Brisol/roster/WQ_Profile_SkillQueueUI.h"
#include "Brisol/ui/Logic.h"

/// The order in which a hero uses its skills in a fight. The player drags them about and then confirms.
class WQ_Profile_SkillQueueLogic : public LogicOf<WQ_Profile_SkillQueueLogic, WQ_Profile_SkillQueueUI> {
public:
    /// With the order that the server knows.
    void ShowHeroSkill(std::int64_t nHeroOnlyID);
    void SetVisible(bool bShow) override;
    /// Keeps what the player has arranged, unless the hero has other skills by now.
    void Refresh() override;

protected:
    void InitData() override;

private:
    std::vector<std::uint16_t> SkillsOfHero() const;
    void OnPress(SceneObject* row, bool down);
    void OnDraggedOver(SceneObject* row, Vec2 delta);
    void Button_ConfirmOnButtonClick(SceneObject*);
    void Button_CloseMakeOnButtonClick(SceneObject*) { SetVisible(false); }
    void Button_HelpsOnButtonClick(SceneObject*);
    void HelpBoxOnButtonClick(SceneObject*);

    std::int64_t HeroOnlyId = 0;
    std::vector<std::uint16_t> m_lstShowSkills;
    std::uint16_t m_pressed = 0;  // the skill under the finger
    bool m_drags = false;         // its place is empty meanwhile
};

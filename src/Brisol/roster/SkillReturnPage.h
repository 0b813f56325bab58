#pragma once

class HeroSkill;
class SceneObject;
class WQ_Profile_SkillLevelUpLogic;

/// Forgetting a manual: what it gives back, and what that costs.
class SkillReturnPage {
public:
    explicit SkillReturnPage(WQ_Profile_SkillLevelUpLogic& window) : m_window(window) {}

    void InitData();
    void Refresh(const HeroSkill& skill);

private:
    void Button_SKReturnOnButtonClick(SceneObject*);

    WQ_Profile_SkillLevelUpLogic& m_window;
};

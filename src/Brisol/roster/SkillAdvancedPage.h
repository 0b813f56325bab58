#pragma once

class HeroSkill;
class WQ_Profile_SkillLevelUpLogic;

/// One step further within the stage of a manual.
class SkillAdvancedPage {
public:
    explicit SkillAdvancedPage(WQ_Profile_SkillLevelUpLogic& window) : m_window(window) {}

    void InitData();
    void Refresh(const HeroSkill& skill);

private:
    WQ_Profile_SkillLevelUpLogic& m_window;
};

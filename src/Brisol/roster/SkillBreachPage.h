#pragma once

class Component;
class HeroSkill;
class SceneObject;
class WQ_Profile_SkillLevelUpLogic;

/// From one stage of a manual to the next: for time, for a price, or for nothing.
class SkillBreachPage {
public:
    explicit SkillBreachPage(WQ_Profile_SkillLevelUpLogic& window) : m_window(window) {}

    void InitData();
    void Refresh(const HeroSkill& skill);
    /// After the last step: what costs insights lies where the steps were asked for.
    void Appear();
    /// The time of a breakthrough runs.
    void RefreshTime(const HeroSkill& skill);

private:
    void Begin(Component* button, bool bTime);
    void Button_AddBreakTimeOnButtonClick(SceneObject*);

    WQ_Profile_SkillLevelUpLogic& m_window;
};

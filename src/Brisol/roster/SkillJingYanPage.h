#pragma once
#include <cstdint>
#include <utility>

class HeroSkill;
class SceneObject;
class WQ_Profile_SkillLevelUpLogic;

/// Refining a manual with further copies of it.
class SkillJingYanPage {
public:
    explicit SkillJingYanPage(WQ_Profile_SkillLevelUpLogic& window) : m_window(window) {}

    void InitData();
    void Refresh(const HeroSkill& skill);

private:
    void Button_SKJYOnButtonClick(SceneObject*);

    WQ_Profile_SkillLevelUpLogic& m_window;
    std::pair<std::uint16_t, std::uint16_t> m_asked;  // manual and refinement that the player waits for
};

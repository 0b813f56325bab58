#pragma once
#include <string>

#include "Brisol/roster/WQ_Profile_SkillBookUI.h"
#include "Brisol/ui/Logic.h"

class CHero;
class HeroSkill;
enum class enumTovu_SkillClass : std::int32_t;
struct CMartialCheatsPair;

/// The manuals that a hero may learn, and what each of them asks for.
class WQ_Profile_SkillBookLogic : public LogicOf<WQ_Profile_SkillBookLogic, WQ_Profile_SkillBookUI> {
public:
    /// Takes the place of the list of skills until the player closes it. `bMingGe`: what is learned goes into
    /// the place that the hero's fate stones open, if that is free.
    void ShowSkillBookInfo(enumTovu_SkillClass showClass, std::int64_t nCurHeroID, bool bMingGe);
    void Refresh() override;

protected:
    void InitData() override;

private:
    std::array<Button*, 3> Tabs() const;
    void ChangeShowBookType(enumTovu_SkillClass type, bool bMingGe);
    void ScrollToStart() const;
    /// Whether a skill of the class goes into the place that fate stones open: it is free, and the player has
    /// chosen it or no other is left.
    bool CheckMingGeSkill(enumTovu_SkillClass type, bool bChosen) const;
    const CHero* Hero() const;
    void ShowManuals(const CHero& hero);
    void ShowInfo(const CHero& hero);
    /// Writes the needs, with what is missing in another colour, and answers the first that is missing; empty
    /// when the hero can learn the manual now.
    std::string ShowNeeds(const CHero& hero, const HeroSkill& skill) const;
    std::string ShowBookNeed(const CHero& hero, const HeroSkill& skill) const;

    void OnTab(SceneObject* tab);
    void OnManual(SceneObject* row);
    void Button_LearnOnButtonClick(SceneObject*);
    void Button_ActivatedOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*);

    std::int64_t CurHeroID = 0;
    enumTovu_SkillClass CurShowBookType{1};
    std::uint16_t NowSelMijiID = 0;  // 0: the first one
    bool IsMingGe = false;
    std::string m_whyNot;
};

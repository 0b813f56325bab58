#pragma once
#include <optional>

#include "Brisol/roster/HeroSkill.h"
#include "Brisol/roster/SkillAdvancedPage.h"
#include "Brisol/roster/SkillBreachPage.h"
#include "Brisol/roster/SkillJingYanPage.h"
#include "Brisol/roster/SkillReturnPage.h"
#include "Brisol/roster/WQ_Profile_SkillLevelUpUI.h"
#include "Brisol/tables/ItemCounts.h"
#include "Brisol/ui/Logic.h"

/// Raises a manual of a hero, in steps and by breakthroughs, refines it or forgets it: a page for each. The
/// hero changes only with the server's answers.
class WQ_Profile_SkillLevelUpLogic : public LogicOf<WQ_Profile_SkillLevelUpLogic, WQ_Profile_SkillLevelUpUI> {
public:
    enum class EShowModeType { eType_Advanced, eType_Breach, eType_Return, eType_JingYan, eType_Max };

    /// For steps and breakthroughs the manual itself decides which of the two pages is shown.
    void ShowSkillLevelUp(std::int64_t nHeroOnlyID, std::uint16_t ustMijiID, EShowModeType eType);
    std::int64_t HeroOnlyID() const { return m_hero; }
    std::uint16_t MijiID() const { return m_manual; }

    void SetVisible(bool bShow) override;
    /// Closes the window when the hero doesn't have the manual any more.
    void Refresh() override;
    void RefreshTime() override;

    /// A hero breaks through with one manual at a time: tells of the other one, if there is one.
    static bool RefuseSecondBreakthrough(const HeroSkill& skill);
    /// Leads to where an item can be had, away from the windows of skills.
    static void TellWhereToGet(std::uint16_t itemId, std::int64_t missing);

    // For the pages.

    std::optional<HeroSkill> Skill() const { return HeroSkill::Find(m_hero, m_manual); }
    /// What all pages but that of refinement show below.
    struct Below {
        std::optional<ItemCounts> costs{};   // at most two; none where a table lacks them: they stay
        std::optional<ItemCounts> breaks{};  // with a breakthrough: its price
        bool time = false;                   // and how long it takes
        bool atTop = false;
    };
    void ShowBelow(const Below& below) const;
    /// Asks for the next step, or tells what is missing: false. `bTime`: for time in place of the price.
    bool Request_SkillLevelUp(Component* button, bool bTime) const;

protected:
    void InitData() override;

private:
    void ShowCosts(const ItemCounts& costs) const;
    void Button_HelpsOnButtonClick(SceneObject*);
    void Button_CloseHelpBoxOnButtonClick(SceneObject*);
    void Button_CloseMakeOnButtonClick(SceneObject*);

    SkillAdvancedPage m_advanced{*this};
    SkillBreachPage m_breach{*this};
    SkillReturnPage m_return{*this};
    SkillJingYanPage m_jingYan{*this};
    std::int64_t m_hero = 0;
    std::uint16_t m_manual = 0;
    EShowModeType m_page = EShowModeType::eType_Advanced;
};

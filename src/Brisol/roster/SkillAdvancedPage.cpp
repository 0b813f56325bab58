/*
 * Draws the page that takes a manual one step further within its stage, and passes presses of its
 * button on to the owning window. A click and a held button end in the same Request_SkillLevelUp.
 * Refresh compares the present level with the next and leaves the costs to the window's ShowBelow.
 */
#include "Brisol/roster/SkillAdvancedPage.h"

#include "Brisol/player/TableCommon.h"
#include "Brisol/roster/WQ_Profile_SkillLevelUpLogic.h"
#include "Brisol/tables/CSkill_TuPo_wqTable.h"
#include "Brisol/ui/HeldButton.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

void SkillAdvancedPage::InitData() {
    Button* advance = m_window.GetUI()->GetButton_SKUPObject();
    m_window.OnClick(advance,
                     [this, advance](SceneObject*) { m_window.Request_SkillLevelUp(advance, false); });
    constexpr float kRepeat = 0.3f;
    // Holding the button repeats the request, and its result goes back to HeldButton after each
    // try.
    HeldButton::Add(
        advance, kRepeat, [this, advance](bool) { return m_window.Request_SkillLevelUp(advance, false); },
        HeldButton::Pace::Faster);
}

void SkillAdvancedPage::Refresh(const HeroSkill& skill) {
    const auto& ui = *m_window.GetUI();
    const TOVUHeroSkillData& data = skill.Data();
    const bool atTop = skill.IsMaxLevel();
    SetText(ui.GetLabel_SKUP_CurPJObject(), TableCommon::GetSkillLevel_WQ(data.ustBreach, data.ustAdvanced));
    SetText(ui.GetLabel_SKUP_NextPJObject(),
            atTop ? UICommon::GetString(eString_client_EnumType::eEnumType_MijiIsItMaxLevel)
                  : TableCommon::GetSkillLevel_WQ(data.ustBreach, data.ustAdvanced + 1));
    const struct {
        Label *now, *next;
        Sprite* arrow;
    } rows[] = {{ui.GetLabel_SKUP_Arr1_CurObject(), ui.GetLabel_SKUP_Arr1_NextObject(),
                 ui.GetSprite_arrow_Arr1Object()},
                {ui.GetLabel_SKUP_Arr2_CurObject(), ui.GetLabel_SKUP_Arr2_NextObject(),
                 ui.GetSprite_arrow_Arr2Object()},
                {ui.GetLabel_SKUP_Arr3_CurObject(), ui.GetLabel_SKUP_Arr3_NextObject(),
                 ui.GetSprite_arrow_Arr3Object()}};
    std::int32_t index = 0;
    for (const auto& [now, next, arrow] : rows) {
        const std::string value = skill.Attribute(index);
        SetText(now, value);
        // The index moves on only here, after the current value was read, so both columns of a row
        // show the same attribute.
        SetText(next, skill.Attribute(index++, !atTop));
        ShowWidget(arrow, !value.empty());
    }
    // Without a next step there are two cases: at the top the costs are an empty list, otherwise
    // they are absent altogether, which lets the window tell the two apart.
    const CSkill_TuPo_wqPair* step = skill.NextStep();
    if (step)
        m_window.ShowBelow({.costs = step->GetMijiLevelupCossume(skill.Grade())});
    else
        m_window.ShowBelow({.costs = atTop ? std::optional(ItemCounts()) : std::nullopt, .atTop = atTop});
}

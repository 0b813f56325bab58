/*
 * Draws the skill places of one hero and the three tabs that choose which class of skills is
 * listed. A click on a tab goes through OnTab to ChangeShowType, while ShowPlaces fills the rows
 * and marks the tab of the current class. Tabs and classes are tied by position alone, in OnTab as
 * in ShowPlaces, so the order in Tabs() must follow the enum.
 */
#include "Brisol/roster/WQ_Profile_SkillLogic.h"

#include "Brisol/player/CHero.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/roster/HeroSkill.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;
using enum enumTovu_SkillClass;

namespace {

// Whatever is neither of the first two classes gets the QingGong text.
eString_client_EnumType NextPlaceText(enumTovu_SkillClass type) {
    return type == eWqSKillClass_WaiGong   ? eEnumType_WQ_Skill_UnlockSlot_Descript_WaiGong
           : type == eWqSkillClass_NeiGong ? eEnumType_WQ_Skill_UnlockSlot_Descript_NeiGong
                                           : eEnumType_WQ_Skill_UnlockSlot_Descript_QingGong;
}

}  // namespace

void Entry_ProfileSkillCtrl::ShowInfo(const SkillPlace& shown, const CHero& hero,
                                      enumTovu_SkillClass skillClass, bool canLearn) {
    // The optional decides the rest: with a skill the row shows its grade and fighting power,
    // without one it hides both and explains the place instead.
    const auto skill = ShowPlace(shown, hero);
    ShowWidget(GetLabel_RankTitleObject(), skill.has_value());
    ShowWidget(GetLabel_FightPowerObject(), skill.has_value());
    if (Sprite* kind = GetKindObject())
        kind->SetSpriteName(shown.kind == SkillPlace::Kind::Locked ? "lock" : "plus");
    if (skill) {
        SetText(GetLabel_RankTitleObject(), TableCommon::GetSkillPinjin(skill->Grade()));
        SetText(GetLabel_FightPowerObject(),
                std::to_string(hero.GetFightingBySkillID(shown.skill.ustSkillID)));
    } else {
        // A locked place tells what opens the next one, even if canLearn is set; canLearn matters
        // just for a place without a skill that isn't locked.
        SetText(GetLabel_IdelSkillObject(), shown.kind == SkillPlace::Kind::Locked
                                                ? WhatOpensNext(NextPlaceText(skillClass), hero, skillClass)
                                            : canLearn
                                                ? UICommon::GetString(eEnumType_WQ_Skill_CanLearnNewSkill)
                                                : UICommon::GetString(eEnumType_WQ_Skill_IdleSlot));
    }
}

void WQ_Profile_SkillLogic::InitData() {
    for (Button* tab : Tabs()) BindClick(tab, &WQ_Profile_SkillLogic::OnTab);
}
std::array<Button*, 3> WQ_Profile_SkillLogic::Tabs() const {
    return {GetUI()->GetButton_SkillType1Object(), GetUI()->GetButton_SkillType2Object(),
            GetUI()->GetButton_SkillType3Object()};
}
void WQ_Profile_SkillLogic::OnTab(SceneObject* tab) {
    const auto tabs = Tabs();
    // Classes count from 1 and tabs from 0: the second tab, i = 1, asks for class 2. A tab that is
    // null is passed over.
    for (std::size_t i = 0; i < tabs.size(); ++i)
        if (tabs[i] && tabs[i]->Owner() == tab) ChangeShowType(static_cast<enumTovu_SkillClass>(i + 1));
}

void WQ_Profile_SkillLogic::ShowPlaces(const CHero& hero, std::span<const SkillPlace> places, bool canLearn) {
    FillPlaces<Entry_ProfileSkillCtrl>(GetUI()->GetEntry_ProfileSkillObject(), hero, places, canLearn);
    const auto tabs = Tabs();
    for (std::size_t i = 0; i < tabs.size(); ++i)
        if (auto* tab = tabs[i] ? tabs[i]->Owner()->Get<WQ_Profile_Skill_Tab>() : nullptr)
            tab->ShowChosen(CurShowSkillType() == static_cast<enumTovu_SkillClass>(i + 1));
}

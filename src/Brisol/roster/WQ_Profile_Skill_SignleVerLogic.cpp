/*
 * Fills the skill window of a hero who uses one manual of each class. ShowPlaces does it in three
 * steps: the list of places, the sum of their fighting power, and the row of manuals in use. A
 * cell of that row keeps its class in NowSkillClass when it is filled, and a tap reads it back in
 * OnManualInUse to change the class that the list shows.
 */
#include "Brisol/roster/WQ_Profile_Skill_SignleVerLogic.h"

#include "Brisol/player/CHero.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/roster/HeroSkill.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

void Entry_ProfileSkill_SingleVerCtrl::ShowInfo(const SkillPlace& shown, const CHero& hero,
                                                enumTovu_SkillClass skillClass, bool canLearn) {
    // The result may be empty, so both uses of it below test it before they ask anything of the
    // skill.
    const auto skill = ShowPlace(shown, hero);
    ShowWidget(GetLabel_TuPoZhongObject(), skill && skill->IsBreaking());
    const bool free = shown.kind == SkillPlace::Kind::Free;
    if (Sprite* learn = GetSprite_CanLearnNewSkillObject()) {
        learn->Owner()->SetActive(free);
        // The red point is a child of the learn sprite, so it can be seen on a free place only,
        // although canLearn is passed for every place alike.
        ShowWidget(learn->Owner()->Child("Sprite_RedPoint"), canLearn);
    }
    ShowWidget(GetLabel_IdelSkillObject(), shown.kind == SkillPlace::Kind::Locked);
    ShowWidget(GetSprite_MingGeActivationObject(), shown.ofFate);
    // Marks a place that does not count. ShowPlaces leaves the same places out of the total power.
    ShowWidget(GetSprite_MingGeActivationSxObject(), !shown.counts);
    if (SceneObject* icon = GetItemSkillObject())
        ShowWidget(icon->Child("Sprite_Sel"), skill && hero.SkillOnJifa(shown.skill.ustSkillID));
    // The label is visible on a locked place only, so its text is left alone for the other kinds.
    if (shown.kind == SkillPlace::Kind::Locked)
        SetText(GetLabel_IdelSkillObject(),
                WhatOpensNext(eEnumType_WQ_Skill_UnlockSlot_Descript, hero, skillClass));
}

void Entry_ProfileSkill_SingleVer_NowUseSkillCtrl::ShowInfo(const TOVUHeroSkillData& skill, const CHero& hero,
                                                            enumTovu_SkillClass skillClass, bool chosen) {
    // Has to be stored here: OnManualInUse gets nothing but the cell and takes the class from it.
    NowSkillClass = skillClass;
    // Without a value the icon gives way to a label that names the class as not activated.
    const auto used = HeroSkill::Of(hero, skill);
    ShowWidget(GetItemSkillObject(), used.has_value());
    ShowWidget(GetLabel_IdelSkillObject(), !used);
    ShowWidget(Getbase_SelObject(), chosen);
    if (used)
        used->ShowIcon(GetItemSkillObject());
    else
        SetText(GetLabel_IdelSkillObject(),
                UICommon::GetString(eEnumType_WQ_Skill_Class_NotActivate,
                                    TableCommon::GetSkillClass_WQ(static_cast<std::int32_t>(skillClass))));
}

void WQ_Profile_Skill_SignleVerLogic::InitData() {
    // Only one manual of a class is used: there is no order among them.
    ShowWidget(GetUI()->GetButton_SettingObject(), false);
}
// The class comes from the cell's last ShowInfo, so a cell that was filled again for another class
// leads to that one.
void WQ_Profile_Skill_SignleVerLogic::OnManualInUse(SceneObject* cell) {
    if (const auto* row = cell->Get<Entry_ProfileSkill_SingleVer_NowUseSkillCtrl>())
        ChangeShowType(row->NowSkillClass);
}

void WQ_Profile_Skill_SignleVerLogic::ShowPlaces(const CHero& hero, std::span<const SkillPlace> places,
                                                 bool canLearn) {
    FillPlaces<Entry_ProfileSkill_SingleVerCtrl>(GetUI()->GetEntry_ProfileSkill_SingleVerObject(), hero,
                                                 places, canLearn);
    // Only places that hold a skill and count are added. With skills of 300 and 200, the second in
    // a place that does not count, the total is 300.
    std::uint64_t power = 0;
    for (const SkillPlace& place : places)
        if (place.kind == SkillPlace::Kind::Skill && place.counts)
            power += hero.GetFightingBySkillID(place.skill.ustSkillID);
    SetText(GetUI()->GetLabel_TotalCombatValueObject(), std::to_string(power));

    // The position in this list is the class: index 0 is class 1, index 2 is class 3. An id that
    // GetSkill does not find becomes an empty skill, and its cell still shows the class.
    const auto used = hero.ConverJifaMijisToSkillIDs();
    FillList<Entry_ProfileSkill_SingleVer_NowUseSkillCtrl>(
        GetUI()->GetGrid_SkillList_NowSelObject(),
        GetUI()->GetEntry_ProfileSkill_SingleVer_NowUseSkillObject(), used.size(),
        [this](Entry_ProfileSkill_SingleVer_NowUseSkillCtrl& cell) {
            // The click is bound without a class, because the cell itself carries the one it was
            // last filled with.
            BindClick(&cell, &WQ_Profile_Skill_SignleVerLogic::OnManualInUse);
        },
        [&](Entry_ProfileSkill_SingleVer_NowUseSkillCtrl& cell, std::size_t i) {
            const TOVUHeroSkillData* skill = hero.GetSkill(used[i]);
            const auto type = static_cast<enumTovu_SkillClass>(i + 1);
            cell.ShowInfo(skill ? *skill : TOVUHeroSkillData(), hero, type, type == CurShowSkillType());
        });
}

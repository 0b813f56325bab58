/*
 * Answers questions about manuals and hero skills from the tables, the hero and the local player.
 * Skills and manuals are joined by ids: a skill's definition names its manual, and a manual lists
 * the skills it can turn into. The list functions start from a full list and strike out what
 * doesn't fit. CanLearnSkill builds on them and puts the remaining manuals through
 * CanLearnMijiSkill, which holds the conditions for learning. Attribute values follow one of two
 * formulas, depending on SingleVersion.
 */
#include "Brisol/player/WQ_SkillTool.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CHero.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSkill_TuPo_wqTable.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/ui/GameLogicManager.h"

namespace {

constexpr std::int32_t kAttributes = 3;  // of a skill that grow with it

const CItemSkill* Definition(std::uint16_t skill) {
    return CItemDetail::GetTheItemDetail()->GetSkillByID(skill);
}
const CMartialCheatsPair* Manual(std::int32_t id) {
    return CMartialCheatsTable::Instance()->GetMartialCheatsPair(id);
}
// Null while there is no player; callers here then answer 0 or false.
const LocalPlayer* Player() {
    return GameMain::m_GameMainPlayer;
}
bool SingleVersion() {
    return GameLogicManager::GetInstance()->ModuleCfg().SingleSkillVersion();
}

/// The value at a level when each manual carries one skill only; `next` levels further for the linear part.
std::int32_t SingleVersionValue(const CItemSkill& skill, std::int32_t index, std::int32_t level) {
    // The index isn't checked here, so callers must have limited it to 0 to 2.
    const SSkill_Coefficient& c = skill.sAttr_xs[index];
    const auto l = static_cast<float>(level);
    // A curve over the level plus a linear part that is 0 at level 1, rounded up. With
    // coefficients 0, 1, 1 and 5 and a base of 100, level 1 gives (1 - 1 + 1) * 100 + 0 = 100 and
    // level 3 gives (3 - 1 + 1) * 100 + 10 = 310.
    return CutTo<std::int32_t>(
        std::ceil((c.nCoefficient1 * l * l + c.nCoefficient2 * l - c.nCoefficient3 + 1) *
                      static_cast<float>(skill.nAddAttrValue[index]) +
                  c.nCoefficient4 * (l - 1)));
}

// Works on a copy, so the hero's own list is untouched and the order is kept. Skills without a
// definition go first, which is why `keep` can take a reference.
template <typename Keep>
std::vector<TOVUHeroSkillData> Filter(const CHero& hero, std::int32_t use, Keep keep) {
    std::vector<TOVUHeroSkillData> skills = hero.GetSkillList();
    std::erase_if(skills, [&](const TOVUHeroSkillData& skill) {
        const CItemSkill* definition = Definition(skill.ustSkillID);
        return !definition || (use != WQ_SkillTool::kEveryUse && definition->stSkillType != use) ||
               !keep(*definition);
    });
    return skills;
}

}  // namespace

const CMartialCheatsPair* WQ_SkillTool::GetMijiCfgBySkill(std::uint16_t ustSkill) {
    const CItemSkill* definition = Definition(ustSkill);
    return definition ? Manual(definition->nMijiId) : nullptr;
}

std::int32_t WQ_SkillTool::GetMijiArrValue(const TOVUHeroSkillData& skill, const CItemSkill& definition,
                                           std::int32_t nArrIdx) {
    if (nArrIdx < 0 || nArrIdx >= kAttributes) return 0;
    // This version goes by the base level alone; grade and breach play no part.
    if (SingleVersion()) return SingleVersionValue(definition, nArrIdx, skill.NowBaseLevel());
    std::int32_t level = skill.ustAdvanced;
    const CMartialCheatsPair* manual = Manual(definition.nMijiId);
    // A breach stage for which the manual has no entry counts as ten more levels.
    if (manual && !manual->GetMijiBreachInfo(skill.ustBreach)) level += 10;
    // The base value already is that of level 1, so growth counts from level 2. With base 50 and
    // growth 4, level 3 gives 50 + 4 * 2 = 58; with the ten levels on top it is 50 + 4 * 12 = 98.
    return definition.nAddAttrValue[nArrIdx] + definition.nAddAttrValue_Grow[nArrIdx] * (level - 1);
}

std::int32_t WQ_SkillTool::GetMijiArrValue_NextPinjie(const TOVUHeroSkillData& skill,
                                                      const CItemSkill& definition, std::int32_t nArrIdx) {
    if (nArrIdx < 0 || nArrIdx >= kAttributes) return 0;
    // The curve may rise by a different amount at each level, so it is worked out again for the
    // next one.
    if (SingleVersion()) return SingleVersionValue(definition, nArrIdx, skill.NowBaseLevel() + 1);
    // Here growth is linear, so one more step is the same as one more level.
    return GetMijiArrValue(skill, definition, nArrIdx) + definition.nAddAttrValue_Grow[nArrIdx];
}

std::int64_t WQ_SkillTool::GetCmeCurrencyBalance(std::uint16_t ustConsumeItemID) {
    return Player() ? Player()->GetMaterial(ustConsumeItemID) : 0;
}
std::string WQ_SkillTool::GetCmeCurrencyBalanceToString(std::uint16_t ustConsumeItemID) {
    return LogicCommon::FormatCommonNumString(GetCmeCurrencyBalance(ustConsumeItemID));
}

bool WQ_SkillTool::Miji_IsActivated(std::int32_t nMijiID) {
    // An id of 0 stands for no manual and is never looked up.
    if (!Player() || nMijiID == 0) return false;
    const auto& activated = Player()->Features().cMartialCheats;
    return std::find(activated.begin(), activated.end(), nMijiID) != activated.end();
}
bool WQ_SkillTool::CanActivatedMiji(const CMartialCheatsPair& miji) {
    // Miji_IsActivated also says false without a player, so the player has to be tested separately
    // and first.
    return Player() && !Miji_IsActivated(miji.m_nMijiId) &&
           Player()->GetItemCount(static_cast<std::uint16_t>(miji.m_nItemId)) > 0;
}

std::vector<TOVUHeroSkillData> WQ_SkillTool::FilterShowSkills(enumTovu_SkillClass eType, const CHero& hero,
                                                              std::int32_t nUseTyp) {
    const auto type = static_cast<std::int32_t>(eType);
    return Filter(hero, nUseTyp, [type](const CItemSkill& skill) {
        return type < 1 || type > 3 || skill.stSkillClass == type;
    });
}
std::vector<TOVUHeroSkillData> WQ_SkillTool::FilterShowSkills(enumTovu_XiuWei eType, const CHero& hero,
                                                              std::int32_t nUseTyp) {
    const auto type = static_cast<std::int32_t>(eType);
    return Filter(hero, nUseTyp, [type](const CItemSkill& skill) {
        const CMartialCheatsPair* manual = Manual(skill.nMijiId);
        // Unlike with classes, 0 is a real proficiency here. It is read from the manual, so a
        // skill without one passes only when everything is asked for.
        return type < 0 || type > 6 || (manual && manual->m_nChildTyp == type);
    });
}

std::vector<std::uint16_t> WQ_SkillTool::FilterShowSkillsOnlySkillID(const CHero& hero,
                                                                     std::int32_t nUseType) {
    std::vector<std::uint16_t> ids;
    for (const TOVUHeroSkillData& skill :
         FilterShowSkills(enumTovu_SkillClass::eWqSkillClass_None, hero, nUseType))
        ids.push_back(skill.ustSkillID);
    return ids;
}

// Strikes out manuals exclusive to other heroes and those this hero is barred from. Manuals not
// yet activated or already learned stay in.
std::vector<const CMartialCheatsPair*> WQ_SkillTool::FilterAllMijisExcludeExclusive(enumTovu_SkillClass eType,
                                                                                    const CHero& hero) {
    auto manuals = CMartialCheatsTable::Instance()->GetMijiByType(eType);
    std::erase_if(manuals, [&hero](const CMartialCheatsPair* manual) {
        return (manual->IsItAExclusiveSkill() && !manual->IsItAExclusiveSkillByHeroCsvID(hero.HeroID())) ||
               manual->OnlyICanNotLearn(hero.HeroID());
    });
    return manuals;
}
std::vector<const CMartialCheatsPair*> WQ_SkillTool::FilterCanLearnMijis(enumTovu_SkillClass eType,
                                                                         const CHero& hero) {
    auto manuals = FilterAllMijisExcludeExclusive(eType, hero);
    std::erase_if(manuals, [&hero](const CMartialCheatsPair* manual) {
        // Of the manuals open to the hero, those the player hasn't activated and those the hero
        // already has a skill of are removed.
        return !Miji_IsActivated(manual->m_nMijiId) || GetHeroMijiSkill_byMijiID(hero, manual->m_nMijiId);
    });
    return manuals;
}

// A manual stands for several skill ids, as its skill changes with breaches and upgrades, so all
// of them are tried until the hero has one. Breach skills come first, and an id of 0 there is an
// unused entry.
const TOVUHeroSkillData* WQ_SkillTool::GetHeroMijiSkill_byMijiID(const CHero& hero, std::int32_t nMijiID) {
    const CMartialCheatsPair* manual = nMijiID == 0 ? nullptr : Manual(nMijiID);
    if (!manual) return nullptr;
    for (const auto& breach : manual->m_pArrBreachSkills)
        if (const TOVUHeroSkillData* skill =
                breach.ustSkillID != 0 ? hero.GetSkill(breach.ustSkillID) : nullptr)
            return skill;
    for (const auto& upgrade : manual->m_lstUpgradeSkillCfg)
        for (const std::uint16_t id : upgrade.ulstUpgradeSkill)
            if (const TOVUHeroSkillData* skill = hero.GetSkill(id)) return skill;
    return nullptr;
}

WQ_SkillTool::BreachTime WQ_SkillTool::GetBreachTime(const CHero& hero) {
    const TOVUHeroSkillData* skill = GetHeroMijiSkill_byMijiID(hero, hero.BreachMiJiID());
    const CItemSkill* definition = skill ? Definition(skill->ustSkillID) : nullptr;
    // The duration is in the row of the level being reached, one above the present, and depends on
    // the skill's quality.
    const CSkill_TuPo_wqPair* next =
        definition ? CSkill_TuPo_wqTable::Instance()->GetSkill_TuPo_wqPair(skill->NowBaseLevel() + 1)
                   : nullptr;
    // A start time below 1 means that no breakthrough is running.
    if (!next || hero.BreachStartTime() < 1) return {};
    const std::int64_t total = next->GetMijiBreachTime(definition->stSkillQuality);
    const std::int64_t left = hero.BreachStartTime() + total - CServerTime::Instance()->GetNowTime();
    // Limited on both sides. Started at 1000 with a total of 600, it has 400 left at 1200 and 0 at
    // 1700; a clock that still says 900 gives 600, not 700.
    return {total, std::clamp<std::int64_t>(left, 0, total)};
}

std::int32_t WQ_SkillTool::GetTovuWuxueUnlockSlots(std::uint16_t ustXiuWei, const CHero& hero,
                                                   enumTovu_SkillClass eType, bool bCheckMingGe) {
    return Cfg_Data::Instance()->GetTovuWuxueUnlockSlots(ustXiuWei) +
           (bCheckMingGe && hero.IsUnLockSkill_MingGe(eType) ? 1 : 0);
}

enumTovu_SkillClass WQ_SkillTool::GetFightLV2Arrt_XiuweiSkillClass(enumTovu_FightingLV2 emArrType) {
    using enum enumTovu_SkillClass;
    // Indexed by the number of the attribute, so the order must follow that enum. Attribute 3
    // gives eWqSkillClass_NeiGong and 6 gives eWqSkillClass_QingGong; 0 and anything outside the
    // table give eWqSkillClass_max.
    static constexpr enumTovu_SkillClass kClasses[] = {
        eWqSkillClass_max,      eWqSKillClass_WaiGong,  eWqSkillClass_QingGong,
        eWqSkillClass_NeiGong,  eWqSkillClass_NeiGong,  eWqSKillClass_WaiGong,
        eWqSkillClass_QingGong, eWqSkillClass_QingGong, eWqSKillClass_WaiGong};
    const auto attribute = static_cast<std::int32_t>(emArrType);
    return attribute >= 0 && attribute < std::ssize(kClasses) ? kClasses[attribute] : eWqSkillClass_max;
}
float WQ_SkillTool::GetWuxue_XiuweiAdd(const CHero& hero, enumTovu_SkillClass emSkillClass,
                                       enumTovu_XiuWei emXiuWei) {
    // The rate belongs to the skill's own proficiency, while the factor is the hero's highest in
    // the class.
    return Cfg_Data::Instance()->GetWuxue_XiuweiAddArrtValue(static_cast<std::uint16_t>(emXiuWei)) *
           static_cast<float>(hero.m_HeroInfo.GetSkillClassMaxXiuwei(emSkillClass));
}
std::int32_t WQ_SkillTool::GetXiuWeiAddOfSkillArrt(const CHero& hero, enumTovu_FightingLV2 emArrType,
                                                   std::int32_t nArrValue, enumTovu_XiuWei emXiuWei) {
    const enumTovu_SkillClass skillClass = GetFightLV2Arrt_XiuweiSkillClass(emArrType);
    if (skillClass == enumTovu_SkillClass::eWqSkillClass_max) return 1;
    const float share = GetWuxue_XiuweiAdd(hero, skillClass, emXiuWei);
    // Rounded up, then raised to at least 1: a share of 0.25 of 50 is 12.5 and gives 13, and a
    // share of 0 gives 1.
    return std::max(1, CutTo<std::int32_t>(std::ceil(share * static_cast<float>(nArrValue))));
}

// Every condition must hold: the manual is at hand, a place is free, proficiency and attributes
// suffice, and no skill of this manual is known yet. With sharing off, activation doesn't count
// and the item must be in the bag.
bool WQ_SkillTool::CanLearnMijiSkill(const CMartialCheatsPair& miji, const CHero& hero,
                                     bool bNowMijiUnlockShare) {
    // First what most manuals fail for all heroes.
    const bool owned = (bNowMijiUnlockShare && Miji_IsActivated(miji.m_nMijiId)) ||
                       (Player() && Player()->GetItemCount(static_cast<std::uint16_t>(miji.m_nItemId)) > 0);
    if (!owned) return false;
    const CItemSkill* skill = Definition(miji.GetMijiBaseSkill().ustSkillID);
    if (!skill) return false;
    const auto skillClass = static_cast<enumTovu_SkillClass>(skill->stSkillClass);
    const std::int32_t places =
        GetTovuWuxueUnlockSlots(hero.m_HeroInfo.GetSkillClassMaxXiuwei(skillClass), hero, skillClass, true);
    bool inStonePlace = false;
    const std::int32_t learned = hero.GetNowSkillCount(skillClass, &inStonePlace);
    // Reaching the count doesn't refuse by itself; the stone place must also be taken or still
    // locked. With 3 places and the stone's, 4 learned skills and inStonePlace false still go on
    // to the next checks.
    if (learned >= places && (inStonePlace || !hero.IsUnLockSkill_MingGe(skillClass))) return false;

    const SSkillGrowValue& proficiency = skill->sNeedRepair;
    // Proficiency is compared under the index that the skill itself names.
    if (hero.m_HeroInfo.GetXiuWeiVar(proficiency.stProIndex) < proficiency.stAddValue) return false;
    // Entries with a value of 0 or less ask for nothing.
    for (const SSkillGrowValue& need : skill->sNeedPro)
        if (need.stAddValue > 0 && hero.GetBaseAttribute(need.stProIndex) < need.stAddValue) return false;
    return !GetHeroMijiSkill_byMijiID(hero, miji.m_nMijiId);
}

bool WQ_SkillTool::CanLearnSkill(enumTovu_SkillClass eType, const CHero& hero) {
    const bool shared = GameLogicManager::GetInstance()->ModuleCfg().MijiUnlockShare();
    const auto manuals = FilterAllMijisExcludeExclusive(eType, hero);
    // Stops at the first manual that can be learned.
    return std::any_of(manuals.begin(), manuals.end(), [&](const CMartialCheatsPair* manual) {
        return CanLearnMijiSkill(*manual, hero, shared);
    });
}
bool WQ_SkillTool::CanLearnSkill_AnySkillClass(const CHero& hero) {
    using enum enumTovu_SkillClass;
    return CanLearnSkill(eWqSKillClass_WaiGong, hero) || CanLearnSkill(eWqSkillClass_NeiGong, hero) ||
           CanLearnSkill(eWqSkillClass_QingGong, hero);
}

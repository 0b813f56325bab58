/*
 * Weighs attributes, equipment and hero skills as fight power and fight speed. A piece's refined
 * attributes are first gathered into a map by attribute index, then weighed one by one with the
 * factors in SystemCommon and added to the worth of its affixes. Affixes choose between two factor
 * lists, one for fight attributes and one for base attributes. The speed scores are sums of
 * monthly card and skill scores, while CheckTimeScale sets the running speed from the player's own
 * current speed.
 */
#include <cmath>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/state/GameSlowMgr.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"

namespace {

constexpr std::int32_t kMaxRefine = 40, kStages = 4, kLevelsPerStage = 10;
constexpr std::uint16_t kMainHeroId = 1;
constexpr float kFastestFight = 5;

/// What a hundred points of an attribute are worth. The list begins with attribute `first`.
template <std::size_t Size>
std::int32_t FactorOf(std::int32_t SystemCommon_Fights::*const (&factors)[Size], std::int32_t first,
                      std::int32_t type) {
    // An attribute outside the list has factor 0 and so adds nothing to the power. With `first` 1
    // and 23 factors, types 1 to 23 are listed.
    const bool isListed = type >= first && type < first + static_cast<std::int32_t>(Size);
    return isListed ? SystemCommon::Instance()->*factors[type - first] : 0;
}

float Worth(std::int32_t factor, std::int32_t value) {
    // The product is formed in 64 bits, and the whole-number division drops the fraction for each
    // attribute by itself: a value of 3 at factor 50 is 150 / 100 = 1.
    return static_cast<float>(std::int64_t{value} * factor / 100);
}

/// The four stages of refining, ten levels each, have values of their own; a piece takes part in some.
std::int32_t ByStages(const SAddAttributeStep& step, const CItemEquip& equip, std::int32_t level) {
    const std::int16_t perLevel[kStages] = {step.stJingLian1Value, step.stJingLian2Value,
                                            step.stJingLian3Value, step.stJingLian4Value};
    std::int32_t value = step.stBaseValue;
    // Stages count from 0, and levels pay only in the stages from ustQuality_Min to
    // ustQuality_Max. At level 25 with stages 1 to 2, stage 0 is passed over, stage 1 adds ten
    // times its value and stage 2 five times.
    for (std::int32_t stage = equip.ustQuality_Min; stage < kStages && stage <= equip.ustQuality_Max; ++stage)
        value += perLevel[stage] * std::clamp(level - stage * kLevelsPerStage, 0, kLevelsPerStage);
    return value;
}

std::int32_t ByTable(const SAddAttributeStep& step, std::int32_t level, std::int32_t quality) {
    const float factor = Cfg_Data::Instance()->GeTovu_Equip_AdddAttri_JingLiangCfgByIndex(quality);
    const std::int32_t value = step.stBaseValue + step.GetJingLianAddValueByLevel(level);
    // The factor applies to the base value too, and the result is rounded up: 1.5 times 101 is
    // 151.5, which gives 152.
    return CutTo<std::int32_t>(std::ceil(factor * static_cast<float>(value)));
}

}  // namespace

std::string LogicCommon::FormatHealthStatus(std::uint16_t ustHealth) {
    return TableCommon::GetHealthStatusTitle(Cfg_Data::Instance()->GetHeroHealthStatus(ustHealth));
}

// Sums the values by attribute index, so steps that name the same attribute add up. nQualityLv
// matters only for pieces calculated by table. The map is empty for an id that is no equipment.
std::map<std::int32_t, std::int32_t> LogicCommon::GetEquipJingLianAddAttribute(std::int32_t nItemID,
                                                                               std::int32_t nJingLianLv,
                                                                               std::int32_t nQualityLv) {
    constexpr std::uint8_t kByStages = 1, kByTable = 2;
    std::map<std::int32_t, std::int32_t> attributes;
    const auto* equip = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(nItemID);
    if (!equip) return attributes;
    if (equip->ucAddAttriCalcType != kByStages && equip->ucAddAttriCalcType != kByTable) {
        DebugCustom::LogWarning("Equip[id:" + std::to_string(nItemID) +
                                "] JingLian Add Attribute calculator type Incorrect!");
        return attributes;
    }
    // A level outside 0 to 40 counts as unrefined and isn't pulled to the nearest bound: 41 gives
    // the values of level 0.
    const std::int32_t level = nJingLianLv < 0 || nJingLianLv > kMaxRefine ? 0 : nJingLianLv;
    for (const SAddAttributeStep& step : equip->sAddAttrValue)
        if (step.stAttrIndex != 0)
            attributes[step.stAttrIndex] += equip->ucAddAttriCalcType == kByStages
                                                ? ByStages(step, *equip, level)
                                                : ByTable(step, level, nQualityLv);
    return attributes;
}

std::int32_t LogicCommon::GetFightFactorByType(std::int32_t nType) {
    using S = SystemCommon_Fights;
    // The place in the list is the attribute type less 1, so a factor put in the middle would
    // shift the meaning of every later type.
    static constexpr std::int32_t S::*kFactors[] = {
        &S::m_nFightPer_Attack,       &S::m_nFightPer_Def,          &S::m_nFightPer_HPMax,
        &S::m_nFightPer_DamCut,       &S::m_nFightPer_Hit,          &S::m_nFightPer_Dodge,
        &S::m_nFightPer_Speed,        &S::m_nFightPer_Ward,         &S::m_nFightPer_RestoreHPPer,
        &S::m_nFightPer_IgnoreDefPer, &S::m_nFightPer_DamDeepenPer, &S::m_nFightPer_DamCutPer,
        &S::m_nFightPer_WardCutPer,   &S::m_nFightPer_ToxicCutPer,  &S::m_nFightPer_ToxicDeepenPer,
        &S::m_nFightPer_Ts_DaoMian,   &S::m_nFightPer_Ts_JianMian,  &S::m_nFightPer_Ts_GunMian,
        &S::m_nFightPer_Ts_QuanMian,  &S::m_nFightPer_Ts_DaoShang,  &S::m_nFightPer_Ts_JianShang,
        &S::m_nFightPer_Ts_GunShang,  &S::m_nFightPer_Ts_QuanShang};
    return FactorOf(kFactors, 1, nType);
}

std::int32_t LogicCommon::GetFightFactorByBaseAttType(std::int32_t nType) {
    using S = SystemCommon_Fights;
    // These types count from 0, unlike those of GetFightFactorByType, so 0 to 3 are listed.
    static constexpr std::int32_t S::*kFactors[] = {
        &S::m_nFightPre_BaseAtt_BiLi, &S::m_nFightPre_BaseAtt_ShenFa, &S::m_nFightPre_BaseAtt_GenGu,
        &S::m_nFightPre_BaseAtt_NeiLi};
    return FactorOf(kFactors, 0, nType);
}

float LogicCommon::GetFightByType(std::int32_t nType, std::int32_t nValue) {
    return Worth(GetFightFactorByType(nType), nValue);
}
float LogicCommon::GetFightByBaseAttType(std::int32_t nType, std::int32_t nValue) {
    return Worth(GetFightFactorByBaseAttType(nType), nValue);
}

float LogicCommon::GetEquipFighting(const SCharItem& item) {
    using enum AttributeEffect::EAttriType;
    float power = 0;
    for (const auto& [type, value] : GetEquipJingLianAddAttribute(
             item.itembaseinfo.ustItemID, item.equipdata.m_nIntensifyLevelES, item.CountAffixNum()))
        power += GetFightByType(type, value);
    // The map above is empty for an unknown piece, but its affixes would still count without this
    // check.
    if (!CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(item.itembaseinfo.ustItemID)) return 0;
    for (const SAffixAttribute& affix : item.equipdata.sEquipAffixAttribute) {
        const CEquipAffix_wqPair* row =
            affix.IsNull() ? nullptr
                           : CEquipAffix_wqTable::Instance()->GetEquipAffix_wqPair(affix.ustAttriID);
        if (!row) continue;
        // The same index means different attributes in the two lists, so the row's type must pick
        // the factor. Rows of other types add nothing.
        if (row->m_nAddAttr_Type == static_cast<std::int32_t>(eType_BaseAttri))
            power += GetFightByBaseAttType(row->AttriIndex(), affix.ustAttriValue);
        if (row->m_nAddAttr_Type == static_cast<std::int32_t>(eType_FightAttri))
            power += GetFightByType(row->AttriIndex(), affix.ustAttriValue);
    }
    return power;
}

std::int32_t LogicCommon::CalcFightSpeedUpScoreByVipMonthlyCard() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return 0;
    const SystemCommon& system = *SystemCommon::Instance();
    return (player->QZ_IsMonthlyCard(1) ? system.m_nFightTimeX1 : 0) +
           (player->QZ_IsMonthlyCard(2) ? system.m_nFightTimeX2 : 0);
}

std::int32_t LogicCommon::CalcFightSpeedUpScoreByHeroSkill(std::uint16_t ustHeroId) {
    const CHero* hero = GameHeroMgr::GetInstance()->FindHeroByCsvID(ustHeroId);
    if (!GameMain::m_GameMainPlayer || !hero) return 0;
    std::int32_t score = 0;
    for (const TOVUHeroSkillData& skill : hero->m_HeroInfo.vCharSkill) {
        const CItemSkill* definition =
            skill.IsNull() ? nullptr : CItemDetail::GetTheItemDetail()->GetSkillByID(skill.ustSkillID);
        // Empty slots, unknown skills and skills without a martial cheats row are passed over.
        if (!definition || !CMartialCheatsTable::Instance()->GetMartialCheatsPair(definition->nMijiId))
            continue;
        // A level that has no score says -1.
        score += std::max(
            0, SystemCommon::Instance()->GetFightSpeedUpScore(definition->nMijiId, skill.JianYanLevel()));
    }
    return score;
}

std::int32_t LogicCommon::CalcFightSpeedUpScore() {
    return CalcFightSpeedUpScoreByVipMonthlyCard() + CalcFightSpeedUpScoreByHeroSkill(kMainHeroId);
}

void LogicCommon::CheckTimeScale(bool bCanOpen) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Speed goes back to 1 when speeding up isn't allowed or there is no player. The cap works
    // only from above: 8 becomes 5, while 2 stays 2.
    GameSlowMgr::Instance()->SetGameSpeed(
        bCanOpen && player ? std::min(player->GetCurFightSpeed(), kFastestFight) : 1);
}

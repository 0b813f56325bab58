/*
 * Answers questions about one hero from the server's record in m_HeroInfo, joined with the
 * configuration tables. Attributes are worked out on request from stored layers, aptitude, talents
 * and health, and fighting power is the weighted sum of those results, so a change to
 * GetFightAttribute also moves GetFighting. Skills, fate stones, meridians and equipment sit in
 * arrays with empty entries, which the lookups skip or answer with null or 0. Pointers they return
 * lead into the record and last no longer than its entries.
 */
#include "Brisol/player/CHero.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/CTianFu_wqTable.h"
#include "Brisol/tables/EquipTables.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MingGeTables.h"

namespace {

using Fight = FightingHeroDataLV2;
// Types fall into three runs: 1 to 8 take talents and health, 9 to 15 health alone, 16 to 23
// neither. The two tables below are indexed from these bounds, so a new type must keep bounds,
// order and lengths in agreement.
constexpr int kLastWithTalents = 8, kLastLayered = 15, kLastAttribute = 23;

/// By type, from 1 on.
constexpr DataWeight::SStoreIntData Fight::*kLayered[] = {
    &Fight::sAttack,       &Fight::sDef,          &Fight::sHPMax,         &Fight::sDamCut,
    &Fight::sHit,          &Fight::sDodge,        &Fight::sSpeed,         &Fight::sWard,
    &Fight::sRestoreHPPer, &Fight::sIgnoreDefPer, &Fight::sDamDeepenPer,  &Fight::sDamCutPer,
    &Fight::sWardCutPer,   &Fight::sToxicCutPer,  &Fight::sToxicDeepenPer};
/// From 16 on.
constexpr std::uint16_t Fight::*kByWeapon[] = {
    &Fight::ustDaoMian,  &Fight::ustJianMian,  &Fight::ustGunMian,    &Fight::ustQuanMian,
    &Fight::ustDaoShang, &Fight::ustJianShang, &Fight::ustQiangShang, &Fight::ustQuanShang};

/// What the hero's talents make of an attribute.
float GetTianFuFightAttribute(const TOVUHeroInfo& info, std::int32_t type) {
    // Percentages are added before they multiply: talents of 10 and 5 give 1.15. Id 0 is a free
    // place, and a hero without a fitting talent keeps the factor 1.
    float factor = 1;
    for (const std::uint8_t id : info.ubyTianFu) {
        const CTianFu_wqPair* talent = id != 0 ? CTianFu_wqTable::Instance()->GetTianFu_wqPair(id) : nullptr;
        if (!talent) continue;
        const auto found = talent->arrFightAttribute.find(type);
        if (found != talent->arrFightAttribute.end()) factor += static_cast<float>(found->second) / 100;
    }
    return factor;
}

// One look shared by all heroes, since GetPhotoResID doesn't ask which hero it is called on. It
// stays until RandMainHeroID draws another.
std::int32_t g_mainHeroResID = 6;

bool IsPart(enumTovu_Equip part) {
    return part >= enumTovu_Equip::eWeaponPart && part <= enumTovu_Equip::eTreasuredPart;
}

}  // namespace

std::int32_t CHero::GetResID() const {
    // The main hero is resolved by profession through ustCamp and doesn't need a row in the hero
    // table.
    if (IsMainHero()) return Cfg_Data::Instance()->GetHeroResIdByProfession(m_HeroInfo.ustCamp);
    const CHeroPair* row = CHeroTable::Instance()->GetHeroPair(HeroID());
    return row ? row->m_nResID : 0;
}

std::int32_t CHero::GetPhotoResID() const {
    return LogicCommon::m_bQuarn ? g_mainHeroResID : GetResID();
}

void CHero::RandMainHeroID() {
    if (!LogicCommon::m_bQuarn) return;
    const CMonsterPair* monster = CMonsterTable::Instance()->RandomGetMonsterPair();
    // Without a monster to draw, the former look stays.
    if (monster) g_mainHeroResID = monster->m_nResID;
}

float CHero::GetBaseAttributeByZizhi() const {
    const auto z = static_cast<float>(ZiZhi());
    // Aptitude 100 gives (51.6 + 30 - 8) / 1000 = 0.0736, rounded below to 0.07. Aptitude 0 gives
    // -0.008, which becomes -0.01: a small loss instead of a gain.
    const float share = std::clamp((z * 0.516f + z * 0.003f * z - 8) / 1000, -0.01f, 1.0f);
    return static_cast<float>(std::nearbyint(double{share} * 100) / 100);
}

std::int32_t CHero::GetBaseAttribute(std::int32_t nType) const {
    // The position here is the type number, 0 to 3, unlike fight attributes, which start at 1.
    static constexpr DataWeight::SStoreIntData Fight::*kBase[] = {&Fight::sBiLi, &Fight::sShenFa,
                                                                  &Fight::sGenGu, &Fight::sNeiLi};
    if (nType < 0 || nType >= std::ssize(kBase)) return 0;
    const std::int32_t value = (m_HeroInfo.m_FightLV2.*kBase[nType]).GetFinalVal();
    // The share comes on top of the whole: with aptitude 100 the factor is 1.07, and a stored 150
    // becomes 160.5 before it is cut to a whole number.
    return CutTo<std::int32_t>((GetBaseAttributeByZizhi() + 1) * static_cast<float>(value));
}

std::int32_t CHero::GetBaseAttributeEx(std::int32_t nType) const {
    const auto& points = m_HeroInfo.ustBaseAttrAddPoint;
    return nType >= 0 && nType < std::ssize(points) ? points[nType] : 0;
}

std::int32_t CHero::GetAddPointMax() const {
    const SystemCommon& system = *SystemCommon::Instance();
    // The limit climbs evenly from the Rate value at level 0 to the Max value at level 100, parts
    // of a point rounded up. With 10 and 60, level 25 gives 10 + ceil(12.5) = 23.
    const std::int32_t range = system.m_nTovu_BaseAttr_Max - system.m_nTovu_BaseAttr_Rate;
    return system.m_nTovu_BaseAttr_Rate +
           CutTo<std::int32_t>(std::ceil(static_cast<float>(range * GetLevel()) / 100));
}

std::int32_t CHero::GetFightAttribute(std::int32_t nType) const {
    if (nType < 1 || nType > kLastAttribute) return 0;
    // Type 16 is index 0 and type 23 index 7. These are plain numbers without layers, returned as
    // the server sent them.
    if (nType > kLastLayered) return m_HeroInfo.m_FightLV2.*kByWeapon[nType - kLastLayered - 1];
    const auto value = static_cast<float>((m_HeroInfo.m_FightLV2.*kLayered[nType - 1]).GetFinalVal());
    // Health and talents are multiplied as floats and cut to a whole number once, at the end, so
    // no fraction is lost in between.
    const float healthy = Cfg_Data::Instance()->GetHeroHealthCoefficient(GetHealth()) * value;
    return CutTo<std::int32_t>(
        nType <= kLastWithTalents ? GetTianFuFightAttribute(m_HeroInfo, nType) * healthy : healthy);
}

// The stored layers as they are, before talents and health; their final value can therefore differ
// from GetFightAttribute.
DataWeight::SStoreIntData CHero::GetFightAttrData(std::int32_t nType) const {
    return nType >= 1 && nType <= kLastLayered ? m_HeroInfo.m_FightLV2.*kLayered[nType - 1]
                                               : DataWeight::SStoreIntData{};
}

std::uint32_t CHero::GetFihgtByType(std::int32_t nType, std::int64_t nValue) {
    // The weight is asked for 100 units and divided out afterwards, which keeps fractions of a
    // point per unit. If 100 units are worth 250, a value of 3 is worth 750 / 100 = 7. Negative
    // values count as 0.
    const auto weight = static_cast<std::int64_t>(LogicCommon::GetFightByType(nType, 100));
    return CutTo<std::uint32_t>(static_cast<double>(std::max<std::int64_t>(nValue * weight / 100, 0)));
}

std::uint32_t CHero::GetFighting() const {
    // Each type is rounded down on its own before it is added, so the total may lie a little below
    // the exact one. The wide sum leaves the cut to 32 bits to the end.
    std::int64_t sum = 0;
    for (std::int32_t type = 1; type <= kLastAttribute; ++type)
        sum += GetFihgtByType(type, GetFightAttribute(type));
    return CutTo<std::uint32_t>(static_cast<double>(sum));
}

std::uint32_t CHero::GetFightingBySkillID(std::uint16_t ustSkillID) const {
    // A skill the hero hasn't learned is still valued, with an empty skill record in its place; an
    // id without a definition is worth 0.
    const TOVUHeroSkillData* skill = GetSkill(ustSkillID);
    const CItemSkill* definition = CItemDetail::GetTheItemDetail()->GetSkillByID(ustSkillID);
    if (!definition) return 0;
    std::uint32_t sum = 0;
    for (std::int32_t i = 0; i < std::ssize(definition->ustAddAttrIndex); ++i)
        sum += GetFihgtByType(
            definition->ustAddAttrIndex[i],
            WQ_SkillTool::GetMijiArrValue(skill ? *skill : TOVUHeroSkillData(), *definition, i));
    return sum;
}

const TOVUHeroSkillData* CHero::GetSkill(std::int32_t nSkillID) const {
    for (const TOVUHeroSkillData& skill : m_HeroInfo.vCharSkill)
        if (!skill.IsNull() && skill.ustSkillID == nSkillID) return &skill;
    return nullptr;
}

std::vector<TOVUHeroSkillData> CHero::GetSkillList() const {
    std::vector<TOVUHeroSkillData> skills;
    std::copy_if(m_HeroInfo.vCharSkill.begin(), m_HeroInfo.vCharSkill.end(), std::back_inserter(skills),
                 [](const TOVUHeroSkillData& skill) { return !skill.IsNull(); });
    return skills;
}

std::int32_t CHero::GetNowSkillCount(enumTovu_SkillClass eClass, bool* bHaveMingGe) const {
    const bool all = eClass == enumTovu_SkillClass::eWqSkillClass_None;
    // Settled once before the loop. Counting all classes never asks the stones: skills in their
    // places are then included, and bHaveMingGe stays false.
    const bool unlocked = !all && IsUnLockSkill_MingGe(eClass);
    if (bHaveMingGe) *bHaveMingGe = false;
    std::int32_t count = 0;
    for (std::size_t place = 0; place < m_HeroInfo.vCharSkill.size(); ++place) {
        const TOVUHeroSkillData& skill = m_HeroInfo.vCharSkill[place];
        if (skill.IsNull()) continue;
        if (!all) {
            const CItemSkill* definition = CItemDetail::GetTheItemDetail()->GetSkillByID(skill.ustSkillID);
            if (!definition || definition->stSkillClass != static_cast<std::int16_t>(eClass)) continue;
            // From index 33 on, a skill counts for its class while the stones unlock that class,
            // so losing a stone can lower the count though the skill is still in the record.
            if (place >= kFirstMingGePlace && !unlocked) continue;
            if (place >= kFirstMingGePlace && bHaveMingGe) *bHaveMingGe = true;
        }
        ++count;
    }
    return count;
}

bool CHero::IsUnLockSkill_MingGe(enumTovu_SkillClass eClass) const {
    const auto rule =
        SystemCommon::Instance()->GetMingGeUnlockSkillCfgByType(static_cast<std::int32_t>(eClass));
    // A rule with count 0 means that the class can't be unlocked; without the first test, zero
    // stones would satisfy it.
    return rule.nCount > 0 && CountMingGeFor(eClass) >= rule.nCount;
}

std::int32_t CHero::CountMingGeFor(enumTovu_SkillClass eClass) const {
    const auto rule =
        SystemCommon::Instance()->GetMingGeUnlockSkillCfgByType(static_cast<std::int32_t>(eClass));
    return static_cast<std::int32_t>(
        std::count_if(m_HeroInfo.sMingGe.begin(), m_HeroInfo.sMingGe.end(), [&](const SHeroMingGe& stone) {
            // A stone counts when both its own level and the quality in its table row reach the
            // rule. Empty places and ids without a row don't.
            const CMingGe_wqPair* row =
                stone.IsNull() ? nullptr : CMingGe_wqTable::Instance()->GetMingGe_wqPair(stone.ustMingGeID);
            return row && stone.ustLevel >= rule.nLevel && row->m_nQuality >= rule.nQuality;
        }));
}

bool CHero::HasBreakSkill() const {
    return std::any_of(
        m_HeroInfo.vCharSkill.begin(), m_HeroInfo.vCharSkill.end(),
        [](const TOVUHeroSkillData& skill) { return !skill.IsNull() && skill.ustBreach >= 2; });
}

bool CHero::SkillOnJifaByMijiID(std::uint16_t ustMijiID) const {
    const auto& used = m_HeroInfo.ustJifaMijiID;
    // 0 marks a free place among the used manuals, so it has to be refused first or it would be
    // found there.
    return ustMijiID != 0 && std::find(used.begin(), used.end(), ustMijiID) != used.end();
}

bool CHero::SkillOnJifa(std::uint16_t ustSkillID) const {
    const CMartialCheatsPair* manual = WQ_SkillTool::GetMijiCfgBySkill(ustSkillID);
    return manual && SkillOnJifaByMijiID(static_cast<std::uint16_t>(manual->m_nMijiId));
}

std::array<std::uint16_t, 3> CHero::ConverJifaMijisToSkillIDs() const {
    std::array<std::uint16_t, 3> skills{};
    // Places keep their positions: a manual without a matching skill leaves 0 at its index and
    // doesn't shift the later ones.
    for (std::size_t i = 0; i < skills.size(); ++i)
        if (const TOVUHeroSkillData* skill =
                WQ_SkillTool::GetHeroMijiSkill_byMijiID(*this, m_HeroInfo.ustJifaMijiID[i]))
            skills[i] = skill->ustSkillID;
    return skills;
}

std::vector<TOVUCharJingMai> CHero::GetJingMaiList() const {
    std::vector<TOVUCharJingMai> open(m_HeroInfo.vJingMai.begin(), m_HeroInfo.vJingMai.end());
    // Works on a copy, and later veins move up, so a position in the answer no longer tells the
    // meridian's id. Use the two lookups below for a given id.
    std::erase_if(open, [](const TOVUCharJingMai& vein) { return vein.nCeng == 0 && vein.nXueWei == 0; });
    return open;
}
std::int32_t CHero::GetJingMaiCeng(std::int32_t nID) const {
    // Ids start at 1, so id 1 is index 0. Ids outside the array answer 0, the same as a meridian
    // not yet begun.
    return nID >= 1 && nID <= std::ssize(m_HeroInfo.vJingMai) ? m_HeroInfo.vJingMai[nID - 1].nCeng : 0;
}
std::int32_t CHero::GetJingMaiLevel(std::int32_t nID) const {
    return nID >= 1 && nID <= std::ssize(m_HeroInfo.vJingMai) ? m_HeroInfo.vJingMai[nID - 1].nXueWei : 0;
}
bool CHero::IsJingMaiTopLevel(std::int32_t nID) const {
    // An unknown id reads 0 for both and so is never at the top.
    return GetJingMaiCeng(nID) >= 10 && GetJingMaiLevel(nID) >= 7;
}

const CCharItem* CHero::GetHeroEquipByPart(enumTovu_Equip ePart) const {
    // The part is the index into vEquip, so it is checked before use.
    if (!IsPart(ePart)) return nullptr;
    const CCharItem& item = m_HeroInfo.vEquip[static_cast<std::size_t>(ePart)];
    return item.IsNull() ? nullptr : &item;
}
const CCharItem* CHero::GetHeroEquipByOnlyID(std::int64_t lOnlyID) const {
    for (const CCharItem& item : m_HeroInfo.vEquip)
        if (!item.IsNull() && item.itembaseinfo.nOnlyInt == lOnlyID) return &item;
    return nullptr;
}
std::uint16_t CHero::GetEquipIDByPart(enumTovu_Equip ePart) const {
    const CCharItem* item = GetHeroEquipByPart(ePart);
    return item ? item->itembaseinfo.ustItemID : std::uint16_t{0};
}

std::map<std::int32_t, std::vector<std::uint16_t>> CHero::GetHeroEquipSuit() const {
    std::map<std::int32_t, std::vector<std::uint16_t>> suits;
    // A piece that belongs to several suits is listed under each of them, and two pieces with the
    // same item id appear twice.
    for (const CCharItem& item : m_HeroInfo.vEquip)
        if (const auto* ids = item.IsNull() ? nullptr
                                            : CEquipSuit_wqTable::Instance()->GetSuitIdsByItemId(
                                                  item.itembaseinfo.ustItemID))
            for (const std::int32_t id : *ids) suits[id].push_back(item.itembaseinfo.ustItemID);
    return suits;
}

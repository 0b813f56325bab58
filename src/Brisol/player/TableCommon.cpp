/*
 * Turns numbers of the game data into titles, classes and maximum levels, and decides whether a
 * map collider lets the player through. Most titles come from Named, which counts on from the
 * first text of a group, so the string table must keep each group consecutive and in the order of
 * the values. Values outside a group give an empty string, which some of the composed titles test
 * for. The collider check reads the clock and the variables of the current player.
 */
#include "Brisol/player/TableCommon.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

namespace {

constexpr std::int32_t kLevelsPerRank = 10, kMaxRefine = 40;

/// The texts of a range of values follow each other, beginning with that of `first`.
std::string Named(std::int32_t value, std::int32_t first, std::int32_t last, eString_client_EnumType text) {
    // Keeps a wrong value from picking up a text of the neighbouring group.
    if (value < first || value > last) return {};
    // With first 1, value 3 takes the text two places after the given one.
    return CString_clientTable::GetString(static_cast<std::int32_t>(text) + value - first);
}

// The start belongs to the span and the end does not. A start later than the end means a span
// across the clock's wrap: from 22 to 6, both 23 and 3 pass but 6 does not. Equal values leave no
// time at all.
bool TimeLetsPass(const CMapColliderCondition& time) {
    const std::int32_t now = GameMain::m_GameMainPlayer->GetChrono();
    const bool begun = now >= time.nValue1, ended = now >= time.nValue2;
    return time.nValue1 <= time.nValue2 ? begun && !ended : begun || !ended;
}

// Needs a current player, which IsCanPassCollider checks beforehand. Without a task condition the
// time alone decides.
bool LetsPass(const CMapColliderPair& row) {
    constexpr std::int32_t kReached = 1, kEqual = 3;
    const bool inTime = !row.m_pConTime || TimeLetsPass(*row.m_pConTime);
    if (!row.m_pConTask) return inTime;
    const CMapColliderCondition& task = *row.m_pConTask;
    if (task.nValue1 < 1) return true;
    const std::int32_t value = GameMain::m_GameMainPlayer->GetCharVar(task.nValue1);
    // Negative values pass at any time and 0 does not pass. With nValue2 at 3, a value of 2 is
    // held back, while 3 or more passes if the time is right too.
    if (task.m_nType == kReached) return value < 0 || (value > 0 && value >= task.nValue2 && inTime);
    // Here the matching value is the one that blocks, unless there is a time condition and it is
    // met. The pointer is tested again because inTime is also true when there is no such
    // condition.
    if (task.m_nType == kEqual) return value != task.nValue2 || (row.m_pConTime && inTime);
    return true;
}

}  // namespace

std::string TableCommon::GetEquipTitle(std::int32_t nPart) {
    return Named(nPart, 0, 5, eEnumType_EquipPart_Weapon);
}
std::string TableCommon::GetWeaponTypeTitle(std::int32_t nType) {
    return Named(nType, 0, 4, eEnumType_WeaponType_None);
}
std::string TableCommon::GetBaseAttriTitle(std::int32_t nIndex) {
    return Named(nIndex, 0, 3, eEnumType_AttriWq_bili);
}
// Two groups share this index: 0 to 6 and 10 to 12. The gap from 7 to 9 gives an empty string.
std::string TableCommon::GetPotentialTitle(std::int32_t nIndex) {
    return nIndex < 10 ? Named(nIndex, 0, 6, eEnumType_ProWq_DaoFa)
                       : Named(nIndex, 10, 12, eEnumType_WuKu_waigong);
}
std::string TableCommon::GetFightAttriTitle(std::int32_t nType) {
    if (nType <= 20) return Named(nType, 1, 20, eEnumType_FightWq_Type1);
    // Damage with sword, staff and fist has no name of its own: it stands before the value in these texts.
    const std::string line = Named(nType, 21, 23, eEnumType_AttrInfo_TS_JianShang);
    // Cuts at whichever mark comes first, so "Name: {0}" becomes "Name". A mark that is absent
    // yields npos, the largest value, which loses to the others; with none present the line stays
    // whole.
    return line.substr(0, std::min({line.find("："), line.find(':'), line.find('{')}));
}
std::string TableCommon::GetCampTitle(std::int32_t nCamp) {
    return Named(nCamp, 0, 16, eEnumType_Guild_Camp_1);
}
std::string TableCommon::GetSkillRankTitle(std::int32_t nRank) {
    return Named(nRank, 1, 5, eEnumType_Skill_Rank_1);
}
// The same three texts as indices 10 to 12 of GetPotentialTitle, counted from 1 here.
std::string TableCommon::GetSkillClass_WQ(std::int32_t nClass) {
    return Named(nClass, 1, 3, eEnumType_WuKu_waigong);
}
std::string TableCommon::GetFightLV2AttName_WQ(std::int32_t nIndex) {
    return Named(nIndex, 1, 8, eEnumType_FightLV2_Attack);
}
std::string TableCommon::GetBookRankTitle(std::int32_t nRank) {
    // Ranks 0 to 4 thus read the texts 410 to 414.
    constexpr auto kNoRank = static_cast<eString_client_EnumType>(410);
    return Named(nRank, 0, 4, kNoRank);
}
std::string TableCommon::GetJingLianRankTitle(std::int32_t nRank) {
    return Named(nRank, 0, 3, eEnumType_JingLiang_Rank_1);
}
std::string TableCommon::GetHealthStatusTitle(std::int32_t nStatus) {
    return Named(nStatus, 0, 4, eEnumType_HeroHealth_Status1);
}
std::string TableCommon::GetMaterialTypeName(std::int32_t nType) {
    return Named(nType, 1, 5, eEnumType_WQ_Material_Type_Name_ZhuaBeiTuZhi);
}

// An unknown rank leaves the name empty, but the surrounding text is still built.
std::string TableCommon::GetSkillPinjin(std::int32_t nRank) {
    return UICommon::GetString(eEnumType_SkillRank_Title, GetSkillRankTitle(nRank));
}

std::string TableCommon::GetSkillLevel_WQ(std::int32_t nBreach, std::int32_t nAdvance) {
    if (nBreach < 1 || nBreach > 10 || nAdvance < 1 || nAdvance > 10) return {};
    return UICommon::GetString(eEnumType_SkillInfo_Level, LogicCommon::ConvertChineseNumString(nBreach),
                               LogicCommon::ConvertChineseNumString(nAdvance));
}
// Splits a running level into steps of ten, both parts counted from 1: level 10 is breach 1,
// advance 10, and level 11 is breach 2, advance 1. Level 100 is the last with a text; 101 would be
// breach 11, which the other overload answers with an empty string.
std::string TableCommon::GetSkillLevel_WQ(std::int32_t nLevel) {
    return nLevel < 1 ? std::string() : GetSkillLevel_WQ((nLevel + 9) / 10, (nLevel - 1) % 10 + 1);
}
std::string TableCommon::GetSkillLevelNotPinjie_WQ(std::int32_t nBreach) {
    if (nBreach < 1 || nBreach > 10) return {};
    return UICommon::GetString(eEnumType_Miji_Breach_NotPinjie,
                               LogicCommon::ConvertChineseNumString(nBreach));
}

// A value without a known name is not shown by itself.
std::string TableCommon::GetFightLV2AttNameAndValue(std::int32_t nIndex, std::int32_t nValue) {
    const std::string name = GetFightLV2AttName_WQ(nIndex);
    return name.empty() ? name : FormatText("{0} +{1}", name, nValue);
}

std::string TableCommon::GetEffectTextFmt1(const AttributeEffect& effect) {
    if (!effect.IsValid()) return {};
    // The kinds of effects are the first groups of pills.
    const std::string name =
        GetDanYaoArrName(static_cast<emDanYaoShowType>(effect.AttriType()), effect.AttriIndex());
    const float value = static_cast<float>(effect.AttriValue());
    // Percentages are held in hundredths, so 250 is shown as 2.5; other values go in as they are.
    return effect.IsPercent()
               ? UICommon::GetString(eEnumType_AttributeEffect_Text_Format1_Percent, name, value / 100)
               : UICommon::GetString(eEnumType_AttributeEffect_Text_Format1_Normal, name, value);
}

// The second argument matters just for the kinds that have a group of names, and each group checks
// its own range. The others have one fixed name and ignore it.
std::string TableCommon::GetDanYaoArrName(emDanYaoShowType eType, std::int32_t nVarType) {
    switch (eType) {
        using enum emDanYaoShowType;
        case eType_Exp:
            return UICommon::GetString(eEnumType_Nature_Exp);
        case eType_Health:
            return UICommon::GetString(eEnumType_Nature_Health);
        case eType_BaseAtt:
            return GetBaseAttriTitle(nVarType);
        case eType_XiuWeiSkill:
            return GetPotentialTitle(nVarType);
        case eType_Justice:
            return UICommon::GetString(eEnumType_Nature_Justice);
        case eType_FightAtt:
            return GetFightAttriTitle(nVarType);
        case eType_Energy:
            return UICommon::GetString(eEnumType_Nature_Energy);
        case eType_Relation:
            return UICommon::GetString(eEnumType_Nature_Relation);
        default:
            return {};
    }
}

// Level 25 is rank 2 with +5, and level 20 is the bare name of rank 2. At the maximum, bMax takes
// one rank off so that the level reads as the top of the rank below: level 40 becomes rank 3 with
// +10, since rank 4 has no name. The lower bound of 0 covers a level below 10 with bMax set.
std::string TableCommon::GetJingLianTitle(std::int32_t nLevel, bool bMax) {
    const std::int32_t rank = std::max(0, nLevel / kLevelsPerRank - bMax);
    const std::int32_t above = nLevel - rank * kLevelsPerRank;
    const std::string name = GetJingLianRankTitle(rank);
    return above > 0 ? FormatText("{0} +{1}", name, above) : name;
}

// Items that can't be refined have a maximum of 0 and so get no title.
std::string TableCommon::GetJingLianTitle(const SCharItem& item) {
    const std::int32_t max =
        GetJingLianMaxLevel(CItemDetail::GetTheItemDetail()->GetItemByID(item.itembaseinfo.ustItemID));
    const std::int32_t level = item.equipdata.m_nIntensifyLevelES;
    return max > 0 ? GetJingLianTitle(level, level == max) : std::string();
}

// The cast gives null for a null item as well as for one that is not equipment, and both end at 0.
// A ustQuality_Max of 1 allows 20 levels; from 3 on the cap of 40 holds.
std::int32_t TableCommon::GetJingLianMaxLevel(const CItemCommon* item) {
    const auto* equip = dynamic_cast<const CItemEquip*>(item);
    return equip ? std::min((equip->ustQuality_Max + 1) * kLevelsPerRank, kMaxRefine) : 0;
}

// The camp is the position in the string and the digit there is the value of the enum, so camp 4
// gives 3. The string must keep one digit for each camp from 0 to 16; numbers outside fall back to
// eProficient_DaoFa.
enumTovu_XiuWei TableCommon::GetCampMajorWuXueType(std::int32_t nCamp) {
    constexpr std::string_view kByCamp = "00123012301230321";
    if (nCamp < 0 || nCamp >= std::ssize(kByCamp)) return enumTovu_XiuWei::eProficient_DaoFa;
    return static_cast<enumTovu_XiuWei>(kByCamp[static_cast<std::size_t>(nCamp)] - '0');
}

// Relies on the order of the enum: the types up to eProficient_QuanJiao form one class,
// eProficient_QingGong at the end is a class of its own, and whatever lies between belongs to the
// third.
enumTovu_SkillClass TableCommon::GetSkillClass(enumTovu_XiuWei eType) {
    using enum enumTovu_XiuWei;
    if (eType < eProficient_DaoFa || eType > eProficient_QingGong)
        return enumTovu_SkillClass::eWqSkillClass_max;
    if (eType <= eProficient_QuanJiao) return enumTovu_SkillClass::eWqSKillClass_WaiGong;
    return eType == eProficient_QingGong ? enumTovu_SkillClass::eWqSkillClass_QingGong
                                         : enumTovu_SkillClass::eWqSkillClass_NeiGong;
}

// A collider without a row, or a time without a player, blocks nobody. strDesc is written when the
// way is barred and otherwise keeps what the caller had in it.
bool TableCommon::IsCanPassCollider(std::int32_t nColliderID, std::string& strDesc) {
    const CMapColliderPair* row = CMapColliderTable::Instance()->GetMapColliderPair(nColliderID);
    if (!row || !GameMain::m_GameMainPlayer) return true;
    const bool pass = LetsPass(*row);
    if (!pass) strDesc = row->m_strDesc;
    return pass;
}

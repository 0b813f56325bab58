/*
 * Turns numbers, money, times, heroes, items and task types into the text that players read. Some
 * words and patterns come from the client string table, while the units and the short name lists
 * stand here. The hero name methods differ in what they are given and meet in GetHeroNameEx.
 * Heroes and items that aren't found, and list indexes out of range, give an empty text.
 */
#include <cmath>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/ClockText.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/tables/TaskTables.h"
#include "platform/Format.h"
#include "platform/Numbers.h"

using enum eString_client_EnumType;

namespace {

constexpr std::int32_t kChronos = 12;  // in a day
constexpr std::int64_t kLiang = 1000;  // copper coins
// One liang is 1000 coins, so these steps begin at 10000000 and 100000000000 coins.
constexpr std::int64_t kTenThousandLiang = 10'000 * kLiang, kHundredMillionLiang = 100'000'000 * kLiang;

template <std::size_t Size>
std::string At(const std::string_view (&names)[Size], std::int32_t index) {
    return index >= 0 && index < static_cast<std::int32_t>(Size) ? std::string(names[index]) : std::string();
}

const CHeroPair* HeroRow(std::int32_t id) {
    return CHeroTable::Instance()->Find(id);
}

std::string GetHeroNameEx(const CHero* hero, const CHeroPair* row) {
    // The main hero bears the player's name, which must win over a table row that is passed in.
    // Without a player the row's name is used.
    if (hero && hero->IsMainHero() && GameMain::m_GameMainPlayer)
        return GameMain::m_GameMainPlayer->GetPlayersName();
    if (!row && hero) row = HeroRow(hero->HeroID());
    return row ? row->m_strName : std::string();
}

const CItemCommon* FindItem(std::int32_t id) {
    return CItemDetail::GetTheItemDetail()->GetItemByID(id);
}

}  // namespace

std::string LogicCommon::FormatCommonNumString(double fNum, bool bPlusSymbol) {
    constexpr std::pair<std::int64_t, std::string_view> kUnits[] = {
        {UNIT_HUNDRED_BILLION, "千亿"}, {UNIT_HUNDRED_MILLION, "亿"}, {UNIT_TEN_THOUSAND, "万"}};
    // The units run from large to small because the first one that fits is taken. A number below
    // the smallest unit is printed without one.
    for (const auto& [number, name] : kUnits) {
        const auto unit = static_cast<double>(number);
        if (std::abs(fNum) < unit) continue;
        // Two decimals are kept by rounding down, so an amount isn't shown larger than it is:
        // 12345 in units of 10000 gives floor(123.45) / 100 = 1.23.
        const double shown = std::floor(fNum * 100 / unit) / 100;
        return FormatText("{0}{1:F2}{2}", bPlusSymbol ? "+" : "", shown, name);
    }
    return FormatText("{0}", fNum);
}

// Picks the unit from the size of the amount without its sign. The lowest 64-bit number has no
// positive counterpart, so it is raised by one before the sign is turned.
std::string LogicCommon::FormatMoneyString(std::int64_t lNum, bool bAddSymbol) {
    // Larger units have single precision: 99999999999 coins are 10000万两.
    const std::int64_t coins = lNum < 0 ? -std::max(lNum, -std::numeric_limits<std::int64_t>::max()) : lNum;
    const std::string_view sign = bAddSymbol && lNum < 0 ? "-" : "";
    const auto in = [coins](std::int64_t unit) {
        return static_cast<float>(coins) / static_cast<float>(unit);
    };
    if (coins >= kHundredMillionLiang)
        return FormatText("{0}{1:####.###}亿两", sign, in(kHundredMillionLiang));
    if (coins >= kTenThousandLiang) return FormatText("{0}{1:####.###}万两", sign, in(kTenThousandLiang));
    // lNum carries its own minus sign, so `sign` isn't put before it.
    if (coins < kLiang) return FormatText("{0}文", lNum);
    if (coins % kLiang == 0) return FormatText("{0}{1}两", sign, coins / kLiang);
    // 5250 coins read as 5 liang and 250 coins. Both parts come from the positive amount, so a
    // minus sign can only stand in front.
    return FormatText("{0}{1}两{2}文", sign, coins / kLiang, coins % kLiang);
}

std::string LogicCommon::GetTimeString(std::int32_t nTime) {
    constexpr std::int32_t kDay = 86400;
    if (nTime < kDay) return ClockText(nTime);
    // Seconds are dropped from a day on: 90061 seconds fill the pattern with 1 day, 1 hour and 1
    // minute.
    return FormatText(CString_clientTable::GetString(eEnumType_Shop_Time), nTime / kDay, nTime / 3600 % 24,
                      nTime / 60 % 60);
}

std::string LogicCommon::GetTimeSpanString(std::int64_t lTime) {
    const std::int64_t time = std::max<std::int64_t>(lTime, 0);
    const std::int64_t days = time / 86400, hours = time / 3600 % 24, minutes = time / 60 % 60;
    std::string text;
    if (days > 0) text += FormatText("{0}天", days);
    // The whole time is compared, not the hours left over, so inner zeros stay: 86405 seconds give
    // "1天00时00分05秒".
    if (time >= 3600) text += FormatText("{0:d2}时", hours);
    if (time >= 60) text += FormatText("{0:d2}分", minutes);
    return text + FormatText("{0:d2}秒", time % 60);
}

std::string LogicCommon::ConvertChineseNumString(std::int32_t nNumber) {
    constexpr std::string_view strNumber[] = {"〇", "一", "二", "三", "四",   "五",  "六",
                                              "七", "八", "九", "十", "十一", "十二"};
    // Only 0 to 12 have a text here; other numbers give an empty one.
    return At(strNumber, nNumber);
}

std::string LogicCommon::FormatChronoTime(std::int32_t nIndexChrono) {
    constexpr std::string_view strChrono[] = {"子", "丑", "寅", "卯", "辰", "巳",
                                              "午", "未", "申", "酉", "戌", "亥"};
    return At(strChrono, nIndexChrono);
}

std::int32_t LogicCommon::CalculateSecondToChrono(float fTimeSec) {
    const std::int32_t step = Cfg_Data::Instance()->m_nChrono_Step;
    // A step of 0 is caught before the division. The count wraps after twelve: with a step of 600,
    // 7500 seconds are 12 steps and give 0 again.
    return step == 0 ? 0 : CutTo<std::int32_t>(fTimeSec) / step % kChronos;
}
std::int32_t LogicCommon::CalculateChronoToSecond(std::int32_t nChrono) {
    // Gives the start of the chrono within a single round, so 14 counts as 2.
    return nChrono % kChronos * Cfg_Data::Instance()->m_nChrono_Step;
}

bool LogicCommon::CheckFloatZero(float fValue) {
    constexpr float PRECISION = 1e-6f;
    // Written as a negation, this also counts NaN as zero, which `<=` would not.
    return !(std::abs(fValue) > PRECISION);
}

std::string LogicCommon::GetHeroName(const CHero& hero) {
    return GetHeroNameEx(&hero, nullptr);
}
std::string LogicCommon::GetHeroName(const CHeroPair& row) {
    // The hero is looked up so that the row of the main hero yields the player's name.
    return GetHeroNameEx(GameHeroMgr::GetInstance()->FindHeroByCsvID(static_cast<std::uint16_t>(row.m_nID)),
                         &row);
}
std::string LogicCommon::GetHeroNameByOnlyID(std::int64_t lHeroOnlyId) {
    return lHeroOnlyId > 0 ? GetHeroNameEx(GameHeroMgr::GetInstance()->Held(lHeroOnlyId), nullptr)
                           : std::string();
}
std::string LogicCommon::GetHeroNameByID(std::uint16_t ustHeroId) {
    return GetHeroNameEx(GameHeroMgr::GetInstance()->FindHeroByCsvID(ustHeroId), HeroRow(ustHeroId));
}

std::string LogicCommon::GetItemColorName(std::int32_t nItemId, std::int32_t nQuality, bool bNeedCol) {
    const CItemCommon* item = FindItem(nItemId);
    if (!item) return {};
    return (bNeedCol ? CItemDetail::GetTheItemDetail()->GetQualityColor(nItemId, nQuality) : "") +
           item->strItemName;
}
std::string LogicCommon::GetItemColorName(const SCharItem& item, bool bNeedCol) {
    return GetItemColorName(item.itembaseinfo.ustItemID, item.equipdata.m_szQualityES, bNeedCol);
}

std::string LogicCommon::GetPartName(const CItemEquip& equip) {
    // The part is an offset from eEnumType_Part1, so the strings of the parts must follow each
    // other in the order of the part numbers.
    return CString_clientTable::GetString(static_cast<std::int32_t>(eEnumType_Part1) + equip.ustCanEquipPart);
}

/// What it gives back, and whether it does so by itself.
static std::string EffectOf(const CItemRestore& item) {
    if (item.dwAddHP == 0 && item.dwAddMP == 0) return {};
    // Restored HP decides the wording; MP is told only when dwAddHP is 0.
    const bool health = item.dwAddHP != 0;
    return "\n" + CString_clientTable::GetString(eEnumType_RestoreTitle) + "\n" +
           ((health ? item.bHPAuto : item.bMPAuto) ? CString_clientTable::GetString(eEnumType_AutoInfo)
                                                   : "") +
           FormatText(
               CString_clientTable::GetString(health ? eEnumType_RestoreHPInfo : eEnumType_RestoreMPInfo),
               health ? item.dwAddHP : item.dwAddMP);
}

std::string LogicCommon::GetItemDetailInfoByID(std::int32_t nItemID, bool bShowCount) {
    const CItemCommon* item = FindItem(nItemID);
    if (!item) return {};
    std::string text = item->strItemDesc;
    // The values of a definition alone say nothing yet: each section tells that there is no piece to look at.
    const auto addSections = [&text](std::initializer_list<eString_client_EnumType> titles) {
        const std::string& none = CString_clientTable::GetString(eEnumType_NoHaveItem);
        if (none.empty()) return;
        for (eString_client_EnumType title : titles)
            text += "\n\n" + CString_clientTable::GetString(title) + "\n      " + none;
    };
    switch (item->ucItemType) {
        case enumItemType::ITEMTYPE_RESTORE:
            // The cast guards against a definition whose ucItemType doesn't fit its class.
            if (const auto* restore = dynamic_cast<const CItemRestore*>(item)) text += EffectOf(*restore);
            break;
        case enumItemType::ITEMTYPE_ARMOUR:
            addSections({eEnumType_EquipNeedTitle, eEnumType_BaseProTitle, eEnumType_CiZhuiProTitle});
            break;
        case enumItemType::ITEMTYPE_SKILL:
            addSections(
                {eEnumType_SkillLevelTitle, eEnumType_SkillAddProTitle, eEnumType_SkillAddTrickTitle});
            break;
        default:
            if (bShowCount && GameMain::m_GameMainPlayer)
                text += "\n\n" + FormatText(CString_clientTable::GetString(eEnumType_ItemCount),
                                            GameMain::m_GameMainPlayer->GetItemCount(item->ustItemID));
    }
    return text;
}

std::string CHeroQualityPair::GetNeedItemInfo(bool& bCanUpgrade, std::int32_t& nID,
                                              std::int32_t& nNum) const {
    std::string text;
    for (const auto& [id, count] : m_dicNeedItem) {
        const CItemCommon* item = FindItem(id);
        const std::int64_t have =
            GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetItemCount(id) : 0;
        // bCanUpgrade is only ever cleared here, so the caller must set it to true first. nID and
        // nNum keep the last item that falls short: with 2 held of 5 needed, nNum is 3.
        if (have < count) {
            bCanUpgrade = false;
            nID = id;
            nNum = static_cast<std::int32_t>(count - have);
        }
        const std::string& color =
            CString_clientTable::GetString(have < count ? eEnumType_WQ_LearnSkillCurrencyNotSatisfied_Color
                                                        : eEnumType_WQ_LearnSkillCurrencySatisfied_Color);
        text += FormatText("{0}[{1}]{2}*{3}[-]", text.empty() ? "" : "  ", color,
                           item ? item->strItemName : "", count);
    }
    return text;
}

std::string LogicCommon::GetEquipTypePicBg(std::int32_t nWeaponID) {
    // The first entry is blank, so class 0 has no picture and classes 1 to 4 have one.
    constexpr std::string_view kPictures[] = {"", "Weapon_Quan", "Weapon_Dao", "Weapon_Jian", "Weapon_Gun"};
    const auto* equip = dynamic_cast<const CItemEquip*>(FindItem(nWeaponID));
    return equip && equip->ustCanEquipPart == 0 ? At(kPictures, equip->stEquipClass) : std::string();
}

std::int32_t LogicCommon::GetTaskTypeByID(std::int32_t nTaskID) {
    // Ids with bit 0x8000 set, such as 32769, aren't looked up. GetTaskTypeNameByType answers the
    // -1 with an empty text.
    return nTaskID & 0x8000 ? -1 : CTaskHelpTable::Instance()->GetTaskTypeByID(nTaskID);
}

std::string LogicCommon::GetTaskTypeNameByType(std::int32_t nType) {
    // The type is the index, so the order of the names must match the types 0 to 8.
    constexpr eString_client_EnumType kNames[] = {
        eEnumType_Jackaroo,  eEnumType_TaskName_Activity, eEnumType_Masterstroke,
        eEnumType_Lateral,   eEnumType_Capitol,           eEnumType_GuildType,
        eEnumType_Adventure, eEnumType_challenge,         eEnumType_punish};
    return nType >= 0 && nType < std::ssize(kNames) ? CString_clientTable::GetString(kNames[nType])
                                                    : std::string();
}

/*
 * Checks that the Chinese sentences shown to players name the same numbers that the tables and
 * settings hold. Helpers turn a number into the words a text would use, and the tests look for
 * that phrase inside the text with Says, so the rest of the sentence may be reworded freely. The
 * checks are non-fatal: a loop goes on after a mismatch, and one run can list many.
 */
#include <gtest/gtest.h>

#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/config/SystemCommon.h"
#include "Brisol/tables/ArenaTables.h"
#include "Brisol/tables/BuffTables.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/CTianFu_wqTable.h"
#include "server/GameTalk.h"

// Texts name the numbers by which the rules go. Whoever changes one sees here which sentence speaks of it.

namespace {

constexpr int kMinute = 60, kHour = 3600;

/// As people say it: 2 as 两, 980 as 九百八十.
std::string Words(int number) {
    // Reads the decimal digits from the thousands down and skips zeros, so 0 gives an empty
    // string; numbers must stay below 10000. Below 20 the 一 before 十 is left out: 12 is 十二, while
    // 112 is 一百一十二.
    constexpr const char* kDigits[] = {"", "一", "二", "三", "四", "五", "六", "七", "八", "九"};
    constexpr std::pair<int, const char*> kUnits[] = {{1000, "千"}, {100, "百"}, {10, "十"}, {1, ""}};
    if (number == 2) return "两";
    std::string words;
    for (const auto& [unit, name] : kUnits)
        if (const int digit = number / unit % 10)
            words += (unit == 10 && number < 20 ? "" : std::string(kDigits[digit])) + name;
    return words;
}
std::string Tenths(int percent) {
    // The percent is cut to whole tenths: 30 gives 三成, 20 gives 两成.
    return Words(percent / 10) + "成";
}
std::string Time(std::int64_t seconds) {
    constexpr int kQuarter = 15 * kMinute, kDoubleHour = 2 * kHour;
    // The largest unit that fits wins: 14400 is 两个时辰, 3600 is 半个时辰, 1800 is 两刻钟. A single quarter
    // is excluded, so 900 is 十五分钟.
    if (seconds % kDoubleHour == 0) return Words(static_cast<int>(seconds / kDoubleHour)) + "个时辰";
    if (seconds == kDoubleHour / 2) return "半个时辰";
    return seconds % kQuarter == 0 && seconds > kQuarter
               ? Words(static_cast<int>(seconds / kQuarter)) + "刻钟"
               : Words(static_cast<int>(seconds / kMinute)) + "分钟";
}

class TextPromisesTest : public testing::Test {
protected:
    static void Says(const std::string& text, const std::string& words) {
        EXPECT_NE(text.find(words), std::string::npos) << "not \"" << words << "\": " << text;
    }
    // The id must be in the table, because the row is dereferenced at once.
    const std::string& Text(int id) { return game.Table<CString_clientTable>().Find(id)->m_strInfo; }

    Game game;
    const Cfg_Data& rules = *Cfg_Data::Instance();
    const SystemCommon& common = *SystemCommon::Instance();
};

TEST_F(TextPromisesTest, WhatIsPaidForBringsWhatItSays) {
    for (const CDiamondPair& row : game.Table<CDiamondTable>().Rows()) {
        if (!row.IsMonthlyCard()) continue;
        const std::string& text = row.m_strDesc;
        Says(text, "立得元宝" + Words(row.m_nGetDiamond));
        if (row.m_nOnceDayGetDiamond > 0) Says(text, "每日再领" + Words(row.m_nOnceDayGetDiamond));
        if (row.m_nAddExp > 0) Says(text, "经验多" + Tenths(row.m_nAddExp));
        if (row.m_nAddQuickBattleCnt > 0) Says(text, "快速战斗多" + Words(row.m_nAddQuickBattleCnt) + "次");
        if (row.m_nDecTime > 0) Says(text, "突破快" + Tenths(row.m_nDecTime));
        // Zero in a field means that the card doesn't promise it, so the text isn't asked for it;
        // here it also keeps an item from being looked up for no gift.
        if (row.m_nGetItemNum == 0) continue;
        const std::string gift = "另赠" + game.Items().Find(row.m_nGetItem)->name + Words(row.m_nGetItemNum);
        Says(text, gift);
    }
}

TEST_F(TextPromisesTest, BlessingsAndTalentsNameTheirShare) {
    for (const CAltarBuffPair& row : game.Table<CAltarBuffTable>().Rows()) {
        Says(row.m_strDesc, Time(row.m_nKeepTimeOfStatus));
        const std::array shares = {row.m_fExpMut, row.m_fLiLianMut, row.m_fMoneyMut, row.m_fAllAtt,
                                   row.m_fAllDef};
        EXPECT_GT(std::ranges::max(shares), 0) << row.m_strName << " gives nothing";
        // A share is a fraction: 0.3 becomes 30 and then 三成. Adding a half rounds, since the cast
        // alone would cut 29.99 to 29.
        for (const float share : shares)
            if (share > 0) Says(row.m_strDesc, Tenths(static_cast<int>(share * 100 + 0.5f)));
    }
    // These texts use figures, and 提高 directly before them keeps a 5% from being found inside 15%.
    for (const CTianFu_wqPair& row : game.Table<CTianFu_wqTable>().Rows())
        for (const auto& [attribute, percent] : row.arrFightAttribute)
            Says(row.m_strDesc, "提高" + std::to_string(percent) + "%");
}

TEST_F(TextPromisesTest, HelpNamesTimesAndNumbers) {
    // Pills hold minutes: an amount of 30 becomes 1800 seconds, 两刻钟.
    for (const auto& [pill, text] : rules.m_mapBreach_UseItemList)
        Says(Text(text), "缩短" + Time(std::int64_t{game.Items().Find(pill)->amount} * kMinute));
    constexpr int kIncense = 5714;
    Says(std::string(game.Items().Cell(kIncense, "strItemDesc")), "坐" + Time(rules.m_nPractice_Time));
    Says(Text(857), "每" + Words(rules.m_RecruitHeroOffer.m_ResetCoolDown.Get(1) / kHour) + "个小时");
    EXPECT_EQ(rules.m_RandomShopOffer.m_ResetCoolDown.Get(1), kHour) << Text(957);

    const auto& fights = game.Table<CBwdh_FightRewardTable>().Rows();
    // Rows that cost no silver are the free fights, so three of them need 三次免费 in the text.
    const auto free = std::ranges::count(fights, 0, &CBwdh_FightRewardPair::m_nNeedSilver);
    Says(Text(1250), Words(static_cast<int>(free)) + "次免费");

    constexpr int kHelp[] = {1220, 1219, 1218};  // by class of skills
    for (int skillClass = 1; skillClass <= 3; ++skillClass) {
        const SMingGeUnlockSkillCfg rule = common.GetMingGeUnlockSkillCfgByType(skillClass);
        // A quality of 2 thus takes text 1082.
        constexpr int kFirstColour = 1080;  // the text before that of the first quality
        Says(Text(kHelp[skillClass - 1]), Words(rule.nCount) + "颗" + Words(rule.nLevel) + "级以上的" +
                                              Text(kFirstColour + rule.nQuality));
    }
}

}  // namespace

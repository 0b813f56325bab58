/*
 * Feeds small XML fragments to a fresh SystemCommon and compares what its getters and public
 * fields then hold with the text that went in. A test passes just the sections it needs to the
 * fixture's loader, which puts the root element around them, while a log capture counts the errors
 * reported on the way. Some tests also ask before loading, which pins the built-in defaults beside
 * the loaded values.
 */
#include "Brisol/config/SystemCommon.h"

#include <gtest/gtest.h>

#include "platform/Log.h"

namespace {
class SystemCommonTest : public testing::Test {
protected:
    void Load(std::string_view sections) {
        m_system.LoadXML("<system>" + std::string(sections) + "</system>");
    }
    int Errors(std::string_view text = "") const { return m_log.Count(LogLevel::Error, text); }

    // Declared before the settings, so it is constructed first and destroyed last and covers their
    // whole lifetime.
    LogCapture m_log;
    SystemCommon m_system;
};
}  // namespace

TEST_F(SystemCommonTest, SizeOfTheSquad) {
    EXPECT_EQ(m_system.GetMaxFightHero(99), 1);
    Load(
        "<Tovu_MaxFightHero><Element level='1' value='1'/><Element level='20' value='2'/>"
        "<Element level='40' value='3'/></Tovu_MaxFightHero>");
    // Rows are thresholds: 19 still belongs to the row of level 1, 20 opens the next, and 99 stays
    // with the last row. Level 0 lies below the first row and still gives 1.
    EXPECT_EQ(m_system.GetMaxFightHero(0), 1);
    EXPECT_EQ(m_system.GetMaxFightHero(19), 1);
    EXPECT_EQ(m_system.GetMaxFightHero(20), 2);
    EXPECT_EQ(m_system.GetMaxFightHero(99), 3);
    EXPECT_EQ(m_system.GetFightLevelByIndex(2), 20);
    EXPECT_EQ(m_system.GetFightLevelByIndex(7), 0);
}

TEST_F(SystemCommonTest, SpeedUpByManuals) {
    Load(
        "<MainBattle OpenLevel='1' ShowLevel='1'><SpeedUp_Miji id='7'><Jingyan Level='0' Value='5'/>"
        "<Jingyan Level='12' Value='9'/></SpeedUp_Miji></MainBattle>");
    EXPECT_EQ(m_system.GetFightSpeedUpScore(7, 0), 5);
    // -1 means that the level has no row, whereas levels 10 and -1 and the unknown manual 8 give
    // 0.
    EXPECT_EQ(m_system.GetFightSpeedUpScore(7, 1), -1);
    EXPECT_EQ(m_system.GetFightSpeedUpScore(7, 10), 0);
    EXPECT_EQ(m_system.GetFightSpeedUpScore(7, -1), 0);
    EXPECT_EQ(m_system.GetFightSpeedUpScore(8, 0), 0);
    EXPECT_EQ(m_system.GetFightSpeedUpMijiID(), std::vector<std::int32_t>{7});
}

TEST_F(SystemCommonTest, Talents) {
    EXPECT_EQ(m_system.GetTianFuUnLockMin(1), 500);
    EXPECT_EQ(m_system.GetResetTianFuItemCount(1), 99);
    Load(
        "<Tovu_TianFuCfg ItemID_CS='1' ItemID_GG='2' ChangeTianFuNeedCount='1' "
        "ResetTianFuNeedBoxTipsQuality='5'>"
        "<unlock><element num='1' min='60' max='80'/></unlock>"
        "<TianFuXiaoHaos><xiaohao Index='1' count='3' needZiZhi='70'/></TianFuXiaoHaos></Tovu_TianFuCfg>");
    EXPECT_EQ(m_system.GetTianFuUnLockMin(1), 60);
    // Loaded rows replace the defaults as a whole: number 2 has no row and gives 0, no longer 500.
    // The lookup by index two lines below differs, for there a missing row still gives 500.
    EXPECT_EQ(m_system.GetTianFuUnLockMin(2), 0);
    EXPECT_EQ(m_system.GetResetTianFuItemCount(1), 3);
    EXPECT_EQ(m_system.GetTianFuLockNeedZiZhi(1), 70);
    EXPECT_EQ(m_system.GetTianFuLockNeedZiZhi(2), 500);
}

TEST_F(SystemCommonTest, WhatDoesntEndTheReading) {
    Load(
        "<train open='1' openlevel='1' itemid='5' needcount='1' money_needcnt='1' gold_needcnt='0' "
        "need_money='1'"
        " need_gold='1'/><Tovu_Skill_Version Single='yes'/><Lorath RoleRotate='1|2' MonsterRotate='0|180|0'/>"
        "<Foo/><worldmap IsShowDisable='1'/><Arena NeedEnergy='4'/>");
    EXPECT_EQ(Errors("train cfg error"), 1);
    // The unreadable flag, the rotation with two parts instead of three and the unknown element
    // are passed over without an error of their own.
    EXPECT_EQ(Errors(), 1);
    EXPECT_EQ(m_system.m_sTrainCfg.ustItemID, 65535);
    EXPECT_FALSE(m_system.SignleSkillVersion);
    EXPECT_EQ(m_system.m_vecRoleRotate, Vec3(0));
    EXPECT_EQ(m_system.m_vecMonsterRotate, Vec3(0, 180, 0));
    EXPECT_FALSE(m_system.m_bIsShowDisable);
    // This section comes last, so its value proves that reading went on past everything before it.
    EXPECT_EQ(m_system.m_unArenaNeedEnergy, 4u);
}

TEST_F(SystemCommonTest, AnEmptiedListCostsNothingElse) {
    Load("<Arena NeedEnergy='4'/><StaminaTask/><XiaoHao Jingli='9'/>");
    EXPECT_EQ(Errors(), 0);
    EXPECT_EQ(m_system.m_unArenaNeedEnergy, 4u);
    EXPECT_EQ(m_system.m_nXiaoHaoJingli, 9);
}

TEST_F(SystemCommonTest, ListsOfTheWorld) {
    Load(
        "<MonsterNormalSkill><element Index='1' SkillID='100'/><element Index='2' SkillID='100'/>"
        "<element Index='1' SkillID='200'/></MonsterNormalSkill>"
        "<StaminaTask><Time start='0' end='5' taskID='1'/><Time start='5' end='11' taskID='2'/></StaminaTask>"
        "<CanelAutoMap><Map ID='-1'/></CanelAutoMap>"
        "<TianShuEff><element index='1' min='1' max='9' effIcon='a' effResID='5'/>"
        "<element index='2' min='5' max='20' effIcon='b' effResID='6'/></TianShuEff>");
    EXPECT_EQ(Errors(), 0);
    // Three rows leave one entry: the second repeats skill 100 and the third repeats index 1.
    EXPECT_EQ(m_system.m_dicMonsterNormalSkill.Count(), 1u);
    EXPECT_TRUE(m_system.IsMonsterNormalSkill(100));
    // 5 ends the first span and starts the second, and the earlier row wins. 12 lies outside both
    // and gives an empty entry.
    EXPECT_EQ(m_system.GetStaminaTaskCfg(5).nTaskID, 1);
    EXPECT_EQ(m_system.GetStaminaTaskCfg(6).nTaskID, 2);
    EXPECT_EQ(m_system.GetStaminaTaskCfg(12).nTaskID, 0);
    // The ID is kept unsigned, so -1 in the text becomes 4294967295.
    EXPECT_TRUE(m_system.IsCanelAutoMap(4294967295u));
    // 7 lies in both ranges, 1 to 9 and 5 to 20, and the first match is taken; 10 is left to the
    // second row.
    EXPECT_EQ(m_system.GetTianShuEffCfg(7).nResID, 5u);
    EXPECT_EQ(m_system.GetTianShuEffCfg(10).strEffIcon, "b");
    EXPECT_EQ(m_system.GetTianShuEffCfg(21).nResID, 0u);
}

TEST_F(SystemCommonTest, PointShopsChangeWeekly) {
    // Times are seconds after midnight. Hours wrap at 24, so 30 becomes 6, and days wrap at 7, so
    // 9 becomes 2.
    const struct {
        std::string_view cycle;
        int daily, weekly;
    } kCases[] = {{"5:30,2", 5 * 3600 + 1800, 2}, {"30", 6 * 3600, 0}, {"", 22 * 3600, 0}, {"1,9", 3600, 2}};
    EXPECT_EQ(m_system.m_WuShiShopOffer.m_hrResetDaily, 0);
    for (const auto& [cycle, daily, weekly] : kCases) {
        // Each pass loads into the same object, so a cycle without a day must also clear the day
        // left by the pass before.
        Load("<Tovu_WuShiShopCfg><cool_down reset_cycle='" + std::string(cycle) +
             "'><rank level='1' time='60'/></cool_down></Tovu_WuShiShopCfg>");
        EXPECT_EQ(m_system.m_WuShiShopOffer.m_hrResetDaily, daily) << cycle;
        EXPECT_EQ(m_system.m_WuShiShopOffer.m_nResetWeekly, weekly) << cycle;
    }
    EXPECT_EQ(Errors(), 0);
}

/*
 * Checks the figures reckoned from a hero's record, the settings of SystemCommon and a table. Each
 * test writes straight into the record or the settings and then asks CHero. The settings are one
 * object shared by the whole program, so the fixture keeps a copy and puts it back after each
 * test. The rows put into CMingGe_wqTable are not taken back.
 */
#include "Brisol/player/CHero.h"

#include <gtest/gtest.h>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/tables/MingGeTables.h"
#include "support/TableText.h"

namespace {

/// What windows show of a hero's record, by settings that a test chooses.
class CHeroTest : public testing::Test {
protected:
    // Runs after a failed test too, so no later test sees changed settings.
    ~CHeroTest() override { m_system = m_before; }

    SystemCommon& m_system = *SystemCommon::Instance();
    // A copy, not a reference, and declared after m_system because members are initialised in that
    // order. For the same reason m_info has to follow m_hero.
    const SystemCommon m_before = m_system;
    CHero m_hero;
    TOVUHeroInfo& m_info = m_hero.m_HeroInfo;
};

TEST_F(CHeroTest, AptitudeRaisesBaseAttributes) {
    m_info.m_FightLV2.sBiLi.nbase = 100;
    // The share is added to the base of 100: 0.68 gives 168, and -0.01 takes one point away. From
    // 500 upwards it stays at 1, which doubles the base.
    struct {
        std::uint16_t aptitude;
        float share;
        int strength;
    } constexpr kCases[] = {
        {0, -0.01f, 99}, {100, 0.07f, 107}, {400, 0.68f, 168}, {500, 1, 200}, {999, 1, 200}};
    for (const auto& [aptitude, share, strength] : kCases) {
        m_info.ustZiZhi = aptitude;
        EXPECT_FLOAT_EQ(m_hero.GetBaseAttributeByZizhi(), share) << aptitude;
        EXPECT_EQ(m_hero.GetBaseAttribute(0), strength) << aptitude;
    }
    EXPECT_EQ(m_hero.GetBaseAttribute(4), 0);
}

TEST_F(CHeroTest, MorePointsMayBeAddedWithTheLevel) {
    m_system.m_nTovu_BaseAttr_Max = 500;
    m_system.m_nTovu_BaseAttr_Rate = 20;
    // The cases fit 20 + (500 - 20) * level / 100. Level 31 gives 168.8, which becomes 169.
    for (const auto& [level, most] : {std::pair(0, 20), {31, 169}, {100, 500}}) {
        m_info.nLevel = static_cast<std::uint16_t>(level);
        EXPECT_EQ(m_hero.GetAddPointMax(), most);
    }
}

TEST_F(CHeroTest, PowerWeighsEachAttribute) {
    m_system.m_nFightPer_Ts_DaoMian = 250;
    m_system.m_nFightPer_Ts_QuanShang = 50;
    m_info.m_FightLV2.ustDaoMian = 301;   // 752.5
    m_info.m_FightLV2.ustQuanShang = 33;  // 16.5
    // Each product loses its fraction before the sum: 752 + 16 = 768, where adding first would
    // give 769.
    EXPECT_EQ(m_hero.GetFighting(), 768u);
    // 4 * 250 / 100 = 10, as with the DaoMian weight. Type 24 adds nothing.
    EXPECT_EQ(CHero::GetFihgtByType(16, 4), 10u);
    EXPECT_EQ(CHero::GetFihgtByType(24, 4), 0u);
    m_info.nFight = 5;
    EXPECT_EQ(m_hero.GetFight(), 5u);  // until it is reckoned anew
    m_hero.ReCalculateFighting();
    EXPECT_EQ(m_hero.GetFight(), 768u);
}

TEST_F(CHeroTest, EnoughGoodFateStonesOpenAPlace) {
    using enum enumTovu_SkillClass;
    // Column 0 holds the ID and column 4 the quality, so stone 1 has quality 2 and stone 2 has
    // quality 3.
    FillTable<CMingGe_wqTable>(SparseRow<CMingGe_wqTable>({{0, "1"}, {4, "2"}}) +
                               SparseRow<CMingGe_wqTable>({{0, "2"}, {4, "3"}}));
    // Three stones are needed, each of at least level 2 and quality 3. At first only places 2 and
    // 3 pass both tests.
    m_system.m_mapMingGe_UnlockSkill.Set(1, {.nCount = 3, .nLevel = 2, .nQuality = 3});
    const auto opens = [this] { return m_hero.IsUnLockSkill_MingGe(eWqSKillClass_WaiGong); };
    m_info.sMingGe[0] = {.ustMingGeID = 1, .ustLevel = 9};  // too plain
    m_info.sMingGe[1] = {.ustMingGeID = 2, .ustLevel = 1};  // too young
    m_info.sMingGe[2] = m_info.sMingGe[3] = {.ustMingGeID = 2, .ustLevel = 2};
    EXPECT_FALSE(opens());
    m_info.sMingGe[1].ustLevel = 2;
    EXPECT_TRUE(opens());
    m_info.sMingGe[0].ustMingGeID = 2;  // one more closes nothing
    EXPECT_TRUE(opens());
    EXPECT_FALSE(m_hero.IsUnLockSkill_MingGe(eWqSkillClass_QingGong));  // without a rule
}

TEST_F(CHeroTest, TheSeventhPointOfTheTenthLayerIsTheTop) {
    // Channels are counted from 1 and the array from 0, so channel 20 is entry 19.
    m_info.vJingMai[19] = {.nCeng = 10, .nXueWei = 6};
    EXPECT_TRUE(m_hero.IsJingMaiUnlocked(20));
    EXPECT_FALSE(m_hero.IsJingMaiTopLevel(20));
    m_info.vJingMai[19].nXueWei = 7;
    EXPECT_TRUE(m_hero.IsJingMaiTopLevel(20));
    EXPECT_EQ(m_hero.GetJingMaiList().size(), 1u);
    // The number 0 would become index -1, so it has to be refused before the array is read.
    EXPECT_FALSE(m_hero.IsJingMaiUnlocked(0) || m_hero.IsJingMaiUnlocked(21));
}

}  // namespace

/*
 * Each test fills a table from CSV text built in memory and reads the rows back through the
 * table's own lookups. The pairs given to SparseRow are a column number and the text of that cell,
 * so the numbers in braces are positions in the real file and have to move with its columns.
 * Malformed cells sit beside good ones on purpose: the good parts must survive, and a LogCapture
 * created before the filling counts the errors that loading reports.
 */
#include "Brisol/tables/HeroTables.h"

#include <gtest/gtest.h>

#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MeridianTables.h"
#include "Brisol/tables/PetTables.h"
#include "platform/Log.h"
#include "support/TableText.h"

TEST(HeroTables, HeroesAreBornWithWhatTheirCellsSay) {
    LogCapture log;
    const CHeroTable& table = FillTable<CHeroTable>(
        SparseRow<CHeroTable>(
            {{0, "1"}, {11, "0"}, {33, "1*20|2*15|3*10|4*5"}, {34, "3*0*1500"}, {35, "101|102|103|104"}}) +
        SparseRow<CHeroTable>({{0, "2"}, {11, "5"}, {33, "1*20|2"}, {35, "105"}}));
    // The first hero's cells each go one step past the plain case. The fourth entry "4*5" lands at
    // index 3, the 1500 of "3*0*1500" is read in thousandths as 1.5, and grade 4 has no repair
    // entry, so it answers with a zero aptitude. Four skills are listed but the array holds three,
    // and 104 is dropped.
    const CHeroPair& hero = *table.GetHeroPair(1);
    EXPECT_EQ(hero.ustBronPro[3].stAddValue, 5);
    EXPECT_FLOAT_EQ(hero.GetBronRepair(3).GetAptitudeProportionalValue(), 1.5f);
    EXPECT_EQ(hero.GetBronRepair(4).ftAptitude, 0);
    EXPECT_EQ(hero.ustBronSkill, (std::array<std::int16_t, 3>{101, 102, 103}));
    EXPECT_EQ(log.Count(LogLevel::Error), 1);  // the second hero's "2"
    // The entry before the malformed "2" is kept, so one bad entry costs neither the row nor its
    // neighbours.
    EXPECT_EQ(table.GetHeroPair(2)->ustBronPro[0].stAddValue, 20);
    EXPECT_EQ(table.GetHeroPair(2)->ustBronSkill[0], 105);

    // A random draw can be compared with a fixed row only while a single row qualifies. Hero 2 is
    // the one candidate for true, and false finds none, which gives null and not some other hero.
    EXPECT_EQ(table.RandHero(true), table.GetHeroPair(2));
    EXPECT_EQ(table.RandHero(false), nullptr);
}

TEST(HeroTables, MeridiansNameTheirConditions) {
    const CHeroJingMai_wqTable& table = FillTable<CHeroJingMai_wqTable>(
        SparseRow<CHeroJingMai_wqTable>(
            {{0, "1"}, {3, "1"}, {5, "2*1203"}, {7, "5001*3*9"}, {9, "6*1*50|9*1*50|6*2"}}) +
        SparseRow<CHeroJingMai_wqTable>({{0, "2"}, {3, "2"}, {5, "1*3*5"}}) +
        SparseRow<CHeroJingMai_wqTable>({{0, "3"}, {3, "1"}, {5, "2*1203*1"}}));
    using enum CHeroJingMai_wqPair::SNeedSkill::ENeedSkillType;
    // The first number of the skill cell picks its meaning and how many numbers must follow:
    // "2*1203" is a skill id, "1*3*5" carries level 5, and "2*1203*1" has one number too many for
    // its kind, so row 3 ends up with eType_None.
    const CHeroJingMai_wqPair& first = *table.GetHeroJingMai_wqPair(1);
    EXPECT_EQ(first.sNeedSkill.eNeedSkillType, eType_SkillID);
    EXPECT_EQ(first.sNeedSkill.stID, 1203);
    EXPECT_EQ(first.sNeedItem.stItemID, 5001);
    // Just one of the three effects is kept, in a single group under key 1. The last one, "6*2",
    // has two numbers where the others have three.
    EXPECT_EQ(first.m_dictExtraEffect.size(), 1u);
    EXPECT_EQ(first.m_dictExtraEffect.at(1).size(), 1u);
    EXPECT_EQ(table.GetHeroJingMai_wqPair(2)->sNeedSkill.stLevel, 5);
    // An empty item cell reads as 65535, the 16-bit form of -1, so a test against 0 would not
    // recognise "no item" here.
    EXPECT_EQ(table.GetHeroJingMai_wqPair(2)->sNeedItem.stItemID, 65535);
    EXPECT_EQ(table.GetHeroJingMai_wqPair(3)->sNeedSkill.eNeedSkillType, eType_None);
    // Column 3 holds ranks 1, 2 and 1: three rows make two ranks. Row 3 still counts under rank 1
    // although its skill condition was refused.
    EXPECT_EQ(table.GetHeroJinMaiRankCount(), 2);
    EXPECT_EQ(table.GetHeroJingMaiPairByRank(1).size(), 2u);
}

TEST(HeroTables, PetsUnlockTalentsByGrade) {
    const CAttributePet_wqTable& table = FillTable<CAttributePet_wqTable>(
        SparseRow<CAttributePet_wqTable>({{0, "1"}, {3, "abc"}, {4, "1.25"}, {9, "1*501|3*502|6*503"}}) +
        SparseRow<CAttributePet_wqTable>({{0, "2"}, {9, "1*1|2*2|3*3|4*4|5*5"}}) +
        SparseRow<CAttributePet_wqTable>({{0, "3"}}));
    const auto talents = [&table](std::int32_t pet, std::int32_t grade) {
        WQCommon::SCommonKeyValue now, next;
        const bool any = table.GetAttributePet_wqPair(pet)->GetNowTianFuNadNextTianFu(grade, now, next);
        return std::tuple(any, now.unValue, next.unValue);
    };
    // Pet 1 gets its talents at grades 1, 3 and 6. Grade 0 already shows the first as current,
    // grade 4 lies between 3 and 6 and gives 502 then 503, and grade 9 is past the last, so next
    // stays zero.
    EXPECT_EQ(talents(1, 0), std::tuple(true, 501u, 502u));
    EXPECT_EQ(talents(1, 4), std::tuple(true, 502u, 503u));
    EXPECT_EQ(talents(1, 9), std::tuple(true, 503u, 0u));
    // Pet 2 has five entries, and past the last of them next repeats the current talent, unlike
    // pet 1 with its three. A caller cannot rely on a zero next to detect the end.
    EXPECT_EQ(talents(2, 99), std::tuple(true, 5u, 5u));
    EXPECT_EQ(talents(3, 9), std::tuple(false, 0u, 0u));
    // Text that is no number falls back to a scale of 1, not 0.
    EXPECT_EQ(table.GetAttributePet_wqPair(1)->ResScale, 1);
    EXPECT_EQ(table.GetAttributePet_wqPair(1)->UIResScale, 1.25f);

    LogCapture log;
    const auto& steps =
        FillTable<CAttributePet_GradeLevel_wqTable>("1,3,0,,,1*120|3*800,1*250,,\n2,3,5,,,1*120|3,,,\n");
    // The highest grade comes from row 2 even though its attack cell is faulty. Grade 1 has no row
    // and gives null, without falling back to grade 0.
    EXPECT_EQ(steps.GetAPetGradeMaxLevel(3), 5);
    EXPECT_EQ(steps.GetAPetGradeLevelCsv(3, 1), nullptr);
    EXPECT_EQ(steps.GetAPetGradeLevelCsv(3, 0)->GetFightLV2Att(3), 800u);
    EXPECT_EQ(steps.GetAPetGradeLevelCsv(3, 0)->GetFightLV2Att(2), 0u);
    // Percentages are stored in ten-thousandths: 250 / 10000 = 0.025.
    EXPECT_FLOAT_EQ(steps.GetAPetGradeLevelCsv(3, 0)->fightLV2AttWanPercent[0].fValue, 0.025f);
    EXPECT_EQ(log.Count(LogLevel::Error,
                        "AttributePet_GradeLevel_wq.csv fightLV2Att is ERROR!!! ID=2 APetID=3 GradeLevel=5"),
              1);
}

TEST(HeroTables, ManualsUnlockAndRefineSkills) {
    LogCapture log;
    const CMartialCheatsTable& table =
        FillTable<CMartialCheatsTable>(SparseRow<CMartialCheatsTable>({{0, "7"},
                                                                       {6, "1201*0|1202*3|1203*5"},
                                                                       {8, "one\\ntwo|three"},
                                                                       {9, "2#a*b|9#c"},
                                                                       {10, "2#11*12|4#21*22*23"},
                                                                       {16, "3#5|3"},
                                                                       {18, "1|x|"}}) +
                                       SparseRow<CMartialCheatsTable>({{0, "8"}, {10, "4#11|2#11"}}));
    const CMartialCheatsPair& manual = *table.GetMartialCheatsPair(7);
    // Column 6 pairs a skill with the breach that unlocks it, and the base skill is the one at 0.
    // The next unlock is strictly later than the breach asked for: 2 leads to 1202 at 3, while 5,
    // already the last, leads to null.
    EXPECT_EQ(manual.GetMijiBaseSkill().ustSkillID, 1201);
    EXPECT_EQ(manual.GetMijiBaseSkill().strSkillDesc, "one\ntwo");
    EXPECT_EQ(manual.GetMijiNextBreachInfo(2)->ustSkillID, 1202);
    EXPECT_EQ(manual.GetMijiNextBreachInfo(5), nullptr);
    EXPECT_EQ(manual.GetMijiBreachInfoBySkillID(1203)->ustUnlockBreach, 5);
    EXPECT_EQ(manual.GetMijiBreachInfoBySkillID(22), nullptr);  // no skill unlocks at 4

    // The longest refinement list, "21*22*23", sets the maximum of 3. Level 2 is first offered by
    // the list of breach 2 and level 3 by that of breach 4; level 4 is in no list and answers 10.
    EXPECT_EQ(manual.MijiMaxJingYanLevel, 3);
    EXPECT_EQ(manual.GetJingYanLevelNeedBreach(3, 0), 4);
    EXPECT_EQ(manual.GetJingYanLevelNeedBreach(2, 0), 2);
    EXPECT_EQ(manual.GetJingYanLevelNeedBreach(4, 0), 10);
    // The list used is the latest one at or below the current breach: breach 3 uses that of 2,
    // breach 5 that of 4. Level 3 at breach 3 is null, because the list of 2 ends at level 2.
    EXPECT_EQ(manual.GetMijiUpgradeSkillCfgByJingYanLevel(2, 3)->ustBreach, 2);
    EXPECT_EQ(manual.GetMijiUpgradeSkillCfgByJingYanLevel(2, 5)->ustBreach, 4);
    EXPECT_EQ(manual.GetMijiUpgradeSkillCfgByJingYanLevel(3, 3), nullptr);
    EXPECT_EQ(manual.GetMijiUpgradeSkillCfg(2)->ulstUpgradeSkillDesc, (std::vector<std::string>{"a", "b"}));
    EXPECT_EQ(table.GetMartialCheatsPair(8)->GetJingYanLevelNeedBreach(1, 0), 4);  // the first in the cell

    EXPECT_TRUE(manual.IsItAExclusiveSkillByHeroCsvID(5));
    EXPECT_FALSE(manual.IsItAExclusiveSkillByHeroCsvID(8));
    EXPECT_TRUE(manual.IsRecommendOccupation(1));
    EXPECT_FALSE(manual.IsRecommendOccupation(2));
    // Manual 8 names no occupation, and an empty list counts as a recommendation where a filled
    // one would exclude.
    EXPECT_TRUE(table.GetMartialCheatsPair(8)->IsRecommendOccupation(2));
    // One error is expected for each faulty cell: the repeated 3, the description for breach 9
    // that has no refinement, and the "x" among the occupations.
    EXPECT_EQ(log.Count(LogLevel::Error, "MartialCheats OnlyTheyCanLearn is ERROR!!! 内容重复  MijiID=7"), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "MartialCheats UpgradeSkillDesc is ERROR!!! MijiID=7"), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "MartialCheats  RecommendedOccupation is ERROR!!! MijiID=7"), 1);

    const auto& costs =
        FillTable<CMartialCheats_UpgradeTable>("1,2,,,,70000,1,,,,\n3,4,,,,,1,,,,\n2,3,,,,1,1,,,,\n");
    using enum enumTovu_Skill_Pinjie;
    // The rows are out of order, so the cap is the highest index with a cost and not the last row
    // read. Row 3 has no cost for ePinJie_Die, which stops at 2. ePinJie_Max has no costs and
    // answers a cap of 0 and a cost of 65535.
    EXPECT_EQ(costs.GetPinJieMaxLevel(ePinJie_Basis), 3);
    EXPECT_EQ(costs.GetPinJieMaxLevel(ePinJie_Die), 2);
    EXPECT_EQ(costs.GetPinJieMaxLevel(ePinJie_Max), 0);
    EXPECT_EQ(costs.GetMartialCheats_UpgradePair(3)->CmeValue(ePinJie_Basis), 4);
    EXPECT_EQ(costs.GetMartialCheats_UpgradePair(3)->CmeValue(ePinJie_Max), 65535);
}

/*
 * Fills the tables of guides and of their steps from short texts and checks how conditions are
 * parsed. A guide's conditions become variants, one type for each kind, and a step's condition
 * decides which step comes next. Cells that are short or empty show the defaults.
 */
#include "Brisol/tables/GuideTables.h"

#include <gtest/gtest.h>

#include "platform/Log.h"
#include "support/TableText.h"

TEST(GuideTables, GuidesReadTheirConditions) {
    LogCapture log;
    const CGuideTable& table = FillTable<CGuideTable>(
        "1,,3010,2,Task,3001|1,Task|3001*1*2#Variable|skillver*1#TaskFight|3001*2*55*0#task|1*1,101|102,"
        "Skill_Count,ge|0*10*3,,\n"
        "2,,3011,0,,,,,Hero_Count,GE|5,,\n"
        "3,,3012,9,,,,,Skill_Used,eq|-1*1*10*5*6,,\n"
        "4,,3013,0,,,,,Skill_Count,ge|0*10,,\n");
    const CGuidePair& guide = *table.GetGuidePair(1);
    // '#' separates the conditions, '|' the kind from its values and '*' the values, so the cell
    // gives four. The kind may be in lower case, as in the last one.
    ASSERT_EQ(guide.m_lstCheckCondition.size(), 4u);
    // std::get throws when the variant holds another type, so each of these lines also checks the
    // kind.
    const auto& task = std::get<CGuideCondTask>(guide.m_lstCheckCondition[0]).ListQuestState[0];
    EXPECT_EQ(task.NKeyId, 3001);
    EXPECT_EQ(task.ListValues, (std::vector<std::int32_t>{1, 2}));
    EXPECT_EQ(std::get<CGuideCondVariable>(guide.m_lstCheckCondition[1]).ListVariables[0].NKeyId, 1);
    EXPECT_FALSE(std::get<CGuideCondTaskFight>(guide.m_lstCheckCondition[2]).ListTaskFights[0].BResult);
    EXPECT_EQ(std::get<CGuideCondTask>(guide.m_lstCheckCondition[3]).ListQuestState[0].ListValues[0], 1);
    EXPECT_EQ(std::get<CgfcSkillCount>(guide.m_finishCondition).NValue, 3);
    EXPECT_EQ(std::get<CgfcHeroCount>(table.GetGuidePair(2)->m_finishCondition).enGuideCondOperate,
              EGuideCondOperate::eType_GE);
    // The first three values have places of their own; the rest, here 5 and 6, form the list.
    EXPECT_EQ(std::get<CgfcSkillUsed>(table.GetGuidePair(3)->m_finishCondition).LstValue,
              (std::vector<std::int32_t>{5, 6}));
    // "ge|0*10" lacks the third value, so the variant stays at its first alternative and the one
    // error is logged.
    EXPECT_EQ(table.GetGuidePair(4)->m_finishCondition.index(), 0u);
    EXPECT_EQ(log.Count(LogLevel::Error), 1);

    EXPECT_EQ(guide.GetGuideStep(1), 102);
    // Steps count from 0, so 2 is past the end of 101|102 and gives 0, while an unknown step has
    // the index -1.
    EXPECT_EQ(guide.GetGuideStep(2), 0);
    EXPECT_EQ(guide.GetGuideIndex(103), -1);
    // Guide 1 names guide 2 in its fourth cell, and guide 2 holds 3011. No row names guide 1, so
    // 3010 needs no check.
    EXPECT_TRUE(table.IsNeedCheckTaskState(3011));  // though it stands behind the guide that waits for it
    EXPECT_FALSE(table.IsNeedCheckTaskState(3010));
}

TEST(GuideTables, StepsSayWhatFollows) {
    const auto row = [](std::string_view id, std::string_view count) {
        return SparseRow<CGuideStepCfgTable>(
            {{0, id}, {5, "0.5|1|2"}, {16, "SkillAdvancedLv"}, {17, count}, {26, "3000"}});
    };
    const CGuideStepCfgTable& table =
        FillTable<CGuideStepCfgTable>(row("1", "GE|3|205|-1") + row("2", "ge|3") +
                                      SparseRow<CGuideStepCfgTable>({{0, "3"}}) + row("4", "eq|3|-1|-1"));
    const CGuideStepCfgPair& step = *table.GetGuideStepCfgPair(1);
    EXPECT_EQ(step.m_vecSize, Vec3(0.5f, 1, 2));
    EXPECT_EQ(step.NPanelRenderQ, 3000);
    EXPECT_EQ(step.m_condition->EGuideStepOperate, EGuideCondOperate::eType_GE);
    using enum EGuideStepNextType;
    // The cell reads operator, value, next step if true and next step if false: 205 is a step to
    // go to, and -1 means simply the next one.
    EXPECT_EQ(step.GetNextStepType(true), eType_Specify);
    EXPECT_EQ(step.GetNextStepIndex(true), 205);
    EXPECT_EQ(step.GetNextStepType(false), eType_Next);
    EXPECT_EQ(table.GetGuideStepCfgPair(2)->GetNextStepType(true), eType_Next);
    // Without the last two parts a condition that fails repeats the step, while a step with no
    // condition at all goes on.
    EXPECT_EQ(table.GetGuideStepCfgPair(2)->GetNextStepType(false), eType_Loop);
    EXPECT_EQ(table.GetGuideStepCfgPair(3)->GetNextStepType(false), eType_Next);
    EXPECT_EQ(table.GetGuideStepCfgPair(3)->NPanelRenderQ, -1);
    // A step never asks for equal values.
    EXPECT_EQ(table.GetGuideStepCfgPair(4)->m_condition->EGuideStepOperate, EGuideCondOperate::eType_Max);
}

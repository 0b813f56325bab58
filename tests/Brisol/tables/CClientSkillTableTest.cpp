/*
 * Fills a skill table with two rows, one well formed and one with gaps, and checks what its
 * lookups return. SparseRow places each text at a column number, so the numbers here must follow
 * the order of the table's columns. The first row carries two feedback steps, which the later
 * checks look up by event or hit point name together with an index.
 */
#include "Brisol/tables/CClientSkillTable.h"

#include <gtest/gtest.h>

#include "support/TableText.h"

TEST(CClientSkillTable, HitPointsSayWhatTheyDo) {
    const CClientSkillTable& table = FillTable<CClientSkillTable>(
        SparseRow<CClientSkillTable>({{0, "1001"},
                                      {15, "300|650"},
                                      {59, "Attack01:1001:FxStart:HitPoint1/2001/BeHit/3*1*0.5/0.2/0:0.3"},
                                      {61, "Attack02:1002:FxStart:|HitPoint2/2002/BeHit/3*1"},
                                      {65, "0/1|0.5/1.2"},
                                      {66, "0/1|1/2:0/0.5"},
                                      {67, "Circle"}}) +
        SparseRow<CClientSkillTable>(
            {{0, "1002"}, {51, "0|3|7"}, {65, "0/1||0.5/1.2"}, {66, "0/1::0/2"}, {67, "Circle"}}));
    const CClientSkillPair& skill = *table.GetSkillInfo(1001);
    // The cell holds milliseconds, the list seconds: 300 becomes 0.3.
    EXPECT_EQ(skill.lstHitTime, (std::vector<float>{0.3f, 0.65f}));
    EXPECT_EQ(skill.m_BodyScaleEffect.size(), 2u);
    EXPECT_EQ(skill.m_listEffectCurvePoint.size(), 2u);

    EXPECT_TRUE(skill.m_bApplyCurve);
    EXPECT_FALSE(table.GetSkillInfo(1002)->m_bApplyCurve);  // an empty point breaks a curve off
    // The point before the empty one is kept, so one remains of the two.
    EXPECT_EQ(table.GetSkillInfo(1002)->m_BodyScaleEffect.size(), 1u);
    EXPECT_EQ(table.GetSkillInfo(1002)->m_listEffectCurvePoint.size(), 1u);
    EXPECT_TRUE(table.GetSkillLimit(1002, 3));
    // A 0 never counts as a limit, though the list of 1002 contains it; 1001 has an empty list,
    // and there is no skill 9.
    EXPECT_FALSE(table.GetSkillLimit(1002, 0) || table.GetSkillLimit(1001, 3) || table.GetSkillLimit(9, 3));

    // The index is read and written: with two steps 2 wraps to 0, while 3 finds nothing and stays
    // as it is.
    std::int32_t index = 2;  // one behind the last: the first again
    const HitPointFeedback* step = skill.FXStartFeedBackRecord("FxStart", index);
    ASSERT_NE(step, nullptr);
    EXPECT_EQ(index, 0);
    EXPECT_EQ(step->m_strClipName, "Attack01");
    EXPECT_FLOAT_EQ(step->m_fMoveSpeed, 0.3f);
    EXPECT_FLOAT_EQ(step->m_ListFeedbackParam[0].m_fCriticalForce, 0.5f);
    index = 3;
    EXPECT_EQ(skill.FXStartFeedBackRecord("FxStart", index), nullptr);
    EXPECT_EQ(index, 3);
    index = 0;
    EXPECT_EQ(skill.FXStartFeedBackRecord("HitPoint1", index), nullptr);

    const HitPointFeedbackParam* param = skill.HasHitPointFeedbackRecord("HitPoint2", 1);
    ASSERT_NE(param, nullptr);
    EXPECT_EQ(param->m_fForcePush, 0);  // two of three forces are none
    // The text of this hit point ends after its forces, so the cast type keeps its default.
    EXPECT_EQ(param->m_iCastType, -1);
    EXPECT_EQ(skill.HasHitPointFeedbackRecord("HitPoint2", 0), nullptr);
    EXPECT_EQ(table.GetSkillInfo(1002)->HasHitPointFeedbackRecord("HitPoint2", 0), nullptr);

    // Skills with the same gesture are gathered in the order of their rows; the gesture must match
    // in case.
    EXPECT_EQ(*table.GetFingerSkill("Circle"), (std::vector<std::uint32_t>{1001, 1002}));
    EXPECT_EQ(table.GetFingerSkill("circle"), nullptr);
}

/*
 * Checks two things a player's skills are asked for: which phase he is in, judged from the skills
 * learned, and which skills are still resting. Skills have to be added before they can rest, and
 * the rest times come from a table in milliseconds while the clock is moved in seconds. A player's
 * skills and those of each pet are kept apart.
 */
#include "Brisol/world/GameSkillMgr.h"

#include <gtest/gtest.h>

#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "support/TableText.h"
#include "support/TestItems.h"

namespace {

TEST(GameSkillMgrTest, ThePhasesAreLearnedOneAfterTheOther) {
    TestItems items;
    for (std::uint16_t id = 2348; id <= 2359; ++id)
        items.Add<CItemSkill>(id, enumItemType::ITEMTYPE_SKILL, "境界",
                              [](CItemSkill& skill) { skill.ustSkillMaxLvl = 3; });
    CItemDetail::GetTheItemDetail()->Load(items.File());
    struct Case {
        std::map<std::uint32_t, std::int32_t> levels;
        std::uint32_t next;
    };
    // The answer is the highest phase learned, even at its top level 3: with 2348 at 3 it stays
    // 2348 until 2349 is learned. Earlier phases may be missing, as with 2351 alone. An id outside
    // 2348 to 2359 is no phase and gives kNoSkill.
    const Case cases[] = {
        {{}, GameSkillMgr::kNoSkill},
        {{{2348, 1}}, 2348},
        {{{2348, 3}}, 2348},
        {{{2348, 3}, {2349, 1}}, 2349},
        {{{2348, 3}, {2349, 3}, {2350, 3}, {2351, 2}}, 2351},
        {{{2351, 2}}, 2351},
        {{{2358, 3}, {2359, 1}}, 2359},
        {{{2400, 1}}, GameSkillMgr::kNoSkill},
    };
    for (const Case& one : cases) {
        GameSkillMgr skills;
        for (const auto& [id, level] : one.levels) skills.AddSkill({.ustSkillID = id, .stSkillLevel = level});
        EXPECT_EQ(skills.GetCurPhaseState(), one.next);
    }
}

TEST(GameSkillMgrTest, SkillsRestAloneAndTogether) {
    constexpr std::uint32_t kFist = 1000, kSword = 1601;
    constexpr std::int64_t kPet = 77;
    GameSkillMgr skills;
    EXPECT_TRUE(skills.AddSkill({.ustSkillID = kFist}));
    EXPECT_TRUE(skills.AddSkill({.ustSkillID = kSword}));
    // A skill already known is refused, and its level stays at 1 instead of becoming 9.
    EXPECT_FALSE(skills.AddSkill({.ustSkillID = kSword, .stSkillLevel = 9}));
    EXPECT_EQ(skills.GetSkill(kSword)->stSkillLevel, 1);
    EXPECT_TRUE(skills.AddSkillByPet(kPet, {.ustSkillID = kFist}));
    EXPECT_FALSE(skills.AddSkillByPet(kPet, {.ustSkillID = kFist}));
    EXPECT_FALSE(skills.AddSkillByPet(0, {.ustSkillID = kFist}));
    // Their ids and times of rest in milliseconds.
    FillTable<CClientSkillTable>(SparseRow<CClientSkillTable>({{0, "1000"}, {18, "2000"}}) +
                                 SparseRow<CClientSkillTable>({{0, "1601"}, {18, "3000"}}));
    skills.SkillBeginCoolDown(kSword, 1);
    skills.SkillBeginCoolDownByPet(kPet, kFist, 1);
    // The pet never learned this skill, so no rest is begun and the time left stays 0.
    skills.SkillBeginCoolDownByPet(kPet, kSword, 1);
    // The fist has no rest of its own here, so this shared second is what keeps it from being
    // used.
    skills.SetPublicCD(1);
    EXPECT_FALSE(skills.IsAvailable(kFist));
    // After one second the shared rest is over, the sword has 2 of its 3 seconds left, and the
    // pet's fist 1 of its 2.
    skills.SingletonAfterUpdate({.delta = 1});
    EXPECT_TRUE(skills.IsAvailable(kFist));
    EXPECT_FALSE(skills.IsAvailable(kSword));
    EXPECT_EQ(skills.GetSkillLeftCDTimeByPet(kPet, kFist), 1);
    EXPECT_EQ(skills.GetSkillLeftCDTimeByPet(kPet, kSword), 0);
    EXPECT_EQ(skills.GetSkillLeftCDTimeByPet(78, kFist), 0);
    skills.SingletonAfterUpdate({.delta = 2});
    EXPECT_TRUE(skills.IsAvailable(kSword));
}

}  // namespace

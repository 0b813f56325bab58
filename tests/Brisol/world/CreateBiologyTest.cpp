/*
 * Asks the factory for creatures of several classes and checks the kind, id and class tests of
 * what comes back, or that nothing does. An id of a kind without any table row must still give a
 * creature.
 */
#include "Brisol/world/Creatures.h"

#include <gtest/gtest.h>

#include "Brisol/world/CPlayer.h"
#include "support/WindowFixture.h"

using CreateBiologyTest = WindowFixture;

TEST_F(CreateBiologyTest, EachClassHasItsOwn) {
    using enum tEntity_Class;
    constexpr int kUnknown = 99999;  // in no table that another test has left
    for (const tEntity_Class kind : {tEntity_Class_Player, tEntity_Class_Npc, tEntity_Class_SlavePerson}) {
        const auto made = Creatures::CreateBiology(kind, 5, kUnknown);
        ASSERT_TRUE(made);
        EXPECT_EQ(made->GetClassId(), kind);
        EXPECT_EQ(made->GetUid(), 5);
    }
    EXPECT_TRUE(Creatures::CreateBiology(tEntity_Class_Monster, 5, kUnknown)->IsMonster());
    const auto trap = Creatures::CreateBiology(tEntity_Class_Trap, 5, kUnknown);
    // A trap counts as a base monster but not as a monster.
    EXPECT_TRUE(trap->IsBaseMonster() && trap->IsTrap() && !trap->IsMonster());
    for (const tEntity_Class kind : {tEntity_Class_None, tEntity_Class_Mast, tEntity_Class_BreakItem})
        EXPECT_FALSE(Creatures::CreateBiology(kind, 5, kUnknown));
}

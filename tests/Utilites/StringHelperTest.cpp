/*
 * Checks small helpers for names and texts, for ids packed in pairs, and for a map that keeps its
 * entries in the order in which they were added.
 */
#include "Utilites/StringHelper.h"

#include <gtest/gtest.h>

#include "Utilites/DictionaryView.h"
#include "Utilites/IdPair.h"

TEST(StringHelper, ComparesAndConverts) {
    EXPECT_EQ(StringHelper::ConvFileName("Res\\UI/Big山.Brevok"), "res/ui/big山.brevok");
    EXPECT_TRUE(StringHelper::EqualIgnoringCase("ABC", "abc"));
    EXPECT_FALSE(StringHelper::EqualIgnoringCase("ABC", "ab"));
    EXPECT_FALSE(StringHelper::EqualIgnoringCase("", ""));
}

TEST(IdPair, HoldsTheFirstIdInTheHighHalf) {
    // 3 * 65536 + 7 = 196615.
    EXPECT_EQ((IdPair{3, 7}.Union()), 196615u);
    EXPECT_EQ(IdPair::Parse(0xFFFE0001).high, 0xFFFE);
    EXPECT_EQ(IdPair::Parse(0xFFFE0001).low, 1);
}

TEST(DictionaryView, KeepsTheFirstValueAndTheOrder) {
    DictionaryView<int, std::string> map;
    map.Add(9, "nine");
    map.Add(1, "one");
    map.Add(9, "other");
    EXPECT_EQ(map.Get(9), "nine");
    // Add leaves a value that is there, Set replaces it without moving its key: 9 still comes
    // before 1 below.
    map.Set(9, "neun");
    EXPECT_EQ(map.Get(9), "neun");
    EXPECT_EQ(map.Get(2), "");
    EXPECT_EQ(map.Find(2), nullptr);
    std::string all;
    for (const auto& [key, value] : map) all += value;
    EXPECT_EQ(all, "neunone");
    EXPECT_TRUE(map.Remove(9));
    EXPECT_FALSE(map.Remove(9));
    EXPECT_EQ(map.Count(), 1u);
}

/*
 * Checks three plain functions on identity cards: the birthday read from a number of 15 or 18
 * characters, the age in years of 365 days, and which names count as Chinese. Input that doesn't
 * fit gives an empty optional or false.
 */
#include "Brisol/login/IdentityCard.h"

#include <gtest/gtest.h>

using namespace std::chrono_literals;

TEST(IdentityCard, BirthdaysOfValidNumbersOnly) {
    const struct {
        const char* number;
        std::optional<std::chrono::year_month_day> birthday;
    } kCases[] = {
        {"11010519491231002X", 1949y / 12 / 31},
        {"11010519491231002x", 1949y / 12 / 31},
        {"110105491231002", 1949y / 12 / 31},
        {"110105194912310020", {}},  // the last character doesn't fit
        {"16010519491231002X", {}},  // no such area
        {"110105490230002", {}},     // no such day
        {"010105491231002", {}},
        {"11010549123100a", {}},
        {"1101051949123100", {}},
        {"", {}},
    };
    for (const auto& [number, birthday] : kCases)
        EXPECT_EQ(IdentityCard::GetBirthday(number), birthday) << number;
}

TEST(IdentityCard, AYearHas365Days) {
    // Born on the 10th of March 2008: four leap days until 2026.
    EXPECT_EQ(IdentityCard::GetAge(2008y / 3 / 10, 2026y / 3 / 5), 17);
    // From 10 March 2008 to this day it is 18 * 365 = 6570 days, so the birthday comes four days
    // before the calendar's.
    EXPECT_EQ(IdentityCard::GetAge(2008y / 3 / 10, 2026y / 3 / 6), 18);
    EXPECT_EQ(IdentityCard::GetAge(2008y / 12 / 1, 2026y / 3 / 10), 17);
}

TEST(IdentityCard, ChineseNames) {
    EXPECT_TRUE(IdentityCard::IsChineseName("林清风"));
    // A dot or digit among Chinese letters is refused too.
    for (const char* name : {"", "Lin", "林·清风", "林1"})
        EXPECT_FALSE(IdentityCard::IsChineseName(name)) << name;
}

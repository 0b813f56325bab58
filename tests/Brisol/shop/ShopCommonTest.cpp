/*
 * Checks the text TimeSpanText makes of a number of seconds, with the pattern taken from the
 * client string table that each case fills anew.
 */
#include "Brisol/shop/ShopCommon.h"

#include <gtest/gtest.h>

#include "Brisol/tables/CString_clientTable.h"
#include "support/TableText.h"

TEST(ShopCommonTest, ASpanOfTimeBeginsWithDaysOnlyWhenThereAreSome) {
    // 7384 seconds are 2 hours, 3 minutes and 4 seconds, so 02时03分 also shows that the rest is
    // dropped.
    constexpr std::int64_t kTwoHours = 7384, kDay = 86400;
    const struct {
        const char* pattern;
        std::int64_t seconds;
        const char* text;
    } cases[] = {
        {"dd天hh时mm分", kDay + kTwoHours, "01天02时03分"},
        {"dd天hh时mm分", kTwoHours, "02时03分"},
        {"'noch' d 'Tage' h 'Std.'", kDay + kTwoHours, "noch 1 Tage 2 Std."},
        {"'noch' d 'Tage' h 'Std.'", kTwoHours, "noch 2 Std."},
        {"dd天", kTwoHours, "00天"},
    };
    for (const auto& [pattern, seconds, text] : cases) {
        FillTable<CString_clientTable>(std::string("735,WQ_JiJin_DateFormat,") + pattern + ",\n");
        EXPECT_EQ(TimeSpanText(seconds), text);
    }
}

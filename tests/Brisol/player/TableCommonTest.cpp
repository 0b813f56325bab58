/*
 * Checks names, refining ranks and barriers of TableCommon against small tables that the tests
 * write themselves. FillTexts makes most rows of the string table repeat their own id, so an
 * expected "388" tells which row a lookup took; it has to run before a title is asked for. The
 * barrier test instead sets a quest variable and an hour on one TestPlayer before each question.
 */
#include "Brisol/player/TableCommon.h"

#include <gtest/gtest.h>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/MapPointTables.h"
#include "support/TableText.h"
#include "support/TestPlayer.h"

namespace {

/// Text n says "n", apart from those with placeholders.
void FillTexts() {
    const std::map<int, std::string> formats{
        {466, "{0} +{1}"}, {467, "{0} +{1}%"}, {474, "{0}层{1}重"}, {1236, "拳伤：{0}%"}};
    std::string rows;
    for (int id = 0; id < 1300; ++id) {
        const std::string number = std::to_string(id);
        const auto format = formats.find(id);
        rows.append(number)
            .append(",,")
            .append(format == formats.end() ? number : format->second)
            .append(",\n");
    }
    FillTable<CString_clientTable>(rows);
}

}  // namespace

TEST(TableCommon, NamesEndWithTheirRange) {
    FillTexts();
    using Lookup = std::string (*)(std::int32_t);
    // The values stand mostly at the edges of the ranges, where a lookup must give an empty text,
    // not a neighbouring row. A range can have gaps: GetPotentialTitle knows 6 and 11, but not 8.
    // Skill levels count in tens from 1, so 11 is layer 10 / 10 + 1 = 2, step 10 % 10 + 1 = 1.
    const struct {
        Lookup lookup;
        int value;
        const char* text;
    } kCases[] = {{TableCommon::GetEquipTitle, 5, "388"},
                  {TableCommon::GetEquipTitle, 6, ""},
                  {TableCommon::GetEquipTitle, -1, ""},
                  {TableCommon::GetPotentialTitle, 6, "445"},
                  {TableCommon::GetPotentialTitle, 8, ""},
                  {TableCommon::GetPotentialTitle, 11, "77"},
                  {TableCommon::GetFightAttriTitle, 0, ""},
                  {TableCommon::GetFightAttriTitle, 20, "465"},
                  {TableCommon::GetFightAttriTitle, 23, "拳伤"},
                  {TableCommon::GetFightAttriTitle, 24, ""},
                  {TableCommon::GetBookRankTitle, 0, "410"},
                  {TableCommon::GetBookRankTitle, -1, ""},
                  {TableCommon::GetJingLianRankTitle, 3, "418"},
                  {TableCommon::GetJingLianRankTitle, 4, ""},
                  {TableCommon::GetHealthStatusTitle, 4, "588"},
                  {TableCommon::GetMaterialTypeName, 5, "613"},
                  {TableCommon::GetSkillLevel_WQ, 1, "一层一重"},
                  {TableCommon::GetSkillLevel_WQ, 10, "一层十重"},
                  {TableCommon::GetSkillLevel_WQ, 11, "二层一重"},
                  {TableCommon::GetSkillLevel_WQ, 100, "十层十重"},
                  {TableCommon::GetSkillLevel_WQ, 0, ""},
                  {TableCommon::GetSkillLevel_WQ, 101, ""}};
    for (const auto& [lookup, value, text] : kCases) EXPECT_EQ(lookup(value), text) << text << " " << value;
    EXPECT_EQ(TableCommon::GetFightLV2AttNameAndValue(1, 7), "575 +7");
    EXPECT_EQ(TableCommon::GetFightLV2AttNameAndValue(9, 7), "");
    EXPECT_EQ(TableCommon::GetEffectTextFmt1(AttributeEffect("3*1*5")), "436 +5");
    // Here 250 means hundredths of a percent, so it shows as 2.5%, while the 5 above is shown as
    // it is.
    EXPECT_EQ(TableCommon::GetEffectTextFmt1(AttributeEffect("6*101*250")), "446 +2.5%");
    EXPECT_EQ(TableCommon::GetEffectTextFmt1(AttributeEffect()), "");
}

TEST(TableCommon, RefiningRanks) {
    FillTexts();
    EXPECT_EQ(TableCommon::GetJingLianTitle(0, false), "415");
    EXPECT_EQ(TableCommon::GetJingLianTitle(25, false), "417 +5");
    // Ten steps make a rank: 25 is two ranks past row 415, with 5 over. With true, a full ten
    // stays in the rank it completes, so 30 is 417 +10.
    EXPECT_EQ(TableCommon::GetJingLianTitle(30, true), "417 +10");
    EXPECT_EQ(TableCommon::GetJingLianTitle(40, true), "418 +10");
    CItemEquip equip;
    equip.ustQuality_Max = 1;
    EXPECT_EQ(TableCommon::GetJingLianMaxLevel(&equip), 20);
    equip.ustQuality_Max = 5;
    EXPECT_EQ(TableCommon::GetJingLianMaxLevel(&equip), 40);
    EXPECT_EQ(TableCommon::GetJingLianMaxLevel(nullptr), 0);
}

TEST(TableCommon, Barriers) {
    FillTable<CMapColliderTable>(
        "1,1*3001*2,10*2,夜里再来\n2,3*3001*2,10*2,不行\n3,,2*5,不行\n4,3*3001*2,,不行\n");
    TestPlayer player;
    // Also checks that a reason is given exactly when the way is barred.
    const auto pass = [&player](int id, std::int16_t variable, std::uint8_t hour) {
        player.SetQuest(3001, static_cast<std::int8_t>(variable));
        player.SetChrono(hour);
        std::string why;
        const bool passes = TableCommon::IsCanPassCollider(id, why);
        EXPECT_EQ(why.empty(), passes);
        return passes;
    };
    // The hours 10*2 wrap round the end of the day: 11 and 1 lie inside, 5 outside. Once variable
    // 3001 is -1, row 1 lets the player pass at 5 too.
    EXPECT_TRUE(pass(1, 2, 11));
    EXPECT_TRUE(pass(1, 2, 1));
    EXPECT_FALSE(pass(1, 2, 5));
    EXPECT_FALSE(pass(1, 1, 11));
    EXPECT_FALSE(pass(1, 0, 11));
    EXPECT_TRUE(pass(1, -1, 5));
    // Row 2 holds to its hours when the variable is 2; at 1 the player passes even at 5.
    EXPECT_TRUE(pass(2, 1, 5));
    EXPECT_FALSE(pass(2, 2, 5));
    EXPECT_TRUE(pass(2, 2, 11));
    // Row 3 names no quest, so only the hours 2*5 count, the start included and the end not. Row 4
    // has no hours and stays shut; id 9 has no row and bars nobody.
    EXPECT_TRUE(pass(3, 0, 2));
    EXPECT_FALSE(pass(3, 0, 5));
    EXPECT_FALSE(pass(4, 2, 0));
    EXPECT_TRUE(pass(9, 0, 0));
}

/*
 * Checks values that are built from six layers and a final sum, in whole, hidden, float and switch
 * form, and the similar pairs of Element. It covers adding and scaling, the wire and stream
 * formats, and how the hidden form keeps numbers out of plain memory.
 */
#include "PellorEngine/DataWeight.h"

#include <gtest/gtest.h>

// Six layers and the final value make seven fields: 7 * 4 = 28 bytes for numbers and 7 for
// switches.
static_assert(wire_size<DataWeight::SStoreIntData> == 28 && wire_size<DataWeight::SStoreFloatData> == 28);
static_assert(wire_size<DataWeight::SBoolStoreData> == 7 && wire_size<DataWeight::Element> == 48);

template <typename Data>
class DataWeightTest : public testing::Test {};
using WholeNumbers = testing::Types<DataWeight::SSignedStoreData, DataWeight::SStoreIntData>;
TYPED_TEST_SUITE(DataWeightTest, WholeNumbers);

TYPED_TEST(DataWeightTest, CutsEachLayerBeforeItSums) {
    const TypeParam data{1, 2, 3, 4, 5, 6};
    EXPECT_EQ(data.GetFinalVal(), 21);
    // GetFinalVal works the sum out without storing it.
    EXPECT_EQ(data.final, 0);
    const TypeParam half = data * 0.5f;
    EXPECT_EQ(half.item_extra, 1);
    EXPECT_EQ(half.auras_extra, 3);
    // Each layer is halved and cut first: 0 + 1 + 1 + 2 + 2 + 3 = 9, where half of the sum 21
    // would give 10.
    EXPECT_EQ(half.final, 9);
    EXPECT_EQ((data + half).final, 30);
    EXPECT_EQ((data + half).skill_extra, 6);
    // The sum wraps round on overflow instead of stopping at the largest number.
    EXPECT_EQ((TypeParam{INT32_MAX, 1}.GetFinalVal()), INT32_MIN);
}

TEST(DataWeight, HidesNumbersFromTheMemory) {
    DataWeight::SStoreIntData data;
    EXPECT_EQ(data.GetFinalVal(), 0);
    const std::int32_t value = -123456789;
    data.skill_extra = value;
    EXPECT_EQ(data.skill_extra, value);
    const auto before = std::string(reinterpret_cast<const char*>(&data), sizeof data);
    EXPECT_EQ(before.find(std::string(reinterpret_cast<const char*>(&value), 4)), std::string::npos);
    // Writing the same value again changes the stored bytes, so two equal values can't be compared
    // by their memory.
    data.skill_extra = value;
    EXPECT_NE(before, std::string(reinterpret_cast<const char*>(&data), sizeof data));
}

TEST(DataWeight, TravelsInMessages) {
    const DataWeight::SStoreIntData sent{1, -2, 3, 4, 5, 6, 7};
    Bytes bytes;
    detail::Write(sent, bytes);
    EXPECT_EQ(bytes.size(), 28u);
    // Bytes 4 to 7 are the second field, -2 with the lowest byte first. The message carries the
    // plain number, not the hidden form.
    EXPECT_EQ((Bytes{bytes.begin() + 4, bytes.begin() + 8}), (Bytes{254, 255, 255, 255}));
    DataWeight::SStoreIntData received;
    MessageReader in(bytes);
    detail::Read(in, received);
    EXPECT_EQ(received.item_extra, -2);
    EXPECT_EQ(received.final, 7);
}

TEST(DataWeight, StoresLayersWithoutTheirSum) {
    StreamWrapper out;
    DataWeight::SSignedStoreData data{1, 2, 3, 4, 5, 6, 7};
    out(data);
    // Six layers of 4 bytes; the final value is left out, and reading leaves the old one (99) in
    // place until it is worked out again.
    EXPECT_EQ(out.Written().size(), 24u);
    StreamWrapper in(out.Written());
    DataWeight::SSignedStoreData read{.final = 99};
    in(read);
    EXPECT_EQ(read.auras_extra, 6);
    EXPECT_EQ(read.final, 99);
}

TEST(DataWeight, JoinsSwitchesAndFloats) {
    EXPECT_TRUE((DataWeight::SBoolStoreData{true} + DataWeight::SBoolStoreData{.auras_extra = true}).final);
    EXPECT_FALSE(DataWeight::SBoolStoreData{}.GetFinalVal());
    EXPECT_EQ((DataWeight::SStoreFloatData{0.1f, 0.2f}.GetFinalVal()), 0.1f + 0.2f);
    EXPECT_EQ((DataWeight::SStoreFloatData{1, 2} * 0.25f).final, 0.75f);
}

TEST(DataWeight, ElementsDontFallBelowZeroUnlessScaled) {
    DataWeight::Element element{.item_stAtt = -8, .item_stDef = 4, .auras_stAtt = 3};
    element.UpdateFinal_Att();
    // -8 + 3 is -5, which the update raises to 0. Scaling skips that limit and keeps -5.
    EXPECT_EQ(element.final_Att, 0);
    EXPECT_EQ(element.GetFinal_Def(), 4);
    EXPECT_EQ((element * 1.0f).final_Att, -5);
    // 4000000000 doesn't fit into 32 bits and wraps: 4000000000 - 4294967296 = -294967296.
    EXPECT_EQ((DataWeight::Element{.item_stAtt = 2000000000, .exec_stAtt = 2000000000} * 1.0f).final_Att,
              -294967296);
    element.ClearAtt();
    EXPECT_EQ((element * 2.0f).final_Att, 0);
    EXPECT_EQ((element * 2.0f).final_Def, 8);
}

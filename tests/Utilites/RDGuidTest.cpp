/*
 * Checks an id of two halves on its way to text and back, and into the stream, where the lowest
 * byte goes first.
 */
#include "Utilites/RDGuid.h"

#include <gtest/gtest.h>

#include "Utilites/StreamWrapper.h"

TEST(RDGuid, ReadsItsText) {
    const RDGuid id{0x0123456789ABCDEF, 0xFEDCBA9876543210};
    EXPECT_EQ(id.ToString(), "0123456789abcdef-fedcba9876543210");
    EXPECT_EQ(RDGuid::Parse(id.ToString()), id);
    EXPECT_EQ(RDGuid::Parse("01234567-89AB-CDEF-FEDC-BA9876543210 more"), id);
    // Nothing at all, 31 digits instead of 32, and a letter beyond f.
    for (std::string_view bad : {"", "0123456789abcdef-fedcba987654321", "0123456789abcdefgedcba9876543210"})
        EXPECT_EQ(RDGuid::Parse(bad), std::nullopt);
    EXPECT_FALSE(RDGuid::RandomGenerate() == RDGuid::RandomGenerate());

    StreamWrapper stream;
    stream.Write<RDGuid>({1, 0});
    EXPECT_EQ(stream.Written(), (Bytes{1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}));
}

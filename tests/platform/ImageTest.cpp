/*
 * Writes a tiny picture as PNG and in the packed form, reads both back through the same function,
 * and checks that damaged bytes give no picture and one error with the file's name.
 */
#include "platform/draw/Image.h"

#include <gtest/gtest.h>

#include "platform/Log.h"

TEST(PictureFiles, GiveWhatWasPutIn) {
    const Image image{2, 1, {1, 2, 3, 4, 250, 251, 252, 253}};
    for (const Bytes& file : {EncodePng(image), PackPicture(image)}) {
        const auto read = ReadPicture(file, "a");
        ASSERT_TRUE(read);
        EXPECT_EQ(read->width, 2);
        EXPECT_EQ(read->pixels, image.pixels);
        EXPECT_EQ(SizeOfPicture(file, "a"), std::pair(2, 1));
    }
}

TEST(PictureFiles, DamagedOnesAreRefusedByName) {
    const Image image{2, 1, {1, 2, 3, 4, 250, 251, 252, 253}};
    const Bytes png = EncodePng(image), packed = PackPicture(image);
    Bytes huge = packed, cut = packed;
    // The low byte of the width stays 2, so it becomes 2 + 0x10 * 256 = 4098, far more than the
    // pixels that follow.
    huge[5] = 0x10;  // 4098 pixels wide
    huge[9] = 0x10;
    cut.pop_back();
    for (const Bytes& file : {Bytes(), Bytes(png.begin(), png.begin() + 40), huge, cut}) {
        LogCapture log;
        EXPECT_FALSE(ReadPicture(file, "cup.png"));
        EXPECT_EQ(log.Count(LogLevel::Error, "cup.png: no picture"), 1);
    }
}

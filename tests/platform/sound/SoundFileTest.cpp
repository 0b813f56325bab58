/*
 * Checks how SoundFile decodes Ogg data held in memory. Each test saves samples into a temporary
 * folder, reads the file back as bytes and hands them over in a shared buffer. One test follows
 * the reading position through a good file, the other feeds in bytes that have to be refused or
 * survived.
 */
#include "platform/sound/SoundFile.h"

#include <gtest/gtest.h>

#include "platform/io/Files.h"
#include "support/TemporaryFolder.h"
#include "support/Tone.h"

TEST(SoundFile, ReadsInPiecesAndBeginsAnewInALoop) {
    const TemporaryFolder folder;
    std::vector<float> samples(8000, 0.25f);
    std::fill_n(samples.begin(), 4000, -0.5f);
    ASSERT_TRUE(SaveOgg(folder / "steps.ogg", samples, 1, 8000));
    const auto bytes = std::make_shared<const Bytes>(ReadFile(folder / "steps.ogg").value());
    SoundFile file(bytes);
    ASSERT_TRUE(file.Ok());
    EXPECT_EQ(file.Channels(), 1);
    EXPECT_EQ(file.Rate(), 8000);
    EXPECT_DOUBLE_EQ(file.Seconds(), 1);

    // The reads depend on each other: one second holds 8000 samples, so 0.75 takes 6000, then the
    // 2000 left, then none.
    EXPECT_EQ(file.Read(0.75).size(), 6000u);
    EXPECT_EQ(file.Read(0.75).size(), 2000u);
    EXPECT_EQ(file.Read(0.75).size(), 0u);
    // Starting from the end, 18000 samples are two whole passes and 2000 of a third; 10000 is thus
    // sample 2000 again.
    const std::vector<float> looped = file.Read(2.25, true);
    ASSERT_EQ(looped.size(), 18000u);
    for (const auto& [at, expected] : {std::pair(2000, -0.5f), {6000, 0.25f}, {10000, -0.5f}, {17000, -0.5f}})
        EXPECT_NEAR(looped[static_cast<std::size_t>(at)], expected, 0.1f) << at;
}

TEST(SoundFile, RefusesWhatIsNoSound) {
    const TemporaryFolder folder;
    ASSERT_TRUE(SaveOgg(folder / "tone.ogg", Tone(0.2), 2, kToneRate));
    const Bytes whole = ReadFile(folder / "tone.ogg").value();
    const auto ok = [](const Bytes& bytes) { return SoundFile(std::make_shared<const Bytes>(bytes)).Ok(); };
    EXPECT_TRUE(ok(whole));
    EXPECT_FALSE(ok({}));
    EXPECT_FALSE(ok(Bytes(1000, 7)));
    EXPECT_FALSE(ok(Bytes(whole.begin(), whole.begin() + 100)));
    ASSERT_TRUE(SaveOgg(folder / "surround.ogg", std::vector<float>(6000), 6, kToneRate));
    EXPECT_FALSE(ok(ReadFile(folder / "surround.ogg").value()));

    // One that breaks off or is damaged inside plays as far as it goes.
    for (std::size_t at = 200; at < whole.size(); at += 97) {
        Bytes damaged = whole;
        // Flips four bits, so the byte differs whatever it was.
        damaged[at] ^= 0x55;
        const Bytes cut(whole.begin(), whole.begin() + static_cast<std::ptrdiff_t>(at));
        for (const Bytes& bytes : {damaged, cut}) {
            SoundFile file(std::make_shared<const Bytes>(bytes));
            EXPECT_TRUE(!file.Ok() || file.Read(1, true).size() <= 2 * kToneRate) << at;
        }
    }
}

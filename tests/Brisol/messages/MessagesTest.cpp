/*
 * Runs the same checks over every message the other test files have listed, so a new message gets
 * them without a test of its own. Each case can write a filled body, or read given bytes and write
 * them again, and an empty result means the bytes were refused. The lists must be linked into the
 * same program, or their messages go unchecked.
 */
#include <gtest/gtest.h>

#include <map>
#include <random>
#include <set>

#include "Brisol/messages/MessageTypes.h"
#include "support/MessageChecks.h"

// Over the messages of all other files of this folder.

namespace {

TEST(MessagesTest, EveryFieldComesBack) {
    for (const MessageCase& message : MessageCases()) {
        const Bytes body = message.write(nullptr);
        const ByteView view(body);
        // message.size is the smallest body, without the header; lists with entries make it
        // longer.
        EXPECT_GE(body.size(), message.size) << message.name;
        EXPECT_EQ(message.write(&view), body) << message.name;
    }
}

TEST(MessagesTest, ShortBodiesAreRefused) {
    for (const MessageCase& message : MessageCases()) {
        const Bytes body = message.write(nullptr);
        // Tries about twenty lengths of a long message and each length of one below 40 bytes. The
        // lower limit of 1 keeps the loop moving.
        const std::size_t step = std::max<std::size_t>(message.size / 20, 1);
        for (std::size_t size = 0; size < message.size; size += step) {
            const ByteView view = ByteView(body).first(size);
            EXPECT_TRUE(message.write(&view).empty()) << message.name << " " << size;
        }
    }
}

TEST(MessagesTest, AnyBytesAreReadOrRefused) {
    // The fixed seed gives the same bytes on each run, so a failure can be repeated.
    std::mt19937 random(1);
    Bytes noise(70000);
    for (std::uint8_t& byte : noise) byte = static_cast<std::uint8_t>(random());
    for (const MessageCase& message : MessageCases()) {
        for (int i = 0; i < 5; ++i) {
            // The start is at most 2999 and the length at most 65000, so the view ends before the
            // 70000 bytes do. The 200 extra bytes leave room for some list entries.
            const ByteView body =
                ByteView(noise).subspan(random() % 3000, std::min(message.size + 200, 65000ul));
            const Bytes again = message.write(&body);
            EXPECT_TRUE(again.empty() || again.size() >= message.size) << message.name;
        }
    }
}

TEST(MessagesTest, LengthWithThreeEntries) {
    // Maps a message type to its body length once its lists hold three entries. Types not named
    // here must come out at exactly message.size.
    const std::map<int, std::size_t> kLengths = {
        {1008, 1114}, {2025, 11},  {2127, 5},  {2696, 7},  {2040, 57},   {2043, 131},
        {2044, 162},  {2053, 221}, {2071, 16}, {2072, 17}, {2295, 3333}, {2652, 278},
        {2874, 242},  {2932, 271}, {2952, 38}, {2953, 37}, {2982, 150},  {2999, 208}};
    for (const MessageCase& message : MessageCases()) {
        const auto length = kLengths.find(message.type);
        EXPECT_EQ(message.write(nullptr).size(), length == kLengths.end() ? message.size : length->second)
            << message.name;
    }
}

// The position types come only inside a pack of positions, so they need no message of their own. Some
// messages can't be made any more.
TEST(MessagesTest, EveryTypeHasItsMessage) {
    const std::set<int> kPositions = {1057, 1058, 1059, 1060, 1089, 1090, 1091, 1097, 1098};
    std::set<int> types = kPositions;
    for (const MessageCase& message : MessageCases()) {
        // Type 0 may come many times and isn't recorded. Any other number must be new, and the
        // position types count as taken from the start.
        const bool isNew = message.type == 0 || types.insert(message.type).second;
        EXPECT_TRUE(isNew) << message.name;
    }
    for (const MessageTypes& known : kMessageTypes)
        for (int type = known.first; type <= known.last; ++type) EXPECT_TRUE(types.count(type)) << type;
}

}  // namespace

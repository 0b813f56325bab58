/*
 * Sends a record with nested members through the stream and back, then gives the stream data that
 * is cut short, has impossible lengths or is asked for places outside it. Point and Record show
 * the pattern: one Transfer names the members in order and serves both writing and reading.
 */
#include "Utilites/StreamWrapper.h"

#include <gtest/gtest.h>

namespace {
enum class Mode : std::uint16_t { None, Soft = 0x102 };

struct Point {
    Vec2 vCenter{};
    std::uint8_t type = 0;
    void Transfer(StreamWrapper& stream) { stream(vCenter, type); }
};

struct Record {
    bool fog = false;
    Mode mode = Mode::None;
    std::int64_t id = 0;
    std::string name;
    Color color{0, 0, 0, 0};
    Quat rotation{0, 0, 0, 0};
    std::vector<Point> points;
    void Transfer(StreamWrapper& stream) { stream(fog, mode, id, name, color, rotation, points); }
};
}  // namespace

TEST(StreamWrapper, WritesWhatItReads) {
    Record record{true, Mode::Soft, -2, "a山", {1, 2, 3, 4}, Quat(4, 1, 2, 3), {{{5, 6}, 7}, {{8, 9}, 10}}};
    StreamWrapper out;
    out(record);
    const Bytes& bytes = out.Written();
    // The text takes 4 bytes for its length and 4 for itself, as 山 has three in UTF-8; each point
    // takes 9.
    ASSERT_EQ(bytes.size(), 1u + 2 + 8 + 4 + 4 + 16 + 16 + 4 + 2 * 9);
    EXPECT_EQ((Bytes{bytes.begin(), bytes.begin() + 15}),
              (Bytes{1, 2, 1, 254, 255, 255, 255, 255, 255, 255, 255, 4, 0, 0, 0}));
    // The rotation starts after 1 + 2 + 8 + 4 + 4 + 16 = 35 bytes. Quat takes w first, the stream
    // writes it last.
    Reader rotation(ByteView(bytes).subspan(35));
    for (const float part : {1, 2, 3, 4}) EXPECT_EQ(rotation.Get<float>(), part);

    StreamWrapper in(bytes);
    const auto copy = in.Read<Record>();
    EXPECT_TRUE(in.Ok());
    EXPECT_EQ(in.Left(), 0u);
    EXPECT_EQ(copy.mode, Mode::Soft);
    EXPECT_EQ(copy.name, "a山");
    EXPECT_EQ(copy.color, record.color);
    EXPECT_EQ(copy.rotation, record.rotation);
    ASSERT_EQ(copy.points.size(), 2u);
    EXPECT_EQ(copy.points[1].type, 10);

    for (std::size_t size = 0; size < bytes.size(); ++size) {
        StreamWrapper cut(ByteView(bytes).first(size));
        cut.Read<Record>();
        EXPECT_FALSE(cut.Ok()) << size;
    }
}

TEST(StreamWrapper, TrustsNoCount) {
    // The length is -5, lowest byte first: it reads as empty text, and 7 is left for the bool.
    const Bytes negative = {251, 255, 255, 255, 7};
    StreamWrapper in(negative);
    EXPECT_EQ(in.Read<std::string>(), "");
    EXPECT_TRUE(in.Read<bool>());
    EXPECT_TRUE(in.Ok());

    const Bytes huge = {255, 255, 255, 127, 1, 2};
    StreamWrapper text(huge), list(huge);
    EXPECT_EQ(text.Read<std::string>(), "");
    EXPECT_FALSE(text.Ok());
    EXPECT_LE(list.Read<std::vector<std::uint16_t>>().size(), 1u);
    EXPECT_FALSE(list.Ok());
}

TEST(StreamWrapper, GoesToAPlaceOnlyWhereThereIsOne) {
    const Bytes bytes = {10, 11, 12, 13};
    StreamWrapper in(bytes);
    // 4 is just behind the last byte, so the place stays 0.
    in.Offset(4);
    EXPECT_EQ(in.GetOffset(), 0u);
    in.Offset(3);
    EXPECT_EQ(in.Read<std::uint8_t>(), 13);
    EXPECT_EQ(in.GetBytes(1, 2).size(), 2u);
    EXPECT_EQ(in.GetOffset(), 3u);
    EXPECT_TRUE(in.GetBytes(2, 3).empty() && in.GetBytes(0, 0).empty());
    EXPECT_EQ(in.GetOffset(), 3u);
}

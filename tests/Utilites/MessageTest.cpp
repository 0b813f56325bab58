/*
 * Pins down the byte layout of network messages. Small structs stand in for real ones and cover
 * the kinds of field, and Body turns them into bytes without a header. The tests compare those
 * bytes with literal ones, read them back, and try counts, texts and lengths that don't fit.
 */
#include <gtest/gtest.h>

#include "Utilites/net/MsgHeader.h"

namespace {

enum class Kind : std::int16_t { None, Some };

struct Ping {
    static constexpr MsgInfo kMsg{1536};
    std::int32_t m_nTime = 0;
};
static_assert(wire_size<Ping> == 4);

struct Item {
    std::uint16_t id = 65535;
    Bool32 usable{};
    Text<5> name{};
    bool worn = false;
    bool operator==(const Item&) const = default;
};
// 2 + 4 + 5 + 1, with no alignment padding between the fields.
static_assert(wire_size<Item> == 12);

struct EveryField {
    std::int8_t small = 0;
    Kind kind = Kind::None;
    float speed = 0;
    std::array<std::int64_t, 2> keys{};
    ListCount<std::int16_t> count{};
    std::uint8_t between = 0;
    std::array<Item, 2> fixed{};
    CountedList<Item, 3> items{};
    std::int32_t result = 0;
    TailText text{};
    bool operator==(const EveryField&) const = default;
};
// The counted list and the tail text add nothing, as their size differs from message to message.
// The 54 bytes are the least that a body can have.
static_assert(wire_size<EveryField> == 1 + 2 + 4 + 16 + 2 + 1 + 24 + 4);

struct Chat {
    ListCount<std::int32_t> nStringLen{};
    bool bShowTips = true;
    CountedText<8> szString{};
};

struct Pack {
    std::uint8_t nCharNum = 0;
    TailBytes<4> szBuff{};
};

struct HeaderOnly {
    static constexpr MsgInfo kMsg{1005};
};

template <typename T>
Bytes Body(const T& value) {
    Bytes bytes;
    WriteBody(value, bytes);
    return bytes;
}

TEST(MessageTest, HeaderAndBodyOnTheWire) {
    // Little-endian: the whole size 14 + 4 = 18, a zero byte, the object (-1 unless given), the
    // type 1536 = 0x0600, another zero byte, the server (-1 unless given), then the body.
    EXPECT_EQ(WriteMessage(Ping{.m_nTime = 1000}),
              (Bytes{0x12, 0, 0, 0, 0, 0xff, 0xff, 0x00, 0x06, 0, 0xff, 0xff, 0xff, 0xff, 0xe8, 3, 0, 0}));
    EXPECT_EQ(WriteMessage(HeaderOnly{}, {.object = 0x1234, .server = 7}),
              (Bytes{14, 0, 0, 0, 0, 0x34, 0x12, 0xed, 0x03, 0, 7, 0, 0, 0}));
}

TEST(MessageTest, TextFields) {
    const auto written = []<std::size_t Width>(std::string text, Text<Width> field) {
        field = std::move(text);
        return std::string(AsText(Body(field)));
    };
    using namespace std::string_literals;
    EXPECT_EQ(written("abc", Text<5>()), "abc\0\0"s);
    EXPECT_EQ(written("abc", Text<3>()), "abc");
    EXPECT_EQ(written("abcdef", Text<4>()), "abcd");
    EXPECT_EQ(written("", Text<2>()), "\0\0"s);
    // A text is cut between characters: é needs two bytes and has one, so nothing of it is
    // written. In five bytes only the first of two three-byte characters fits, and zeros fill the
    // rest.
    EXPECT_EQ(written("é", Text<1>()), "\0"s);  // no half characters
    EXPECT_EQ(written("中文", Text<5>()), "中\0\0"s);

    // Reading drops the zeros at the end but keeps one between characters. Broken UTF-8 turns into
    // U+FFFD, also where the field cuts a character short.
    const struct {
        std::string bytes, text;
    } kRead[] = {
        {"abc\0\0"s, "abc"},
        {"abcde", "abcde"},
        {"a\0b\0\0"s, "a\0b"s},
        {"\0\0\0\0\0"s, ""},
        {"ab\xc3\0\0"s, "ab\ufffd"},
        {"\xff"
         "a\xe4\xb8z"s,
         "\ufffda\ufffdz"},
        {"中\xe4\xb8"s, "中\ufffd"},
    };
    for (const auto& [bytes, text] : kRead) {
        Text<5> field;
        EXPECT_TRUE(ReadBody(AsBytes(bytes), field));
        EXPECT_EQ(field, text);
    }
}

TEST(MessageTest, EveryFieldComesBack) {
    const EveryField sent{.small = -3,
                          .kind = Kind::Some,
                          .speed = 1.5f,
                          .keys = {1, -2},
                          .count = 2,
                          .between = 9,
                          .fixed = {Item{1, true, "sword", true}, Item{}},
                          .items = {Item{2, false, "bow", false}, Item{3, true, "", true}},
                          .result = 5,
                          .text = "to the end"};
    const Bytes body = Body(sent);
    // 54 + 2 * 12 + 10 = 88: the list takes only its two entries, and the tail text has no
    // terminator.
    EXPECT_EQ(body.size(), wire_size<EveryField> + 2 * wire_size<Item> + 10);
    EveryField read;
    EXPECT_TRUE(ReadBody(body, read));
    EXPECT_EQ(read, sent);
}

TEST(MessageTest, AnyNonZeroIsTrue) {
    // The 1 is in the second byte of usable, so all four bytes must be looked at and not just the
    // lowest.
    const Bytes body{0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 2};
    Item item;
    EXPECT_TRUE(ReadBody(body, item));
    EXPECT_TRUE(item.usable);
    EXPECT_TRUE(item.worn);
}

TEST(MessageTest, ListsHoldWhatTheCountSaysAndTheirRoomAllows) {
    // A negative count means an empty list, and 200 is held to the room for 3. The 77 after the
    // list shows that reading went on at the right place.
    const struct {
        std::int16_t count;
        std::size_t entries;
    } kCases[] = {{0, 0}, {-5, 0}, {2, 2}, {3, 3}, {200, 3}};
    for (const auto& [count, entries] : kCases) {
        EveryField sent{.count = count, .result = 77};
        sent.items.resize(entries);
        EveryField read;
        EXPECT_TRUE(ReadBody(Body(sent), read));
        EXPECT_EQ(read.items.size(), entries);
        EXPECT_EQ(read.result, 77);
    }
}

TEST(MessageTest, TextWithItsOwnLengthIsWrittenAtFullWidth) {
    EXPECT_EQ(Body(Chat{.nStringLen = 3, .szString = "#a"}),
              (Bytes{3, 0, 0, 0, 1, '#', 'a', 0, 0, 0, 0, 0, 0}));
    Chat read;
    // Writing fills all 8 bytes, but reading takes only as many as nStringLen says, here 3 with
    // the closing zero. A length of 4 runs past the end and is refused.
    EXPECT_TRUE(ReadBody(Bytes{3, 0, 0, 0, 1, '#', 'a', 0}, read));
    EXPECT_EQ(read.szString, "#a");
    EXPECT_FALSE(ReadBody(Bytes{4, 0, 0, 0, 1, '#', 'a', 0}, read));
}

TEST(MessageTest, ShortAndOverlongBodiesAreRefused) {
    // The tail text is empty, so the body ends with a fixed field and each shorter one lacks part
    // of something required.
    EveryField sent{.count = 3};
    sent.items.resize(3);
    const Bytes body = Body(sent);
    for (std::size_t size = 0; size < body.size(); ++size) {
        EveryField read;
        EXPECT_FALSE(ReadBody(ByteView(body).first(size), read)) << size;
    }
    Pack pack;
    EXPECT_TRUE(ReadBody(Bytes{1, 2, 3, 4, 5}, pack));
    EXPECT_EQ(pack.szBuff, (Bytes{2, 3, 4, 5}));
    // The tail has room for 4 bytes, and a fifth makes the body too long.
    EXPECT_FALSE(ReadBody(Bytes{1, 2, 3, 4, 5, 6}, pack));
}

}  // namespace

#pragma once
#include <algorithm>
#include <array>
#include <cstdint>
#include <cstring>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "Utilites/net/Members.h"
#include "platform/Reader.h"

// Messages and their records are plain structs. Their members, in order, are the fields on the wire, with no
// gaps between them; length, reading and writing follow from them:
//     struct MsgEnterWorld {
//         static constexpr MsgInfo kMsg{1541};
//         std::int16_t stWhichSlot = 0;
//         std::uint32_t dwCharacterID = 0;
//         std::uint32_t dwEnterWorldTime = 0;
//     };
//     static_assert(wire_size<MsgEnterWorld> == 10);
// Members are numbers, enumerations with a fixed width, bool (one byte), other such structs, std::array of
// any of these, and the field types below. Each has an initialiser, `{}` at least, so that a sender names
// only the fields that it sets: MsgEnterWorld{.dwCharacterID = id}.

/// What every message says about itself, as `static constexpr MsgInfo kMsg`.
struct MsgInfo {
    std::int16_t type;
    bool bareAnswer = false;  // the server sends it as a header alone; all fields have their defaults then
};

/// How a type lies on the wire. A class that names its own as `static constexpr WireLayout kWire` and has
/// Load and Store (or Read and Write, where its length varies) can be a field, like those below.
struct WireLayout {
    std::size_t size;    // in bytes, lists and other parts of variable length left out
    bool fixed = true;   // every value takes `size` bytes
    bool plain = false;  // memory holds the same bytes as the wire
};

/// Reads a message body; a list finds here how long it is.
struct MessageReader : Reader {
    using Reader::Reader;
    std::size_t listCount = 0;
};

/// A text field: UTF-8, filled up with zeros. Reading drops the zeros at the end and turns invalid bytes into
/// the replacement character; writing cuts a text that is longer than the field, between two characters.
void LoadText(ByteView field, std::string& text);
void StoreText(std::string_view text, std::span<std::uint8_t> field);

/// UTF-8 text in a field of fixed width.
template <std::size_t Width>
struct Text : std::string {
    static constexpr WireLayout kWire{Width};
    using std::string::string;
    using std::string::operator=;
    Text(std::string text) : std::string(std::move(text)) {}
    void Load(const std::uint8_t* from) { LoadText({from, Width}, *this); }
    void Store(std::uint8_t* to) const { StoreText(*this, {to, Width}); }
};

/// A truth value that travels as a 32-bit number.
struct Bool32 {
    static constexpr WireLayout kWire{4};
    bool value = false;
    Bool32(bool b = false) : value(b) {}
    operator bool() const { return value; }
    void Load(const std::uint8_t* from) { value = from[0] | from[1] | from[2] | from[3]; }
    void Store(std::uint8_t* to) const { to[0] = value, to[1] = to[2] = to[3] = 0; }
};

/// How many entries the next CountedList, or how many bytes the next CountedText has. Other fields may lie
/// between them. Whoever sends the message sets it.
template <typename Integer>
struct ListCount {
    static constexpr WireLayout kWire{sizeof(Integer), false};
    Integer value = 0;
    ListCount(Integer count = 0) : value(count) {}
    operator Integer() const { return value; }
    void Read(MessageReader& in) {
        value = in.Get<Integer>();
        in.listCount = value > 0 ? static_cast<std::size_t>(value) : 0;
    }
    void Write(Bytes& out) const { Writer(out).Put(value); }
};

/// As many entries as the ListCount before it says, but at most Max.
template <typename T, std::size_t Max>
struct CountedList : std::vector<T> {
    static constexpr WireLayout kWire{0, false};
    using std::vector<T>::vector;
    void Read(MessageReader& in);
    void Write(Bytes& out) const;
};

/// Text that is read with the length in the ListCount before it, but always written Width bytes wide.
template <std::size_t Width>
struct CountedText : std::string {
    static constexpr WireLayout kWire{0, false};
    using std::string::string;
    using std::string::operator=;
    void Read(MessageReader& in) { LoadText(in.Take(in.listCount), *this); }
    void Write(Bytes& out) const {
        out.resize(out.size() + Width);
        StoreText(*this, std::span(out).last(Width));
    }
};

/// Text up to the end of the message.
struct TailText : std::string {
    static constexpr WireLayout kWire{0, false};
    using std::string::string;
    using std::string::operator=;
    void Read(MessageReader& in) { LoadText(in.Take(in.Left()), *this); }
    void Write(Bytes& out) const { Writer(out).PutBytes(AsBytes(*this)); }
};

/// Bytes up to the end of the message, which is refused when there are more than Max.
template <std::size_t Max>
struct TailBytes : Bytes {
    static constexpr WireLayout kWire{0, false};
    using Bytes::Bytes;
    void Read(MessageReader& in) {
        if (in.Left() > Max) return in.Fail();
        const ByteView bytes = in.Take(in.Left());
        assign(bytes.begin(), bytes.end());
    }
    void Write(Bytes& out) const { Writer(out).PutBytes(*this); }
};

namespace detail {

template <typename T>
constexpr WireLayout MakeLayout();
template <typename T>
inline constexpr WireLayout kLayout = MakeLayout<T>();

template <typename T>
inline constexpr bool kIsArray = false;
template <typename T, std::size_t Size>
inline constexpr bool kIsArray<std::array<T, Size>> = true;

template <typename... Members>
struct SumOfLayouts {
    static constexpr WireLayout kSum{(0 + ... + kLayout<Members>.size),
                                     (true && ... && kLayout<Members>.fixed),
                                     (true && ... && kLayout<Members>.plain)};
};

template <typename T>
constexpr WireLayout MakeLayout() {
    if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
        return {sizeof(T), true, !std::is_same_v<T, bool>};
    } else if constexpr (requires { T::kWire; }) {
        return T::kWire;
    } else if constexpr (kIsArray<T>) {
        constexpr WireLayout kElement = kLayout<typename T::value_type>;
        static_assert(kElement.fixed);
        return {std::tuple_size_v<T> * kElement.size, true, kElement.plain};
    } else {
        constexpr auto kAdd = []<typename... Members>(Members&...) { return SumOfLayouts<Members...>(); };
        constexpr WireLayout kSum = decltype(VisitMembers(std::declval<T&>(), kAdd))::kSum;
        return {kSum.size, kSum.fixed, kSum.plain && kSum.size == sizeof(T)};
    }
}

template <typename T>
void LoadMembers(const std::uint8_t* from, T& value);
template <typename T>
void StoreMembers(const T& value, std::uint8_t* to);

template <typename T>
void Load(const std::uint8_t* from, T& value) {
    if constexpr (kLayout<T>.plain) {
        std::memcpy(&value, from, sizeof(T));
    } else if constexpr (std::is_same_v<T, bool>) {
        value = *from != 0;
    } else if constexpr (requires { T::kWire; }) {
        value.Load(from);
    } else if constexpr (kIsArray<T>) {
        for (auto& element : value) {
            Load(from, element);
            from += kLayout<typename T::value_type>.size;
        }
    } else {
        LoadMembers(from, value);
    }
}

/// Apart, so that a record is compiled once and not again in every message that holds it.
template <typename T>
[[gnu::noinline]] void LoadMembers(const std::uint8_t* from, T& value) {
    VisitMembers(value, [from](auto&... members) mutable {
        ((Load(from, members), from += kLayout<std::remove_reference_t<decltype(members)>>.size), ...);
    });
}

template <typename T>
void Store(const T& value, std::uint8_t* to) {
    if constexpr (kLayout<T>.plain || std::is_same_v<T, bool>) {
        std::memcpy(to, &value, sizeof(T));
    } else if constexpr (requires { T::kWire; }) {
        value.Store(to);
    } else if constexpr (kIsArray<T>) {
        for (const auto& element : value) {
            Store(element, to);
            to += kLayout<typename T::value_type>.size;
        }
    } else {
        StoreMembers(value, to);
    }
}

template <typename T>
[[gnu::noinline]] void StoreMembers(const T& value, std::uint8_t* to) {
    VisitMembers(value, [to](const auto&... members) mutable {
        ((Store(members, to), to += kLayout<std::remove_cvref_t<decltype(members)>>.size), ...);
    });
}

template <typename T>
void Read(MessageReader& in, T& value) {
    if constexpr (kLayout<T>.fixed) {
        const ByteView bytes = in.Take(kLayout<T>.size);
        if (!bytes.empty()) Load(bytes.data(), value);
    } else if constexpr (requires { T::kWire; }) {
        value.Read(in);
    } else {
        VisitMembers(value, [&in](auto&... members) { (Read(in, members), ...); });
    }
}

template <typename T>
void Write(const T& value, Bytes& out) {
    if constexpr (kLayout<T>.fixed) {
        const std::size_t before = out.size();
        out.resize(before + kLayout<T>.size);
        Store(value, out.data() + before);
    } else if constexpr (requires { T::kWire; }) {
        value.Write(out);
    } else {
        VisitMembers(value, [&out](const auto&... members) { (Write(members, out), ...); });
    }
}

}  // namespace detail

/// Bytes that a record or a message body takes on the wire; lists and other variable parts count as empty.
template <typename T>
inline constexpr std::size_t wire_size = detail::kLayout<T>.size;

/// Fills the message from its body. False when the body is too short: then the message must not be used.
/// Bytes after the last field are left alone.
template <typename T>
bool ReadBody(ByteView body, T& message) {
    MessageReader in(body);
    detail::Read(in, message);
    return in.Ok();
}

/// Appends the message's body.
template <typename T>
void WriteBody(const T& message, Bytes& out) {
    detail::Write(message, out);
}

template <typename T, std::size_t Max>
void CountedList<T, Max>::Read(MessageReader& in) {
    static_assert(detail::kLayout<T>.fixed);
    const std::size_t count = std::min(in.listCount, Max);
    const ByteView bytes = in.Take(count * wire_size<T>);
    this->clear();
    this->resize(in.Ok() ? count : 0);
    for (std::size_t i = 0; i < this->size(); ++i) detail::Load(bytes.data() + i * wire_size<T>, (*this)[i]);
}
template <typename T, std::size_t Max>
void CountedList<T, Max>::Write(Bytes& out) const {
    for (const T& entry : *this) detail::Write(entry, out);
}

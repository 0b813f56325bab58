#pragma once
#include <bit>
#include <cstdint>
#include <cstring>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

using Bytes = std::vector<std::uint8_t>;
using ByteView = std::span<const std::uint8_t>;

inline ByteView AsBytes(std::string_view text) {
    return {reinterpret_cast<const std::uint8_t*>(text.data()), text.size()};
}
inline std::string_view AsText(ByteView bytes) {
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

static_assert(std::endian::native == std::endian::little, "files and messages are little-endian");

/// Reads little-endian values from bytes that came from outside. It knows its end: a read past it gives
/// zero (or no bytes), moves to the end and marks the whole as bad. Test Ok() once, after reading.
class Reader {
public:
    Reader() = default;
    explicit Reader(ByteView bytes) : m_bytes(bytes) {}

    template <typename T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T> T Get() {
        T value{};
        const ByteView bytes = Take(sizeof(T));
        if constexpr (std::is_same_v<T, bool>) {
            value = !bytes.empty() && bytes[0] != 0;
        } else {
            if (!bytes.empty()) std::memcpy(&value, bytes.data(), sizeof(T));
        }
        return value;
    }

    /// The next `count` bytes, or none when fewer are left.
    ByteView Take(std::size_t count) {
        if (count > Left()) {
            Fail();
            return {};
        }
        const ByteView bytes = m_bytes.subspan(m_position, count);
        m_position += count;
        return bytes;
    }

    std::size_t Left() const { return m_bytes.size() - m_position; }
    std::size_t Position() const { return m_position; }
    bool Ok() const { return m_ok; }
    void Fail() {
        m_ok = false;
        m_position = m_bytes.size();
    }

private:
    ByteView m_bytes;
    std::size_t m_position = 0;
    bool m_ok = true;
};

/// Appends little-endian values to a byte list.
class Writer {
public:
    explicit Writer(Bytes& out) : m_out(out) {}

    template <typename T>
    requires std::is_arithmetic_v<T> || std::is_enum_v<T>
    void Put(T value) {
        const auto* bytes = reinterpret_cast<const std::uint8_t*>(&value);
        m_out.insert(m_out.end(), bytes, bytes + sizeof(T));
    }
    void PutBytes(ByteView bytes) { m_out.insert(m_out.end(), bytes.begin(), bytes.end()); }
    std::size_t Size() const { return m_out.size(); }

private:
    Bytes& m_out;
};

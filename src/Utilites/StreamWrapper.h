#pragma once
#include <map>
#include <string>
#include <type_traits>
#include <vector>

#include "platform/Math.h"
#include "platform/Reader.h"

/// Reads or writes the client's binary files. They are plain runs of little-endian values: a text is its
/// length in bytes as a 32-bit number and then UTF-8, a list the number of its entries and then these, a map
/// the same with each key before its value.
///
/// A record names its fields once, for both directions:
///     void Transfer(StreamWrapper& stream) { stream(m_fFov, m_colBGColor, m_lstPoints); }
///
/// What is read comes from outside: past the end all values are zero and Ok() tells.
class StreamWrapper {
public:
    /// For writing.
    StreamWrapper() = default;
    /// For reading; the bytes must outlive it.
    explicit StreamWrapper(ByteView bytes) : m_bytes(bytes), m_reader(bytes), m_reading(true) {}

    bool IsReading() const { return m_reading; }

    /// Reads or writes the fields one after the other: numbers, enumerations of fixed width, texts, vectors,
    /// rotations, colours, records with a Transfer of their own, and lists and maps of these.
    template <typename... T>
    void operator()(T&... fields) {
        (Field(fields), ...);
    }
    template <typename T>
    T Read() {
        T value{};
        Field(value);
        return value;
    }
    /// Name the type, for it decides how many bytes are written: Write<std::int32_t>(5).
    template <typename T>
    void Write(std::type_identity_t<T> value) {
        Field(value);
    }

    /// Reading: the next bytes as they are, none when fewer are left.
    ByteView Take(std::size_t count) { return m_reader.Take(count); }
    std::size_t Left() const { return m_reader.Left(); }
    std::size_t GetOffset() const { return m_bytes.size() - m_reader.Left(); }
    /// Reading: goes on so many bytes farther on, or back. A place behind the last byte changes nothing.
    void Offset(std::int64_t iOff);
    /// Reading: bytes from a place on, after which reading goes on. None, and no move, for an empty range or
    /// one that passes the end.
    ByteView GetBytes(std::size_t lOffset, std::size_t lLength);
    bool Ok() const { return m_reader.Ok(); }
    /// For a record that can't make sense of what it reads.
    void Fail() { m_reader.Fail(); }

    /// All that was written so far.
    const Bytes& Written() const { return m_written; }

private:
    template <typename T>
    void Field(T& value) {
        if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
            if (m_reading)
                value = m_reader.Get<T>();
            else
                Writer(m_written).Put(value);
        } else {
            value.Transfer(*this);
        }
    }
    template <typename T>
    void Field(std::vector<T>& list) {
        std::int32_t count = static_cast<std::int32_t>(list.size());
        Field(count);
        if (m_reading) {
            // Grows with what is there: the count may promise anything.
            list.clear();
            for (std::int32_t i = 0; i < count && m_reader.Left() > 0; ++i) Field(list.emplace_back());
            if (count > 0 && list.size() < static_cast<std::size_t>(count)) Fail();
        } else {
            for (T& entry : list) Field(entry);
        }
    }
    /// Of a repeated key the first value stays.
    template <typename K, typename V>
    void Field(std::map<K, V>& entries) {
        std::int32_t count = static_cast<std::int32_t>(entries.size());
        Field(count);
        if (m_reading) {
            entries.clear();
            for (; count > 0 && m_reader.Left() > 0; --count) {
                K key = Read<K>();
                entries.try_emplace(std::move(key), Read<V>());
            }
            if (count > 0) Fail();
        } else {
            for (auto& [key, value] : entries) {
                Write<K>(key);
                Field(value);
            }
        }
    }
    void Field(std::string& text);
    void Field(Vec2& v) { (*this)(v.x, v.y); }
    void Field(Vec3& v) { (*this)(v.x, v.y, v.z); }
    void Field(Vec4& v) { (*this)(v.x, v.y, v.z, v.w); }
    void Field(Quat& q) { (*this)(q.x, q.y, q.z, q.w); }
    void Field(Color& c) { (*this)(c.r, c.g, c.b, c.a); }

    ByteView m_bytes;
    Reader m_reader;
    Bytes m_written;
    bool m_reading = false;
};

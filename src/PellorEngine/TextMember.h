#pragma once
#include <bit>
#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>

#include "platform/Math.h"

/// A member of a record that a text fills: the cell of a table or the attribute of a settings file. It knows
/// the member's type and place but not the record's type, so that one function reads the members of all
/// records.
class TextMember {
public:
    enum class Kind : std::uint8_t {
        None,
        Bool,
        Int8,
        Uint8,
        Int16,
        Uint16,
        Int32,
        Uint32,
        Int64,
        Float,
        Text,
        Vector
    };

    constexpr TextMember() = default;
    template <typename Record, typename T>
    explicit TextMember(T Record::*member)
        : m_offset(static_cast<std::uint32_t>(std::bit_cast<std::ptrdiff_t>(member))),
          m_kind(KindOf(static_cast<T*>(nullptr))) {}

    Kind Type() const { return m_kind; }
    /// The same member, where an unsigned 32-bit one is written and read as the signed number with its bits.
    TextMember AsSigned() const {
        TextMember member = *this;
        if (m_kind == Kind::Uint32) member.m_kind = Kind::Int32;
        return member;
    }

    /// Fills the member. A text that is no value of its type gives false and leaves 0, false or no text
    /// there. A vector is three numbers separated by '|'.
    bool Read(void* record, std::string_view text) const;
    /// The member as a text that Read understands.
    std::string Write(const void* record) const;

    template <typename T>
    T& In(void* record) const {
        return *reinterpret_cast<T*>(static_cast<char*>(record) + m_offset);
    }
    template <typename T>
    const T& In(const void* record) const {
        return *reinterpret_cast<const T*>(static_cast<const char*>(record) + m_offset);
    }

private:
    static constexpr Kind KindOf(bool*) { return Kind::Bool; }
    static constexpr Kind KindOf(std::int8_t*) { return Kind::Int8; }
    static constexpr Kind KindOf(std::uint8_t*) { return Kind::Uint8; }
    static constexpr Kind KindOf(std::int16_t*) { return Kind::Int16; }
    static constexpr Kind KindOf(std::uint16_t*) { return Kind::Uint16; }
    static constexpr Kind KindOf(std::int32_t*) { return Kind::Int32; }
    static constexpr Kind KindOf(std::uint32_t*) { return Kind::Uint32; }
    static constexpr Kind KindOf(std::int64_t*) { return Kind::Int64; }
    static constexpr Kind KindOf(float*) { return Kind::Float; }
    static constexpr Kind KindOf(std::string*) { return Kind::Text; }
    static constexpr Kind KindOf(Vec3*) { return Kind::Vector; }

    std::uint32_t m_offset = 0;
    Kind m_kind = Kind::None;
};

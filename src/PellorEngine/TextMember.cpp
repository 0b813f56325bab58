/*
 * Turns the text of one member into its value and back, by a switch over the member's kind. In
 * adds the offset to the record and gives a typed reference, through which the number and vector
 * helpers write. A failed read still overwrites what was there, so a record that is filled again
 * keeps nothing old. Both switches and the KindOf overloads must agree on the type behind a kind,
 * since In casts without a check.
 */
#include "PellorEngine/TextMember.h"

#include "platform/Numbers.h"
#include "platform/Text.h"

namespace {
// The value is set before the result is known to be good: a text that is no number stores T{},
// which is 0, and gives false.
template <typename T>
bool ReadNumber(T& value, std::string_view text) {
    const std::optional<T> number = ParseNumber<T>(text);
    value = number.value_or(T{});
    return number.has_value();
}

// The numbers go into a local first, so that a bad third one can't leave two good ones behind:
// "1|2|x" gives false and the vector stays (0, 0, 0).
bool ReadVector(Vec3& value, std::string_view text) {
    value = Vec3(0);
    const std::vector<std::string_view> pieces = Split(text, '|');
    if (pieces.size() != 3) return false;
    Vec3 read;
    for (int i = 0; i < 3; ++i)
        if (!ReadNumber(read[i], pieces[i])) return false;
    value = read;
    return true;
}
}  // namespace

bool TextMember::Read(void* record, std::string_view text) const {
    switch (m_kind) {
        // A default TextMember belongs to no place in a record, so any text counts as read and
        // nothing is touched.
        case Kind::None:
            return true;
        case Kind::Bool: {
            const std::optional<bool> value = ParseBool(text);
            In<bool>(record) = value.value_or(false);
            return value.has_value();
        }
        case Kind::Int8:
            return ReadNumber(In<std::int8_t>(record), text);
        case Kind::Uint8:
            return ReadNumber(In<std::uint8_t>(record), text);
        case Kind::Int16:
            return ReadNumber(In<std::int16_t>(record), text);
        case Kind::Uint16:
            return ReadNumber(In<std::uint16_t>(record), text);
        case Kind::Int32:
            return ReadNumber(In<std::int32_t>(record), text);
        case Kind::Uint32:
            return ReadNumber(In<std::uint32_t>(record), text);
        case Kind::Int64:
            return ReadNumber(In<std::int64_t>(record), text);
        case Kind::Float:
            return ReadNumber(In<float>(record), text);
        case Kind::Text:
            In<std::string>(record) = text;
            return true;
        case Kind::Vector:
            return ReadVector(In<Vec3>(record), text);
    }
    // Every kind returns above; only a value outside the enum comes here.
    return false;
}

std::string TextMember::Write(const void* record) const {
    switch (m_kind) {
        case Kind::None:
            return {};
        case Kind::Bool:
            return In<bool>(record) ? "True" : "False";
        case Kind::Int8:
            // Widened to int because the 8-bit integer types are usually character types, which
            // could be taken for a letter instead of a number.
            return NumberText(int{In<std::int8_t>(record)});
        case Kind::Uint8:
            return NumberText(int{In<std::uint8_t>(record)});
        case Kind::Int16:
            return NumberText(In<std::int16_t>(record));
        case Kind::Uint16:
            return NumberText(In<std::uint16_t>(record));
        case Kind::Int32:
            return NumberText(In<std::int32_t>(record));
        case Kind::Uint32:
            return NumberText(In<std::uint32_t>(record));
        case Kind::Int64:
            return NumberText(In<std::int64_t>(record));
        case Kind::Float:
            return NumberText(In<float>(record));
        case Kind::Text:
            return In<std::string>(record);
        case Kind::Vector: {
            const Vec3& v = In<Vec3>(record);
            return NumberText(v.x) + '|' + NumberText(v.y) + '|' + NumberText(v.z);
        }
    }
    return {};
}

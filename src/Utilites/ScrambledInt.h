#pragma once
#include <cstdint>
#include <cstring>

#include "Utilites/net/Message.h"

/// A 32-bit number to use like any other, which never lies in memory as it is: a search for its value, or for
/// what changes together with it, does not find it.
class ScrambledInt {
public:
    static constexpr WireLayout kWire{4};

    ScrambledInt(std::int32_t value = 0)
        : m_salt(++s_lastSalt), m_hidden(static_cast<std::uint32_t>(value) ^ Mask()) {}
    operator std::int32_t() const { return static_cast<std::int32_t>(m_hidden ^ Mask()); }

    void Load(const std::uint8_t* from) {
        std::int32_t value;
        std::memcpy(&value, from, sizeof value);
        *this = value;
    }
    void Store(std::uint8_t* to) const {
        const std::int32_t value = *this;
        std::memcpy(to, &value, sizeof value);
    }

private:
    std::uint32_t Mask() const { return static_cast<std::uint32_t>(m_salt * 0x9E3779B97F4A7C15ull >> 32); }

    static inline std::uint32_t s_lastSalt = 0;
    std::uint32_t m_salt;  // a new one for every value
    std::uint32_t m_hidden;
};

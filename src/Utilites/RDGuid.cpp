/*
 * Makes, reads and prints a 128-bit id as two 64-bit halves, where a holds the first 16 digits and
 * b the rest.
 */
#include "Utilites/RDGuid.h"

#include <cinttypes>
#include <cstdio>
#include <random>

#include "Utilites/StreamWrapper.h"

RDGuid RDGuid::RandomGenerate() {
    static std::random_device s_random;
    // The device gives 32 bits a call, so a half takes two.
    const auto half = [] { return std::uint64_t{s_random()} << 32 | s_random(); };
    return {half(), half()};
}

std::optional<RDGuid> RDGuid::Parse(std::string_view text) {
    RDGuid id;
    int digits = 0;
    for (const char c : text) {
        if (c == '-') continue;
        // Setting bit 0x20 makes 'A' to 'F' lower case, so both cases are read alike.
        std::uint64_t digit;
        if (c >= '0' && c <= '9')
            digit = static_cast<std::uint64_t>(c - '0');
        else if ((c | 0x20) >= 'a' && (c | 0x20) <= 'f')
            digit = static_cast<std::uint64_t>((c | 0x20) - 'a' + 10);
        else
            return std::nullopt;
        std::uint64_t& half = digits < 16 ? id.a : id.b;
        half = half << 4 | digit;
        if (++digits == 32) return id;
    }
    return std::nullopt;
}

std::string RDGuid::ToString() const {
    // Two times 16 digits, the '-' and the closing zero make 34.
    char text[34];
    std::snprintf(text, sizeof text, "%016" PRIx64 "-%016" PRIx64, a, b);
    return text;
}

void RDGuid::Transfer(StreamWrapper& stream) {
    stream(a, b);
}

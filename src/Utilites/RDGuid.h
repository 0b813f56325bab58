#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

class StreamWrapper;

/// A 128-bit id.
struct RDGuid {
    std::uint64_t a = 0;
    std::uint64_t b = 0;

    static RDGuid RandomGenerate();
    /// Reads 32 hexadecimal digits with any number of '-' among them; what follows is ignored. None when a
    /// digit is missing.
    static std::optional<RDGuid> Parse(std::string_view text);
    /// Both halves with a '-' between them.
    std::string ToString() const;
    /// Its 16 bytes.
    void Transfer(StreamWrapper& stream);

    bool operator==(const RDGuid&) const = default;
};

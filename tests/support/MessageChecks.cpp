/*
 * Holds the list of message cases that test files fill, and the byte pattern against which
 * LayoutCheck compares fields.
 */
#include "support/MessageChecks.h"

#include <gtest/gtest.h>

// Local to the function, so that it exists before the first static MessageList adds to it.
std::vector<MessageCase>& MessageCases() {
    static std::vector<MessageCase> cases;
    return cases;
}

LayoutCheck::LayoutCheck(std::string_view name, std::size_t length, std::size_t start, std::size_t bodySize)
    : m_name(name), m_bytes(start + bodySize) {
    EXPECT_EQ(start + bodySize, length) << name;
    // Gives 1, 38, 75, 112, 29 and so on: never 0, at most 120, and repeated only after 120 bytes.
    for (std::size_t i = 0; i < m_bytes.size(); ++i) m_bytes[i] = static_cast<std::uint8_t>(1 + i * 37 % 120);
}

void LayoutCheck::Compare(std::size_t offset, const Bytes& field) const {
    EXPECT_TRUE(std::equal(field.begin(), field.end(), m_bytes.begin() + static_cast<std::ptrdiff_t>(offset)))
        << m_name << " " << offset;
}

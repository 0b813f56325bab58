#pragma once
#include <string_view>

/// Tells one picture from another by all that goes into it.
class PicturePrint {
public:
    template <typename T>
    void Add(const T& value) {
        const std::string_view bytes(reinterpret_cast<const char*>(&value), sizeof value);
        m_value = m_value * 31 + std::hash<std::string_view>()(bytes);
    }
    std::size_t Value() const { return m_value; }

private:
    std::size_t m_value = 1;
};

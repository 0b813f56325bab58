#pragma once
#include <cstddef>
#include <string_view>

#include "platform/Math.h"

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

/// A picture with its depth that is kept for the next frames of the window. Where the processor draws, that
/// costs it much less than to draw the same again.
class StillPicture {
public:
    ~StillPicture() { Forget(); }
    /// Whether it is of use for what is drawn into now: not where a graphics card draws, and only in the
    /// window.
    bool Helps();
    bool Shows(std::size_t print) const { return m_framebuffer && print == m_print; }
    /// From now on all is drawn into it and not into the window, until End.
    void Begin(std::size_t print);
    void End() const;
    /// Puts it into the window; false if that can't be done.
    bool Show();

private:
    void Forget();

    std::size_t m_print = 0;
    glm::ivec4 m_area{0};  // the viewport: corner and size
    unsigned m_framebuffer = 0, m_color = 0, m_depth = 0;
    bool m_fails = false;  // this window can't take it
};

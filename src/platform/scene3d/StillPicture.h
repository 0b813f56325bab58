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
    /// Whether it is of use for what is drawn into now: only in the window, and not where a graphics card
    /// draws.
    static bool Helps();
    bool Shows(std::size_t print) const { return m_kept.framebuffer && print == m_print; }
    /// What is drawn from now on is the picture.
    void Begin(std::size_t print);
    /// What is drawn from now on goes over a copy of it.
    void Copy();
    /// While it is drawn: what comes now hides people who stand behind it, or doesn't.
    void Mark(bool hides) const;
    /// Over the copy: only where one sees what hides people, or everywhere again.
    void OnlyWhereHidden(bool only) const;
    /// Puts the copy into the window, if there is one.
    void End();

private:
    struct Buffers {
        unsigned framebuffer = 0, color = 0, depth = 0;
    };
    Buffers Make() const;
    void CopyTo(unsigned framebuffer, const Buffers& from, unsigned what) const;
    void Forget();

    std::size_t m_print = 0;
    glm::ivec4 m_area{0};  // the viewport: corner and size
    Buffers m_kept, m_copy;
    bool m_isBegun = false, m_isCopied = false;
};

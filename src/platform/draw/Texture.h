#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "platform/Math.h"
#include "platform/draw/Image.h"

/// A picture on the graphics card; it must be gone before the Window closes. Tests and tools that open none
/// can make one all the same: it has a size and no content.
class Texture {
public:
    enum class Kind {
        Color,     // four channels
        Coverage,  // one channel, read as white with that alpha: glyphs
    };

    Texture(int width, int height, Kind kind = Kind::Color);
    explicit Texture(const Image& image);
    /// Its picture is read when it is first drawn: most of them nobody sees in one sitting.
    Texture(int width, int height, std::function<std::optional<Image>()> read);
    ~Texture();
    Texture(const Texture&) = delete;
    Texture& operator=(const Texture&) = delete;

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    /// Replaces a rectangle; the bytes are its rows without gaps.
    void Update(int x, int y, int width, int height, const std::uint8_t* bytes);
    /// Tells its content from that of all others, and from what it had before.
    std::uint64_t Content() const { return m_content; }
    /// One sees nothing through that part of it, however it is stretched. The uv rectangle's y grows
    /// downwards.
    bool IsOpaque(const Rect& uv) const;
    unsigned Handle() const {
        if (m_read) ReadNow();
        return m_handle;
    }

    /// Pictures that designs name. Null for an unknown one.
    static void Register(const std::string& name, std::shared_ptr<Texture> texture);
    static std::shared_ptr<Texture> Named(const std::string& name);
    static void UnregisterAll();

private:
    void Create() const;
    void Show(const Image& image) const;
    void ReadNow() const;
    static std::uint64_t NextContent();

    mutable std::function<std::optional<Image>()> m_read;
    mutable unsigned m_handle = 0;
    int m_width, m_height;
    mutable std::vector<bool> m_opaque;  // for each square, row by row; empty: nobody knows
    std::uint64_t m_content = NextContent();
    Kind m_kind;
};

/// A picture that can be drawn into, with smooth edges, and read back.
class RenderTexture {
public:
    enum class Format {
        ARGB32,
        RGB565,  // half the memory, without alpha
    };

    /// `depth`: bits that tell what lies before what, 16 or 24; 0 for what draws no models.
    RenderTexture(int width, int height, int depth = 24, Format format = Format::ARGB32);
    ~RenderTexture();
    RenderTexture(const RenderTexture&) = delete;
    RenderTexture& operator=(const RenderTexture&) = delete;

    int Width() const { return m_width; }
    int Height() const { return m_height; }
    unsigned Framebuffer() const { return m_framebuffer; }
    Image Read() const;

private:
    int m_width, m_height;
    unsigned m_framebuffer = 0, m_color = 0, m_depth = 0;  // with several samples a pixel
    unsigned m_result = 0, m_resultColor = 0;
};

/*
 * Keeps pictures on the graphics card and offers targets that can be drawn into and read back. A
 * texture made from an image goes through Show, which notes its opaque squares, then uploads it
 * with up to three smaller copies. One made with a reader does the same only when Handle or
 * IsOpaque first asks for it, which is why those const methods change mutable members. Create
 * leaves the new texture bound, and the calls that fill it rely on that. Without a GL context the
 * handle stays 0 and nothing is uploaded.
 */
#include "platform/draw/Texture.h"

#include <SDL.h>
#include <epoxy/gl.h>

#include <atomic>
#include <bit>

#include "platform/draw/Window.h"

static constexpr int kSamples = 4;  // of a pixel, as the window has them

namespace {

/// Every two by two pixels become one.
Image HalfOf(const Image& image) {
    // Two channels of a pixel share one number, with 16 bits for each. Four times 255 plus 2 is
    // 1022, so no sum runs into the other. The 2 is for rounding: 255, 255, 0 and 0 give 512 / 4 =
    // 128.
    constexpr std::uint32_t kTwoParts = 0x00ff00ff, kHalves = 0x00020002;
    Image half{std::max(1, image.width / 2), std::max(1, image.height / 2), {}};
    half.pixels.resize(static_cast<std::size_t>(half.width) * static_cast<std::size_t>(half.height) * 4);
    // A side of one pixel has no neighbour, so that pixel counts twice. Of a longer odd side the
    // last row or column is left out: 5 pixels become 2.
    const int right = image.width > 1 ? 4 : 0, below = image.height > 1 ? 1 : 0;
    std::uint8_t* to = half.pixels.data();
    for (int y = 0; y < half.height; ++y) {
        const std::uint8_t *upper = image.At(0, 2 * y), *lower = image.At(0, 2 * y + below);
        for (int x = 0; x < half.width; ++x, upper += 8, lower += 8, to += 4) {
            std::uint32_t even = kHalves, odd = kHalves;
            for (const std::uint8_t* from : {upper, upper + right, lower, lower + right}) {
                std::uint32_t pixel;
                std::memcpy(&pixel, from, sizeof pixel);
                even += pixel & kTwoParts;
                odd += pixel >> 8 & kTwoParts;
            }
            // The shift pushes the lowest bits of the upper sum into the lower one's half; the
            // mask takes them away again.
            const std::uint32_t mean = (even >> 2 & kTwoParts) | (odd >> 2 & kTwoParts) << 8;
            std::memcpy(to, &mean, sizeof mean);
        }
    }
    return half;
}

constexpr int kSquare = 16;  // pixels; filters look no farther than that

int SquaresOf(int side) {
    // Rounds up, so that a square cut off by the edge counts too: 17 pixels make 2 squares.
    return (side + kSquare - 1) / kSquare;
}

std::vector<bool> OpaqueSquares(const Image& image) {
    const int columns = SquaresOf(image.width);
    std::vector<bool> opaque(static_cast<std::size_t>(columns * SquaresOf(image.height)), true);
    for (int y = 0; y < image.height; ++y) {
        const std::uint8_t* alpha = image.At(0, y) + 3;
        for (int column = 0; column < columns; ++column) {
            // A bit that one alpha lacks is lost for good, so this stays 255 only if each of them
            // is 255. The alpha pointer isn't reset between columns; it runs along the whole row.
            std::uint8_t all = 255;
            for (int end = std::min(image.width, (column + 1) * kSquare), x = column * kSquare; x < end;
                 ++x, alpha += 4)
                all &= *alpha;
            if (all < 255) opaque[static_cast<std::size_t>(y / kSquare * columns + column)] = false;
        }
    }
    return opaque;
}

}  // namespace

Texture::Texture(int width, int height, Kind kind) : m_width(width), m_height(height), m_kind(kind) {
    Create();
    const bool color = kind == Kind::Color;
    // The memory has no defined content until Update fills it. m_opaque stays empty, so IsOpaque
    // answers no.
    if (m_handle)
        glTexImage2D(GL_TEXTURE_2D, 0, color ? GL_RGBA8 : GL_R8, width, height, 0, color ? GL_RGBA : GL_RED,
                     GL_UNSIGNED_BYTE, nullptr);
}

Texture::Texture(const Image& image) : m_width(image.width), m_height(image.height), m_kind(Kind::Color) {
    Show(image);
}

// Touches no GL. Width and Height give what is told here, before the reading and after it.
Texture::Texture(int width, int height, std::function<std::optional<Image>()> read)
    : m_read(std::move(read)), m_width(width), m_height(height), m_kind(Kind::Color) {}

void Texture::Create() const {
    // The handle stays 0, which the callers check before they upload.
    if (!SDL_GL_GetCurrentContext()) return;
    glGenTextures(1, &m_handle);
    glBindTexture(GL_TEXTURE_2D, m_handle);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    if (m_kind == Kind::Color) return;
    // The one channel is stored as red. Shaders get it as alpha, with white for the colour, and so
    // can treat both kinds alike.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_R, GL_ONE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_G, GL_ONE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_B, GL_ONE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
}

void Texture::ReadNow() const {
    const Image nothing{1, 1, {0, 0, 0, 0}};
    // The reader is taken out before it is called, so it runs once, even if it fails. A failure
    // shows one transparent pixel instead.
    Show(std::exchange(m_read, nullptr)().value_or(nothing));
}

void Texture::Show(const Image& image) const {
    // IsOpaque finds its squares by the told size, so those of a picture with another size would
    // be the wrong ones. This comes before Create, so it is known without a context too.
    if (image.width == m_width && image.height == m_height) m_opaque = OpaqueSquares(image);
    Create();
    if (!m_handle) return;
    // Pictures are authored for large screens and shrink on small ones. Where there is no graphics card,
    // the driver takes much longer to make the smaller ones, and to find room for them one after the other.
    const auto side = static_cast<unsigned>(std::max({image.width, image.height, 1}));
    // A side of 1 gets none, 4 gets two, 1024 gets three. In the third a pixel stands for about
    // eight of the picture, so what a filter mixes in stays within kSquare.
    const int smallerOnes = std::min(3, static_cast<int>(std::bit_width(side)) - 1);
    glTexStorage2D(GL_TEXTURE_2D, smallerOnes + 1, GL_RGBA8, image.width, image.height);
    // Update leaves this at 1. Rows of four-byte pixels fit 4 at any width.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 4);
    const auto upload = [](int level, const Image& picture) {
        glTexSubImage2D(GL_TEXTURE_2D, level, 0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE,
                        picture.pixels.data());
    };
    upload(0, image);
    const Image* last = &image;
    Image smaller;
    for (int level = 1; level <= smallerOnes; ++level) {
        smaller = HalfOf(*last);
        last = &smaller;
        upload(level, smaller);
    }
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, smallerOnes);
    // Each filter costs the processor half as much again as the one before.
    const bool isPlain = side == 1;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                    isPlain                     ? GL_NEAREST
                    : Window::DrawsBySoftware() ? GL_LINEAR_MIPMAP_NEAREST
                                                : GL_LINEAR_MIPMAP_LINEAR);
    if (isPlain) glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
}

bool Texture::IsOpaque(const Rect& uv) const {
    // What is opaque is known only once the picture has been read.
    if (m_read) ReadNow();
    if (m_opaque.empty()) return false;
    const auto squares = [](float from, float to, int side) {
        const auto length = static_cast<float>(side);
        const auto square = [&](float pixel) {
            return static_cast<int>(std::clamp(pixel, 0.0f, length - 1)) / kSquare;
        };
        // One square more on each side, since filters mix in neighbours. With 64 pixels, 0.25 to
        // 0.5 is pixel 16 to 32, which widens to 0 to 48, squares 0 to 3. Mirrored ranges are put
        // in order first, and what lies outside is clamped to the edge, as the texture itself
        // does.
        return std::pair(square(std::min(from, to) * length - kSquare),
                         square(std::max(from, to) * length + kSquare));
    };
    const auto [left, right] = squares(uv.x, uv.Right(), m_width);
    const auto [top, bottom] = squares(uv.y, uv.Top(), m_height);
    for (int row = top; row <= bottom; ++row)
        for (int column = left; column <= right; ++column)
            if (!m_opaque[static_cast<std::size_t>(row * SquaresOf(m_width) + column)]) return false;
    return true;
}

std::uint64_t Texture::NextContent() {
    static std::atomic<std::uint64_t> s_last = 0;
    // Numbers start at 1 and aren't given twice, whichever thread asks.
    return ++s_last;
}

Texture::~Texture() {
    // There is none if the picture was never read or no context was there.
    if (m_handle) glDeleteTextures(1, &m_handle);
}

namespace {
std::map<std::string, std::shared_ptr<Texture>>& NamedTextures() {
    // The map is never destroyed, so no texture is deleted from it at program exit, when the
    // context may be gone. UnregisterAll must let go of them while the window is still open.
    static auto* s_textures = new std::map<std::string, std::shared_ptr<Texture>>;
    return *s_textures;
}
}  // namespace

void Texture::Register(const std::string& name, std::shared_ptr<Texture> texture) {
    // A second texture of the same name takes the place of the first, which lives on only where
    // others hold it.
    NamedTextures()[name] = std::move(texture);
}

std::shared_ptr<Texture> Texture::Named(const std::string& name) {
    const auto found = NamedTextures().find(name);
    return found == NamedTextures().end() ? nullptr : found->second;
}

void Texture::UnregisterAll() {
    NamedTextures().clear();
}

void Texture::Update(int x, int y, int width, int height, const std::uint8_t* bytes) {
    // The new number lets those who compare Content notice the change. The noted squares belong to
    // the old pixels, so they go as well.
    m_content = NextContent();
    m_opaque.clear();
    glBindTexture(GL_TEXTURE_2D, m_handle);
    // Rows of one-byte pixels can have any length. With 4, GL would take a row of 5 bytes for 8
    // and slant the picture.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, m_kind == Kind::Color ? GL_RGBA : GL_RED,
                    GL_UNSIGNED_BYTE, bytes);
}

RenderTexture::RenderTexture(int width, int height, int depth, Format format)
    : m_width(width), m_height(height) {
    // It attaches to whichever framebuffer is bound, so each must be bound before its buffers are
    // made.
    const auto attach = [width, height](unsigned& buffer, int samples, unsigned format, unsigned to) {
        glGenRenderbuffers(1, &buffer);
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, to, GL_RENDERBUFFER, buffer);
    };
    const unsigned color = format == Format::RGB565 ? GL_RGB565 : GL_RGBA8;
    glGenFramebuffers(1, &m_result);
    glBindFramebuffer(GL_FRAMEBUFFER, m_result);
    // Zero samples make a plain buffer. Read needs it, as glReadPixels can't read one with several
    // samples.
    attach(m_resultColor, 0, color, GL_COLOR_ATTACHMENT0);
    glGenFramebuffers(1, &m_framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    attach(m_color, kSamples, color, GL_COLOR_ATTACHMENT0);
    if (depth > 0)
        attach(m_depth, kSamples, depth > 16 ? GL_DEPTH_COMPONENT24 : GL_DEPTH_COMPONENT16,
               GL_DEPTH_ATTACHMENT);
}

RenderTexture::~RenderTexture() {
    for (const unsigned framebuffer : {m_framebuffer, m_result}) glDeleteFramebuffers(1, &framebuffer);
    // Without depth m_depth is 0, which GL ignores.
    for (const unsigned buffer : {m_color, m_depth, m_resultColor}) glDeleteRenderbuffers(1, &buffer);
}

Image RenderTexture::Read() const {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, m_framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, m_result);
    // This merges the samples of each pixel into one. Both rectangles must have the same size for
    // that.
    glBlitFramebuffer(0, 0, m_width, m_height, 0, 0, m_width, m_height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    const std::size_t row = static_cast<std::size_t>(m_width) * 4;
    Bytes bottomUp(row * static_cast<std::size_t>(m_height));
    glBindFramebuffer(GL_FRAMEBUFFER, m_result);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    // Pixels without alpha, as in RGB565, come back with 255 there, so four bytes a pixel fit both
    // formats.
    glReadPixels(0, 0, m_width, m_height, GL_RGBA, GL_UNSIGNED_BYTE, bottomUp.data());
    Image image{m_width, m_height, Bytes(bottomUp.size())};
    // GL gives the lowest row first, an Image has the uppermost first: with height 3, row 0 comes
    // from row 2.
    for (int y = 0; y < m_height; ++y)
        std::memcpy(&image.pixels[row * static_cast<std::size_t>(y)],
                    &bottomUp[row * static_cast<std::size_t>(m_height - 1 - y)], row);
    return image;
}

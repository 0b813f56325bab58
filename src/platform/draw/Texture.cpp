#include "platform/draw/Texture.h"

#include <SDL.h>
#include <epoxy/gl.h>

static constexpr int kSamples = 4;  // of a pixel, as the window has them

Texture::Texture(int width, int height, Kind kind) : m_width(width), m_height(height), m_kind(kind) {
    if (!SDL_GL_GetCurrentContext()) return;
    const bool color = kind == Kind::Color;
    glGenTextures(1, &m_handle);
    glBindTexture(GL_TEXTURE_2D, m_handle);
    glTexImage2D(GL_TEXTURE_2D, 0, color ? GL_RGBA8 : GL_R8, width, height, 0, color ? GL_RGBA : GL_RED,
                 GL_UNSIGNED_BYTE, nullptr);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    if (color) return;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_R, GL_ONE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_G, GL_ONE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_B, GL_ONE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_A, GL_RED);
}

Texture::Texture(const Image& image) : Texture(image.width, image.height) {
    if (!m_handle) return;
    Update(0, 0, image.width, image.height, image.pixels.data());
    // Pictures are authored for large screens and shrink on small ones.
    glGenerateMipmap(GL_TEXTURE_2D);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
}

Texture::~Texture() {
    if (m_handle) glDeleteTextures(1, &m_handle);
}

namespace {
std::map<std::string, std::shared_ptr<Texture>>& NamedTextures() {
    static auto* s_textures = new std::map<std::string, std::shared_ptr<Texture>>;
    return *s_textures;
}
}  // namespace

void Texture::Register(const std::string& name, std::shared_ptr<Texture> texture) {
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
    glBindTexture(GL_TEXTURE_2D, m_handle);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, m_kind == Kind::Color ? GL_RGBA : GL_RED,
                    GL_UNSIGNED_BYTE, bytes);
}

RenderTexture::RenderTexture(int width, int height) : m_width(width), m_height(height) {
    const auto attach = [width, height](unsigned& buffer, int samples, unsigned format, unsigned to) {
        glGenRenderbuffers(1, &buffer);
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples, format, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, to, GL_RENDERBUFFER, buffer);
    };
    glGenFramebuffers(1, &m_result);
    glBindFramebuffer(GL_FRAMEBUFFER, m_result);
    attach(m_resultColor, 0, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    glGenFramebuffers(1, &m_framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    attach(m_color, kSamples, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    attach(m_depth, kSamples, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
}

RenderTexture::~RenderTexture() {
    for (const unsigned framebuffer : {m_framebuffer, m_result}) glDeleteFramebuffers(1, &framebuffer);
    for (const unsigned buffer : {m_color, m_depth, m_resultColor}) glDeleteRenderbuffers(1, &buffer);
}

Image RenderTexture::Read() const {
    glBindFramebuffer(GL_READ_FRAMEBUFFER, m_framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, m_result);
    glBlitFramebuffer(0, 0, m_width, m_height, 0, 0, m_width, m_height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    const std::size_t row = static_cast<std::size_t>(m_width) * 4;
    Bytes bottomUp(row * static_cast<std::size_t>(m_height));
    glBindFramebuffer(GL_FRAMEBUFFER, m_result);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, m_width, m_height, GL_RGBA, GL_UNSIGNED_BYTE, bottomUp.data());
    Image image{m_width, m_height, Bytes(bottomUp.size())};
    for (int y = 0; y < m_height; ++y)
        std::memcpy(&image.pixels[row * static_cast<std::size_t>(y)],
                    &bottomUp[row * static_cast<std::size_t>(m_height - 1 - y)], row);
    return image;
}

#include "platform/draw/Texture.h"

#include <SDL.h>
#include <epoxy/gl.h>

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

RenderTexture::RenderTexture(int width, int height) : m_texture(std::make_shared<Texture>(width, height)) {
    glGenFramebuffers(1, &m_framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_texture->Handle(), 0);
    glGenRenderbuffers(1, &m_depth);
    glBindRenderbuffer(GL_RENDERBUFFER, m_depth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH_COMPONENT24, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, m_depth);
}

RenderTexture::~RenderTexture() {
    glDeleteFramebuffers(1, &m_framebuffer);
    glDeleteRenderbuffers(1, &m_depth);
}

Image RenderTexture::Read() const {
    const int width = m_texture->Width(), height = m_texture->Height();
    const std::size_t row = static_cast<std::size_t>(width) * 4;
    Bytes bottomUp(row * static_cast<std::size_t>(height));
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, bottomUp.data());
    Image image{width, height, Bytes(bottomUp.size())};
    for (int y = 0; y < height; ++y)
        std::memcpy(&image.pixels[row * static_cast<std::size_t>(y)],
                    &bottomUp[row * static_cast<std::size_t>(height - 1 - y)], row);
    return image;
}

#include "platform/scene3d/StillPicture.h"

#include <epoxy/gl.h>

#include <utility>

#include "platform/draw/Window.h"

bool StillPicture::Helps() {
    static const bool s_isSoftware = Window::DrawsBySoftware();
    if (!s_isSoftware || m_fails || glIsEnabled(GL_SCISSOR_TEST)) return false;
    GLint framebuffer = 0, samples = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &framebuffer);
    glGetIntegerv(GL_SAMPLES, &samples);
    return framebuffer == 0 && samples == 0;
}

void StillPicture::Begin(std::size_t print) {
    glm::ivec4 area;
    glGetIntegerv(GL_VIEWPORT, &area.x);
    if (area != m_area) Forget();
    m_area = area;
    m_print = print;
    if (!m_framebuffer) {
        // Depth can only be copied between buffers of the same kind.
        GLint stencil = 0;
        glGetFramebufferAttachmentParameteriv(GL_FRAMEBUFFER, GL_STENCIL,
                                              GL_FRAMEBUFFER_ATTACHMENT_STENCIL_SIZE, &stencil);
        glGenFramebuffers(1, &m_framebuffer);
        glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
        const auto attach = [&area](unsigned& buffer, unsigned format, unsigned to) {
            glGenRenderbuffers(1, &buffer);
            glBindRenderbuffer(GL_RENDERBUFFER, buffer);
            glRenderbufferStorage(GL_RENDERBUFFER, format, area.x + area.z, area.y + area.w);
            glFramebufferRenderbuffer(GL_FRAMEBUFFER, to, GL_RENDERBUFFER, buffer);
        };
        attach(m_color, GL_RGBA8, GL_COLOR_ATTACHMENT0);
        attach(m_depth, stencil > 0 ? GL_DEPTH24_STENCIL8 : GL_DEPTH_COMPONENT24,
               stencil > 0 ? GL_DEPTH_STENCIL_ATTACHMENT : GL_DEPTH_ATTACHMENT);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, m_framebuffer);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

void StillPicture::End() const {
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
}

bool StillPicture::Show() {
    const int right = m_area.x + m_area.z, top = m_area.y + m_area.w;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, m_framebuffer);
    while (glGetError() != GL_NO_ERROR) {
    }
    glBlitFramebuffer(m_area.x, m_area.y, right, top, m_area.x, m_area.y, right, top,
                      GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT, GL_NEAREST);
    m_fails = glGetError() != GL_NO_ERROR;
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    return !m_fails;
}

void StillPicture::Forget() {
    if (!m_framebuffer) return;
    glDeleteFramebuffers(1, &m_framebuffer);
    for (const unsigned buffer : {m_color, m_depth}) glDeleteRenderbuffers(1, &buffer);
    m_framebuffer = 0;
}

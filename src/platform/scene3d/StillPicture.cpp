/*
 * Holds a drawn picture in one framebuffer and a working copy of it in a second. A new picture
 * goes through Begin, its drawing, Copy, the drawing of what moves, and End; while Shows accepts
 * the print, it can start at Copy. Mark writes the stencil between Begin and Copy, and
 * OnlyWhereHidden tests it between Copy and End; at other times both do nothing.
 */
#include "platform/scene3d/StillPicture.h"

#include <epoxy/gl.h>

#include <utility>

#include "platform/draw/Window.h"

bool StillPicture::Helps() {
    static const bool s_isSoftware = Window::DrawsBySoftware();
    // A scissor would cut the clearing and the blits as well, and leave the kept picture
    // incomplete.
    if (!s_isSoftware || glIsEnabled(GL_SCISSOR_TEST)) return false;
    GLint framebuffer = 0, samples = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &framebuffer);
    glGetIntegerv(GL_SAMPLES, &samples);
    return framebuffer == 0 && samples == 0;
}

// Depth can't be copied into the window, which may have a kind of its own: so what moves is drawn here, too.
StillPicture::Buffers StillPicture::Make() const {
    Buffers made;
    glGenFramebuffers(1, &made.framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, made.framebuffer);
    const auto attach = [this](unsigned& buffer, unsigned format, unsigned to) {
        glGenRenderbuffers(1, &buffer);
        glBindRenderbuffer(GL_RENDERBUFFER, buffer);
        // Reaches from the window's corner, so that the viewport's coordinates hold here too: one
        // that begins at 100 and is 800 wide needs 900.
        glRenderbufferStorage(GL_RENDERBUFFER, format, m_area.x + m_area.z, m_area.y + m_area.w);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, to, GL_RENDERBUFFER, buffer);
    };
    attach(made.color, GL_RGBA8, GL_COLOR_ATTACHMENT0);
    attach(made.depth, GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT);
    return made;
}

void StillPicture::Begin(std::size_t print) {
    glm::ivec4 area;
    glGetIntegerv(GL_VIEWPORT, &area.x);
    // Forget also sets the framebuffer's name to 0, which makes the test below create both again.
    if (area != m_area) Forget();
    m_area = area;
    m_print = print;
    if (!m_kept.framebuffer) {
        m_copy = Make();
        m_kept = Make();
    }
    glBindFramebuffer(GL_FRAMEBUFFER, m_kept.framebuffer);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    m_isBegun = true;
}

void StillPicture::Mark(bool hides) const {
    if (!m_isBegun) return;
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_ALWAYS, hides ? 1 : 0, 1);
    // Pixels that fail the depth test keep their mark, and a nearer thing that doesn't hide writes
    // 0 over a 1.
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
}

void StillPicture::OnlyWhereHidden(bool only) const {
    if (!m_isCopied) return;
    only ? glEnable(GL_STENCIL_TEST) : glDisable(GL_STENCIL_TEST);
    glStencilFunc(GL_EQUAL, 1, 1);
    glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
}

void StillPicture::Copy() {
    glDisable(GL_STENCIL_TEST);
    CopyTo(m_copy.framebuffer, m_kept, GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    m_isBegun = false;
    m_isCopied = true;
}

void StillPicture::End() {
    // The exchange lets a second End without a new Copy do nothing.
    if (std::exchange(m_isCopied, false)) CopyTo(0, m_copy, GL_COLOR_BUFFER_BIT);
}

void StillPicture::CopyTo(unsigned framebuffer, const Buffers& from, unsigned what) const {
    const int right = m_area.x + m_area.z, top = m_area.y + m_area.w;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.framebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, framebuffer);
    glBlitFramebuffer(m_area.x, m_area.y, right, top, m_area.x, m_area.y, right, top, what, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
}

void StillPicture::Forget() {
    for (Buffers* buffers : {&m_kept, &m_copy}) {
        glDeleteFramebuffers(1, &buffers->framebuffer);
        for (const unsigned buffer : {buffers->color, buffers->depth}) glDeleteRenderbuffers(1, &buffer);
        *buffers = {};
    }
}

/*
 * Draws the particles collected for a view as flat quads, each shaped by the pixel shader. Draw
 * sorts the items by depth, turns each into two triangles, uploads them all in one buffer and
 * draws them with one call. The GL objects are made on the first Draw that has something to show,
 * so a context must be current then and when the renderer is destroyed. Items are gone after a
 * Draw and have to be added again for the next.
 */
#include "platform/scene3d/ParticleRenderer.h"

#include <epoxy/gl.h>

#include "platform/draw/Shader.h"

namespace {

// The locations 0 to 3 must match the order of `parts` in Prepare. `kind` is passed on flat, since
// the shape's number must not be blended between corners.
constexpr const char* kVertexShader = R"(#version 300 es
precision highp float;
uniform mat4 toClip;
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 color;
layout(location = 3) in vec3 kind;
out vec2 at;
out vec4 pixelColor;
flat out vec3 pixelKind;
void main() {
    at = place;
    pixelColor = color;
    pixelKind = kind;
    gl_Position = toClip * vec4(position, 1.0);
})";

// Shapes have clear edges, like drawn ones; light ones are white in the middle.
constexpr const char* kPixelShader = R"(#version 300 es
precision highp float;
in vec2 at;
in vec4 pixelColor;
flat in vec3 pixelKind;
out vec4 result;
void main() {
    int shape = int(pixelKind.x);
    float far = length(at), angle = atan(at.y, at.x), thick = 0.0, white = 0.0;
    if (shape == 0) {
        thick = pow(max(1.0 - far, 0.0), 1.6);
        white = smoothstep(0.5, 0.9, thick);
    } else if (shape == 1) {
        thick = smoothstep(0.76, 0.86, far) * smoothstep(1.0, 0.94, far) + 0.2 * far * step(far, 0.86);
    } else if (shape == 2) {
        thick = smoothstep(0.0, 0.12, 1.0 - sqrt(abs(at.x)) - sqrt(abs(at.y)));
        white = smoothstep(0.4, 0.1, far);
    } else if (shape == 3) {
        float edge = 0.78 + 0.12 * sin(angle * 3.0 + pixelKind.z * 40.0)
                          + 0.07 * sin(angle * 7.0 + pixelKind.z * 90.0);
        thick = smoothstep(edge, edge - 0.18, far) * (0.75 + 0.25 * smoothstep(0.2, edge, far));
    } else if (shape == 4) {
        float wide = 0.42 * (1.0 - at.x * at.x) * (1.0 + 0.4 * at.x);
        thick = smoothstep(0.0, 0.08, wide - abs(at.y));
    } else if (shape == 6) {
        thick = smoothstep(1.0, 0.5, far);
    } else {
        float inner = length(at + vec2(0.2, 0.0)) - 0.97;
        thick = smoothstep(0.0, 0.04, inner) * smoothstep(1.0, 0.96, far) * smoothstep(-1.9, 1.2, angle);
        white = smoothstep(0.02, 0.14, inner) * smoothstep(1.0, 0.9, far);
    }
    float alpha = pixelColor.a * clamp(thick, 0.0, 1.0);
    result = vec4(mix(pixelColor.rgb, vec3(1.0), white * 0.8 * (1.0 - pixelKind.y)) * alpha, alpha * (1.0 - pixelKind.y));
})";

}  // namespace

void ParticleRenderer::Prepare() {
    m_program = MakeProgram(kVertexShader, kPixelShader);
    m_toClip = glGetUniformLocation(m_program, "toClip");
    glGenVertexArrays(1, &m_array);
    glGenBuffers(1, &m_buffer);
    glBindVertexArray(m_array);
    glBindBuffer(GL_ARRAY_BUFFER, m_buffer);
    // The position in this list is the attribute's location in the vertex shader; the pairs hold
    // the number of floats and where they start in a Corner.
    const std::pair<int, std::size_t> parts[] = {{3, offsetof(Corner, position)},
                                                 {2, offsetof(Corner, at)},
                                                 {4, offsetof(Corner, color)},
                                                 {3, offsetof(Corner, kind)}};
    for (unsigned i = 0; i < 4; ++i) {
        glEnableVertexAttribArray(i);
        glVertexAttribPointer(i, parts[i].first, GL_FLOAT, GL_FALSE, sizeof(Corner),
                              reinterpret_cast<const void*>(parts[i].second));
    }
}

// GL ignores the name 0, so a renderer that has drawn nothing can go as well.
ParticleRenderer::~ParticleRenderer() {
    glDeleteProgram(m_program);
    glDeleteVertexArrays(1, &m_array);
    glDeleteBuffers(1, &m_buffer);
}

void ParticleRenderer::Draw(const StageView& view, bool depth) {
    if (m_items.empty()) return;
    if (!m_array) Prepare();
    // What lies further along view.forward comes first, so that nearer particles blend over it.
    // Being stable, the sort keeps equally distant ones in the order they were added, and they
    // don't change places from picture to picture.
    std::stable_sort(m_items.begin(), m_items.end(), [&view](const ParticleItem& a, const ParticleItem& b) {
        return glm::dot(a.place - b.place, view.forward) > 0;
    });
    m_corners.clear();
    for (const ParticleItem& item : m_items) {
        Color color = item.color;
        color.a *= view.alpha;
        // Two triangles that share the diagonal from (-1, -1) to (1, 1). The corner (1, -1) lies
        // at place + x - y, and the shader gets the same pair as its coordinates within the shape.
        for (const Vec2& at : {Vec2(-1, -1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, -1), Vec2(1, 1), Vec2(-1, 1)})
            m_corners.push_back({item.place + item.x * at.x + item.y * at.y, at, color,
                                 Vec3(item.shape, item.glows ? 1 : 0, item.chance)});
    }
    m_items.clear();
    glBindVertexArray(m_array);
    glBindBuffer(GL_ARRAY_BUFFER, m_buffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(m_corners.size() * sizeof(Corner)),
                 m_corners.data(), GL_STREAM_DRAW);
    glUseProgram(m_program);
    glUniformMatrix4fv(m_toClip, 1, GL_FALSE, &view.toClip[0][0]);
    if (depth) glEnable(GL_DEPTH_TEST);
    // Particles test against the depth of the models but leave none themselves, or the clear
    // corners of one quad would cut holes into others.
    glDepthMask(GL_FALSE);
    // The shader has multiplied the colour by its alpha already, hence GL_ONE for the source. The
    // alpha of the picture below stays untouched.
    glEnable(GL_BLEND);
    // What glows only adds its colour, all else covers what lies behind: the shader's alpha says how much.
    glBlendFuncSeparate(GL_ONE, GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
    glDrawArrays(GL_TRIANGLES, 0, static_cast<int>(m_corners.size()));
    // Has to be switched on again: while it is off, clearing the depth buffer has no effect
    // either.
    glDepthMask(GL_TRUE);
    glDisable(GL_DEPTH_TEST);
    glBindVertexArray(0);
}

/*
 * Draws the models and particles of a stage with OpenGL. The visuals of a stage put their items
 * into one queue, which is sorted into turns, uploaded as one buffer of instances and drawn, equal
 * neighbours in a single call; particles follow after the models. Draw does all this at once,
 * while See and Paint split gathering from drawing. Shader programs and mesh buffers are made at
 * their first use and kept. The current view is held by pointer and has to be set before visuals
 * are collected, and everything that touches OpenGL needs its context to be current.
 */
#include "platform/scene3d/SceneRenderer.h"

#include <epoxy/gl.h>

#include "platform/draw/Shader.h"
#include "platform/draw/Texture.h"
#include "platform/draw/Window.h"
#include "platform/scene3d/LightMaps.h"
#include "platform/scene3d/Model.h"
#include "platform/scene3d/ModelLook.h"
#include "platform/scene3d/WorldPicture.h"

namespace {

// placeX, placeY and placeZ are the first three rows of the object's matrix, so a dot product with
// each moves a point. The alpha of a vertex colour isn't opacity but how much the light counts:
// near 0.5 it marks sky, which takes neither light nor fog, and with OUTLINE a 0 marks the line.
// Opacity is the tint's alpha times the sum of the weights, even in a model without joints.
constexpr const char* kVertexShader = R"(
precision highp float;
uniform mat4 toClip;
uniform vec3 eye, forward, toLight;
uniform vec4 pictureArea;
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 color;
layout(location = 3) in uvec4 joint;
layout(location = 4) in vec4 weight;
layout(location = 5) in vec4 placeX;
layout(location = 6) in vec4 placeY;
layout(location = 7) in vec4 placeZ;
layout(location = 8) in vec4 tint;
layout(location = 9) in vec2 uv;
out vec2 pixelUv;
out vec3 pixelNormal;
out float pixelFaces;
out vec3 pixelColor;
out float pixelLit;
out float pixelDepth;
out vec2 pixelGround;
out vec4 pixelTint;
out vec2 pixelBehind;
#ifdef STANDS
uniform bool isGround;
out vec2 pixelFoot;
#endif
#ifdef CROWD
uniform highp sampler2D crowd;  // a row for each figure
vec4 Joint(int row) { return texelFetch(crowd, ivec2(row, gl_InstanceID), 0); }
#elif defined(JOINTS)
uniform vec4 joints[JOINT_ROWS];
vec4 Joint(int row) { return joints[row]; }
#endif
#ifdef LOOK
uniform highp int look;
uniform vec3 lookColor;
out vec3 pixelPlace;
#endif
void main() {
    vec4 at = vec4(position, 1.0);
#ifdef LOOK
    bool isLine = look == OUTLINE && color.a == 0.0;  // the skin turned inside out
    if (isLine) at.xyz -= normal * 0.035;
    pixelPlace = position;
#endif
    vec3 way = normal;
#ifdef JOINTS
    vec4 x = vec4(0.0), y = vec4(0.0), z = vec4(0.0);
    for (int i = 0; i < 4; ++i) {
        int first = int(joint[i]) * 3;
        x += Joint(first) * weight[i];
        y += Joint(first + 1) * weight[i];
        z += Joint(first + 2) * weight[i];
    }
    at = vec4(dot(x, at), dot(y, at), dot(z, at), 1.0);
    way = vec3(dot(x.xyz, way), dot(y.xyz, way), dot(z.xyz, way));
#endif
    at = vec4(dot(placeX, at), dot(placeY, at), dot(placeZ, at), 1.0);
    pixelNormal = vec3(dot(placeX.xyz, way), dot(placeY.xyz, way), dot(placeZ.xyz, way));
    pixelFaces = dot(normalize(pixelNormal), toLight);
    pixelColor = pow(color.rgb, vec3(2.2));
#ifdef LOOK
    if (isLine) pixelColor = pow(lookColor, vec3(2.2));
#endif
    pixelLit = color.a;
    pixelUv = uv * pictureArea.xy + pictureArea.zw;
    pixelTint = vec4(tint.rgb, tint.a * dot(weight, vec4(1.0)));
    pixelDepth = dot(at.xyz - eye, forward);
    pixelGround = at.xz;
#ifdef STANDS
    pixelFoot = isGround ? at.xz : vec2(placeX.w, placeZ.w);
#endif
    // The ground that one would see in its place; if one looks along the ground, what is not so far behind.
    pixelBehind = at.xz + forward.xz * (at.y / max(-forward.y, 0.4));
    gl_Position = toClip * at;
})";

// Light comes in soft steps, as washes of ink do.
constexpr const char* kPixelShader = R"(
precision highp float;
uniform vec3 toLight, light, ambient, fogColor, fog;
uniform int fogKind;
uniform bool isPerPixel;
uniform sampler2D picture, seen;
uniform vec3 seenSquare;
in vec2 pixelUv;
in vec3 pixelNormal;
in float pixelFaces;
in vec3 pixelColor;
in float pixelLit;
in float pixelDepth;
in vec2 pixelGround;
in vec4 pixelTint;
out vec4 result;
// As pow(x, 2.2) and back, without the cost of powers.
vec3 Linear(vec3 x) { return x * (x * (x * 0.305306 + 0.682171) + 0.012523); }
vec3 Shown(vec3 x) {
    vec3 a = sqrt(x), b = sqrt(a), c = sqrt(b);
    return 0.585122 * a + 0.783140 * b - 0.368263 * c;
}
#ifdef SEEN
in vec2 pixelBehind;
#ifdef STANDS
in vec2 pixelFoot;
#endif
// 0 where nobody has been, with an edge like that of clouds. It lies over the picture: what stands is as clear
// as the ground behind it.
float Seen(vec2 at) {
    vec2 waves = sin(at * 0.9 + 1.7 * sin(at.yx * 0.37)) * sin(at.yx * 1.7 + 0.6);
    float clear = texture(seen, (at - seenSquare.xy) / seenSquare.z).a;
    return smoothstep(0.05, 0.95, clear + 0.13 * (waves.x + waves.y) * clear * (1.0 - clear) * 4.0);
}
#endif
#ifdef BAKED
uniform sampler2D baked, bakedWay;
uniform vec4 bakedArea;
uniform bool hasWay;
vec3 Baked(vec3 normal) {
    vec2 at = (pixelGround - bakedArea.xy) / bakedArea.zw;
    at.y = 1.0 - at.y;
    vec3 stored = texture(baked, at).rgb * 2.0, more = max(stored - 1.0, 0.0);
    if (hasWay) more *= 1.25 * clamp(dot(normal, texture(bakedWay, at).rgb * 2.0 - 1.0) + 0.4, 0.0, 1.0);
    return min(stored, 1.0) + more;
}
#endif
#ifdef LOOK
uniform highp int look;
uniform vec3 lookColor, lookShadow, lookLight, forward;
uniform float lookGone, rimPower, lookCutOff;
in vec3 pixelPlace;
float Chance(vec3 at) {
    return fract(sin(dot(at, vec3(12.9898, 78.233, 37.719))) * 43758.5453);
}
float Noise(vec3 at) {
    vec3 cell = floor(at), part = at - cell;
    part *= part * (3.0 - 2.0 * part);
    vec4 near, far;
    for (int i = 0; i < 4; ++i) {
        vec3 corner = cell + vec3(i & 1, i >> 1, 0);
        near[i] = Chance(corner);
        far[i] = Chance(corner + vec3(0, 0, 1));
    }
    vec4 between = mix(near, far, part.z);
    return mix(mix(between.x, between.y, part.x), mix(between.z, between.w, part.x), part.y);
}
#endif
void main() {
#ifdef LOOK
    if (look == XRAY) {
        result = vec4(lookColor, 1.0);
        return;
    }
    float left = look == DISSOLVE ? Noise(pixelPlace * 9.0) - lookGone * 1.1 : 1.0;
    if (left < 0.0) discard;
#endif
    float faces = (isPerPixel ? dot(normalize(pixelNormal), toLight) : pixelFaces) * 0.5 + 0.5;
    float lit = faces < 0.4 ? faces * 0.54 : faces < 0.55 ? 0.216 + (faces - 0.4) * 3.53
                                                         : 0.745 + (faces - 0.55) * 0.567;
    vec4 painted = texture(picture, pixelUv);
#ifdef LOOK
    if (painted.a < lookCutOff) discard;
#endif
    vec3 reached = ambient + light * lit;
#ifdef BAKED
    reached *= Baked(normalize(pixelNormal));
#endif
#ifdef LOOK
    if (look == TOON) {
        float edge = 1.0 - abs(dot(normalize(pixelNormal), forward));
        reached = (faces < 0.5 ? lookShadow : lookLight) + lookColor * pow(edge, rimPower);
    }
#endif
    bool isSky = abs(pixelLit - 0.5) < 0.1;
    vec3 color = pixelColor * Linear(painted.rgb) * pixelTint.rgb;
    if (!isSky) color *= mix(vec3(1.0), reached, pixelLit);
#ifdef LOOK
    if (lookGone > 0.0 && left < 0.08) color = pow(lookColor, vec3(2.2));
#endif
    float thick = fog.z * max(pixelDepth, 0.0);
    float clear = fogKind == 1 ? clamp((fog.y - pixelDepth) / (fog.y - fog.x), 0.0, 1.0)
                : fogKind == 0 ? 1.0 : exp(fogKind == 2 ? -thick : -thick * thick);
#ifdef SEEN
    float here = Seen(pixelBehind);
#ifdef STANDS
    // Or it would hide what one has seen. A thing is there as a whole: one would look into half a tree.
    float there = Seen(pixelFoot);
    if (here <= 0.0 || there < 0.5) discard;
    here = min(here, smoothstep(0.4, 0.75, there));
#endif
    clear = min(clear, mix(0.06, 1.0, here));
#endif
    if (isSky) clear = 1.0;
    result = vec4(mix(fogColor, Shown(color), clear), pixelTint.a * painted.a);
})";

/// The order in which things are drawn.
enum class Turn {
    Scenery,  // what hides all behind it, equal things together
    Figure,   // and the ground
    Painted,  // in its own order
    Looks,
    Fading,  // the farthest first
};
// The order of the tests decides: a picture without a look stays Painted even when its tint is
// transparent, while a look with a transparent tint has to be sorted among what fades.
Turn EarliestTurn(const ModelItem& item) {
    if (item.picture && !item.look) return Turn::Painted;  // shadows, too
    if (item.tint.a < 1) return Turn::Fading;
    if (item.look) return Turn::Looks;
    return item.joints.empty() && !item.data->isGround ? Turn::Scenery : Turn::Figure;
}
// A queue can only put an item off, never bring it forward. Opaque scenery with queue 2250 becomes
// Figure and with 2300 Looks, but an item that fades stays Fading with either.
Turn TurnOf(const ModelItem& item) {
    constexpr int kFigures = 2200, kLooks = 2300, kTransparent = 3000;
    const Turn earliest = EarliestTurn(item);
    if (item.queue < kFigures) return earliest;
    return std::max(earliest, item.queue >= kTransparent ? Turn::Fading
                              : item.queue >= kLooks     ? Turn::Looks
                                                         : Turn::Figure);
}

/// How a shader begins: the numbers that it shares with the program stand here alone.
std::string ShaderHead(const std::string& defines) {
    using Kind = ModelLook::Kind;
    // The version has to be the very first line of a shader, so the defines come after it. The
    // kinds of look are taken from the enum, so that the comparisons in the shader follow when it
    // changes.
    std::string head = "#version 300 es\n" + defines;
    for (const auto& [name, number] : {std::pair("JOINT_ROWS", 3 * static_cast<int>(ModelData::kMaxJoints)),
                                       {"OUTLINE", static_cast<int>(Kind::Outline)},
                                       {"XRAY", static_cast<int>(Kind::XRay)},
                                       {"TOON", static_cast<int>(Kind::Toon)},
                                       {"DISSOLVE", static_cast<int>(Kind::Dissolve)}})
        head += "#define " + std::string(name) + " " + std::to_string(number) + "\n";
    return head;
}

// An index into kDefines. Below it the index is a sum, 1 for joints and 2 for a look, as
// DrawModels computes it, so the order of the list matters. A crowd has no variant with a look.
constexpr std::size_t kCrowd = 4;  // of the programs
constexpr const char* kDefines[] = {"", "#define JOINTS\n", "#define LOOK\n",
                                    "#define LOOK\n#define JOINTS\n", "#define JOINTS\n#define CROWD\n"};

/// They are drawn together.
bool AreAlike(const ModelItem& a, const ModelItem& b) {
    // Place and tint may differ, as each instance brings its own. Pictures, looks and transparency
    // needn't be compared: an item with one of them has a later turn than Figure. What is compared
    // here has to be in the sort of DrawItems too, or equal items wouldn't lie side by side.
    return TurnOf(a) <= Turn::Figure && TurnOf(a) == TurnOf(b) && a.data == b.data &&
           a.hiddenParts == b.hiddenParts && a.receivesShadow == b.receivesShadow && a.isLit == b.isLit;
}

void Add(PicturePrint& print, const Texture* picture) {
    print.Add(picture ? picture->Content() : 0);
}

using JointRows = std::array<Vec4, 3 * ModelData::kMaxJoints>;
// glm keeps columns, so the matrix is transposed to get at its rows. The fourth is 0, 0, 0, 1 for
// a joint and is left out, which makes three vectors each: 20 joints fill 60, and the caller has
// to provide the room.
void FillRows(std::span<const Mat4> joints, Vec4* rows) {
    for (const Mat4& matrix : joints) {
        const Mat4 joint = glm::transpose(matrix);
        for (int k = 0; k < 3; ++k) *rows++ = joint[k];
    }
}

void SetVector(int place, const Vec3& value) {
    glUniform3fv(place, 1, &value.x);
}
Vec3 Parts(const Color& color) {
    return {color.r, color.g, color.b};
}

}  // namespace

// Holds the data weakly: the buffers don't keep a model alive, and BuffersOf can tell when the
// data they were made from is gone.
struct SceneRenderer::Buffers {
    explicit Buffers(const std::shared_ptr<const ModelData>& data) : owner(data) {
        glGenVertexArrays(1, &array);
        glGenBuffers(2, buffers);
        glBindVertexArray(array);
        glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
        glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(data->vertices.size() * sizeof(ModelVertex)),
                     data->vertices.data(), GL_STATIC_DRAW);
        // The vertex array remembers this binding, so it has to be bound by now; drawing later
        // binds the array alone and has the indices with it.
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
        glBufferData(GL_ELEMENT_ARRAY_BUFFER,
                     static_cast<GLsizeiptr>(data->indices.size() * sizeof(std::uint32_t)),
                     data->indices.data(), GL_STATIC_DRAW);
        const auto attribute = [](unsigned index, int size, unsigned type, bool normalized,
                                  std::size_t offset) {
            glVertexAttribPointer(index, size, type, normalized, sizeof(ModelVertex),
                                  reinterpret_cast<const void*>(offset));
        };
        attribute(0, 3, GL_FLOAT, false, offsetof(ModelVertex, position));
        attribute(1, 3, GL_FLOAT, false, offsetof(ModelVertex, normal));
        attribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(ModelVertex, color));
        // The shader reads joints as whole numbers, which needs the integer form of the call; the
        // other one would turn them into floats.
        glVertexAttribIPointer(3, 4, GL_UNSIGNED_BYTE, sizeof(ModelVertex),
                               reinterpret_cast<const void*>(offsetof(ModelVertex, joints)));
        attribute(4, 4, GL_UNSIGNED_BYTE, true, offsetof(ModelVertex, weights));
        attribute(9, 2, GL_FLOAT, false, offsetof(ModelVertex, uv));
        // Attributes 5 to 8 step once for each instance instead of each vertex. They are only
        // switched on here; DrawModels points them at the instances before each draw.
        for (unsigned i = 0; i < 10; ++i) {
            glEnableVertexAttribArray(i);
            glVertexAttribDivisor(i, i >= 5 && i < 9 ? 1 : 0);
        }
    }
    ~Buffers() {
        glDeleteVertexArrays(1, &array);
        glDeleteBuffers(2, buffers);
    }
    std::weak_ptr<const ModelData> owner;
    unsigned array = 0, buffers[2] = {0, 0};
};

struct SceneRenderer::Program {
    // A uniform that a variant doesn't have gets the place -1, and OpenGL ignores what is set
    // there. So the same code can serve all variants without asking which one it has.
    explicit Program(const std::string& defines)
        : handle(MakeProgram(ShaderHead(defines) + kVertexShader, ShaderHead(defines) + kPixelShader)),
          joints(glGetUniformLocation(handle, "joints")),
          pictureArea(glGetUniformLocation(handle, "pictureArea")),
          light(glGetUniformLocation(handle, "light")),
          isGround(glGetUniformLocation(handle, "isGround")) {
        // Uniforms go to the program in use, so this comes before the samplers get their units.
        // The picture isn't named, as samplers begin at unit 0.
        glUseProgram(handle);
        glUniform1i(glGetUniformLocation(handle, "crowd"), 1);
        glUniform1i(glGetUniformLocation(handle, "seen"), 2);
        glUniform1i(glGetUniformLocation(handle, "baked"), 3);
        glUniform1i(glGetUniformLocation(handle, "bakedWay"), 4);
    }
    ~Program() { glDeleteProgram(handle); }

    // Sets what stays the same for a whole view. Programs keep their uniforms, so Take calls this
    // once for each program in a round of drawing and not for each model.
    void Use(const StageView& view) const {
        const auto place = [this](const char* name) { return glGetUniformLocation(handle, name); };
        const Lighting& lighting = *view.lighting;
        glUseProgram(handle);
        glUniformMatrix4fv(place("toClip"), 1, GL_FALSE, &view.toClip[0][0]);
        SetVector(place("eye"), view.eye);
        SetVector(place("forward"), view.forward);
        // The rays point the way the light travels, while the shader wants the way back to it.
        SetVector(place("toLight"), -glm::normalize(lighting.rays));
        SetVector(place("ambient"), Parts(lighting.ambient));
        SetVector(place("fogColor"), Parts(lighting.fogColor));
        SetVector(place("fog"), {lighting.fogStart, lighting.fogEnd, lighting.fogDensity});
        glUniform1i(place("fogKind"), static_cast<int>(lighting.fog));
        glUniform1i(place("isPerPixel"), lighting.isPerPixel);
        SetVector(place("seenSquare"), {lighting.seenLow, lighting.seen ? lighting.seenSide : 0});
        if (!lighting.seen) return;
        glActiveTexture(GL_TEXTURE2);
        glBindTexture(GL_TEXTURE_2D, lighting.seen->Handle());
        // Back to unit 0, as DrawModels binds the picture to whatever unit is active.
        glActiveTexture(GL_TEXTURE0);
    }
    // The entry is used without a test, so this may be called only after IsBaked has found both.
    void Take(const LightMaps& maps, bool isGround) const {
        const auto place = [this](const char* name) { return glGetUniformLocation(handle, name); };
        const LightMaps::Entry& entry = *maps.Of(isGround);
        glUniform4f(place("bakedArea"), maps.low.x, maps.low.y, maps.size.x, maps.size.y);
        glUniform1i(place("hasWay"), entry.direction != nullptr);
        glActiveTexture(GL_TEXTURE3);
        glBindTexture(GL_TEXTURE_2D, entry.color->Handle());
        glActiveTexture(GL_TEXTURE4);
        // Without a direction the sampler gets the colour picture, and hasWay keeps the shader
        // from reading it as one.
        glBindTexture(GL_TEXTURE_2D, (entry.direction ? entry.direction : entry.color)->Handle());
        glActiveTexture(GL_TEXTURE0);
    }
    void Take(const ModelLook& look, float gone) const {
        const auto place = [this](const char* name) { return glGetUniformLocation(handle, name); };
        glUniform1i(place("look"), static_cast<int>(look.kind));
        // The shader drops a pixel where its noise, from 0 to 1, is less than 1.1 times this: at
        // 0.5 all below 0.55 is gone, and at 1 everything, with no crumbs left. Just above that
        // limit the edge takes lookColor.
        glUniform1f(place("lookGone"), look.kind == ModelLook::Kind::Dissolve ? gone : 0);
        glUniform1f(place("rimPower"), look.rimPower);
        glUniform1f(place("lookCutOff"), look.cutOff);
        SetVector(place("lookColor"), Parts(look.color));
        SetVector(place("lookShadow"), Parts(look.shadow));
        SetVector(place("lookLight"), Parts(look.light));
    }

    // Has to stay the first member: members are initialized in the order of their declaration, and
    // the places below are asked of this program.
    unsigned handle;
    int joints, pictureArea, light, isGround;
};

// Goes to the graphics card as it is: DrawModels reads it as four vectors without gaps, three rows
// of the matrix and then the tint. A change here needs one there and in the shader's locations 5
// to 8.
struct SceneRenderer::Instance {
    Vec4 rows[3];
    Color tint;
};

// The holder is never destroyed, so no OpenGL call is made from here while the program exits.
// Close frees the renderer instead and has to run while the context still exists; a later Get
// would make a new one.
std::unique_ptr<SceneRenderer>& SceneRenderer::Only() {
    static auto* s_only = new std::unique_ptr<SceneRenderer>;
    return *s_only;
}

SceneRenderer& SceneRenderer::Get() {
    auto& only = Only();
    if (!only) only.reset(new SceneRenderer);
    return *only;
}

SceneRenderer::SceneRenderer() {
    glGenBuffers(1, &m_instances);
    // Takes the place of a missing picture, so that the shader can multiply by a picture in any
    // case.
    m_white = std::make_unique<Texture>(Image{1, 1, {255, 255, 255, 255}});
}

SceneRenderer::~SceneRenderer() {
    glDeleteBuffers(1, &m_instances);
    glDeleteTextures(1, &m_crowd);
}

void SceneRenderer::Close() {
    Only() = nullptr;
}

// Null unless the window draws by software, so callers have to be ready for that. The window is
// asked once only, and the answer stays for the whole run.
WorldPicture* SceneRenderer::World() {
    static const bool s_isSoftware = Window::DrawsBySoftware();
    if (!s_isSoftware) return nullptr;
    auto& world = Get().m_world;
    if (!world) world = std::make_unique<WorldPicture>(Get());
    return world.get();
}

// The view and its frustum are set first, because Add, which the visuals call, reads both. Only
// the pointer is kept, so the view has to outlive the drawing.
void SceneRenderer::Collect(const Stage& stage, const StageView& view) {
    m_view = &view;
    m_frustum = Frustum(view.toClip);
    for (Visual* visual : stage.Visuals()) visual->Collect(*this, view);
}

void SceneRenderer::Draw(const Stage& stage, const StageView& view) {
    SceneRenderer& renderer = Get();
    renderer.Collect(stage, view);
    // Asked before the drawing, and the particles need to know it: without items DrawAll returns
    // early and leaves the depth buffer uncleared, with whatever was in it.
    const bool hasDepth = !renderer.m_items.empty();
    renderer.DrawAll(view);
    renderer.m_particles.Draw(view, hasDepth);
    renderer.m_items.clear();
}

// Gathers without drawing and leaves the queue empty. The items point to looks and pictures that
// they don't own, so these have to live until Paint is done.
void SceneRenderer::See(const Stage& stage, const StageView& view, std::vector<ModelItem>& items,
                        std::vector<ParticleItem>& sparks) {
    Collect(stage, view);
    items = std::exchange(m_items, {});
    sparks = m_particles.Take();
}

// Draws onto what is already there: it goes past DrawAll, which might clear the depth. The stencil
// marks are used on this way only, and the test is switched off again so that it doesn't cut into
// later drawing.
void SceneRenderer::Paint(const StageView& view, std::vector<ModelItem> items,
                          const std::vector<ParticleItem>& sparks) {
    m_view = &view;
    m_items = std::move(items);
    m_marks = true;
    if (!m_items.empty()) DrawItems(view);
    m_marks = false;
    glDisable(GL_STENCIL_TEST);
    m_items.clear();
    for (const ParticleItem& spark : sparks) m_particles.Add(spark);
    m_particles.Draw(view, true);
}

// Everything in an item that changes its pixels has to go in here. A new field that is left out
// would let two different pictures have the same print.
std::size_t SceneRenderer::Print(const ModelItem& item) {
    PicturePrint print;
    print.Add(item.data.get());
    print.Add(*item.place);
    for (const Mat4& joint : item.joints) print.Add(joint);
    print.Add(item.tint);
    print.Add(item.hiddenParts);
    ::Add(print, item.picture);
    print.Add(item.pictureArea);
    print.Add(item.look);
    print.Add(item.gone);
    print.Add(item.receivesShadow);
    print.Add(item.isLit);
    print.Add(item.queue);
    return print.Value();
}

std::size_t SceneRenderer::Print(const StageView& view) {
    const Lighting& light = *view.lighting;
    PicturePrint print;
    print.Add(view.toClip);
    print.Add(view.layers);
    // Colors serve here as carriers of four numbers, such as the start, end, density and kind of
    // the fog.
    for (const Color& color :
         {Color{light.rays.x, light.rays.y, light.rays.z, 1}, light.light, light.ambient, light.fogColor,
          Color{light.fogStart, light.fogEnd, light.fogDensity, static_cast<float>(light.fog)}})
        print.Add(color);
    print.Add(light.isPerPixel);
    ::Add(print, light.seen.get());
    const bool isWorld = &light == &Stage::World().lighting;
    if (const LightMaps::Entry* baked = isWorld ? LightMaps::World().Of(true) : nullptr)
        ::Add(print, baked->color.get());
    return print.Value();
}

bool SceneRenderer::HidesAllBehind(const ModelItem& item) {
    return TurnOf(item) <= Turn::Figure;
}

// 0 means that there is no fingerprint, because the stage has more than 64 visuals or one that
// isn't a Model. Otherwise the items are gathered as for drawing but only counted into the print,
// so whatever lies out of sight changes nothing.
std::size_t SceneRenderer::Fingerprint(const Stage& stage, const StageView& view) {
    constexpr std::size_t kFew = 64;
    SceneRenderer& renderer = Get();
    if (stage.Visuals().size() > kFew) return 0;
    PicturePrint print;
    print.Add(Print(view));
    // Capture makes the visual call Add, which needs both of these, and no Collect of a stage has
    // run here to set them.
    renderer.m_view = &view;
    renderer.m_frustum = Frustum(view.toClip);
    for (Visual* visual : stage.Visuals()) {
        if (!dynamic_cast<const Model*>(visual)) return 0;  // sparks and the like
        for (const ModelItem& item : renderer.Capture(*visual)) print.Add(Print(item));
    }
    return print.Value();
}

bool SceneRenderer::IsSeen(const ModelItem& item) const {
    const Box box = item.data->bounds.Moved(*item.place);
    // Movements reach out of the bounds, which are those at rest.
    const float radius = glm::length(box.Size()) * (item.joints.empty() ? 0.5f : 1.0f);
    return m_frustum.Sees(box.Center(), radius);
}

void SceneRenderer::Add(ModelItem item) {
    // Comes before any sorting, so in a view with an alpha of 0.5 opaque items without a picture
    // count as Fading too.
    item.tint.a *= m_view->alpha;
    if (!item.data->indices.empty() && IsSeen(item)) m_items.push_back(std::move(item));
}

// Puts the queue aside, lets the visual fill an empty one and swaps them back, so what was
// gathered before is untouched. Items that Add rejects are missing here as well.
std::vector<ModelItem> SceneRenderer::Capture(Visual& visual) {
    std::vector<ModelItem> others = std::exchange(m_items, {});
    visual.Collect(*this, *m_view);
    return std::exchange(m_items, std::move(others));
}

SceneRenderer::Buffers& SceneRenderer::BuffersOf(const std::shared_ptr<const ModelData>& data) {
    auto& found = m_buffers[data.get()];
    // The key is an address, and new data may get that of data long gone. The expired owner gives
    // this away, and the buffers are made anew instead of showing the old mesh. Buffers of dead
    // models are swept out at the same time, so they stay until something new is uploaded.
    if (!found || found->owner.expired()) {
        found = std::make_unique<Buffers>(data);
        std::erase_if(m_buffers, [](const auto& entry) { return entry.second->owner.expired(); });
    }
    return *m_buffers[data.get()];
}

void SceneRenderer::DrawAll(const StageView& view) {
    if (m_items.empty()) return;
    // glClear obeys the depth mask, so with writing switched off the clearing below would do
    // nothing.
    glDepthMask(GL_TRUE);
    if (view.clearsDepth) glClear(GL_DEPTH_BUFFER_BIT);
    DrawItems(view);
}

// Depth alone doesn't tell what hides people from what they stand on, once both are there.
void SceneRenderer::MarkWhatHides(bool hides) const {
    if (!m_marks) return;
    glEnable(GL_STENCIL_TEST);
    glStencilFunc(GL_ALWAYS, hides ? 1 : 0, 1);
    // The mark is written only where the depth test passes, so a figure in front of a tree sets
    // the tree's mark back to 0 there.
    glStencilOp(GL_KEEP, GL_KEEP, GL_REPLACE);
}

void SceneRenderer::DrawItems(const StageView& view) {
    // Turns come first. Up to Figure equal items are brought together, and what fades goes from
    // far to near, a depth of 12 before one of 5. Painted and Looks compare as equal, and the
    // stable sort leaves them in the order in which they were added.
    std::stable_sort(m_items.begin(), m_items.end(), [&view](const ModelItem& a, const ModelItem& b) {
        const Turn turn = TurnOf(a);
        if (turn != TurnOf(b)) return turn < TurnOf(b);
        if (turn <= Turn::Figure)
            return std::tuple(a.data.get(), a.hiddenParts, a.receivesShadow, a.isLit) <
                   std::tuple(b.data.get(), b.hiddenParts, b.receivesShadow, b.isLit);
        const auto depth = [&view](const ModelItem& item) {
            return glm::dot(Vec3((*item.place)[3]), view.forward);
        };
        return turn == Turn::Fading && depth(a) > depth(b);
    });

    std::vector<Instance> instances;
    instances.reserve(m_items.size());
    // Filled after the sort, so an item and its instance have the same index. DrawModels relies on
    // this when it is given firstInstance.
    for (const ModelItem& item : m_items) {
        const Mat4 rows = glm::transpose(*item.place);
        instances.push_back({{rows[0], rows[1], rows[2]}, item.tint});
    }
    glBindBuffer(GL_ARRAY_BUFFER, m_instances);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(instances.size() * sizeof(Instance)),
                 instances.data(), GL_STREAM_DRAW);
    // Uniforms of an earlier view may still be in the programs, so each has to set them again at
    // its first use in this round.
    m_isReady = {};

    glEnable(GL_DEPTH_TEST);
    // Equal depth has to pass: what fades is drawn twice, and its colours would otherwise fail
    // against its own depth.
    glDepthFunc(GL_LEQUAL);
    glEnable(GL_CULL_FACE);
    glFrontFace(GL_CW);
    glDisable(GL_BLEND);
    std::size_t first = 0;
    // Goes on from where the last call stopped, so the turns have to be asked for in their sorted
    // order. What is left from first on is drawn one by one below.
    const auto drawEqual = [&](Turn turn) {
        while (first < m_items.size() && TurnOf(m_items[first]) == turn) {
            const ModelItem& item = m_items[first];
            std::size_t next = first + 1;
            while (next < m_items.size() && AreAlike(item, m_items[next])) ++next;
            DrawModels({&m_items[first], next - first}, first, nullptr);
            first = next;
        }
    };
    MarkWhatHides(true);
    drawEqual(Turn::Scenery);
    // Between the two turns on purpose: after the figures and the ground, these would count as
    // hiding people as well.
    DrawHidden();
    MarkWhatHides(false);
    drawEqual(Turn::Figure);
    glEnable(GL_BLEND);
    // Colours are mixed by alpha, but the alpha already in the target stays as it is.
    glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ZERO, GL_ONE);
    for (std::size_t i = first; i < m_items.size(); ++i) {
        const ModelLook* look = m_items[i].look;
        if (look && look->kind == ModelLook::Kind::XRay) look = nullptr;  // it is seen where nothing hides it
        // What lies flat hides nothing, or one shadow would cut pieces out of another.
        const bool isFlat = m_items[i].data->bounds.Size().y <= 0;
        glDepthMask(!isFlat);
        // The first pass leaves only the nearest surface in the depth buffer, so the second
        // colours just that one. Without it an arm would show through the body, or not, by the
        // order of the triangles.
        if (m_items[i].tint.a < 1 && !isFlat) {  // first its depth alone: one doesn't see into it
            glColorMask(false, false, false, false);
            DrawModels({&m_items[i], 1}, i, look);
            glColorMask(true, true, true, true);
        }
        DrawModels({&m_items[i], 1}, i, look);
    }
    // The last item may have been flat and left writing switched off.
    glDepthMask(GL_TRUE);
    glDisable(GL_CULL_FACE);
    glDisable(GL_DEPTH_TEST);
    glBindVertexArray(0);
}

// The maps belong to the world, so a stage with other lighting goes without. Both entries have to
// exist, that of the ground and that of the rest, as Program::Take uses either without a test.
bool SceneRenderer::IsBaked(const ModelItem& item) const {
    const LightMaps& maps = LightMaps::World();
    return item.receivesShadow && m_view->lighting == &Stage::World().lighting && maps.Of(true) &&
           maps.Of(false);
}

const SceneRenderer::Program& SceneRenderer::Take(std::size_t kind, bool isBaked, bool isUpright) {
    const bool hasUnseen = m_view->lighting->seen != nullptr, stands = hasUnseen && isUpright;
    // Put together before the next line changes kind, which is still the index into kDefines here.
    const std::string defines = std::string(hasUnseen ? "#define SEEN\n" : "") +
                                (stands ? "#define STANDS\n" : "") + (isBaked ? "#define BAKED\n" : "") +
                                kDefines[kind];
    // Adds three bits below the kind: 4 for unseen ground, 2 for baked light and 1 for what
    // stands. Kind 1 with all of them is 1 * 8 + 7 = 15, and kind 4 gives 39 at most, so 40 places
    // are enough for programs and flags.
    for (const bool isOther : {hasUnseen, isBaked, stands}) kind = kind * 2 + (isOther ? 1 : 0);
    auto& program = m_programs[kind];
    if (!program) program = std::make_unique<Program>(defines);
    if (!std::exchange(m_isReady[kind], true)) program->Use(*m_view);
    glUseProgram(program->handle);
    return *program;
}

// Their joints are a picture, a row for each figure.
void SceneRenderer::FillCrowd(std::span<const ModelItem> equal) {
    // Each figure has the same number of joints as the first, or its rows would run into the next
    // figure's. Five figures of 20 joints make a picture of 60 by 5. The shader finds its row by
    // gl_InstanceID, which begins at 0 in each draw, so the order has to be that of the instances.
    const std::size_t width = equal.front().joints.size() * 3;
    std::vector<Vec4> rows(width * equal.size());
    for (std::size_t i = 0; i < equal.size(); ++i) FillRows(equal[i].joints, &rows[i * width]);
    glActiveTexture(GL_TEXTURE1);
    if (!m_crowd) glGenTextures(1, &m_crowd);
    glBindTexture(GL_TEXTURE_2D, m_crowd);
    // Full floats can't be filtered in OpenGL ES 3.0, and the usual minifying filter asks for
    // mipmaps, which this has not. With either the picture would be unusable.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA32F, static_cast<int>(width), static_cast<int>(equal.size()), 0,
                 GL_RGBA, GL_FLOAT, rows.data());
    glActiveTexture(GL_TEXTURE0);
}

// Only what hides people is there by now, or is marked. Each pixel gives half of its samples, always
// the same ones: so one sees through them, and not what they cover of themselves.
void SceneRenderer::DrawHidden() {
    if (m_marks) {
        // Draws only where the mark is 1 and leaves the marks as they are.
        glStencilFunc(GL_EQUAL, 1, 1);
        glStencilOp(GL_KEEP, GL_KEEP, GL_KEEP);
    }
    glEnable(GL_SAMPLE_COVERAGE);
    glSampleCoverage(0.5f, GL_FALSE);
    // Turns the test round: a pixel passes where something nearer is already there. Depth isn't
    // written, or the hidden figure would take the place of what hides it.
    glDepthFunc(GL_GREATER);
    glDepthMask(GL_FALSE);
    int samples = 0;
    glGetIntegerv(GL_SAMPLES, &samples);
    for (std::size_t i = 0; i < m_items.size(); ++i) {
        if (!m_items[i].look || m_items[i].look->kind != ModelLook::Kind::XRay) continue;
        // A copy, since the colour may be changed below and the look isn't the renderer's own.
        ModelLook look = *m_items[i].look;
        // Without multisampling the coverage has no effect and the figure is painted solid.
        if (samples == 0)  // nothing shows through it, so it is calmer
            for (float* part : {&look.color.r, &look.color.g, &look.color.b}) *part *= 0.7f;
        DrawModels({&m_items[i], 1}, i, &look);
    }
    glDepthMask(GL_TRUE);
    glDepthFunc(GL_LEQUAL);
    glDisable(GL_SAMPLE_COVERAGE);
}

// Draws one item, or several that AreAlike has found equal. They have to lie side by side in the
// sorted queue, with firstInstance as the index of the first, and all but place, tint and joints
// is taken from that one.
void SceneRenderer::DrawModels(std::span<const ModelItem> equal, std::size_t firstInstance,
                               const ModelLook* look) {
    const ModelItem& item = equal.front();
    // A single figure sends its joints as uniforms; only several at once need the picture of
    // FillCrowd.
    const bool isCrowd = equal.size() > 1 && !item.joints.empty();
    constexpr float kLow = 0.3f;  // metres
    const bool isBaked = IsBaked(item), isUpright = item.data->bounds.high.y > kLow;
    const Program& program =
        Take(isCrowd ? kCrowd : (item.joints.empty() ? 0 : 1) + (look ? 2 : 0), isBaked, isUpright);
    // Without light only the ambient part remains. It is set for each draw, because the program
    // may be shared with items that are lit.
    SetVector(program.light, item.isLit ? Parts(m_view->lighting->light) : Vec3(0));
    glUniform1i(program.isGround, item.data->isGround);
    if (look) program.Take(*look, item.gone);
    if (isBaked) program.Take(LightMaps::World(), item.data->isGround);
    if (isCrowd) {
        FillCrowd(equal);
    } else if (!item.joints.empty()) {
        JointRows rows;
        FillRows(item.joints, rows.data());
        glUniform4fv(program.joints, static_cast<int>(item.joints.size() * 3), &rows[0].x);
    }
    glBindTexture(GL_TEXTURE_2D, (item.picture ? item.picture : m_white.get())->Handle());
    glUniform4fv(program.pictureArea, 1, &item.pictureArea.x);
    // A part of the area may lead beyond the picture's edge, where it has to repeat. The setting
    // belongs to the bound texture, so this comes after the binding.
    if (item.picture && item.pictureArea != kWholePicture) {
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_REPEAT);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_REPEAT);
    }
    glBindVertexArray(BuffersOf(item.data).array);
    // The pointers below take the buffer that is bound at the time of the call, so it has to be
    // this one and not that of the vertices.
    glBindBuffer(GL_ARRAY_BUFFER, m_instances);
    // A draw can't be told to begin at a later instance in OpenGL ES 3.0, so the pointers are
    // moved instead. With 64 bytes for each, instance 3 begins at byte 192 and its tint at 240.
    for (std::size_t i = 0; i < 4; ++i)
        glVertexAttribPointer(
            static_cast<unsigned>(5 + i), 4, GL_FLOAT, GL_FALSE, sizeof(Instance),
            reinterpret_cast<const void*>(firstInstance * sizeof(Instance) + i * sizeof(Vec4)));
    const std::vector<ModelData::Part>& parts = item.data->parts;
    // The mask is read for the first 32 parts only; later ones are always shown.
    const auto isShown = [&](std::size_t i) { return i >= 32 || !(item.hiddenParts >> i & 1); };
    // Joins neighbouring parts that are shown into one draw. With five parts and only bit 2 set in
    // hiddenParts, parts 0 and 1 go together, then 3 and 4. This needs the parts to follow each
    // other in the indices without gaps.
    for (std::size_t i = 0; i < parts.size();) {
        std::size_t end = i;
        for (; end < parts.size() && isShown(end); ++end) {
        }
        if (end > i) {
            const std::size_t first = parts[i].firstIndex,
                              count = parts[end - 1].firstIndex + parts[end - 1].indexCount - first;
            glDrawElementsInstanced(GL_TRIANGLES, static_cast<int>(count), GL_UNSIGNED_INT,
                                    reinterpret_cast<const void*>(first * sizeof(std::uint32_t)),
                                    static_cast<int>(equal.size()));
        }
        // The part at end is hidden or past the last, so it can be skipped.
        i = end + 1;
    }
}

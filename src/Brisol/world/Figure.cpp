#include "Brisol/world/Figure.h"

#include "Brisol/world/Outfit.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "PellorEngine/scenes/SceneShadows.h"

namespace {
constexpr float kManHeight = 1.8f;

/// What throws a shadow of a model: arms and tails don't count.
Vec3 BodySize(const Box& bounds) {
    constexpr float kBody = 0.8f;
    const Vec3 size = bounds.Size();
    return {std::min(size.x, size.z) * kBody, bounds.high.y, size.z * kBody};
}
}  // namespace

Figure::Figure(std::string name) : m_object(SceneObject::Create(std::move(name))) {}

Figure::~Figure() {
    SceneObject::Destroy(m_object);
    ResourceManagerFactory::UnLoadResource(m_resource);
}

Outfit& Figure::Wear() {
    if (!m_outfit) {
        m_outfit = std::make_unique<Outfit>(*this);
        m_outfit->PutOn();
    }
    return *m_outfit;
}

void Figure::Show(std::int32_t nResID) {
    if (nResID == m_resId) return;
    m_resId = nResID;
    ResourceManagerFactory::UnLoadResource(std::exchange(m_resource, {}));
    if (nResID > 0)
        m_resource = ResourceManagerFactory::LoadResource(static_cast<std::uint32_t>(nResID),
                                                          {this, &Figure::OnResource});
    if (!m_resource) TakeOff();
}

// What is bound to the model outlives it.
void Figure::TakeOff() {
    std::erase_if(m_bound, [](const Bound& bound) { return !bound.object; });
    for (const Bound& bound : m_bound) {
        bound.object->SetActive(false);
        bound.object->SetParent(m_object.Get(), false);
    }
    SceneObject::Destroy(std::exchange(m_shown, {}));
}

void Figure::Attach(const Bound& bound) {
    if (!bound.object) return;
    bound.object->SetActive(GetModel() != nullptr);
    if (!m_model) return;
    SceneObject* bone = m_model->Node(bound.bone);
    bound.object->SetParent(bone ? bone : m_model->Owner(), false);
}

void Figure::Bind(SceneObject& object, std::string bone) {
    std::erase_if(m_bound, [](const Bound& bound) { return !bound.object; });
    Attach(m_bound.emplace_back(Bound{&object, std::move(bone)}));
}

void Figure::OnResource(const ResourcePtr& resource) {
    if (resource != m_resource) return;
    TakeOff();
    m_shown = resource->IsLoaded() ? resource->Instantiate(&*m_object) : nullptr;
    m_model = m_shown ? m_shown->GetBelow<Model>(true) : nullptr;
    m_animator = m_shown ? m_shown->GetBelow<Animator>(true) : nullptr;
    if (m_shadow) SceneObject::Destroy(m_shadow->Owner());
    if (m_model) m_shadow = MakeMovingShadow(*m_object);
    if (m_shown) m_shown->SetLayer(m_object->Layer(), true);
    if (m_outfit) m_outfit->PutOn();
    if (m_model && m_material != ST_ORIGIN) ApplyMaterialTo(*m_model);
    for (const Bound& bound : m_bound) Attach(bound);
    if (m_animator && !m_clip.empty()) {
        m_animator->speed = m_speed;
        m_animator->Play(m_clip, m_wrap, 0);
    }
    onLoaded();
}

void Figure::ApplyMaterial(ShaderType kind, Color color, float value) {
    m_material = kind;
    m_color = color;
    m_materialValue = value;
    if (m_model) ApplyMaterialTo(*m_model);
    if (m_outfit) m_outfit->ApplyMaterial();
}

void Figure::ApplyMaterialTo(Model& thing) const {
    ShaderManager::UpdateMaterial(thing, m_material, m_color, m_materialValue);
}

void Figure::Place(Vec3 position, float heading) {
    m_object->SetPosition(position);
    m_object->SetEuler({0, heading, 0});
    if (m_shadow && m_model)
        TurnShadow(*m_shadow,
                   BodySize(m_model->Bounds()) * m_model->Owner()->WorldScale() / m_object->WorldScale(),
                   heading);
}

void Figure::Play(std::string_view clip, Animator::Wrap wrap, float speed) {
    m_speed = speed;
    m_wrap = wrap;
    if (m_clip != clip) m_clip = clip;
    if (!m_animator) return;
    m_animator->speed = speed;
    if (wrap != Animator::Wrap::Loop || m_animator->Playing() != clip) m_animator->Play(clip, wrap);
}

void Figure::PlayWalk(float metresPerSecond, bool isArmed) {
    const char* const runs = isArmed && m_animator && m_animator->Has("warn") ? "warn" : "move";
    const float run = m_animator ? m_animator->WalkSpeed(runs) : 0,
                walk = m_animator ? m_animator->WalkSpeed("walk") : 0;
    const bool strolls = walk > 0 && metresPerSecond < (walk + run) / 2;
    const float made = strolls ? walk : run;
    Play(strolls ? "walk" : runs, Animator::Wrap::Loop, made > 0 ? metresPerSecond / made : 1);
}

float Figure::Height() const {
    return m_model ? m_model->Bounds().high.y * m_model->Owner()->WorldScale().y : kManHeight;
}

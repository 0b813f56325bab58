/*
 * Keeps one component for each part that is used and hangs its object on a node of the figure's
 * model. ChangeComponent starts the loading, and the arrival comes back through OnComponent, which
 * either attaches at once or queues the part; Update takes one part from the queue at a time.
 * Attach does nothing without a model, so UpdateEntityInfo passes all components through
 * OnComponent again. A derived entity can override OnComponent to treat some parts otherwise.
 */
#include "PellorEngine/entities/BoneEntity.h"

#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"

using enum eComponent;
using enum eBone;

namespace {

/// Weapons lie across the back, the hilt over the shoulder of the hand that draws them.
NodePose PlaceOf(eComponent part, eBone bone) {
    if (bone != EB_back || (part != eComponent_Attatch_Hand_l && part != eComponent_Attatch_Hand_r))
        return {};
    // The right hand gives side -1, hence x = -0.15 and an angle of -150; the left hand is its
    // mirror image with 0.15 and 150.
    const float side = part == eComponent_Attatch_Hand_r ? -1.0f : 1.0f;
    return {{0.15f * side, 0.2f, 0.03f}, FromEuler({0, 0, 150 * side})};
}

}  // namespace

BoneEntity::~BoneEntity() = default;

std::string_view BoneEntity::Bone2BoneName(eBone bone) {
    // Indexed by the value of eBone, so the names must keep the order of that enum. EB_none and
    // EB_MAX have empty names.
    constexpr std::string_view kNames[] = {"",
                                           "B_md_node",
                                           "R_hand_node",
                                           "L_hand_node",
                                           "Bip001 R UpperArm",
                                           "Bip001 L UpperArm",
                                           "Bip001 Spine1",
                                           "B_md_node_Zq",
                                           ""};
    return kNames[static_cast<std::size_t>(bone)];
}

std::string_view BoneEntity::Attach2BoneName(eComponent part) {
    switch (part) {
        case eComponent_Attatch_Armor:
            return "Bone_Armor_001";
        case eComponent_Attatch_Hand_l:
            return Bone2BoneName(EB_hand_l);
        case eComponent_Attatch_Hand_r:
            return Bone2BoneName(EB_hand_r);
        case eComponent_Attatch_shoulder_l:
            return Bone2BoneName(EB_shoulder_l);
        case eComponent_Attatch_Shoulder_r:
            return Bone2BoneName(EB_shoulder_r);
        case eComponent_Attatch_Wing:
            return "Wing_node";
        default:
            return "";
    }
}

const Compenont* BoneEntity::Find(eComponent part) const {
    for (const auto& component : m_components)
        if (component->GetPart() == part) return component.get();
    return nullptr;
}

// Makes the component on first use. It sits behind a unique_ptr, so its address holds when the
// vector grows; the load callback, which is bound to the component, depends on that. The
// const_cast only takes back the const that Find has added.
Compenont& BoneEntity::At(eComponent part) {
    if (const Compenont* known = Find(part)) return const_cast<Compenont&>(*known);
    return *m_components.emplace_back(std::make_unique<Compenont>(*this, part));
}

eBone BoneEntity::GetComponentBone(eComponent part) const {
    const Compenont* component = Find(part);
    return component ? component->m_eAttachBone : EB_none;
}

void BoneEntity::ChangeComponent(eComponent part, std::uint32_t nResID, std::uint32_t effectResId,
                                 std::string strBindBone) {
    Compenont& component = At(part);
    // The effect comes first, because Shine reads it, be it called here or at the end of Attach.
    component.OnEffectChange(effectResId, std::move(strBindBone));
    // The same resource isn't loaded again; only a changed effect has to be lit.
    if (component.GetResID() == nResID) return component.Shine();
    component.Restore(nResID);
    // While it loads, OnComponentResLoaded will report it. A removal, or a resource that is
    // already finished, is reported here.
    if (!component.IsLoading()) OnComponent(component);
}

// Works in two passes, so that all components are empty before the first is reported.
// ComponentEntity looks at the whole list on each report and would otherwise dress the model anew
// for every piece still left. The report also lets Attach show the figure's own weapon again.
void BoneEntity::RemoveAll() {
    for (const auto& component : m_components) {
        component->OnEffectChange(0, {});
        component->Clear();
        component->m_eAttachBone = EB_none;
    }
    for (const auto& component : m_components) OnComponent(*component);
}

// At makes a component even for a part that wears nothing, so the chosen bone is remembered for
// what comes later. Attach runs only if the bone has really changed.
void BoneEntity::AttachComponentToBone(eComponent part, eBone bone) {
    Compenont& component = At(part);
    if (std::exchange(component.m_eAttachBone, bone) != bone) Attach(component);
}

// The figure's own nodes win over those of its things; among the things, the component made first
// wins.
Model* BoneEntity::FindBind(std::string_view boneName) const {
    if (Model* own = DynamicEntity::FindBind(boneName)) return own;
    for (const auto& component : m_components) {
        Model* thing = component->GetObject() ? component->GetObject()->GetBelow<Model>(true) : nullptr;
        if (thing && thing->Has(boneName)) return thing;
    }
    return nullptr;
}

void BoneEntity::SyncCallbackAction(const AnimationAction& action) {
    if (m_pAnimator) m_pAnimator->Play(action.strFull, action.eMode, action.crosstime_callback);
}

void BoneEntity::SetRenderMesh(bool bRender) {
    // Remembered as well as applied, since Attach hands it on to objects that are hung up later.
    m_bRenderMesh = bRender;
    if (m_Object && !m_bMeshOptimized)
        if (Model* model = m_Object->GetBelow<Model>(true)) model->SetEnabled(bRender);
    for (const auto& component : m_components)
        if (component->GetObject()) component->GetObject()->SetActive(bRender);
}

bool BoneEntity::Update(const FrameTime& time) {
    if (!m_dynanmicAttachesQuest.empty()) UpdateComponent();
    return DynamicEntity::Update(time);
}

// One that can't be hung up doesn't hold up the others.
void BoneEntity::UpdateComponent() {
    // Until the figure has its object, the queue is left as it is.
    if (!m_Object) return;
    const eComponent part = m_dynanmicAttachesQuest.front();
    m_dynanmicAttachesQuest.pop_front();
    // The queue holds parts and not pointers, so At finds what the part wears by now. A part that
    // was queued twice is simply attached again.
    Attach(At(part));
}

void BoneEntity::UpdateEntityInfo() {
    for (const auto& component : m_components) OnComponent(*component);
    DynamicEntity::UpdateEntityInfo();
}

void BoneEntity::Destroy() {
    RemoveAll();  // somebody else may get the object
    // Drawing is switched on again before the base class takes over, so that a model hidden in a
    // crowd isn't handed on hidden.
    SetRenderMesh(true);
    m_components.clear();
    DynamicEntity::Destroy();
}

void BoneEntity::ReAlive(std::uint32_t uNewHandle, EntityInitNotify notify, const EntityBaseInfo& info) {
    RemoveAll();
    SetRenderMesh(true);
    DynamicEntity::ReAlive(uNewHandle, std::move(notify), info);
}

void BoneEntity::OnComponent(Compenont& component) {
    const bool hasPlace = !Attach2BoneName(component.GetPart()).empty();
    // Only what has a resource but neither a home nor a chosen bone waits in the queue, a photo
    // for example. Weapons, moved things and removals are dealt with at once.
    if (hasPlace || component.m_eAttachBone != EB_none || !component.GetRes()) return Attach(component);
    m_dynanmicAttachesQuest.push_back(component.GetPart());
}

void BoneEntity::Attach(Compenont& component) {
    Model* model = m_Object ? m_Object->GetBelow<Model>(true) : nullptr;
    if (!model) return;
    const eComponent part = component.GetPart();
    const std::string_view home = Attach2BoneName(part);
    // A chosen bone wins over the part's home, and without either it is the back: a photo with
    // EB_none goes to "B_md_node", while the right hand with EB_none keeps "R_hand_node".
    const eBone bone = home.empty() && component.m_eAttachBone == EB_none ? EB_back : component.m_eAttachBone;
    const std::string_view name = bone == EB_none ? home : Bone2BoneName(bone);
    const NodePose place = PlaceOf(part, bone);
    const bool isWorn = component.GetType() == eComponentType::eComponentType_attach;
    // Done even if nothing is worn in that hand, so that a weapon belonging to the model itself
    // moves too, to the same place that a hung object would get.
    if (part == eComponent_Attatch_Hand_l || part == eComponent_Attatch_Hand_r)
        model->Hang(home, name, glm::translate(Mat4(1), place.position) * glm::mat4_cast(place.rotation));
    // The model's own weapon gives way only when a loaded one takes its place, so the hand isn't
    // empty during loading.
    if (part == eComponent_Attatch_Hand_r) model->ShowPart("weapon", !isWorn);
    if (!isWorn) return component.Shine();
    SceneObject* node = model->Node(name);
    if (!node) return DebugCustom::LogWarning("AttachSkinned cann't find bone " + std::string(name));
    // Asked before Hang, which makes the object. A new one must take on the figure's current
    // material; one that only changes its bone went through this before.
    const bool isNew = !component.GetObject();
    component.Hang(*node, place.position, place.rotation);
    if (!component.GetObject()) return;
    component.GetObject()->SetActive(m_bRenderMesh);
    if (isNew && m_curMatType != ST_ORIGIN)
        for (Model* thing : component.GetObject()->AllBelow<Model>(true))
            ShaderManager::UpdateMaterial(*thing, m_curMatType, m_color, m_fMatValue);
    component.Shine();
}

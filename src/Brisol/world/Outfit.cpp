#include "Brisol/world/Outfit.h"

#include "Brisol/world/Figure.h"
#include "Brisol/world/GameEffectMgr.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "Utilites/DebugCustom.h"
#include "platform/scene3d/DressedModel.h"
#include "platform/scene3d/Raycast.h"

using enum eComponent;
using enum eBone;

namespace {

const char* BoneName(eBone bone) {
    constexpr const char* kNames[] = {"",
                                      "B_md_node",
                                      "R_hand_node",
                                      "L_hand_node",
                                      "Bip001 R UpperArm",
                                      "Bip001 L UpperArm",
                                      "Bip001 Spine1",
                                      "B_md_node_Zq"};
    return kNames[static_cast<std::size_t>(bone)];
}

/// Where such things belong; what has no place of its own goes on the back.
const char* BoneName(eComponent part) {
    switch (part) {
        case eComponent_Attatch_Armor:
            return "Bone_Armor_001";
        case eComponent_Attatch_Hand_l:
            return BoneName(EB_hand_l);
        case eComponent_Attatch_Hand_r:
            return BoneName(EB_hand_r);
        case eComponent_Attatch_shoulder_l:
            return BoneName(EB_shoulder_l);
        case eComponent_Attatch_Shoulder_r:
            return BoneName(EB_shoulder_r);
        case eComponent_Attatch_Wing:
            return "Wing_node";
        default:
            return BoneName(EB_back);
    }
}

/// Weapons lie across the back, the hilt over the shoulder of the hand that draws them.
NodePose PlaceOf(eComponent part, eBone bone) {
    if (bone != EB_back || (part != eComponent_Attatch_Hand_l && part != eComponent_Attatch_Hand_r))
        return {};
    const float side = part == eComponent_Attatch_Hand_r ? -1.0f : 1.0f;
    return {{0.15f * side, 0.2f, 0.03f}, FromEuler({0, 0, 150 * side})};
}

bool IsWorn(const ResourcePtr& resource, ResType type) {
    return resource && resource->IsLoaded() && resource->GetResInfo()->iType == type;
}

}  // namespace

Outfit::~Outfit() {
    for (const Piece& piece : m_pieces) ResourceManagerFactory::UnLoadResource(piece.resource);
}

Outfit::Piece& Outfit::At(eComponent part) {
    for (Piece& piece : m_pieces)
        if (piece.part == part) return piece;
    return m_pieces.emplace_back(Piece{part});
}

void Outfit::ChangeComponent(eComponent part, std::int32_t nResID, std::uint32_t effectResId,
                             std::string strBindBone) {
    Piece& piece = At(part);
    if (piece.effectResId != effectResId || piece.effectBone != strBindBone) {
        SceneObject::Destroy(std::exchange(piece.effect, {}));
        piece.effectResId = effectResId;
        piece.effectBone = std::move(strBindBone);
    }
    if (piece.resId == nResID) return Shine(piece);
    SceneObject::Destroy(std::exchange(piece.object, {}));
    SceneObject::Destroy(std::exchange(piece.effect, {}));
    ResourceManagerFactory::UnLoadResource(std::exchange(piece.resource, {}));
    piece.resId = nResID;
    if (nResID > 0)
        piece.resource = ResourceManagerFactory::LoadResource(static_cast<std::uint32_t>(nResID),
                                                              {this, &Outfit::OnResource});
    if (!piece.resource) Dress();  // else the old clothes stay until the new ones have come
}

void Outfit::RemoveAll() {
    for (Piece& piece : m_pieces) RemoveComponent(piece.part);
}

void Outfit::AttachComponentToBone(eComponent part, eBone bone) {
    Piece& piece = At(part);
    if (std::exchange(piece.bone, bone) != bone) Hang(piece);
}

void Outfit::HoldWeapons(bool isHeld) {
    const bool isLeftHeld =
        isHeld ? m_profession != enumQvProfession::QvPro_ErMei : m_profession == enumQvProfession::QvPro_GuMu;
    AttachComponentToBone(eComponent_Attatch_Hand_r, isHeld ? EB_hand_r : EB_back);
    AttachComponentToBone(eComponent_Attatch_Hand_l, isLeftHeld ? EB_hand_l : EB_back);
}

void Outfit::OnResource(const ResourcePtr& resource) {
    for (Piece& piece : m_pieces) {
        if (piece.resource != resource) continue;
        if (IsWorn(resource, ResType::eRT_SkinnedCompenont)) return Dress();
        if (!IsWorn(resource, ResType::eRT_AttachCompenont))
            return DebugCustom::LogWarning("nobody can wear " + resource->GetResInfo()->strUrl);
        Hang(piece);
        Shine(piece);
    }
}

void Outfit::PutOn() {
    m_bare = m_figure.GetModel() ? m_figure.GetModel()->Data() : nullptr;
    for (Piece& piece : m_pieces) {
        SceneObject::Destroy(std::exchange(piece.object, {}));
        SceneObject::Destroy(std::exchange(piece.effect, {}));
    }
    Dress();
}

void Outfit::ApplyMaterial() {
    for (const Piece& piece : m_pieces)
        if (Model* thing = piece.object ? piece.object->GetBelow<Model>(true) : nullptr)
            m_figure.ApplyMaterialTo(*thing);
}

void Outfit::Dress() {
    Model* model = m_figure.GetModel();
    if (!model || !m_bare) return;
    std::vector<std::shared_ptr<const ModelData>> clothes;
    for (const Piece& piece : m_pieces)
        if (IsWorn(piece.resource, ResType::eRT_SkinnedCompenont) && piece.resource->GetAsset()->Model())
            clothes.push_back(piece.resource->GetAsset()->Model());
    model->SetData(DressModel(m_bare, clothes));
    for (Piece& piece : m_pieces) {
        Hang(piece);
        Shine(piece);
    }
}

void Outfit::Hang(Piece& piece) {
    Model* model = m_figure.GetModel();
    if (!model) return;
    const char* const home = BoneName(piece.part);
    const char* const name = piece.bone == EB_none ? home : BoneName(piece.bone);
    const NodePose place = PlaceOf(piece.part, piece.bone);
    const bool isWorn = IsWorn(piece.resource, ResType::eRT_AttachCompenont);
    if (piece.part == eComponent_Attatch_Hand_l || piece.part == eComponent_Attatch_Hand_r)
        model->Hang(home, name, glm::translate(Mat4(1), place.position) * glm::mat4_cast(place.rotation));
    if (piece.part == eComponent_Attatch_Hand_r) model->ShowPart("weapon", !isWorn);
    if (!isWorn) return;
    SceneObject* bone = model->Node(name);
    if (!bone) return DebugCustom::LogWarning(std::string("AttachSkinned cann't find bone ") + name);
    if (!piece.object) {
        piece.object = piece.resource->Instantiate(bone);
        if (!piece.object) return;
        for (Solid* solid : piece.object->AllBelow<Solid>(true)) SceneObject::Destroy(Ref<Component>(solid));
        piece.object->SetLayer(m_figure.Root().Layer(), true);
        if (m_figure.Material() != ST_ORIGIN) ApplyMaterial();
    }
    piece.object->SetParent(bone, false);
    piece.object->SetPosition(place.position);
    piece.object->SetRotation(place.rotation);
}

void Outfit::Shine(Piece& piece) {
    Model* model = m_figure.GetModel();
    if (!model || piece.effect || piece.effectResId == 0 || !piece.resource || !piece.resource->IsLoaded())
        return;
    SceneObject* bone = model->Node(piece.effectBone);
    Model* thing = !bone && piece.object ? piece.object->GetBelow<Model>(true) : nullptr;
    if (thing) bone = thing->Node(piece.effectBone);
    piece.effect = GameEffectMgr::Show(piece.effectResId, bone ? bone : model->Owner(), 0);
}

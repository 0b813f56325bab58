/*
 * Dresses the figure by building one shape out of its bare one and all its clothes, while things
 * on bones are left to BoneEntity. LoadGameObjectByRes keeps the bare shape and GenerateSkinned
 * starts from it each time, so a piece taken off leaves no trace.
 */
#include "PellorEngine/entities/ComponentEntity.h"

#include "PellorEngine/resources/SkinnedCompenontResource.h"
#include "Utilites/DebugCustom.h"
#include "platform/TypeName.h"
#include "platform/scene3d/DressedModel.h"

namespace {
/// Worn on the body itself, not hung on a bone.
bool IsClothing(const Compenont& component) {
    return component.GetPart() <= eComponent::eComponent_SkinMesh_hand;
}
}  // namespace

void ComponentEntity::LoadGameObjectByRes() {
    BoneEntity::LoadGameObjectByRes();
    const Model* model = m_Object ? m_Object->GetBelow<Model>(true) : nullptr;
    // Has to be read before SetData puts a dressed shape in its place. Without a model it is null,
    // and GenerateSkinned then does nothing.
    m_bare = model ? model->Data() : nullptr;
}

void ComponentEntity::OnComponent(Compenont& component) {
    if (IsClothing(component)) return GenerateSkinned();
    BoneEntity::OnComponent(component);
}

void ComponentEntity::GenerateSkinned() {
    Model* model = m_Object ? m_Object->GetBelow<Model>(true) : nullptr;
    if (!model || !m_bare) return;
    std::vector<std::shared_ptr<const ModelData>> clothes;
    for (const auto& component : Components()) {
        if (!IsClothing(*component)) continue;
        if (component->IsLoading()) return;  // all are put on at once
        if (component->GetType() != eComponentType::eComponentType_skinned) continue;
        const auto* resource = dynamic_cast<const SkinnedCompenontResource*>(component->GetRes().get());
        if (auto piece = resource ? resource->GetMeshRenderer(m_bare) : nullptr)
            clothes.push_back(std::move(piece));
        else
            DebugCustom::LogError(std::string(EnumName(component->GetPart())) + "smr.sharedMesh null");
    }
    if (!clothes.empty() && m_bare->joints.empty())
        return DebugCustom::LogError(GetRes()->GetResInfo()->strName + " GetGameObjectByRes Bone null ");
    const auto dressed = DressModel(m_bare, clothes);
    // The model already has this very shape, so its nodes stay and nothing needs hanging up again.
    if (dressed == model->Data()) return;
    model->SetData(dressed);
    // Calls the base class's OnComponent by name: an empty clothing part has the type unknown and
    // gets here too, and the override would send it back into GenerateSkinned.
    for (const auto& component : Components())  // they hung on nodes of the old shape
        if (component->GetType() != eComponentType::eComponentType_skinned)
            BoneEntity::OnComponent(*component);
}

/*
 * Carries one worn thing from loading to removal. Restore loads the resource, OnComponentResLoaded
 * reports it to the entity, and the entity answers with Hang, which makes the object, and Shine,
 * which lights the effect. Clear lets go of all three but keeps the effect's resource and bone
 * name, so that the next thing in this place shines as well.
 */
#include "PellorEngine/entities/Compenont.h"

#include "PellorEngine/entities/BoneEntity.h"
#include "PellorEngine/resources/ResourceManagerFactory.h"
#include "Utilites/DebugCustom.h"
#include "platform/scene3d/Raycast.h"

Compenont::~Compenont() {
    Clear();
}

eComponentType Compenont::GetType() const {
    if (!m_resource || !m_resource->IsLoaded()) return eComponentType::eComponentType_unknown;
    switch (m_resource->GetResInfo()->iType) {
        case ResType::eRT_AttachCompenont:
            return eComponentType::eComponentType_attach;
        case ResType::eRT_SkinnedCompenont:
            return eComponentType::eComponentType_skinned;
        default:
            return eComponentType::eComponentType_unknown;
    }
}

void Compenont::Restore(std::uint32_t uiResID) {
    Clear();
    m_uiResID = uiResID;
    if (uiResID > 0)
        m_resource = ResourceManagerFactory::LoadResource(uiResID, {this, &Compenont::OnComponentResLoaded});
}

void Compenont::Clear() {
    DeleteEffect();
    // Each exchange empties the member before the old value is passed on, so a second Clear, such
    // as the one in the destructor, finds nothing left to release.
    SceneObject::Destroy(std::exchange(m_attachGameObject, {}));
    // Must come before m_resource is emptied: the callback is bound to this component, which may
    // be about to end.
    if (m_resource) m_resource->RemoveCallBackEvent({this, &Compenont::OnComponentResLoaded});
    ResourceManagerFactory::UnLoadResource(std::exchange(m_resource, {}));
    m_uiResID = 0;
}

void Compenont::OnComponentResLoaded(const ResourcePtr& resource) {
    // An answer for a thing that has since been replaced is dropped. So is one that arrives inside
    // LoadResource, when m_resource is still empty; ChangeComponent reports that case itself.
    if (resource != m_resource) return;
    if (!resource->IsLoaded())
        DebugCustom::LogError("element resource cann't load  " + resource->GetResInfo()->strUrl);
    else if (GetType() == eComponentType::eComponentType_unknown)
        DebugCustom::LogWarning("nobody can wear " + resource->GetResInfo()->strUrl);
    // Relies on the order of eComponent, in which the clothes stand before all things.
    const bool isForClothes = m_eComponent <= eComponent::eComponent_SkinMesh_hand;
    if (GetType() == eComponentType::eComponentType_skinned && !isForClothes)
        DebugCustom::LogError("ECT_attach Restore eRT_SkinnedCompenont");
    if (GetType() == eComponentType::eComponentType_attach && isForClothes)
        DebugCustom::LogError("ECT_skinned Restore eRT_AttachCompenont");
    // A failure is reported too, because ComponentEntity waits until no piece of clothing is
    // loading any more and would otherwise not dress the others.
    m_parentEntity.OnComponent(*this);
}

void Compenont::Hang(SceneObject& bone, Vec3 position, Quat rotation) {
    // Made on the first call only; later ones just move it. If nothing could be made, GetObject
    // stays null, which Attach checks.
    if (!m_attachGameObject) {
        m_attachGameObject = m_resource->Instantiate(&bone);
        if (!m_attachGameObject) return;
        for (Solid* solid : m_attachGameObject->AllBelow<Solid>(true))
            SceneObject::Destroy(Ref<Component>(solid));
    }
    m_attachGameObject->SetParent(&bone, false);
    m_attachGameObject->SetPosition(position);
    m_attachGameObject->SetRotation(rotation);
    m_attachGameObject->SetLayer(bone.Layer(), true);
}

void Compenont::OnEffectChange(std::uint32_t effectResId, std::string strBindBone) {
    if (m_effectResId == effectResId && m_strBindBone == strBindBone) return;
    // Only puts the old effect out. The new one is lit by the next Shine, which ChangeComponent or
    // Attach calls.
    DeleteEffect();
    m_effectResId = effectResId;
    m_strBindBone = std::move(strBindBone);
}

void Compenont::DeleteEffect() {
    EntityManager::DeleteEntity(std::exchange(m_effectGameObject, 0));
}

void Compenont::Shine() {
    if (m_effectResId == 0 || GetType() == eComponentType::eComponentType_unknown) return;
    // An effect that still exists and has its parent goes on undisturbed, so Shine may be called
    // repeatedly.
    if (const Entity* effect = EntityManager::GetEntity(m_effectGameObject);
        effect && effect->GetEntityBaseInfo().m_parent)
        return;
    DeleteEffect();  // it went with its bone
    EntityBaseInfo info;
    info.m_bStatic = false;
    info.m_nResID = m_effectResId;
    info.m_eResType = ResType::eRT_Effect;
    info.m_parent = m_parentEntity.GetBind(m_strBindBone);
    // Without such a node no effect is made and the handle stays 0, so the next Shine tries again.
    if (info.m_parent) m_effectGameObject = EntityManager::CreateEntity(eEntityType::eEffectEntity, {}, info);
}

#pragma once
#include <string>

#include "PellorEngine/resources/Resource.h"
#include "platform/SceneObject.h"

class BoneEntity;
class EffectObject;

/// Where one wears something.
enum class eComponent : std::int32_t {
    eComponent_none,
    eComponent_SkinMesh_body,  // clothes, which move with the body
    eComponent_SkinMesh_head,
    eComponent_SkinMesh_Armor,
    eComponent_SkinMesh_hand,
    eComponent_Attatch_Armor,  // things, which hang on a bone
    eComponent_Attatch_Hand_l,
    eComponent_Attatch_Hand_r,
    eComponent_Attatch_shoulder_l,
    eComponent_Attatch_Shoulder_r,
    eComponent_Attatch_Effect,
    eComponent_Attatch_Photo,
    eComponent_Attatch_Ride_Link,
    eComponent_Attatch_Wing,
    eComponent_MAX,
};

/// Where a thing can be moved to.
enum class eBone : std::int32_t {
    EB_none,
    EB_back,
    EB_hand_r,
    EB_hand_l,
    EB_shoulder_r,
    EB_shoulder_l,
    EB_spine1,
    EB_back_Zq,
    EB_MAX,
};

enum class eComponentType : std::int32_t {
    eComponentType_unknown,
    eComponentType_attach,   // a resource "am_..."
    eComponentType_skinned,  // a resource "sm_..."
};

/// What somebody wears in one place. The entity tells it when to hang itself up.
class Compenont : public Object {
public:
    Compenont(BoneEntity& parentEntity, eComponent part) : m_parentEntity(parentEntity), m_eComponent(part) {}
    ~Compenont() override;

    eComponent GetPart() const { return m_eComponent; }
    std::uint32_t GetResID() const { return m_uiResID; }
    /// Unknown until it has loaded.
    eComponentType GetType() const;
    const ResourcePtr& GetRes() const { return m_resource; }
    SceneObject* GetObject() const { return m_attachGameObject.Get(); }
    bool IsLoading() const { return m_resource && m_resource->IsLoading(); }

    /// Another thing, or 0 for none. The old one goes at once.
    void Restore(std::uint32_t uiResID);
    void Clear();
    /// Shines at a node of the thing or the body, as long as it is worn; 0 for none.
    void OnEffectChange(std::uint32_t effectResId, std::string strBindBone);

    eBone m_eAttachBone = eBone::EB_none;  // none: where such things belong
    /// Hangs its object there, and makes it before if need be.
    void Hang(SceneObject& bone, Vec3 position, Quat rotation);
    void Shine();

private:
    void OnComponentResLoaded(const ResourcePtr& resource);
    void DeleteEffect();

    BoneEntity& m_parentEntity;
    eComponent m_eComponent;
    std::uint32_t m_uiResID = 0;
    ResourcePtr m_resource;
    Ref<SceneObject> m_attachGameObject;
    std::uint32_t m_effectResId = 0, m_effectGameObject = 0;  // the resource, and the entity
    std::string m_strBindBone;
};

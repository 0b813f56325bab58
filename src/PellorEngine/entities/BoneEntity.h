#pragma once
#include <deque>

#include "PellorEngine/entities/Compenont.h"
#include "PellorEngine/entities/DynamicEntity.h"

/// A figure with bones, on which it wears and holds things. They come some frames later.
///     entity->ChangeComponent(eComponent::eComponent_Attatch_Hand_r, 10914);
class BoneEntity : public DynamicEntity {
public:
    BoneEntity(std::uint32_t uHandle, EntityInitNotify notify, eEntityType type, const EntityBaseInfo& info)
        : DynamicEntity(uHandle, std::move(notify), type, info) {}
    ~BoneEntity() override;

    /// Also before the figure itself is there. The effect, if there is one, shines at that bone or at a node
    /// of the thing.
    void ChangeComponent(eComponent part, std::uint32_t nResID, std::uint32_t effectResId = 0,
                         std::string strBindBone = {});
    void RemoveComponent(eComponent part) { ChangeComponent(part, 0); }
    void RemoveAll();
    /// From the hand to the back, for example; what comes there later goes the same way, and so does a weapon
    /// that is part of the figure itself.
    void AttachComponentToBone(eComponent part, eBone bone);
    eBone GetComponentBone(eComponent part) const;
    Model* FindBind(std::string_view boneName) const override;

    /// What follows a movement of the upper half that has moved a weapon: the whole body goes over into the
    /// wish's m_strFull.
    void SyncCallbackAction(const AnimationAction& action);

    /// In a crowd it isn't drawn, nor what it wears.
    void SetRenderMesh(bool bRender);
    bool GetRenderMesh() const { return m_bRenderMesh; }

    static std::string_view Bone2BoneName(eBone bone);
    /// Where such things belong; empty for those that go on the back.
    static std::string_view Attach2BoneName(eComponent part);

protected:
    friend class Compenont;
    bool Update(const FrameTime& time) override;
    void UpdateEntityInfo() override;
    void Destroy() override;
    void ReAlive(std::uint32_t uNewHandle, EntityInitNotify notify, const EntityBaseInfo& info) override;
    /// A thing or a piece of clothing has come or gone.
    virtual void OnComponent(Compenont& component);
    const std::vector<std::unique_ptr<Compenont>>& Components() const { return m_components; }

private:
    Compenont& At(eComponent part);
    const Compenont* Find(eComponent part) const;
    /// Hangs up one of those that wait for it.
    void UpdateComponent();
    void Attach(Compenont& component);

    std::vector<std::unique_ptr<Compenont>> m_components;
    std::deque<eComponent> m_dynanmicAttachesQuest;
    bool m_bRenderMesh = true;
};

using BoneEntityFactory = EntityFactory<BoneEntity, eEntityType::eBoneEntity>;

#pragma once
#include <optional>

#include "PellorEngine/EffectData.h"
#include "PellorEngine/entities/EffectEntity.h"

/// One effect of the effect table as the game sees it: its entity, how long it lasts, and its sounds.
class EffectObject : public Object {
public:
    /// A duration above 0 goes before that of the table. None, with a line in the log, for no effect.
    EffectObject(std::uint32_t id, const EffectData* config, float fDurationTime);
    ~EffectObject() override;

    /// Makes the entity and gives its handle, 0 for none.
    std::uint32_t Init(bool bSound);
    /// The entity's handle, 0 without one.
    std::uint32_t GetUID() const { return m_ent; }
    EffectEntity* GetEntity() const { return EntityManager::Get<EffectEntity>(m_ent); }

    void SetPosition(Vec3 vPos);
    void SetRotation(Quat vRot);
    void SetScale(Vec3 vScale);
    /// 0 to 1.
    void SetAlpha(float fAlpha);
    Vec3 GetPos() const { return m_info.m_vPos; }
    Quat GetRotation() const { return m_info.m_vRotate; }
    /// Below that object, with its place as seen from there; before Init.
    void SetParent(SceneObject& parent) { m_info.m_parent = &parent; }

    std::string GetName() const;
    /// It ends by itself.
    bool HasLimit() const { return m_config && m_config->eLiveType == eEffectLiveType::eELT_Time; }
    /// It ends so many seconds after its beginning, whatever the table says.
    void SetLifeTime(float seconds);
    /// Ends its sounds. The effect manager deletes the entity.
    void Dead();
    virtual void Update(const FrameTime& time);
    virtual bool IsAlive() const;

protected:
    virtual void OnEntityInitNofity(Entity&) {}
    /// Else its sounds begin with it, and not when somebody calls Sound.
    virtual bool WaitsToSound() const { return false; }
    void Sound();

    std::optional<EffectData> m_config;
    EntityBaseInfo m_info;
    float m_fAlpha = 1;

private:
    std::uint32_t m_ent = 0;
    float m_fLifeTime = 0, m_fShowedTime = 0;  // seconds of game time
    std::uint32_t m_soundhandle = ~0u, m_umoodsoundhandle = ~0u;
    bool m_bSound = false;  // it has some that nobody has heard yet
};

/// An effect on a bone of somebody. Until he is there nobody sees or hears it, but its time passes.
class BindEffectObject : public EffectObject {
public:
    using EffectObject::EffectObject;
    std::string GetBindBoneName() const { return m_config ? m_config->strBindBone1 : ""; }
    /// In a window it is so much larger; before it is bound.
    void SetPhotoScale(float fScale) { m_fPhotoScale = fScale; }
    /// Again for each new model of his. Without a bone it waits.
    void Bind(SceneObject* bone, Entity* parentEntity);
    /// It hangs there. When the other goes, its last particles live out, and then it ends by itself.
    bool IsBound() const { return m_tansBone && GetEntity() && GetEntity()->IsInited(); }

protected:
    void OnEntityInitNofity(Entity&) override { Attach(); }
    bool WaitsToSound() const override { return true; }

private:
    void Attach();

    Ref<SceneObject> m_tansBone;
    Ref<Entity> m_parentEntity;
    float m_fPhotoScale = 1;
};

#pragma once
#include "PellorEngine/entities/DynamicEntity.h"

/// The particles of an effect.
class EffectEntity : public DynamicEntity {
public:
    using DynamicEntity::DynamicEntity;
    /// No new ones come; those that fly live out, and then it goes.
    void StopParticles();

protected:
    bool Update(const FrameTime& time) override;
    void LoadGameObjectByRes() override;
    void ReAlive(std::uint32_t uNewHandle, EntityInitNotify notify, const EntityBaseInfo& info) override;

private:
    bool m_isEnding = false;
};

/// Effects come and go all the time, so more of them wait for reuse.
using EffectEntityFactory = EntityFactory<EffectEntity, eEntityType::eEffectEntity, 64>;

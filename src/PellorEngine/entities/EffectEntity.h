#pragma once
#include "PellorEngine/entities/DynamicEntity.h"

/// The particles of an effect.
class EffectEntity : public DynamicEntity {
public:
    using DynamicEntity::DynamicEntity;
    /// No new ones come; those that fly live out.
    void StopParticles();

protected:
    void LoadGameObjectByRes() override;
};

/// Effects come and go all the time, so more of them wait for reuse.
using EffectEntityFactory = EntityFactory<EffectEntity, eEntityType::eEffectEntity, 64>;

#pragma once
#include "PellorEngine/entities/EntityManager.h"

/// A thing that is placed once: a house, a tree. It can turn transparent while it hides the player.
class StaticEntity : public Entity {
public:
    using Entity::Entity;
    bool IsStaticEntity() const override { return true; }

protected:
    void UpdateEntityInfo() override;
};

/// The ground of a scene.
class TerrainEntity : public StaticEntity {
public:
    using StaticEntity::StaticEntity;
    /// Which of the scene's light maps is the ground's.
    void SetLightMapIndex(int index);

protected:
    void UpdateEntityInfo() override;
};

using StaticEntityFactory = EntityFactory<StaticEntity, eEntityType::eStaticEntity>;
/// There is one ground in a scene, and none is used again.
using TerrainEntityFactory = EntityFactory<TerrainEntity, eEntityType::eTerrainEntity, 0>;

#pragma once
#include "PellorEngine/entities/BoneEntity.h"

/// How strongly a joint holds the points of a piece of clothing that others push.
struct CWeightList {
    Ref<SceneObject> transform;
    std::vector<float> weights;
};

/// A figure in clothes: they take the place of its own shape and are drawn as one with each other. The old
/// ones stay until the new ones have come.
class ComponentEntity : public BoneEntity {
public:
    using BoneEntity::BoneEntity;

protected:
    void LoadGameObjectByRes() override;
    void OnComponent(Compenont& component) override;

private:
    void GenerateSkinned();

    std::shared_ptr<const ModelData> m_bare;  // the figure's own
};

using CombineEntityFactory = EntityFactory<ComponentEntity, eEntityType::eComponentEntity>;

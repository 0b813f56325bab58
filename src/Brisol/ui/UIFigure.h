#pragma once
#include "PellorEngine/entities/BoneEntity.h"
#include "platform/ui/WidgetEvents.h"

class ModelView;

/// Shows a figure on its widget, standing in the middle of the lower edge. A finger turns it. Designs lack
/// the component, so ask for it with GetOrAdd.
class UIFigure : public Component, public WidgetEvents {
public:
    /// A model by its number in the index of resources; 0 for none. The same one goes on as it is.
    /// `turned` and `tilted`: degrees; at 180 it looks at the player, tilted it leans towards him.
    void Show(std::int32_t resId, float unitsPerMetre, float turned = 180, float tilted = 0);
    /// Null for none. It can be dressed before it is seen.
    BoneEntity* GetEntity() const { return m_entity.Get(); }

    /// A movement that goes on, also if the figure comes later; at first it stands.
    void Play(std::string clip);
    void Turn(float degrees);

    void OnDrag(Vec2 delta) override;
    void OnDestroy() override { Clear(); }

private:
    void OnEntity(Entity& entity);
    void Clear();

    Ref<ModelView> m_view;
    NotCopied<Ref<BoneEntity>> m_entity;
    std::int32_t m_resId = 0;
    std::string m_clip;
    float m_turned = 180, m_tilted = 0;
};

#pragma once
#include <string>

#include "Brisol/world/Outfit.h"
#include "PellorEngine/entities/GameObjectHelper.h"
#include "platform/scene3d/Animator.h"

class BindEffectObject;

/// Holds the entities of somebody or something in the world: the place where it stands, and below that the
/// model, by the number of its resource. The model comes some frames later; what is asked of it before then
/// is done when it is there.
class Figure : public Object {
public:
    /// Its place in the world. The name is that of the class of things, not that of a person: players choose
    /// theirs, and windows look for objects by name. Only a ComponentEntity puts on clothes.
    explicit Figure(std::string name, eEntityType type = eEntityType::eComponentEntity);
    ~Figure() override;

    /// 0 for none. The present one stays until the next has come.
    void Show(std::int32_t nResID);
    std::int32_t ResID() const { return m_resId; }
    bool IsLoading() const;
    /// There is nothing to be seen, and nothing comes.
    bool IsMissing() const { return !IsLoading() && !m_model; }
    /// What is seen. Null until it has loaded, and for a resource that is none.
    BoneEntity* GetEntity() const { return m_ent.Get(); }
    Model* GetModel() const { return m_model.Get(); }
    /// Null for things that don't move.
    Animator* GetAnimator() const { return m_ent ? m_ent->GetAnimator() : nullptr; }
    GameObjectHelper* GetObjectHelper() const { return m_ent ? m_ent->GetObjectHelper() : nullptr; }

    void Place(Vec3 position, float heading);
    /// The same on the ground of the scene, at that height if the ground isn't higher.
    void PlaceAbove(Vec3 position, float heading);
    void SetVisible(bool isVisible) { m_place->SetActive(isVisible); }
    /// The dead throw none.
    void ShowFootShadow(bool isShown);
    /// What else is dark below its feet, by the resource of the effect; 0 for nothing.
    void SetFootShadow(std::uint32_t resourceId);
    /// Outlined, seen through buildings, fading: see ShaderManager. ST_ORIGIN puts its own look back.
    void ApplyMaterial(ShaderType kind, Color color = {}, float value = 0);
    ShaderType Material() const { return m_material; }
    /// Becomes a green shadow, which is gone after so many seconds.
    void FadeAway();
    static constexpr double kDisAppearTime = 2;
    void SetScale(float scale) { m_place->SetScale(scale); }
    /// Goes on while the clip is asked for again. Who lacks it stands.
    void Play(std::string_view clip, Animator::Wrap wrap = Animator::Wrap::Loop, float speed = 1);
    /// The clip "walk" or "move", so fast that the feet don't slide; "warn" instead of "move" for who runs
    /// with a weapon in the hand. `pace` is the speed for which the clip for running was made, in metres a
    /// second; without one the model's file tells it.
    void PlayWalk(float metresPerSecond, bool isArmed = false, float pace = 0);
    /// Highest point, in metres above the place; a man's without a model.
    float Height() const;
    /// What lies below it goes with the figure through the scene.
    SceneObject& Root() const { return *m_place->GetObject(); }
    DynamicEntity& GetPlace() const { return *m_place; }
    /// What it wears.
    Outfit& Wear() { return m_outfit; }
    /// The effect follows its bone on each model, and ends with the figure.
    void BindEffect(BindEffectObject& effect);

    /// It has loaded, or has failed to.
    Delegate<void()> onLoaded;

private:
    void OnEntity(Entity& entity);
    void BindAll();
    void OnEffectDestory(std::uint32_t uEffectID) { std::erase(m_setEffects, uEffectID); }
    void TurnOwnShadow(float heading);

    Ref<DynamicEntity> m_place;
    eEntityType m_type;
    Ref<BoneEntity> m_ent, m_coming;
    Ref<Model> m_model, m_shadow;
    std::uint32_t m_footshadowEnt = 0;
    std::int32_t m_resId = 0;
    std::string m_clip, m_shownClip;  // the wish, and what it has become
    Animator::Wrap m_wrap = Animator::Wrap::Loop;
    float m_speed = 1;
    ShaderType m_material = ST_ORIGIN;
    Color m_color;
    float m_materialValue = 0;
    Outfit m_outfit{*this};
    std::vector<std::uint32_t> m_setEffects;  // that are bound to it
};

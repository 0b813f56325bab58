#pragma once
#include <string>

#include "PellorEngine/resources/Resource.h"
#include "PellorEngine/scenes/ShaderManager.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Animator.h"

class Outfit;

/// The model of somebody or something in the world, by the number of its resource. It comes some frames
/// later; what is asked of it before then is done when it is there.
class Figure : public Object {
public:
    /// Its place in the world. The name is that of the class of things, not that of a person: players choose
    /// theirs, and windows look for objects by name.
    explicit Figure(std::string name);
    ~Figure() override;

    /// 0 for none. The present one stays until the next has come.
    void Show(std::int32_t nResID);
    std::int32_t ResID() const { return m_resId; }
    bool IsLoading() const { return m_resource && m_resource->IsLoading(); }
    /// Null until it has loaded, and for a resource that is none.
    Model* GetModel() const { return m_model.Get(); }
    /// Null for things that don't move.
    Animator* GetAnimator() const { return m_animator.Get(); }

    void Place(Vec3 position, float heading);
    void SetVisible(bool isVisible) { m_object->SetActive(isVisible); }
    /// The dead throw none.
    void ShowFootShadow(bool isShown) {
        if (m_shadow) m_shadow->Owner()->SetActive(isShown);
    }
    /// Outlined, seen through buildings, fading: see ShaderManager. ST_ORIGIN puts its own look back.
    void ApplyMaterial(ShaderType kind, Color color = {}, float value = 0);
    ShaderType Material() const { return m_material; }
    /// The same for a thing that hangs on it.
    void ApplyMaterialTo(Model& thing) const;
    void SetScale(float scale) { m_object->SetScale(Vec3(scale)); }
    /// Goes on while the clip is asked for again. A missing clip changes nothing.
    void Play(std::string_view clip, Animator::Wrap wrap = Animator::Wrap::Loop, float speed = 1);
    /// The clip "walk" or "move", so fast that the feet don't slide; "warn" instead of "move" for who runs
    /// with a weapon in the hand.
    void PlayWalk(float metresPerSecond, bool isArmed = false);
    /// Highest point, in metres above the place; a man's without a model.
    float Height() const;
    SceneObject& Root() const { return *m_object; }
    /// What it wears.
    Outfit& Wear();
    /// Hangs an effect on a bone of the model, or on the model itself if it lacks that, and again on each
    /// model that follows. Without a model nobody sees it.
    void Bind(SceneObject& object, std::string bone);

    /// It has loaded, or has failed to.
    Delegate<void()> onLoaded;

private:
    struct Bound {
        Ref<SceneObject> object;
        std::string bone;
    };
    void OnResource(const ResourcePtr& resource);
    void TakeOff();
    void Attach(const Bound& bound);

    Ref<SceneObject> m_object, m_shown;
    Ref<Model> m_model, m_shadow;
    Ref<Animator> m_animator;
    ResourcePtr m_resource;
    std::int32_t m_resId = 0;
    std::string m_clip;
    Animator::Wrap m_wrap = Animator::Wrap::Loop;
    float m_speed = 1;
    ShaderType m_material = ST_ORIGIN;
    Color m_color;
    float m_materialValue = 0;
    std::unique_ptr<Outfit> m_outfit;  // of those who wear something
    std::vector<Bound> m_bound;
};

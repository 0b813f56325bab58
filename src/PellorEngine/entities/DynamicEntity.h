#pragma once
#include "PellorEngine/entities/AnimationAction.h"
#include "PellorEngine/entities/EntityManager.h"

namespace ImitatorLib {
class AnimatorControllerHelper;
}

/// What moves: creatures, effects, figures in windows.
class DynamicEntity : public Entity {
public:
    using Entity::Entity;
    bool IsStaticEntity() const override { return false; }

    using Entity::SetPos;
    /// Onto the ground of the scene, and at least as high as given. Before the scene has loaded it waits for
    /// that.
    void SetPos(float x, float z, float fHeight);
    /// A step of a walk: it follows the ground, but doesn't climb walls.
    void SetPosWithFloorHeight(float x, float z);
    using Entity::SetScale;
    void SetScale(float scale) { SetScale(Vec3(scale)); }
    /// In a window it is so much larger.
    void SetPhotoScale(float fScale);
    float GetPhotoScale() const { return m_fPhotoScale; }

    /// Hangs it on a node of another entity. It keeps its own scale.
    void Bind(SceneObject* bone, Entity* parentEntity);

    /// Begins a movement; one that loops goes on if it plays already. Without that clip it stands. False, and
    /// nothing changes, before the model is there and for those who don't move.
    bool SyncAction(const AnimationAction& uAction);
    /// What its model can do; null, with a line in the log, where nobody has written that down.
    const ImitatorLib::AnimatorControllerHelper* GetAnimatorControllerHelper() const;
    /// The movements that its model has. They are known before it has loaded, and so is their length.
    std::vector<std::string> GetAnimationNameList() const;
    bool HasAnimation(std::string_view strName) const;
    /// Takes a movement that its model lacks from those that all share, if it is there. False before the
    /// model is, and for those who don't move.
    bool AttachAnimation(std::string_view strAnimationName);
    /// Seconds at its usual speed; 0 for one that it lacks.
    float GetAnimationClipTime(std::string_view strActionName) const;
    /// Whether it is still in the movement in which it was when this was asked before.
    bool IsPlayingSameAnimClip();
    /// Whether it is in that movement and hasn't come to its end.
    bool IsPlaying(std::string_view strName) const;
    /// The part of it that has played; 0 unless it plays.
    float GetNormalizedTime(std::string_view strName) const;
    void SetNormalizedTime(std::string_view strName, float time);

protected:
    bool Update(const FrameTime& time) override;
    void UpdateEntityInfo() override;
    void Destroy() override;
    std::int32_t UsualLayer() const override;

private:
    void SetPhotoEffectScale(float fScale);
    void UpdatePos();
    /// The clip that its model has for a wish.
    std::string ClipOf(std::string_view strName) const;
    void CallBack();

    bool m_bNeedUpdatePosLoaded = false;
    float m_fLeastHeight = 0;
    float m_fPhotoScale = 1;
    std::string m_strCurPlayingAnimClipName;  // when somebody asked last
    Delegate<void()> m_uActionCallback;
    float m_evtStartTime = 0;  // seconds until it is called
};

using DynamicEntityFactory = EntityFactory<DynamicEntity, eEntityType::eDynamicEntity>;

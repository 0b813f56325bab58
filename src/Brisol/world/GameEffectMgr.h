#pragma once
#include <map>

#include "PellorEngine/Singleton.h"
#include "PellorEngine/entities/EffectObject.h"

class Figure;

/// The effects of the effect table in the scene, by handle; 0 is none. They end by themselves when their row
/// gives them a time; a duration above 0 goes before that. The others last until somebody deletes them:
///     m_glow = GameEffectMgr::CreateBindEffect(806, creature->GetFigure());
///     ...
///     GameEffectMgr::DeleteEffect(m_glow);
class GameEffectMgr : public Singleton {
public:
    using OnEffectDestory = Delegate<void(std::uint32_t uEffectID)>;

    static GameEffectMgr* GetInstance();

    /// At a place of the scene. 0, with a line in the log, for an unknown effect.
    static std::uint32_t CreateEffect(std::uint32_t uEffectTemplateID, Vec3 vPos, float fDurationTime = 0,
                                      Vec3 vEuler = Vec3(0), Vec3 vScale = Vec3(1));
    /// Where the figure's model has the bone for it, once that is there; when it takes on another shape, also
    /// there. It ends with the figure.
    static std::uint32_t CreateBindEffect(std::uint32_t uEffectTemplateID, Figure& figure,
                                          float fDurationTime = 0, Vec3 vScale = Vec3(1));
    /// The same on a figure in a window, where that is drawn so much larger.
    static std::uint32_t CreatePhotoBindEffect(std::uint32_t uEffectTemplateID, Figure& figure,
                                               float fDurationTime, float fScale);
    /// One that somebody has made himself, such as what flies: from now on it belongs here.
    static std::uint32_t AddEffect(std::unique_ptr<EffectObject> effect);
    /// Null once it has ended.
    static EffectObject* GetEffect(std::uint32_t uHandle);
    /// Its sounds end at once; it is there until the end of the frame. An unknown one does no harm.
    static void DeleteEffect(std::uint32_t uHandle);
    static void DeleteAllEffect();
    /// Called once when that effect has gone.
    static void AddDestroyNotify(std::uint32_t uHandle, OnEffectDestory notify);
    /// What there is, and how often: "vfx_glow:2,vfx_blow:1".
    static std::string PrintEffects();

    /// An effect resource below an object, which no table knows. It goes with the object, or by
    /// EntityManager::DeleteEntity.
    static std::uint32_t Show(std::uint32_t resourceId, SceneObject& below, Vec3 place = Vec3(0));
    /// A place for rings, which would lie in the ground.
    static constexpr Vec3 kOnGround{0, 0.08f, 0};

    void SingletonUpdate(const FrameTime& time) override;
    void SingletonAfterUpdate(const FrameTime& time) override;

private:
    static std::uint32_t Bind(std::unique_ptr<BindEffectObject> effect, Figure& figure);
    GameEffectMgr() : Singleton(true) {}

    std::map<std::uint32_t, std::unique_ptr<EffectObject>> m_mapEffect;
    std::vector<std::uint32_t> m_listDelay;  // to be deleted
    std::multimap<std::uint32_t, OnEffectDestory> m_EffectDestoryEvent;
};

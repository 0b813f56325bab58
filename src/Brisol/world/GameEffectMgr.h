#pragma once
#include <cstdint>
#include <string_view>

#include "platform/Math.h"

class Figure;
class SceneObject;
struct EffectData;

/// The effects of the effect table in the scene. They end by themselves when their row gives them a time; a
/// duration above 0 goes before that. The others last until their object is destroyed, so keep a Ref of it:
///     m_glow = GameEffectMgr::CreateBindEffect(806, creature->GetFigure());
///     ...
///     SceneObject::Destroy(m_glow);
class GameEffectMgr {
public:
    /// At a place of the scene. Null, with a line in the log, for an unknown effect.
    static SceneObject* CreateEffect(std::uint32_t uEffectTemplateID, Vec3 vPos, float fDurationTime = 0,
                                     Vec3 vEuler = Vec3(0), Vec3 vScale = Vec3(1));
    /// Where the figure's model has the bone for it, once that is there; when it takes on another shape, also
    /// there.
    static SceneObject* CreateBindEffect(std::uint32_t uEffectTemplateID, Figure& figure,
                                         float fDurationTime = 0, Vec3 vScale = Vec3(1));
    /// Those at places; the others have gone with their figures.
    static void DeleteAllEffect();

    /// An effect resource below an object, for so many seconds of game time; 0: as long as the object.
    static SceneObject* Show(std::uint32_t resourceId, SceneObject* below, float seconds);
    /// One that is known by its name, as long as the object. Null when there is none.
    static SceneObject* Show(std::string_view resource, SceneObject& below);
    /// They end with the object, which comes from Show.
    static void PlaySounds(const EffectData& effect, SceneObject& object);
};

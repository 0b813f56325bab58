#pragma once
#include <cstdint>
#include <string>

/// What a hit point of a skill does to those it strikes.
struct HitPointFeedbackParam {
    std::string m_strEventName;           // the animation event of the hit point
    std::string m_strFeedbackActionName;  // the clip that a struck monster plays
    std::int32_t m_iFeedbackHitEffectID = 0;
    float m_fForcePush = 0;
    float m_fForceUp = 0;
    float m_fCriticalForce = 0;
    float m_fTranslate = 0;  // how far the target is moved
    std::int32_t m_iCastType = -1;
};

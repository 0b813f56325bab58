#pragma once
#include <string>

#include "platform/scene3d/Animator.h"

enum class eActionType : std::int32_t {
    EAT_none,        // no clip begins
    EAT_full,        // m_strFull moves the whole body
    EAT_upper,       // m_strUpper moves the upper half, while the legs go on
    EAT_upperlower,  // each half has its own
};

/// A wish for a movement:
///     entity->SyncAction({.eType = eActionType::EAT_full, .strFull = "attack01", .eMode = Wrap::Once});
struct AnimationAction {
    eActionType eType = eActionType::EAT_full;
    std::string strFull{}, strUpper{}, strLower{};
    std::string strRide{};     // what one plays on a mount
    std::string clipToBake{};  // its length tells how often images stay behind
    Animator::Wrap eMode = Animator::Wrap::Loop;
    float crosstime = Animator::kFade;           // seconds in which the old movement goes over into it
    float crosstime_callback = Animator::kFade;  // the same for SyncCallbackAction
    float playSpeed = 1;
    /// Called once when that part of the clip has played, or when another one takes its place before.
    Delegate<void()> m_EventCallBack{};
    float eevttime_percent = 1;
};

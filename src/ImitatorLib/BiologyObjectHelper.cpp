/*
 * Stores what a character hands to the movement actions of its model: its controller and animator,
 * the current dash, and the latest blow. The setters only record; whoever carries out the movement
 * reads the values and resets them.
 */
#include "ImitatorLib/BiologyObjectHelper.h"

#include "ImitatorLib/StateMachine.h"
#include "platform/SceneObject.h"
#include "platform/scene3d/Animator.h"

BiologyObjectHelper* BiologyObjectHelper::AddBilogyHelperObject(SceneObject* parentObject, bool bAdd) {
    if (!parentObject) return nullptr;
    return bAdd ? parentObject->GetOrAdd<BiologyObjectHelper>() : parentObject->Get<BiologyObjectHelper>();
}

void BiologyObjectHelper::PrepareGameNeedData(std::unique_ptr<CharacterController> controller,
                                              std::int32_t iCameraShakerParamHashID,
                                              std::int32_t iTimeScaleParamHashID) {
    m_iCameraShakeParamHashID = iCameraShakerParamHashID;
    m_iTimeScaleParamHashID = iTimeScaleParamHashID;
    m_CharacterController = std::move(controller);
    // Looked up once, so after the model below the owner has been exchanged this must be called
    // again.
    m_pAnimator = Owner()->GetBelow<Animator>(true);
    m_pFsm = Owner()->GetBelow<StateMachine>(true);
}

void BiologyObjectHelper::UpdateTranslateData(Vec2 vForward, float fTranslateSpeed, float fTransDistance) {
    m_vTranslateDir = vForward;
    m_fTranslateSpeed = fTranslateSpeed;
    m_fNeedTransDistance = fTransDistance;
}

void BiologyObjectHelper::UpdateHitPointFeedbackData(const HitPointFeedbackParam& param, Vec2 vForward,
                                                     eHitType hitType, bool bCaster) {
    HitPointFeedbackParamRecord& record = m_hitPointParam;
    record.m_hitPointParam = param;
    // The direction (0, 1) with a critical force of 3 gives (0, 3); m_vTranslate keeps the bare
    // direction.
    record.m_vHitForce = vForward * param.m_fCriticalForce;
    record.m_vTranslate = vForward;
    record.m_fTransLength = param.m_fTranslate;
    record.m_eHitType = hitType;
    record.m_bCaster = bCaster;
    record.m_bApplied = false;
    // A blow received from somebody else leaves the push of an own blow standing until
    // ResetPushForceData clears it.
    if (bCaster) record.m_fPushForce = param.m_fForcePush;
}

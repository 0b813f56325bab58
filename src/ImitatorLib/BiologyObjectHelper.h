#pragma once
#include <memory>
#include <optional>
#include <string>

#include "ImitatorLib/CharacterController.h"
#include "ImitatorLib/HitPointFeedbackParam.h"
#include "platform/Component.h"

class Animator;
class BiologyStateBase;
class StateMachine;

enum class eHitType { eHitType_Normal, eHitType_Critical, eHitType_Translate, eHitType_Fly };

/// The latest blow that has struck a character, or that it has struck itself.
struct HitPointFeedbackParamRecord {
    HitPointFeedbackParam m_hitPointParam;
    Vec2 m_vHitForce{0}, m_vTranslate{0};  // the way of the blow, with its force and without
    float m_fTransLength = 0;              // metres
    eHitType m_eHitType = eHitType::eHitType_Normal;
    float m_fPushForce = 0;  // metres that it throws those beside it; 0 once it has
    float m_fFallDownForce = 0;
    bool m_bCaster = false;  // it is its own
    bool m_bApplied = true;  // false from a new blow on
};

/// What a character tells the movement actions of its model, beside that model.
class BiologyObjectHelper : public Component {
public:
    using CopiedAnew = void;

    /// An event of the figure's clip.
    struct ActionRecord {
        double m_fActionProcessTime = 0;  // real time
        std::string m_strActionFuncName;
        bool IsSame(const ActionRecord& other) const {
            return m_fActionProcessTime == other.m_fActionProcessTime &&
                   m_strActionFuncName == other.m_strActionFuncName;
        }
    };

    /// The one on the object. Without one it is made if that is wanted; else null.
    static BiologyObjectHelper* AddBilogyHelperObject(SceneObject* parentObject, bool bAdd);
    /// Takes what the object has of these now. The numbers are those of the animator's parameters that shake
    /// the camera and slow the game down.
    void PrepareGameNeedData(std::unique_ptr<CharacterController> controller,
                             std::int32_t iCameraShakerParamHashID, std::int32_t iTimeScaleParamHashID);

    void SetShakerCamera(bool bShake) { m_bCloseShake = bShake; }
    bool IsShakerCamera() const { return m_bCloseShake; }
    /// What the character does. Ask in the same frame only.
    void SetBiologyStateHelper(const BiologyStateBase* state) { m_pBiologyStateBase = state; }
    const BiologyStateBase* GetBiologyStateHelper() const { return m_pBiologyStateBase; }
    /// In each frame of the character.
    void UpdateTime(const FrameTime& time) { m_time = time; }
    const FrameTime& GetTime() const { return m_time; }

    /// The latest event, for actions that look from time to time whether there is a new one.
    const ActionRecord& GetActionRecord() const { return m_ActionRecord; }
    bool NeedProcessNewRecord() const { return !m_ActionRecord.IsSame(m_LastProcesedActionRecord); }
    void SetActionRecord(double fTime, std::string_view strActionName) {
        m_ActionRecord = {fTime, std::string(strActionName)};
    }
    void SetLastProcessedActionRecord() { m_LastProcesedActionRecord = m_ActionRecord; }

    /// A dash, for BiologyAssault; the direction has the length 1.
    void UpdateTranslateData(Vec2 vForward, float fTranslateSpeed, float fTransDistance);
    void ResetTranslateData() { UpdateTranslateData(m_vTranslateDir, 0, 0); }
    void ResetPushForceData() { m_hitPointParam.m_fPushForce = 0; }
    /// A place to go to, for BiologyMove, and how far in each step.
    void UpdateMoveToPos(Vec2 vMoveToPos) { m_vMoveTo = vMoveToPos; }
    void SetMoveSpeed(float fMoveSpeed) { m_fMoveSpeed = fMoveSpeed; }
    /// A blow along that direction. Who strikes it, and isn't struck, throws back those around it.
    void UpdateHitPointFeedbackData(const HitPointFeedbackParam& param, Vec2 vForward, eHitType hitType,
                                    bool bCaster);

    /// Null outside of a character.
    CharacterController* Controller() const { return m_CharacterController.get(); }
    Animator* GetAnimator() const { return m_pAnimator.Get(); }
    StateMachine* Fsm() const { return m_pFsm.Get(); }
    const HitPointFeedbackParamRecord& HitPoint() const { return m_hitPointParam; }

    Vec2 m_vTranslateDir{0};
    float m_fTranslateSpeed = 0, m_fNeedTransDistance = 0;
    std::optional<Vec2> m_vMoveTo;
    float m_fMoveSpeed = 0.2f;  // metres in each fixed step
    std::int32_t m_iCameraShakeParamHashID = -1, m_iTimeScaleParamHashID = -1;

private:
    std::unique_ptr<CharacterController> m_CharacterController;
    Ref<Animator> m_pAnimator;
    Ref<StateMachine> m_pFsm;
    const BiologyStateBase* m_pBiologyStateBase = nullptr;
    HitPointFeedbackParamRecord m_hitPointParam;
    ActionRecord m_ActionRecord, m_LastProcesedActionRecord;
    FrameTime m_time;
    bool m_bCloseShake = false;
};

#pragma once
#include <string>

#include "ImitatorLib/BiologyObjectHelper.h"
#include "platform/SceneObject.h"

class Entity;

/// Sits on the object of each entity and hears the events of its clips. The text of an event is the name of
/// an operation, and a parameter after a blank: "HitPoint", "ComboPoint a2", "story_effect 806". Without a
/// parameter the name stands for it, too.
class GameObjectHelper : public Component {
public:
    using CopiedAnew = void;
    static constexpr std::string_view m_FxStartPointName = "FXStart";
    static constexpr std::string_view m_HitPointName = "HitPoint";
    static constexpr std::string_view m_InterruptPointName = "Interrupt";
    static constexpr std::string_view m_ExitAnimmPointName = "SearchPoint";
    static constexpr std::string_view m_FreezeAnimmPointName = "FreezeAnim";
    static constexpr std::string_view m_ShakeCameraStartPointName = "ShakePointStart";
    static constexpr std::string_view m_ShakeCameraEndPointName = "ShakePointEnd";

    /// What has happened last, by the parameter.
    struct ActionRecord : BiologyObjectHelper::ActionRecord {
        bool m_bCombPointStart = false;  // since the present clip began
    };
    using ProcessHitPointFeedback = Delegate<void(std::string_view strActionName, bool bInterruptState)>;
    using ProcessFeedback = Delegate<void(std::string_view strActionName)>;

    /// Whose object it is; found from whatever a ray has struck.
    Entity* GetHelpObject() const { return m_HelpObject.Get(); }
    void SetHelpObject(Entity* entity);
    static Entity* FindEntity(const SceneObject& struck);

    /// Each takes the place of the one before; none removes it. The first three hear of every event, the
    /// others of those that are named like them.
    void SetCallBackOnHitPoint(ProcessHitPointFeedback call) { m_CallBackOnHitPoint = std::move(call); }
    void SetCallBackOnGeneralAnimPoint(ProcessFeedback call) { m_CallBackOnGeneral = std::move(call); }
    void SetCallBackOnShakeCameraAnimPoint(ProcessFeedback call) { m_CallBackOnShake = std::move(call); }
    void SetCallBackOnFreezePoint(ProcessFeedback call) { m_CallBackOnFreeze = std::move(call); }
    void SetCallBackOnSearchAnimPoint(ProcessFeedback call) { m_CallBackOnSearch = std::move(call); }
    void SetCallBackFootOnGround(Delegate<void()> call) { m_CallBackFootOnGround = std::move(call); }

    /// For those who look from time to time.
    const ActionRecord& GetActionRecord() const { return m_ActionRecord; }
    bool NeedProcessNewRecord() const { return !m_ActionRecord.IsSame(m_LastProcesedActionRecord); }
    void SetLastProcessedActionRecord() { m_LastProcesedActionRecord = m_ActionRecord; }
    bool IsComboPointStarted() const { return m_ActionRecord.m_bCombPointStart; }
    void SetComboPointStart(bool bCombStart) { m_ActionRecord.m_bCombPointStart = bCombStart; }
    /// An effect that the clip asks for; 0 for none.
    std::uint32_t story_effectid() const { return m_nStory_EffectID; }
    void story_clear() { m_nStory_EffectID = 0; }

    void OnEvent(std::string_view event);
    /// Somebody has come into an area that the object guards, or has left it: tells its entity.
    void OnTrigger(SceneObject& other, bool bIn);

private:
    void SetActionRecord(std::string_view strActionName, bool bInterruptState);

    Ref<Entity> m_HelpObject;
    ActionRecord m_ActionRecord, m_LastProcesedActionRecord;
    std::uint32_t m_nStory_EffectID = 0;
    ProcessHitPointFeedback m_CallBackOnHitPoint;
    ProcessFeedback m_CallBackOnGeneral, m_CallBackOnShake, m_CallBackOnFreeze, m_CallBackOnSearch;
    Delegate<void()> m_CallBackFootOnGround;
};

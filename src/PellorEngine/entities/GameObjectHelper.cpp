/*
 * Turns the text events of an entity's animator into a record that can be polled and into
 * callbacks, and passes area triggers on to the entity. SetHelpObject ties the three together, and
 * needs the entity's animator to be there already.
 */
#include "PellorEngine/entities/GameObjectHelper.h"

#include "PellorEngine/entities/Entity.h"
#include "platform/Numbers.h"
#include "platform/World.h"
#include "platform/scene3d/Animator.h"

void GameObjectHelper::SetHelpObject(Entity* entity) {
    m_HelpObject = entity;
    if (Animator* animator = entity ? entity->GetAnimator() : nullptr)
        animator->onEvent = {this, &GameObjectHelper::OnEvent};
}

Entity* GameObjectHelper::FindEntity(const SceneObject& struck) {
    const GameObjectHelper* helper = struck.GetAbove<GameObjectHelper>();
    return helper ? helper->GetHelpObject() : nullptr;
}

void GameObjectHelper::OnEvent(std::string_view event) {
    const std::string_view name = event.substr(0, event.find(' '));
    // "ComboPoint a2" gives "a2", "HitPoint" gives "HitPoint". It is a copy, so the text outlives
    // whatever the callbacks destroy.
    const std::string parameter(name == event ? name : event.substr(name.size() + 1));
    if (name == "RightFootOnGround" || name == "LeftFootOnGround") return m_CallBackFootOnGround();
    if (name == "story_effect") {
        m_nStory_EffectID = ParseNumber<std::uint32_t>(parameter).value_or(0);
        return;
    }
    // Set before the callbacks run, so that they see it; the event is then recorded like others.
    if (name == "ComboPoint") SetComboPointStart(true);
    SetActionRecord(parameter, name == "InterruptState");
}

void GameObjectHelper::OnTrigger(SceneObject& other, bool bIn) {
    if (m_HelpObject) (bIn ? m_HelpObject->evtIn : m_HelpObject->evtOut)(other);
}

// Each of them may destroy the object.
void GameObjectHelper::SetActionRecord(std::string_view strActionName, bool bInterruptState) {
    m_ActionRecord.m_fActionProcessTime = World::Get().Time().realNow;
    m_ActionRecord.m_strActionFuncName = strActionName;
    const Ref<GameObjectHelper> self = this;
    m_CallBackOnHitPoint(strActionName, bInterruptState);
    // Compared with the parameter: "FreezeAnim" alone matches, "FreezeAnim x" doesn't. `self`
    // turns null once a callback has destroyed this object, and no member may be touched after
    // that.
    if (self && strActionName == m_FreezeAnimmPointName) m_CallBackOnFreeze(strActionName);
    if (self && strActionName == m_ExitAnimmPointName) m_CallBackOnSearch(strActionName);
    if (self) m_CallBackOnGeneral(strActionName);
    if (self) m_CallBackOnShake(strActionName);
}

/*
 * Creates the states of a creature by number and runs the change from one to the next. Push leaves
 * a command on the present state, and ProcessState, once in each pass, starts a first state, takes
 * or refuses the waiting command, or follows the state's own aim. Whatever is then present gets
 * its CheckState, which by default fires the timed events that are due. The caller's curState owns
 * the present state, and that one owns its waiting command.
 */
#include "Brisol/world/ObjectState.h"

#include <algorithm>
#include <map>

#include "Brisol/world/AttackState.h"
#include "Brisol/world/CBiology.h"
#include "Brisol/world/LifeStates.h"
#include "Brisol/world/MoveStates.h"
#include "Brisol/world/PeacefulStates.h"
#include "Brisol/world/StrikeStates.h"
#include "ImitatorLib/StateMachine.h"
#include "PellorEngine/AnimatorHasID.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/DebugCustom.h"
#include "platform/TypeName.h"

namespace {

using StateFunctor = std::unique_ptr<ObjectState> (*)(CBiology&);

// Gives the constructors one common signature, so that the table can hold them as plain function
// pointers.
template <typename T>
std::unique_ptr<ObjectState> StateFunc(CBiology& obj) {
    return std::make_unique<T>(obj);
}

std::map<StateID, StateFunctor> RegisterAllStateFunc() {
    // A number that is missing here makes CreateState return null. Idle has to stay: ProcessState
    // starts it without a check when a creature has no state.
    return {{StateID::Idle, &StateFunc<IdleState>},
            {StateID::Stand, &StateFunc<StandState>},
            {StateID::Move, &StateFunc<MoveState>},
            {StateID::Dialog, &StateFunc<DialogState>},
            {StateID::Auto, &StateFunc<AutoState>},
            {StateID::Riding, &StateFunc<RidingState>},
            {StateID::BattleIng, &StateFunc<BattleIngState>},
            {StateID::Guide, &StateFunc<RunState>},
            {StateID::Attack, &StateFunc<AttackState>},
            {StateID::EndAttack, &StateFunc<EndAttackState>},
            {StateID::Strike, &StateFunc<StrikeState>},
            {StateID::Dodge, &StateFunc<DodgeState>},
            {StateID::Die, &StateFunc<DieState>},
            {StateID::Weapon, &StateFunc<WeaponState>},
            {StateID::Follow, &StateFunc<FollowState>},
            {StateID::Pick, &StateFunc<PickState>},
            {StateID::Reving, &StateFunc<RevingState>},
            {StateID::Navigate, &StateFunc<NavigateState>},
            {StateID::Shake, &StateFunc<ShakeState>},
            {StateID::Blow, &StateFunc<BlowState>},
            {StateID::Dance, &StateFunc<DanceState>},
            {StateID::Born, &StateFunc<BornState>},
            {StateID::EnterSceneJoy, &StateFunc<EnterSceneState>},
            {StateID::Down, &StateFunc<DownState>},
            {StateID::Manual, &StateFunc<ManualState>}};
}

/// These are asked before a command takes their place, whoever leads the creature.
bool IsNativeState(StateID id) {
    return id == StateID::Die || id == StateID::Blow || id == StateID::Attack || id == StateID::Riding ||
           id == StateID::Reving;
}

void LogChange(std::string_view text, StateID from, StateID to) {
    if (!GlobleConfig::m_bLogState) return;
    std::string line(text);
    line.append(EnumName(from)).append("=>").append(EnumName(to));
    DebugCustom::Log(line);
}

}  // namespace

std::unique_ptr<ObjectState> ObjectState::CreateState(CBiology& obj, StateID id) {
    static const std::map<StateID, StateFunctor> s_mapState = RegisterAllStateFunc();
    const auto found = s_mapState.find(id);
    if (found != s_mapState.end()) return found->second(obj);
    DebugCustom::LogError(std::string(EnumName(id)) + " Get stateFunc failed");
    return nullptr;
}

bool ObjectState::Push(CBiology& obj, std::unique_ptr<ObjectState>& curState, StateID id) {
    // A waiting Die can't be replaced by a later command. The present state itself isn't looked at
    // here.
    const ObjectState* waiting = curState ? curState->Command() : nullptr;
    if (waiting && waiting->m_StateID == StateID::Die) return false;
    // Made before anything is replaced, so an unknown number leaves the waiting command as it was.
    // A command that is replaced is simply deleted, without Destroy or TerminalCommand.
    std::unique_ptr<ObjectState> command = CreateState(obj, id);
    if (!command) return false;
    if (curState) {
        curState->m_command = std::move(command);
    } else {
        // With no state to wait on, the command becomes the state, and InitCommand marks it so
        // that the next pass begins it with StartCommand.
        curState = std::move(command);
        curState->InitCommand();
    }
    return true;
}

void ObjectState::ProcessState(CBiology& obj, std::unique_ptr<ObjectState>& curState, const FrameTime& time) {
    const StateID from = curState ? curState->m_StateID : StateID::Null;
    // The old one lives until this is over: it may be at work further up.
    std::unique_ptr<ObjectState> old;
    // At most one of these branches runs in a pass, so a state that is begun here isn't left again
    // before the next one.
    if (!curState) {
        curState = CreateState(obj, StateID::Idle);
        curState->StartState(time, from);
    } else if (std::exchange(curState->m_isFirst, false)) {
        curState->StartCommand(time, StateID::Null);
    } else if (curState->CheckInterrupt(time); curState->m_command) {
        // A creature that isn't native drops a state such as Move whatever PermitCommand says, but
        // Attack only with its consent. PermitCommand is called in both cases, as its answer is
        // worked out before the test.
        const bool takesOver = !obj.IsNative() && !IsNativeState(from);
        const bool isPermitted = curState->PermitCommand(time, curState->m_command->m_StateID);
        if (takesOver || isPermitted) {
            curState->Destroy();
            // Either may have put another command in its place.
            old = std::exchange(curState, std::move(curState->m_command));
            LogChange("外部压入主角执行命令", from, curState->m_StateID);
            curState->StartCommand(time, from);
        } else {
            // Moved out first, so the place is free again and a command pushed from within
            // TerminalCommand can't delete the one that is running.
            const std::unique_ptr<ObjectState> refused = std::move(curState->m_command);
            refused->TerminalCommand(from);
        }
    } else if (const StateID aim = curState->m_aimStateID; aim != from && curState->PermitState(time, aim)) {
        // The constructor lets a state aim at itself, so it stays until its aim changes and
        // PermitState agrees.
        curState->Destroy();
        std::unique_ptr<ObjectState> next = CreateState(obj, aim);
        // A command that has come with the end of the old one waits for the next pass.
        if (next) next->m_command = std::move(curState->m_command);
        // If the aim has no state, curState becomes null, a command still waiting goes with the
        // old one, and the next pass starts Idle.
        old = std::exchange(curState, std::move(next));
        LogChange("状态内部逻辑决定，主角创建并执行状态", from, aim);
        if (curState) curState->StartState(time, from);
    }
    if (!curState) return;
    // From here on IsNew is false for this state. It is set in the pass that begins it, before its
    // CheckState.
    curState->m_bProcessedOnceCommand = true;
    curState->CheckState(time);
}

ObjectState::EventID ObjectState::AddTimeEvent(double fBeginTime, EventFunction fun) {
    // Numbers start at 1. An event that has fired keeps its entry with an empty function, so
    // HasTimeEvent stays true until ClearTimeEvent.
    m_lstTimeEventHelper.push_back({fBeginTime, ++m_lastEvent, std::move(fun)});
    return m_lastEvent;
}

bool ObjectState::ChangeEventTime(EventID id, double fBeginTime) {
    const auto found = std::ranges::find(m_lstTimeEventHelper, id, &TimeEvent::id);
    if (found == m_lstTimeEventHelper.end() || !found->fun) return false;
    found->fBeginTime = fBeginTime;
    return true;
}

void ObjectState::ChangeEvent(const FrameTime& time, double fChangeRate) {
    // At time 10 with rate 0.5, an event set for 14 moves to 12. Those already due keep their
    // time.
    for (TimeEvent& event : m_lstTimeEventHelper)
        if (event.fun && event.fBeginTime > time.now)
            event.fBeginTime = time.now + (event.fBeginTime - time.now) * fChangeRate;
}

// An event may add, clear and change others.
void ObjectState::CheckEvent(const FrameTime& time) {
    // The search starts anew after each event, since an event may have changed the list and made
    // pointers into it invalid. Among equal times the one added first goes first. An event that
    // adds itself again must choose a time after time.now, or the loop doesn't end.
    for (;;) {
        TimeEvent* next = nullptr;
        for (TimeEvent& event : m_lstTimeEventHelper)
            if (event.fun && event.fBeginTime <= time.now && (!next || event.fBeginTime < next->fBeginTime))
                next = &event;
        if (!next) return;
        // The function is taken out before the call: that marks the event as done, and keeps the
        // function alive even if it clears the list.
        std::exchange(next->fun, {})(time);
    }
}

void ObjectState::SetAnimOnceTrigger() const {
    const auto* orders = BiologyObjectHelper::AddBilogyHelperObject(&m_obj.GetFigure().Root(), false);
    if (orders && orders->Fsm()) orders->Fsm()->SendEvent(AnimatorHasID::g_strOnceTrigger);
}

double ObjectState::PlayOnce(std::string_view clip) {
    m_obj.GetFigure().Play(clip, Animator::Wrap::Once);
    const DynamicEntity* entity = m_obj.GetFigure().GetEntity();
    // Without an entity the length is 0 too, so an event timed by it is due at once.
    return entity ? entity->GetAnimationClipTime(clip) : 0;
}

std::string_view ObjectState::Either(std::string_view clip, std::string_view other) const {
    const DynamicEntity* entity = m_obj.GetFigure().GetEntity();
    return entity && entity->HasAnimation(clip) ? clip : other;
}

bool ObjectState::HasPlayed(std::string_view clip) const {
    const DynamicEntity* entity = m_obj.GetFigure().GetEntity();
    // A figure without an entity counts as finished, so a state that waits for the clip isn't held
    // up.
    return !entity || !entity->IsPlaying(clip);
}

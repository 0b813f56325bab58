#pragma once
#include <string>
#include <string_view>

#include "platform/SceneObject.h"

/// A way out of the state on whose object it is: on an event, or after so many seconds of game time.
class StateWay : public Component {
public:
    std::string on, to;
    float after = 0;

    void OnEnable() override { m_time = 0; }
    void Update(const FrameTime& time) override;
    void Fields(FieldVisitor& v) override;

private:
    double m_time = 0;
};

/// What a figure does, as its artists write it down. Each child is a state with the actions that belong to
/// it; only the present one is active, and the first one begins. Creatures send the name of each clip that
/// begins.
///     <object name="MonsterAnimatorSync"> <StateMachine/>
///       <object name="stand"> <StateWay on="dash" to="dash"/> </object>
///       <object name="dash"> <BiologyAssault/> <StateWay after="0.5" to="stand"/> </object>
///     </object>
class StateMachine : public Component {
public:
    /// False when no way leads out of the present state for it.
    bool SendEvent(std::string_view event);
    bool Enter(std::string_view state);
    const SceneObject* State() const { return m_state.Get(); }

    void OnAwake() override;

private:
    Ref<SceneObject> m_state;
};

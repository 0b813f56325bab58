#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "ImitatorLib/BiologyStateBase.h"

class CBiology;

/// What a creature does at the moment, and the clip that shows it. Each kind is a class of its own: it says
/// what it permits, how it begins, goes on and ends, and aims at what comes next. A command from outside
/// waits on the present state for the creature's next pass; see CBiology::PushCommand.
class ObjectState : public BiologyStateBase {
public:
    /// Told the frame in which the time has come.
    using EventFunction = std::function<void(const FrameTime&)>;
    using EventID = std::uint32_t;

    /// Null, with a line in the log, for numbers without a state.
    static std::unique_ptr<ObjectState> CreateState(CBiology& obj, StateID id);
    /// Puts a command on the present state, in place of the one that waits. False when there is none of that
    /// number, and when the creature is about to die.
    static bool Push(CBiology& obj, std::unique_ptr<ObjectState>& curState, StateID id);
    /// Neither it nor the command that waits on it, if there is one, has been through a pass.
    bool IsNew() const { return !(m_command ? *m_command : *this).m_bProcessedOnceCommand; }
    /// One pass of a creature: takes what has been commanded or aimed at, and goes on with that.
    static void ProcessState(CBiology& obj, std::unique_ptr<ObjectState>& curState, const FrameTime& time);

    void CheckState(const FrameTime& time) override { CheckEvent(time); }
    void InitCommand() override { m_isFirst = true; }
    /// Something else takes its place, or the creature goes: gives back whatever it holds.
    virtual void Destroy() {}
    /// The clip has come to a moment that the model's file names.
    virtual void OnEvent(std::string_view /*event*/) {}
    /// A blow is struck to its end, and the dead don't walk: a way waits meanwhile.
    virtual bool CanWalk() const { return true; }

protected:
    static constexpr double kForever = std::numeric_limits<double>::infinity();

    ObjectState(CBiology& obj, StateID id) : BiologyStateBase(id), m_obj(obj) { m_aimStateID = id; }

    /// At a time of the game's clock. Those of the past come with the next frame, the earliest first.
    EventID AddTimeEvent(double fBeginTime, EventFunction fun);
    /// False for one that has been.
    bool ChangeEventTime(EventID id, double fBeginTime);
    /// Whatever is still to come waits so many times as long.
    void ChangeEvent(const FrameTime& time, double fChangeRate);
    void ClearTimeEvent() { m_lstTimeEventHelper.clear(); }
    bool HasTimeEvent() const { return !m_lstTimeEventHelper.empty(); }
    void CheckEvent(const FrameTime& time);

    /// An action begins that plays once: the figure's state machine hears of it.
    void SetAnimOnceTrigger() const;
    /// Plays a clip once, and returns its length in seconds: 0 for one that the figure lacks.
    double PlayOnce(std::string_view clip);
    /// The second one for figures without the first.
    std::string_view Either(std::string_view clip, std::string_view other) const;
    /// The command that waits; null without one.
    ObjectState* Command() const { return m_command.get(); }

    /// What the figure shows has come to its end, or was never there.
    bool HasPlayed(std::string_view clip) const;

    CBiology& m_obj;

private:
    friend class CBiology;
    struct TimeEvent {
        double fBeginTime;
        EventID id;
        EventFunction fun;  // none once it has been
    };

    std::unique_ptr<ObjectState> m_command;
    std::vector<TimeEvent> m_lstTimeEventHelper;
    EventID m_lastEvent = 0;
    bool m_isFirst = false;  // and begins in the next pass
    bool m_bProcessedOnceCommand = false;
};

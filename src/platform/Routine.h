#pragma once
#include <coroutine>
#include <functional>
#include <memory>

#include "platform/FrameTime.h"

/// A step function that goes on over several frames:
///     Routine LoginUI::BlinkTwice() { Show(); co_await Seconds(0.5); Hide(); co_await NextFrame(); Show(); }
/// Start it with Component::StartRoutine: it runs at once up to its first wait and lives with that component.
/// Parameters must be values, for the frame outlives the call; lambdas with captures must not be routines.
/// g++ 12 frees twice what a lambda inside a co_await captures: make such a wait in a function of its own.
class Routine {
public:
    struct promise_type {
        std::function<bool(const FrameTime&)> ready;

        Routine get_return_object() {
            return Routine(std::coroutine_handle<promise_type>::from_promise(*this));
        }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { throw; }
    };

    explicit Routine(std::coroutine_handle<promise_type> handle) : m_handle(handle) {}
    Routine(Routine&& other) noexcept : m_handle(std::exchange(other.m_handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(m_handle, other.m_handle);
        return *this;
    }
    ~Routine() {
        if (m_handle) m_handle.destroy();
    }

    bool Done() const { return m_handle.done(); }
    /// Goes on when its wait is over. Exceptions leave here and end the routine.
    void Step(const FrameTime& time) {
        auto& ready = m_handle.promise().ready;
        if (ready && !ready(time)) return;
        ready = nullptr;
        m_handle.resume();
    }

private:
    std::coroutine_handle<promise_type> m_handle;
};

namespace detail {
struct RoutineWait {
    std::function<bool(const FrameTime&)> ready;
    bool await_ready() const noexcept { return false; }
    void await_suspend(std::coroutine_handle<Routine::promise_type> handle) {
        handle.promise().ready = std::move(ready);
    }
    void await_resume() const noexcept {}
};
}  // namespace detail

/// Waits until the next frame.
inline detail::RoutineWait NextFrame() {
    return {};
}
/// Waits so many seconds of game time, at least one frame.
inline detail::RoutineWait Seconds(double seconds) {
    return {[left = seconds](const FrameTime& time) mutable { return (left -= time.delta) <= 0; }};
}
/// Waits until the condition holds; it is asked once a frame, beginning with the next one.
inline detail::RoutineWait Until(std::function<bool()> condition) {
    return {[condition = std::move(condition)](const FrameTime&) { return condition(); }};
}
/// Goes on when another routine has ended, whose first step runs at once.
inline detail::RoutineWait Finished(Routine routine) {
    routine.Step({});
    return {[inner = std::make_shared<Routine>(std::move(routine))](const FrameTime& time) {
        if (!inner->Done()) inner->Step(time);
        return inner->Done();
    }};
}

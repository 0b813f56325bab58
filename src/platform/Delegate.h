#pragma once
#include <cstring>
#include <memory>
#include <vector>

#include "platform/Object.h"

template <typename Signature>
class Delegate;

/// A callback that can be compared and that falls silent once its target is destroyed.
///     Delegate<void(int)> d{this, &Window::OnNumber};
/// Targets that are no Object (singletons, window controllers) must live for the process.
/// A lambda may be given with an owner, whose end silences it; two of them are never equal, copies of one
/// are. Before calling a stored one-time delegate take it out: `std::exchange(m_done, {})(result)`.
template <typename R, typename... A>
class Delegate<R(A...)> {
public:
    Delegate() = default;
    Delegate(std::nullptr_t) {}

    template <typename T, typename B>
    Delegate(T* target, R (B::*method)(A...)) {
        using Method = R (B::*)(A...);
        static_assert(sizeof(Method) <= sizeof m_method && std::is_base_of_v<B, T>);
        SetTarget(target);
        std::memcpy(m_method, &method, sizeof method);
        m_target = static_cast<B*>(target);
        m_call = [](const Delegate& self, A... args) -> R {
            Method call;
            std::memcpy(&call, self.m_method, sizeof call);
            return (static_cast<B*>(self.m_target)->*call)(std::forward<A>(args)...);
        };
    }
    Delegate(R (*function)(A...)) {
        if (!function) return;
        std::memcpy(m_method, &function, sizeof function);
        m_call = [](const Delegate& self, A... args) -> R {
            R (*call)(A...);
            std::memcpy(&call, self.m_method, sizeof call);
            return call(std::forward<A>(args)...);
        };
    }
    template <typename F>
    requires(std::is_invocable_r_v<R, F&, A...> && !std::is_same_v<std::remove_cvref_t<F>, Delegate>)
        Delegate(F function)
        : Delegate(nullptr, std::move(function)) {}
    template <typename F>
    requires std::is_invocable_r_v<R, F&, A...> Delegate(Object* owner, F function) {
        if (owner) SetTarget(owner);
        auto held = std::make_shared<F>(std::move(function));
        m_target = held.get();
        m_closure = std::move(held);
        m_call = [](const Delegate& self, A... args) -> R {
            return (*static_cast<F*>(self.m_target))(std::forward<A>(args)...);
        };
    }

    /// Whether there is something to call: set, and its target still alive.
    explicit operator bool() const { return m_call && (!m_weak || m_owner); }

    R operator()(A... args) const {
        if (!*this) return R();
        const auto closure = m_closure;  // the call may overwrite this very delegate
        return m_call(Delegate(*this), std::forward<A>(args)...);
    }

    bool operator==(const Delegate& other) const {
        return m_target == other.m_target && !std::memcmp(m_method, other.m_method, sizeof m_method) &&
               static_cast<bool>(m_call) == static_cast<bool>(other.m_call);
    }

private:
    template <typename T>
    void SetTarget(T* target) {
        if constexpr (std::is_base_of_v<Object, T>) {
            m_owner = target;
            m_weak = true;
        }
    }

    R (*m_call)(const Delegate&, A...) = nullptr;
    void* m_target = nullptr;
    alignas(void*) unsigned char m_method[16] = {};
    Ref<Object> m_owner;
    bool m_weak = false;
    std::shared_ptr<void> m_closure;
};

/// Calls each of them, also when one changes the list.
inline void CallAll(const std::vector<Delegate<void()>>& callbacks) {
    const std::vector<Delegate<void()>> copy = callbacks;
    for (const auto& callback : copy) callback();
}

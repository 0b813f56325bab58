#pragma once
#include <array>
#include <memory>
#include <string>
#include <string_view>

#include "platform/Delegate.h"
#include "platform/Fields.h"
#include "platform/FrameTime.h"
#include "platform/Object.h"
#include "platform/Routine.h"
#include "platform/TypeName.h"

class Component;
class SceneObject;

/// What the world must know of a component class; made by the compiler.
struct ComponentType {
    std::string_view name;
    std::unique_ptr<Component> (*create)();
    std::unique_ptr<Component> (*copy)(const Component&);  // none: the class can't be copied
    bool updates, lateUpdates, fixedUpdates;
    mutable std::size_t number = 0;  // of the class, from 1 on, once Component::As has met it
};

/// A behaviour on a scene object. A hook that throws is logged with the component's name, and the frame
/// goes on. Hooks run only while the object is active in the hierarchy and the component is enabled,
/// except OnAwake (once, when the object is first active) and OnDestroy (if OnAwake has run).
class Component : public Object {
public:
    Component() = default;
    Component(const Component& other) : Object(other), m_enabled(other.m_enabled) {}
    ~Component() override;

    virtual void OnAwake() {}
    virtual void OnEnable() {}
    virtual void OnStart() {}  // before its first Update
    virtual void Update(const FrameTime&) {}
    virtual void FixedUpdate(const FrameTime&) {}  // every 0.02 s of game time
    virtual void LateUpdate(const FrameTime&) {}   // after all updates, routines and tweens
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    /// Another object became its parent, or an ancestor's.
    virtual void OnParentChanged() {}
    /// Names the settings and references, for files and copies: `v("speed", m_speed); v("label", m_label);`
    virtual void Fields(FieldVisitor&) {}

    SceneObject* Owner() const { return m_owner; }
    bool Enabled() const { return m_enabled; }
    void SetEnabled(bool enabled);
    /// Enabled, and its object active in the hierarchy.
    bool Running() const { return m_running; }
    std::string_view ClassName() const;
    /// The component as a T, or none.
    template <typename T>
    T* As();

    /// Runs it at once up to its first wait. It ends with the component or when its object is switched off.
    void StartRoutine(Routine routine);
    void StopRoutines();
    /// Calls back once after so many seconds of game time, even if the object is switched off meanwhile.
    void CallLater(double seconds, Delegate<void()> callback);

private:
    friend class SceneObject;
    friend class World;
    friend class ObjectTreeReader;
    static std::size_t NumberOf(const ComponentType& type);

    SceneObject* m_owner = nullptr;
    const ComponentType* m_type = nullptr;
    bool m_enabled = true;
    bool m_running = false;
    bool m_awake = false;
    bool m_started = false;
};

namespace detail {
template <typename Hook>
constexpr bool Overrides(Hook) {
    return !std::is_same_v<Hook, void (Component::*)(const FrameTime&)>;
}
}  // namespace detail

template <typename T>
inline const ComponentType kComponentType{
    TypeName<T>(),
    []() -> std::unique_ptr<Component> { return std::make_unique<T>(); },
    []() -> std::unique_ptr<Component> (*)(const Component&) {
        if constexpr (requires { typename T::CopiedAnew; })  // finds its things again when it awakes
            return [](const Component&) -> std::unique_ptr<Component> { return std::make_unique<T>(); };
        else if constexpr (std::is_copy_constructible_v<T>)
            return [](const Component& c) -> std::unique_ptr<Component> {
                return std::make_unique<T>(static_cast<const T&>(c));
            };
        else
            return nullptr;
    }(),
    detail::Overrides(&T::Update),
    detail::Overrides(&T::LateUpdate),
    detail::Overrides(&T::FixedUpdate)};

template <typename T>
T* Component::As() {
    if constexpr (!std::is_base_of_v<Component, T>) {
        return dynamic_cast<T*>(this);
    } else {
        // Every frame looks through the scene for components, and dynamic_cast takes ten times as long as
        // remembering its answer for the class.
        enum class Answer : std::uint8_t { Unknown, No, Yes };
        static std::array<Answer, 1024> s_answers{};
        const std::size_t number = m_type ? NumberOf(*m_type) : s_answers.size();
        if (number >= s_answers.size()) return dynamic_cast<T*>(this);
        Answer& answer = s_answers[number];
        if (answer == Answer::Unknown) answer = dynamic_cast<T*>(this) ? Answer::Yes : Answer::No;
        return answer == Answer::Yes ? static_cast<T*>(this) : nullptr;
    }
}

inline std::size_t Component::NumberOf(const ComponentType& type) {
    static std::size_t s_last = 0;
    if (!type.number) type.number = ++s_last;
    return type.number;
}

/// Component classes that files may name. Register each once, at start-up: RegisterComponent<UIAlphaCtrl>().
void RegisterComponentType(const ComponentType& type);
const ComponentType* FindComponentType(std::string_view name);
template <typename T>
void RegisterComponent() {
    RegisterComponentType(kComponentType<T>);
}

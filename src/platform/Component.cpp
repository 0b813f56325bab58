/*
 * Hands what components ask for, such as routines and delayed calls, to the world's lists with the
 * component as host, and keeps a table that finds component classes by name.
 */
#include "platform/Component.h"

#include "platform/World.h"

Component::~Component() = default;

std::string_view Component::ClassName() const {
    return m_type ? m_type->name : "Component";
}

void Component::SetEnabled(bool enabled) {
    m_enabled = enabled;
    // Before it is awake only the flag is kept.
    if (m_awake) World::Get().SetRunning(*this, enabled && m_owner->ActiveInHierarchy());
}

void Component::StartRoutine(Routine routine) {
    auto& world = World::Get();
    auto running = std::make_unique<World::RunningRoutine>(World::RunningRoutine{this, std::move(routine)});
    // The entry lives on the heap, so this reference holds when the first step starts more
    // routines and the list grows.
    World::RunningRoutine& entry = *running;
    world.m_routines.push_back(std::move(running));
    world.StepRoutine(entry);
}

void Component::StopRoutines() {
    // Only marks them, so that a routine may call this while the list is being walked.
    for (const auto& running : World::Get().m_routines)
        if (running->host == this) running->ended = true;
}

void Component::CallLater(double seconds, Delegate<void()> callback) {
    World::Get().m_delayed.push_back({this, seconds, std::move(callback)});
}

namespace {
std::unordered_map<std::string_view, const ComponentType*>& ComponentTypes() {
    static auto* s_types = new std::unordered_map<std::string_view, const ComponentType*>;
    return *s_types;
}
}  // namespace

void RegisterComponentType(const ComponentType& type) {
    // Keeps the address, so the type must outlive the table; the same name again replaces the
    // former.
    ComponentTypes()[type.name] = &type;
}

const ComponentType* FindComponentType(std::string_view name) {
    const auto found = ComponentTypes().find(name);
    return found == ComponentTypes().end() ? nullptr : found->second;
}

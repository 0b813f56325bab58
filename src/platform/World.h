#pragma once
#include <exception>
#include <memory>
#include <string_view>
#include <vector>

#include "platform/SceneObject.h"

/// The tree of all scene objects, and what happens to them in a frame. One for the process.
class World {
public:
    static World& Get();

    /// The first active object of exactly that name, depth first over the roots.
    SceneObject* Find(std::string_view name) const;
    /// All active objects with the tag, in hierarchy order.
    std::vector<SceneObject*> FindTagged(std::string_view tag) const;
    const std::vector<std::unique_ptr<SceneObject>>& Roots() const { return m_roots; }

    /// One frame without input and drawing: fixed steps, updates, routines and delayed calls, late updates.
    void Frame(const FrameTime& time);
    /// Ends what Destroy has marked. The frame loop calls it after drawing.
    void DestroyMarked();
    /// Ends everything at once: for tests, and when the program stops.
    void Clear();

    const FrameTime& Time() const { return m_time; }

    static constexpr double kFixedStep = 0.02;

private:
    friend class Component;
    friend class SceneObject;

    struct RunningRoutine {
        Ref<Component> host;
        Routine routine;
        bool ended = false;
    };
    struct DelayedCall {
        Ref<Component> host;
        double left;
        Delegate<void()> callback;
    };
    /// Components that want a kind of update, in the order in which they began to run. An entry that stops
    /// running becomes none and is swept after the walk.
    struct UpdateList {
        std::vector<Component*> entries;
        bool holes = false;
        void Remove(Component* component);
        void Walk(void (Component::*hook)(const FrameTime&), const FrameTime& time);
    };

    static void Guard(Component& component, const char* hook, auto&& call) {
        const std::string_view name = component.ClassName();  // the call may end the component
        try {
            call();
        } catch (const std::exception& error) {
            LogFault(name, hook, error);
        }
    }
    static void LogFault(std::string_view name, const char* hook, const std::exception& error);
    void SetRunning(Component& component, bool running);
    void StepRoutine(RunningRoutine& running);
    void StepRoutines();
    void StepDelayedCalls();

    std::vector<std::unique_ptr<SceneObject>> m_roots;
    UpdateList m_updates, m_lateUpdates, m_fixedUpdates;
    std::vector<std::unique_ptr<RunningRoutine>> m_routines;
    std::vector<DelayedCall> m_delayed;
    std::vector<Ref<SceneObject>> m_marked;
    std::vector<Ref<Component>> m_markedComponents;
    FrameTime m_time;
    double m_fixedTime = 0;
};

/*
 * Drives the components of the scene tree through each frame and ends what was marked for it.
 * SetRunning puts components into the update lists, Frame walks these, and DestroyMarked takes
 * components and objects out of the tree. Hooks may add, stop or mark things at any time, so lists
 * are walked by index or taken out before their entries are called. A standard exception from a
 * guarded hook is logged and the frame goes on.
 */
#include "platform/World.h"

#include "platform/Log.h"

World& World::Get() {
    static World* s_world = new World;  // never destroyed: components may refer to it until the very end
    return *s_world;
}

void World::LogFault(std::string_view name, const char* hook, const std::exception& error) {
    LogError(std::string(name) + "." + hook + ": " + error.what());
}

SceneObject* World::Find(std::string_view name) const {
    const auto search = [name](const auto& self, const SceneObject& object) -> SceneObject* {
        // An inactive object hides its whole subtree, even active children.
        if (!object.m_active) return nullptr;
        if (object.m_name == name) return const_cast<SceneObject*>(&object);
        for (const auto& child : object.m_children)
            if (SceneObject* found = self(self, *child)) return found;
        return nullptr;
    };
    for (const auto& root : m_roots)
        if (SceneObject* found = search(search, *root)) return found;
    return nullptr;
}

std::vector<SceneObject*> World::FindTagged(std::string_view tag) const {
    std::vector<SceneObject*> found;
    // The test here is for the tag alone; which objects are seen, and in what order, is up to
    // Visit.
    for (const auto& root : m_roots)
        root->Visit([&](SceneObject& object) {
            if (object.m_tag == tag) found.push_back(&object);
        });
    return found;
}

// Empties the slot instead of erasing it, for a walk may be under way and its indexes must stay
// right.
void World::UpdateList::Remove(Component* component) {
    const auto found = std::find(entries.begin(), entries.end(), component);
    if (found == entries.end()) return;
    *found = nullptr;
    holes = true;
}

void World::UpdateList::Walk(void (Component::*hook)(const FrameTime&), const FrameTime& time) {
    // By index, for hooks add components; those wait for the next frame.
    for (std::size_t i = 0, count = entries.size(); i < count; ++i) {
        if (!entries[i]) continue;
        // The flag is shared by all three lists, so OnStart comes once, before whichever update is
        // first. It is set before the call, so an OnStart that throws is not tried again.
        if (!entries[i]->m_started) {
            entries[i]->m_started = true;
            Guard(*entries[i], "OnStart", [&] { entries[i]->OnStart(); });
            // OnStart may have stopped the component, which empties this slot.
            if (!entries[i]) continue;
        }
        Component* component = entries[i];
        Guard(*component, "Update", [&] { (component->*hook)(time); });
    }
    if (!holes) return;
    std::erase(entries, nullptr);
    holes = false;
}

void World::Frame(const FrameTime& time) {
    // Routines and delayed calls read m_time, so it must be set before them.
    m_time = time;
    m_fixedTime += time.delta;
    // Time left over is carried to the next frame: a delta of 0.05 gives two steps and leaves
    // 0.01.
    for (; m_fixedTime >= kFixedStep; m_fixedTime -= kFixedStep) {
        FrameTime step = time;
        step.delta = kFixedStep;
        // The moment at which this step ends. With now at 10 and 0.05 to catch up, the steps get
        // 9.97 and 9.99. Only the argument changes; Time() still gives the whole frame.
        step.now = time.now - m_fixedTime + kFixedStep;
        m_fixedUpdates.Walk(&Component::FixedUpdate, step);
    }
    m_updates.Walk(&Component::Update, time);
    StepRoutines();
    StepDelayedCalls();
    m_lateUpdates.Walk(&Component::LateUpdate, time);
}

void World::SetRunning(Component& component, bool running) {
    // Keeps a component from entering a list twice and its hooks from running without a change.
    if (component.m_running == running) return;
    component.m_running = running;
    const ComponentType& type = *component.m_type;
    // The lists change before the hook runs. A component that begins to run during the update walk
    // is still in time for the late walk of the same frame.
    for (const auto& [wanted, list] :
         {std::pair{type.updates, &m_updates}, std::pair{type.lateUpdates, &m_lateUpdates},
          std::pair{type.fixedUpdates, &m_fixedUpdates}}) {
        if (!wanted) continue;
        if (running)
            list->entries.push_back(&component);
        else
            list->Remove(&component);
    }
    if (running) {
        Guard(component, "OnEnable", [&] { component.OnEnable(); });
    } else {
        Guard(component, "OnDisable", [&] { component.OnDisable(); });
    }
}

void World::StepRoutine(RunningRoutine& running) {
    Component* host = running.host.Get();
    if (!host) {
        running.ended = true;
        return;
    }
    // Taken before the step, which may end the host.
    const std::string_view name = host->ClassName();
    // Not through Guard, because a routine that throws must also be marked as ended.
    try {
        running.routine.Step(m_time);
    } catch (const std::exception& error) {
        LogFault(name, "routine", error);
        running.ended = true;
    }
    running.ended = running.ended || running.routine.Done();
}

void World::StepRoutines() {
    // Routines added by a step wait for the next frame. The list may grow meanwhile, but each
    // entry stays at its address behind its pointer.
    for (std::size_t i = 0, count = m_routines.size(); i < count; ++i)
        if (!m_routines[i]->ended) StepRoutine(*m_routines[i]);
    std::erase_if(m_routines, [](const auto& running) { return running->ended; });
}

void World::StepDelayedCalls() {
    std::vector<DelayedCall> due;
    // Calls that are due are moved out first, since a callback may add new ones to m_delayed. A
    // call with 0.05 left and frames of 0.02 is due in the third.
    std::erase_if(m_delayed, [&](DelayedCall& call) {
        if (!call.host) return true;
        if ((call.left -= m_time.delta) > 0) return false;
        due.push_back(std::move(call));
        return true;
    });
    // An earlier callback may have ended this host, so it is looked up again.
    for (DelayedCall& call : due)
        if (Component* host = call.host.Get()) Guard(*host, "CallLater", [&] { call.callback(); });
}

void World::DestroyMarked() {
    // OnDestroy may mark more.
    while (!m_marked.empty() || !m_markedComponents.empty()) {
        // Taking the whole list lets hooks mark more in a fresh one, which the outer loop then
        // handles.
        const auto components = std::exchange(m_markedComponents, {});
        for (const auto& ref : components) {
            Component* component = ref.Get();
            if (!component) continue;
            auto& siblings = component->m_owner->m_components;
            const auto found = std::find_if(siblings.begin(), siblings.end(),
                                            [component](const auto& c) { return c.get() == component; });
            if (found == siblings.end()) continue;
            // Leaves its owner before the hooks run, since they may change the owner's components.
            // It stays alive here through OnDisable and OnDestroy.
            const auto dead = std::move(*found);
            siblings.erase(found);
            SetRunning(*dead, false);
            if (dead->m_awake) Guard(*dead, "OnDestroy", [&] { dead->OnDestroy(); });
        }
        const auto objects = std::exchange(m_marked, {});
        for (const auto& object : objects) SceneObject::DestroyNow(object);
    }
}

void World::Clear() {
    // Run again after the roots are gone, because their hooks may have marked more.
    DestroyMarked();
    while (!m_roots.empty()) SceneObject::DestroyNow(m_roots.back().get());
    DestroyMarked();
    m_routines.clear();
    m_delayed.clear();
    m_time = {};
    m_fixedTime = 0;
}

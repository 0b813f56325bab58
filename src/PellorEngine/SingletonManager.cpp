/*
 * Keeps the managers in a vector, so that the order of registration is the order of running, and
 * looks keys up by a linear search. The three public phases differ only in the Singleton method
 * and the late list that they pass to Run.
 */
#include "PellorEngine/SingletonManager.h"

#include "PellorEngine/Singleton.h"

SingletonManager* SingletonManager::GetInstance() {
    static SingletonManager* Inst = new SingletonManager;
    return Inst;
}

void SingletonManager::AddSingleton(std::string_view strType, Singleton* sin) {
    if (!GetSingleton(strType)) m_mapStringSingle.push_back({std::string(strType), sin});
}

// The object itself is not deleted. One that is added again goes to the end and so runs last.
void SingletonManager::RemoveSingleton(std::string_view strType) {
    std::erase_if(m_mapStringSingle, [strType](const Entry& entry) { return entry.key == strType; });
}

Singleton* SingletonManager::GetSingleton(std::string_view strType) const {
    for (const Entry& entry : m_mapStringSingle)
        if (entry.key == strType) return entry.singleton;
    return nullptr;
}

// One call adds to all three lists, which keeps them equally long and in the same order.
void SingletonManager::AddLatePhases(Phase before, Phase update, Phase after) {
    m_lateBefore.push_back(std::move(before));
    m_lateUpdate.push_back(std::move(update));
    m_lateAfter.push_back(std::move(after));
}

void SingletonManager::Run(const FrameTime& time, void (Singleton::*phase)(const FrameTime&),
                           const std::vector<Phase>& late) {
    // Goes by index because a phase may register another singleton and so move the vector's
    // storage; the new one still runs in this phase.
    for (std::size_t i = 0; i < m_mapStringSingle.size(); ++i)
        if (Singleton* singleton = m_mapStringSingle[i].singleton; singleton->IsAutoUpdate())
            (singleton->*phase)(time);
    for (const Phase& run : late) run(time);
}

void SingletonManager::SingletonsBeforeUpdate(const FrameTime& time) {
    Run(time, &Singleton::SingletonBeforeUpdate, m_lateBefore);
}
void SingletonManager::SingletonsUpdate(const FrameTime& time) {
    Run(time, &Singleton::SingletonUpdate, m_lateUpdate);
}
void SingletonManager::SingletonAfterUpdate(const FrameTime& time) {
    Run(time, &Singleton::SingletonAfterUpdate, m_lateAfter);
}

#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "platform/Delegate.h"
#include "platform/FrameTime.h"

class Singleton;

/// Runs the three phases of every frame over the registered managers, in the order of their registration, and
/// after them over the resources and entities.
class SingletonManager {
public:
    using Phase = Delegate<void(const FrameTime&)>;

    static SingletonManager* GetInstance();

    /// The first registration under a key stays.
    void AddSingleton(std::string_view strType, Singleton* sin);
    void RemoveSingleton(std::string_view strType);
    Singleton* GetSingleton(std::string_view strType) const;
    /// What runs after the singletons in every phase: the resource managers, then the entities.
    void AddLatePhases(Phase before, Phase update, Phase after);

    void SingletonsBeforeUpdate(const FrameTime& time);
    void SingletonsUpdate(const FrameTime& time);
    void SingletonAfterUpdate(const FrameTime& time);

private:
    struct Entry {
        std::string key;
        Singleton* singleton;
    };
    void Run(const FrameTime& time, void (Singleton::*phase)(const FrameTime&),
             const std::vector<Phase>& late);

    std::vector<Entry> m_mapStringSingle;
    std::vector<Phase> m_lateBefore, m_lateUpdate, m_lateAfter;
};

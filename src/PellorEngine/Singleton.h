#pragma once
#include "platform/FrameTime.h"

/// The base of the process-wide managers. Each makes its only instance on first use, in a static accessor
/// named GetInstance or Instance, and never destroys it. Phases run on the real clock.
class Singleton {
public:
    explicit Singleton(bool bAutoUpdate) : m_bAutoUpdate(bAutoUpdate) {}
    Singleton(const Singleton&) = delete;
    virtual ~Singleton() = default;

    virtual void SingletonBeforeUpdate(const FrameTime&) {}
    virtual void SingletonUpdate(const FrameTime&) {}
    virtual void SingletonAfterUpdate(const FrameTime&) {}

    /// Whether the singleton manager runs its phases once it is registered there.
    bool IsAutoUpdate() const { return m_bAutoUpdate; }

private:
    bool m_bAutoUpdate;
};

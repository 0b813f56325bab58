#pragma once
#include <vector>

#include "platform/Delegate.h"

/// While the server asks for it, the game shows itself in another way: with other texts, pictures and needs.
/// LogicCommon::SetQuarn switches it.
struct Presentation {
    static inline bool m_bQuarn = false;
    static inline Delegate<void(bool)> m_CallbackQuarn;

    /// Parts of the interface that change with it prepare themselves here, once everything is loaded.
    static void SetCallbackSkin(Delegate<void()> callback) { m_CallbackSkin.push_back(std::move(callback)); }
    static inline std::vector<Delegate<void()>> m_CallbackSkin;
};

#pragma once
#include <algorithm>
#include <optional>
#include <string>
#include <vector>

#include "PellorEngine/resources/LauncherCfg.h"
#include "platform/Delegate.h"

class Sprite;

/// While the server asks for it, the game shows itself in another way: with other texts, pictures and needs.
/// LogicCommon::SetQuarn switches it.
struct Presentation {
    static inline bool m_bQuarn = false;
    static inline Delegate<void(bool)> m_CallbackQuarn;
    /// Gives a picture the atlas that the present look has it in.
    static void UpdateSpriteAtlas(Sprite& sprite) { m_CallbackUpdateSpriteAtlas(sprite); }
    static inline Delegate<void(Sprite&)> m_CallbackUpdateSpriteAtlas;

    /// Parts of the interface that change with it prepare themselves here, once everything is loaded.
    static void SetCallbackSkin(Delegate<void()> callback) { m_CallbackSkin.push_back(std::move(callback)); }
    static inline std::vector<Delegate<void()>> m_CallbackSkin;

    /// What the platform calls this application, and what its build has of its own.
    static inline std::string m_strBundleID;
    static void SetFileUse(SFileUse use) { m_pFileUse = std::move(use); }
    static inline std::optional<SFileUse> m_pFileUse;
    /// Whether that build wants to know what becomes of an item.
    static bool IsNeedMonitor(std::int32_t nItemID) {
        return m_pFileUse && std::find(m_pFileUse->lstItemMonitors.begin(), m_pFileUse->lstItemMonitors.end(),
                                       nItemID) != m_pFileUse->lstItemMonitors.end();
    }
};

#pragma once
#include <map>
#include <string>

#include "PellorEngine/Singleton.h"
#include "platform/Delegate.h"
#include "platform/FrameTime.h"
#include "platform/InputState.h"

// Keys and mouse buttons that the game reacts to: who wants one names it, with the moment and a handler.

enum class eInputKeyState { eKS_None, eKS_Hold /* every frame */, eKS_Down, eKS_Up };
enum class eInputMouseState { eMS_None, eMS_Hold, eMS_Down, eMS_Up };

struct HotKey {
    Key m_Key1 = Key::None;
    eInputKeyState m_eIS = eInputKeyState::eKS_None;
    // The left-hand keys that must be held besides; others may be.
    bool m_bCtrl = false, m_bAlt = false, m_bShift = false;
    std::string m_strName{};

    bool IsActive() const;
};

/// Driven by InputMgr.
class HotKeyManager : public Singleton {
public:
    using OnKey = Delegate<void(const HotKey& key, const FrameTime& time)>;

    static HotKeyManager* GetInstance();

    /// The number of the binding, from 1.
    std::uint32_t AutoRegHotKey(const HotKey& key, OnKey handler);
    void UnRegHotKey(std::uint32_t id) { m_mapFunHk.erase(id); }
    void Destroy() { m_mapFunHk.clear(); }

    /// Keys do nothing while this is set: a cutscene plays.
    void PassKeyMessage(bool bPass) { m_bPass = bPass; }
    bool IsPass() const { return m_bPass; }
    /// Whether the last press was on a window.
    void SetLastHitUI(bool bLastHitUI) { m_bLastHitUI = bLastHitUI; }

    void Update(const FrameTime& time);

private:
    HotKeyManager() : Singleton(false) {}

    struct Binding {
        HotKey key;
        OnKey handler;
    };
    std::map<std::uint32_t, Binding> m_mapFunHk;
    std::uint32_t m_nAutoHandle = 0;
    bool m_bPass = false;
    bool m_bLastHitUI = false;
};

struct MouseState {
    bool m_bLeft = false, m_bRight = false;  // either will do where both are set
    eInputMouseState m_MS = eInputMouseState::eMS_None;
    bool m_bZoom = false;       // only in frames in which the wheel turns
    std::uint32_t m_uData = 0;  // the number of the binding
    std::string m_strDebug{};
};

/// Driven by InputMgr.
class MouseStateManager : public Singleton {
public:
    /// The position is in pixels from the upper left; `zoom` is the wheel's turn, down is positive.
    using OnMouse = Delegate<void(const MouseState& mouse, Vec2 position, float zoom, const FrameTime& time)>;

    static MouseStateManager* GetInstance();

    /// The number of the binding, from 1.
    std::uint32_t AutoRegMouseState(MouseState mouse, OnMouse handler);
    void UnRegMouseState(std::uint32_t id) { m_mapFunMouse.erase(id); }
    void Destroy() { m_mapFunMouse.clear(); }
    void PassMouseMessage(bool bPass) { m_bPass = bPass; }

    void Update(const FrameTime& time);

private:
    MouseStateManager() : Singleton(false) {}

    struct Binding {
        MouseState mouse;
        OnMouse handler;
        bool down = false;  // it has seen its button pressed and not yet released
    };
    std::map<std::uint32_t, Binding> m_mapFunMouse;
    std::uint32_t m_nAutoHandle = 0;
    bool m_bPass = false;
};

class InputMgr {
public:
    enum eUIFocusType { eUIFocusType_Lost, eUIFocusType_NormalFocus, eUIFocusType_Inputing };

    /// Makes both managers known. Once, at the start.
    static void Init();
    /// Calls the handlers of what happens in this frame, once all data are loaded.
    static void Update(const FrameTime& time);
    /// Whether the player is typing into a text field, so that keys are letters.
    static eUIFocusType GetUIFocusType();
};

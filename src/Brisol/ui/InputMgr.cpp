/*
 * Polls keyboard and mouse in each frame and calls the handlers whose moment has come.
 * InputMgr::Update drives the mouse bindings first, then the keys, and neither before tables and
 * resources are ready nor while bHeadoffInput is set. Both managers keep their bindings in a map
 * under rising numbers. A key binding is judged from the present input alone, while a mouse
 * binding also remembers in `down` whether its button was pressed before.
 */
#include "Brisol/ui/InputMgr.h"

#include "Brisol/state/CVLGlobalCfg.h"
#include "Brisol/tables/SingletonName.h"
#include "PellorEngine/GlobleConfig.h"
#include "PellorEngine/SingletonManager.h"
#include "platform/SceneObject.h"
#include "platform/ui/Canvas.h"

namespace {
/// Handlers may add and remove bindings, even their own.
template <typename Bindings, typename Call>
void ForEachBinding(Bindings& bindings, Call call) {
    // The numbers are copied and looked up again one by one, because erasing an entry during a
    // walk over the map would break the iterator. A binding that an earlier handler removed is
    // skipped; one added now has its first turn in the next frame.
    std::vector<std::uint32_t> ids;
    for (const auto& [id, binding] : bindings) ids.push_back(id);
    for (std::uint32_t id : ids)
        if (const auto found = bindings.find(id); found != bindings.end()) call(found->second);
}

/// Whether the moment has come that the binding waits for. Asked in every frame.
bool Happens(const MouseState& mouse, bool& down) {
    const InputState& input = InputState::Get();
    // Leaves `down` as it is, so a zoom binding notices presses and releases only in frames in
    // which the wheel turns.
    if (mouse.m_bZoom && input.Wheel() == 0) return false;
    const auto any = [&mouse](bool left, bool right) {
        return (mouse.m_bLeft && left) || (mouse.m_bRight && right);
    };
    const bool held = any(input.MouseHeld(InputState::Left), input.MouseHeld(InputState::Right));
    const bool released = any(input.MouseUp(InputState::Left), input.MouseUp(InputState::Right));
    // For a button held in frames 1 to 3 and released in frame 4, Down happens in 1, Hold in 2 and
    // 3, and Up in 4. The frame of the press doesn't count as Hold.
    if (!down) {
        down = held;
        return held && mouse.m_MS == eInputMouseState::eMS_Down;
    }
    // Where both buttons are set, releasing one while the other is held is still a hold; Up waits
    // for the last one.
    if (held) return mouse.m_MS == eInputMouseState::eMS_Hold;
    // If neither a hold nor a release is reported, the binding goes on waiting for the release.
    down = !released;
    return released && mouse.m_MS == eInputMouseState::eMS_Up;
}
}  // namespace

bool HotKey::IsActive() const {
    const InputState& input = InputState::Get();
    if ((m_bShift && !input.KeyHeld(Key::LeftShift)) || (m_bAlt && !input.KeyHeld(Key::LeftAlt)) ||
        (m_bCtrl && !input.KeyHeld(Key::LeftControl)))
        return false;
    switch (m_eIS) {
        case eInputKeyState::eKS_Hold:
            return input.KeyHeld(m_Key1);
        case eInputKeyState::eKS_Down:
            return input.KeyDown(m_Key1);
        case eInputKeyState::eKS_Up:
            return input.KeyUp(m_Key1);
        default:
            return false;
    }
}

HotKeyManager* HotKeyManager::GetInstance() {
    static HotKeyManager* Inst = new HotKeyManager;
    return Inst;
}

std::uint32_t HotKeyManager::AutoRegHotKey(const HotKey& key, OnKey handler) {
    m_mapFunHk.emplace(++m_nAutoHandle, Binding{key, std::move(handler)});
    return m_nAutoHandle;
}

void HotKeyManager::Update(const FrameTime& time) {
    if (m_bPass) return;
    ForEachBinding(m_mapFunHk, [&time](const Binding& binding) {
        if (!binding.key.IsActive()) return;
        // The handler may unregister its own binding, which destroys the map's entry; the copy
        // keeps handler and key alive until the call returns.
        const Binding copy = binding;
        copy.handler(copy.key, time);
    });
}

MouseStateManager* MouseStateManager::GetInstance() {
    static MouseStateManager* Inst = new MouseStateManager;
    return Inst;
}

std::uint32_t MouseStateManager::AutoRegMouseState(MouseState mouse, OnMouse handler) {
    // The handler gets the state with its number and can unregister itself by it.
    mouse.m_uData = ++m_nAutoHandle;
    m_mapFunMouse.emplace(m_nAutoHandle, Binding{mouse, std::move(handler), false});
    return m_nAutoHandle;
}

void MouseStateManager::Update(const FrameTime& time) {
    if (m_bPass) return;
    ForEachBinding(m_mapFunMouse, [&time](Binding& binding) {
        if (!Happens(binding.mouse, binding.down)) return;
        const InputState& input = InputState::Get();
        // Copied for the same reason as in HotKeyManager::Update, and after Happens has written
        // `down` to the real entry.
        const Binding copy = binding;
        copy.handler(copy.mouse, input.MousePosition(), -input.Wheel(), time);
    });
}

void InputMgr::Init() {
    SingletonManager* singletons = SingletonManager::GetInstance();
    singletons->AddSingleton(SingletonName::s_MouseMgr, MouseStateManager::GetInstance());
    singletons->AddSingleton(SingletonName::s_KeyMgr, HotKeyManager::GetInstance());
}

void InputMgr::Update(const FrameTime& time) {
    if (!GlobleConfig::m_bInitCsvOk || !GlobleConfig::m_bInitResOk || CVLGlobalCfg::bHeadoffInput) return;
    MouseStateManager::GetInstance()->Update(time);
    HotKeyManager::GetInstance()->Update(time);
}

InputMgr::eUIFocusType InputMgr::GetUIFocusType() {
    const SceneObject* selected = Canvas::Get().Input().Selected();
    // A selected widget that isn't a text field counts as Lost; NormalFocus is not answered here.
    return selected && selected->Get<Input>() ? eUIFocusType_Inputing : eUIFocusType_Lost;
}

/*
 * Sends made-up input through InputState and InputMgr and records which key and mouse bindings
 * answer. A binding adds its letter to m_heard; Frame empties that, passes the events on and
 * updates, so the string it returns tells who was called and in what order. Pressed buttons and
 * keys carry over from one Frame to the next, which makes the order of the calls in a test matter.
 */
#include "Brisol/ui/InputMgr.h"

#include <gtest/gtest.h>

#include "PellorEngine/GlobleConfig.h"

namespace {

using Type = InputEvent::Type;

class InputMgrTest : public testing::Test {
protected:
    InputMgrTest() { GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = true; }
    ~InputMgrTest() override {
        Frame({{.type = Type::Focus}});
        // The callbacks hold this fixture, so the managers, which outlive it, must let go of them
        // first.
        for (const std::uint32_t id : m_keys) HotKeyManager::GetInstance()->UnRegHotKey(id);
        for (const std::uint32_t id : m_mice) MouseStateManager::GetInstance()->UnRegMouseState(id);
        GlobleConfig::m_bInitCsvOk = GlobleConfig::m_bInitResOk = false;
    }
    void BindKey(char name, HotKey key) {
        m_keys.push_back(HotKeyManager::GetInstance()->AutoRegHotKey(
            key, [this, name](const HotKey&, const FrameTime&) { m_heard += name; }));
    }
    void BindMouse(char name, eInputMouseState when, bool zoom = false) {
        m_mice.push_back(MouseStateManager::GetInstance()->AutoRegMouseState(
            {.m_bLeft = true, .m_MS = when, .m_bZoom = zoom},
            [this, name](const MouseState&, Vec2, float turn, const FrameTime&) {
                m_heard += name;
                m_turn = turn;
            }));
    }
    /// What the bindings heard in a frame with these events.
    std::string Frame(std::vector<InputEvent> events = {}) {
        m_heard.clear();
        // A new frame has to begin before its events are handled, so that what they change counts
        // in the Update below.
        InputState::Get().BeginFrame();
        for (const InputEvent& event : events) InputState::Get().Handle(event);
        InputMgr::Update({});
        return m_heard;
    }
    static InputEvent Press(Key key, bool down = true) {
        return {.type = Type::Key, .key = key, .down = down};
    }

    std::string m_heard;
    float m_turn = 0;
    std::vector<std::uint32_t> m_keys, m_mice;
};

TEST_F(InputMgrTest, KeysWithTheirModifiers) {
    using enum eInputKeyState;
    BindKey('d', {.m_Key1 = Key::W, .m_eIS = eKS_Down});
    BindKey('h', {.m_Key1 = Key::W, .m_eIS = eKS_Hold});
    BindKey('u', {.m_Key1 = Key::W, .m_eIS = eKS_Up});
    BindKey('c', {.m_Key1 = Key::W, .m_eIS = eKS_Down, .m_bCtrl = true});
    // The right control key doesn't satisfy m_bCtrl, so c stays silent; the left one does so
    // further down. A modifier that a binding doesn't ask for is no hindrance: d and h answer with
    // shift down.
    EXPECT_EQ(Frame({Press(Key::RightControl), Press(Key::LeftShift), Press(Key::W)}), "dh");
    EXPECT_EQ(Frame(), "h");
    EXPECT_EQ(Frame({Press(Key::W, false)}), "u");
    // Pressed and released within one frame, the key still counts as down and held in it, and its
    // release is told in the next.
    EXPECT_EQ(Frame({Press(Key::LeftControl), Press(Key::W), Press(Key::W, false)}), "dhc");  // a quick tap
    EXPECT_EQ(Frame(), "u");
    HotKeyManager::GetInstance()->PassKeyMessage(true);
    EXPECT_EQ(Frame({Press(Key::W)}), "");
    HotKeyManager::GetInstance()->PassKeyMessage(false);
    GlobleConfig::m_bInitResOk = false;
    // W was pressed above and never released, so it is the flag that keeps h silent.
    EXPECT_EQ(Frame(), "");
}

TEST_F(InputMgrTest, MouseButtonsAndWheel) {
    using enum eInputMouseState;
    BindMouse('d', eMS_Down);
    BindMouse('h', eMS_Hold);
    BindMouse('u', eMS_Up);
    BindMouse('z', eMS_Hold, true);
    EXPECT_EQ(Frame({{.type = Type::PointerDown, .pointer = -2}}), "");  // the right one
    // Unlike a key, a button isn't held yet in the frame in which it goes down, so neither h nor z
    // answers, even with the wheel turning.
    EXPECT_EQ(Frame({{.type = Type::PointerDown, .pointer = -1}, {.type = Type::Wheel, .amount = 1}}), "d");
    EXPECT_EQ(Frame(), "h");
    EXPECT_EQ(Frame({{.type = Type::Wheel, .amount = 2}}), "hz");
    // The callback gets the turn with the opposite sign: 2 becomes -2.
    EXPECT_EQ(m_turn, -2);
    EXPECT_EQ(Frame({{.type = Type::PointerUp, .pointer = -1}}), "u");
    // Pointer 0 works the bindings of the left button just as pointer -1 does.
    EXPECT_EQ(Frame({{.type = Type::PointerDown, .pointer = 0}}), "d");  // a finger
}

}  // namespace

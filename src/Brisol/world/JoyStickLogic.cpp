#include "Brisol/world/JoyStickLogic.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "platform/InputState.h"
#include "platform/io/Preferences.h"
#include "platform/ui/Canvas.h"

bool JoyStickLogic::UseJoyStick() {
    return Preferences::Get().GetInt("UseJoy", 0) != 0;
}
void JoyStickLogic::SetUseJoy(bool bUse) {
    Preferences::Get().SetInt("UseJoy", bUse);
}

void JoyStickLogic::OnDown(Vec2 position) {
    if (!GetUI()) return;
    m_center = position;
    GetRoot()->SetPosition(Vec3(position, 0));
    SetVisible(true);
    SetInJoystick(true);
}

void JoyStickLogic::SetVisible(bool bShow) {
    Logic::SetVisible(bShow);
    if (!bShow) SetInJoystick(false);
}

void JoyStickLogic::SetInJoystick(bool bIn) {
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    if (m_bInJoystick != bIn && body) body->Walk().Stop();  // also on a way that a tap has begun
    m_bInJoystick = bIn;
    if (!GetUI()) return;
    for (Sprite* part :
         {GetUI()->GetSprite_joystick_touchObject(), GetUI()->GetSprite_joystick_touchlightObject()}) {
        if (!part) continue;
        part->Owner()->SetActive(bIn);
        part->Owner()->SetPosition(Vec3(0));
    }
}

void JoyStickLogic::UpdateUI(const FrameTime&) {
    constexpr float kStill = 0.55f;  // from the middle
    if (!m_bInJoystick) return;
    const InputState& input = InputState::Get();
    CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    if (!input.MouseHeld(InputState::Left) || !body || WindowTurns::IsTaken()) return OnUp();
    const Vec2 way = Canvas::Get().FromPixels(input.MousePosition()) - m_center;
    const float length = glm::length(way);
    if (input.Fingers() > 1 || length < kStill) return;
    const Button* ring = GetUI()->GetBtn_joystickObject();
    const Widget* widget = ring ? ring->Owner()->Get<Widget>() : nullptr;
    const float radius = widget ? static_cast<float>(widget->Width()) / 2 : 0;
    if (Sprite* knob = GetUI()->GetSprite_joystick_touchObject())
        knob->Owner()->SetPosition(Vec3(way * std::min(1.0f, radius / length), 0));
    body->Steer(way / length);
}

/*
 * Draws a frame round one control, shades what lies around it and puts words beside it. ShowGroup
 * fills the window from a table row; ShowEvent turns a script's event into such a row and goes
 * through ShowGroup too. UpdateUI then follows the control each frame, or hides the window when
 * the control is gone. A press on the frame hides the window and runs m_onPress once.
 */
#include "Brisol/quests/GuideLogic.h"

#include "Brisol/quests/GuideData.h"
#include "Brisol/quests/NsxMgr.h"
#include "Brisol/quests/NsxPointer.h"
#include "Brisol/tables/GuideTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/UIEffectCtrl.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/scene3d/Camera.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Panel.h"

namespace {

constexpr int kBorder = 30;  // of the bubble, left and right of the words

/// Who presses elsewhere so often wants to be left alone for the moment.
constexpr int kMostMissed = 3;

bool IsAbove(const SceneObject& object, const SceneObject* below) {
    while (below && below != &object) below = below->Parent();
    return below;
}

}  // namespace

void GuideLogic::InitData() {
    BindClick(GetUI()->GetSprite_GuildCutOutBgObject(), &GuideLogic::Sprite_GuildCutOutBgOnButtonClick);
    if (const Sprite* hole = GetUI()->GetSprite_GuildCutOutBgObject())
        UIMessageManager::GetInstance()->AddHoldNotify(hole->Owner(), {this, &GuideLogic::OnHold});
    BindClick(GetUI()->GetSprite_GuideMaskBgObject(), &GuideLogic::OnOutside);
    // ShowGroup puts these back for steps without a queue mode of their own; otherwise the last
    // step's would stay.
    if (const Panel* panel = FramePanel()) m_queue = {panel->queueMode, panel->queue};
}

// Turns the offset from the control's own space into that of the canvas and looks for what a press
// there would hit, leaving out the guide's own window. A hit on a child or a parent of the control
// counts too.
bool GuideLogic::CanBePressed(const SceneObject& control, Vec3 offset) {
    SceneObject& canvas = Canvas::Get().Root();
    const Vec4 place = glm::inverse(canvas.LocalToWorld()) * control.LocalToWorld() * Vec4(offset, 1);
    const GuideLogic* window = GetInstance();
    const SceneObject* pressed =
        Canvas::Get().Input().Pick({place.x, place.y}, window ? window->GetRoot() : nullptr);
    return pressed && (IsAbove(control, pressed) || IsAbove(*pressed, &control));
}

bool GuideLogic::IsInScene(const SceneObject& control) {
    return !IsAbove(Canvas::Get().Root(), &control);
}

void GuideLogic::ShowGroup(SceneObject& control, const CGuideStepCfgPair& step, Delegate<void()> onPress) {
    if (!GetUI()) return;
    for (const eAllUIs box : {eUI_WQ_GeneralItemTipsBox, eUI_GeneralGetItemTipsBox})
        GameLogicManager::GetInstance()->SetUIVisable(box, false);
    SetVisible(true);
    m_control = &control;
    m_onPress = std::move(onPress);
    m_vecPosEx = step.m_vecPosEx;
    m_vecGuidePos = step.m_vecPos;
    m_missed = 0;
    m_isInMiddle = false;
    m_bScenePos = IsInScene(control);
    for (int i = 1; i <= 2; ++i)
        if (const Sprite* pointer = GetUI()->GetSprite_NsxEvTypeObject(i)) pointer->Owner()->SetActive(false);
    if (Sprite* hole = GetUI()->GetSprite_GuildCutOutBgObject()) {
        hole->SetSize(static_cast<int>(step.m_vecSize.x), static_cast<int>(step.m_vecSize.y));
        hole->SetDrawCenter(step.m_nFillCenter != 0);
        if (BoxCollider* press = hole->Owner()->Get<BoxCollider>()) press->SetEnabled(!m_bScenePos);
    }
    if (Sprite* mask = GetUI()->GetSprite_GuideMaskBgObject())
        mask->Owner()->SetActive(step.m_bShowBg && !m_bScenePos);
    if (UITexture* picture = GetUI()->GetTexture_GuildEffectObject()) {
        UIEffectCtrl* effect = picture->Owner()->GetOrAdd<UIEffectCtrl>();
        effect->UIEffectScale = Vec3(step.m_fEffScale);
        effect->Show(step.m_strGuideEffName);
    }

    if (Label* words = GetUI()->GetLabel_GuildDescObject()) {
        // The number holds two things: 13 means narrow words, as it is 10 or more, and tail 3, an
        // upper one. A last digit outside 1 to 4 leaves the flip as it was.
        const bool narrow = step.m_nShowGuild >= 10;
        words->SetAlignment(narrow ? Label::Horizontal::Left : Label::Horizontal::Center);
        words->SetSize(narrow ? 220 : 340, words->Height());
        words->SetText(step.m_strTips);
        words->Owner()->SetActive(true);
        // The bubble hangs on the words; the last digit says where its tail is.
        using enum Sprite::Flip;
        const int side = step.m_nShowGuild % 10;
        if (Sprite* bubble = GetUI()->GetSprite_GuildBgObject()) {
            bubble->SetSize(words->Width() + 2 * kBorder, bubble->Height());
            bubble->SetSpriteName("bubble");
            constexpr Sprite::Flip kTails[] = {Horizontal, None, Both, Vertical};  // lower right, left; upper
            if (side >= 1 && side <= 4) bubble->SetFlip(kTails[side - 1]);
        }
    }
    // Some steps want the frame between the layers of what it points at.
    if (Panel* panel = FramePanel()) {
        const bool own = step.NPanelRenderQ >= 0 && step.NPanelRenderQ <= 2;
        const Queue queue(static_cast<Panel::QueueMode>(step.NPanelRenderQ), step.NPanelRenderStartAt);
        std::tie(panel->queueMode, panel->queue) = own ? queue : m_queue;
        panel->Changed();
    }
    FollowControl();
}

void GuideLogic::ShowEvent(SceneObject& control, const NsxEvent& event, Delegate<void()> onPress) {
    using enum Nsx_EvType;
    CGuideStepCfgPair look;
    const Widget* widget = control.Get<Widget>();
    look.m_vecSize = widget ? Vec3(widget->Width(), widget->Height(), 0) : Vec3(100, 100, 0);
    look.m_bShowBg = event.bForcibly;
    bool isInMiddle = false;
    // Each slot with words adds a line, but the last such slot alone decides the place and whether
    // the words go to the middle.
    for (const NsxEvent_Type& one : event.arrEvType) {
        if (one.strTips.empty()) continue;
        look.m_strTips += (look.m_strTips.empty() ? "" : "\n") + one.strTips;
        const Vec2 place = one.VE3_NsxPosOff + one.VE3_NsxTextChildPosOff;
        look.m_vecPos = Vec3(place, 0);
        // Words below the control get an upper tail, words to its left one on the lower right,
        // others one on the lower left. A place of (-40, -10) gives 3, as y is asked first.
        look.m_nShowGuild = place.y < 0 ? 3 : place.x < 0 ? 1 : 2;
        isInMiddle = one.emEvType == Nev_MiddleScreenText;
    }
    ShowGroup(control, look, std::move(onPress));
    if (!GetUI()) return;
    // Set after ShowGroup, which clears it; the second FollowControl below then places the words
    // anew.
    m_isInMiddle = isInMiddle;
    if (Sprite* bubble = GetUI()->GetSprite_GuildBgObject(); bubble && isInMiddle)
        bubble->SetSpriteName("window");  // nobody there says it
    for (std::size_t i = 0; i < event.arrEvType.size(); ++i)
        if (const Sprite* pointer = GetUI()->GetSprite_NsxEvTypeObject(static_cast<int>(i) + 1))
            pointer->Owner()->GetOrAdd<NsxPointer>()->Point(event.arrEvType[i], control);
    if (Label* words = GetUI()->GetLabel_GuildDescObject())
        words->Owner()->SetActive(!look.m_strTips.empty());
    FollowControl();
}

Panel* GuideLogic::FramePanel() const {
    const SceneObject* frame = GetUI()->GetPanel_GuildCutOutObject();
    return frame ? frame->Get<Panel>() : nullptr;
}

// In a window the offset is in the control's own units; in the scene it is added in canvas units,
// after the camera has given a canvas position. Without a camera the control counts as behind it.
std::optional<Vec3> GuideLogic::PlaceOfControl() const {
    if (!m_bScenePos) return Vec3(m_control->LocalToWorld() * Vec4(m_vecPosEx, 1));
    const Camera* camera = Camera::Main();
    const Vec3 seen = camera ? camera->ToCanvas(m_control->WorldPosition()) : Vec3(0, 0, -1);
    if (seen.z < 0) return std::nullopt;
    return Vec3(Canvas::Get().Root().LocalToWorld() * Vec4(Vec2(seen) + Vec2(m_vecPosEx), 0, 1));
}

// Hides the frame only, not the window: UpdateUI goes on following, so the frame returns when the
// camera turns back.
void GuideLogic::ShowGuideScenePos(bool bShow) {
    SceneObject* frame = GetUI()->GetPanel_GuildCutOutObject();
    if (frame && frame->ActiveSelf() != bShow) frame->SetActive(bShow);
}

void GuideLogic::FollowControl() {
    const std::optional<Vec3> place = PlaceOfControl();
    ShowGuideScenePos(place.has_value());
    if (!place) return;
    SceneObject* info = GetUI()->GetGuildInfoObject();
    const Sprite* hole = GetUI()->GetSprite_GuildCutOutBgObject();
    constexpr float kTolerance = 0.01f;  // less isn't worth a new drawing
    for (SceneObject* part : {info, hole ? hole->Owner() : nullptr}) {
        if (!part) continue;
        const Vec2 moved = glm::abs(Vec2(part->WorldPosition() - *place));
        if (moved.x > kTolerance || moved.y > kTolerance) part->SetWorldPosition(*place);
    }
    if (hole) ShadeAround(*hole);
    KeepWordsOnScreen();
}

void GuideLogic::KeepWordsOnScreen() {
    const SceneObject* info = GetUI()->GetGuildInfoObject();
    const Label* words = GetUI()->GetLabel_GuildDescObject();
    if (!info || !words) return;
    // The words hang on info, so its position is taken off: with info at (200, 50) and a place of
    // (0, 100) they are set to (-200, 50).
    if (m_isInMiddle) return words->Owner()->SetPosition(m_vecGuidePos - info->Position());
    // On a canvas 1280 wide, words of 340 leave 880, so their middle may go 440 either way. With
    // the control at 400 and an offset of 100, 500 is cut to 440 and the words are set to 40. The
    // maximum with 0 keeps the bounds of the clamp in order.
    const int free = Canvas::Get().Root().Get<Widget>()->Width() - words->Width() - 2 * kBorder;
    const float most = static_cast<float>(std::max(free, 0)) / 2, at = info->Position().x;
    const float x = std::clamp(at + m_vecGuidePos.x, -most, most) - at;
    words->Owner()->SetPosition({x, m_vecGuidePos.y, m_vecGuidePos.z});
}

/// Left of the frame, right of it, below and above, also while it grows.
void GuideLogic::ShadeAround(const Sprite& hole) {
    constexpr float kFar = 1200;
    const Vec3 middle = hole.Owner()->Position();
    const Vec2 half = Vec2(hole.Width(), hole.Height()) * Vec2(hole.Owner()->Scale()) / 2.0f;
    // Whole units, or a line of light shows between them.
    const float left = std::round(middle.x - half.x), right = std::round(middle.x + half.x),
                below = std::round(middle.y - half.y), above = std::round(middle.y + half.y);
    // A frame of 100 by 60 round (50, 20) has its edges at 0, 100, -10 and 50. The left and right
    // shades take the full height, the other two only the width between them, so that none
    // overlap.
    const Rect sides[] = {{-kFar, -kFar, left + kFar, 2 * kFar},
                          {right, -kFar, kFar - right, 2 * kFar},
                          {left, -kFar, right - left, below + kFar},
                          {left, above, right - left, kFar - above}};
    for (int i = 0; i < 4; ++i) {
        Sprite* shade = GetUI()->GetSprite_ShadeObject(i + 1);
        if (!shade) continue;
        shade->SetSize(static_cast<int>(sides[i].width), static_cast<int>(sides[i].height));
        shade->Owner()->SetPosition({sides[i].x + sides[i].width / 2, sides[i].y + sides[i].height / 2, 0});
    }
}

// Hiding here doesn't run m_onPress, so the step isn't taken and CheckGuide can show it again.
void GuideLogic::UpdateUI(const FrameTime&) {
    if (!IsShow() || !GetUI()) return;
    if (m_control && m_control->ActiveInHierarchy() && !WindowTurns::IsTaken())
        FollowControl();
    else
        SetVisible(false);  // the guide finds another way
}

// Hides first and empties m_onPress before running it: the call may already show the next step,
// which must neither be hidden again nor lose its own press.
void GuideLogic::Sprite_GuildCutOutBgOnButtonClick(SceneObject*) {
    SetVisible(false);
    std::exchange(m_onPress, {})();
}

// Passes press and release on to a control that listens for holds. The release then counts as the
// press on the frame, with m_hasHeld still set so that GuideClick sends no click; it is cleared
// only afterwards.
void GuideLogic::OnHold(SceneObject* hole, bool held) {
    UIMessageManager& events = *UIMessageManager::GetInstance();
    m_hasHeld = m_control && events.HasHoldHandler(*m_control);
    if (m_hasHeld) events.OnHold(m_control.Get(), held);
    if (!held && IsShow()) Sprite_GuildCutOutBgOnButtonClick(hole);
    if (!held) m_hasHeld = false;
}

// ShowGroup sets the count back to 0, so only presses during one showing add up. The third hides
// the window and pauses the guides; the current step stays and can come again.
void GuideLogic::OnOutside(SceneObject*) {
    if (++m_missed >= kMostMissed) {
        SetVisible(false);
        GuideData::GetInstance()->Rest();
    }
}

/*
 * Shows the speech, the name plate and the black fade of a cutscene, and passes both buttons on to
 * GameSceneAnimationMgr. Say and ShowNamePlate change their widgets directly, while FadeInOut
 * merely sets a fade going, which UpdateUI then moves on through m_fade as long as the window is
 * shown.
 */
#include "Brisol/quests/StoryTalkLogic.h"

#include "Brisol/quests/GameSceneAnimationMgr.h"

void StoryTalkLogic::InitData() {
    BindClick(GetUI()->GetButton_NextObject(), &StoryTalkLogic::Button_NextOnButtonClick);
    BindClick(GetUI()->GetButton_SkipObject(), &StoryTalkLogic::Button_SkipOnButtonClick);
}

void StoryTalkLogic::SetVisible(bool bShow) {
    LogicOf::SetVisible(bShow);
    if (!bShow || !GetUI()) return;
    Say({}, {});
    ShowNamePlate({}, {});
    // At 2 the fade is over; the update below applies that at once, so no black of an earlier
    // cutscene remains.
    m_fade = 2;
    UpdateUI({});
}

void StoryTalkLogic::Say(const std::string& who, const std::string& text) {
    if (!GetUI()) return;
    if (SceneObject* talk = GetUI()->GetTalkObject()) talk->SetActive(!text.empty());
    SetText(GetUI()->GetLabel_NameObject(), who);
    SetText(GetUI()->GetLabel_ContextObject(), text);
}

void StoryTalkLogic::ShowNamePlate(const std::string& name, const std::string& title) {
    if (!GetUI()) return;
    if (SceneObject* plate = GetUI()->GetNamePlateObject()) plate->SetActive(!name.empty());
    SetText(GetUI()->GetLabel_PlateNameObject(), name);
    SetText(GetUI()->GetLabel_PlateTitleObject(), title);
}

void StoryTalkLogic::FadeInOut(float speed) {
    constexpr float kUsual = 3;
    m_fadeSpeed = speed > 0 ? speed : kUsual;
    m_fade = 0;
}

void StoryTalkLogic::UpdateUI(const FrameTime& time) {
    Sprite* black = GetUI() && IsShow() ? GetUI()->GetSprite_BlackObject() : nullptr;
    if (!black) return;
    m_fade = std::min(m_fade + m_fadeSpeed * static_cast<float>(time.delta), 2.0f);
    // The alpha is 0.5 at m_fade 0.5, 1 at 1, 0.5 again at 1.5 and 0 at 2.
    black->SetAlpha(1 - std::abs(1 - m_fade));
}

void StoryTalkLogic::Button_NextOnButtonClick(SceneObject*) {
    GameSceneAnimationMgr::Instance()->OnTouched();
}
void StoryTalkLogic::Button_SkipOnButtonClick(SceneObject*) {
    GameSceneAnimationMgr::Instance()->SkipAll();
}

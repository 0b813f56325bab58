#pragma once
#include <string>

#include "Brisol/quests/StoryTalkUI.h"
#include "Brisol/ui/Logic.h"

/// The screen during a cutscene: no other window is seen, a tap goes on, a button ends it.
class StoryTalkLogic : public LogicOf<StoryTalkLogic, StoryTalkUI, eUI_StoryTalk> {
public:
    /// Opens without any text.
    void SetVisible(bool bShow) override;
    /// Nothing more is said after an empty text.
    void Say(const std::string& who, const std::string& text);
    void ShowNamePlate(const std::string& name, const std::string& title);
    /// To black and back; at a speed of 1 each takes a second.
    void FadeInOut(float speed);
    void UpdateUI(const FrameTime& time) override;

protected:
    void InitData() override;

private:
    void Button_NextOnButtonClick(SceneObject* button);
    void Button_SkipOnButtonClick(SceneObject* button);

    float m_fadeSpeed = 0;
    float m_fade = 2;  // 1: all is black, 2: it is over
};

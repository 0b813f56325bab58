#pragma once
#include <string>

#include "platform/Component.h"

/// The screen during a cutscene: no window is seen, a tap goes on, a button ends it. Its widgets are the
/// children with these names: Button_Next (the whole screen), Button_Skip, Talk with Label_Name and
/// Label_Context, Picture, NamePlate with Label_PlateName and Label_PlateTitle, and Sprite_Black.
class StoryTalk : public Component {
public:
    /// Nothing more is said after an empty text.
    void Say(const std::string& who, const std::string& text);
    /// Over the whole screen, below the words: one of those that the story has (IconAtlas.xml). An empty name
    /// ends it.
    void ShowPicture(const std::string& name) const;
    void ShowNamePlate(const std::string& name, const std::string& title);
    /// To black and back; at a speed of 1 each takes a second.
    void FadeInOut(float speed);

    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;
    void Update(const FrameTime& time) override;

private:
    void Write(const char* part, const char* label, const std::string& text) const;
    void OnNext(SceneObject* button);
    void OnSkip(SceneObject* button);

    float m_fadeSpeed = 0;
    float m_fade = 2;  // 1: all is black, 2: it is over
};

#pragma once
#include "Brisol/quests/GuideUI.h"
#include "Brisol/ui/Logic.h"
#include "platform/ui/Panel.h"

struct CGuideStepCfgPair;
struct NsxEvent;

/// Points at one control of another window, with some words beside it.
class GuideLogic : public LogicOf<GuideLogic, GuideUI, eUI_Guide> {
public:
    /// `onPress`: what a press there does.
    void ShowGroup(SceneObject& control, const CGuideStepCfgPair& step, Delegate<void()> onPress);
    /// The same for a step that a script describes, with its arrows and hands.
    void ShowEvent(SceneObject& control, const NsxEvent& event, Delegate<void()> onPress);
    /// Whether nothing else lies over a control there; the offset is from its middle.
    static bool CanBePressed(const SceneObject& control, Vec3 offset);

    void UpdateUI(const FrameTime& time) override;

protected:
    void InitData() override;

private:
    Panel* FramePanel() const;
    void FollowControl();
    void ShadeAround(const Sprite& hole);
    void KeepWordsOnScreen();
    void Sprite_GuildCutOutBgOnButtonClick(SceneObject*);
    void OnOutside(SceneObject*);

    Ref<SceneObject> m_control;
    Delegate<void()> m_onPress;
    Vec3 m_vecPosEx{0};         // of the place to press, from the control's
    Vec3 m_vecGuidePos{0};      // of the words, from there
    bool m_isInMiddle = false;  // the words are in the middle of the screen instead
    int m_missed = 0;           // presses elsewhere

    using Queue = std::pair<Panel::QueueMode, int>;
    Queue m_queue;  // of the frame, as it was designed
};

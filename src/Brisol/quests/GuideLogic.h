#pragma once
#include "Brisol/quests/GuideUI.h"
#include "Brisol/ui/Logic.h"

struct CGuideStepCfgPair;

/// Points at one control of another window, with some words beside it.
class GuideLogic : public LogicOf<GuideLogic, GuideUI, eUI_Guide> {
public:
    /// `onPress`: what a press there does.
    void ShowGroup(SceneObject& control, const CGuideStepCfgPair& step, Delegate<void()> onPress);
    /// Whether a finger would reach the control where the window would point at it. Ask while it is closed.
    static bool CanBePressed(const SceneObject& control, const CGuideStepCfgPair& step);

    void UpdateUI(const FrameTime& time) override;

protected:
    void InitData() override;

private:
    void FollowControl();
    void ShadeAround(const Sprite& hole);
    void KeepWordsOnScreen();
    void Sprite_GuildCutOutBgOnButtonClick(SceneObject*);
    void OnOutside(SceneObject*);

    Ref<SceneObject> m_control;
    Delegate<void()> m_onPress;
    Vec3 m_vecPosEx{0};     // of the place to press, from the control's
    Vec3 m_vecGuidePos{0};  // of the words, from there
    int m_missed = 0;       // presses elsewhere
};

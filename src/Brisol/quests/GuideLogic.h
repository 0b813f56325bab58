#pragma once
#include <optional>

#include "Brisol/quests/GuideUI.h"
#include "Brisol/ui/Logic.h"
#include "platform/ui/Panel.h"

struct CGuideStepCfgPair;
struct NsxEvent;

/// Points at one control of another window, with some words beside it.
class GuideLogic : public LogicOf<GuideLogic, GuideUI> {
public:
    /// `onPress`: what a press there does. The control may also stand in the scene: then the frame is only
    /// seen while the player can see it, and a press goes through to the world.
    void ShowGroup(SceneObject& control, const CGuideStepCfgPair& step, Delegate<void()> onPress);
    /// The same for a step that a script describes, with its arrows and hands.
    void ShowEvent(SceneObject& control, const NsxEvent& event, Delegate<void()> onPress);
    /// During `onPress`: the player has held the control, which has heard that already, and not tapped it.
    bool HasHeld() const { return m_hasHeld; }
    /// Whether nothing else lies over a control there; the offset is from its middle.
    static bool CanBePressed(const SceneObject& control, Vec3 offset);
    /// It is no part of any window.
    static bool IsInScene(const SceneObject& control);

    void UpdateUI(const FrameTime& time) override;

protected:
    void InitData() override;

private:
    Panel* FramePanel() const;
    void FollowControl();
    /// None while it is behind the camera.
    std::optional<Vec3> PlaceOfControl() const;
    void ShowGuideScenePos(bool bShow);
    void ShadeAround(const Sprite& hole);
    void KeepWordsOnScreen();
    void Sprite_GuildCutOutBgOnButtonClick(SceneObject*);
    void OnHold(SceneObject* hole, bool held);
    void OnOutside(SceneObject*);

    Ref<SceneObject> m_control;
    Delegate<void()> m_onPress;
    Vec3 m_vecPosEx{0};         // of the place to press, from the control's
    Vec3 m_vecGuidePos{0};      // of the words, from there
    bool m_bScenePos = false;   // it stands in the scene
    bool m_isInMiddle = false;  // the words are in the middle of the screen instead
    bool m_hasHeld = false;
    int m_missed = 0;  // presses elsewhere

    using Queue = std::pair<Panel::QueueMode, int>;
    Queue m_queue;  // of the frame, as it was designed
};

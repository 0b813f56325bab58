#pragma once
#include <cstdint>

#include "platform/FrameTime.h"

class SceneObject;
enum eAllUIs : std::int32_t;
struct CGuidePair;
struct CGuideStepCfgPair;

/// Leads new players: guides (CGuideTable) of steps (CGuideStepCfgTable), each a control to press or somebody
/// to talk to. The state of a guide's quest is the place of its next step, -1 when it is done. A guide waits
/// until its next control can be pressed; who has lost the way there is soon shown it again.
class GuideData {
public:
    static GuideData* GetInstance();
    /// Once at start-up.
    void Init();

    /// Looks which guide is due and shows its next step.
    void CheckGuide();
    /// Each frame of real time.
    void Update(const FrameTime& time);
    /// The player has pressed the control that is pointed at.
    void GuideClick();
    /// The player has come to the place that a step left time for.
    void ClearShowTime() { m_pause = 0; }
    /// The player wants to look around alone for a while.
    void Rest();

    /// Some steps leave the player alone in a window, such as that of attribute points. It asks this as he
    /// closes it, and stays open if the answer is true: once, for what he hasn't done yet, or for the next
    /// step, if that is there as well.
    bool ContinueGuide(eAllUIs window);
    /// Whether the player learns something in that window and shall not be led out of it.
    bool IsGuiding(eAllUIs window) const;

    static bool IsAllGuideFinished();
    static bool IsGuideFinished(const CGuidePair& guide);

    /// For developers: the guide from a step on, whatever it waits for.
    void Test_StartGuide(std::int32_t nGuideID, std::int32_t nStepID = 0);
    /// Ends the tutorial.
    void SetAllGuideFinished();

private:
    static const CGuideStepCfgPair* FindStep(const CGuidePair& guide, std::int32_t index);
    /// Null when the step's control can't be pressed now.
    static SceneObject* FindControl(const CGuideStepCfgPair& step);
    static bool IsGuideStepVisible(const CGuideStepCfgPair& step);
    /// The place of the step to show now, or -1.
    std::int32_t VisibleStep(const CGuidePair& guide) const;
    /// Guides whose quests are over end with them.
    static void CheckAllGuideFinished();
    void ShowGuideStep(const CGuidePair& guide, std::int32_t index);
    /// The server keeps how far the player is.
    static void FinishGuideStep(const CGuidePair& guide, std::int32_t index);

    std::int32_t m_curGuide = 0, m_curStepIndex = 0;
    eAllUIs m_curUIType{};  // the window in which the player is left alone
    bool m_held = false;    // it has stayed open once
    bool m_again = false;   // the step comes once more there, after its pause
    int m_returns = 0;      // to earlier steps of the guide
    double m_pause = 0;     // seconds until the next step may be shown
    double m_sincePress = 0, m_sinceCheck = 0;
};

#pragma once
#include "Brisol/worldmap/WQ_GameMain_FightPart.h"

/// The quests that the player tracks, on maps that one walks through, and the arrow to where they go on. A
/// tap on a quest leads there.
class WQ_GameMain_FightTasks : public WQ_GameMain_FightPart {
public:
    using WQ_GameMain_FightPart::WQ_GameMain_FightPart;

    void RefreshTaskList();
    /// Each second: quests that must be done in time.
    void RefreshTaskTime();
    /// Looks where the arrow leads.
    void InitGuildArrow();
    /// Each frame: the arrow turns, and hides near to its target.
    void CheckDistance();

private:
    void OnTask(SceneObject* row);

    Vec3 m_target{0};
    bool m_arrived = false;
};

#pragma once

struct AchieveItemCtrl;
struct CLiveSkill_wqPair;
struct SAchivevInfo;
struct SkillLiveItemCtrl;
struct STaskData;
struct TaskItemCtrl;

/// Fills the rows of the quest log.
struct TaskRows {
    /// Makes the row as high as its texts.
    static void InitTaskData(TaskItemCtrl& row, const STaskData& task);
    /// Only what is still to do: the time that is left, say.
    static void RefreshTaskTime(const TaskItemCtrl& row);
    static void InitAchieveData(AchieveItemCtrl& row, const SAchivevInfo& achievement);
    static void InitLiveSkillData(SkillLiveItemCtrl& row, const CLiveSkill_wqPair& skill);
};

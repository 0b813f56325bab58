#pragma once
#include <string>
#include <vector>

#include "Brisol/tables/SharedRecords.h"

struct Quest;
struct QuestInfo;
struct Reward;
struct SQuestStateTime;

/// The pages of the quest log.
enum class eTaskShowType { eTask_Main, eTask_Achieve, eTask_Adventure, eTask_SkillLive };

/// The player's quests as the quest log and the list on the fight tab show them. All is read from the
/// player's record when it is asked for.
class WQ_GameMain_TaskData {
public:
    static constexpr int MAX_TRACK_TASK_NUM = 5;

    /// The quests under way of a page, those of the story first. While there is none of the story, that with
    /// which it goes on stands in its place, be it at a higher level.
    static std::vector<STaskData> UpdateTaskList(eTaskShowType page);
    /// One of them; the id is 0 for a quest that has no text.
    static STaskData GetTask(std::int32_t nTaskID);
    /// Fills what a quest gives, by eRewardType: amounts, and for an item its id. And the types of the first
    /// two, -1 for those that aren't there.
    static void GetRewardInfo(STaskData& task);
    /// Whether a reward is for the player's profession.
    static bool IsForPlayer(const Reward& reward);
    /// Whether the present step is a fight to be asked for.
    static bool GetNeedFight(std::int32_t nTaskID);
    /// What is still missing of the present step, or whom to go to, and the time that is left.
    static std::string GetTaskDeliverNpcName(std::int32_t nTaskID);
    /// That below the words of the step, without repeating whom they name.
    static std::string TargetOf(const STaskData& task);
    /// Whether the present step has to be done in time.
    static bool IsHaveTaskTime(std::int32_t nTaskID);
    /// All 0 for a quest that isn't in a hurry.
    static SQuestStateTime GetQuestStateTime(std::int32_t nTaskID);

    // The fight tab lists the quests that are tracked: up to five, new ones by themselves.

    /// False when five are tracked already, or for a quest that is not under way.
    static bool AddTaskTrack(std::int32_t nTaskID);
    static void AddTaskUnTrack(std::int32_t nTaskID);
    static bool IsTaskTracked(std::int32_t nTaskID);

    /// Where the arrow leads on the present map: to the quest that the player has tapped last, else to one
    /// under way. Zero for nowhere.
    static Vec3 InitGuildArrow();

    static std::vector<SAchivevInfo> UpdateAchieveList();
};

/*
 * Works out what the quest log and the guide arrow show, from the player's quest state and the
 * tables. GetTask gathers everything about one quest into an STaskData; UpdateTaskList chooses the
 * quests of a page and calls it for them, and TargetOf later condenses its texts into what is
 * still to do. The results are copies that don't follow later changes, so they have to be fetched
 * again. What is kept is the map of tracked quests in the player's own record, which
 * CheckTaskTrack brings in line with the active quests before a list is made or a quest is
 * tracked.
 */
#include "Brisol/quests/WQ_GameMain_TaskData.h"

#include "Brisol/config/CAchieveConfig.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CNpcInfoMgr.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/CharInfo.h"
#include "Brisol/player/ClockText.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/CCollect.h"
#include "Brisol/quests/GameCollectMgr.h"
#include "Brisol/quests/QuestWay.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CColor_Configure.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/ui/CommonTexts.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/GameNpcMgr.h"
#include "platform/Text.h"

using enum eString_client_EnumType;
using enum STaskType;

namespace {

constexpr eString_client_EnumType kText_Or{1566};

// Doesn't test the pointer, so a caller has to know that there is a player. GetTask makes sure of
// it before it goes on to GetRewardInfo and GetNeedFight.
const LocalPlayer& Player() {
    return *GameMain::m_GameMainPlayer;
}
const Quest* FindQuest(std::int32_t id) {
    return CQuestMgr::Instance()->GetQuest(id);
}
const CTaskHelpPair* FindHelp(std::int32_t id) {
    return CTaskHelpTable::Instance()->GetTaskHelpPair(id);
}
// A quest without a help row gets enum_Type_Max, which no page of UpdateTaskList accepts.
STaskType TypeOf(std::int32_t id) {
    const CTaskHelpPair* help = FindHelp(id);
    return help ? static_cast<STaskType>(help->m_nTaskType) : enum_Type_Max;
}
std::string GiverOf(std::int32_t id) {
    const CTaskHelpPair* help = FindHelp(id);
    return help ? CNpcTable::Instance()->GetNpcName(help->m_nNpcId) : "";
}

Color ColorOf(STaskType type) {
    using enum ColorConfigure;
    // Indexed by the number of the STaskType, so the order must follow that enum. A type beyond
    // the end gets a fully transparent colour.
    constexpr ColorConfigure kColors[] = {CC_Type_Jackaroo,  CC_Type_challenge, CC_Type_Masterstroke,
                                          CC_Type_Lateral,   CC_Type_Capitol,   CC_Type_Guild,
                                          CC_Type_Adventure, CC_Type_challenge, CC_Type_punish};
    const auto index = static_cast<std::size_t>(type);
    return index < std::size(kColors) ? CColor_Configure::Instance()->getColorex(kColors[index])
                                      : Color{0, 0, 0, 0};
}

// Needs of a step.

struct Progress {
    std::string name;  // empty for what can't be counted
    std::int64_t now = 0;
};
// A variable is counted by the player's value and named by the need itself; an item is counted by
// how many the player has and named by its table. Other kinds, and unknown items, come back
// without a name, and TextOf turns that into an empty text.
Progress ProgressOf(const Reward& need) {
    if (need.byType == eRewardType::eReward_Var) return {need.wszItem, Player().GetCharVar(need.wVar)};
    const CItemCommon* item = need.byType == eRewardType::eReward_Item
                                  ? CItemDetail::GetTheItemDetail()->GetItemByID(need.ustItemID)
                                  : nullptr;
    return item ? Progress{item->strItemName, Player().GetItemCount(need.ustItemID)} : Progress();
}
std::string TextOf(const Reward& need, eString_client_EnumType text = eEnumType_NeedText) {
    const Progress progress = ProgressOf(need);
    return progress.name.empty() ? "" : UICommon::GetString(text, progress.name, progress.now, need.nValue);
}
// Puts a line break between lines only, and drops empty ones, so callers may pass on whatever
// TextOf gives.
void AddLine(std::string& text, const std::string& line) {
    if (!line.empty()) text += (text.empty() ? "" : "\n") + line;
}

/// To whom a step is reported, as one of several ways to finish it may say.
std::string ReporterOf(const QuestState& state) {
    // Without alternatives the step names the person itself. With them, the last one whose need is
    // met decides: if 2 of 5 are there for the first and 3 of 3 for the second, the second one's
    // person is named. If none is met, the result is empty.
    std::string reporter = state.sNextStateEX.empty() ? state.wszDeliverNpc : "";
    for (const RewardEx& way : state.sNextStateEX) {
        const Progress progress = ProgressOf(way.sReward);
        if (!progress.name.empty() && progress.now >= way.sReward.nValue) reporter = way.wszDeliverNpc;
    }
    return reporter.empty() ? "" : UICommon::GetString(eEnumType_TaskConsigner, reporter);
}

// The first case that fits wins: a finished or failed quest names whom to report to, one not yet
// taken names its giver, and a step done in a window names that window. Otherwise the needs are
// strung together with nothing put between them.
std::string GetTaskNeedString(const QuestInfo& info, const QuestState& state) {
    if (info.bDone || info.bFail) return ReporterOf(state);
    if (info.chState == eQuestNotActiveState) {
        const std::string giver = GiverOf(info.nQuestId);
        return giver.empty() ? "" : UICommon::GetString(eEnumType_Task_ReceiveNPC, giver);
    }
    if (!state.wszOpenUI.empty() && !state.wszOpenUIInfo.empty())
        return UICommon::GetString(eEnumType_OpenUI, state.wszOpenUI, state.wszOpenUIInfo);
    std::string text;
    const auto add = [&text](const Reward& need) {
        text +=
            TextOf(need, need.byType == eRewardType::eReward_Item ? eEnumType_NeedItem : eEnumType_NeedText);
    };
    for (const Reward& need : state.stNextState) add(need);
    // Alternatives count only for a step without ordinary needs.
    if (state.stNextState.empty())
        for (const RewardEx& way : state.sNextStateEX) add(way.sReward);
    return text;
}

// Tracking.

std::map<std::int32_t, bool>& Tracks() {
    // A reference into the player's record, so writing to it changes what is tracked. True means
    // tracked, false that the player has switched it off, and a missing entry that the quest
    // hasn't been dealt with yet.
    return GameMain::m_GameMainPlayer->GetCharInfo().m_otherinfo->m_dictTaskIDTrack;
}
bool IsUnderWay(std::int32_t id) {
    const std::vector<std::int32_t>& active = Player().Quests().GetActiveQuestList();
    return FindQuest(id) && std::find(active.begin(), active.end(), id) != active.end();
}
// Entries that are switched off take up no place.
bool CanTrackMore() {
    return std::count_if(Tracks().begin(), Tracks().end(), [](const auto& track) { return track.second; }) <
           WQ_GameMain_TaskData::MAX_TRACK_TASK_NUM;
}
/// Forgets what is over, and tracks what is new. What the player doesn't want to see stays away.
void CheckTaskTrack() {
    // With the list of active quests still empty, the next line would erase every entry, and with
    // them what the player had switched off.
    if (!Player().IsReturnVarValue()) return;  // which quests are under way isn't known yet
    // Erased first, so that finished quests free their places for the new ones below.
    std::erase_if(Tracks(), [](const auto& track) { return !IsUnderWay(track.first); });
    // An existing entry is left as it is, so a quest that was switched off stays off. One that
    // finds no free place gets no entry and is tried again at the next call.
    for (const std::int32_t id : Player().Quests().GetActiveQuestList())
        if (FindQuest(id) && CanTrackMore()) Tracks().try_emplace(id, true);
}

/// The quest with which the story goes on, now or at a higher level; behind its end another one that somebody
/// has. 0 for none.
std::int32_t NextGoal() {
    std::int32_t later = 0, other = 0;
    for (const CTaskHelpPair& help : CTaskHelpTable::Instance()->Rows()) {
        const Quest* quest = FindQuest(help.m_nId);
        // Quests that are already taken or done are no goals any more, and rows with a level below
        // 1 are passed over.
        if (!quest || help.m_nLevel < 1 || Player().GetCharVar(help.m_nId) != eQuestNotActiveState) continue;
        const eNPCTipsType offer = CNpcInfoMgr::GetOffer(Player(), *quest);
        const bool story = TypeOf(help.m_nId) == enum_Type_Masterstroke;
        // A story quest that can be taken now ends the search. Failing that, the first story quest
        // that has to wait is preferred to a side quest, and among side quests the last one in the
        // table wins: with story quest 12 waiting and side quests 30 and 31 on offer the answer is
        // 12, without it 31.
        if (story && offer == eNpcTips_HaveQuest) return help.m_nId;
        if (story && offer == eNpcTips_HaveQuestNotNow && later == 0) later = help.m_nId;
        if (TypeOf(help.m_nId) == enum_Type_Lateral && offer == eNpcTips_HaveQuest) other = help.m_nId;
    }
    return later != 0 ? later : other;
}

// The arrow.

/// Where a person or something to gather stands on the present map.
Vec3 PlaceOf(const GuideNpc& guide) {
    using enum eMapPoint_MatchType;
    const auto type = static_cast<eMapPoint_MatchType>(guide.nType);
    const CBiology* sought = nullptr;
    if (type == eMatchType_NPC) sought = GameNpcMgr::GetByNpcID(guide.nNpcID);
    if (type == eMatctType_CaiJi || type == eMatctType_WaKuang)
        sought = GameCollectMgr::GetByCollectID(guide.nNpcID);
    // The zero vector stands for a place that isn't known, here and in the other functions of the
    // arrow. So whoever isn't on the present map gives no target.
    return sought ? sought->GetPos() : Vec3(0);
}
Vec3 PlaceOf(const STaskData& task) {
    const CTaskHelpPair* help = FindHelp(task.nTaskID);
    if (!help) return Vec3(0);
    const std::int32_t state = Player().GetCharVar(task.nTaskID);
    // Who has done all goes to whom he does it for.
    const Vec3 place = task.bDone ? Vec3(0) : help->GetGuildPos(Player().GetMapID(), state);
    // A fixed place on this map comes first; without one, the person or thing that the quest state
    // names is looked up.
    return place == Vec3(0) ? PlaceOf(help->GetGuildNpc(state)) : place;
}

}  // namespace

std::vector<STaskData> WQ_GameMain_TaskData::UpdateTaskList(eTaskShowType page) {
    std::vector<STaskData> story, others;
    if (!GameMain::m_GameMainPlayer) return story;
    // Comes before any GetTask, which copies the tracking mark into its result.
    CheckTaskTrack();
    for (const std::int32_t id : Player().Quests().GetActiveQuestList()) {
        const STaskType type = TypeOf(id);
        const bool ofPage = page == eTaskShowType::eTask_Main
                                ? type == enum_Type_Masterstroke || type == enum_Type_Lateral
                                : page == eTaskShowType::eTask_Adventure && type == enum_Type_Adventure;
        if (ofPage && FindQuest(id)) (type == enum_Type_Masterstroke ? story : others).push_back(GetTask(id));
    }
    // With no story quest under way, the main page also shows the next goal, though the player
    // hasn't taken it yet.
    if (page == eTaskShowType::eTask_Main && story.empty())
        if (const std::int32_t next = NextGoal())  // behind the story's end it waits for what one has taken
            (TypeOf(next) == enum_Type_Masterstroke ? story : others).push_back(GetTask(next));
    story.insert(story.end(), others.begin(), others.end());
    return story;
}

STaskData WQ_GameMain_TaskData::GetTask(std::int32_t nTaskID) {
    STaskData task;
    const Quest* quest = FindQuest(nTaskID);
    const QuestInfo* info = GameMain::m_GameMainPlayer ? Player().FindQuestInfoById(nTaskID) : nullptr;
    // Also covers a missing player, since info is null then. The caller gets a task without a
    // number and tests nTaskID before using it.
    if (!quest || !info) return task;
    // Has to be set before GetRewardInfo, which looks up the quest by this number.
    task.nTaskID = nTaskID;
    task.bDone = info->bDone;
    task.bTrack = IsTaskTracked(nTaskID);
    task.stTaskType = TypeOf(nTaskID);
    task.colTaskColor = ColorOf(task.stTaskType);
    task.strTaskName = quest->wszName;
    if (info->bFail) task.strTaskName += "(" + UICommon::GetString(eEnumType_Fail) + ")";
    task.strTaskIntro = quest->wszIntro;
    task.strDeliverNpc = GetTaskDeliverNpcName(nTaskID);
    task.bNeedFight = GetNeedFight(nTaskID);
    GetRewardInfo(task);
    // If the quest has no such step, both texts stay empty and the rest is still valid.
    if (const QuestState* state = quest->GetQuestState(info->chState)) {
        task.strTaskState = state->wszState;
        task.strTaskNeed = GetTaskNeedString(*info, *state);
    }
    return task;
}

bool WQ_GameMain_TaskData::IsForPlayer(const Reward& reward) {
    constexpr std::uint16_t kLastProfession = 41;  // others mean everybody
    const auto profession = static_cast<std::uint16_t>(reward.usProfession);
    // Amounts are for everybody. An item marked 42 is too, while one marked 7 goes to profession 7
    // alone.
    return reward.byType != eRewardType::eReward_Item || profession > kLastProfession ||
           profession == Player().GetProfession();
}

void WQ_GameMain_TaskData::GetRewardInfo(STaskData& task) {
    using enum eRewardType;
    // One slot for each kind of reward, holding the amount, or for an item its number. With 500
    // money and item 1203, the money slot holds 500 and the item slot 1203. A later reward of the
    // same kind overwrites an earlier one.
    task.vecReward.assign(static_cast<std::size_t>(eReward_Max), 0);
    task.vecRewardType.clear();
    const Quest* quest = FindQuest(task.nTaskID);
    if (!quest) return;
    // The reference stays good because vecReward isn't resized after this.
    std::int32_t& item = task.vecReward[static_cast<std::size_t>(eReward_Item)];
    const auto isItem = [](const Reward& reward) {
        return IsForPlayer(reward) && CItemDetail::GetTheItemDetail()->GetItemByID(reward.ustItemID);
    };
    for (const Reward& reward : quest->stReward) {
        if (reward.byType == eReward_Var || reward.byType >= eReward_Max) continue;
        if (reward.byType == eReward_Item && !isItem(reward)) continue;
        task.vecReward[static_cast<std::size_t>(reward.byType)] =
            reward.byType == eReward_Item ? reward.ustItemID : reward.nValue;
        // The first two kinds are kept in the order of the quest's list.
        if (task.vecRewardType.size() < 2)
            task.vecRewardType.push_back(static_cast<std::int32_t>(reward.byType));
    }
    // A chosen reward replaces the item but adds no kind to vecRewardType. Here the profession
    // must match exactly; the numbers that mean everybody don't count.
    for (const Reward& reward : quest->sCanChooseReward)
        if (reward.bIsSelect && reward.usProfession == Player().GetProfession() && isItem(reward))
            item = reward.ustItemID;
    // Missing kinds are filled up with -1, so the first entry can be read even without rewards,
    // and the icon name is then "-1".
    task.vecRewardType.resize(2, -1);
    const std::int32_t first = task.vecRewardType[0];
    task.strIconName = std::to_string(first == static_cast<std::int32_t>(eReward_Item) ? item : first);
}

bool WQ_GameMain_TaskData::GetNeedFight(std::int32_t nTaskID) {
    const Quest* quest = FindQuest(nTaskID);
    const QuestState* state = quest ? quest->GetQuestState(Player().GetCharVar(nTaskID)) : nullptr;
    // The fight is recognised by comparing two texts, so it is no longer found if one of them is
    // reworded without the other.
    return state && !state->wszOpenUI.empty() &&
           state->wszOpenUIInfo == UICommon::GetString(eEnumType_AskDialogEctype1);
}

// Gives more than a name: several lines with what is still needed, whom to report to and the time
// left. For a quest not yet taken these are the giver and, if the player's level is too low, the
// level needed. TargetOf relies on the order of these lines.
std::string WQ_GameMain_TaskData::GetTaskDeliverNpcName(std::int32_t nTaskID) {
    const Quest* quest = FindQuest(nTaskID);
    const QuestInfo* info = GameMain::m_GameMainPlayer ? Player().FindQuestInfoById(nTaskID) : nullptr;
    const QuestState* state = quest && info ? quest->GetQuestState(info->chState) : nullptr;
    if (!state) return "";
    std::string text;
    if (info->chState == eQuestNotActiveState) {
        AddLine(text, GiverOf(nTaskID));
        if (Player().GetLevel() < quest->byPlayerLevel)
            AddLine(text, UICommon::GetString(
                              kText_Needs, UICommon::GetString(eEnumType_NeedLevel, quest->byPlayerLevel)));
        return text;
    }
    // A variable's line disappears once its count is reached, while an item's line stays even at 5
    // of 5.
    for (const Reward& need : state->stNextState) {
        const bool counted = need.byType == eRewardType::eReward_Var;
        if (!counted || ProgressOf(need).now < need.nValue) AddLine(text, TextOf(need));
    }
    if (state->stNextState.empty())
        for (const RewardEx& way : state->sNextStateEX)
            AddLine(text,
                    text.empty() ? TextOf(way.sReward) : UICommon::GetString(kText_Or, TextOf(way.sReward)));
    // A finished step that had no needs at all gets no line here. Unless a time follows, the
    // return below then gives the plain name of the person.
    if (info->bDone && !(text.empty() && state->stNextState.empty())) AddLine(text, ReporterOf(*state));
    if (IsHaveTaskTime(nTaskID)) {
        const SQuestStateTime time = GetQuestStateTime(nTaskID);
        // Started at 1000 with 600 to go, 300 are left at 1300. Once the time has run out it stays
        // at 0 instead of going negative.
        const std::int64_t left =
            std::max<std::int64_t>(time.dwStartTime + time.nTime - CServerTime::Instance()->GetNowTime(), 0);
        AddLine(text, ClockText(left, left >= 3600));
    }
    return text.empty() ? state->wszDeliverNpc : text;
}

std::string WQ_GameMain_TaskData::TargetOf(const STaskData& task) {
    // Who has done all is sent to whom he did it for, and nowhere else.
    const std::size_t report = task.bDone ? task.strDeliverNpc.find(task.strTaskNeed) : std::string::npos;
    // For a finished quest strTaskNeed is the line that names the reporter. Cutting from there
    // drops the needs above it but keeps a time below it. The test for an empty text is needed
    // because searching for one succeeds at position 0.
    if (report != std::string::npos && !task.strTaskNeed.empty()) return task.strDeliverNpc.substr(report);
    std::string text = task.strTaskState;
    // Lines that the step's description already contains aren't repeated.
    for (const std::string_view line : Split(task.strDeliverNpc, '\n'))
        if (task.strTaskState.find(line) == std::string::npos) AddLine(text, std::string(line));
    return text;
}

SQuestStateTime WQ_GameMain_TaskData::GetQuestStateTime(std::int32_t nTaskID) {
    if (GameMain::m_GameMainPlayer)
        for (const SQuestStateTime& time : Player().Features().sQuestTimeData)
            if (time.stQuestID == nTaskID && time.stQuestID > 0 && time.nTime > 0 && time.dwStartTime > 0)
                return time;
    return {};
}

bool WQ_GameMain_TaskData::IsHaveTaskTime(std::int32_t nTaskID) {
    const Quest* quest = GetQuestStateTime(nTaskID).stQuestID > 0 ? FindQuest(nTaskID) : nullptr;
    const QuestState* state = quest ? quest->GetQuestState(Player().GetCharVar(nTaskID)) : nullptr;
    // The present step must have a time limit of its own, so a clock that is still on record isn't
    // shown for a step without one.
    return state && state->m_nTime > 0;
}

bool WQ_GameMain_TaskData::AddTaskTrack(std::int32_t nTaskID) {
    if (!GameMain::m_GameMainPlayer) return false;
    // May free a place, or track this very quest if it is new. Hence the order: already tracked is
    // a success, even when no place is free.
    CheckTaskTrack();
    if (IsTaskTracked(nTaskID)) return true;
    if (!IsUnderWay(nTaskID) || !CanTrackMore()) return false;
    Tracks()[nTaskID] = true;
    return true;
}
void WQ_GameMain_TaskData::AddTaskUnTrack(std::int32_t nTaskID) {
    // Set to false rather than erased, because CheckTaskTrack would take a missing entry for a new
    // quest and track it again.
    if (GameMain::m_GameMainPlayer && nTaskID > 0) Tracks()[nTaskID] = false;
}
bool WQ_GameMain_TaskData::IsTaskTracked(std::int32_t nTaskID) {
    if (!GameMain::m_GameMainPlayer) return false;
    const auto track = Tracks().find(nTaskID);
    return track != Tracks().end() && track->second;
}

Vec3 WQ_GameMain_TaskData::InitGuildArrow() {
    if (!GameMain::m_GameMainPlayer) return Vec3(0);
    // The followed quest decides alone until it is done, even if its place isn't known on this
    // map.
    const STaskData followed = GetTask(QuestWay::Followed());
    if (followed.nTaskID > 0 && Player().GetCharVar(followed.nTaskID) != eQuestDoneState)
        return PlaceOf(followed);
    // Otherwise the first quest of the story or the first side quest, whichever kind the player took later.
    Vec3 target(0);
    std::set<STaskType> kinds;
    for (const std::int32_t id : Player().Quests().GetActiveQuestList()) {
        const STaskType kind = TypeOf(id);
        const bool leads = kind == enum_Type_Masterstroke || kind == enum_Type_Lateral;
        // The set lets through the first quest of each kind, and the later of the two overwrites
        // the target. With side quest 7, story quest 3 and side quest 9 in the list, the arrow
        // goes to quest 3. A quest without data is tested first, so it doesn't use up its kind.
        if (leads && FindQuest(id) && kinds.insert(kind).second) target = PlaceOf(GetTask(id));
    }
    return target;
}

std::vector<SAchivevInfo> WQ_GameMain_TaskData::UpdateAchieveList() {
    std::vector<SAchivevInfo> achievements;
    if (!GameMain::m_GameMainPlayer) return achievements;
    const std::int32_t level = Player().GetLevel();
    for (const auto& [id, row] : CAchieveConfig::Instance()->m_mapAchieveList) {
        const std::int32_t count = Player().GetCharVar(id);
        // The upper level is excluded: a range of 10 to 20 covers levels 10 to 19. The same
        // variable holds the count and the mark for done, so that mark is sorted out here before
        // the value is used as a count.
        if ((row.nPremiseID > 0 && !Player().Quests().QuestIsDone(row.nPremiseID)) || level < row.nMinLevel ||
            level >= row.nMaxLevel || count == eQuestDoneState)
            continue;
        // The count shown is capped, so 12 of 10 appears as 10 of 10, while bCanDeliver compares
        // the real count. The names must stay in the order in which the struct declares them, as
        // C++ demands of such initializers.
        achievements.push_back({.nTaskID = id,
                                .nCurCount = std::min(count, row.nTaskCount),
                                .nMaxCount = row.nTaskCount,
                                .strName = row.strName,
                                .strIntro = row.strIntro,
                                .strHyber = row.strHyber,
                                .strIcon = row.strIconPath,
                                .nReward_Money = row.nMoney,
                                .nReward_Gold = row.nGold,
                                .ustReward_ItemID = row.ustItemID,
                                .nReward_ItemCnt = row.nItemCnt,
                                .bCanDeliver = count >= row.nTaskCount});
    }
    return achievements;
}

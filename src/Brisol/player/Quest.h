#pragma once
#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

enum class eRewardType : std::uint8_t {
    eReward_Money,
    eReward_Exp,
    eReward_SkillExp,
    eReward_Item,
    eReward_Var,
    eReward_NoBindMoney,
    eReward_Honor,
    eReward_QianNeng,
    eReward_Max,
};

/// What a hint leads to.
enum class eLinkType : std::uint8_t { eLevelUp_OpenUI, eLevelUp_NPC, eLevelUp_MonsterPos, eLevelUpOpen_Max };

/// The state of a player's quest where it isn't one of the quest's own, which count from 1.
enum eStateType : std::int8_t {
    eQuestFailState = -3,
    eQuestCantCast = -2,
    eQuestDoneState = -1,
    eQuestNotActiveState = 0,
    eQuestCasterState = 1,
};

enum eRewardChoose { QUEST_MAX = 4, eCanChooseReward_Max = 6 };  // quests before one, rewards to choose from
enum eQuestType { MAX_SELECT_ITEM = 32 };

/// What a quest gives, and also what a state of it needs.
struct Reward {
    static constexpr std::uint16_t kNoItem = 65535;

    eRewardType byType = eRewardType::eReward_Max;
    std::int32_t wVar = 0;    // of a need of type eReward_Var: the variable, or the quest whose state counts
    std::int32_t nValue = 0;  // how much of it
    std::uint16_t ustItemID = kNoItem;
    std::string wszItem;  // name of the item; of a variable: of what it counts
    // -1 for any
    std::int16_t usProfession = -1;
    std::int16_t stQuality = -1;
    std::int16_t stIntensifyLevel = -1;
    bool bBind = true;
    bool bIsSelect = false;
};

/// One of several ways to finish a state.
struct RewardEx {
    Reward sReward;
    std::string wszDeliverNpc;  // takes the quest back when it was finished in this way
};

/// A hint how to meet the needs of a state.
struct LevelUpNeedInfo {
    eLinkType byOpenType = eLinkType::eLevelUp_OpenUI;
    std::int32_t nValue = 0;
    std::string szTitle;
};

struct QuestState {
    static constexpr std::size_t kMaxNeeds = 4;

    std::int16_t stId = 255;  // the value that the player's quest has in this state
    std::string wszState;     // title
    std::string wszDeliverNpc;
    std::string wszOpenUI;  // window that finishes the state, and its argument
    std::string wszOpenUIInfo;
    std::string wszStateInfo;
    std::string wszStateDoneInfo;        // what is said once the needs are met
    std::vector<Reward> stNextState;     // all of them are needed
    std::vector<RewardEx> sNextStateEX;  // any of them is enough; counts only without the others
    std::vector<LevelUpNeedInfo> sLevelUpNeedTips;
    std::map<std::int32_t, bool> dicNpcShow;  // people who are shown or hidden during the state, by id
    std::int32_t m_nTime = 0;                 // time limit, 0 for none
    std::string wszEndTimeInfo;

    // Each adds one unless there are kMaxNeeds already.
    bool AddState(const Reward& need);
    bool AddNextStateEX(const RewardEx& need);
    bool AddLevelUpNeedTips(const LevelUpNeedInfo& info);
    /// Who takes the quest back after the first of the ways to finish; empty without one.
    std::string GetNextStateExDeliverNPCName() const;
};

/// The definition of a quest, the same for all players.
struct Quest {
    static constexpr std::size_t kMaxStates = 20, kMaxRewards = 64;

    std::int16_t stId = -1;
    std::string wszName;
    std::string wszIntro;
    std::string wszTalkInfo;             // says who gives the quest
    std::vector<QuestState> stState{1};  // the first stands for what a text says before its own states
    std::vector<Reward> stReward;
    std::vector<Reward> stShow;  // shown as rewards, but not given
    bool bRepeate = false;
    std::int16_t stRepeateCount = 0;
    std::uint8_t byLevel = 0;
    std::uint8_t byPlayerLevel = 0;  // needed to take the quest
    // The levels at which the quest is offered.
    std::uint8_t byPlayerLevelMin = 0;
    std::uint8_t byPlayerLevelMax = 100;
    std::uint8_t byProfession = 255;  // needed, 255 for any
    std::int32_t wReputation = 0;
    std::array<std::int16_t, QUEST_MAX> sQuest{-1, -1, -1,
                                               -1};  // quests that must be done before, -1 for none
    bool bIsFunctional = false;
    bool bCanCancel = true;
    std::int16_t shCounterTask = -1;
    // A variable that must have a value for the quest to be offered; 0 for none.
    std::int16_t sCharVar = 0;
    std::int16_t sCharVarValue = 0;
    // Quest texts don't fill these two.
    std::vector<Reward> sCanChooseReward;
    std::vector<Reward> sCancenPunish;  // what giving up costs

    /// Adds to the rewards, or to those that are only shown; false when there are kMaxRewards already.
    bool AddReward(const Reward& reward, bool bReward);
    bool AddCancenPunish(const Reward& punish);
    /// False when there are kMaxStates already.
    bool AddQuestState(const QuestState& state);
    /// The state with that number, or null.
    const QuestState* GetQuestState(std::int32_t nState) const;
    /// How many steps the player has to go: all states but those before, without and after the quest.
    std::int32_t GetQRealStateCount() const;
};

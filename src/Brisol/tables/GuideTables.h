#pragma once
#include <optional>
#include <variant>

#include "PellorEngine/Table.h"

/// How the value that the game has must compare with the configured one: has < configured, and so on.
enum class EGuideCondOperate : std::int32_t {
    eType_LT,
    eType_LE,
    eType_GT,
    eType_GE,
    eType_EQ,
    eType_UE,
    eType_Max,  // never holds
};
/// "lt", "le", "gt", "ge", "eq" or "ue" in any letter case.
EGuideCondOperate GetGuideCondOperate(std::string_view strOp);

// The conditions under which a guide may start. Each holds when one of its entries does.

struct CCondKeyValues {
    std::int32_t NKeyId = 0;
    std::string SKeyId;  // the same as text
    std::vector<std::int32_t> ListValues;
};

/// A quest, NKeyId, is in one of the states ListValues.
struct CGuideCondTask {
    std::vector<CCondKeyValues> ListQuestState;
};

/// A quest is in a state, and a monster was in the last fight, which was won or not.
struct CGuideCondTaskFight {
    struct CCondPart_TaskFight {
        std::int32_t NQuestId = 0;
        std::int32_t NState = 0;
        std::int32_t NMonsterId = 0;
        bool BResult = false;
    };
    std::vector<CCondPart_TaskFight> ListTaskFights;
};

/// A switch of the game, NKeyId, stands as the first of ListValues says. 0 is no switch: it never holds.
struct CGuideCondVariable {
    enum EVariableType : std::int32_t { eType_None, eType_SkillVer };
    std::vector<CCondKeyValues> ListVariables;
};

using CGuideCondition = std::variant<CGuideCondTask, CGuideCondTaskFight, CGuideCondVariable>;

enum class EConditionType : std::int32_t {
    eCondType_None,
    eCondType_Task,
    eCondType_TaskFight,
    eCondType_Variable,
    eCondType_Max,
};
inline constexpr EnumText kGuide_CheckType[] = {{""}, {"Task"}, {"TaskFight"}, {"Variable"}};

enum class eGuide_CheckType : std::int32_t { eCheckType_None, eCheckType_Max };
enum class eGuide_GuideType : std::int32_t { eGuideType_None, eGuideType_Max };
inline constexpr EnumText kGuide_GuideType[] = {{""}};

// What completes a guide early. A hero is an id of CHeroTable, MAIN_HERO, or ALL_HERO: whichever has most. A
// kind of skill is an enumTovu_XiuWei or an enumTovu_XiuWei_Group.

enum class eGuide_FinishType : std::int32_t {
    eFinishType_None,
    eFinishType_Task_State,
    eFinishType_Skill_Count,
    eFinishType_Equip_Count,
    eFinishType_Hero_Count,
    eFinishType_Battle_Count,
    eFinishType_Skill_Learned,
    eFinishType_Skill_Used,
    eFinishType_Max,
};
inline constexpr EnumText kGuide_FinishType[] = {
    {""},           {"Task_State"},   {"Skill_Count"},   {"Equip_Count"},
    {"Hero_Count"}, {"Battle_Count"}, {"Skill_Learned"}, {"Skill_Used"},
};

struct CgfcHeroes {
    static constexpr std::int32_t MAIN_HERO = 0;
    static constexpr std::int32_t ALL_HERO = -1;
};

struct CgfcTaskState {
    std::int32_t NQuestId = 0;
    std::int32_t NState = 0;
};
/// How many skills of a kind a hero has.
struct CgfcSkillCount : CgfcHeroes {
    EGuideCondOperate enGuideCondOperate = EGuideCondOperate::eType_Max;
    std::int32_t NHeroId = 0;
    std::int32_t NSkillType = 0;
    std::int32_t NValue = 0;
};
/// How many pieces of equipment a hero wears.
struct CgfcEquipCount {
    EGuideCondOperate enGuideCondOperate = EGuideCondOperate::eType_Max;
    std::int32_t NHeroId = 0;
    std::int32_t NValue = 0;
};
/// How many heroes the player has.
struct CgfcHeroCount {
    EGuideCondOperate enGuideCondOperate = EGuideCondOperate::eType_Max;
    std::int32_t NValue = 0;
};
/// How many of them fight.
struct CgfcBattleCount {
    EGuideCondOperate enGuideCondOperate = EGuideCondOperate::eType_Max;
    std::int32_t NValue = 0;
};
/// The level of a skill, or the highest among those of a kind.
struct CgfcSkillLearned : CgfcHeroes {
    enum ECheckType : std::int32_t { eType_None, eType_SkillId, eType_SkillType, eType_Max };
    EGuideCondOperate enGuideCondOperate = EGuideCondOperate::eType_Max;
    std::int32_t NHeroId = 0;
    std::int32_t NCheckType = 0;
    std::int32_t NIdOrType = 0;
    std::int32_t NValue = 0;
};
/// Whether one of the skills LstValue is among the activated ones of a kind, or how many of these there are.
struct CgfcSkillUsed : CgfcHeroes {
    enum ECheckType : std::int32_t { eType_None, eType_SkillType, eType_SkillCount, eType_Max };
    EGuideCondOperate enGuideCondOperate = EGuideCondOperate::eType_Max;
    std::int32_t NHeroId = 0;
    std::int32_t NCheckType = 0;
    std::int32_t NSkillType = 0;
    std::vector<std::int32_t> LstValue;
};

using CGuideFinishCondition = std::variant<std::monostate, CgfcTaskState, CgfcSkillCount, CgfcEquipCount,
                                           CgfcHeroCount, CgfcBattleCount, CgfcSkillLearned, CgfcSkillUsed>;

struct CGuidePair {
    std::int32_t m_nID = 0;
    std::string m_strName;
    std::int32_t m_nQuestId = 0;    // its state is the step reached; once done, so is the guide
    std::int32_t m_nNeedPreID = 0;  // the guide that must be finished first; 0: none
    std::string m_strCheckType;     // with m_strCheckParam one more condition, in another form
    std::string m_strCheckParam;
    std::string m_strCheckCondition;
    std::string m_strSteps;
    std::string m_strFinishType;
    std::string m_strFinishCount;
    std::string m_strGuideType;
    std::string m_strComment;
    std::vector<std::int32_t> m_lstSteps;              // of CGuideStepCfgTable
    std::vector<CGuideCondition> m_lstCheckCondition;  // all must hold
    CGuideFinishCondition m_finishCondition;
    std::int32_t NNextStepTypeSucc = 0;  // what the cell of that condition names behind it
    std::int32_t NNextStepTypeFail = 0;

    std::int32_t GetTotalSteps() const { return static_cast<std::int32_t>(m_lstSteps.size()); }
    /// The step at a position; 0 outside the list.
    std::int32_t GetGuideStep(std::int32_t nIndex) const;
    /// The position of a step; -1 when the guide doesn't have it.
    std::int32_t GetGuideIndex(std::int32_t nStepId) const;
};

/// The guides that lead a new player through the game.
class CGuideTable : public Table<CGuideTable, CGuidePair> {
public:
    static constexpr std::string_view kTable = "Guide";
    static inline const Column<CGuidePair> kColumns[] = {
        &CGuidePair::m_nID,
        &CGuidePair::m_strName,
        &CGuidePair::m_nQuestId,
        &CGuidePair::m_nNeedPreID,
        {&CGuidePair::m_strCheckType, kGuide_CheckType},
        &CGuidePair::m_strCheckParam,
        &CGuidePair::m_strCheckCondition,
        &CGuidePair::m_strSteps,
        {&CGuidePair::m_strFinishType, kGuide_FinishType},
        &CGuidePair::m_strFinishCount,
        {&CGuidePair::m_strGuideType, kGuide_GuideType},
        &CGuidePair::m_strComment,
    };

    const CGuidePair* GetGuidePair(std::int32_t nID) const { return Find(nID); }
    /// Whether some guide waits for the one that this quest records.
    bool IsNeedCheckTaskState(std::int32_t nQuestId) const;

    void LoadPair(CGuidePair& row);
};

enum class eGuideStepCfg_FinishType : std::int32_t {
    eFinishType_None,
    eFinishType_BaseAttriPoint,   // attribute points that the hero shown can still assign
    eFinishType_SkillAdvancedLv,  // base level of the skill selected in the skill window
    eFinishType_SkillBreakLv,     // its breakthrough level
    eFinishType_Max,
};
inline constexpr EnumText kGuideStepCfg_FinishType[] = {
    {""}, {"BaseAttriPoint"}, {"SkillAdvancedLv"}, {"SkillBreakLv"}};

enum class EGuideStepNextType : std::int32_t {
    eType_Next = -1,
    eType_Loop = 0,     // the same step again
    eType_Specify = 1,  // the step that GetNextStepIndex names
};

/// Tested when the player presses the highlighted control; it chooses the next step. What is tested, the
/// step's m_enFinishType says.
struct CGuideStepCondition {
    EGuideCondOperate EGuideStepOperate = EGuideCondOperate::eType_Max;
    std::int32_t NValue = 0;
    std::int32_t NNextStepTypeSucc = -1;  // the id of a step, or an EGuideStepNextType
    std::int32_t NNextStepTypeFail = 0;
};

/// A step: a control that is highlighted until the player presses it, or a talk with an NPC.
struct CGuideStepCfgPair {
    std::int32_t m_nIndex = 0;
    std::string m_strUIName;  // logic name of the window
    std::string m_strCtrlName;
    std::int32_t m_nSelIndex = 0;  // of the child, where the control is repeated
    std::int32_t m_nSelListIndex = 0;
    Vec3 m_vecSize{0};
    std::int32_t m_nFillCenter = 0;
    Vec3 m_vecPos{0};
    Vec3 m_vecPosEx{0};
    std::int32_t m_nShowGuild = 0;
    std::string m_strTips;
    std::int32_t m_nGuideID = 0;
    std::int32_t m_nNpcID = 0;  // not 0: a talk with this NPC
    std::string m_strQuestID;
    bool m_bIsFinish = false;  // the guide's progress is recorded here
    bool m_bDelegate = false;  // the window itself goes on with the guide
    std::string m_strFinishType;
    std::string m_strFinishCount;
    bool m_bFightWinFinish = false;
    std::string m_strScrollName;
    Vec3 m_vecScrollPos{0};
    float m_fShowTime = 0;  // seconds from the press to the next step
    std::string m_strGuideEffName;
    float m_fEffScale = 0;
    float m_fRadius = 0;
    bool m_bShowBg = false;
    std::string m_strPanelRenderQ;  // render queue and where it starts
    std::vector<std::int32_t> m_lstQuestID;
    eGuideStepCfg_FinishType m_enFinishType = eGuideStepCfg_FinishType::eFinishType_None;
    std::optional<CGuideStepCondition> m_condition;
    std::int32_t NPanelRenderQ = -1;
    std::int32_t NPanelRenderStartAt = 0;

    EGuideStepNextType GetNextStepType(bool bSuccess) const;
    /// The id of the next step, or the value of an EGuideStepNextType.
    std::int32_t GetNextStepIndex(bool bSuccess) const;
};

class CGuideStepCfgTable : public Table<CGuideStepCfgTable, CGuideStepCfgPair> {
public:
    static constexpr std::string_view kTable = "GuideStepCfg";
    static inline const Column<CGuideStepCfgPair> kColumns[] = {
        &CGuideStepCfgPair::m_nIndex,
        &CGuideStepCfgPair::m_strUIName,
        &CGuideStepCfgPair::m_strCtrlName,
        &CGuideStepCfgPair::m_nSelIndex,
        &CGuideStepCfgPair::m_nSelListIndex,
        &CGuideStepCfgPair::m_vecSize,
        &CGuideStepCfgPair::m_nFillCenter,
        &CGuideStepCfgPair::m_vecPos,
        &CGuideStepCfgPair::m_vecPosEx,
        &CGuideStepCfgPair::m_nShowGuild,
        &CGuideStepCfgPair::m_strTips,
        &CGuideStepCfgPair::m_nGuideID,
        &CGuideStepCfgPair::m_nNpcID,
        &CGuideStepCfgPair::m_strQuestID,
        &CGuideStepCfgPair::m_bIsFinish,
        &CGuideStepCfgPair::m_bDelegate,
        {&CGuideStepCfgPair::m_strFinishType, kGuideStepCfg_FinishType},
        &CGuideStepCfgPair::m_strFinishCount,
        &CGuideStepCfgPair::m_bFightWinFinish,
        &CGuideStepCfgPair::m_strScrollName,
        &CGuideStepCfgPair::m_vecScrollPos,
        &CGuideStepCfgPair::m_fShowTime,
        &CGuideStepCfgPair::m_strGuideEffName,
        &CGuideStepCfgPair::m_fEffScale,
        &CGuideStepCfgPair::m_fRadius,
        &CGuideStepCfgPair::m_bShowBg,
        &CGuideStepCfgPair::m_strPanelRenderQ,
    };

    const CGuideStepCfgPair* GetGuideStepCfgPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CGuideStepCfgPair& row);
};

/*
 * Decides when a tutorial guide begins, is past or has become needless, and when one of its steps
 * is done. A guide's conditions are variants, and a function object is visited for each question:
 * MayBegin, IsPast and IsFinished. Measures of heroes go through Heroes and Most and end in
 * Compare. Steps are judged by what the profile windows show at the moment. Quests and the check
 * for running work use the player without a test, so there must be one before a guide is checked.
 */
#include "Brisol/quests/GuideConditions.h"

#include "Brisol/messages/ItemRecords.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/Quest.h"
#include "Brisol/player/WQ_SkillTool.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/roster/WQ_Profile_AttributeLogic.h"
#include "Brisol/roster/WQ_Profile_SkillLevelUpLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/GuideTables.h"
#include "Brisol/ui/GameLogicManager.h"

namespace {

const PlayerQuests& Quests() {
    return GameMain::m_GameMainPlayer->Quests();
}
template <typename List, typename Test>
bool Any(const List& list, Test test) {
    return std::any_of(list.begin(), list.end(), test);
}
bool Contains(const std::vector<std::int32_t>& list, std::int32_t value) {
    return std::find(list.begin(), list.end(), value) != list.end();
}

// The value found stands on the left: 3 with eType_GE and 3 holds, with eType_GT it doesn't. An
// unlisted operator never holds.
bool Compare(std::int64_t has, EGuideCondOperate operate, std::int64_t value) {
    switch (operate) {
        case EGuideCondOperate::eType_LT:
            return has < value;
        case EGuideCondOperate::eType_LE:
            return has <= value;
        case EGuideCondOperate::eType_GT:
            return has > value;
        case EGuideCondOperate::eType_GE:
            return has >= value;
        case EGuideCondOperate::eType_EQ:
            return has == value;
        case EGuideCondOperate::eType_UE:
            return has != value;
        default:
            return false;
    }
}

// Heroes.

/// 0: the main hero, -1: all, else the first one of that row of the hero table.
std::vector<const CHero*> Heroes(std::int32_t id) {
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    if (id == -1) {
        const std::vector<CHero*> all = heroes.GetHeroList();
        return {all.begin(), all.end()};
    }
    const CHero* hero =
        id == 0 ? heroes.GetMainHero() : heroes.FindHeroByCsvID(static_cast<std::uint16_t>(id));
    // A hero who isn't there gives an empty list, never a null in it.
    return hero ? std::vector{hero} : std::vector<const CHero*>();
}
// The best hero counts, from 0 up. With heroes at 2 and 5 the result is 5, so "at least 4" holds
// as soon as one hero has it, while "less than 4" needs every hero below 4.
template <typename Measure>
std::int64_t Most(std::int32_t heroId, Measure measure) {
    std::int64_t most = 0;
    for (const CHero* hero : Heroes(heroId)) most = std::max<std::int64_t>(most, measure(*hero));
    return most;
}

/// A proficiency, or a group of them.
std::vector<TOVUHeroSkillData> SkillsOf(const CHero& hero, std::int32_t type) {
    constexpr std::int32_t kGroups = 10;
    // Numbers from 10 on mean groups, counted from 1: 10 is class 1 and 12 is class 3. Smaller
    // numbers are a single proficiency, passed on as they are.
    return type >= kGroups
               ? WQ_SkillTool::FilterShowSkills(static_cast<enumTovu_SkillClass>(type - kGroups + 1), hero)
               : WQ_SkillTool::FilterShowSkills(static_cast<enumTovu_XiuWei>(type), hero);
}
// Asked by skill id, the level of that skill, or 0 if the hero lacks it; asked by type, the
// highest level among the skills of that type. Other kinds of check give 0.
std::int64_t LevelOf(const CHero& hero, const CgfcSkillLearned& asked) {
    if (asked.NCheckType == CgfcSkillLearned::eType_SkillId) {
        const TOVUHeroSkillData* skill = hero.GetSkill(asked.NIdOrType);
        return skill ? skill->NowBaseLevel() : 0;
    }
    std::int64_t highest = 0;
    if (asked.NCheckType == CgfcSkillLearned::eType_SkillType)
        for (const TOVUHeroSkillData& skill : SkillsOf(hero, asked.NIdOrType))
            highest = std::max<std::int64_t>(highest, skill.NowBaseLevel());
    return highest;
}
std::int64_t EquipCount(const CHero& hero) {
    std::int64_t count = 0;
    // The parts are taken as numbers from 0 up to eEquipMax, which is itself left out; a part
    // without equipment adds nothing.
    for (int part = 0; part < static_cast<int>(enumTovu_Equip::eEquipMax); ++part)
        count += hero.GetHeroEquipByPart(static_cast<enumTovu_Equip>(part)) != nullptr;
    return count;
}

// What makes a guide needless.

struct IsFinished {
    bool operator()(const std::monostate&) const { return false; }
    bool operator()(const CgfcTaskState& asked) const {
        const std::int32_t state = Quests().GetCharVar(asked.NQuestId);
        // Reaching the asked state is enough: with NState 2, state 1 goes on and 2 or 3 finishes.
        // With NState 0 only a finished quest counts; without that test a quest still at 0 would
        // end the guide at once.
        return state == eQuestDoneState || (asked.NState > 0 && state >= asked.NState);
    }
    bool operator()(const CgfcSkillCount& asked) const {
        const auto count = [&](const CHero& hero) { return SkillsOf(hero, asked.NSkillType).size(); };
        return IsMet(asked.NHeroId, asked, count);
    }
    bool operator()(const CgfcEquipCount& asked) const {
        // Equipment is asked of one hero only, so -1 for all heroes is turned down here.
        return asked.NHeroId >= 0 && IsMet(asked.NHeroId, asked, EquipCount);
    }
    bool operator()(const CgfcHeroCount& asked) const {
        return Compare(GameHeroMgr::GetInstance()->GetHeroListCount(), asked.enGuideCondOperate,
                       asked.NValue);
    }
    bool operator()(const CgfcBattleCount& asked) const {
        // Counts only the heroes in the fighting state, unlike the check above.
        return Compare(GameHeroMgr::GetInstance()->GetHeroListCount(eHeroState::eHS_Fight),
                       asked.enGuideCondOperate, asked.NValue);
    }
    bool operator()(const CgfcSkillLearned& asked) const {
        return IsMet(asked.NHeroId, asked, [&](const CHero& hero) { return LevelOf(hero, asked); });
    }
    bool operator()(const CgfcSkillUsed& asked) const {
        std::vector<std::int32_t> used;
        for (const CHero* hero : Heroes(asked.NHeroId)) {
            const auto& manuals = hero->m_HeroInfo.ustJifaMijiID;
            // Types from 10 on choose one place among the manuals: 10 is place 0 and 12 is place
            // 2. A type outside that range, such as 3, which gives -7, takes all places.
            const std::int32_t one = asked.NSkillType - 10;
            for (std::int32_t i = 0; i < std::ssize(manuals); ++i)
                if (one < 0 || one >= std::ssize(manuals) || i == one)
                    used.push_back(manuals[static_cast<std::size_t>(i)]);
        }
        if (used.empty() || asked.LstValue.empty()) return false;
        if (asked.NCheckType == CgfcSkillUsed::eType_SkillCount)
            return Compare(std::ssize(used), asked.enGuideCondOperate, asked.LstValue[0]);
        if (asked.NCheckType != CgfcSkillUsed::eType_SkillType) return false;
        const bool any = Any(used, [&](std::int32_t id) { return Contains(asked.LstValue, id); });
        // "Equal" means that at least one of the listed manuals is in use, "unequal" that none is.
        // Other operators don't hold for a list.
        return (asked.enGuideCondOperate == EGuideCondOperate::eType_EQ && any) ||
               (asked.enGuideCondOperate == EGuideCondOperate::eType_UE && !any);
    }

private:
    /// Nobody to look at is no reason to end a guide.
    template <typename Asked, typename Measure>
    static bool IsMet(std::int32_t heroId, const Asked& asked, Measure measure) {
        // Most gives 0 for nobody, which would satisfy a test such as "less than 3", so a single
        // hero who is missing is ruled out first. For -1 the comparison is made even with an empty
        // list.
        return (heroId == -1 || !Heroes(heroId).empty()) &&
               Compare(Most(heroId, measure), asked.enGuideCondOperate, asked.NValue);
    }
};

// Under what a guide begins.

struct MayBegin {
    // One quest of the list is enough, but its state must be among the listed values exactly; a
    // later state doesn't count.
    bool operator()(const CGuideCondTask& condition) const {
        return Any(condition.ListQuestState, [](const CCondKeyValues& quest) {
            return Contains(quest.ListValues, Quests().GetCharVar(quest.NKeyId));
        });
    }
    // Quest state, result and monster must all fit within the same entry; the last two come from
    // what battles left in LastFightResult and LastMonsters.
    bool operator()(const CGuideCondTaskFight& condition) const {
        return Any(condition.ListTaskFights, [](const auto& fight) {
            return Quests().GetCharVar(fight.NQuestId) == fight.NState &&
                   fight.BResult == GuideConditions::LastFightResult &&
                   Contains(GuideConditions::LastMonsters, fight.NMonsterId);
        });
    }
    bool operator()(const CGuideCondVariable& condition) const {
        return Any(condition.ListVariables, [](const CCondKeyValues& one) {
            // The first value is a switch: anything but 0 asks for the single skill version, 0 for
            // its absence. Entries with another key never match.
            return one.NKeyId == CGuideCondVariable::eType_SkillVer && !one.ListValues.empty() &&
                   (one.ListValues[0] != 0) ==
                       GameLogicManager::GetInstance()->ModuleCfg().SingleSkillVersion();
        });
    }
};

struct IsPast {
    bool operator()(const CGuideCondTask& condition) const {
        return Any(condition.ListQuestState,
                   [](const CCondKeyValues& quest) { return Quests().QuestIsDone(quest.NKeyId); });
    }
    bool operator()(const CGuideCondTaskFight& condition) const {
        return Any(condition.ListTaskFights,
                   [](const auto& fight) { return Quests().QuestIsDone(fight.NQuestId); });
    }
    // A variable belongs to no quest, so it can't make a guide past.
    bool operator()(const CGuideCondVariable&) const { return false; }
};

/// The guide would have the main hero give points that he hasn't got.
bool HasNoPointsFor(const CGuidePair& guide) {
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    // One step that waits for attribute points is enough. Steps that the table doesn't know are
    // skipped.
    return hero && hero->m_HeroInfo.ustAssignPoint == 0 && Any(guide.m_lstSteps, [](std::int32_t id) {
               const CGuideStepCfgPair* step = CGuideStepCfgTable::Instance()->GetGuideStepCfgPair(id);
               return step && step->m_enFinishType == eGuideStepCfg_FinishType::eFinishType_BaseAttriPoint;
           });
}

/// The furnace or the forge that the guide leads to is at work.
bool IsAtWork(const CGuidePair& guide) {
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    // The step's control name tells where the guide leads, so these names must match those in the
    // step table.
    return Any(guide.m_lstSteps, [&player](std::int32_t id) {
        const CGuideStepCfgPair* step = CGuideStepCfgTable::Instance()->GetGuideStepCfgPair(id);
        return step && ((step->m_strCtrlName == "Button_Smith" && player.IsSmithProducing()) ||
                        (step->m_strCtrlName == "Button_Alchemy" && player.IsAlchemyProducing()));
    });
}

}  // namespace

// Every condition must hold, though within one a single entry will do. A guide without conditions
// may begin at once.
bool GuideConditions::IsGuideMeetConditions(const CGuidePair& guide) {
    return std::all_of(guide.m_lstCheckCondition.begin(), guide.m_lstCheckCondition.end(),
                       [](const CGuideCondition& condition) { return std::visit(MayBegin(), condition); });
}

// Any of the three reasons is enough, and they are tried in this order, so the player's production
// is looked at last.
bool GuideConditions::CheckGuideFinishedConditions(const CGuidePair& guide) {
    return std::visit(IsFinished(), guide.m_finishCondition) || HasNoPointsFor(guide) || IsAtWork(guide);
}

// One condition whose quest is done suffices, unlike at the beginning; a guide without conditions
// is never past.
bool GuideConditions::IsGuidePast(const CGuidePair& guide) {
    return Any(guide.m_lstCheckCondition,
               [](const CGuideCondition& condition) { return std::visit(IsPast(), condition); });
}

bool GuideConditions::IsGuideStepFinish(const CGuideStepCfgPair& step) {
    using enum eGuideStepCfg_FinishType;
    const eGuideStepCfg_FinishType type = step.m_enFinishType;
    // Types at or beyond either end of the range have no test and count as done. A type within it
    // that lacks a condition is never done.
    if (type <= eFinishType_None || type >= eFinishType_Max) return true;
    if (!step.m_condition) return false;
    const GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    std::int64_t has = 0;
    if (type == eFinishType_BaseAttriPoint) {
        const auto* profile = WQ_GameMain_ProfileLogic::GetInstance();
        const auto* window = WQ_Profile_AttributeLogic::GetInstance();
        const CHero* hero = profile ? profile->CurHero() : nullptr;
        if (hero && window) has = window->GetCurCanAddPoint(*hero);
    } else {
        const auto* window = WQ_Profile_SkillLevelUpLogic::GetInstance();
        const CHero* hero = window ? heroes.FindHero(window->HeroOnlyID()) : nullptr;
        const TOVUHeroSkillData* skill =
            hero ? WQ_SkillTool::GetHeroMijiSkill_byMijiID(*hero, window->MijiID()) : nullptr;
        // Without a window, hero or skill there is no level to judge; going on would compare a 0
        // that nobody has.
        if (!skill) return false;
        // Every type between None and Max other than the two named here is measured by ustBreach.
        has = type == eFinishType_SkillAdvancedLv ? skill->NowBaseLevel() : skill->ustBreach;
    }
    return Compare(has, step.m_condition->EGuideStepOperate, step.m_condition->NValue);
}

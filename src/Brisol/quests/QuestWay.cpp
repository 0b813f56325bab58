#include "Brisol/quests/QuestWay.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/home/MailMgr.h"
#include "Brisol/home/WQ_Home_MailLogic.h"
#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CNpcInfoMgr.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/quests/CCollect.h"
#include "Brisol/quests/WQ_GameMain_TaskData.h"
#include "Brisol/quests/WQ_NpcChatDialogData.h"
#include "Brisol/roster/WQ_GameMain_ProfileLogic.h"
#include "Brisol/roster/WQ_Hero_MingGeLogic.h"
#include "Brisol/roster/WQ_Profile_AttributeLogic.h"
#include "Brisol/shop/Features.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CAutoFindPath.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/CMonster.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GameNpcMgr.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/MapChange.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/world/PlayerControl.h"
#include "Brisol/world/PlayerWay.h"
#include "PellorEngine/scenes/SceneManager.h"

namespace {

constexpr eString_client_EnumType kText_InMail{1567}, kText_TooEarly{1568};

constexpr float kTalkDistance = 2, kBesideMonster = 1.7f;  // metres
constexpr int kMostEarlierQuests = 50;

std::int32_t MapID() {
    return GameMain::m_GameMainPlayer->GetMapID();
}

/// Whom or what the player is walking to.
struct Goal {
    std::int32_t npc = 0, gate = 0;  // a person, or a map behind a gate; 0 for none
    std::int64_t monster = 0;        // by its own number
    Vec2 place{0};
    std::int32_t quest = 0;   // that leads on behind the gate, or when the monster has gone
    std::int32_t visits = 0;  // the person who waits there in place of a quest
    bool passes = false;      // the server has been asked to let the player through
    bool asksMail = false;    // the mailbox comes, with which the quest may go on
    double waited = 0;        // seconds since then
    std::int32_t rests = 0;   // the map on which the player has opened another page on the way; 0: he hasn't
    bool isLeft = false;      // he walks somewhere else now
};
Goal s_goal;

/// To whom or what a quest has led.
struct Led {
    std::int64_t to = 0;  // a creature's own number
    std::int32_t quest = 0, map = 0;
    bool fights = false;
};
Led s_led;
std::int32_t s_followed = 0;  // the quest that the player has tapped last

/// On the camera's side of a person, where both are seen; his own place where there is no room.
Vec2 PlaceToTalk(Vec2 person) {
    constexpr float kBeside = kTalkDistance * 0.7f;
    for (const float side : {kBeside, -kBeside})
        if (const Vec2 place = person + Vec2(side, -kBeside); !SceneManager::GetInstance()->IsBlock(place))
            return place;
    return person;
}

/// False for a player without a body, or when there is no way.
bool Walk(const Goal& goal) {
    CMainRolePlayer* body = GameMain::m_GameMainPlayer->Body();
    if (!body) return false;
    const bool isNear = glm::distance(body->GetPlace(), goal.place) <= kTalkDistance;
    const Vec2 place = goal.npc > 0 && !isNear ? PlaceToTalk(goal.place) : goal.place;
    const float before = goal.monster != 0                     ? kBesideMonster
                         : place == goal.place && goal.npc > 0 ? kTalkDistance
                                                               : 0;
    if (!body->MoveToPos(place, before)) return false;
    if (goal.monster == 0) body->Targets().ResetTarget();
    s_goal = goal;
    s_led = {goal.monster, goal.quest, MapID()};
    return true;
}
Vec2 PlaceOf(const CMapPointPair& point) {
    return {point.m_fX, point.m_fY};
}

/// Nobody can be spoken to before the server has told its own number of him.
void Begin(std::int32_t npc) {
    const std::int32_t server = CNpcInfoMgr::Instance()->GetNpcServerID(npc);
    if (server <= 0) return;
    if (CNpc* person = GameNpcMgr::GetByNpcID(npc)) person->OnMet();
    WQ_NpcChatDialogData::GetInstance()->SetNpc(npc, server);
}

struct Gate {
    std::int32_t map = 0;  // behind it; 0 for no gate
    Vec2 place{0};
};
std::vector<Gate> GatesOf(std::int32_t map) {
    std::vector<Gate> gates;
    for (const CMapPointPair& point : CMapPointTable::Instance()->Rows())
        if (point.m_nSceneID == map && point.m_nTargetMapID > 0)
            gates.push_back({point.m_nTargetMapID, PlaceOf(point)});
    if (!gates.empty() || map != MapID()) return gates;
    for (const auto& [number, point] : MapPoints::Instance()->All())  // of a map that was made
        if (point.m_type == eMapPoint_MatchType::eMatchType_Transport && point.m_iID > 0)
            gates.push_back({point.m_iID, {point.m_vTileCenter[0], point.m_vTileCenter[2]}});
    return gates;
}

/// Boxes hold this or that: only those with one kind of item are sure to hold it.
bool IsSureToGive(const CCollectRes_wqPair& source, std::int32_t item) {
    const auto& items = source.m_lstShowItemIDs;
    const bool isBox =
        CCollectRes_wqTable::GetMatType(source.m_strMatType) == eCollectRes_wq_MatType::eMatType_PingGuan;
    return (!isBox || items.size() == 1) && std::find(items.begin(), items.end(), item) != items.end();
}

/// Who lives there, or null.
const CNpc* PersonAt(Vec2 place) {
    constexpr float kNear = 1;  // quests name places in whole metres
    for (const auto& creature : Creatures::Instance()->All())
        if (const auto* person = dynamic_cast<const CNpc*>(creature.get());
            person && glm::distance(person->GetPlace(), place) < kNear)
            return person;
    return nullptr;
}

/// How near something here brings the player to the end of a step.
enum class Use { Needed, Leader, SameKind, Foe, None };
Use UseOf(const CBiology& creature, const QuestState& state) {
    const auto* monster = dynamic_cast<const CMonster*>(&creature);
    const auto* thing = dynamic_cast<const CCollect*>(&creature);
    const CMonsterPair* foe = monster ? CMonsterTable::Instance()->Find(monster->MonsterID()) : nullptr;
    const CCollectRes_wqPair* source =
        thing ? CCollectRes_wqTable::Instance()->GetCollectRes_wqPair(thing->CollectID()) : nullptr;
    if (!foe && !source) return Use::None;
    const std::string& name = foe ? foe->m_strMonsterName : source->m_strName;
    const bool isLeader = foe && foe->GetMonsterType() == eMonster_MonsterType::eMonsterType_Boss;
    Use use = foe ? Use::Foe : Use::None;
    for (const Reward& need : state.stNextState) {
        const bool isItem = need.byType == eRewardType::eReward_Item;
        const std::int64_t has = isItem ? GameMain::m_GameMainPlayer->GetItemCount(need.ustItemID)
                                        : GameMain::m_GameMainPlayer->GetCharVar(need.wVar);
        const bool gives = isItem && source && IsSureToGive(*source, need.ustItemID);
        if (gives || need.wszItem == name) {
            if (has < need.nValue) return Use::Needed;
            if (foe) use = std::min(use, Use::SameKind);  // they may carry what is still missing
        } else if (isItem && has < need.nValue && isLeader) {
            use = Use::Leader;  // and their leader all the more
        }
    }
    return use;
}

/// To the nearest of those that help most, and no less than `least`.
bool WalkToWanted(const QuestState& state, Use least, std::int32_t quest) {
    const CMainRolePlayer* body = GameMain::m_GameMainPlayer->Body();
    if (!body) return false;
    std::pair best(least, std::numeric_limits<float>::max());  // use, distance
    CBiology* wanted = nullptr;
    for (const auto& creature : Creatures::Instance()->All()) {
        if (creature->IsDied()) continue;
        const std::pair rank(UseOf(*creature, state), glm::distance(creature->GetPlace(), body->GetPlace()));
        if (rank.first == Use::None || rank >= best) continue;
        best = rank;
        wanted = creature.get();
    }
    if (!wanted) return false;
    wanted->OnTouched();  // the player may stand before it already
    PlayerControl::Instance()->HightLightCreature(wanted);
    const bool strolls = wanted->IsBaseMonster();
    if (!Walk({.monster = strolls ? wanted->GetUid() : 0, .place = wanted->GetPlace(), .quest = quest}))
        return false;
    s_led = {wanted->GetUid(), quest, MapID()};
    return true;
}

void GoOnAfterBattle() {
    const bool hasFought = std::exchange(s_led.fights, BattleState::IsUnderWay) && !s_led.fights;
    if (hasFought && !Creatures::Instance()->FindBiology(s_led.to)) QuestWay::GoOnFrom(s_led.to);
}

/// It may have strolled on meanwhile, or the map's monsters may be new ones.
void WalkAfter(Goal goal) {
    const CMainRolePlayer* body = GameMain::m_GameMainPlayer->Body();
    const CBiology* found = Creatures::Instance()->FindBiology(goal.monster);
    if (!found) return goal.quest > 0 ? QuestWay::Follow(goal.quest) : void();
    goal.place = found->GetPlace();
    if (glm::distance(goal.place, body->GetPlace()) > Cfg_Data::Instance()->CommonCheckRange) Walk(goal);
}

/// Wild places are shown by their gates: the map behind the one at a place, or 0.
std::int32_t MapBehind(const CTaskHelpPair::GuidePos& place) {
    constexpr float kNear = 3;
    for (const Gate& gate : GatesOf(place.nMapID))
        if (glm::distance(gate.place, Vec2(place.nPosX, place.nPosY)) < kNear) return gate.map;
    return 0;
}

/// The player walks by hand, has tapped another place or was stopped on the way.
bool HasLeftMonster(const Walker& walk) {
    constexpr float kSlack = 0.5f;
    return s_goal.monster != 0 &&
           (walk.IsSteered() || glm::distance(walk.Goal(), s_goal.place) > kBesideMonster + kSlack);
}

/// Through the gates, or over the map of the world; wild places lie behind a city.
void GoToMap(std::int32_t id, std::int32_t quest) {
    if (CAutoFindPath::Instance()->Start(id)) {
        s_goal = {.gate = id, .quest = quest, .passes = true};
        return;
    }
    const CWorldMapCfgPair *here = LocalPlayer::GetMapPair(),
                           *map = CWorldMapCfgTable::Instance()->GetWorldMapCfgPair(id);
    if (here && here->IsTongTianTaMap()) return LeadTo(eUI_WQ_Fight_BabelTower_Result);
    if (map && !map->m_bIsCity && !map->PreMaps.empty()) id = map->PreMaps.front();
    WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance();
    if (!FindLogic(eUI_WQ_CityDetail) || !tabs || id == MapID() ||
        !tabs->ClickTab(WQ_GameMainLogic::EShowType::eType_Fight))
        return;
    LeadTo(eUI_WQ_CityDetail, id);
    s_goal = {.gate = id, .quest = quest, .passes = true};
}
/// The player still has to choose the way in, or is under way, or his squad is.
bool IsUnderWay() {
    const Logic* city = FindLogic(eUI_WQ_CityDetail);
    return !CAutoFindPath::Instance()->IsArriveTarget() || (city && city->IsShow()) ||
           WQ_GameMainLogic::IsSquadMoving();
}

/// The attributes of the first fighter who still has points to give.
bool OpenAttributes() {
    auto* heroes = WQ_GameMain_ProfileLogic::GetInstance();
    WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance();
    if (!heroes || !tabs || !tabs->ClickTab(WQ_GameMainLogic::EShowType::eType_Profile)) return false;
    for (const CHero* hero : GameHeroMgr::GetInstance()->GetBattleHeroes()) {
        if (!WQ_GameMain_ProfileLogic::HasPoints(*hero)) continue;
        heroes->ShowProfile(hero->OnlyID());
        if (auto* attributes = WQ_Profile_AttributeLogic::GetInstance())
            attributes->ShowAttribute(hero->OnlyID());
        break;
    }
    return true;
}

/// The window in which a step is done, as the quest's text calls it.
bool OpenWindow(const QuestState& state) {
    using enum Features::Feature;
    static constexpr std::pair<std::string_view, Features::Feature> kFeatures[] = {
        {"炼丹", Alchemy},
        {"锻造", Smith},
        {"押镖", YaBiao},
        {"比武大会", BiWu},
    };
    WQ_GameMainLogic* tabs = WQ_GameMainLogic::GetInstance();
    if (state.wszOpenUI == "队伍") return tabs && tabs->ClickTab(WQ_GameMainLogic::EShowType::eType_Team);
    if (state.wszOpenUI == "角色") return tabs && tabs->ClickTab(WQ_GameMainLogic::EShowType::eType_Profile);
    if (state.wszOpenUI == "属性") return OpenAttributes();
    if (state.wszOpenUI == "武功") {
        auto* heroes = WQ_GameMain_ProfileLogic::GetInstance();
        return heroes && heroes->OpenSkills();
    }
    if (state.wszOpenUI == "命格") {
        auto* stars = WQ_Hero_MingGeLogic::GetInstance();
        const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
        if (stars && hero) stars->ShowHeroMingGe(hero->OnlyID());
        return stars && hero;
    }
    for (const auto& [name, feature] : kFeatures)
        if (state.wszOpenUI == name) return Features::OpenFeature(feature);
    return false;
}

/// What only a quest needs comes by mail when the bag is full. The mailbox has to be asked for first.
bool LeadToMail(const QuestState& state, std::int32_t quest, bool mayAsk) {
    MailMgr& mails = *MailMgr::Instance();
    for (const Reward& need : state.stNextState) {
        const CItemCommon* item = need.byType == eRewardType::eReward_Item
                                      ? CItemDetail::GetTheItemDetail()->GetItemByID(need.ustItemID)
                                      : nullptr;
        if (!item || item->ucItemType != enumItemType::ITEMTYPE_TASK ||
            GameMain::m_GameMainPlayer->GetItemCount(need.ustItemID) >= need.nValue)
            continue;
        if (mayAsk && !mails.IsInited() && mails.CountNew(enumMailType::eMialType_SystemMail) > 0) {
            mails.ReqMailList(enumMailType::eMialType_SystemMail);
            s_goal = {.quest = quest, .asksMail = true};
            return true;
        }
        if (!mails.Brings(need.ustItemID) || !Features::OpenFeature(Features::Feature::Mail)) continue;
        WQ_Home_MailLogic::GetInstance()->ShowTab(enumMailType::eMialType_SystemMail);
        MessageTipsLogic::Tip(UICommon::GetString(kText_InMail, item->strItemName));
        return true;
    }
    return false;
}

/// Leads a player who has still to grow for a quest to the foes to whom one before it led.
bool LeadToPractice(const Quest& quest) {
    std::int32_t id = quest.sQuest[0];
    for (int i = 0; i < kMostEarlierQuests && id > 0; ++i) {
        const CTaskHelpPair* help = CTaskHelpTable::Instance()->GetTaskHelpPair(id);
        if (!help) return false;
        for (const auto& [step, to] : help->m_mapGuidePos) {
            const std::int32_t wild = MapBehind(to);
            if (wild == 0) continue;
            MessageTipsLogic::Tip(UICommon::GetString(kText_TooEarly, quest.byPlayerLevel));
            if (wild == MapID()) return WalkToWanted({}, Use::Foe, quest.stId);
            if (to.nMapID != MapID()) return GoToMap(to.nMapID, quest.stId), true;
            return Walk({.gate = wild, .place = Vec2(to.nPosX, to.nPosY), .quest = quest.stId});
        }
        const Quest* earlier = CQuestMgr::Instance()->GetQuest(id);
        id = earlier ? earlier->sQuest[0] : 0;
    }
    return false;
}

}  // namespace

void QuestWay::Register() {
    PlayerWay::PassesBy = &QuestWay::PassesBy;
    PlayerWay::GoTo = &QuestWay::GoTo;
    PlayerWay::TalkTo = &QuestWay::TalkTo;
    PlayerWay::Meet = &QuestWay::Meet;
    WQ_JumpToLogic::visit = &QuestWay::Visit;
    CharacterChange::Add([] {
        s_goal = {};
        s_led = {};
        s_followed = 0;
    });
}

void QuestWay::Follow(std::int32_t nTaskID) {
    if (std::exchange(s_followed, nTaskID) != nTaskID) UIUpdate::NeedUpdateUI();
    const bool hasAskedMail = std::exchange(s_goal, {}).asksMail;
    CAutoFindPath::Instance()->Clear();
    const STaskData task = WQ_GameMain_TaskData::GetTask(nTaskID);
    const CTaskHelpPair* help = CTaskHelpTable::Instance()->GetTaskHelpPair(task.nTaskID);
    if (!help) return;
    const std::int32_t step = GameMain::m_GameMainPlayer->GetCharVar(nTaskID);
    const Quest& quest = *CQuestMgr::Instance()->GetQuest(nTaskID);
    if (step == eQuestNotActiveState && GameMain::m_GameMainPlayer->GetLevel() < quest.byPlayerLevel &&
        LeadToPractice(quest))
        return;
    const QuestState* state = quest.GetQuestState(step);
    if (state && !task.bDone && (OpenWindow(*state) || LeadToMail(*state, nTaskID, !hasAskedMail))) return;

    const GuideNpc person = help->GetGuildNpc(step);
    const auto place = help->m_mapGuidePos.find(step);
    if (place != help->m_mapGuidePos.end() && !task.bDone) {
        const CTaskHelpPair::GuidePos& to = place->second;
        const std::int32_t wild = MapBehind(to);
        if (wild == MapID()) {
            if (!state || !WalkToWanted(*state, Use::Foe, nTaskID)) MessageTipsLogic::Tip(task.strTaskState);
        } else if (wild == 0 && to.nMapID == MapID() && state && WalkToWanted(*state, Use::Needed, nTaskID)) {
            return;
        } else if (to.nMapID != MapID())
            GoToMap(to.nMapID, nTaskID);
        else if (const CNpc* helper = wild == 0 ? PersonAt({to.nPosX, to.nPosY}) : nullptr)
            TalkTo(helper->NpcID());
        else if (!Walk({.gate = wild, .place = Vec2(to.nPosX, to.nPosY), .quest = nTaskID}))
            TalkTo(person.nNpcID);  // who tells what is missing
    } else if (person.nNpcID > 0 && person.nMapID != MapID()) {
        GoToMap(person.nMapID, nTaskID);
    } else {
        TalkTo(person.nNpcID);
    }
}

void QuestWay::GoOnFrom(std::int64_t creature) {
    if (s_led.to != creature || s_led.quest == 0) return;
    const std::int32_t quest = std::exchange(s_led, {}).quest;
    if (!WQ_GameMain_TaskData::GetTask(quest).bDone) Follow(quest);
}

std::int32_t QuestWay::Followed() {
    return s_followed;
}

bool QuestWay::IsHere(std::int32_t nNpcID) {
    return GameMain::m_GameMainPlayer && GameNpcMgr::GetByNpcID(nNpcID);
}

void QuestWay::TalkTo(std::int32_t nNpcID) {
    const CNpc* person = GameNpcMgr::GetByNpcID(nNpcID);
    if (person && !Walk({.npc = nNpcID, .place = person->GetPlace()})) Begin(nNpcID);
}

void QuestWay::Visit(std::int32_t nNpcID) {
    const CNpcPair* person = CNpcTable::Instance()->Find(nNpcID);
    if (!person) return;
    s_goal = {};
    CAutoFindPath::Instance()->Clear();
    if (person->m_nLandId == MapID()) return TalkTo(nNpcID);
    GoToMap(person->m_nLandId, 0);
    if (s_goal.passes) s_goal.visits = nNpcID;
}

void QuestWay::Meet(std::int32_t nNpcID) {
    s_goal = {};
    Begin(nNpcID);
}

bool QuestWay::GoTo(const CBiology& monster) {
    CAutoFindPath::Instance()->Clear();
    return Walk({.monster = monster.GetUid(), .place = monster.GetPlace()});
}

bool QuestWay::PassesBy(const CBiology& creature) {
    const CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    constexpr float kSamePlace = 3;  // one stops a little before people
    const std::optional<Vec2> gate = CAutoFindPath::Instance()->GetTargetPos();
    const Vec2 goal = gate.value_or(s_goal.place);
    if (!body || glm::distance(body->Walk().Goal(), goal) >= kSamePlace) return false;
    // Also while one stands for a moment, and then walks after it.
    if (!gate && s_goal.monster != 0) return creature.GetUid() != s_goal.monster;
    return body->Walk().IsMoving() && goal != Vec2(0) &&
           glm::distance(goal, creature.GetPlace()) > kSamePlace;
}

bool QuestWay::LeadsThrough(std::int32_t nMapID) {
    return nMapID > 0 && s_goal.gate == nMapID && !std::exchange(s_goal.passes, true);
}

void QuestWay::Update(const FrameTime& time) {
    constexpr double kLongestPassage = 20, kLongestPost = 2;
    const CMainRolePlayer* body = GamePlayerMgr::GetMaster();
    // Who has gone elsewhere isn't led back, nor when he comes again. At home he has no body.
    if (GameMain::m_GameMainPlayer && s_led.map != MapID()) s_led = {};
    if (body) GoOnAfterBattle();
    if (s_goal.asksMail) {
        s_goal.waited += time.realDelta;
        if (MailMgr::Instance()->IsInited() || s_goal.waited > kLongestPost) Follow(s_goal.quest);
        return;
    }
    if (s_goal.passes) {
        s_goal.waited = IsUnderWay() ? 0 : s_goal.waited + time.realDelta;
        // Once it is known what stands there, the player is put at the gate that leads back.
        if (body && MapID() == s_goal.gate && !MapPoints::Instance()->All().empty())
            s_goal.visits != 0 ? Visit(s_goal.visits) : Follow(s_goal.quest);
        else if (s_goal.waited > kLongestPassage)
            s_goal = {};
        return;
    }
    const bool leads = s_goal.npc != 0 || s_goal.gate != 0 || s_goal.monster != 0;
    if (body && leads && CAutoFindPath::IsElsewhere()) {
        if (s_goal.isLeft)
            s_goal = {};
        else
            s_goal.rests = MapID();
        return;
    }
    if (body && std::exchange(s_goal.rests, 0) == MapID() && Walk(Goal(s_goal))) return;
    if (body && HasLeftMonster(body->Walk())) {
        s_goal = {};
        return;
    }
    if (body && body->Walk().IsMoving()) s_goal.isLeft = !CAutoFindPath::LeadsTo(body->Walk(), s_goal.place);
    if (!leads || (body && body->Walk().IsMoving())) return;
    if (body && s_goal.gate > 0 && CAutoFindPath::IsCovered()) return;
    // Who has turned away on the way has something else in mind.
    const Goal goal = std::exchange(s_goal, {});
    if (!body || glm::distance(body->GetPlace(), goal.place) > 2 * kTalkDistance) return;
    if (goal.npc > 0) return Begin(goal.npc);
    if (goal.monster != 0) return WalkAfter(goal);
    s_goal = goal;
    s_goal.passes = true;
    if (MapID() != goal.gate) MapChange::ReqFlyToMap(goal.gate, true);
}

/*
 * Takes one battle through its steps, from the request to the closed result. Opponents, outcome
 * and blows come in separate messages and in no fixed order; each leaves its part here, and the
 * countdown starts once opponents and outcome are both known. From then on Update, called each
 * frame, moves the battle on by real time, with limits so that a silent server can't hold it up.
 * Each way in goes through Expect and each way out through Clear, which together reset the shared
 * state.
 */
#include "Brisol/fights/MainBattleData.h"

#include "Brisol/fights/GameFightMgr.h"
#include "Brisol/fights/HeroBattleData.h"
#include "Brisol/fights/LorathNet.h"
#include "Brisol/fights/MainBattleLogic.h"
#include "Brisol/fights/ResultRewardLogic.h"
#include "Brisol/fights/WQ_Fight_MonsterInfoLogic.h"
#include "Brisol/items/GeneralGetItemTipsBoxLogic.h"
#include "Brisol/login/LoginSession.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/quests/GuideConditions.h"
#include "Brisol/quests/WQ_NpcChatDialogData.h"
#include "Brisol/roster/HeroOfAnswer.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/tables/CString_clientTable.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/eAllUIs.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/GamePlayerMgr.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/world/WorldFights.h"
#include "Brisol/worldmap/WQ_GameMain_FightLogic.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Random.h"

namespace {

constexpr eString_client_EnumType kText_NoResult{1544}, kText_Won{1545}, kText_Lost{1546};

// Seconds of real time.
constexpr double kLongestAnswer = 10, kLongestLoading = 10, kCountDown = 3, kLookAround = 2;

/// Differs whenever a hero of the squad has grown.
std::int64_t SquadExperience() {
    // The level sits above bit 40 and the experience below it, so a hero who rises a level and
    // starts again at little experience still changes the sum: level 3 with 900 and level 4 with 0
    // differ by nearly 2^40.
    std::int64_t sum = 0;
    for (const CHero* hero : GameHeroMgr::GetInstance()->GetBattleHeroes())
        sum += hero->m_HeroInfo.nExp + (std::int64_t{hero->GetLevel()} << 40);
    return sum;
}

void ShowWindow(eAllUIs window, bool isShown) {
    GameLogicManager::GetInstance()->SetUIVisable(window, isShown);
}

}  // namespace

// Both are defined here because the header only declares the types that the vectors hold, and a
// vector needs the whole type to destroy its elements.
MainBattleData::MainBattleData() = default;
MainBattleData::~MainBattleData() = default;

MainBattleData* MainBattleData::GetInstance() {
    // Never deleted: the message handlers registered below keep this pointer until the program
    // ends.
    static auto* const s_instance = new MainBattleData;
    return s_instance;
}

void MainBattleData::RegisterMessages() {
    MainBattleData* battle = GetInstance();
    CharacterChange::Add([] {
        GetInstance()->Clear();
        nBuffSpeed = 0;
        WQ_Fight_MonsterInfoLogic::RecallAutoIntoBattle();
    });
    OnAnswer<&MainBattleData::OnMonsters>(battle);
    OnAnswer<&MainBattleData::OnRivals>(battle);
    OnAnswer<&MainBattleData::OnRanked>(battle);
    OnAnswer<&MainBattleData::OnTurns>(battle);
    OnAnswer<&MainBattleData::OnSpeed>();
    LorathNet::RegisterMessages();
    HeroBattleData::RegisterMessages();
    WorldFights::RegisterMessages();
    CServerTime::Instance()->OnTold = [] {
        // The exchange takes the flag back as it reads it, so later calls of OnTold don't check
        // the reward again until something sets the flag anew.
        if (std::exchange(GameFightMgr::m_bFirstEnterWorld, false)) GameFightMgr::CheckOutLineFightReward();
    };
}

// Changes of step go through here, so that m_inStep counts from the start of the step and
// IsUnderWay agrees with it. Who wants another starting time sets m_inStep afterwards, as Skip
// does.
void MainBattleData::GoTo(Step step) {
    m_step = step;
    m_inStep = 0;
    IsUnderWay = step != Step::None;
}

// Clears first, so that nothing of an earlier battle counts as an answer to this one. Whatever
// belongs to the new battle, such as IsTower or m_isRanked, has to be set after this call.
void MainBattleData::Expect() {
    Clear();
    GoTo(Step::Asked);
    if (CMainRolePlayer* body = GamePlayerMgr::GetMaster()) body->ForceToStop();
}

double MainBattleData::CountDown() const {
    return std::max(kCountDown - m_inStep, 0.0);
}

bool MainBattleData::SendMainBattle(std::int32_t nMapID, std::int32_t nElementID, std::int32_t nPaTa) {
    if (m_step != Step::None || !GameMain::m_GameMainPlayer) return false;
    Expect();
    IsTower = nPaTa > 0;
    GameMain::m_GameMainPlayer->SetBattleStage(eBattleStage::eBattleStage_Req);
    Send(Msg_C_S_Req_CheckpointChallenge{.nMapID = nMapID, .nElementID = nElementID, .nPaTa = nPaTa});
    UIUpdate::ShowWait(true);
    return true;
}

void MainBattleData::TestShowFight(std::int32_t nMapPoint) {
    const CSceneMapPointPair* point = CSceneMapPointTable::Instance()->GetSceneMapPointPair(nMapPoint);
    MainBattleLogic* window = MainBattleLogic::GetInstance();
    if (m_step != Step::None || !GameMain::m_GameMainPlayer || !point || !window) return;
    Begin(false);
    // The ids count from 1, as the size is read before the element is added: the first monster
    // gets 0 + 1.
    for (const std::int32_t monster : point->m_lstPaTaMonsters)
        m_monsters.push_back({.nOnlyID = std::ssize(m_monsters) + 1, .nMonsterID = monster});
    // No server will tell these. The key stays 0, so Update goes from Ending to the result without
    // asking for items.
    m_bWin = m_isComplete = true;
    GameMain::m_GameMainPlayer->SetBattleStage(eBattleStage::eBattleStage_Ing);
    GoTo(Step::CountingDown);
    window->SetVisible(true);
    std::array<SDamageResultsData, 99> bouts;
    for (std::size_t i = 0; i < bouts.size(); ++i)
        bouts[i] = {.nHuiHe = static_cast<std::int32_t>(i) + 1,
                    .dwDamage = static_cast<std::uint32_t>(Random::Shared().Int(10, 100)),
                    .dwAddHP = 1};
    GameFightMgr::StartFight(bouts);
}

// In step Asked nothing is cleared, since the outcome or blows may already have come and belong to
// this battle. In another step the opponents announce a new battle, and what is left of the old
// one goes.
void MainBattleData::Begin(bool isPvp) {
    if (m_step != Step::Asked) Expect();  // the server begins it by itself
    m_isPvp = isPvp;
    m_monsters.clear();
    m_rivals.clear();
    IsFight = m_hasOpponents = true;
}

// Called by each message that may be the last one needed. If a map is still loading it does
// nothing, and Update tries again each frame while the step is Asked.
void MainBattleData::ShowWhenWhole() {
    // Its window would close when the next map has loaded.
    if (!m_hasOpponents || !m_hasOutcome || GameMain::GetInstance()->IsLoginingMap()) return;
    GuideConditions::LastMonsters.clear();
    for (const SMonsterInfo& monster : m_monsters)
        GuideConditions::LastMonsters.push_back(monster.nMonsterID);
    GameMain::m_GameMainPlayer->SetBattleStage(eBattleStage::eBattleStage_Ing);
    GoTo(Step::CountingDown);
    if (MainBattleLogic* window = MainBattleLogic::GetInstance()) window->SetVisible(true);
}

void MainBattleData::OnMonsters(const MsgHeader&, const Msg_S_C_Ack_Tovu_BattleMonster& message) {
    constexpr std::int32_t kRefused = 1;
    // A refusal closes the wait and puts the windows back; false, as no point of the map was won.
    if (message.sMonsterID.nFightType == kRefused) return Leave(false);
    Begin(false);
    m_monsters.assign(message.sMonsterID.lstMonster.begin(), message.sMonsterID.lstMonster.end());
    ShowWhenWhole();
}

void MainBattleData::OnRivals(const MsgHeader&, const Msg_S_C_Ack_Tovu_PVPHeroInfo& message) {
    Begin(true);
    for (const TOVUHeroInfo& hero : message.info.HeroInfo) m_rivals.emplace_back(hero);
    ShowWhenWhole();
}

void MainBattleData::OnRanked(const MsgHeader&, const Msg_S_C_Ack_BiWuDaHui_Pvp& message) {
    Begin(true);
    // Only after Begin, which may clear the flag on its way through Expect.
    m_isRanked = true;
    for (const TOVUHeroInfo& hero : message.stData) m_rivals.emplace_back(hero);
    ShowWhenWhole();
}

void MainBattleData::GetSendMainBattleInfo(const MSG_S_C_ACK_CheckpointChallenge& message) {
    if (!GameMain::m_GameMainPlayer) return;
    // A result that is still open gives way to the new battle. In step Asked the opponents may be
    // there already and are kept.
    if (m_step == Step::None || m_step == Step::Result) Expect();  // the server begins it by itself
    IsFight = m_hasOutcome = true;
    m_bWin = message.bWin;
    m_needBagFullTips = message.byNeedBagFullTips != 0;
    m_nRewardMoney = message.nTotalMoney;
    m_nRewardExp = message.nTotalExp;
    m_nRewardPotential = message.nTotalPotential;
    m_nNpcQieCuoId = message.nNpcQieCuoId;
    m_FightRestKey = message.n64Key;
    m_cRewardItemsData.assign(message.stItems.begin(), message.stItems.end());
    // Remembered now, so that GiveExperience can later see whether the server has told of the
    // heroes' growth in between.
    m_squadExp = SquadExperience();
    GuideConditions::LastFightResult = m_bWin;
    if (!m_bWin) WQ_Fight_MonsterInfoLogic::SetAutoIntoBattle(false);
    ShowWhenWhole();
}

// The blows may come in several messages and are added in order of arrival; those without a
// positive attacker are left out. Once a message has said that all are there, that holds until
// Clear.
void MainBattleData::OnTurns(const MsgHeader&, const Msg_S_C_Ack_CombatFlow& message) {
    for (const AttackData& turn : message.TurnsData)
        if (turn.AttackerID > 0) m_turns.push_back(turn);
    m_isComplete |= message.bComplete;
}

// The same answer serves three cases: a battle that was broken off, whose items are only told as
// tips; the step Ending, which waits for it; and a result already on show, which is refreshed. At
// other times it is ignored.
void MainBattleData::GetSendMainBattleInfoEx(const Msg_S_C_Ack_Tovu_FightItem& message) {
    if (std::exchange(m_tellsItems, false)) return TellItems(message);
    const bool isLate = m_step == Step::Result && m_askedForItems;  // the result is shown without them by now
    if (m_step != Step::Ending && !isLate) return;
    // Replaces the items that the outcome named instead of adding to them, so nothing is listed
    // twice.
    m_cRewardItemsData.assign(message.stItems.begin(), message.stItems.end());
    if (auto* box = GeneralGetItemTipsBoxLogic::GetInstance())
        for (const SCharItem& item : message.stItems)
            box->LeaveOut(item.itembaseinfo.ustItemID, item.itembaseinfo.ustItemCount);
    // A key of 0 marks the question as answered: Update then stops waiting.
    if (!isLate) return void(m_FightRestKey = 0);  // Update shows the result once it can be seen
    if (ResultRewardLogic* window = ResultRewardLogic::GetInstance()) window->ReftResult(m_bWin);
}

void MainBattleData::TellItems(const Msg_S_C_Ack_Tovu_FightItem& message) {
    auto* box = GeneralGetItemTipsBoxLogic::GetInstance();
    for (const SCharItem& item : message.stItems)
        if (box && item.itembaseinfo.ustItemID != kSilverItem)  // yuanbao is told once
            box->AddGetItem(item.itembaseinfo.ustItemID, item.itembaseinfo.ustItemCount);
}

void MainBattleData::OnSpeed(const MsgHeader&, const Msg_S_C_Ack_FightSpeed& message) {
    if (GameMain::m_GameMainPlayer) nBuffSpeed = message.nFightSpeed;
}

void MainBattleData::Update(const FrameTime& time) {
    if (m_step == Step::None) return;
    if (!GameMain::m_GameMainPlayer) return Clear();
    m_inStep += time.realDelta;
    GameFightMgr& fight = *GameFightMgr::GetInstance();
    const MainBattleLogic* window = MainBattleLogic::GetInstance();
    switch (m_step) {
        case Step::Asked:
            // Both are here but a map was loading when the last one came. The ten seconds don't
            // apply to this case, as the return comes before them.
            if (m_hasOpponents && m_hasOutcome) return ShowWhenWhole();
            if (m_inStep < kLongestAnswer) return;
            if (m_hasOutcome) {  // against nobody
                m_hasOpponents = true;
                return ShowWhenWhole();
            }
            MessageTipsLogic::Tip(
                CString_clientTable::GetString(eString_client_EnumType::eEnumType_TimeLongConnectFailed));
            return Leave(false);
        case Step::CountingDown:
            if (m_inStep < kCountDown) return;
            // The portraits may hold up the start, but no longer than ten seconds in all; without
            // a window there is nothing to wait for.
            if (window && !window->IsReady() && m_inStep < kLongestLoading) return;
            fight.Reset();
            fight.SetFightState(GameFightMgr::eFight_Fight);
            return GoTo(Step::Playing);
        case Step::Playing:
            // Time counts only while the fight has no blow left to show. So the ten seconds below
            // are the wait for the rest of the blows, not the length of the battle.
            if (!fight.IsFinished()) m_inStep = 0;
            if (!fight.IsFinished() || (!m_isComplete && m_inStep <= kLongestAnswer)) return;
            fight.SetFightState(GameFightMgr::eFight_EndReady);
            return GoTo(Step::Ending);
        case Step::Ending:
            // Nobody would see a result below the wait for a lost connection, which BreakOff tells, nor one
            // whose window closes when the next map has loaded.
            if (m_inStep < kLookAround) return;
            if (LoginSession::GetInstance()->IsBusy() || GameMain::GetInstance()->IsLoginingMap())
                return void(m_inStep = kLookAround);  // the answer has its time afterwards
            // Nothing to ask for after a defeat outside the arena, nor without a key, be it that
            // none came or that the answer has set it to 0.
            if ((!m_bWin && !m_isRanked) || m_FightRestKey == 0) return ShowResult();
            if (!std::exchange(m_askedForItems, true)) {
                // An answer still due for a battle broken off earlier would otherwise be taken by
                // GetSendMainBattleInfoEx in place of this one.
                m_tellsItems = false;
                Send(Msg_C_S_Req_Tovu_FightResult{.n64Key = m_FightRestKey});
            }
            if (m_inStep > kLongestAnswer) ShowResult();
            return;
        default:
            return;
    }
}

void MainBattleData::GiveExperience() const {
    GameHeroMgr& heroes = *GameHeroMgr::GetInstance();
    if (m_nRewardExp < 1) return;
    // Unchanged since the outcome: the client adds the experience itself. If it has changed,
    // adding would count it twice, so the heroes are asked for anew instead.
    if (SquadExperience() == m_squadExp) return heroes.BattleHeroAddExp(m_nRewardExp);
    for (const std::int64_t id : heroes.GetBattleHeroList())
        if (id > 0 && HeroForRequest("Send_C_S_GetHeroInfo", id))
            Send(Msg_C_S_Req_Tovu_Hero_Info{.dwOnlyHeroID = id});
}

void MainBattleData::Skip() {
    if (m_step != Step::CountingDown && m_step != Step::Playing) return;
    GameFightMgr::GetInstance()->RemoveAllPlayer();
    GameFightMgr::GetInstance()->EndFight();
    GoTo(Step::Ending);
    // GoTo has set it to 0; this spares the two seconds of looking around, which make no sense
    // without fighters.
    m_inStep = kLookAround;
}

void MainBattleData::ShowResult() {
    // Before anything else, because Leave counts a point as won only from the step Result.
    GoTo(Step::Result);
    if (!m_isRanked) GiveExperience();  // ranked fights bring points
    LogicCommon::CheckTimeScale(false);
    if (!m_bWin && !m_isPvp && onLost()) return;
    if (ResultRewardLogic* window = ResultRewardLogic::GetInstance())
        window->ReftResult(m_bWin);
    else
        Leave(true);
}

void MainBattleData::Leave(bool bRemovePt) {
    // Copied before Clear wipes them, as they decide which window the player comes back to.
    const bool tower = IsTower, ranked = m_isRanked, robbery = m_isPvp && !m_isRanked;
    // Only a victory whose result was shown empties the point; when a battle is broken off,
    // bRemovePt is false and the point stays.
    const bool won = bRemovePt && m_bWin && m_step == Step::Result;
    Clear();
    MetMonster = 0;
    MapPoints::Instance()->OnBattleResult(won);
    if (WQ_GameMain_FightLogic* map = WQ_GameMain_FightLogic::GetInstance()) map->SetOperateVisible(true);
    if (tower) ShowWindow(eUI_WQ_Fight_PaTa, true);
    if (ranked) ShowWindow(eUI_WQ_Fight_BiWuDaHui, true);
    if (robbery) ShowWindow(eUI_WQ_YaBiao, true);
    UIUpdate::NeedUpdateUI();
    UIUpdate::NowUpdateGuide();
    WQ_NpcChatDialogData::GetInstance()->TryTalkAgain();
}

void MainBattleData::BreakOff() {
    if (m_step == Step::None) return;
    const bool brings = m_bWin || m_isRanked;  // the arena also to who loses
    if (m_step != Step::Result) {
        const ResultRewardLogic* window = ResultRewardLogic::GetInstance();
        MessageTipsLogic::Tip(!m_hasOutcome ? kText_NoResult : m_bWin ? kText_Won : kText_Lost);
        if (brings && window) window->TellRewards();
    } else if (m_bWin) {
        ResultRewardLogic::TellFullBag();
    }
    // What was found is asked for when a battle has been seen.
    const bool isUnknown = brings && ResultRewardLogic::FilterShowItems(m_cRewardItemsData).empty();
    const std::int64_t key = m_FightRestKey;
    Leave(false);
    // The step is None by now, so without this flag the answer would be ignored.
    m_tellsItems = isUnknown && key != 0;
    if (m_tellsItems) Send(Msg_C_S_Req_Tovu_FightResult{.n64Key = key});
}

// May be called at any time, also without a battle: then the windows, the wait and the time scale
// are left alone. RivalName stays, as it is set by the challenger before the battle is expected,
// and m_tellsItems stays for an answer that is still on its way.
void MainBattleData::Clear() {
    const bool wasShown = m_step != Step::None;
    GameFightMgr::GetInstance()->Reset();
    GoTo(Step::None);
    IsFight = false;
    m_askedForItems = m_isPvp = IsTower = m_isRanked = false;
    m_bWin = m_needBagFullTips = m_isComplete = false;
    m_hasOpponents = m_hasOutcome = false;
    m_nRewardMoney = m_nRewardExp = m_nRewardPotential = m_nNpcQieCuoId = 0;
    m_FightRestKey = 0;
    m_monsters.clear();
    m_rivals.clear();
    m_cRewardItemsData.clear();
    m_turns.clear();
    if (auto* box = GeneralGetItemTipsBoxLogic::GetInstance()) box->LeaveNothingOut();
    if (!wasShown) return;
    UIUpdate::ShowWait(false);
    LogicCommon::CheckTimeScale(false);
    ShowWindow(eUI_ResultReward, false);
    ShowWindow(eUI_MainBattle, false);
    if (GameMain::m_GameMainPlayer)
        GameMain::m_GameMainPlayer->SetBattleStage(eBattleStage::eBattleStage_Max);
}

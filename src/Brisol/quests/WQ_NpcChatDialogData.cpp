/*
 * Keeps the state of a talk with somebody in the world and carries it on with the server. SetNpc
 * or SetTalkNpc turns to a person and ReqScript asks; the reply comes in through OnAckScript or
 * OnShowQuests, and Show stores it and brings up the window. m_waited is the clock of an open
 * question: while it is set, further choices are ignored, and Update closes the dialog when it
 * runs too long. m_bTalking marks a talk under way, and when one ends, heroes who joined during it
 * are presented.
 */
#include "Brisol/quests/WQ_NpcChatDialogData.h"

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CScriptWords2.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/player/CNpcInfoMgr.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/CharVar.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/quests/GuideLogic.h"
#include "Brisol/quests/StoryLogic.h"
#include "Brisol/quests/WQ_NpcChatDialogLogic.h"
#include "Brisol/roster/WQ_GeneralHeroInfoBoxLogic.h"
#include "Brisol/state/BattleState.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/ui/WindowTurns.h"
#include "Brisol/world/GameSceneAnimationMgr.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

using Answer = WQ_NpcChatDialogData::Answer;

/// Nothing comes between the player and these.
bool IsBusy() {
    // A window that doesn't exist counts as not shown. Show and OnShowQuests give the talk up when
    // this is true.
    const GuideLogic* guide = GuideLogic::GetInstance();
    const StoryLogic* story = StoryLogic::GetInstance();
    return (guide && guide->IsShow()) || (story && story->IsShow());
}

/// The server counts how far beginners come with their first talk.
void ReportGuide(std::int32_t npc, int value) {
    // Reports just for the configured person and while the configured variable of the player is 1.
    // The value tells the stage: 10 for turning to somebody, 11 for answers shown, 20 plus the
    // index for a choice, so the third answer reports 22.
    const Cfg_Data& settings = *Cfg_Data::Instance();
    const std::int16_t quest = settings.m_stEventMonitor_GuideVar1;
    if (quest > 0 && npc == settings.m_stEventMonitor_GuideNpcId1 && GameMain::m_GameMainPlayer &&
        GameMain::m_GameMainPlayer->GetCharVar(quest) == 1)
        Send(Msg_C_S_Req_Tovu_Event_Monitor_Guide{settings.m_stEventMonitor_GuideSysVar1,
                                                  static_cast<std::int16_t>(value)});
}

// A snapshot by OnlyID, against which PresentNewcomers finds who has joined.
std::vector<std::int64_t> HeroIds() {
    std::vector<std::int64_t> ids;
    for (const CHero* hero : GameHeroMgr::GetInstance()->GetHeroList()) ids.push_back(hero->OnlyID());
    return ids;
}

/// The player is still about what it asks for.
bool IsRunning(std::int32_t quest) {
    const QuestInfo* info = GameMain::m_GameMainPlayer->FindQuestInfoById(quest);
    return info && info->chState != eQuestNotActiveState && !info->bDone;
}

/// The quests that somebody has to do with now: first those that can be handed in, then those with a step to
/// end, those to take, those under way, and those that only open something.
std::vector<Answer> QuestsOf(const SNpcInfo& npc) {
    // The caller has to make sure that there is a player.
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    // The order of these is the order of the result; Kinds is their number.
    enum { Completable, Ready, Acceptable, Running, Functional, Kinds };
    std::vector<Answer> quests[Kinds];
    for (const SQuestInfo& related : npc.vectorRelateQuestInfo) {
        const Quest* quest = CQuestMgr::Instance()->GetQuest(related.nQuestId);
        const QuestInfo* info = player.FindQuestInfoById(related.nQuestId);
        // An entry counts only for the step it was made for: if the player is at another state of
        // the quest, this person has nothing to do with it now.
        if (!quest || !info || CQuestMgr::IsQuestDone(info->chState) || related.chState != info->chState)
            continue;
        const bool isLastStep = info->chState == quest->GetQRealStateCount();
        // With three states, a quest done at state 3 is Completable, one done at state 2 is Ready,
        // and one not done is Running at either.
        int kind = !info->bDone ? Running : isLastStep ? Completable : Ready;
        // A quest not yet taken replaces the kind found above, and is dropped unless it is really
        // on offer to this player.
        if (info->chState == eQuestNotActiveState) {
            if (CNpcInfoMgr::GetOffer(player, *quest) != eNpcTips_HaveQuest) continue;
            kind = quest->bIsFunctional ? Functional : Acceptable;
        }
        const std::int32_t type = LogicCommon::GetTaskTypeByID(related.nQuestId);
        quests[kind].push_back({LogicCommon::GetTaskTypeNameByType(type) + quest->wszName, related.nQuestId});
    }
    std::vector<Answer> all;
    for (std::vector<Answer>& kind : quests) {
        // Within a kind the lower type comes first; being stable, the sort leaves quests of one
        // type in the order the person has them.
        std::stable_sort(kind.begin(), kind.end(), [](const Answer& a, const Answer& b) {
            return LogicCommon::GetTaskTypeByID(a.questId) < LogicCommon::GetTaskTypeByID(b.questId);
        });
        all.insert(all.end(), kind.begin(), kind.end());
    }
    return all;
}

}  // namespace

WQ_NpcChatDialogData* WQ_NpcChatDialogData::GetInstance() {
    // Made on the first call and never deleted, so the handlers registered with its address stay
    // valid until the program ends.
    static auto* const m_instance = new WQ_NpcChatDialogData;
    return m_instance;
}

void WQ_NpcChatDialogData::RegisterMessages() {
    OnAnswer<&WQ_NpcChatDialogData::OnAckScript>(this);
    OnAnswer<&WQ_NpcChatDialogData::OnShowQuests>(this);
    OnAnswer<&WQ_NpcChatDialogData::OnDialogName>(this);
    // Another character starts with fresh values, assigned into the same object, since the message
    // handlers hold its address.
    CharacterChange::Add([] { *GetInstance() = {}; });
}

void WQ_NpcChatDialogData::TurnTo(std::int32_t nNpcID, std::int32_t nServerID) {
    // Comes before the new ids are stored, because CancelScript still looks at the old one.
    if (m_nServerID > 0 && m_nServerID != nServerID) CancelScript();
    m_nNpcId = nNpcID;
    m_nServerID = nServerID;
    m_strNpcName.clear();
    m_listSelectInfo.clear();
    m_nChangedQuest = 0;
    // Taken at the start of a talk and not again while it lasts, or heroes who joined halfway
    // would no longer count as new.
    if (!m_bTalking) m_heroes = HeroIds();
    m_bTalking = nServerID >= 0;
}

void WQ_NpcChatDialogData::SetNpc(std::int32_t nNpcID, std::int32_t nServerID) {
    constexpr double kMoment = 1;  // in which he answers; later the question may have been lost
    // A second tap on the same person within a second of the question is ignored, so the talk
    // doesn't start over.
    if (m_waited && *m_waited < kMoment && m_bTalking && m_nServerID == nServerID) return;
    TurnTo(nNpcID, nServerID);
    if (nServerID < 0) return;
    constexpr std::uint8_t kQuestNpc = 12;  // speaks first
    const SNpcInfo* npc = CNpcInfoMgr::Instance()->FindNpcInfo(nServerID);
    // A person of another type, or one not known here, has to be asked, and the wait begins.
    if (!npc || npc->byNpcType != kQuestNpc) {
        m_waited = 0;
        ReqScript(-1);
    }
    ReportGuide(m_nNpcId, 10);
}

// The name is set after TurnTo, which clears it.
void WQ_NpcChatDialogData::SetTalkNpc(std::int32_t nNpcID, std::int32_t nServerID) {
    TurnTo(nNpcID, nServerID);
    if (nNpcID < 0) return;
    m_strNpcName = CNpcTable::Instance()->GetNpcName(nNpcID);
    ReqScript(-1);
}

// -1 opens a talk, and otherwise nItem is the index of the answer; Next sends 0, just as the first
// answer does.
void WQ_NpcChatDialogData::ReqScript(int nItem) {
    constexpr std::int16_t kReward = 1;  // nobody offers others
    Send(MsgReqScript{static_cast<std::int16_t>(m_nServerID), static_cast<std::int8_t>(nItem), kReward});
}

// Heroes are presented only if a talk was really on, so cancelling twice doesn't do it twice. The
// changed quest is forgotten, as a talk broken off isn't taken up again.
void WQ_NpcChatDialogData::CancelScript() {
    if (m_nServerID >= 0) Send(MsgScriptCancel{});
    const bool hasTalked = std::exchange(m_bTalking, false);
    m_nChangedQuest = 0;
    CloseDialog();
    if (hasTalked) PresentNewcomers();
}

void WQ_NpcChatDialogData::PresentNewcomers() {
    // The new snapshot replaces the old one at once, so nobody is welcomed twice. With 7 and 9
    // before and 7, 9 and 12 now, 12 is welcomed; an empty snapshot gives nothing to compare with,
    // and nobody is.
    const std::vector<std::int64_t> before = std::exchange(m_heroes, HeroIds());
    auto* box = WQ_GeneralHeroInfoBoxLogic::GetInstance();
    if (before.empty() || !box) return;
    for (const CHero* hero : GameHeroMgr::GetInstance()->GetHeroList())
        if (std::ranges::find(before, hero->OnlyID()) == before.end()) box->Welcome(hero->HeroID());
}

void WQ_NpcChatDialogData::CloseDialog() {
    m_waited.reset();
    if (auto* window = WQ_NpcChatDialogLogic::GetInstance()) WindowTurns::Close(*window);
}

void WQ_NpcChatDialogData::Update(double seconds) {
    constexpr double kLongest = 5;
    // Time is added only while a question is open. In steps of half a second the dialog closes at
    // the eleventh, as exactly 5 is not yet too long.
    if (m_waited && (*m_waited += seconds) > kLongest) CloseDialog();
}

void WQ_NpcChatDialogData::SetCurSelItemIndex(std::size_t nIndex) {
    // While an answer is awaited another tap is dropped, so one question doesn't get two choices.
    if (nIndex >= m_listSelectInfo.size() || m_waited) return;
    ReportGuide(m_nNpcId, 20 + static_cast<int>(nIndex));
    m_waited = 0;
    // Quests are answered by their id, lines of a script, which have -1, by their index.
    if (const std::int32_t quest = m_listSelectInfo[nIndex].questId; quest != -1)
        Send(MsgScriptAckShowQuestDlg{static_cast<std::int16_t>(quest)});
    else
        ReqScript(static_cast<int>(nIndex));
}

void WQ_NpcChatDialogData::Next() {
    if (m_waited) return;
    m_waited = 0;
    ReqScript(0);
}

void WQ_NpcChatDialogData::OnAckScript(const MsgHeader&, const MsgAckScript& message) {
    // If the server speaks for somebody else now, the answers of the one before are dropped, or
    // the eNpcDialog case would show them again.
    if (std::exchange(m_nServerID, message.stNpcId) != message.stNpcId) m_listSelectInfo.clear();
    switch (message.byType) {
        case MsgAckScript::eNpcDialog:
            m_bShowHead = true;
            m_bShowNext = message.bShowNext;
            // Turns a span into a point in time: at 1000 with 30 to go, the end is 1030. 0 stands
            // for no limit.
            m_endTime = message.dwTime > 0 ? CServerTime::Instance()->GetNowTime() + message.dwTime : 0;
            Show(Kind::Text, message.szString, m_listSelectInfo);  // one can still answer as before
            break;
        case MsgAckScript::eAskQuestion:
        case MsgAckScript::eAskDialog:
            m_bShowHead = message.byType == MsgAckScript::eAskQuestion;
            ShowAnswers(message.szString);
            break;
        case MsgAckScript::eCloseDlg:
            CloseDialog();
            if (!std::exchange(m_bTalking, false)) break;
            // Has to come before TryTalkAgain, which may begin a new talk and with it a new
            // snapshot that already holds the newcomers.
            PresentNewcomers();
            TryTalkAgain();
            break;
    }
}

// The first word is what the person says, the others are the answers, where a repeated one is
// shown once. Without any answer nothing is shown, and a wait under way goes on until Update ends
// it.
void WQ_NpcChatDialogData::ShowAnswers(const std::string& line) {
    const CScriptWords2 words(line);
    if (words.GetWordCount() == 0) DebugCustom::LogError("npc choise count is 0");
    std::vector<Answer> answers;
    for (int i = 1; i < words.GetWordCount(); ++i) {
        const std::string text(words.GetWord(i));
        if (std::none_of(answers.begin(), answers.end(), [&](const Answer& a) { return a.text == text; }))
            answers.push_back({text});
    }
    if (answers.empty()) return;
    ReportGuide(m_nNpcId, 11);
    Show(Kind::Script, std::string(words.GetWord(0)), std::move(answers));
}

void WQ_NpcChatDialogData::Show(Kind kind, std::string text, std::vector<Answer> answers) {
    auto* window = WQ_NpcChatDialogLogic::GetInstance();
    // Ends the talk on the server too, instead of leaving it waiting for an answer that the player
    // can't give.
    if (IsBusy() || !window) return CancelScript();
    m_kind = kind;
    m_szText = std::move(text);
    m_listSelectInfo = std::move(answers);
    m_bTalking = true;
    m_waited.reset();
    // The state is complete by now. An open window draws it anew, and one that waits for its turn
    // needs nothing more, as it will find the latest state; otherwise it is put in line.
    if (window->IsShow())
        window->ShowDialog();
    else if (!WindowTurns::IsWaiting(*window))
        WindowTurns::Open(*window, {window, &WQ_NpcChatDialogLogic::ShowDialog});
}

void WQ_NpcChatDialogData::OnShowQuests(const MsgHeader&, const MsgScriptReqShowQuestDlg& message) {
    constexpr std::size_t kMost = 2, kMostRelated = 319;  // offered at once, and known of somebody
    if (!GameMain::m_GameMainPlayer) return;
    if (IsBusy()) return CancelScript();
    const SNpcInfo* npc = CNpcInfoMgr::Instance()->FindNpcInfo(message.stNpcId);
    if (!npc || npc->vectorRelateQuestInfo.size() > kMostRelated) return;
    m_nServerID = message.stNpcId;
    CharVar::Instance()->SetNeedRefTaskList(*GameMain::m_GameMainPlayer);
    std::vector<Answer> quests = QuestsOf(*npc);
    // A choice needs at least two. A single quest is answered for the player at once, and -1 tells
    // the server that there is none.
    if (quests.size() < 2) {
        const std::int32_t only = quests.empty() ? -1 : quests[0].questId;
        if (IsRunning(only)) {  // there is nothing to say yet
            m_bTalking = false;
            return CloseDialog();
        }
        return Send(MsgScriptAckShowQuestDlg{static_cast<std::int16_t>(only)});
    }
    // The order of QuestsOf decides who stays: with one quest to hand in and three to take, the
    // first and one of the others are offered.
    quests.resize(std::min(quests.size(), kMost));
    m_bShowHead = true;
    Show(Kind::Quests, message.szInfo, std::move(quests));
}

// The name given by the server holds until TurnTo clears it.
void WQ_NpcChatDialogData::OnDialogName(const MsgHeader&, const MsgSetDialogName& message) {
    m_strNpcName = message.szName;
    if (auto* window = WQ_NpcChatDialogLogic::GetInstance(); window && window->IsShow()) window->Refresh();
}

void WQ_NpcChatDialogData::OnQuestChanged(std::int32_t nQuestID) {
    // Remembers the latest change during a talk, for TryTalkAgain to look at when the server
    // closes it.
    if (m_bTalking) m_nChangedQuest = nQuestID;
}

void WQ_NpcChatDialogData::TryTalkAgain() {
    const CNpcInfoMgr& people = *CNpcInfoMgr::Instance();
    if (BattleState::IsUnderWay) return;
    // Taken out before the other checks, so one change leads to one further talk at most. In a
    // battle the return above leaves it in place.
    const std::int32_t changed = std::exchange(m_nChangedQuest, 0);
    if (changed == 0 || !GameMain::m_GameMainPlayer || m_nNpcId < 0) return;
    CharVar::Instance()->SetNeedRefTaskList(*GameMain::m_GameMainPlayer);
    const eNPCTipsType mark = people.UpdateNpcTipsType(m_nServerID);
    // Who has just been sent somewhere, or sees a film, isn't kept with other errands.
    const bool hasTime = GameMain::m_GameMainPlayer->GetCharVar(changed) <= 0 &&
                         !GameSceneAnimationMgr::Instance()->HasEnding(changed);
    // A quest that can be handed in takes up the talk again in any case; a new one does so only if
    // the player has time and the person really has a next quest.
    if (mark == eNpcTips_QuestDone ||
        (mark == eNpcTips_HaveQuest && hasTime && people.GetNpcNextQuest(m_nServerID)))
        SetNpc(m_nNpcId, m_nServerID);
}

// The name set for this talk goes first, then that of the person in the world, and last the one in
// the table.
std::string WQ_NpcChatDialogData::GetNpcName() const {
    if (!m_strNpcName.empty()) return m_strNpcName;
    const SNpcInfo* npc = CNpcInfoMgr::Instance()->FindNpcInfo(m_nServerID);
    return npc ? npc->strName : CNpcTable::Instance()->GetNpcName(m_nNpcId);
}

std::int64_t WQ_NpcChatDialogData::GetTimeLeft() const {
    // Asks for the kind because m_endTime may be left over from an earlier text. Time that has run
    // out gives 0 and not a negative number: an end of 1030 at 1035 is 0.
    return m_kind == Kind::Text && m_endTime > 0
               ? std::max<std::int64_t>(m_endTime - CServerTime::Instance()->GetNowTime(), 0)
               : 0;
}

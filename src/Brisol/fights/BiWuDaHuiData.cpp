/*
 * Keeps one shared copy of what the server last sent about the arena: rank and points, the
 * opponents, the best players and the fight log. OpenUIToRequestData asks for the best and the
 * log, and the private handlers fill the lists when answers come and ask for a redraw. The
 * opponents' places live in the player's features and their records in m_lstEnemies; GetEnemy
 * joins the two by id. Used fights and refreshes are read from the character's variables and not
 * stored here. The time rules rest on InWeek.
 */
#include "Brisol/fights/BiWuDaHuiData.h"

#include "Brisol/config/SystemCommon.h"
#include "Brisol/items/GeneralGetItemTipsBoxLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/RankingMessages.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/CServerTime.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/ArenaTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

constexpr eString_client_EnumType kText_NoRefresh{1535}, kText_Error{1536};

constexpr std::int64_t kDay = ConvertDataTimeHelper::kDay;

/// Seconds since a Sunday began, on the server's calendar.
std::int64_t InWeek() {
    // Day 0 is that Thursday, so day 3 is the Sunday. The remainder after whole weeks is 0 at
    // midnight on Sunday and 90000 on Monday at 01:00.
    constexpr std::int64_t kFirstSunday = 3;  // 1970 began with a Thursday
    return (CServerTime::Instance()->GetNowTime() - ConvertDataTimeHelper::Midnight(kFirstSunday)) %
           (7 * kDay);
}
/// The season's results are reckoned.
bool IsBffseason() {
    const SystemCommon& rules = *SystemCommon::Instance();
    // Whole hours since Sunday began: Monday at 01:30 is hour 25. The end hour itself is already
    // outside.
    const std::int64_t hour = InWeek() / 3600;
    return hour >= rules.nBffseasonStartHour && hour < rules.nBffseasonEndHour;
}
/// The day's results are.
bool IsSettling() {
    // Ten minutes every evening, from 22:00:00 through 22:09:59.
    constexpr std::int64_t kFrom = 22 * 3600, kLasts = 600;
    const std::int64_t inDay = InWeek() % kDay;
    return inDay >= kFrom && inDay < kFrom + kLasts;
}

}  // namespace

BiWuDaHuiData::BiWuDaHuiData() = default;

BiWuDaHuiData* BiWuDaHuiData::Instance() {
    // Made on first use and not deleted, so the handlers bound to it keep a valid pointer.
    static auto* const s_instance = new BiWuDaHuiData;
    return s_instance;
}

void BiWuDaHuiData::RegisterMessages() {
    // Overwrites the object in place, so the handlers below stay bound to it. It also resets the
    // time of the last request, which lets the next character ask at once.
    CharacterChange::Add([] { *Instance() = BiWuDaHuiData(); });
    OnAnswer<&BiWuDaHuiData::OnRefresh>(Instance());
    OnAnswer<&BiWuDaHuiData::OnTopData>(Instance());
    OnAnswer<&BiWuDaHuiData::OnLog>(Instance());
    OnAnswer<&BiWuDaHuiData::OnYesterDayRank>(Instance());
}

std::string BiWuDaHuiData::GetCharName(const std::string& szCharName) {
    // Without a dot, find gives npos, and npos + 1 wraps round to 0. The first dot decides: 12.A.B
    // becomes A.B.
    return szCharName.substr(szCharName.find('.') + 1);  // the whole name where there is none
}

const SBiWuDaHuiClientData* BiWuDaHuiData::Find(std::int64_t n64CharacterID) const {
    // For someone in both lists, the record among the opponents wins. The pointer leads into a
    // vector, so it mustn't be kept past the next answer that refills the list.
    for (const auto* list : {&m_lstEnemies, &m_lstRankData})
        for (const SBiWuDaHuiClientData& one : *list)
            if (one.n64CharacterID == n64CharacterID) return &one;
    return nullptr;
}

BiWuDaHuiData::Enemy BiWuDaHuiData::GetEnemy(std::size_t nIndex) const {
    const SBwdhEnemyCfg& cfg = GameMain::m_GameMainPlayer->Features().sBwdhEnemy.sEnemy.at(nIndex);
    // A place counts when it has a positive id and a record with the same id. Otherwise the result
    // is empty altogether, its cfg included.
    for (const SBiWuDaHuiClientData& enemy : m_lstEnemies)
        if (cfg.n64CharacterID > 0 && enemy.n64CharacterID == cfg.n64CharacterID) return {cfg, enemy};
    return {};
}

void BiWuDaHuiData::OpenUIToRequestData() {
    constexpr std::int64_t kPause = 300;
    const std::int64_t now = CServerTime::Instance()->GetNowTime();
    // Asked at 1000, it asks again from 1300 on. A time of 0 means not asked yet and passes.
    if (m_nLastRefreshTime > 0 && now < m_nLastRefreshTime + kPause) return;
    m_nLastRefreshTime = now;
    Send(Msg_C_S_Req_BiWuDaHui_Top{});
    Send(Msg_C_S_Req_BiWuDaHui_Log{});
}

std::int32_t BiWuDaHuiData::FightsUsed() {
    return GameMain::m_GameMainPlayer->GetCharVar(SystemCommon::Instance()->nBiWuDaHui_TaskID);
}
std::int32_t BiWuDaHuiData::RefreshesUsed() {
    return GameMain::m_GameMainPlayer->GetCharVar(SystemCommon::Instance()->nBiWuDaHui_EnemyTaskID);
}
const CBwdh_FightRewardPair* BiWuDaHuiData::NextFight() {
    // The rows are numbered by fight, from 1: after three fights used, row 4 has the price of the
    // next.
    return CBwdh_FightRewardTable::Instance()->GetBwdh_FightRewardPair(FightsUsed() + 1);
}

bool BiWuDaHuiData::CheckFight() {
    const bool isSpent = FightsUsed() >= CBwdh_FightRewardTable::Instance()->GetMax();
    if (!IsBffseason() && !IsSettling() && !isSpent) return CheckPrice();
    // Several reasons may hold at once. The season's reckoning is named first, then the day's, and
    // the spent fights when neither is going on.
    MessageTipsLogic::Tip(IsBffseason()  ? eEnumType_BiWuDaHui_Tips5
                          : IsSettling() ? eEnumType_BiWuDaHui_Tips4
                                         : eEnumType_BiWuDaHui_Tips6);
    return false;
}

bool BiWuDaHuiData::CheckPrice() {
    const CBwdh_FightRewardPair* next = NextFight();
    // No row means no price, so this passes when the fights are used up. CheckFight tests their
    // number before it comes here.
    if (!next || GameMain::m_GameMainPlayer->GetAllSliver() >= next->m_nNeedSilver) return true;
    LogicCommon::NotSilverTip();
    return false;
}

std::int64_t BiWuDaHuiData::WeekLeft() {
    constexpr std::int64_t kEnd = 22 * 3600;
    const std::int64_t now = InWeek();
    // On Sunday it counts down to 22:00 and then stays at 0. From Monday on it aims at the next
    // Sunday: Monday at 00:00 gives 6 days and 22 hours.
    return now < kDay ? std::max<std::int64_t>(kEnd - now, 0) : kEnd + 7 * kDay - now;
}

bool BiWuDaHuiData::Check_YesterDay() const {
    return !m_isYesterdayEmpty && GameMain::m_GameMainPlayer->GetCharVar(
                                      SystemCommon::Instance()->nBiWuDaHui_ClaimRewardTaskIDTaskID) < 1;
}

void BiWuDaHuiData::OnRefresh(const MsgHeader&, const Msg_S_C_Ack_BiWuDaHui_Refresh& message) {
    using Answer = Msg_S_C_Ack_BiWuDaHui_Refresh;
    if (!GameMain::m_GameMainPlayer) return;
    UIUpdate::NeedUpdateUI();
    // This refusal has a text of its own, so it is picked out before the general test. Either way
    // the old opponents stay.
    if (message.byResult == Answer::emRE_NotCount) return MessageTipsLogic::Tip(kText_NoRefresh);
    if (message.byResult > Answer::emRE_Success) return MessageTipsLogic::Tip(eEnumType_Fail);
    m_nPoints = message.nMyPoints;
    m_nRank = message.nMyRank;
    m_byType = message.byType;
    // The places and the records below are replaced together, since GetEnemy matches one against
    // the other by id.
    GameMain::m_GameMainPlayer->Features().sBwdhEnemy = message.sBwdhEnemy;
    m_lstEnemies.assign(message.stData.begin(), message.stData.end());
}

void BiWuDaHuiData::OnTopData(const MsgHeader&, const Msg_S_C_Ack_BiWuDaHui_TopData& message) {
    using Answer = Msg_S_C_Ack_BiWuDaHui_TopData;
    UIUpdate::NeedUpdateUI();
    if (message.byResult == Answer::emRE_Other) MessageTipsLogic::Tip(kText_Error);
    // Other results leave the old list standing.
    if (message.byResult != Answer::emRE_Refresh) return;
    m_lstRankData.clear();
    // Entries without a rank are skipped, and of several with the same rank the first one stays.
    for (const SBiWuDaHuiClientData& one : message.stData)
        if (one.nRank > 0 &&
            std::none_of(m_lstRankData.begin(), m_lstRankData.end(),
                         [&one](const SBiWuDaHuiClientData& other) { return other.nRank == one.nRank; }))
            m_lstRankData.push_back(one);
}

void BiWuDaHuiData::OnLog(const MsgHeader&, const Msg_S_C_Ack_BiWuDaHui_Log& message) {
    m_lstLog.clear();
    // Read from the back to put the newest first. Entries with an empty name are unused places and
    // are left out.
    for (auto log = message.stData.rbegin(); log != message.stData.rend(); ++log)
        if (!std::string(log->charName).empty()) m_lstLog.push_back(*log);
    UIUpdate::NeedUpdateUI();
}

void BiWuDaHuiData::OnYesterDayRank(const MsgHeader&, const Msg_S_C_Ack_BiWuDaHui_YesterDayRank& message) {
    using Answer = Msg_S_C_Ack_BiWuDaHui_YesterDayRank;
    UIUpdate::NeedUpdateUI();
    switch (message.byResult) {
        case Answer::emRE_Success:
            break;
        case Answer::emRE_NotCount:
            return MessageTipsLogic::Tip(eEnumType_BiWuDaHui_Tips1);
        case Answer::emRE_Fail:
            // Remembered so that Check_YesterDay stops offering the reward. It holds until a
            // change of character resets the object.
            m_isYesterdayEmpty = true;
            return MessageTipsLogic::Tip(eEnumType_BiWuDaHui_Tips2);
        case Answer::emRE_NotTime:
            return MessageTipsLogic::Tip(eEnumType_BiWuDaHui_Tips3);
        default:
            return MessageTipsLogic::Tip(eEnumType_Fail);
    }
    // This answer names the two lists the other way round than the table.
    const CBiWuDaHuiPair* row =
        CBiWuDaHuiTable::Instance()->GetBiWuDaHuiPair(message.nType == 0 ? 1 : 0, message.nRank);
    auto* box = GeneralGetItemTipsBoxLogic::GetInstance();
    if (!row || !box) return;
    for (const auto& [id, count] : row->m_lstShowItem)
        // Yuanbao has a tip of its own.
        if (id != kSilverItem && count > 0) box->AddGetItem(id, static_cast<std::uint32_t>(count));
}

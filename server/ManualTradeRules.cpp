/*
 * Takes manuals from the player in three ways: for a certain other manual, for the points of a
 * bounty, or for points by the piece. Conversion and bounties share one path: Fitting compares the
 * six offered ids with the needs, TakeManuals takes them only if all are there, and then the
 * reward follows. The bounties lie in the player's record; they are drawn afresh when they are
 * shown on another day than they were drawn, or on request. Each request gets an answer, with the
 * reason if it is refused.
 */
#include <algorithm>
#include <set>

#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/tables/MartialCheatsTables.h"
#include "Brisol/tables/MartialExchangeTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/SharedEnums.h"
#include "platform/DrawByWeight.h"
#include "server/Game.h"

// Manuals that are given for others, for bounties, or by weight.

namespace {

using Manual = CMartialCheatsPair;
using Type = SNeedMiji::ENeedMijiType;

// Searches by the item's id. The table's own key is another number, which Convert looks up with
// Find.
const Manual* FindManual(Player& player, int itemId) {
    return player.game.Table<CMartialCheatsTable>().FindIf(
        [itemId](const Manual& row) { return row.m_nItemId == itemId; });
}

bool IsWanted(const Manual& manual, const SNeedMiji& need) {
    const int kind = manual.m_nChildTyp, wanted = need.stIDorCat;
    if (need.eNeedMijiType == Type::eType_MijiID) return manual.m_nItemId == wanted;
    // The quality must be equal; a higher one doesn't do. A wanted 10 accepts kinds up to 3, 11
    // accepts 4 and 5, and 12 accepts 6; besides, a number always accepts the kind that equals it.
    return manual.m_nSkillQuality == need.stRank &&
           (kind == wanted || (wanted == 10 && kind <= 3) || (wanted == 11 && (kind == 4 || kind == 5)) ||
            (wanted == 12 && kind == 6));
}

/// The manuals, if they are what is asked for, one for each need.
std::optional<ItemCounts> Fitting(Player& player, const std::vector<SNeedMiji>& needs,
                                  const std::array<std::uint16_t, 6>& items) {
    ItemCounts given;
    // Goes place by place: the first item answers the first need, and places beyond the needs must
    // be zero. With two needs that A meets, the list A, A, 0, 0, 0, 0 gives a count of 2 for A,
    // while A, 0, A, 0, 0, 0 is refused.
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (i >= needs.size()) {
            if (items[i] != 0) return std::nullopt;
            continue;
        }
        const Manual* manual = FindManual(player, items[i]);
        if (!manual || !IsWanted(*manual, needs[i])) return std::nullopt;
        ++given[items[i]];
    }
    // The loop sees just as many needs as the request has places. If the row asks for more, it
    // can't be met, even when the first six fit.
    return needs.size() > items.size() ? std::nullopt : std::optional(given);
}

/// False, and nothing changes, when there are fewer. Locked ones stay.
bool TakeManuals(Player& player, const ItemCounts& manuals) {
    // The shares are noted first and taken at the end, or a lack in the last manual would leave
    // the earlier ones gone. For three of a kind in stacks of 2 and 5, the shares are 2 and 1.
    std::vector<std::pair<SCharItem*, int>> shares;
    for (const auto& [id, count] : manuals) {
        std::int64_t left = count;
        for (SCharItem& item : player.bag) {
            if (left == 0) break;
            if (item.itembaseinfo.ustItemID != id || item.IsNull() || item.storageinfo.bIsLocked) continue;
            shares.emplace_back(
                &item, static_cast<int>(std::min<std::int64_t>(left, item.itembaseinfo.ustItemCount)));
            left -= shares.back().second;
        }
        if (left > 0) return false;
    }
    for (const auto& [item, count] : shares) player.TakeFrom(*item, count);
    return true;
}

void Convert(Player& player, const Msg_C_S_Req_Tovu_Convert_Miji& request) {
    using Answer = Msg_S_C_Ack_Tovu_Convert_Miji;
    const auto answer = [&](Answer::emResult result) {
        player.Send(Answer{result, request.ustID, request.ustMijiID, request.aryItemID});
    };
    const CMartialConvertPair* row = player.game.Table<CMartialConvertTable>().Find(request.ustID);
    if (!row) return answer(Answer::e_Convert_IncorrectCfg);
    const Manual* wanted = player.game.Table<CMartialCheatsTable>().Find(row->m_nMijiId);
    // The client names the manual it expects. If that isn't the row's, nothing is taken, so nobody
    // pays for another one than he asked for.
    if (!wanted || request.ustMijiID != row->m_nMijiId) return answer(Answer::e_Convert_IncorrectMijiId);
    // The variable named by the row holds how often this was done. With a limit of 0 it is neither
    // compared nor raised.
    const int done = player.Variable(row->m_nQuestId);
    if (row->m_nMaxNum > 0 && done >= row->m_nMaxNum) return answer(Answer::e_Convert_AlradyMaxNum);
    const auto given = Fitting(player, row->m_lstNeedMiji, request.aryItemID);
    if (!given) return answer(Answer::e_Convert_ErrorMartial);
    if (!TakeManuals(player, *given)) return answer(Answer::e_Convert_MartialNotEnough);
    // Comes after the taking, so that a place freed by the old manuals can hold the new one. If
    // that isn't enough, they are given back and the count stays as it was.
    if (!player.Give(wanted->m_nItemId)) {
        player.Give(*given, false);
        player.Tell("背包满了。");
        return answer(Answer::e_Convert_Faid);
    }
    if (row->m_nMaxNum > 0) player.SetVariable(row->m_nQuestId, done + 1);
    answer(Answer::e_Convert_Succeed);
}

// Bounties: six at a time, others each day.

MijiOfferRewardTaskLog& Bounties(Player& player) {
    return player.record.otherdataclient_9.m_sMijiOfferRewardTaskLog;
}

void DrawBounties(Player& player) {
    MijiOfferRewardTaskLog& log = Bounties(player);
    std::vector<const CMartialOfferRewardTask_wqPair*> rows =
        player.game.Table<CMartialOfferRewardTask_wqTable>().FindAll([](const auto&) { return true; });
    // Sets the daily count to zero as well; ResetBounties has to put it back.
    log = {player.game.Now(), 0, {}};
    for (OfferRewardTask& task : log.stOfferRewardTask) {
        // A drawn row leaves the list, so no bounty comes twice; the list holds pointers, and the
        // table itself stays whole. With fewer rows than places, the rest stay empty.
        const auto drawn = DrawByWeight(player.game.random, rows, &CMartialOfferRewardTask_wqPair::m_nWeight);
        if (drawn == rows.end()) break;
        task.ustOfferID = static_cast<std::uint16_t>((*drawn)->m_nID);
        rows.erase(drawn);
    }
}
// Compares days, not spans of 24 hours: what was drawn just before midnight is old just after it.
bool AreOfToday(const Player& player, const MijiOfferRewardTaskLog& log) {
    return ConvertDataTimeHelper::DayOf(log.nLastResetTime) == player.game.Today();
}
void ShowBounties(Player& player) {
    if (!AreOfToday(player, Bounties(player))) DrawBounties(player);
    player.Send(Msg_S_C_Ack_Tovu_Miji_OfferReward_Log{Bounties(player)});
}

/// The next day's are free, others cost silver.
void ResetBounties(Player& player, const Msg_C_S_Req_Tovu_Miji_OfferReward_Reset& request) {
    using Answer = Msg_S_C_Ack_Tovu_Miji_OfferReward_Reset;
    constexpr int kPrice = 20;
    // Refers to the record itself, so the answer at the end shows the new bounties, though log was
    // named before the drawing.
    const MijiOfferRewardTaskLog& log = Bounties(player);
    // Read before DrawBounties clears it. After two changes today this one becomes number 3; on a
    // new day it becomes number 1, even if it is free.
    const int times = AreOfToday(player, log) ? log.ustResetCountDaily : 0;
    // The free change is refused while the bounties are of today. One that pays goes through on
    // any day.
    if (request.bTimeEnd && AreOfToday(player, log)) return player.Send(Answer{Answer::e_Colddown, log});
    if (!request.bTimeEnd && !player.Take(kSilverItem, kPrice))
        return player.Send(Answer{Answer::e_SilverNotEnough, log});
    DrawBounties(player);
    Bounties(player).ustResetCountDaily = static_cast<std::uint16_t>(times + 1);
    player.Send(Answer{Answer::e_Succeed, log});
}

void HandIn(Player& player, const Msg_C_S_Req_Tovu_Miji_OfferReward_Exchange& request) {
    using Answer = Msg_S_C_Ack_Tovu_Miji_OfferReward_Exchange;
    auto& tasks = Bounties(player).stOfferRewardTask;
    // Looks at the bounties when it is called, so the success at the end carries the raised count.
    const auto answer = [&](Answer::emResult result, int points = 0) {
        player.Send(Answer{result, request.ustID, points, request.aryItemID, Bounties(player)});
    };
    // Empty places are left out, so an id of 0 can't match one of them.
    const auto task = std::find_if(tasks.begin(), tasks.end(), [&request](const OfferRewardTask& one) {
        return !one.IsNull() && one.ustOfferID == request.ustID;
    });
    if (task == tasks.end()) return answer(Answer::emRE_LogNotFound);
    const auto* row = player.game.Table<CMartialOfferRewardTask_wqTable>().Find(request.ustID);
    if (!row) return answer(Answer::emRE_IncorrectCfg);
    if (row->m_nMaxNum > 0 && task->ustExchangeCount >= row->m_nMaxNum)
        return answer(Answer::emRE_AlradyMaxNum);
    const auto given = Fitting(player, row->m_lstNeedMiji, request.aryItemID);
    if (!given) return answer(Answer::emRE_ErrorMartial);
    // The last step that can fail. After it the bounty counts one more and the points follow, so
    // neither happens without the manuals.
    if (!TakeManuals(player, *given)) return answer(Answer::emRE_MartialNotEnough);
    ++task->ustExchangeCount;
    player.Give(kWuShiPointItem, row->m_nWuShiPoint, false);
    answer(Answer::emRE_Success, row->m_nWuShiPoint);
}

// One piece of each place that is named. What has left the bag since is passed over.
void Recycle(Player& player, const Msg_C_S_Req_Tovu_Miji_Recycle& request) {
    using Answer = Msg_S_C_Ack_Tovu_Miji_Recycle;
    // A set, so that a piece named twice is taken and paid once.
    std::set<std::int64_t> ids(request.lstItemOnlyID.begin(), request.lstItemOnlyID.end());
    std::erase_if(ids, [&player](std::int64_t id) { return id == 0 || !player.FindItem(id); });
    int points = 0;
    for (const std::int64_t id : ids) {
        // One piece that is locked or has no row refuses the whole request. That's why this loop
        // only adds up, and the taking waits for the next one.
        const auto* row =
            player.game.Table<CMartialRecycle_wqTable>().Find(player.FindItem(id)->itembaseinfo.ustItemID);
        if (!row || player.FindItem(id)->storageinfo.bIsLocked)
            return player.Send(Answer{Answer::emRE_Fail, 0, request.lstItemOnlyID});
        points += row->m_nWuShiPoint;
    }
    if (ids.empty()) return player.Send(Answer{Answer::emRE_Fail, 0, request.lstItemOnlyID});
    for (const std::int64_t id : ids) player.TakeFrom(*player.FindItem(id), 1);
    player.Give(kWuShiPointItem, points, false);
    player.Send(Answer{Answer::emRE_Success, points, request.lstItemOnlyID});
}

// Who buys manuals also knows who looks for some. The windows show all of them, beginning with one that is
// open.

void ShowBounty(Player& player, int) {
    // Has to come before the search, since the drawing replaces the tasks that are looked at.
    if (!AreOfToday(player, Bounties(player))) ShowBounties(player);  // midnight has passed since they came
    const auto& tasks = Bounties(player).stOfferRewardTask;
    const auto open = std::ranges::find_if(tasks, [&player](const OfferRewardTask& task) {
        const auto* row = player.game.Table<CMartialOfferRewardTask_wqTable>().Find(task.ustOfferID);
        return row && (row->m_nMaxNum == 0 || task.ustExchangeCount < row->m_nMaxNum);
    });
    // Counted from 0. When none is open, the first one is shown.
    const auto shown = open == tasks.end() ? 0 : static_cast<std::int32_t>(open - tasks.begin());
    player.Send(MsgOpenUI{Tovu_OpenClientUI::emWQOpenUI_MijiOfferReward, shown});
}
void ShowConversion(Player& player, int) {
    // Opens with the first row of the table, which therefore must not be empty.
    player.Send(MsgOpenUI{Tovu_OpenClientUI::emWQOpenUI_MijiConvert,
                          player.game.Table<CMartialConvertTable>().Rows().front().m_nID});
}

const Rules kManualTrade("ManualTrade", [](Game& game) {
    game.OnEnter(ShowBounties);
    game.OnRequest(Convert);
    game.OnRequest(ResetBounties);
    game.OnRequest(HandIn);
    game.OnRequest(Recycle);
    game.OnTalk("Bounty", ShowBounty);
    game.OnTalk("Convert", ShowConversion);
});

}  // namespace

/*
 * Keeps a plate of prizes in each player's record and draws from it for silver or tickets. A new
 * player's plate is filled at once; later a reset fills it anew, for silver or when its time has
 * come. A draw picks a cell by weight and gives its prize, which stays on the plate and can be hit
 * again. The same log holds the cells, the counts behind the guarantees and the time of the last
 * filling, and both answers carry it to the client.
 */
#include "Brisol/config/Cfg_Data.h"
#include "Brisol/home/CLotteryItem_wqTable.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Offers.h"

namespace {

using Answer = Msg_S_C_Ack_Tovu_Lottery_Item;

Lottery_Log& LogOf(Player& player) {
    return player.record.otherdataclient_9.m_sLotteryLog;
}
const CLotteryItem_wqPair* PrizeAt(Player& player, std::size_t cell) {
    return player.game.Table<CLotteryItem_wqTable>().Find(LogOf(player).ustLotteryID[cell]);
}

/// Something of every rank, and what chance adds.
void Fill(Player& player) {
    auto& cells = LogOf(player).ustLotteryID;
    std::vector<std::uint16_t> chosen;
    const auto& prizes = player.game.Table<CLotteryItem_wqTable>().Rows();
    const auto add = [&](std::size_t count, auto holds) {
        for (const CLotteryItem_wqPair* prize : DrawRows(player.game, prizes, count, holds))
            chosen.push_back(static_cast<std::uint16_t>(prize->m_nID));
    };
    for (int rank = 4; rank > 0; --rank)
        add(1, [rank](const CLotteryItem_wqPair& prize) { return prize.m_nRank == rank; });
    // Reads the list that the loop above has built, so it has to come after it: with four ranks
    // found, a plate of n cells gets up to n - 4 more, none of them twice.
    add(cells.size() - chosen.size(), [&chosen](const CLotteryItem_wqPair& prize) {
        return std::find(chosen.begin(), chosen.end(), prize.m_nID) == chosen.end();
    });
    cells = {};
    // The ranks were drawn in order, so they are dealt out at random; otherwise rank 4 would lie
    // in the first cell. Too few prizes leave zeros at the end and not in front, so Draw can judge
    // the plate by cell 0.
    for (std::uint16_t& cell : cells) {
        if (chosen.empty()) break;
        const auto at = chosen.begin() + player.game.random.Int(0, static_cast<int>(chosen.size()));
        cell = *at;
        chosen.erase(at);
    }
    LogOf(player).nResetTime = player.game.Now();
}

void Reset(Player& player, const Msg_C_S_Req_Tovu_Lottery_Reset& request) {
    using Change = Msg_S_C_Ack_Tovu_Lottery_Reset;
    const Cfg_Data& rules = *Cfg_Data::Instance();
    // The span counts from the last filling, paid or free, since Fill sets nResetTime in both
    // cases.
    const bool isDue = player.game.Now() >= LogOf(player).nResetTime + rules.m_uiLotteryResetSpanTime;
    // Paying works at any time. A free request that comes too early still gets e_Succeed, with the
    // plate as it was.
    auto result = Change::e_Succeed;
    if (!request.bTimeEnd && !player.Take(kSilverItem, rules.m_uiLotteryResetItemsPrice))
        result = Change::e_NoSilver;
    else if (!request.bTimeEnd || isDue)  // who asks too early hasn't heard of the last change
        Fill(player);
    player.Send(Change{result, LogOf(player)});
}

/// The cell that is hit. After so many draws without a prize of a rank, the next one is of that rank.
std::size_t DrawCell(Player& player) {
    auto& counts = LogOf(player).ustLotteryNum;
    int least = 1;
    // With a guarantee of 10 for rank 3 and nine draws without it, 9 + 1 >= 10, so this draw must
    // bring rank 3 or above. If several are due, the highest decides and serves the lower ones
    // too.
    for (const auto& [rank, most] : Cfg_Data::Instance()->m_mapLotteryGuarantee)
        if (counts[static_cast<std::size_t>(rank - 1)] + 1 >= most) least = std::max(least, rank);
    std::vector<std::pair<std::size_t, int>> cells;  // and their weights
    // Each round without a match lowers the demand by one. It ends only if some cell holds a
    // prize, which Draw checks before it calls.
    for (; cells.empty(); --least)                   // the plate may lack the rank
        for (std::size_t cell = 0; cell < LogOf(player).ustLotteryID.size(); ++cell)
            if (const CLotteryItem_wqPair* prize = PrizeAt(player, cell); prize && prize->m_nRank >= least)
                cells.emplace_back(cell, prize->m_nWeight);
    const auto at = DrawByWeight(player.game.random, cells, &std::pair<std::size_t, int>::second);
    // A prize of rank 3 clears the counts of ranks 1 to 3 and adds one to that of rank 4.
    for (int rank = 1; rank <= std::ssize(counts); ++rank) {
        auto& count = counts[static_cast<std::size_t>(rank - 1)];
        count = PrizeAt(player, at->first)->m_nRank >= rank ? std::uint16_t{0}
                                                            : static_cast<std::uint16_t>(count + 1);
    }
    return at->first;
}

void Draw(Player& player, const Msg_C_S_Req_Tovu_Lottery_Item& request) {
    const Cfg_Data& rules = *Cfg_Data::Instance();
    const std::uint16_t num = request.ustLotteryNum;
    const int coin = request.bUseTicket ? kLotteryTicketItem : kSilverItem;
    const std::int64_t price = request.bUseTicket ? rules.GetLotteryTicket(num, request.bRepeat)
                                                  : rules.GetLotteryPrice(num, request.bRepeat);
    Answer answer{.ustResult = Answer::e_Succeed, .ustLotteryNum = num, .bRepeat = request.bRepeat};
    // The price is taken last, after the other checks, so a refused request costs nothing. A price
    // below 1 means that this number of draws isn't for sale. The limit on num keeps i inside
    // ucLotteryIndex.
    if (num < 1 || price < 1)
        answer.ustResult = Answer::e_NoNumCfg;
    else if (num > answer.ucLotteryIndex.size())
        answer.ustResult = Answer::e_NumTooMuch;
    else if (!PrizeAt(player, 0))
        answer.ustResult = Answer::e_Faid;
    else if (player.FreePlaces() < num)
        answer.ustResult = Answer::e_BagFull;
    else if (!player.Take(coin, price))
        answer.ustResult = request.bUseTicket ? Answer::e_NoTicket : Answer::e_NoSilver;
    for (std::size_t i = 0; answer.ustResult == Answer::e_Succeed && i < num; ++i) {
        // One by one, since each draw changes the counts that the next one looks at.
        const std::size_t cell = DrawCell(player);
        const CLotteryItem_wqPair& prize = *PrizeAt(player, cell);
        player.Give(prize.m_nItemID, prize.m_nItemNum, false);
        answer.ucLotteryIndex[i] = static_cast<std::uint8_t>(cell);
        answer.stItems.emplace_back().itembaseinfo = {
            .ustItemID = static_cast<std::uint16_t>(prize.m_nItemID),
            .nOnlyInt = player.game.NewId(),
            .ustItemCount = static_cast<std::uint16_t>(prize.m_nItemNum)};
    }
    answer.ucItemCnt = static_cast<std::uint8_t>(answer.stItems.size());
    // Copied after the draws, so the client gets the new counts.
    answer.stLog = LogOf(player);
    player.Send(answer);
}

const Rules kLottery("Lottery", [](Game& game) {
    game.OnNewPlayer(Fill);
    game.OnRequest(Reset);
    game.OnRequest(Draw);
});

}  // namespace

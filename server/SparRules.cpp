#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/NpcTables.h"
#include "server/Battles.h"
#include "server/Game.h"
#include "server/Mails.h"
#include "server/Maps.h"
#include "server/Quests.h"

namespace {

/// The match whose prize has not been drawn yet, or 0.
std::int32_t& OpenPrize(Player& player) {
    return player.Kept<std::int32_t>("sparring");
}

void Spar(Player& player, int npcId) {
    const CNpcQieCuoPair* match = player.game.Table<CNpcQieCuoTable>().FindIf(
        [npcId](const CNpcQieCuoPair& row) { return row.m_nNpcID == npcId; });
    // People of the world hold back: the monster of their name is weaker than they are.
    const CMonsterPair* opponent =
        match ? player.game.Table<CMonsterTable>().FindIf(
                    [match](const CMonsterPair& row) { return row.m_strMonsterName == match->m_strNpcName; })
              : nullptr;
    if (!opponent) return;
    // A victory a day over each of them, or as many as a quest asks for.
    std::int64_t& beaten = player.Kept<KeptMap<std::int32_t, std::int64_t>>("sparred")[match->m_nID];
    if (beaten == player.game.Today() && !IsWantedByQuests(player, "Spar", match->m_nID))
        return player.Tell("今天比过了，明天再来。");
    Prize prize;
    prize.sparring = match->m_nID;
    if (!FightMonsters(player, {.nMapID = CurrentMap(player), .nNpcID = npcId}, {opponent->m_nMonsterID},
                       prize))
        return;
    beaten = player.game.Today();
    OpenPrize(player) = match->m_nID;
    CountForQuests(player, "Spar", match->m_nID);
}

/// One of the things that the last match is for; 0 when there is none to be had.
std::uint16_t GivePrize(Player& player) {
    const CNpcQieCuoPair* match =
        player.game.Table<CNpcQieCuoTable>().Find(std::exchange(OpenPrize(player), 0));
    if (!match || match->m_lstShowItemIDs.empty()) return 0;
    const int drawn = player.game.random.Int(0, static_cast<int>(match->m_lstShowItemIDs.size()));
    const std::uint16_t item = match->m_lstShowItemIDs[static_cast<std::size_t>(drawn)];
    GiveOrPost(player, {{item, 1}});
    return item;
}

void DrawPrize(Player& player, const Msg_C_S_Req_Tovu_LotteryQieCuoItem& request) {
    using Answer = Msg_S_C_Ack_Tovu_LotteryQieCuoItem;
    const std::uint16_t item =
        request.nNpcQieCuoId == OpenPrize(player) ? GivePrize(player) : std::uint16_t{0};
    Answer answer{.ustResult = item != 0 ? Answer::e_Lottery_Succeed : Answer::e_Lottery_NoReward};
    if (item != 0) answer.sGetItem[0] = {item, 1};
    player.Send(answer);
}

const Rules kSpar("Spar", [](Game& game) {
    game.OnTalk("Spar", Spar);
    game.OnRequest(DrawPrize);
    game.OnEnter([](Player& player) { GivePrize(player); });  // of who lost the connection before he drew
});

}  // namespace

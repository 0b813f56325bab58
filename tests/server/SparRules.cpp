/*
 * Lets a player spar with people of the world and draw a prize after a win. Spar runs the fight
 * and leaves the number of the won match in OpenPrize, and DrawPrize gives an item only for that
 * number. One prize is open at a time, so a new win replaces one not yet drawn.
 */
#include <algorithm>
#include <cstdlib>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/NpcTables.h"
#include "server/Battles.h"
#include "server/Game.h"
#include "server/Maps.h"
#include "server/Quests.h"

namespace {

/// The match whose prize has not been drawn yet, or 0.
std::int32_t& OpenPrize(Player& player) {
    return player.Kept<std::int32_t>("sparring");
}

/// People of the world hold back: they fight like the ordinary being nearest to the player's level.
int OpponentFor(Player& player) {
    const std::vector<CMonsterPair>& rows = player.game.Table<CMonsterTable>().Rows();
    // A boss counts as 1000 levels away, so ordinary beings go first. At level 15, beings of level
    // 12 and 17 are 3 and 2 away, and the second is taken. Between equals the earlier row wins.
    const auto distance = [&player](const CMonsterPair& row) {
        return row.GetMonsterType() == eMonster_MonsterType::eMonsterType_Boss
                   ? 1000
                   : std::abs(row.m_nLevel - player.Level());
    };
    return std::min_element(
               rows.begin(), rows.end(),
               [&](const CMonsterPair& a, const CMonsterPair& b) { return distance(a) < distance(b); })
        ->m_nMonsterID;
}

void Spar(Player& player, int npcId) {
    const CNpcQieCuoPair* match = player.game.Table<CNpcQieCuoTable>().FindIf(
        [npcId](const CNpcQieCuoPair& row) { return row.m_nNpcID == npcId; });
    if (!match) return;
    Prize prize;
    prize.sparring = match->m_nID;
    if (!FightMonsters(player, {.nMapID = CurrentMap(player), .nNpcID = npcId}, {OpponentFor(player)}, prize))
        return;
    // A match that isn't won ends above, so it counts for no quest and leaves an older open prize
    // alone.
    OpenPrize(player) = match->m_nID;
    CountForQuests(player, "Spar", match->m_nID);
}

void DrawPrize(Player& player, const Msg_C_S_Req_Tovu_LotteryQieCuoItem& request) {
    using Answer = Msg_S_C_Ack_Tovu_LotteryQieCuoItem;
    Answer answer{.ustResult = Answer::e_Lottery_NoReward};
    const CNpcQieCuoPair* match = player.game.Table<CNpcQieCuoTable>().Find(request.nNpcQieCuoId);
    if (match && OpenPrize(player) == match->m_nID && !match->m_lstShowItemIDs.empty()) {
        const int drawn = player.game.random.Int(0, static_cast<int>(match->m_lstShowItemIDs.size()));
        const std::uint16_t item = match->m_lstShowItemIDs[static_cast<std::size_t>(drawn)];
        answer.ustResult = player.Give(item) ? Answer::e_Lottery_Succeed : Answer::e_Lottery_Faid;
        if (answer.ustResult == Answer::e_Lottery_Succeed) {
            answer.sGetItem[0] = {item, 1};
            // The prize closes only once the item is given. If Give fails, the player can ask
            // again.
            OpenPrize(player) = 0;
        }
    }
    player.Send(answer);
}

const Rules kSpar("Spar", [](Game& game) {
    game.OnTalk("Spar", Spar);
    game.OnRequest(DrawPrize);
});

}  // namespace

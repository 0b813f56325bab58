/*
 * Keeps the player's blessings, which last for a time, in slots of the player's record. Touch adds
 * one from a stone and EndBuffs clears them once a second; both finish with ShowBuffs, which sends
 * the list and renews the main hero. Their effects aren't stored: Blessing sums them from the
 * table whenever AddBuffs or a battle asks.
 */
#include <algorithm>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/tables/BuffTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "server/Buffs.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Maps.h"

namespace {

using Buff = CMainRoleStatusInfo;

auto& Buffs(Player& player) {
    return player.record.otherdataclient_9.m_sMainRoleBuff.sMainRoleBuff;
}
// Null for an empty slot and for a blessing the table doesn't know, so callers must check.
const CAltarBuffPair* RowOf(Player& player, const Buff& buff) {
    return buff.IsNull() ? nullptr : player.game.Table<CAltarBuffTable>().Find(buff.nStatusID);
}

void ShowBuffs(Player& player) {
    player.Send(Msg_S_C_Ack_MainroleStatusInfo{player.record.otherdataclient_9.m_sMainRoleBuff});
    UpdateFightData(player, player.MainHero());
    player.ShowHero(player.MainHero());
}

/// The stone's number is that of its blessing. A new one takes the place of one of its class.
void Touch(Player& player, int npcId) {
    const CAltarBuffPair* row = player.game.Table<CAltarBuffTable>().Find(npcId);
    if (!row || !IsThere(player, npcId)) return;
    auto& buffs = Buffs(player);
    auto place = std::find_if(buffs.begin(), buffs.end(), [row](const Buff& buff) {
        return !buff.IsNull() && buff.nClassIndex == row->m_nClassIndex;
    });
    if (place == buffs.end())
        place = std::find_if(buffs.begin(), buffs.end(), [](const Buff& buff) { return buff.IsNull(); });
    // With every slot taken by other classes, the stone gives nothing.
    if (place == buffs.end()) return;
    *place = {row->m_nID, row->m_nKeepTimeOfStatus, row->m_nClassIndex, player.game.Now()};
    ShowBuffs(player);
}

bool IsInTown(Player& player) {
    const CWorldMapCfgPair* map = player.game.Table<CWorldMapCfgTable>().Find(CurrentMap(player));
    return map && (map->IsMainCity() || map->m_bIsCity);
}

void EndBuffs(Player& player) {
    bool ended = false;
    for (Buff& buff : Buffs(player)) {
        if (buff.IsNull()) continue;
        const CAltarBuffPair* row = RowOf(player, buff);
        // Begun at 1000 and lasting 600, a blessing is over from 1600 on.
        const bool over = buff.dwRealStartTime + buff.nActualTime <= player.game.Now();
        // One without a row in the table is cleared as well, whatever time it has left.
        if (row && !over && (row->m_nBackCityClear == 0 || !IsInTown(player))) continue;
        buff = {};
        ended = true;
    }
    if (ended) ShowBuffs(player);
}

void AddBuffs(Player& player, const TOVUHeroInfo& hero, FightBonus& bonus) {
    constexpr int kAttackPercent = 101, kDefencePercent = 102;
    if (!hero.bMain) return;
    // The half rounds to the nearest percent, so 0.15 gives 15 even if the float falls just short.
    bonus.AddFight(kAttackPercent,
                   static_cast<int>(100 * Blessing(player, &CAltarBuffPair::m_fAllAtt) + 0.5f));
    bonus.AddFight(kDefencePercent,
                   static_cast<int>(100 * Blessing(player, &CAltarBuffPair::m_fAllDef) + 0.5f));
}

const Rules kBuffs("Buffs", [](Game& game) {
    game.OnTalk("Altar", Touch);
    game.OnSecond(EndBuffs);
    game.OnFightData(AddBuffs);
});

}  // namespace

// Adds up shares, not percents: 0.1 and 0.2 from two blessings make 0.3, and 0 means none.
float Blessing(Player& player, float CAltarBuffPair::*effect) {
    float sum = 0;
    for (const Buff& buff : Buffs(player))
        if (const CAltarBuffPair* row = RowOf(player, buff)) sum += row->*effect;
    return sum;
}

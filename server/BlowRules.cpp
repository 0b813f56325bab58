/*
 * Lets players and beasts fight on the map blow by blow, with all state in the Duels that the
 * whole game shares. Strike answers a player's request and lowers the beast's health; once a
 * second GoOn lets the beasts hit back through Bite and clears away duels that are over. A beast
 * struck down to 0 therefore stays in the map of duels until GoOn or EndDuels reports its fall.
 * HealthOf gives the player's side of the state to this code and to others.
 */
#include <algorithm>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/tables/CClientSkillTable.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/WorldMapTables.h"
#include "server/Battles.h"
#include "server/Game.h"
#include "server/Maps.h"
#include "server/Sight.h"

// Blows that players and the beasts of a town exchange on the spot. Everybody's health there is a hundred.

namespace {

constexpr int kHealth = 100;
constexpr float kReach = 8, kBite = 3.5f;  // metres; players are seen half a second late

// Comes into being with the first blow, at full health and with enemy 0, which means nobody has
// struck yet. Later the enemy is whoever struck last, and that player's GoOn looks after the duel.
struct Duel {
    int health = kHealth;
    std::uint32_t enemy = 0;  // a character
};
struct Duels {
    std::map<std::pair<int, int>, Duel> beasts{};                  // by map and number
    // Whoever has no entry here has full health, so erasing an entry heals.
    std::map<std::uint32_t, int> wounded{};                        // what is left of players' health
    std::map<std::uint32_t, std::pair<std::int64_t, int>> pace{};  // blows of each one's last second
};

void TellHealth(Player& player) {
    constexpr std::uint16_t kPresent = 0, kMost = 1;
    SCharAttrChange most{.ustWhichAttr = kMost}, present{.ustWhichAttr = kPresent};
    most.data.i64Value = kHealth;
    present.data.i64Value = HealthOf(player);
    player.Send(MsgCharAttrChanged{.iChangeCount = 2, .changes = {most, present}}, player.Ids());
}

/// The share of the other's health that a blow takes, in hundredths.
int Harm(int attack, int defence, int health) {
    // Attack 300 against defence 100 and health 1000 takes 100 * 200 / 1000 = 20. The limits hold
    // even when defence exceeds attack, so a full hundred lasts at least 3 blows and at most 34. A
    // health of 0 counts as 1 to avoid dividing by zero.
    return std::clamp(kHealth * (attack - defence) / std::max(health, 1), 3, 40);
}

MsgSeeAttack3 Blow(MsgIds from, MsgIds to, int skill, int harm, int left) {
    MsgSeeAttack3 blow{.ustSkillID = static_cast<std::uint16_t>(skill),
                       .ustSkillLevel = 1,
                       .bIsCharTarget = true,
                       .target = {to.object},
                       .stResultNum = 1};
    blow.results.push_back(
        {.stTargetWho = to.object, .stAttackerWho = from.object, .stTagNum = harm, .nTagHp = left});
    return blow;
}

bool IsNear(Player& player, int beast, float distance) {
    const SCharPosData& pos = player.record.otherdataclient_1.sclient0.pos;
    const auto place = PlaceOfBeast(player, beast);
    // Distance is measured on the ground, by the first and third coordinates; height doesn't
    // count. A beast without a place is never near.
    return place && glm::distance(*place, Vec2(pos.vPos[0], pos.vPos[2])) <= distance;
}

bool IsTooFast(Player& player) {
    constexpr int kBlowsInASecond = 3;
    auto& [second, blows] = player.game.Shared<Duels>().pace[player.id];
    // The exchange stores the present time and yields the old one, so the count starts again when
    // the time has moved on. Refused blows are counted too.
    if (std::exchange(second, player.game.Now()) != player.game.Now()) blows = 0;
    return ++blows > kBlowsInASecond;
}

void Strike(Player& player, const MsgQueryAttack2& request) {
    Duels& duels = player.game.Shared<Duels>();
    const CMonsterPair* row = player.game.Table<CMonsterTable>().Find(BeastAt(player, request.stWho));
    const std::vector<Combatant> squad = SquadOf(player);
    // The beast must have a row in the monster table, and a player without health can't strike.
    // The pace is checked last of all because that check counts the blow.
    if (!row || squad.empty() || HealthOf(player) == 0 || !IsNear(player, request.stWho, kReach) ||
        !player.game.Table<CClientSkillTable>().Find(request.stSkill))
        return;
    // What was sent when the last connection ended may come before the map is there.
    if (!SeesMap(player) || IsTooFast(player)) return;
    Duel& duel = duels.beasts[{CurrentMap(player), request.stWho}];
    // Already struck down and waiting for its fall to be reported; another blow must not reach it.
    if (duel.health == 0) return;
    if (duel.enemy == 0) TellHealth(player);
    duel.enemy = player.id;
    const int harm = Harm(squad.front().attack, row->m_nDef, row->m_nHp);
    duel.health = std::max(duel.health - harm, 0);
    ShowBlow(player, Blow(player.Ids(), {request.stWho}, request.stSkill, harm, duel.health), player.Ids());
}

void Bite(Player& player, int beast) {
    constexpr int kPounce = 1001;
    const CMonsterPair* row = player.game.Table<CMonsterTable>().Find(BeastAt(player, beast));
    const std::vector<Combatant> squad = SquadOf(player);
    if (!row || squad.empty() || !IsNear(player, beast, kBite)) return;
    // Harm is worked out from the first fighter's real figures, but it is taken from the player's
    // health of a hundred, not from the hero's.
    const int harm = Harm(row->m_nAttack, squad.front().defence, squad.front().maxHealth),
              left = std::max(HealthOf(player) - harm, 0);
    player.game.Shared<Duels>().wounded[player.id] = left;
    const MsgIds from{static_cast<std::int16_t>(beast)};
    ShowBlow(player, Blow(from, player.Ids(), kPounce, harm, left), from);
}

void GoOn(Player& player) {
    Duels& duels = player.game.Shared<Duels>();
    const CWorldMapCfgPair* map = player.game.Table<CWorldMapCfgTable>().Find(CurrentMap(player));
    // Entering a main city heals. The erase succeeds once, so the client isn't told again every
    // second.
    if (map && map->IsMainCity() && duels.wounded.erase(player.id) > 0) TellHealth(player);
    for (auto duel = duels.beasts.begin(); duel != duels.beasts.end();) {
        const auto [place, beast] = duel->first;
        const bool isMine = duel->second.enemy == player.id;
        // A duel is over when its player has left the map, the beast is gone or its health is used
        // up. The fall is reported on the same map alone, and the player must still have health to
        // be bitten.
        const bool isOver = isMine && (place != CurrentMap(player) || BeastAt(player, beast) == 0 ||
                                       duel->second.health == 0);
        if (isOver && place == CurrentMap(player)) BeastFalls(player, beast);
        if (isMine && !isOver && HealthOf(player) > 0) Bite(player, beast);
        duel = isOver ? duels.beasts.erase(duel) : std::next(duel);
    }
}

/// Whoever comes back hasn't seen the last blow: what has died of it lies there no longer.
void EndDuels(Player& player) {
    std::map<std::pair<int, int>, Duel>& beasts = player.game.Shared<Duels>().beasts;
    for (auto duel = beasts.begin(); duel != beasts.end();) {
        const auto [place, beast] = duel->first;
        const bool isMine = duel->second.enemy == player.id;
        if (isMine && duel->second.health == 0 && place == CurrentMap(player)) BeastFalls(player, beast);
        // Duels of other players stay. A beast still alive loses its duel as well, so the next
        // blow finds it at full health, while the player's own wounds remain.
        duel = isMine ? beasts.erase(duel) : std::next(duel);
    }
}

const Rules kBlows("Blows", [](Game& game) {
    game.OnRequest(Strike);
    game.OnLeave(EndDuels);
    game.OnEnter(EndDuels, Game::Entry::Bag);
    game.OnSecond(GoOn);
});

}  // namespace

int HealthOf(Player& player) {
    const auto& wounded = player.game.Shared<Duels>().wounded;
    const auto found = wounded.find(player.id);
    return found == wounded.end() ? kHealth : found->second;
}

/*
 * Decides a whole battle at once and sends it to the client for replay. FightMonsters gathers the
 * fighters, adds up what a victory would bring, gets the blows from Decide, announces the
 * opponents and hands over to ShowBattle; health lost, loot, experience and quest counts follow
 * after that. ShowBattle keeps the items won under a new key in the player's "battle" record,
 * where SendItems finds them when the client asks with that key. The "beaten" map remembers which
 * kinds the player has defeated, so that later battles against them can run faster.
 */
#include "server/Battles.h"

#include <algorithm>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/tables/BuffTables.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/CSpeedUpFight_wqTable.h"
#include "Brisol/tables/GameConstants.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Buffs.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Mails.h"
#include "server/Quests.h"
#include "server/Shops.h"

namespace {

constexpr std::size_t kMostFighters = 5;
constexpr int kHealthOfDefeat = 5, kLeastHealth = 20;

/// In a match among friends the guests strike first, and nobody falls before the third blow.
void HoldBack(std::vector<Combatant>& guests, Combatant& host) {
    host.speed = 0;
    // The cap is a third of the host's health, rounded up, plus half the defence: 100 health and
    // 20 defence give 34 + 10 = 44. Attacks already below it stay as they are.
    for (Combatant& guest : guests)
        guest.attack = std::min(guest.attack, (host.health + 2) / 3 + host.defence / 2);
}

/// What the last battle gave, for whoever asks again.
struct LastBattle {
    std::int64_t key = 0;
    KeptList<SCharItem> items{};
};

/// The row of the table of fight speeds that the client takes by itself: cards and some manuals pay for it.
int UsualSpeed(Player& player) {
    const SystemCommon& rules = *SystemCommon::Instance();
    if (player.Level() < rules.m_SpeedUpFight_ShowLevel) return 1;
    // Scores of cards and learned skills are added up before the table turns the sum into a row. A
    // skill without an item row counts nothing, and a negative score is raised to 0 so that it
    // can't eat up another's.
    int score =
        (HasCard(player, 1) ? rules.m_nFightTimeX1 : 0) + (HasCard(player, 2) ? rules.m_nFightTimeX2 : 0);
    for (const TOVUHeroSkillData& skill : player.MainHero().vCharSkill)
        if (const ItemRow* row = skill.IsNull() ? nullptr : player.game.Items().Find(skill.ustSkillID))
            score += std::max(rules.GetFightSpeedUpScore(row->manual, skill.JianYanLevel()), 0);
    return player.game.Table<CSpeedUpFight_wqTable>().GetFightSpeedByScore(score);
}
/// How many rows faster the player sees the battle, so that it takes no longer than that.
int HurryUp(Player& player, const Battle& battle) {
    constexpr double kUnits = 800, kLongest = 18;  // a second's, and seconds
    // The length is taken from the start of the last blow: 28800 units are 36 seconds and need a
    // row with a multiple of at least 2. If no row is fast enough, the highest index serves.
    const double seconds = battle.blows.empty() ? 0 : battle.blows.back().StartTime / kUnits;
    const CSpeedUpFight_wqTable& speeds = player.game.Table<CSpeedUpFight_wqTable>();
    const auto* fast = speeds.FindIf(
        [seconds](const CSpeedUpFight_wqPair& row) { return seconds <= kLongest * row.m_fSpeedUpmultiple; });
    return std::max((fast ? fast->m_nIndex : speeds.GetMaxIndex()) - UsualSpeed(player), 0);
}

void SendBlows(Player& player, const std::vector<AttackData>& blows) {
    for (std::size_t sent = 0; sent < blows.size();) {
        // One message holds a fixed number of blows, so a long battle goes out in pieces, and
        // bComplete is set on the last one alone.
        Msg_S_C_Ack_CombatFlow message;
        const std::size_t count = std::min(blows.size() - sent, message.TurnsData.size());
        std::copy_n(blows.begin() + static_cast<std::ptrdiff_t>(sent), count, message.TurnsData.begin());
        sent += count;
        message.bComplete = sent == blows.size();
        player.Send(message);
    }
}

void SendItems(Player& player, const Msg_C_S_Req_Tovu_FightResult& request) {
    const LastBattle& last = player.Kept<LastBattle>("battle");
    Msg_S_C_Ack_Tovu_FightItem answer;
    if (request.n64Key == last.key) answer.stItems.assign(last.items.begin(), last.items.end());
    answer.ucItemCnt = static_cast<std::uint8_t>(answer.stItems.size());
    player.Send(answer);
}

void TakeLoot(Player& player, ItemCounts won) {
    won.erase(kExpItem);  // the heroes have it already
    GiveOrPost(player, won, false);
}

const Rules kBattles("Battles", [](Game& game) { game.OnRequest(SendItems); });

}  // namespace

int UsualKind(Game& game, int monsterId) {
    const CMonsterTable& table = game.Table<CMonsterTable>();
    const CMonsterPair* row = table.Find(monsterId);
    if (!row || row->m_strTaskID.empty()) return monsterId;
    // The search always ends on a row, at the latest on the monster's own, so its result needs no
    // check.
    return table
        .FindIf([row](const CMonsterPair& other) { return other.m_strMonsterName == row->m_strMonsterName; })
        ->m_nMonsterID;
}

void ShowBattle(Player& player, const Battle& battle, MSG_S_C_ACK_CheckpointChallenge outcome,
                const ItemCounts& items, bool isKnown) {
    outcome.bWin = battle.won;
    outcome.n64Key = player.game.NewId();
    LastBattle& last = player.Kept<LastBattle>("battle");
    // Stored before the outcome goes out, because the client learns the key from it and may then
    // ask for the items.
    last = {outcome.n64Key, {}};
    // Low ids other than silver stay off the list, as do counts of zero; FightMonsters reports
    // money, potential, justice and experience as totals in the outcome.
    for (const auto& [itemId, count] : items)
        if ((itemId > kJusticeItem || itemId == kSilverItem) && count > 0) {
            SCharItem& item = last.items.emplace_back();
            item.itembaseinfo.ustItemID = itemId;
            item.itembaseinfo.ustItemCount = static_cast<std::uint16_t>(count);
            item.itembaseinfo.nOnlyInt = player.game.NewId();
        }
    player.Send(Msg_S_C_Ack_FightSpeed{isKnown ? HurryUp(player, battle) : 0});
    player.Send(outcome);
    SendBlows(player, battle.blows);
}

bool FightMonsters(Player& player, SFightMonsterID place, const std::vector<int>& monsters,
                   const Prize& prize) {
    std::vector<Combatant> squad = SquadOf(player), enemies;
    MSG_S_C_ACK_CheckpointChallenge outcome{.nNpcQieCuoId = prize.sparring};
    ItemCounts won = prize.items;
    std::int64_t experience = 0;
    for (std::size_t i = 0; i < monsters.size() && i < kMostFighters; ++i) {
        const Combatant& enemy = enemies.emplace_back(MonsterFighter(player, monsters[i]));
        place.lstMonster[i] = {enemy.id, monsters[i], static_cast<std::int32_t>(i)};
        if (prize.sparring != 0) continue;  // among friends nothing else is won
        if (const CMonsterPair* row = player.game.Table<CMonsterTable>().Find(monsters[i])) {
            won[1] += row->m_nDropMoney;
            won[4] += row->m_nPotential;
            won[6] += row->m_nChivalrous;
            experience += row->m_nExp;
        }
        AddQuestLoot(player, UsualKind(player.game, monsters[i]), won);
    }
    // Raises a sum by a share and drops the fraction: 150 raised by 0.25 gives 150 + 37 = 187.
    const auto more = [](std::int64_t sum, float by) {
        return sum + static_cast<std::int64_t>(static_cast<float>(sum) * by);
    };
    won[kMoneyItem] = more(won[kMoneyItem], Blessing(player, &CAltarBuffPair::m_fMoneyMut));
    // Cards and blessings raise the monsters' experience alone; what the prize holds under
    // kExpItem joins the total below unraised.
    experience = WithCards(player, more(experience, Blessing(player, &CAltarBuffPair::m_fExpMut) +
                                                        Blessing(player, &CAltarBuffPair::m_fLiLianMut)));
    // Must come after the last fighter is built and before Decide. A match needs at least one
    // monster, since the first is the host.
    if (prize.sparring != 0) HoldBack(squad, enemies.front());
    const Battle battle = Decide(squad, enemies);
    player.Send(Msg_S_C_Ack_Tovu_BattleMonster{place});

    if (battle.won) {
        outcome.nTotalMoney = static_cast<std::int32_t>(won[kMoneyItem]);
        outcome.nTotalPotential = static_cast<std::int32_t>(won[kPotentialItem]);
        outcome.nTotalJustice = static_cast<std::int32_t>(won[kJusticeItem]);
        outcome.nTotalExp = static_cast<std::int32_t>(experience + won[kExpItem]);
    }
    outcome.byNeedBagFullTips = battle.won && !player.HasRoomFor(won);
    auto& beaten = player.Kept<KeptMap<std::int32_t, bool>>("beaten");
    // Looked up before this victory is recorded below, so the first win over a kind is still shown
    // without extra speed.
    const bool isKnown = std::ranges::all_of(monsters, [&beaten](int kind) { return beaten.contains(kind); });
    ShowBattle(player, battle, outcome, battle.won ? won : ItemCounts(), isKnown);
    if (!battle.won) {
        for (const Combatant& fighter : squad) {
            TOVUHeroInfo& hero = *player.FindHero(fighter.id);
            // Health of 23 drops to 18, while 20 or less stays, so this step never leaves a hero
            // it touches below 16.
            if (hero.ustHealthState <= kLeastHealth) continue;
            hero.ustHealthState -= kHealthOfDefeat;
            player.Send(Msg_S_C_Ack_Tovu_HealthState{hero.nOnlyHeroID, hero.ustHealthState});
        }
        return false;
    }
    for (const int kind : monsters) beaten[kind] = true;
    TakeLoot(player, won);
    // The client adds it by itself, when the battle has been seen, and asks for heroes who reach a level.
    for (const Combatant& fighter : squad)
        GainExperience(player, *player.FindHero(fighter.id), outcome.nTotalExp, false);
    if (prize.sparring == 0)
        for (const int monster : monsters) CountForQuests(player, "Monster", UsualKind(player.game, monster));
    return true;
}

void RefuseBattle(Player& player, SFightMonsterID place, std::string_view why) {
    // The refusal uses the message that otherwise announces the opponents, marked by its
    // nFightType, and goes out before the reason.
    constexpr int kRefused = 1;
    place.nFightType = kRefused;
    player.Send(Msg_S_C_Ack_Tovu_BattleMonster{place});
    player.Tell(why);
}

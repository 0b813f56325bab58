/*
 * Gives each new player whose level is at least 40 a stock of items and heroes that are already
 * well trained. A new player below that level gets nothing here.
 */
#include <algorithm>

#include "Brisol/messages/HeroRecords.h"
#include "server/Game.h"
#include "server/Heroes.h"

namespace {

constexpr int kMaster = 40;                             // from this level on
constexpr std::uint16_t kBreath = 1613, kSteps = 1619;  // skills that meridians ask for

/// A master has trained, and owns something of all that makes heroes stronger still.
void GiveAMastersPast(Player& player) {
    if (player.Level() < kMaster) return;
    player.record.baseinfo.TemporaryInfo.ustNowBagSize = 120;
    player.Give({{111, 3000}, {112, 60}, {113, 10}, {21, 20}, {60054, 30}, {60055, 3}, {5707, 5}}, false);
    player.Give({{5704, 10}, {5705, 10}, {211, 200}, {212, 200}, {213, 200}, {5892, 200}}, false);
    for (int manual = 301; manual <= 312; ++manual) player.Give(manual, 2, false);
    auto& stones = player.record.otherdataclient_9.m_sMingGeBag.sMingGeBag;
    // The second value grows by one with every other id, as the division drops the remainder: 1
    // for id 1, 2 for ids 2 and 3, 9 for id 16.
    for (std::uint8_t id = 1; id <= 16; ++id) stones[id - 1u] = {id, 1 + id / 2};

    for (TOVUHeroInfo& hero : player.heroes) {
        hero.ustKungFuRepair.fill(200);
        // A hero who already has more than 90 keeps it.
        hero.ustZiZhi = std::max<std::uint16_t>(hero.ustZiZhi, 90);
        OpenTalents(player, hero);
        // The search starts afresh for each skill, so the second goes to the next empty place.
        for (const std::uint16_t skill : {kBreath, kSteps})
            *std::find_if(hero.vCharSkill.begin(), hero.vCharSkill.end(),
                          [](const TOVUHeroSkillData& place) { return place.IsNull(); }) = {skill, 1, 1, 1};
        UpdateFightData(player, hero);
    }
}

const Rules kSampleMaster("SampleMaster", [](Game& game) { game.OnNewPlayer(GiveAMastersPast); });

}  // namespace

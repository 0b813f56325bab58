/*
 * Fits out a new player who starts above level 1 with goods, equipment, a pet and a squad. The
 * order matters: the bag grows before the gifts arrive, and the heroes join before one of them is
 * changed and the squad is chosen.
 */
#include <algorithm>

#include "server/Equipment.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Pets.h"

namespace {

/// Who is no beginner has been on the road for a while: things of every kind, and company.
void GiveAPast(Player& player) {
    if (player.Level() <= 1) return;
    player.record.baseinfo.TemporaryInfo.ustNowBagSize = 60;
    player.Give({{1, 24000}, {2, 3000}, {4, 6000}, {6, 60}, {20, 12}, {107, 300}, {108, 200}}, false);
    player.Give({{5701, 12}, {5702, 3}, {5706, 2}, {5707, 1}, {5711, 6}, {5721, 2}, {5742, 3}, {5751, 4}},
                false);
    player.Give({{201, 18}, {202, 40}, {211, 30}, {212, 12}, {221, 10}, {5892, 20}}, false);
    player.Give({{301, 3}, {302, 1}, {307, 1}, {531, 2}, {511, 3}, {512, 1}, {705, 1}, {712, 1}}, false);
    for (const auto& [piece, affixes] : {std::pair{405, 3}, {411, 4}, {417, 2}, {423, 1}, {437, 5}})
        player.Give(MakeEquipment(player.game, piece, affixes), false);
    AddPet(player, 1);

    const int level = player.Level();
    // Companions trail the player but never fall below level 1: for a player of level 3 they get
    // 2, 1, 1 and 1.
    for (const auto& [hero, behind] : {std::pair{2, 1}, {3, 2}, {4, 4}, {5, 6}})
        AddHero(player, hero, std::max(level - behind, 1));
    TOVUHeroInfo& main = player.MainHero();
    // Pieces above the player's level are left out. The row's part picks the slot, so two pieces
    // of the same part would replace one another.
    for (const int worn : {403, 409, 427, 415, 433, 421})
        if (const ItemRow* row = player.game.Items().Find(worn); level >= row->level)
            main.vEquip[static_cast<std::size_t>(row->part)] = MakeEquipment(player.game, worn, 2);
    // The fight data has to follow the new equipment, so this comes after the last piece is put
    // on.
    UpdateFightData(player, main);
    TOVUHeroInfo& second = player.heroes[1];  // at the end of a stage, and on the way to the next
    second.vCharSkill[0].ustAdvanced = 10;
    // The manual studied must belong to the very skill that was just set to 10, hence the lookup
    // by its id.
    second.ustBreachMiJiID =
        static_cast<std::uint16_t>(player.game.Items().Find(second.vCharSkill[0].ustSkillID)->manual);
    second.lnBreachStartTime = player.game.Now();
    // The battle flag and the squad's list of ids are set together so that both name the same
    // heroes.
    for (std::size_t i = 0; i < 3 && i < player.heroes.size(); ++i) {
        player.heroes[i].bBattle = 1;
        player.squad[i] = player.heroes[i].nOnlyHeroID;
    }
}

const Rules kSample("Sample", [](Game& game) { game.OnNewPlayer(GiveAPast); });

}  // namespace

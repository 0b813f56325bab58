#pragma once
#include "Brisol/tables/SharedEnums.h"
#include "server/Heroes.h"
#include "support/GameFixture.h"

/// Looks at what the equipment of the main hero is worth to the server.
class EquipmentFixture : public GameFixture {
protected:
    int Attack() {
        int attack = 0;
        Server([&attack](Player& player) {
            constexpr int kAttack = static_cast<int>(enumTovu_FightingLV2::eFightingLV2_sAttack);
            attack = FightAttribute(player, player.MainHero(), kAttack);
        });
        return attack;
    }
};

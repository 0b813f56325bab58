#include "Brisol/world/OwnMonsters.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/Creatures.h"

std::int64_t OwnMonsters::NewId() {
    constexpr std::int64_t kWithoutPlayer = 300;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const std::int64_t first = player ? std::int64_t{player->GetMapID()} * 100 : kWithoutPlayer;
    std::int64_t id;
    do {
        id = first + ++m_nMonsterOnlyIDStart;
    } while (Creatures::Instance()->FindBiology(id));
    return id;
}

CBiology* OwnMonsters::FindBiologyByName(std::string_view name) {
    for (const auto& creature : Creatures::Instance()->All())
        if (creature->GetName() == name) return creature.get();
    return nullptr;
}

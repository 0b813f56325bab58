/*
 * Hands out ids for monsters that the client makes itself, and remembers one monster as the enemy
 * for the others.
 */
#include "Brisol/world/OwnMonsters.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/GamePlayerMgr.h"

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

namespace {
Ref<CBiology> s_FBcbiology;
bool s_hasCamp = false;  // nobody has looked yet what has become of it
}  // namespace

void OwnMonsters::SetFBcbiology(CBiology* monster) {
    s_FBcbiology = monster;
    s_hasCamp = monster;
}

CBiology* OwnMonsters::FBcbiology() {
    if (s_FBcbiology && !s_FBcbiology->IsDied()) return s_FBcbiology.Get();
    // The exchange clears the flag while reading it: the first call after the death gets the
    // player, later ones get null until a monster is set again.
    return std::exchange(s_hasCamp, false) ? GamePlayerMgr::GetMaster() : nullptr;
}

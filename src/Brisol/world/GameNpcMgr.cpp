#include "Brisol/world/GameNpcMgr.h"

#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"

CNpc* GameNpcMgr::GetByNpcID(std::int32_t nNpcID) {
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* npc = dynamic_cast<CNpc*>(creature.get()); npc && npc->NpcID() == nNpcID) return npc;
    return nullptr;
}

#include "Brisol/quests/GameCollectMgr.h"

#include "Brisol/quests/CCollect.h"
#include "Brisol/world/Creatures.h"

CCollect* GameCollectMgr::GetByCollectID(std::int32_t nCollectID) {
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* thing = dynamic_cast<CCollect*>(creature.get()); thing && thing->CollectID() == nCollectID)
            return thing;
    return nullptr;
}

/*
 * Looks through the creatures of the scene for things to gather, and logs an arrival at one only
 * if the gathering table has a row for it.
 */
#include "Brisol/quests/GameCollectMgr.h"

#include "Brisol/quests/CCollect.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/world/Creatures.h"
#include "Utilites/DebugCustom.h"

// The cast gives null for other creatures, which are passed over.
CCollect* GameCollectMgr::GetByCollectID(std::int32_t nCollectID) {
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* thing = dynamic_cast<CCollect*>(creature.get()); thing && thing->CollectID() == nCollectID)
            return thing;
    return nullptr;
}

void GameCollectMgr::CheckCollectDialog(const CCollect* thing) {
    if (thing && CCollectRes_wqTable::Instance()->GetCollectRes_wqPair(thing->CollectID()))
        DebugCustom::Log("CheckCollectDialog");
}

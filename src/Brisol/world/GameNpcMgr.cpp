/*
 * Finds people among the creatures and keeps the list of who may be seen. The list lies in the
 * local player's data and has 200 places: OnNpcShow writes it from the server's message, and
 * IsCanShowNpc reads it. RegisterMessages has to run before such a message can arrive here.
 * Without a local player there is no list, so messages are dropped and nobody may be seen, except
 * in the local version, where everybody may.
 */
#include "Brisol/world/GameNpcMgr.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CNpc.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/MapPoints.h"
#include "PellorEngine/GlobleConfig.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

/// Whom the server has named; free places have the number 0.
std::array<SCommonData, 200>* Named() {
    return GameMain::m_GameMainPlayer ? &GameMain::m_GameMainPlayer->Features().masterInfo.mapTaskNpc
                                      : nullptr;
}

}  // namespace

void GameNpcMgr::RegisterMessages() {
    OnAnswer<&GameNpcMgr::OnNpcShow>();
}

CNpc* GameNpcMgr::GetByNpcID(std::int32_t nNpcID) {
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* npc = dynamic_cast<CNpc*>(creature.get()); npc && npc->NpcID() == nNpcID) return npc;
    return nullptr;
}

CNpc* GameNpcMgr::FindMapPointNpc(std::int32_t nMapPointID) {
    const SceneItemPoint* point = MapPoints::Instance()->GetScenePoint(nMapPointID);
    // A point whose m_uOnlyID is 0 has no creature to look for. A creature of another kind gives
    // null, too, through the cast.
    if (!point || point->m_uOnlyID == 0) return nullptr;
    return dynamic_cast<CNpc*>(
        Creatures::Instance()->FindBiology(static_cast<std::int64_t>(point->m_uOnlyID)));
}

bool GameNpcMgr::IsCanShowNpc(std::int32_t nNpcID) {
    if (GlobleConfig::LocalVersion) return true;  // nobody names them
    const auto* named = Named();
    // Numbers below 1 must stop here, since 0 would match a free place.
    if (!named || nNpcID < 1) return false;
    const auto npc = std::find_if(named->begin(), named->end(),
                                  [nNpcID](const SCommonData& one) { return one.m_nID == nNpcID; });
    return npc != named->end() && npc->m_bValue;
}

void GameNpcMgr::OnChangeTaskState() {
    for (const auto& creature : Creatures::Instance()->All())
        if (auto* npc = dynamic_cast<CNpc*>(creature.get())) npc->UpdateTaskState();
}

void GameNpcMgr::SetHide(bool bHide) {
    for (const auto& creature : Creatures::Instance()->All())  // gates, too
        if (creature->IsNpc()) creature->SetHide(bHide, false);
}

void GameNpcMgr::OnNpcShow(const MsgHeader&, const MSG_S_C_AckMapPointNpcShow& message) {
    auto* named = Named();
    if (!named) return;
    for (const SCommonData& npc : message.sData) {
        if (npc.m_nID < 1) continue;
        const auto placeOf = [named](std::int32_t id) {
            // A negative number counts as 0, so a place that holds -3 is found as free, too.
            return std::find_if(named->begin(), named->end(),
                                [id](const SCommonData& one) { return std::max(one.m_nID, 0) == id; });
        };
        auto place = placeOf(npc.m_nID);
        // A known number overwrites its own place, so nobody is listed twice; a new one takes the
        // first free place. If all 200 are taken, the entry isn't stored.
        if (place == named->end()) place = placeOf(0);
        if (place != named->end()) *place = npc;
        // Only an entry that forbids somebody, in a message with bCreate, takes a person out of
        // the scene. {7, false} is first stored and then removes person 7, if he is there.
        if (!message.bCreate || npc.m_bValue) continue;
        if (const CNpc* person = GetByNpcID(npc.m_nID))
            Creatures::Instance()->DeleteBiology(person->GetUid());
    }
}

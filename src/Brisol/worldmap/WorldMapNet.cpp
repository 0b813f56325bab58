/*
 * Connects the main screen's windows to the server's messages and to the removal of map points,
 * all from one call.
 */
#include "Brisol/worldmap/WorldMapNet.h"

#include "Brisol/shop/AdsStrategy.h"
#include "Brisol/world/MapPoints.h"
#include "Brisol/worldmap/BigMinimapLogic.h"
#include "Brisol/worldmap/MiniMapLogic.h"
#include "Brisol/worldmap/WQ_CDKeyGiftLogic.h"
#include "Brisol/worldmap/WQ_GameMain_FightBuffs.h"
#include "Brisol/worldmap/WQ_GameMain_FightData.h"
#include "Brisol/worldmap/WQ_HangRewarLogic.h"

namespace {
// Both maps are looked up at the moment a point goes, since either may have no instance then; that
// one is skipped.
void HideMark(std::int32_t point) {
    if (auto* map = MiniMapLogic::GetInstance()) map->ProcessMapPoint(point);
    if (auto* map = BigMinimapLogic::GetInstance()) map->ProcessMapPoint(point);
}
}  // namespace

void WorldMapNet::RegisterMessages() {
    MapPoints::OnRemoved = &HideMark;
    AdsStrategy::RegisterMessages();
    WQ_CDKeyGiftLogic::RegisterMessages();
    WQ_GameMain_FightBuffs::RegisterMessages();
    WQ_GameMain_FightData::RegisterMessages();
    WQ_HangRewarLogic::RegisterMessages();
}

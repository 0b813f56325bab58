#include "Brisol/worldmap/WorldMapNet.h"

#include "Brisol/shop/AdsStrategy.h"
#include "Brisol/worldmap/WQ_CDKeyGiftLogic.h"
#include "Brisol/worldmap/WQ_GameMain_FightBuffs.h"
#include "Brisol/worldmap/WQ_GameMain_FightTravel.h"
#include "Brisol/worldmap/WQ_HangRewarLogic.h"

void WorldMapNet::RegisterMessages() {
    AdsStrategy::RegisterMessages();
    WQ_CDKeyGiftLogic::RegisterMessages();
    WQ_GameMain_FightBuffs::RegisterMessages();
    WQ_GameMain_FightTravel::RegisterMessages();
    WQ_HangRewarLogic::RegisterMessages();
}

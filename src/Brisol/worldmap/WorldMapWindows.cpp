#include "Brisol/player/WQ_GameMainLogic.h"
#include "Brisol/ui/WindowDefine.h"
#include "Brisol/world/JoyStickLogic.h"
#include "Brisol/worldmap/BigMinimapLogic.h"
#include "Brisol/worldmap/MiniMapLogic.h"
#include "Brisol/worldmap/WQ_CDKeyGiftLogic.h"
#include "Brisol/worldmap/WQ_CityDetailLogic.h"
#include "Brisol/worldmap/WQ_GameMain_FightLogic.h"
#include "Brisol/worldmap/WQ_GameMain_HomeLogic.h"
#include "Brisol/worldmap/WQ_HangRewarLogic.h"
#include "Brisol/worldmap/WQ_NpcDetailLogic.h"
#include "Brisol/worldmap/WQ_SystemSettingLogic.h"

std::span<const WindowDefine> WorldMapWindows() {
    static const WindowDefine kWindows[] = {
        WindowOf<JoyStickLogic>("JoyStick"),
        WindowOf<BigMinimapLogic>("BigMinimap"),
        WindowOf<MiniMapLogic>("MiniMap"),
        WindowOf<WQ_GameMainLogic>("WQ_GameMain"),
        WindowOf<WQ_GameMain_HomeLogic>("WQ_GameMain_Home"),
        WindowOf<WQ_GameMain_FightLogic>("WQ_GameMain_Fight"),
        WindowOf<WQ_CDKeyGiftLogic>("WQ_CDKeyGift"),
        WindowOf<WQ_SystemSettingLogic>("WQ_SystemSetting"),
        WindowOf<WQ_HangRewarLogic>("WQ_HangRewar"),
        WindowOf<WQ_CityDetailLogic>("WQ_CityDetail"),
        WindowOf<WQ_NpcDetailLogic>("WQ_NpcDetail"),
    };
    return kWindows;
}

/*
 * Lists the windows of the world map and main screen in one table, for whoever opens windows by
 * their id. Each row ties a logic class to its enum value and its name, so a new window needs a
 * row here as well as its include.
 */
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
    // Static, because the returned span only points at the rows and they must outlive the call.
    // They are built once, on the first call.
    static const WindowDefine kWindows[] = {
        WindowOf<JoyStickLogic>(eUI_JoyStick, "JoyStick"),
        WindowOf<BigMinimapLogic>(eUI_BigMinimap, "BigMinimap"),
        WindowOf<MiniMapLogic>(eUI_MiniMap, "MiniMap"),
        WindowOf<WQ_GameMainLogic>(eUI_WQ_GameMain, "WQ_GameMain"),
        WindowOf<WQ_GameMain_HomeLogic>(eUI_WQ_GameMain_Home, "WQ_GameMain_Home"),
        WindowOf<WQ_GameMain_FightLogic>(eUI_WQ_GameMain_Fight, "WQ_GameMain_Fight"),
        WindowOf<WQ_CDKeyGiftLogic>(eUI_WQ_CDKeyGift, "WQ_CDKeyGift"),
        WindowOf<WQ_SystemSettingLogic>(eUI_WQ_SystemSetting, "WQ_SystemSetting"),
        WindowOf<WQ_HangRewarLogic>(eUI_WQ_HangRewar, "WQ_HangRewar"),
        WindowOf<WQ_CityDetailLogic>(eUI_WQ_CityDetail, "WQ_CityDetail"),
        WindowOf<WQ_NpcDetailLogic>(eUI_WQ_NpcDetail, "WQ_NpcDetail"),
    };
    return kWindows;
}

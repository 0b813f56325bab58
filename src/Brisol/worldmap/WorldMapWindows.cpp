#include "Brisol/ui/WindowDefine.h"
#include "Brisol/worldmap/BigMinimapUI.h"
#include "Brisol/worldmap/JoyStickUI.h"
#include "Brisol/worldmap/MiniMapUI.h"
#include "Brisol/worldmap/WQ_BullUI.h"
#include "Brisol/worldmap/WQ_CDKeyGiftUI.h"
#include "Brisol/worldmap/WQ_CityDetailUI.h"
#include "Brisol/worldmap/WQ_GameMainUI.h"
#include "Brisol/worldmap/WQ_GameMain_FightUI.h"
#include "Brisol/worldmap/WQ_GameMain_HomeUI.h"
#include "Brisol/worldmap/WQ_HangRewarUI.h"

std::span<const WindowDefine> WorldMapWindows() {
    static const WindowDefine kWindows[] = {
        PlainWindow<JoyStickUI, eUI_JoyStick>("JoyStick"),
        PlainWindow<BigMinimapUI, eUI_BigMinimap>("BigMinimap"),
        PlainWindow<MiniMapUI, eUI_MiniMap>("MiniMap"),
        PlainWindow<WQ_GameMainUI, eUI_WQ_GameMain>("WQ_GameMain"),
        PlainWindow<WQ_GameMain_HomeUI, eUI_WQ_GameMain_Home>("WQ_GameMain_Home"),
        PlainWindow<WQ_GameMain_FightUI, eUI_WQ_GameMain_Fight>("WQ_GameMain_Fight"),
        PlainWindow<WQ_CDKeyGiftUI, eUI_WQ_CDKeyGift>("WQ_CDKeyGift"),
        PlainWindow<WQ_BullUI, eUI_WQ_Bull>("WQ_Bull"),
        PlainWindow<WQ_HangRewarUI, eUI_WQ_HangRewar>("WQ_HangRewar"),
        PlainWindow<WQ_CityDetailUI, eUI_WQ_CityDetail>("WQ_CityDetail"),
    };
    return kWindows;
}

#include "Brisol/fights/MainBattleUI.h"
#include "Brisol/fights/ResultRewardUI.h"
#include "Brisol/fights/WQ_Fight_BabelTowerUI.h"
#include "Brisol/fights/WQ_Fight_BabelTower_ResultUI.h"
#include "Brisol/fights/WQ_Fight_BiWuDaHuiUI.h"
#include "Brisol/fights/WQ_Fight_BiWuZhiLuUI.h"
#include "Brisol/fights/WQ_Fight_HeroHealthUI.h"
#include "Brisol/fights/WQ_Fight_MonsterInfoUI.h"
#include "Brisol/fights/WQ_Fight_PaTaUI.h"
#include "Brisol/fights/WQ_OutLineRewardUI.h"
#include "Brisol/fights/WQ_QuickBattleUI.h"
#include "Brisol/fights/WQ_YaBiaoUI.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> FightWindows() {
    static const WindowDefine kWindows[] = {
        PlainWindow<MainBattleUI, eUI_MainBattle>("MainBattle"),
        PlainWindow<ResultRewardUI, eUI_ResultReward>("ResultReward"),
        PlainWindow<WQ_Fight_HeroHealthUI, eUI_WQ_Fight_HeroHealth>("WQ_Fight_HeroHealth"),
        PlainWindow<WQ_Fight_MonsterInfoUI, eUI_WQ_Fight_MonsterInfo>("WQ_Fight_MonsterInfo"),
        PlainWindow<WQ_OutLineRewardUI, eUI_WQ_OutLineReward>("WQ_OutLineReward"),
        PlainWindow<WQ_QuickBattleUI, eUI_WQ_QuickBattle>("WQ_QuickBattle"),
        PlainWindow<WQ_Fight_BabelTowerUI, eUI_WQ_Fight_BabelTower>("WQ_Fight_BabelTower"),
        PlainWindow<WQ_Fight_BabelTower_ResultUI, eUI_WQ_Fight_BabelTower_Result>(
            "WQ_Fight_BabelTower_Result"),
        PlainWindow<WQ_YaBiaoUI, eUI_WQ_YaBiao>("WQ_YaBiao"),
        PlainWindow<WQ_Fight_PaTaUI, eUI_WQ_Fight_PaTa>("WQ_Fight_PaTa"),
        PlainWindow<WQ_Fight_BiWuZhiLuUI, eUI_WQ_Fight_BiWuZhiLu>("WQ_Fight_BiWuZhiLu"),
        PlainWindow<WQ_Fight_BiWuDaHuiUI, eUI_WQ_Fight_BiWuDaHui>("WQ_Fight_BiWuDaHui"),
    };
    return kWindows;
}

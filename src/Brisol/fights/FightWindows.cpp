/*
 * Lists the windows of this folder for the window system: each row ties a window's id and its name
 * to the logic class that runs it. It is plain data, handed out as a span, and nothing is created
 * here but the table itself.
 */
#include "Brisol/fights/MainBattleLogic.h"
#include "Brisol/fights/ResultRewardLogic.h"
#include "Brisol/fights/WQ_Fight_BabelTowerLogic.h"
#include "Brisol/fights/WQ_Fight_BabelTower_ResultLogic.h"
#include "Brisol/fights/WQ_Fight_BiWuDaHuiLogic.h"
#include "Brisol/fights/WQ_Fight_BiWuZhiLuLogic.h"
#include "Brisol/fights/WQ_Fight_HeroHealthLogic.h"
#include "Brisol/fights/WQ_Fight_MonsterInfoLogic.h"
#include "Brisol/fights/WQ_Fight_PaTaLogic.h"
#include "Brisol/fights/WQ_OutLineRewardLogic.h"
#include "Brisol/fights/WQ_QuickBattleLogic.h"
#include "Brisol/fights/WQ_YaBiaoLogic.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> FightWindows() {
    // Static, since the span that is returned only points at these rows and must stay valid after
    // the call. The table is built once, at the first call. A new window needs a row here with its
    // own id, beside the include of its logic class.
    static const WindowDefine kWindows[] = {
        WindowOf<MainBattleLogic>(eUI_MainBattle, "MainBattle"),
        WindowOf<ResultRewardLogic>(eUI_ResultReward, "ResultReward"),
        WindowOf<WQ_Fight_HeroHealthLogic>(eUI_WQ_Fight_HeroHealth, "WQ_Fight_HeroHealth"),
        WindowOf<WQ_Fight_MonsterInfoLogic>(eUI_WQ_Fight_MonsterInfo, "WQ_Fight_MonsterInfo"),
        WindowOf<WQ_OutLineRewardLogic>(eUI_WQ_OutLineReward, "WQ_OutLineReward"),
        WindowOf<WQ_QuickBattleLogic>(eUI_WQ_QuickBattle, "WQ_QuickBattle"),
        WindowOf<WQ_Fight_BabelTowerLogic>(eUI_WQ_Fight_BabelTower, "WQ_Fight_BabelTower"),
        WindowOf<WQ_Fight_BabelTower_ResultLogic>(eUI_WQ_Fight_BabelTower_Result,
                                                  "WQ_Fight_BabelTower_Result"),
        WindowOf<WQ_YaBiaoLogic>(eUI_WQ_YaBiao, "WQ_YaBiao"),
        WindowOf<WQ_Fight_PaTaLogic>(eUI_WQ_Fight_PaTa, "WQ_Fight_PaTa"),
        WindowOf<WQ_Fight_BiWuZhiLuLogic>(eUI_WQ_Fight_BiWuZhiLu, "WQ_Fight_BiWuZhiLu"),
        WindowOf<WQ_Fight_BiWuDaHuiLogic>(eUI_WQ_Fight_BiWuDaHui, "WQ_Fight_BiWuDaHui"),
    };
    return kWindows;
}

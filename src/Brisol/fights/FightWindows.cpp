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
    static const WindowDefine kWindows[] = {
        WindowOf<MainBattleLogic>("MainBattle"),
        WindowOf<ResultRewardLogic>("ResultReward"),
        WindowOf<WQ_Fight_HeroHealthLogic>("WQ_Fight_HeroHealth"),
        WindowOf<WQ_Fight_MonsterInfoLogic>("WQ_Fight_MonsterInfo"),
        WindowOf<WQ_OutLineRewardLogic>("WQ_OutLineReward"),
        WindowOf<WQ_QuickBattleLogic>("WQ_QuickBattle"),
        WindowOf<WQ_Fight_BabelTowerLogic>("WQ_Fight_BabelTower"),
        WindowOf<WQ_Fight_BabelTower_ResultLogic>("WQ_Fight_BabelTower_Result"),
        WindowOf<WQ_YaBiaoLogic>("WQ_YaBiao"),
        WindowOf<WQ_Fight_PaTaLogic>("WQ_Fight_PaTa"),
        WindowOf<WQ_Fight_BiWuZhiLuLogic>("WQ_Fight_BiWuZhiLu"),
        WindowOf<WQ_Fight_BiWuDaHuiLogic>("WQ_Fight_BiWuDaHui"),
    };
    return kWindows;
}

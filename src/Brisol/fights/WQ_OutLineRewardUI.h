#pragma once
#include "Brisol/worldmap/WQ_HangRewarUI.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct WQ_OutLineRewardUI : Binder {
    WQ_OutLineRewardUI() : Binder("WQ_OutLineReward") {}
    UI_WIDGET(Label, Label_Title_OutLine, "", "caption=离线收益")
    UI_WIDGET(Label, Label_Title_QuickBattle, "", "hidden caption=快速战斗收益")
    UI_WIDGET(Label, Label_QuickBattleTime, "", "caption=收益时长")  // never written
    UI_WIDGET(Label, Label_OutTime, "", "")
    UI_WIDGET(Label, Label_RewardMoney, "", "caption=银两")
    UI_WIDGET(Label, Label_RewardPotential, "", "caption=潜能")
    UI_WIDGET(Grid, Grid_OutTimeRewar, "", "")
    UI_WIDGET(Button, HangRewarItem, "", "template", HangRewarItemCtrl)
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")
};

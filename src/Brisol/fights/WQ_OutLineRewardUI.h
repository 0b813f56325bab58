/*
 * Declares the widgets of the reward window, whose two titles take turns: the one for quick
 * battles starts hidden. The item rows use HangRewarItemCtrl, shared with the world map's UI, so a
 * change to that type shows here too.
 */
#pragma once
#include "Brisol/worldmap/WQ_HangRewarUI.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct WQ_OutLineRewardUI : Binder {
    WQ_OutLineRewardUI() : Binder("WQ_OutLineReward") {}
    UI_WIDGET(Label, Label_Title_OutLine, "", "")
    UI_WIDGET(Label, Label_Title_QuickBattle, "", "hidden")
    UI_WIDGET(Label, Label_QuickBattleTime, "", "")  // never written
    UI_WIDGET(Label, Label_OutTime, "", "")
    UI_WIDGET(Label, Label_RewardMoney, "", "")
    UI_WIDGET(Label, Label_RewardPotential, "", "")
    UI_WIDGET(Label, Label_NoItems, "", "hidden")
    UI_WIDGET(Grid, Grid_OutTimeRewar, "", "")
    UI_WIDGET(Button, HangRewarItem, "", "template", HangRewarItemCtrl)
    UI_WIDGET(Button, Button_Close, "", "")
};

/*
 * Declares the widgets of one window and of the reward rows in it, so that the logic reaches them
 * through typed accessors. The row type is tied to the template button and carries an item id of
 * its own beside its widgets.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

/* ItemID is plain data, not a widget: it stays 0 until a row is given its item. */
struct PaTa_FightRewardItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    UI_WIDGET(Sprite, base_shousheng, "", "")
    std::uint16_t ItemID = 0;
};

/* PaTa_FightRewardItem is marked as a template, the pattern for rows of the reward grid. */
struct WQ_Fight_PaTaUI : Binder {
    WQ_Fight_PaTaUI() : Binder("WQ_Fight_PaTa") {}
    UI_WIDGET(Sprite, Sprite_DragBg, "", "")
    UI_WIDGET(Label, Title_Label, "", "")
    UI_WIDGET(Button, Button_Help, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(Sprite, HeroBattle_icon_1, "", "")
    UI_WIDGET(Label, Label_MonsterName, "", "")
    UI_WIDGET(Label, Label_MonsterInfo, "", "")
    UI_WIDGET(Label, Label_BattleNum, "", "")
    UI_WIDGET(Label, Label_Time, "", "hidden")
    UI_WIDGET(Grid, Grid_PaTaRewardList, "", "")
    UI_WIDGET(Button, PaTa_FightRewardItem, "", "template", PaTa_FightRewardItemCtrl)
    UI_WIDGET(Button, Button_SaoDang, "", "")
    UI_WIDGET(Label, Label_NeedSilver, "Button_SaoDang", "")
    UI_WIDGET(Button, Button_OK, "", "")

    UI_WIDGET(SceneObject, Panel_HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "")
};

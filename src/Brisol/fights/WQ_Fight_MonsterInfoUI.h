/*
 * Declares the widgets of the window about met monsters and the cell for one drop. The five
 * HeroBattle_icon_ pictures are fixed places that the logic moves and hides, whereas drops are
 * made from a template, and each such cell keeps its item id for the click handler.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct FightRewardItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    std::uint16_t m_usItemID = 0;
};

struct WQ_Fight_MonsterInfoUI : Binder {
    WQ_Fight_MonsterInfoUI() : Binder("WQ_Fight_MonsterInfo") {}
    UI_WIDGET(Sprite, Sprite_DragBg, "", "")
    UI_WIDGET(Label, Label_MonsterName, "", "")
    UI_WIDGET(Label, Label_MonsterInfo, "", "")
    UI_WIDGET(Label, Label_NeedLv, "", "")
    UI_WIDGETS(Sprite, HeroBattle_icon_, 1, 5, "", "")
    UI_WIDGET(Label, Label_BattleNum, "", "")
    UI_WIDGET(Grid, Grid_HeroList, "", "")  // drops
    UI_WIDGET(Button, FightRewardItem, "", "template", FightRewardItemCtrl)
    UI_WIDGET(Button, Button_AutoIntoBattle, "", "hidden")
    UI_WIDGET(Toggle, Toggle_AutoIntoBattle, "Button_AutoIntoBattle", "")  // only shows the switch
    UI_WIDGET(Button, Button_Escape, "", "")
    UI_WIDGET(Button, Button_OK, "", "")
};

/*
 * Names the widgets of the squad window and of its two kinds of cell. HeroBattlePosCtrl draws one
 * of the five fixed places, and WQ_HeroBattleItemCtrl draws one row of the hero list, made from a
 * template. The cells show what InitData hands them and decide nothing about the squad.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

class CHero;

// Shows a hero, a free place or a locked one. The cell doesn't keep its index, so the window finds
// a clicked place by its button.
struct HeroBattlePosCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Bg, "", "")
    UI_WIDGET(Sprite, base_quality, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Sprite, base_type, "", "")
    UI_WIDGET(Sprite, base_add, "", "")
    UI_WIDGET(Label, Label_lockTips, "", "")
    UI_WIDGET(SceneObject, Texture_Effect, "", "effect")

    /// A hero on a place, 0 to 4; without one whether the place is free or from which level on.
    void InitData(const CHero* hero, std::int32_t nIndex);
};

// OnlyID is what the click handler reads to find the row's hero; 0 until InitData has run.
struct WQ_HeroBattleItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Bg, "", "")
    UI_WIDGET(Sprite, base_quality, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Sprite, Sprite_EquipType, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Level, "", "")
    UI_WIDGET(Label, Label_BattleNum, "", "")
    UI_WIDGET(Label, Label_State, "", "")
    UI_WIDGET(Sprite, Sprite_BattleType, "", "")
    UI_WIDGET(Sprite, Sprite_Sel, "", "")
    std::int64_t OnlyID = 0;

    // bFights marks a hero in the squad as arranged in the window, which the server may not know
    // yet; bSelect marks the one tapped last.
    void InitData(const CHero& hero, bool bFights, bool bSelect);
};

// HeroBattlePos stands for five buttons, fetched by a number from 1 to 5.
struct WQ_HeroBattleUI : Binder {
    WQ_HeroBattleUI() : Binder("WQ_HeroBattle") {}
    UI_WIDGET(Label, Label_BattleNum, "", "")
    UI_WIDGET(Label, Label_HeroNum, "", "")
    UI_WIDGET(Sprite, Sprite_DragBg, "", "")
    UI_WIDGETS(Button, HeroBattlePos, 1, 5, "", "dragdrop", HeroBattlePosCtrl)
    UI_WIDGET(Grid, Grid_HeroList, "", "")
    UI_WIDGET(Button, WQ_HeroBattleItem, "", "template", WQ_HeroBattleItemCtrl)
    UI_WIDGET(Button, Button_OK, "", "hidden")
    UI_WIDGET(Button, Button_Close, "", "hidden")
};

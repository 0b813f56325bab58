/*
 * Declares the widgets of the squad health window: one grid, a close button and the row template,
 * whose icon, weapon sign and two labels are what the logic fills for each place of the squad.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

struct Entry_FightHeroHealthCtrl : RowBinder {
    UI_WIDGET(SceneObject, HeroBaseIcon, "", "")
    UI_WIDGET(Sprite, Sprite_EquipType, "", "")
    UI_WIDGET(Label, Label_State, "", "")
    UI_WIDGET(Label, Label_HeroStatusVar, "", "")
};

struct WQ_Fight_HeroHealthUI : Binder {
    WQ_Fight_HeroHealthUI() : Binder("WQ_Fight_HeroHealth") {}
    UI_WIDGET(Grid, Grid_FightHeroHealth, "", "")
    UI_WIDGET(BoxCollider, Entry_FightHeroHealth, "", "template", Entry_FightHeroHealthCtrl)
    UI_WIDGET(Button, Button_Close, "", "")
};

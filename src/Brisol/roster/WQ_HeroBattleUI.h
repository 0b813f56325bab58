#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

class CHero;

struct HeroBattlePosCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Bg, "", "background")
    UI_WIDGET(Sprite, base_quality, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Sprite, base_type, "", "")
    UI_WIDGET(Sprite, base_add, "", "")
    UI_WIDGET(Label, Label_lockTips, "", "")
    UI_WIDGET(SceneObject, Texture_Effect, "", "effect")

    /// A hero on a place, 0 to 4; without one whether the place is free or from which level on.
    void InitData(const CHero* hero, std::int32_t nIndex);
};

struct WQ_HeroBattleItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Bg, "", "background")
    UI_WIDGET(Sprite, base_quality, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Sprite, Sprite_EquipType, "", "")
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_Level, "", "caption=等级")
    UI_WIDGET(Label, Label_BattleNum, "", "caption=战力")
    UI_WIDGET(Label, Label_State, "", "")
    UI_WIDGET(Sprite, Sprite_BattleType, "", "caption=上阵")
    UI_WIDGET(Sprite, Sprite_Sel, "", "")
    std::int64_t OnlyID = 0;

    void InitData(const CHero& hero, bool bFights, bool bSelect);
};

struct WQ_HeroBattleUI : Binder {
    WQ_HeroBattleUI() : Binder("WQ_HeroBattle") {}
    UI_WIDGET(Label, Label_BattleNum, "", "caption=总战力")
    UI_WIDGET(Label, Label_HeroNum, "", "caption=上阵")
    UI_WIDGET(Sprite, Sprite_DragBg, "", "background")
    UI_WIDGETS(Button, HeroBattlePos, 1, 5, "", "dragdrop", HeroBattlePosCtrl)
    UI_WIDGET(Grid, Grid_HeroList, "", "")
    UI_WIDGET(Button, WQ_HeroBattleItem, "", "template", WQ_HeroBattleItemCtrl)
    UI_WIDGET(Button, Button_OK, "", "hidden caption=保存")
    UI_WIDGET(Button, Button_Close, "", "hidden caption=关闭")
};

/*
 * Declares the widgets of the reward road window and of its rows, so that logic code reaches them
 * through typed getters. The window has two parts: Build_Info holds the level, the points and the
 * reward list, and Panel_BuyVipInfo, hidden at first, holds the offer of the pass. The third
 * argument of an entry names the widget it belongs under, and a template entry also names the
 * struct that binds its rows.
 */
#pragma once
#include "Brisol/fights/WQ_Fight_BiWuDaHuiUI.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

/* The four Item buttons are one numbered family, 1 to 4, so a row has room for four rewards and no
   more. */
struct Entry_BwRewardItemCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Sprite, base_bg1, "", "")
    UI_WIDGET(Label, Label_Level, "", "")
    UI_WIDGETS(Button, Item, 1, 4, "", "")
};

/* Both templates of Panel_BuyVipInfo, Entry_BuyVipGetAllIem and Entry_NeedIem, use this struct, so
   a change here reaches the rows of both. */
struct Entry_BuyVipGetAllIemCtrl : RewardCell {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_cnt, "", "")
};

struct WQ_Fight_BiWuZhiLuUI : Binder {
    WQ_Fight_BiWuZhiLuUI() : Binder("WQ_Fight_BiWuZhiLu") {}
    UI_WIDGET(Sprite, Sprite_BgPic, "", "")
    UI_WIDGET(SceneObject, Build_Info, "", "")
    UI_WIDGET(Button, Button_BgMark, "Build_Info", "")
    UI_WIDGET(Label, Label_RefreshTime, "Build_Info", "")
    UI_WIDGET(Label, Label_Level, "Build_Info", "")
    UI_WIDGET(Slider, Progress_Exp, "Build_Info", "")
    UI_WIDGET(Label, Label_Exp, "Build_Info", "")
    UI_WIDGET(Grid, Grid_VipGetItemList, "Build_Info", "")
    UI_WIDGET(Button, Entry_VipNeedIem, "Build_Info", "template", Entry_NeedIemCtrl)
    UI_WIDGET(ScrollView, ScrollView_RewardItemList, "Build_Info", "")
    UI_WIDGET(Grid, Grid_ItemList, "ScrollView_RewardItemList", "")
    UI_WIDGET(BoxCollider, Entry_BwRewardItem, "Build_Info", "template", Entry_BwRewardItemCtrl)
    UI_WIDGET(Label, Label_MaxTips, "Build_Info", "")
    UI_WIDGET(Label, Label_RewardSilver, "Build_Info", "")
    UI_WIDGET(Sprite, Sprite_HaveVip, "Build_Info", "hidden")
    UI_WIDGET(Button, Button_Receive, "Build_Info", "")
    UI_WIDGET(Button, Button_BuyVip, "Build_Info", "")

    UI_WIDGET(SceneObject, Panel_BuyVipInfo, "", "hidden")
    UI_WIDGET(Grid, Grid_AllItemList, "Panel_BuyVipInfo", "")
    UI_WIDGET(Button, Entry_BuyVipGetAllIem, "Panel_BuyVipInfo", "template", Entry_BuyVipGetAllIemCtrl)
    UI_WIDGET(Grid, Grid_GetItemList, "Panel_BuyVipInfo", "")
    UI_WIDGET(Button, Entry_NeedIem, "Panel_BuyVipInfo", "template", Entry_BuyVipGetAllIemCtrl)
    UI_WIDGET(SceneObject, Panel_XiaoHao, "Panel_BuyVipInfo", "")
    UI_WIDGET(Button, Button_BuyMember, "Panel_XiaoHao", "")
    UI_WIDGET(Button, Button_CloseBuyVipInfo, "Panel_BuyVipInfo", "")
};

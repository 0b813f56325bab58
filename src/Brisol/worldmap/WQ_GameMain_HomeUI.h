#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct WQ_GameMain_HomeUI : Binder {
    WQ_GameMain_HomeUI() : Binder("WQ_GameMain_Home") {}
    UI_WIDGET(SceneObject, HeroHeadIcon, "", "herocell")
    UI_WIDGET(Label, Label_RoleName, "", "")
    UI_WIDGET(Label, Label_RolePower, "", "")
    UI_WIDGET(Label, Label_RoleJustice, "", "")
    UI_WIDGET(Button, Button_RoleInfo, "", "caption=角色信息")
    UI_WIDGET(Label, Label_Potential, "", "")
    UI_WIDGET(Label, Label_Money, "", "")
    UI_WIDGET(Label, Label_Silver, "", "")
    UI_WIDGET(Button, Button_Reche, "", "caption=充值")

    UI_WIDGET(UITable, Table_TopBtn_Main_Horizontal, "", "")
    UI_WIDGET(Button, Button_FirstChe, "Table_TopBtn_Main_Horizontal", "alert lock caption=首充")
    UI_WIDGET(Button, Button_LotteryItem, "Table_TopBtn_Main_Horizontal", "alert caption=VIP")
    UI_WIDGET(Button, Button_Discount, "Table_TopBtn_Main_Horizontal", "alert lock hidden caption=特惠")
    UI_WIDGET(UITable, Table_TopBtn_Main_Vertical, "", "")
    UI_WIDGET(Button, Button_VipCard, "Table_TopBtn_Main_Vertical", "alert lock caption=月卡")
    UI_WIDGET(Button, Button_JiJin, "Table_TopBtn_Main_Vertical", "alert lock caption=成长基金")

    UI_WIDGET(Button, Button_Welfare, "", "alert lock caption=福利")
    UI_WIDGET(Button, Button_ADReward, "", "alert lock caption=广告奖励")
    UI_WIDGET(Label, Label_Cnt, "Button_ADReward", "")
    UI_WIDGET(Button, Button_Practise, "", "alert lock caption=修炼")
    UI_WIDGET(Button, Button_Alchemy, "", "alert lock caption=炼丹")
    UI_WIDGET(Button, Button_Smith, "", "alert lock caption=锻造")
    UI_WIDGET(Button, Button_BookStore, "", "lock caption=书店")
    UI_WIDGET(Button, Button_Mail, "", "alert lock caption=邮件")
    UI_WIDGET(Button, Button_RecruitHeroFast, "", "lock caption=招募")
    UI_WIDGET(Button, Button_RandomShop, "", "caption=随机商店")
    UI_WIDGET(Button, Button_Shop, "", "alert lock caption=商城")
    UI_WIDGET(Button, Button_YaBiao, "", "hidden caption=押镖")
    UI_WIDGET(Button, Button_QQTips, "", "caption=官方群")
};

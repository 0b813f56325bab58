/*
 * Declares the widgets of the home tab and gives each a getter, through which
 * WQ_GameMain_HomeLogic reaches it. The logic tests most of what it gets for null before using it,
 * so a layout may lack a button.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

/* The feature table in the logic takes the addresses of these getters, so a button renamed here
   has to be renamed there too. */
struct WQ_GameMain_HomeUI : Binder {
    WQ_GameMain_HomeUI() : Binder("WQ_GameMain_Home") {}
    /* Button_Discount and Button_YaBiao carry the mark "hidden", which agrees with CheckAlert,
       where the two are never shown. */
    UI_WIDGET(SceneObject, HeroHeadIcon, "", "")
    UI_WIDGET(Label, Label_RoleName, "", "")
    UI_WIDGET(Label, Label_RolePower, "", "")
    UI_WIDGET(Label, Label_RoleJustice, "", "")
    UI_WIDGET(Button, Button_RoleInfo, "", "")
    UI_WIDGET(Label, Label_Potential, "", "")
    UI_WIDGET(Label, Label_Money, "", "")
    UI_WIDGET(Label, Label_Silver, "", "")
    UI_WIDGET(Button, Button_Reche, "", "")

    UI_WIDGET(UITable, Table_TopBtn_Main_Horizontal, "", "")
    UI_WIDGET(Button, Button_FirstChe, "Table_TopBtn_Main_Horizontal", "")
    UI_WIDGET(Button, Button_LotteryItem, "Table_TopBtn_Main_Horizontal", "")
    UI_WIDGET(Button, Button_Discount, "Table_TopBtn_Main_Horizontal", "hidden")
    UI_WIDGET(UITable, Table_TopBtn_Main_Vertical, "", "")
    UI_WIDGET(Button, Button_VipCard, "Table_TopBtn_Main_Vertical", "")
    UI_WIDGET(Button, Button_JiJin, "Table_TopBtn_Main_Vertical", "")

    UI_WIDGET(Button, Button_Welfare, "", "")
    UI_WIDGET(Button, Button_ADReward, "", "")
    UI_WIDGET(Label, Label_Cnt, "Button_ADReward", "")
    UI_WIDGET(Button, Button_Practise, "", "")
    UI_WIDGET(Button, Button_Alchemy, "", "")
    UI_WIDGET(Button, Button_Smith, "", "")
    UI_WIDGET(Button, Button_BookStore, "", "")
    UI_WIDGET(Button, Button_Mail, "", "")
    UI_WIDGET(Button, Button_RecruitHeroFast, "", "")
    UI_WIDGET(Button, Button_RandomShop, "", "")
    UI_WIDGET(Button, Button_Shop, "", "")
    UI_WIDGET(Button, Button_YaBiao, "", "hidden")
    UI_WIDGET(Button, Button_QQTips, "", "")
};

/*
 * Declares the widgets of the babel tower result window and the row that shows one found item. The
 * binder holds no behaviour of its own; WQ_Fight_BabelTower_ResultLogic is built on it and handles
 * the clicks.
 */
#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Keeps the item it shows, so that a handler which is given only the row's SceneObject can get
// back to it.
struct Entry_Tower_RewardItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")  // clicks go to the row
    BabelPackItem m_sBabelItem;
};

// Widgets marked hidden start out of sight, so the window begins in its success form with
// Button_ReceiveReward, and the failure picture, the other ways out and the FetchExitItem box have
// to be switched on. Where the third argument is not empty it names another widget of this struct,
// so renaming that widget means changing the string as well.
struct WQ_Fight_BabelTower_ResultUI : Binder {
    WQ_Fight_BabelTower_ResultUI() : Binder("WQ_Fight_BabelTower_Result") {}
    UI_WIDGET(Sprite, Sprite_Result_Success, "", "")
    UI_WIDGET(Sprite, Sprite_Result_SuccessBg, "Sprite_Result_Success", "")
    UI_WIDGET(Sprite, Sprite_Result_Fail, "", "hidden")
    UI_WIDGET(Sprite, Sprite_Result_FailBg, "Sprite_Result_Fail", "")
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(Label, Label_Result_Desc, "", "")
    UI_WIDGET(Label, Label_Nothing, "", "hidden")
    UI_WIDGET(Grid, Grid_Tower_RewardItem, "", "")
    UI_WIDGET(Button, Entry_Tower_RewardItem, "", "template", Entry_Tower_RewardItemCtrl)
    UI_WIDGET(Button, Button_CancelReward, "", "hidden")
    UI_WIDGET(Button, Button_ExitBabel, "", "hidden")
    UI_WIDGET(Button, Button_ReceiveReward, "", "")
    UI_WIDGET(Button, Button_QuitNoReward, "", "hidden")
    UI_WIDGET(Button, Button_GiveUpReward, "", "hidden")
    UI_WIDGET(Button, Button_RetainReward, "", "hidden")
    UI_WIDGET(Label, Label_RetainReward_Price, "Button_RetainReward", "")
    UI_WIDGET(Button, Button_RetainReward_Ads, "", "hidden")
    UI_WIDGET(Label, Label_RetainReward_Ads_FirstFree, "Button_RetainReward_Ads", "")

    UI_WIDGET(SceneObject, Panel_MessageBox_FetchExitItem, "", "hidden")
    UI_WIDGET(Label, Label_Title_FetchExitItem, "Panel_MessageBox_FetchExitItem", "")
    UI_WIDGET(Label, Label_MessageInfo_FetchExitItem, "Panel_MessageBox_FetchExitItem", "")
    UI_WIDGET(Button, Button_FetchExitItem_Buy, "Panel_MessageBox_FetchExitItem", "")
    UI_WIDGET(Label, Label_FetchExitItem_Price, "Button_FetchExitItem_Buy", "")
    UI_WIDGET(Button, Button_FetchExitItem_Ads, "Panel_MessageBox_FetchExitItem", "")
    UI_WIDGET(Button, Button_FetchExitItem_Cancel, "Panel_MessageBox_FetchExitItem", "")
};

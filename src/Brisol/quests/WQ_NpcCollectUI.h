/*
 * Declares the widgets of a window in which one picks an item to collect, sees its details,
 * starts, follows the progress and reads the result. The picking part sits under Panel_Common; the
 * slider in it and Panel_Result carry the "hidden" flag. Each list pairs a Grid with a "template"
 * button whose last macro argument names the row type. Many captions come as a CaoYao and a
 * KuangShi label under the same parent, so code that shows one has to deal with the other as well.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

struct Entry_CollectItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    std::uint16_t ItemID = 0;
};

/* Has the same icon and ItemID as its base, but gives the result list a row type of its own. */
struct Entry_CollectResultItemCtrl : Entry_CollectItemCtrl {};

struct WQ_NpcCollectUI : Binder {
    WQ_NpcCollectUI() : Binder("WQ_NpcCollect") {}
    UI_WIDGET(Label, Label_Title_CaoYao, "", "")
    UI_WIDGET(Label, Label_Title_KuangShi, "", "")
    UI_WIDGET(Label, Label_Title_PingGuan, "", "")
    UI_WIDGET(SceneObject, Panel_Common, "", "")
    UI_WIDGET(Label, Label_ItemName, "Panel_Common", "")
    UI_WIDGET(Label, Label_Title_NeedLv_CaoYao, "Panel_Common", "")
    UI_WIDGET(Label, Label_Title_NeedLv_KuangShi, "Panel_Common", "")
    UI_WIDGET(Label, Label_NeedLv, "Panel_Common", "")
    UI_WIDGET(Label, Label_ItemDesc, "Panel_Common", "")
    UI_WIDGET(Label, Label_Title_Out_CaoYao, "Panel_Common", "")
    UI_WIDGET(Label, Label_Title_Out_KuangShi, "Panel_Common", "")
    UI_WIDGET(Label, Label_ItemNum_Preview, "Panel_Common", "")
    UI_WIDGET(Grid, Grid_CollectItemList, "Panel_Common", "")
    UI_WIDGET(Button, Entry_CollectItem, "Panel_Common", "template", Entry_CollectItemCtrl)
    UI_WIDGET(Slider, Slider_Progress, "Panel_Common", "hidden")
    UI_WIDGET(Label, Label_Title_Probar_CaoYao, "Slider_Progress", "")
    UI_WIDGET(Label, Label_Title_Probar_KuangShi, "Slider_Progress", "")
    UI_WIDGET(Button, Button_Start, "Panel_Common", "")
    UI_WIDGET(Label, Label_Title_Button_CaoYao, "Button_Start", "")
    UI_WIDGET(Label, Label_Title_Button_KuangShi, "Button_Start", "")
    UI_WIDGET(Button, Button_Close, "", "")

    UI_WIDGET(SceneObject, Panel_Result, "", "hidden")
    UI_WIDGET(Label, Label_Title_Result_CaoYao, "Panel_Result", "")
    UI_WIDGET(Label, Label_Title_Result_KuangShi, "Panel_Result", "")
    UI_WIDGET(Label, Label_Title_Result_PingGuan, "Panel_Result", "")
    UI_WIDGET(Grid, Grid_ResultItems, "Panel_Result", "")
    UI_WIDGET(Button, Entry_CollectResultItem, "Panel_Result", "template", Entry_CollectResultItemCtrl)
    UI_WIDGET(Button, Button_ResultOk, "Panel_Result", "")
    UI_WIDGET(Button, Button_CloseResult, "Panel_Result", "")
};

/*
 * Binds the controls of the turnplate window to typed members that the window's logic reads.
 * Fourteen prize cells share one row type, and the preview and the ten-draw result each pair a
 * grid with a template entry of which its rows are copies. The four panels for preview, tips and
 * the two results are marked hidden, so the plate stands alone until one of them is shown.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Adds to a prize button the effect that marks it, so that each of the fourteen cells can be lit
// on its own.
struct WQ_Home_Lottery_Cell : RowBinder {
    UI_WIDGET(SceneObject, Texture_Effect_Select, "", "effect")
};

// Holds the item's ID beside the widgets, so that the row itself can say which item it stands for.
// It is 0 until the row is filled.
struct Entry_LotteryItemPreviewCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_bg, "", "")
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    UI_WIDGET(Label, Label_Owned, "", "")
    std::uint16_t ItemID = 0;
};

// Index is a position rather than an item ID, because the same item can turn up more than once in
// a draw of ten.
struct Entry_LotteryResultItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    UI_WIDGET(SceneObject, Texture_Effect_Select, "", "effect")
    std::size_t Index = 0;
};

// The two draw buttons and the two repeat buttons each have a price label and a ticket label of
// their own. These make up the four entries of DrawButtons in the logic, so another draw button
// needs both labels and a larger array there.
struct WQ_Home_LotteryUI : Binder {
    WQ_Home_LotteryUI() : Binder("WQ_Home_Lottery") {}
    UI_WIDGET(Label, Label_Silver, "", "")
    UI_WIDGET(Button, Button_Recharge, "", "")
    UI_WIDGET(Label, Label_Ticket, "", "")
    UI_WIDGET(Button, Button_HelpInfo, "", "")
    UI_WIDGET(Button, Button_ItemPreview, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGETS(Button, Icon_LotteryItem, 1, 14, "", "", WQ_Home_Lottery_Cell)
    UI_WIDGET(Label, Label_ResetLeftTime, "", "")
    UI_WIDGET(Button, Button_ResetLotteryItems, "", "")
    UI_WIDGET(Label, Label_ResetLotteryPrice, "Button_ResetLotteryItems", "")
    UI_WIDGET(Label, Label_GuaranteeInfo, "", "")
    UI_WIDGET(Button, Button_LotteryOnce, "", "")
    UI_WIDGET(Label, Label_LotteryOncePrice, "Button_LotteryOnce", "")
    UI_WIDGET(Label, Label_LotteryOnceTicket, "Button_LotteryOnce", "")
    UI_WIDGET(Button, Button_LotteryMulti, "", "")
    UI_WIDGET(Label, Label_LotteryMultiPrice, "Button_LotteryMulti", "")
    UI_WIDGET(Label, Label_LotteryMultiTicket, "Button_LotteryMulti", "")

    UI_WIDGET(SceneObject, Panel_LotteryItemPreview, "", "hidden")
    UI_WIDGET(Grid, Grid_EntryItemPreview, "Panel_LotteryItemPreview", "")
    UI_WIDGET(Button, Entry_LotteryItemPreview, "Panel_LotteryItemPreview", "template",
              Entry_LotteryItemPreviewCtrl)
    UI_WIDGET(Button, Button_CloseItemPreview, "Panel_LotteryItemPreview", "")

    UI_WIDGET(SceneObject, Panel_Tips, "", "hidden")
    UI_WIDGET(Label, Label_LotteryTips_Desc, "Panel_Tips", "")
    UI_WIDGET(Button, Button_CloseTips, "Panel_Tips", "")

    UI_WIDGET(SceneObject, Panel_Result_Once, "", "hidden")
    UI_WIDGET(Button, Button_CloseResultOnce, "Panel_Result_Once", "")  // no action
    UI_WIDGET(Button, LotteryItemBaseIcon, "Panel_Result_Once", "")
    UI_WIDGET(Button, Button_RepeatOnce, "Panel_Result_Once", "")
    UI_WIDGET(Label, Label_RepeatOncePrice, "Button_RepeatOnce", "")
    UI_WIDGET(Label, Label_RepeatOnceTicket, "Button_RepeatOnce", "")
    UI_WIDGET(Button, Button_ResultOnce, "Panel_Result_Once", "")

    UI_WIDGET(SceneObject, Panel_Result_Multi, "", "hidden")
    UI_WIDGET(Button, Button_CloseResultMulti, "Panel_Result_Multi", "")  // no action
    UI_WIDGET(Grid, Grid_ResultMultiItems, "Panel_Result_Multi", "")
    UI_WIDGET(Button, Entry_LotteryResultItem, "Panel_Result_Multi", "template", Entry_LotteryResultItemCtrl)
    UI_WIDGET(Button, Button_RepeatMulti, "Panel_Result_Multi", "")
    UI_WIDGET(Label, Label_RepeatMultiPrice, "Button_RepeatMulti", "")
    UI_WIDGET(Label, Label_RepeatMultiTicket, "Button_RepeatMulti", "")
    UI_WIDGET(Button, Button_ResultMulti, "Panel_Result_Multi", "")
};

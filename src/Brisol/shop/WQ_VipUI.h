/*
 * Declares the widgets of the window "WQ_Vip", on which WQ_VipLogic works. Those of the window as
 * a whole come first; after them stand three entries of seven parts each, and each part names its
 * entry in the third argument. The three groups match but for the digit in their names, so an
 * entry and its parts belong together by that digit.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

// UI_WIDGET makes an accessor out of the second argument, in the way Button_Buy of the warrior
// shop is reached by GetButton_BuyObject(); a renamed widget therefore changes its callers too.
struct WQ_VipUI : Binder {
    WQ_VipUI() : Binder("WQ_Vip") {}
    UI_WIDGET(Button, Button_MaskClose, "", "")  // no action
    UI_WIDGET(Label, Label_YuanBao, "", "")
    UI_WIDGET(Label, Label_ByTime, "", "")
    UI_WIDGET(Button, Button_Close, "", "")

    UI_WIDGET(Button, Entry_Vip_1, "", "")
    UI_WIDGET(Label, Label_Name1, "Entry_Vip_1", "")
    UI_WIDGET(Label, Label_Desc1, "Entry_Vip_1", "")
    UI_WIDGET(Label, Label_Tips_1, "Entry_Vip_1", "")
    UI_WIDGET(Label, Label_Tips_xian1, "Entry_Vip_1", "")
    UI_WIDGET(Button, Button_Vip1, "Entry_Vip_1", "")
    UI_WIDGET(Button, Button_Draw1, "Entry_Vip_1", "")
    UI_WIDGET(Button, Button_Receiving1, "Entry_Vip_1", "")

    UI_WIDGET(Button, Entry_Vip_2, "", "")
    UI_WIDGET(Label, Label_Name2, "Entry_Vip_2", "")
    UI_WIDGET(Label, Label_Desc2, "Entry_Vip_2", "")
    UI_WIDGET(Label, Label_Tips_2, "Entry_Vip_2", "")
    UI_WIDGET(Label, Label_Tips_xian2, "Entry_Vip_2", "")
    UI_WIDGET(Button, Button_Vip2, "Entry_Vip_2", "")
    UI_WIDGET(Button, Button_Draw2, "Entry_Vip_2", "")
    UI_WIDGET(Button, Button_Receiving2, "Entry_Vip_2", "")

    UI_WIDGET(Button, Entry_Vip_3, "", "")
    UI_WIDGET(Label, Label_Name3, "Entry_Vip_3", "")
    UI_WIDGET(Label, Label_Desc3, "Entry_Vip_3", "")
    UI_WIDGET(Label, Label_Tips_3, "Entry_Vip_3", "")
    UI_WIDGET(Label, Label_Tips_xian3, "Entry_Vip_3", "")
    UI_WIDGET(Button, Button_Vip3, "Entry_Vip_3", "")
    UI_WIDGET(Button, Button_Draw3, "Entry_Vip_3", "")
    UI_WIDGET(Button, Button_Receiving3, "Entry_Vip_3", "")
};

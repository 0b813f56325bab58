/*
 * Declares the widgets of the small item window. ItemInfo is tied to RewardItemCtrl, the component
 * through which the logic draws the item and its count.
 */
#pragma once
#include "Brisol/items/RewardItemCtrl.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_ItemDetailUI : Binder {
    WQ_ItemDetailUI() : Binder("WQ_ItemDetail") {}
    UI_WIDGET(SceneObject, ItemInfo, "", "", RewardItemCtrl)
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_ItemType, "", "")
    UI_WIDGET(Label, Label_Desc, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
};

/*
 * Names the widgets of the acupoint window, whose seven toggles are numbered from 1 and share one
 * binder for their parts.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Sprite.h"

/* PlacePoints also looks up both sprites by these names, so they must match the design. */
struct WQ_Profile_VeinAcupoint_Point : RowBinder {
    UI_WIDGET(Sprite, Sprite_BtnBg, "", "")
    UI_WIDGET(Sprite, Sprite_Line, "", "")
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(Label, Label_Effect, "", "")
};

/* Price and upgrade button lie in Panel_Operate, so hiding it removes both. */
struct WQ_Profile_VeinAcupointUI : Binder {
    WQ_Profile_VeinAcupointUI() : Binder("WQ_Profile_VeinAcupoint") {}
    UI_WIDGET(Label, Label_VeinName, "", "")
    UI_WIDGET(Label, Label_VeinLevel, "", "")
    UI_WIDGET(Label, Label_RankEffect, "", "")
    UI_WIDGETS(Toggle, RadioButton_Acupoint, 1, 7, "", "", WQ_Profile_VeinAcupoint_Point)
    UI_WIDGET(SceneObject, Panel_Operate, "", "")
    UI_WIDGET(SceneObject, Icon_UpgradeItem, "Panel_Operate", "")
    UI_WIDGET(Button, Button_Upgrade, "Panel_Operate", "")
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(SceneObject, Texture_Effect, "", "effect hidden")
};

/*
 * Binds the widgets of the equipment sheet: an icon and text labels at the top level, and the
 * exchange, take-off and upgrade buttons together under Panel_Operate. The close button lies
 * outside that panel, so hiding the panel leaves it usable.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_Common_EquipInfoUI : Binder {
    WQ_Common_EquipInfoUI() : Binder("WQ_Common_EquipInfo") {}
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    UI_WIDGET(Label, Label_EquipRank, "", "")
    UI_WIDGET(Label, Label_EquipType, "", "")
    UI_WIDGET(Label, Label_EquipInfoText, "", "hidden")
    UI_WIDGET(Label, Label_Condition, "", "")
    UI_WIDGET(Label, Label_BaseAttribute, "", "")
    UI_WIDGET(Label, Label_AffixAttribute, "", "")
    UI_WIDGET(SceneObject, Panel_Operate, "", "")
    UI_WIDGET(Button, Button_Exchange, "Panel_Operate", "")
    UI_WIDGET(Button, Button_TakeOff, "Panel_Operate", "")
    UI_WIDGET(Button, Button_Upgrade, "Panel_Operate", "")
    UI_WIDGET(Button, Button_Close, "", "")
};

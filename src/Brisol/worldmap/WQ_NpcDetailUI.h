/*
 * Declares the widgets of the person's card; the head is a nested control, whose own sprite
 * Refresh has to fetch separately.
 */
#pragma once
#include "Brisol/worldmap/WQ_CityDetailUI.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct WQ_NpcDetailUI : Binder {
    WQ_NpcDetailUI() : Binder("WQ_NpcDetail") {}
    UI_WIDGET(SceneObject, NpcHead, "", "", NpcHeadCtrl)
    UI_WIDGET(Label, Label_Name, "", "")
    UI_WIDGET(Label, Label_NeedLv, "", "")
    UI_WIDGET(Label, Label_Desc, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
};

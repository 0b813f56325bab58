/*
 * Declares the widgets of "WaitServer": a single label, Label_DescInfo.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Label.h"

struct WaitServerUI : Binder {
    WaitServerUI() : Binder("WaitServer", false) {}
    UI_WIDGET(Label, Label_DescInfo, "", "")
};

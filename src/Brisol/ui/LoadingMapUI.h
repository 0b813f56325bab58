/*
 * Declares the widgets of the loading screen: the tip, the progress text and the slider.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"

struct LoadingMapUI : Binder {
    LoadingMapUI() : Binder("LoadingMap", false) {}
    UI_WIDGET(Label, tips, "", "")
    UI_WIDGET(Label, pb_val, "", "")
    UI_WIDGET(Slider, Slider, "", "")
};

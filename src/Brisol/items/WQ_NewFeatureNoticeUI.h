/*
 * Declares the window that announces features and the row for one of them. NewFeatureNotice is the
 * template that FillList repeats in the Grid, which lies inside the ScrollView. A row takes a
 * title, a content text and a line on unlocking, and Sprite_Sel starts hidden. Two buttons close
 * the window.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct NewFeatureNoticeCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_Bg, "", "")
    UI_WIDGET(Sprite, Sprite_Sel, "", "hidden")
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(Label, Label_Content, "", "")
    UI_WIDGET(Label, Label_UnlockDescript, "", "")
};

struct WQ_NewFeatureNoticeUI : Binder {
    WQ_NewFeatureNoticeUI() : Binder("WQ_NewFeatureNotice") {}
    UI_WIDGET(Button, Button_CloseMake, "", "")
    UI_WIDGET(Sprite, Sprite_DragBg, "", "")
    UI_WIDGET(ScrollView, ScrollView, "", "")
    UI_WIDGET(Grid, Grid, "ScrollView", "")
    UI_WIDGET(SceneObject, NewFeatureNotice, "", "template", NewFeatureNoticeCtrl)
    UI_WIDGET(Button, Button_Close, "", "")
};

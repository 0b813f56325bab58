/*
 * Declares the window that lists ways to get something, and the row that stands for one way.
 * Entry_JumpOptionItem is the template from which FillList makes the rows of Grid_EntryList. Each
 * row carries the id of its way in JumpIndex, which links a click on its button back to the table.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

struct Entry_JumpOptionItemCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_bg, "", "")
    UI_WIDGET(Label, Label_Title, "", "")
    UI_WIDGET(Label, Label_Desc, "", "")
    UI_WIDGET(Button, Button_Jump, "", "")
    std::int32_t JumpIndex = 0;  // in the table of ways
};

struct WQ_JumpToUI : Binder {
    WQ_JumpToUI() : Binder("WQ_JumpTo") {}
    UI_WIDGET(Label, Label_Tips, "", "")
    UI_WIDGET(Grid, Grid_EntryList, "", "")
    UI_WIDGET(BoxCollider, Entry_JumpOptionItem, "", "template", Entry_JumpOptionItemCtrl)
    UI_WIDGET(Button, Button_Close, "", "")
};

/*
 * Binds the widgets of the book shop: the tabs for type and rank, the list of books, and one info
 * panel for each type. Refresh fills the list with rows of Entry_BookItemCtrl, and ShowInfo fills
 * whichever panel fits the chosen type.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

/* One book in the list. BookID is the only link from the row to its book: Refresh sets it, the
   click handlers look the book up by it, and ScrollToTarget searches for it. */
struct Entry_BookItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    UI_WIDGET(Button, Button_Info, "", "")
    UI_WIDGET(Label, Label_MoneyNum, "", "")
    UI_WIDGET(Button, Button_Buy, "", "")
    UI_WIDGET(Sprite, Sprite_Learned, "", "")
    UI_WIDGET(Label, Label_Unlock, "", "")
    std::int32_t BookID = 0;
};

struct WQ_Home_BookStoreUI : Binder {
    WQ_Home_BookStoreUI() : Binder("WQ_Home_BookStore") {}
    /* The page tabs are numbered 1 to 4 and the number is the rank itself, so more ranks need a
       wider range here and a larger kRanks in the logic. Both info panels start hidden and have
       separate widgets with separate names, as their contents differ. */
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(Toggle, RadioButton_Smith, "", "")
    UI_WIDGET(Toggle, RadioButton_Alchemy, "", "")
    UI_WIDGETS(Toggle, RadioButton_Page, 1, 4, "", "")
    UI_WIDGET(Grid, Grid_BookList, "", "")
    UI_WIDGET(BoxCollider, Entry_BookItem, "", "template", Entry_BookItemCtrl)

    UI_WIDGET(SceneObject, Panel_SmithInfo, "", "hidden")
    UI_WIDGET(Button, Button_CloseSmithInfo, "Panel_SmithInfo", "")
    UI_WIDGET(SceneObject, SmithItemBaseIcon, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithType, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithEquipReq, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithBaseAttribut, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithAffixAttribut, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithMaterial1Name, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithMaterial1Num, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithMaterial2Name, "Panel_SmithInfo", "")
    UI_WIDGET(Label, Label_SmithMaterial2Num, "Panel_SmithInfo", "")

    UI_WIDGET(SceneObject, Panel_AlchemyInfo, "", "hidden")
    UI_WIDGET(Button, Button_CloseAlchemyInfo, "Panel_AlchemyInfo", "")
    UI_WIDGET(SceneObject, AlchemyItemBaseIcon, "Panel_AlchemyInfo", "")
    UI_WIDGET(Label, Label_AlchemyDesc, "Panel_AlchemyInfo", "")
    UI_WIDGET(Label, Label_AlchemyEffect, "Panel_AlchemyInfo", "")
    UI_WIDGET(Label, Label_AlchemyMaterial1Name, "Panel_AlchemyInfo", "")
    UI_WIDGET(Label, Label_AlchemyMaterial1Num, "Panel_AlchemyInfo", "")
    UI_WIDGET(Label, Label_AlchemyMaterial2Name, "Panel_AlchemyInfo", "")
    UI_WIDGET(Label, Label_AlchemyMaterial2Num, "Panel_AlchemyInfo", "")
};

/*
 * Names the widgets of the conversion window and the row types of its cells. The six material
 * buttons lie in Panel_ConvertMaterial, which gives way to Panel_ConvertMaxTips once the row is
 * used up. Panel_Selector starts hidden and holds the list to pick a manual from.
 */
#pragma once
#include "Brisol/items/ItemCellRow.h"
#include "Brisol/roster/Entry_SheetCtrl.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct WQ_MijiConvert_Material : RowBinder {
    UI_WIDGET(Sprite, Sprite_MijiType, "", "")
};

/* Adds nothing to ItemCellRow; it gives the selector's template a row type of its own, apart from
   the material buttons'. */
struct Entry_MaterialMijiCtrl : ItemCellRow {};

struct WQ_MijiConvertUI : Binder {
    WQ_MijiConvertUI() : Binder("WQ_MijiConvert") {}
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    UI_WIDGET(Label, Label_MijiRank, "", "")
    UI_WIDGET(Label, Label_MijiDesc, "", "")
    UI_WIDGET(SceneObject, Panel_ConvertMaterial, "", "")
    UI_WIDGETS(Button, Button_MaterialItem, 1, 6, "Panel_ConvertMaterial", "", WQ_MijiConvert_Material)
    UI_WIDGET(SceneObject, Panel_ConvertMaxTips, "", "")
    UI_WIDGET(Button, Button_Convert, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(Grid, Grid_Sheets, "", "")
    UI_WIDGET(Button, Entry_Sheet, "", "template", Entry_SheetCtrl)

    UI_WIDGET(SceneObject, Panel_Selector, "", "hidden")
    UI_WIDGET(Grid, Grid_EntryList, "Panel_Selector", "")
    UI_WIDGET(Button, Entry_MaterialMiji, "Panel_Selector", "template", Entry_MaterialMijiCtrl)
    UI_WIDGET(Label, Label_NoMartialTips, "Panel_Selector", "")
    UI_WIDGET(Button, Button_CloseSelector, "Panel_Selector", "")
};

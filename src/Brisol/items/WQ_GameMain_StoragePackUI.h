/*
 * Names the widgets of the warehouse window, which has two halves of the same build: a counter, a
 * button for more room, and a scrolled grid.
 */
#pragma once
#include "Brisol/items/ItemCellRow.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

// Extends the common item cell with the side it was filled from, since a click brings nothing but
// the cell. The flag has to be set at every fill along with the item.
struct Entry_StoragePackItemCtrl : ItemCellRow {
    bool FromPack = false;  // lies in the bag
};

// A single cell template serves both grids, so a change to Entry_StoragePackItem shows in the bag
// and the warehouse alike.
struct WQ_GameMain_StoragePackUI : Binder {
    WQ_GameMain_StoragePackUI() : Binder("WQ_GameMain_StoragePack") {}
    UI_WIDGET(SceneObject, Panel_ItemView_Store, "", "")
    UI_WIDGET(Label, Label_Store_Count, "Panel_ItemView_Store", "")
    UI_WIDGET(Button, Button_AddStoreGrid, "Panel_ItemView_Store", "")
    UI_WIDGET(SceneObject, Panel_ItemList_Store, "Panel_ItemView_Store", "")
    UI_WIDGET(ScrollView, ScrollView_ItemList_Store, "Panel_ItemList_Store", "")
    UI_WIDGET(Grid, Grid_ItemList_Store, "ScrollView_ItemList_Store", "")
    UI_WIDGET(Label, Label_Nothing, "Panel_ItemList_Store", "hidden")
    UI_WIDGET(SceneObject, Panel_ItemView_Pack, "", "")
    UI_WIDGET(Label, Label_Pack_Count, "Panel_ItemView_Pack", "")
    UI_WIDGET(Button, Button_AddPackGrid, "Panel_ItemView_Pack", "")
    UI_WIDGET(SceneObject, Panel_ItemList_Pack, "Panel_ItemView_Pack", "")
    UI_WIDGET(ScrollView, ScrollView_ItemList_Pack, "Panel_ItemList_Pack", "")
    UI_WIDGET(Grid, Grid_ItemList_Pack, "ScrollView_ItemList_Pack", "")
    UI_WIDGET(Button, Entry_StoragePackItem, "", "template grid=Grid_ItemList_Store,Grid_ItemList_Pack",
              Entry_StoragePackItemCtrl)
    UI_WIDGET(Button, Button_Close, "", "")
};

/*
 * Declares the widgets of the window where fate stones are drawn, along with the two kinds of row
 * that its lists repeat. There is no behaviour here beyond what the macros generate: each entry
 * gives a widget type, a name, the panel it belongs to and a mark such as "hidden" or "template".
 * The main view, the result of one draw, the result of many, the preview, the details of a stone
 * and the help text all live in this one window as panels.
 */
#pragma once
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// A row in the result of many draws. A draw can yield stones as well as other items, so the row
// keeps the kind next to the number.
struct Entry_MingGeResultItemCtrl : RowBinder {
    UI_WIDGET(SceneObject, ItemBaseIcon, "", "")
    UI_WIDGET(SceneObject, Texture_Effect_Select, "", "")
    std::uint16_t ID = 0;  // of the stone or item
    // Tells which of the two ID refers to, so both have to be set together whenever a row is
    // filled.
    bool IsStone = false;
};

// A row of the preview list. It lists stones alone, so it needs no flag for the kind; 0 means that
// the row hasn't been filled yet.
struct Entry_MingGe_ItemPreviewCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_bg, "", "")
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Sprite, base_qa, "", "")
    UI_WIDGET(Sprite, base_icon, "", "")
    UI_WIDGET(Label, base_name, "", "")
    std::int32_t MingGeID = 0;
};

// Panels marked "hidden" lie over the main view and are opened on demand. A widget that names a
// panel in its third argument comes after that panel, an order to keep when adding one.
struct WQ_Hero_MingGe_ShopUI : Binder {
    WQ_Hero_MingGe_ShopUI() : Binder("WQ_Hero_MingGe_Shop") {}
    UI_WIDGET(Label, Label_Silver, "", "")
    UI_WIDGET(Label, Label_Item, "", "")
    UI_WIDGET(SceneObject, Texture_Effect2, "", "effect")  // while idle
    UI_WIDGET(SceneObject, Texture_Effect1, "", "effect")  // during a draw
    UI_WIDGET(Label, Label_Silver_Once, "", "")
    UI_WIDGET(Label, Label_Item_Once, "", "")
    UI_WIDGET(Button, Button_TanMai_Once, "", "")
    UI_WIDGET(Label, Label_Silver_Multi, "", "")
    UI_WIDGET(Label, Label_Item_Multi, "", "")
    UI_WIDGET(Button, Button_TanMai_Multi, "", "")
    UI_WIDGET(Button, Button_YuLan, "", "")
    UI_WIDGET(Button, Button_Help, "", "")
    UI_WIDGET(Button, Button_Close, "", "")

    UI_WIDGET(SceneObject, Panel_Result_Once, "", "hidden")
    UI_WIDGET(Button, Button_CloseResultOnce, "Panel_Result_Once", "")
    UI_WIDGET(Button, MingGeItemBaseIcon, "Panel_Result_Once", "")
    UI_WIDGET(Label, Label_RepeatOncePrice, "Panel_Result_Once", "")
    UI_WIDGET(Label, Label_RepeatOnceItem, "Panel_Result_Once", "")
    UI_WIDGET(Button, Button_RepeatOnce, "Panel_Result_Once", "")
    UI_WIDGET(Button, Button_ResultOnce, "Panel_Result_Once", "")

    UI_WIDGET(SceneObject, Panel_Result_Multi, "", "hidden")
    UI_WIDGET(Button, Button_CloseMulti, "Panel_Result_Multi", "")
    UI_WIDGET(Grid, Grid_ResultMultiItems, "Panel_Result_Multi", "")
    UI_WIDGET(Button, Entry_MingGeResultItem, "Panel_Result_Multi", "template", Entry_MingGeResultItemCtrl)
    UI_WIDGET(Label, Label_RepeatMultiPrice, "Panel_Result_Multi", "")
    UI_WIDGET(Label, Label_RepeatMultiItem, "Panel_Result_Multi", "")
    UI_WIDGET(Button, Button_RepeatMulti, "Panel_Result_Multi", "")
    UI_WIDGET(Button, Button_ResultMulti, "Panel_Result_Multi", "")

    UI_WIDGET(SceneObject, Panel_MingGe_ShopItemPreview, "", "hidden")
    UI_WIDGET(Grid, Grid_EntryItemPreview, "Panel_MingGe_ShopItemPreview", "")
    UI_WIDGET(Button, Entry_MingGe_ItemPreview, "Panel_MingGe_ShopItemPreview", "template",
              Entry_MingGe_ItemPreviewCtrl)
    UI_WIDGET(Button, Button_CloseItemPreview, "Panel_MingGe_ShopItemPreview", "")

    UI_WIDGET(SceneObject, Panel_MingGeInfo, "", "hidden")
    UI_WIDGET(Sprite, CurMingGe_Icon, "Panel_MingGeInfo", "")
    UI_WIDGET(Label, CurMingGe_Name, "Panel_MingGeInfo", "")
    UI_WIDGET(Label, CurMingGe_Pro, "Panel_MingGeInfo", "")
    UI_WIDGET(Label, CurMingGe_ProMax, "Panel_MingGeInfo", "")
    UI_WIDGET(Button, Button_CloseInfo, "Panel_MingGeInfo", "")

    UI_WIDGET(Button, Panel_Tips, "", "hidden")
    UI_WIDGET(Label, Label_Help, "Panel_Tips", "")
};

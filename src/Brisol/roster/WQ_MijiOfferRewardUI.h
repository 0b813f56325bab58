/*
 * Names the widgets of the bounty window for the logic that fills them. The upper part shows the
 * person asking, six places for manuals and the reward, and Grid_Sheets takes a button per bounty,
 * copied from Entry_Sheet. Panel_Selector starts hidden and holds the list from which a manual is
 * chosen.
 */
#pragma once
#include "Brisol/items/ItemCellRow.h"
#include "Brisol/roster/Entry_SheetCtrl.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

// Goes with each of the six place buttons, so that a place's own sprite is reached through its
// button.
struct WQ_MijiOfferReward_Material : RowBinder {
    UI_WIDGET(Sprite, Sprite_MijiType, "", "")
};

// Adds nothing to ItemCellRow, as this list has no price to show.
struct Entry_MijiOfferRewardMaterialCtrl : ItemCellRow {};

struct WQ_MijiOfferRewardUI : Binder {
    WQ_MijiOfferRewardUI() : Binder("WQ_MijiOfferReward") {}
    UI_WIDGET(Sprite, Sprite_NPCBg, "", "")  // the portrait
    UI_WIDGET(Label, Label_NpcName, "", "")
    UI_WIDGET(Label, Label_NpcLevel, "", "")
    UI_WIDGET(Label, Label_ChatInfo, "", "")
    UI_WIDGET(SceneObject, Panel_OfferRewardMaterial, "", "")
    UI_WIDGETS(Button, Button_MaterialItem, 1, 6, "Panel_OfferRewardMaterial", "",
               WQ_MijiOfferReward_Material)
    UI_WIDGET(SceneObject, Panel_ResultPreview, "", "")
    UI_WIDGET(Label, Label_RewardWuShiPoint, "Panel_ResultPreview", "")
    UI_WIDGET(SceneObject, Panel_OfferRewardMaxTips, "", "")
    UI_WIDGET(Button, Button_Offer, "", "")
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(Grid, Grid_Sheets, "", "")
    UI_WIDGET(Button, Entry_Sheet, "", "template", Entry_SheetCtrl)

    UI_WIDGET(SceneObject, Panel_Selector, "", "hidden")
    UI_WIDGET(Grid, Grid_EntryList, "Panel_Selector", "")
    UI_WIDGET(Button, Entry_MijiOfferRewardMaterial, "Panel_Selector", "template",
              Entry_MijiOfferRewardMaterialCtrl)
    UI_WIDGET(Label, Label_NoMartialTips, "Panel_Selector", "")
    UI_WIDGET(Button, Button_CloseSelector, "Panel_Selector", "")
};

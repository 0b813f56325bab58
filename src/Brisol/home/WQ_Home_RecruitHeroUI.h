/*
 * Names the widgets of the recruiting window, so that its logic can reach them as typed controls.
 * Four row structs describe the entries that are repeated in lists, and the window struct pairs
 * each with the widget marked as its template. Besides widgets, a row carries the id of what it
 * shows, since a click handler receives only a scene object and has to learn from the row which
 * offer, hero or gift was meant. The third argument of a widget names the one it lies under, which
 * also tells equal names apart.
 */
#pragma once
#include "Brisol/roster/WQ_GeneralHeroInfoBoxUI.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/Widget.h"

// One place on the offer page. Both sprites are sought under Label_MoneyNum and the title under
// Button_Recruit, so the layout must keep that nesting.
struct Entry_RecruitItemInfoCtrl : RowBinder {
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    UI_WIDGET(Button, HeroBaseIcon, "", "")
    UI_WIDGET(Label, Label_ItemDesc, "", "")
    UI_WIDGET(Label, Label_MoneyNum, "", "")
    UI_WIDGET(Sprite, Sprite_SilverBg, "Label_MoneyNum", "")
    UI_WIDGET(Sprite, Sprite_MoneyBg, "Label_MoneyNum", "")
    UI_WIDGET(Button, Button_Recruit, "", "")
    UI_WIDGET(Label, Label_title, "Button_Recruit", "")
    std::size_t Index = 0;  // of the place
    // Together with Index this matches the two arguments of CanRecruitShopHeroItem; 0 until the
    // row is filled.
    std::uint16_t RecruitCfgID = 0;
};

// One hero who takes gifts. The slider and Label_SelectorRelationshipVar have namesakes in the
// gift panel of the window, so take care to get them from the row here.
struct Entry_RelationshipHeroInfoCtrl : RowBinder {
    UI_WIDGET(Button, HeroBaseIcon, "", "")
    UI_WIDGET(Label, Label_ItemDesc, "", "")
    UI_WIDGET(Label, Label_SelectorRelationship, "", "")
    UI_WIDGET(Slider, Slider_SelectorRelationship, "", "")
    UI_WIDGET(Label, Label_SelectorRelationshipVar, "", "")
    UI_WIDGET(Button, Button_GiveGift, "", "")
    UI_WIDGET(Button, Button_Recruit, "", "")
    UI_WIDGET(Sprite, Sprite_Learned, "", "")
    std::int32_t RelationshipID = 0;
};

// One gift in the selector panel; ItemID lets a click on the row's button be traced to the item.
struct Entry_RelationshipHeroGiftCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_bg, "", "")
    UI_WIDGET(Button, ItemBaseIcon, "", "")
    UI_WIDGET(Label, Label_Value, "", "")
    UI_WIDGET(Button, Button_UseItem, "", "")
    std::uint16_t ItemID = 0;
};

// The template of this row is a Button, where the other three have a BoxCollider: the whole row
// takes the click, and its icon is a plain SceneObject.
struct Entry_RecruitHeroPreviewCtrl : RowBinder {
    UI_WIDGET(Sprite, Sprite_bg, "", "")
    UI_WIDGET(SceneObject, HeroBaseIcon, "", "")
    UI_WIDGET(Label, Label_Owned, "", "")
    std::int32_t HeroID = 0;
};

// The gift, preview and help panels are marked hidden but the two list panels are not, so the
// logic has to choose which page shows.
struct WQ_Home_RecruitHeroUI : HeroInfoPanelUI {
    WQ_Home_RecruitHeroUI() : HeroInfoPanelUI("WQ_Home_RecruitHero") {}
    UI_WIDGET(Toggle, RadioButton_Page1, "", "")
    UI_WIDGET(Toggle, RadioButton_Page2, "", "")
    UI_WIDGET(Button, Button_HelpTips, "", "")
    UI_WIDGET(Button, Button_Close, "", "")

    UI_WIDGET(SceneObject, Panel_RecruitList, "", "")
    UI_WIDGET(Viewport, Panel_ItemList_RecruitList, "Panel_RecruitList", "")
    UI_WIDGET(ScrollView, ScrollView_RecruitList, "Panel_RecruitList", "")
    UI_WIDGET(Grid, Grid_RecruitList, "ScrollView_RecruitList", "")
    UI_WIDGET(BoxCollider, Entry_RecruitItemInfo, "Panel_RecruitList", "template", Entry_RecruitItemInfoCtrl)
    UI_WIDGET(Label, Label_NoRecruitHero, "Panel_RecruitList", "")
    UI_WIDGET(Label, Label_LeftTime, "Panel_RecruitList", "")
    UI_WIDGET(Button, Button_RecruitHeroPreview, "Panel_RecruitList", "")
    UI_WIDGET(Button, Button_RefreshHero, "Panel_RecruitList", "")
    UI_WIDGET(Label, Label_RefreshPrice, "Button_RefreshHero", "")

    UI_WIDGET(SceneObject, Panel_RelationshipList, "", "")
    UI_WIDGET(Viewport, Panel_ItemList_RelationshipList, "Panel_RelationshipList", "")
    UI_WIDGET(Grid, Grid_RelationshipList, "Panel_RelationshipList", "")
    UI_WIDGET(BoxCollider, Entry_RelationshipHeroInfo, "Panel_RelationshipList", "template",
              Entry_RelationshipHeroInfoCtrl)

    UI_WIDGET(SceneObject, Panel_SelectorGift, "", "hidden")
    UI_WIDGET(Label, Label_SelectorGiftTitle, "Panel_SelectorGift", "")
    UI_WIDGET(Slider, Slider_SelectorRelationship, "Panel_SelectorGift", "")
    UI_WIDGET(Label, Label_SelectorRelationshipVar, "Panel_SelectorGift", "")
    UI_WIDGET(ScrollView, ScrollView_GiftList, "Panel_SelectorGift", "")
    UI_WIDGET(Grid, Grid_GiftList, "ScrollView_GiftList", "")
    UI_WIDGET(BoxCollider, Entry_RelationshipHeroGift, "Panel_SelectorGift", "template",
              Entry_RelationshipHeroGiftCtrl)
    UI_WIDGET(Label, Label_NoGiftTips, "Panel_SelectorGift", "")
    UI_WIDGET(Button, Button_CloseSelectorGift, "Panel_SelectorGift", "")

    UI_WIDGET(SceneObject, Panel_RecruitHeroPreview, "", "hidden")
    UI_WIDGET(Grid, Grid_EntryRecruitHeroPreview, "Panel_RecruitHeroPreview", "")
    UI_WIDGET(Button, Entry_RecruitHeroPreview, "Panel_RecruitHeroPreview", "template",
              Entry_RecruitHeroPreviewCtrl)
    UI_WIDGET(Button, Button_CloseRecruitHeroPreview, "Panel_RecruitHeroPreview", "")

    UI_WIDGET(Button, Button_CloseHeroInfo, "Panel_HeroInfo", "")

    UI_WIDGET(SceneObject, Panel_HelpBox, "", "hidden")
    UI_WIDGET(Label, Label_HelpInfoDesc, "Panel_HelpBox", "")
    UI_WIDGET(Button, Button_CloseHelpBox, "Panel_HelpBox", "")
};

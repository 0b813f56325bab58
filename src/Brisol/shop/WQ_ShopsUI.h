/*
 * Binds the scene objects of the shop window to typed accessors that the logic calls, such as
 * GetButton_CloseObject for Button_Close. WQ_ShopsUI covers the window and its pages, while the
 * small RowBinder types cover tabs, card buttons and list rows. A list is a Grid inside a
 * ScrollView plus an entry marked "template"; the logic hands grid and entry to FillList together
 * with the number of rows. The goods and rebate rows also carry the table id of what they show,
 * which is how a click finds its way back to the data.
 */
#pragma once
#include "Brisol/roster/WQ_GeneralHeroInfoBoxUI.h"
#include "Brisol/shop/WQ_ChongZhiUI.h"
#include "Brisol/shop/WQ_DiscountUI.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Sprite.h"

struct WQ_Shops_PageTab : RowBinder {
    UI_WIDGET(Sprite, Sprite_Sel, "", "")
};

struct WQ_Shops_ShelfTab : RowBinder {
    UI_WIDGET(Sprite, Sprite_Btn, "", "")
    UI_WIDGET(Sprite, Sprite_BtnAct, "", "")
};

/* RefreshCards hides Sprite_BtnBg by looking the child up by its name, not through this binder, so
   renaming it here alone would break that. */
struct WQ_Shops_CardButton : RowBinder {
    UI_WIDGET(Sprite, Sprite_BtnBg, "", "")
};

/* One good on a shelf. FillGood writes GoodsIdx from the good's m_nIndex, not from its position in
   the list, and the click handlers read it back from the row above the clicked object. */
struct Entry_Shops_ShopItemCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Button, Item, "", "")
    UI_WIDGET(Label, Label_ItemDescripts, "", "")
    UI_WIDGET(Label, Label_ItemPrice, "", "")
    UI_WIDGET(Button, Button_Buy, "", "")
    std::int32_t GoodsIdx = 0;
};

/* The shop's own form of the silver tier row. It inherits filling and clicks from
   Entry_ChongZhi_BerItemCtrl and differs in the item it names for a tier. */
struct Entry_Shops_BerItemCtrl : Entry_ChongZhi_BerItemCtrl {
protected:
    std::int32_t ItemToTell(const CDiamondPair& tier) const override;
};

/* One step of what is given back. FillRebate switches between the description with its slider, the
   button to take the reward, and the mark that it was taken. RebatesCsvID holds the id of the
   table row for the click handlers. */
struct Entry_RebatesItemCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "")
    UI_WIDGET(Button, Item1, "", "")
    UI_WIDGET(Button, Item2, "", "")
    UI_WIDGET(Label, Label_ItemDescripts, "", "")
    UI_WIDGET(Slider, Slider_Rebates, "", "")
    UI_WIDGET(Label, Label_RebatesVar, "", "")
    UI_WIDGET(Button, Button_Buy, "", "")
    UI_WIDGET(Sprite, Sprite_HasGet, "", "")
    std::int32_t RebatesCsvID = 0;
};

/* The third argument names the parent, so "YuanBao" holds its own label and button.
   Panel_HeroInfo, the parent of the last button, isn't declared here but comes with
   HeroInfoPanelUI. */
struct WQ_ShopsUI : HeroInfoPanelUI {
    WQ_ShopsUI() : HeroInfoPanelUI("WQ_Shops") {}
    UI_WIDGET(Button, Button_Shop, "", "", WQ_Shops_PageTab)
    UI_WIDGET(Button, Button_VipCard, "", "", WQ_Shops_PageTab)
    UI_WIDGET(Button, Button_Ber, "", "hidden", WQ_Shops_PageTab)
    UI_WIDGET(Button, Button_Rebates, "", "", WQ_Shops_PageTab)
    UI_WIDGET(Button, Button_Lottery, "", "", WQ_Shops_PageTab)
    UI_WIDGET(Button, Button_Close, "", "")
    UI_WIDGET(SceneObject, YuanBao, "", "")
    UI_WIDGET(Label, Label_YuanBao, "YuanBao", "")
    UI_WIDGET(Button, Button_YuanBao, "YuanBao", "")

    UI_WIDGET(SceneObject, ShopAndBer, "", "")
    UI_WIDGET(SceneObject, RightBtn, "ShopAndBer", "")
    UI_WIDGET(Button, Button_SkillType1, "RightBtn", "", WQ_Shops_ShelfTab)
    UI_WIDGET(Button, Button_SkillType2, "RightBtn", "", WQ_Shops_ShelfTab)
    UI_WIDGET(Button, Button_SkillType3, "RightBtn", "", WQ_Shops_ShelfTab)
    UI_WIDGET(Button, Button_SkillType4, "RightBtn", "", WQ_Shops_ShelfTab)
    UI_WIDGET(Button, Button_SkillType5, "RightBtn", "", WQ_Shops_ShelfTab)
    UI_WIDGET(Viewport, Panel_ShowItemsCamera, "ShopAndBer", "")
    UI_WIDGET(SceneObject, Panel_ShopItems, "ShopAndBer", "")
    UI_WIDGET(ScrollView, ScrollView_ShopItems, "Panel_ShopItems", "")
    UI_WIDGET(Grid, Grid_ShopItem, "ScrollView_ShopItems", "")
    UI_WIDGET(Button, Entry_Shops_ShopItem, "Panel_ShopItems", "template", Entry_Shops_ShopItemCtrl)
    UI_WIDGET(Label, Label_ShopSoldout, "Panel_ShopItems", "hidden")
    UI_WIDGET(SceneObject, Panel_GiftPack, "ShopAndBer", "")
    UI_WIDGET(ScrollView, ScrollView_GiftPack, "Panel_GiftPack", "")
    UI_WIDGET(Grid, Grid_GiftPack, "ScrollView_GiftPack", "")
    UI_WIDGET(Button, Discount_GiftPack, "Panel_GiftPack", "template", Discount_BerItemCtrl)
    UI_WIDGET(SceneObject, Panel_BerItems, "ShopAndBer", "")
    UI_WIDGET(ScrollView, ScrollView_BerItems, "Panel_BerItems", "")
    UI_WIDGET(Grid, Grid_BerItem, "ScrollView_BerItems", "")
    UI_WIDGET(Button, Entry_Shops_BerItem, "Panel_BerItems", "template", Entry_Shops_BerItemCtrl)

    UI_WIDGET(SceneObject, MonthlyCard, "", "")
    UI_WIDGET(Label, Label_CardName1, "MonthlyCard", "")
    UI_WIDGET(Label, Label_CardDesc1, "MonthlyCard", "")
    UI_WIDGET(Label, Label_Content_Card_1TimeLeft, "MonthlyCard", "")
    UI_WIDGET(Button, Button_MonthlyCard_1, "MonthlyCard", "", WQ_Shops_CardButton)
    UI_WIDGET(Label, Label_MonthlyCard_1, "Button_MonthlyCard_1", "")
    UI_WIDGET(Label, Label_CardName2, "MonthlyCard", "")
    UI_WIDGET(Label, Label_CardDesc2, "MonthlyCard", "")
    UI_WIDGET(Label, Label_Content_Card2_TimeLeft, "MonthlyCard", "")
    UI_WIDGET(Button, Button_MonthlyCard_2, "MonthlyCard", "", WQ_Shops_CardButton)
    UI_WIDGET(Label, Label_MonthlyCard_2, "Button_MonthlyCard_2", "")
    UI_WIDGET(Button, Button_VipReward, "MonthlyCard", "")
    UI_WIDGET(Sprite, Sprite_VipRewardbg, "Button_VipReward", "")
    UI_WIDGET(Label, Label_VipReward, "Button_VipReward", "")

    UI_WIDGET(SceneObject, Rebates, "", "")
    UI_WIDGET(SceneObject, Panel_RebatesItems, "Rebates", "")
    UI_WIDGET(ScrollView, ScrollView_RebatesItems, "Panel_RebatesItems", "")
    UI_WIDGET(Grid, Grid_RebatesItem, "ScrollView_RebatesItems", "")
    UI_WIDGET(Button, Entry_RebatesItem, "Panel_RebatesItems", "template", Entry_RebatesItemCtrl)

    UI_WIDGET(Button, Button_Panel_HeroInfo_CloseMake, "Panel_HeroInfo", "")
};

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
    UI_WIDGET(Sprite, Sprite_Sel, "", "background")
};

struct WQ_Shops_ShelfTab : RowBinder {
    UI_WIDGET(Sprite, Sprite_Btn, "", "background")
    UI_WIDGET(Sprite, Sprite_BtnAct, "", "background")
};

struct WQ_Shops_CardButton : RowBinder {
    UI_WIDGET(Sprite, Sprite_BtnBg, "", "background")
};

struct Entry_Shops_ShopItemCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "background")
    UI_WIDGET(Button, Item, "", "itemcell")
    UI_WIDGET(Label, Label_ItemDescripts, "", "")
    UI_WIDGET(Label, Label_ItemPrice, "", "caption=元宝")
    UI_WIDGET(Button, Button_Buy, "", "caption=购买")
    std::int32_t GoodsIdx = 0;
};

struct Entry_Shops_BerItemCtrl : Entry_ChongZhi_BerItemCtrl {};

struct Entry_RebatesItemCtrl : RowBinder {
    UI_WIDGET(Sprite, base_bg, "", "background")
    UI_WIDGET(Button, Item1, "", "itemcell")
    UI_WIDGET(Button, Item2, "", "itemcell")
    UI_WIDGET(Label, Label_ItemDescripts, "", "")
    UI_WIDGET(Slider, Slider_Rebates, "", "")
    UI_WIDGET(Label, Label_RebatesVar, "", "")
    UI_WIDGET(Button, Button_Buy, "", "caption=领取")
    UI_WIDGET(Sprite, Sprite_HasGet, "", "caption=已领取")
    std::int32_t RebatesCsvID = 0;
};

struct WQ_ShopsUI : Binder {
    WQ_ShopsUI() : Binder("WQ_Shops") {}
    UI_WIDGET(Button, Button_Shop, "", "alert caption=商城", WQ_Shops_PageTab)
    UI_WIDGET(Button, Button_VipCard, "", "alert caption=月卡", WQ_Shops_PageTab)
    UI_WIDGET(Button, Button_Ber, "", "hidden caption=充值", WQ_Shops_PageTab)
    UI_WIDGET(Button, Button_Rebates, "", "alert caption=返利", WQ_Shops_PageTab)
    UI_WIDGET(Button, Button_Lottery, "", "alert caption=抽奖", WQ_Shops_PageTab)
    UI_WIDGET(Button, Button_Close, "", "caption=关闭")
    UI_WIDGET(SceneObject, YuanBao, "", "")
    UI_WIDGET(Label, Label_YuanBao, "YuanBao", "caption=元宝")
    UI_WIDGET(Button, Button_YuanBao, "YuanBao", "caption=充值")

    UI_WIDGET(SceneObject, ShopAndBer, "", "")
    UI_WIDGET(SceneObject, RightBtn, "ShopAndBer", "")
    UI_WIDGET(Button, Button_SkillType1, "RightBtn", "caption=材料", WQ_Shops_ShelfTab)
    UI_WIDGET(Button, Button_SkillType2, "RightBtn", "caption=恢复", WQ_Shops_ShelfTab)
    UI_WIDGET(Button, Button_SkillType3, "RightBtn", "caption=侠客", WQ_Shops_ShelfTab)
    UI_WIDGET(Button, Button_SkillType4, "RightBtn", "alert caption=每日礼包", WQ_Shops_ShelfTab)
    UI_WIDGET(Button, Button_SkillType5, "RightBtn", "alert caption=每周礼包", WQ_Shops_ShelfTab)
    UI_WIDGET(Viewport, Panel_ShowItemsCamera, "ShopAndBer", "")
    UI_WIDGET(SceneObject, Panel_ShopItems, "ShopAndBer", "")
    UI_WIDGET(ScrollView, ScrollView_ShopItems, "Panel_ShopItems", "")
    UI_WIDGET(Grid, Grid_ShopItem, "ScrollView_ShopItems", "")
    UI_WIDGET(Button, Entry_Shops_ShopItem, "Panel_ShopItems", "template", Entry_Shops_ShopItemCtrl)
    UI_WIDGET(Label, Label_ShopSoldout, "Panel_ShopItems", "hidden caption=已售罄")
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
    UI_WIDGET(Button, Button_VipReward, "MonthlyCard", "caption=月卡奖励")
    UI_WIDGET(Sprite, Sprite_VipRewardbg, "Button_VipReward", "")
    UI_WIDGET(Label, Label_VipReward, "Button_VipReward", "caption=可领取")

    UI_WIDGET(SceneObject, Rebates, "", "")
    UI_WIDGET(SceneObject, Panel_RebatesItems, "Rebates", "")
    UI_WIDGET(ScrollView, ScrollView_RebatesItems, "Panel_RebatesItems", "")
    UI_WIDGET(Grid, Grid_RebatesItem, "ScrollView_RebatesItems", "")
    UI_WIDGET(Button, Entry_RebatesItem, "Panel_RebatesItems", "template", Entry_RebatesItemCtrl)

    UI_WIDGET(SceneObject, Panel_HeroInfo, "", "hidden caption=侠客详情")
    UI_WIDGET(Button, HeroIcon, "Panel_HeroInfo", "herocell")
    UI_WIDGET(Label, Label_HeroDescript, "Panel_HeroInfo", "")
    UI_WIDGET(Label, Label_Bili_Value, "Panel_HeroInfo", "caption=臂力")
    UI_WIDGET(Label, Label_Shenfa_Value, "Panel_HeroInfo", "caption=身法")
    UI_WIDGET(Label, Label_Gengu_Value, "Panel_HeroInfo", "caption=根骨")
    UI_WIDGET(Label, Label_Neili_Value, "Panel_HeroInfo", "caption=内力")
    UI_WIDGET(Label, Label_DaoFa_Value, "Panel_HeroInfo", "caption=刀法")
    UI_WIDGET(Label, Label_JianShu_Value, "Panel_HeroInfo", "caption=剑术")
    UI_WIDGET(Label, Label_QiangGun_Value, "Panel_HeroInfo", "caption=枪棍")
    UI_WIDGET(Label, Label_QuanJiaoi_Value, "Panel_HeroInfo", "caption=拳脚")
    UI_WIDGET(Label, Label_ChunYin_Value, "Panel_HeroInfo", "caption=纯阴")
    UI_WIDGET(Label, Label_ChunYang_Value, "Panel_HeroInfo", "caption=纯阳")
    UI_WIDGET(Label, Label_QingGong_Value, "Panel_HeroInfo", "caption=轻功")
    UI_WIDGET(Grid, Grid_HeroSkill, "Panel_HeroInfo", "")
    UI_WIDGET(Button, SkillIcon, "Panel_HeroInfo", "template", SkillIconCtrl)
    UI_WIDGET(SceneObject, TianFu, "Panel_HeroInfo", "caption=天赋")
    UI_WIDGET(Label, Label_TianFuName, "TianFu", "")
    UI_WIDGET(Label, Label_TianFuDescript, "TianFu", "")
    UI_WIDGET(Button, Button_Panel_HeroInfo_CloseMake, "Panel_HeroInfo", "caption=关闭")
};

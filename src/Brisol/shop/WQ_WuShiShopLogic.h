/*
 * Fits the general point shop to warrior points. WuShiShop holds no state: it gives PointShopLogic
 * the message types, texts and widgets of this shop, and small functions that hide how its fields
 * are called. The window class adds nothing of its own, so behaviour is changed in the template
 * and names are changed here.
 */
#pragma once
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/shop/PointShopLogic.h"
#include "Brisol/shop/WQ_WuShiShopUI.h"
#include "Brisol/tables/eString_client_EnumType.h"

class LocalPlayer;
// Declared ahead because the two need each other: WuShiShop names the window, and the window
// derives from a template over WuShiShop.
class WQ_WuShiShopLogic;
struct ShopOfferCfg;

struct WuShiShop {
    using Window = WQ_WuShiShopLogic;
    using Widgets = WQ_WuShiShopUI;
    using Row = Entry_WuShiShopItemInfoCtrl;
    using ReqReset = Msg_C_S_Req_Tovu_WuShiShop_Reset;
    using ReqBuy = Msg_C_S_Req_Tovu_WuShiShop_Buy;
    using AckReset = Msg_S_C_Ack_Tovu_WuShiShop_Reset;
    using AckBuy = Msg_S_C_Ack_Tovu_WuShiShop_Buy;
    using AckLog = Msg_S_C_Ack_Tovu_WuShiShop_Log;
    static constexpr bool kSellsPets = false;
    using Texts = eString_client_EnumType;
    static constexpr Texts kHelp = Texts::eEnumType_WQ_WuShiShop_HelpInfoDesc,
                           kNoItem = Texts::eEnumType_WQ_WuShiShop_NoItem,
                           kResetError = Texts::eEnumType_WQ_WuShiShop_Reset_Condition_Err1,
                           kBuyError = Texts::eEnumType_WQ_WuShiShop_Buy_Condition_Err1;
    static constexpr std::string_view kBuyClick = "Evt_BuyItemOnButtonClick",
                                      kIconClick = "Evt_SelectWuShiShopItemIconClick";  // for the log

    // Not const, unlike the parameter of the readers below, so that the player's log can be
    // changed through it.
    static SWuShiShopLog& Log(LocalPlayer& player);
    static std::int32_t Points(const SWuShiShopLog& log) { return log.nWuShiPoint; }
    // Refers into the log without a copy, and so must not outlive it.
    static const auto& Places(const SWuShiShopLog& log) { return log.stWuShiShopItems; }
    static std::int32_t GoodOf(const WuShiShopItem& place) { return place.ustWuShiShopID; }
    static const CPointShopPair* FindGood(std::int32_t id);
    static const ShopOfferCfg& Settings();

    static Grid* List(const Widgets& ui) { return ui.GetGrid_WuShiShopItemListObject(); }
    static Component* Model(const Widgets& ui) { return ui.GetEntry_WuShiShopItemInfoObject(); }
    static Label* NoItem(const Widgets& ui) { return ui.GetLabel_NoWuShiShopItemObject(); }
    static Label* PointLabel(const Widgets& ui) { return ui.GetLabel_CurWuShiPointObject(); }
    static Button* BuyButton(const Row& row) { return row.GetButton_BuyObject(); }
};

/// Sells for warrior points, which matches bring.
class WQ_WuShiShopLogic : public PointShopLogic<WuShiShop> {};

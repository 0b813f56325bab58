#pragma once
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/shop/PointShopLogic.h"
#include "Brisol/shop/WQ_ShengWangShopUI.h"
#include "Brisol/tables/eString_client_EnumType.h"

class LocalPlayer;
class WQ_ShengWangShopLogic;
struct ShopOfferCfg;

struct ShengWangShop {
    using Window = WQ_ShengWangShopLogic;
    using Widgets = WQ_ShengWangShopUI;
    using Row = Entry_ShengWangShopItemInfoCtrl;
    using ReqReset = Msg_C_S_Req_Tovu_ShengWangShop_Reset;
    using ReqBuy = Msg_C_S_Req_Tovu_ShengWangShopBy;
    using AckReset = Msg_S_C_Ack_Tovu_ShengWangShop_Reset;
    using AckBuy = Msg_S_C_Ack_Tovu_ShengWangShop_By;
    using AckLog = Msg_S_C_Ack_Tovu_ShengWangShop_Log;
    static constexpr bool kSellsPets = true;
    using Texts = eString_client_EnumType;
    static constexpr Texts kHelp = Texts::eEnumType_WQ_ShengWangShop_HelpInfoDesc,
                           kNoItem = Texts::eEnumType_WQ_ShengWangShop_NoItem,
                           kResetError = Texts::eEnumType_WQ_ShengWangShop_Reset_Condition_Err1,
                           kBuyError = Texts::eEnumType_WQ_ShengWangShop_By_Condition_Err1;
    static constexpr std::string_view kBuyClick = "Evt_ByItemOnButtonClick",
                                      kIconClick = "Evt_SelectShengWangShopItemIconClick";  // for the log

    static SShengWangShopLog& Log(LocalPlayer& player);
    static std::int32_t Points(const SShengWangShopLog& log) { return log.nShengWangPoint; }
    static const auto& Places(const SShengWangShopLog& log) { return log.stShengWangShopItems; }
    static std::int32_t GoodOf(const ShengWangShopItem& place) { return place.ustShengWangShopID; }
    static const CPointShopPair* FindGood(std::int32_t id);
    static const ShopOfferCfg& Settings();

    static Grid* List(const Widgets& ui) { return ui.GetGrid_ShengWangShopItemListObject(); }
    static Component* Model(const Widgets& ui) { return ui.GetEntry_ShengWangShopItemInfoObject(); }
    static Label* NoItem(const Widgets& ui) { return ui.GetLabel_NoShengWangShopItemObject(); }
    static Label* PointLabel(const Widgets& ui) { return ui.GetLabel_CurShengWangPointObject(); }
    static Button* BuyButton(const Row& row) { return row.GetButton_ByObject(); }
};

/// Sells for reputation, young pets too.
class WQ_ShengWangShopLogic : public PointShopLogic<ShengWangShop> {};

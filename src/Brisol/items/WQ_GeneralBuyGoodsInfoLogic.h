#pragma once
#include "Brisol/items/WQ_GeneralBuyGoodsInfoUI.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/NumberChooser.h"

/// Something that can be bought for silver.
struct GoodsOffer {
    enum emShowType { emNone, emItem, emHero };
    emShowType eType = emItem;
    std::int32_t nTargetID = 0;               // an item, or a row of the hero table
    std::int32_t nPrice = 0;                  // of one
    std::int32_t nExtendParam = -1;           // is handed back with the player's answer
    std::int32_t nOnceMax = 99;               // pieces in one purchase
    std::int32_t nBuyCount = 1;               // chosen at first
    std::string strItemName{}, strUITitle{};  // in place of the usual ones
};

/// Asks how many pieces the player wants to buy. It sends nothing itself.
class WQ_GeneralBuyGoodsInfoLogic : public LogicOf<WQ_GeneralBuyGoodsInfoLogic, WQ_GeneralBuyGoodsInfoUI> {
public:
    using BuyGoodsInfoConfirmCallBackFun = Delegate<void(std::int32_t nItemID, std::int32_t nPrice,
                                                         std::int32_t nExtendParam, std::int32_t nBuyCount)>;

    /// Calls back once if the player buys. Nothing opens for an unknown item or hero.
    void ShowBuyInfo(const GoodsOffer& offer, BuyGoodsInfoConfirmCallBackFun callBackFun);
    void Refresh() override;

protected:
    void InitData() override;

private:
    /// Never more than the player can pay, and never less than 1.
    NumberChooser::Range Pieces();
    void ShowPrices();
    void Button_ConfirmOnButtonClick(SceneObject*);
    void Button_MakeCloseOnButtonClick(SceneObject*) { SetVisible(false); }

    GoodsOffer m_offer;
    NumberChooser m_count;
    BuyGoodsInfoConfirmCallBackFun m_callBack;
};

/*
 * Lets the player choose how many pieces of an offer to buy and reports the choice to whoever
 * opened the dialog. ShowBuyInfo stores the offer and the callback; the number chooser then takes
 * its range from Pieces and has ShowPrices update the sums.
 */
#include "Brisol/items/WQ_GeneralBuyGoodsInfoLogic.h"

#include "Brisol/items/UseItemCom.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/UICommon.h"

namespace {

constexpr eString_client_EnumType kText_HowMany{1523};
std::int64_t Silver() {
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetAllSliver() : 0;
}
}  // namespace

void WQ_GeneralBuyGoodsInfoLogic::InitData() {
    using Self = WQ_GeneralBuyGoodsInfoLogic;
    m_count.Bind(*this, *GetUI(), {this, &Self::Pieces}, {this, &Self::ShowPrices});
    BindClick(GetUI()->GetButton_ConfirmObject(), &Self::Button_ConfirmOnButtonClick);
    BindClick(GetUI()->GetButton_MakeCloseObject(), &Self::Button_MakeCloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_GeneralBuyGoodsInfoLogic::ShowBuyInfo(const GoodsOffer& offer,
                                              BuyGoodsInfoConfirmCallBackFun callBackFun) {
    SceneObject* cell = GetUI() ? GetUI()->GetItemBaseInfoObject() : nullptr;
    // An unknown target returns before m_offer and m_callBack are replaced, so a refused offer
    // leaves the previous one untouched.
    if (offer.eType == GoodsOffer::emItem) {
        const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(offer.nTargetID);
        if (!item) return;
        SetText(GetUI()->GetLabel_ItemDescObject(), UseItemCom::DescriptionOf(*item));
        UICommon::SetItemBaseIcon(cell, offer.nTargetID, {.bShowItemName = true});
    } else if (offer.eType == GoodsOffer::emHero) {
        const CHeroPair* hero = CHeroTable::Instance()->GetHeroPair(offer.nTargetID);
        if (!hero) return;
        SetText(GetUI()->GetLabel_ItemDescObject(), hero->m_strDesc);
        UICommon::SetHeroBaseIcon(cell, offer.nTargetID, 0);
    }
    // Follows the icon, which is set up with the item's usual name, so that the offer's own name
    // is the one that stays.
    if (SceneObject* name = cell && !offer.strItemName.empty() ? cell->Child("base_name") : nullptr)
        SetText(name->Get<Label>(), offer.strItemName);
    SetText(GetUI()->GetLabel_TitleObject(),
            offer.strUITitle.empty() ? UICommon::GetString(kText_HowMany) : offer.strUITitle);
    // The offer must be stored before a number is chosen, because Pieces and ShowPrices read it.
    m_offer = offer;
    m_callBack = std::move(callBackFun);
    m_count.Choose(offer.nBuyCount);
    SetVisible(true);
}

void WQ_GeneralBuyGoodsInfoLogic::Refresh() {
    m_count.Refresh();
}

NumberChooser::Range WQ_GeneralBuyGoodsInfoLogic::Pieces() {
    std::int64_t most = m_offer.eType == GoodsOffer::emHero ? 1 : m_offer.nOnceMax;
    // At a price of 30 with 100 silver, 100 / 30 allows 3 pieces. A price of 0 skips the division
    // and leaves the limit per purchase.
    if (m_offer.nPrice > 0) most = std::min(most, Silver() / m_offer.nPrice);
    // With 20 silver the division gives 0, which is raised to 1; ShowPrices then disables the
    // confirm button, as 20 does not cover 30.
    return {.most = std::max<std::int64_t>(most, 1)};
}

void WQ_GeneralBuyGoodsInfoLogic::ShowPrices() {
    const std::int64_t total = m_offer.nPrice * m_count.Number();
    SetText(GetUI()->GetLabel_PriceObject(), LogicCommon::FormatCommonNumString(m_offer.nPrice));
    SetText(GetUI()->GetLabel_HasObject(), LogicCommon::FormatCommonNumString(Silver()));
    SetText(GetUI()->GetLabel_TotalPricesObject(), LogicCommon::FormatCommonNumString(total));
    if (Button* confirm = GetUI()->GetButton_ConfirmObject()) confirm->SetEnabled(Silver() >= total);
}

void WQ_GeneralBuyGoodsInfoLogic::Button_ConfirmOnButtonClick(SceneObject*) {
    // The callback is taken out and the window hidden before the call, so a callback that opens
    // this dialog again keeps its new offer and its window.
    const auto callBack = std::exchange(m_callBack, {});
    SetVisible(false);
    callBack(m_offer.nTargetID, m_offer.nPrice, m_offer.nExtendParam,
             static_cast<std::int32_t>(m_count.Number()));
}

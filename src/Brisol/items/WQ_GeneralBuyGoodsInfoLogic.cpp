#include "Brisol/items/WQ_GeneralBuyGoodsInfoLogic.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/HeroTables.h"
#include "Brisol/ui/HeldButton.h"
#include "Brisol/ui/UICommon.h"
#include "platform/Numbers.h"

namespace {
std::int64_t Silver() {
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetAllSliver() : 0;
}
}  // namespace

void WQ_GeneralBuyGoodsInfoLogic::InitData() {
    using Self = WQ_GeneralBuyGoodsInfoLogic;
    BindClick(GetUI()->GetButton_AddMakeNumObject(), &Self::Button_AddMakeNumOnButtonClick);
    BindClick(GetUI()->GetButton_DecMakeNumObject(), &Self::Button_DecMakeNumOnButtonClick);
    for (const auto& [button, step] :
         {std::pair(GetUI()->GetButton_AddMakeNumObject(), 1), {GetUI()->GetButton_DecMakeNumObject(), -1}}) {
        constexpr float kRepeat = 0.25f;
        HeldButton::Add(button, kRepeat, [this, step = step](bool first) {
            if (!first) SetBuyCount(m_offer.nBuyCount + step);  // the click counts once it ends
            return true;
        });
    }
    BindClick(GetUI()->GetButton_MaxMakeNumObject(), &Self::Button_MaxMakeNumOnButtonClick);
    BindClick(GetUI()->GetButton_ConfirmObject(), &Self::Button_ConfirmOnButtonClick);
    BindClick(GetUI()->GetButton_MakeCloseObject(), &Self::Button_MakeCloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
    if (Input* input = GetUI()->GetInput_SelNumObject()) {
        input->characters = Input::Characters::Digits;
        input->changed.push_back([this] { OnCountTyped(); });
        input->submitted.push_back([this] { ShowCount(); });
    }
}

void WQ_GeneralBuyGoodsInfoLogic::ShowBuyInfo(const GoodsOffer& offer,
                                              BuyGoodsInfoConfirmCallBackFun callBackFun) {
    SceneObject* cell = GetUI() ? GetUI()->GetItemBaseInfoObject() : nullptr;
    if (offer.eType == GoodsOffer::emItem) {
        const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(offer.nTargetID);
        if (!item) return;
        SetText(GetUI()->GetLabel_ItemDescObject(), item->strItemDesc);
        UICommon::SetItemBaseIcon(cell, offer.nTargetID, {.bShowItemName = true});
    } else if (offer.eType == GoodsOffer::emHero) {
        const CHeroPair* hero = CHeroTable::Instance()->GetHeroPair(offer.nTargetID);
        if (!hero) return;
        SetText(GetUI()->GetLabel_ItemDescObject(), hero->m_strDesc);
        UICommon::SetHeroBaseIcon(cell, offer.nTargetID, 1);
    }
    if (SceneObject* name = cell && !offer.strItemName.empty() ? cell->Child("base_name") : nullptr)
        SetText(name->Get<Label>(), offer.strItemName);
    SetText(GetUI()->GetLabel_TitleObject(), offer.strUITitle.empty() ? "购买数量" : offer.strUITitle);
    m_offer = offer;
    m_callBack = std::move(callBackFun);
    SetBuyCount(offer.nBuyCount);
    SetVisible(true);
}

void WQ_GeneralBuyGoodsInfoLogic::Refresh() {
    SetText(GetUI()->GetLabel_PriceObject(), LogicCommon::FormatCommonNumString(m_offer.nPrice));
    SetText(GetUI()->GetLabel_HasObject(), LogicCommon::FormatCommonNumString(Silver()));
    SetText(GetUI()->GetLabel_TotalPricesObject(), LogicCommon::FormatCommonNumString(TotalPrice()));
    if (Button* confirm = GetUI()->GetButton_ConfirmObject()) confirm->SetEnabled(Silver() >= TotalPrice());
}

void WQ_GeneralBuyGoodsInfoLogic::SetBuyCount(std::int64_t count) {
    std::int64_t most = m_offer.eType == GoodsOffer::emHero ? 1 : m_offer.nOnceMax;
    if (m_offer.nPrice > 0) most = std::min(most, Silver() / m_offer.nPrice);
    m_offer.nBuyCount = static_cast<std::int32_t>(std::max<std::int64_t>(1, std::min(count, most)));
    ShowCount();
    Refresh();
}

void WQ_GeneralBuyGoodsInfoLogic::ShowCount() {
    const std::string text = std::to_string(m_offer.nBuyCount);
    if (Input* input = GetUI()->GetInput_SelNumObject(); input && input->Value() != text)
        input->SetValue(text);
}

void WQ_GeneralBuyGoodsInfoLogic::OnCountTyped() {
    const auto typed = ParseNumber<std::int64_t>(GetUI()->GetInput_SelNumObject()->Value());
    if (typed) return SetBuyCount(*typed);
    m_offer.nBuyCount = 1;  // the field stays as it is: the player has deleted a number to type another one
    Refresh();
}

void WQ_GeneralBuyGoodsInfoLogic::Button_AddMakeNumOnButtonClick(SceneObject*) {
    SetBuyCount(m_offer.nBuyCount + 1);
}
void WQ_GeneralBuyGoodsInfoLogic::Button_DecMakeNumOnButtonClick(SceneObject*) {
    SetBuyCount(m_offer.nBuyCount - 1);
}
void WQ_GeneralBuyGoodsInfoLogic::Button_MaxMakeNumOnButtonClick(SceneObject*) {
    SetBuyCount(m_offer.nOnceMax);
}
void WQ_GeneralBuyGoodsInfoLogic::Button_ConfirmOnButtonClick(SceneObject*) {
    const auto callBack = std::exchange(m_callBack, {});
    SetVisible(false);
    callBack(m_offer.nTargetID, m_offer.nPrice, m_offer.nExtendParam, m_offer.nBuyCount);
}

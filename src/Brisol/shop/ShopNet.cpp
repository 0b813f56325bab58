/*
 * Ties the server's answers about shops and gifts to the code that handles them. RegisterMessages
 * hooks up the answer handled here, then has Purchase and each window with answers of its own do
 * the same. The handler here ends either in a call for the windows to be drawn again or in one tip
 * that names the failure.
 */
#include "Brisol/shop/ShopNet.h"

#include "Brisol/messages/ShopMessages.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_DiscountLogic.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/shop/WQ_ShengWangShopLogic.h"
#include "Brisol/shop/WQ_ShopsLogic.h"
#include "Brisol/shop/WQ_VipLogic.h"
#include "Brisol/shop/WQ_WuShiShopLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

/// What the player has bought right where it was missing (LogicCommon sends the request).
void AckJumpToShopBuy(const MsgHeader&, const Msg_S_C_Ack_Tovu_JumpToShop_Buy& message) {
    using Ack = Msg_S_C_Ack_Tovu_JumpToShop_Buy;
    if (message.byResult == Ack::e_Buy_Succeed) return UIUpdate::NeedUpdateUI();
    // The distance from the first failure code picks the text, so both enums must keep the same
    // order: e_Buy_CfgNotFound gives 0 and the text Err1, the next code gives 1 and the text after
    // it. A code below the first failure, or from e_Buy_Other on, gets the general text instead.
    const int error = message.byResult - Ack::e_Buy_CfgNotFound;
    const bool known = error >= 0 && message.byResult < Ack::e_Buy_Other;
    MessageTipsLogic::Tip(known ? static_cast<eString_client_EnumType>(
                                      static_cast<int>(eEnumType_WQ_JumpToShop_Buy_Condition_Err1) + error)
                                : eEnumType_Fail);
}

}  // namespace

void ShopNet::RegisterMessages() {
    OnAnswer<&AckJumpToShopBuy>();
    Purchase::RegisterMessages();
    WQ_ShopsLogic::RegisterMessages();
    WQ_DiscountLogic::RegisterMessages();
    WQ_FuliLogic::RegisterMessages();
    WQ_VipLogic::RegisterMessages();
    WQ_WuShiShopLogic::RegisterMessages();
    WQ_ShengWangShopLogic::RegisterMessages();
}

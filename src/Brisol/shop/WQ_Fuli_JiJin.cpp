/*
 * Shows the steps of a fund that the player buys and then claims from as the main hero gains
 * levels. Whether a step is claimed, ready or still out of reach follows from a character variable
 * and the hero's level, and is worked out on each redraw. Buying goes through Purchase, claiming
 * through a request to the server, and both first check whether the fund is bought.
 */
#include "Brisol/messages/WelfareMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/shop/DiscountTables.h"
#include "Brisol/shop/Purchase.h"
#include "Brisol/shop/ShopCommon.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/CDiamondTable.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"

using enum eString_client_EnumType;

namespace {

// Callers have to allow for null, in case the table lacks the row.
const CDiamondPair* Fund() {
    constexpr std::int32_t kFund = 9;
    return CDiamondTable::Instance()->GetDiamondPair(kFund);
}
// Equal levels are enough: a step for level 30 is reached at 30, not at 29. Without a main hero
// nothing is reached.
bool IsReached(const CChengZhangJiJin_wqPair& step) {
    const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero();
    return hero && hero->GetLevel() >= step.m_nMainLevel;
}
// Needs a player: NeedRedPoint_JiJin tests for one first, and RefreshJiJin runs after the test in
// Refresh.
bool IsClaimed(const CChengZhangJiJin_wqPair& step) {
    return GameMain::m_GameMainPlayer->GetCharVar(step.m_nCharVarID) > 0;
}

}  // namespace

void WQ_FuliLogic::InitJiJin() {
    BindClick(GetUI()->GetButton_JiJin_BuyObject(), &WQ_FuliLogic::Button_JiJin_ByOnButtonClick);
}

bool WQ_FuliLogic::NeedRedPoint_JiJin() {
    const CChengZhangJiJin_wqTable* table = CChengZhangJiJin_wqTable::Instance();
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->QZ_IsChengZhangJiJinVip() &&
           std::any_of(table->Rows().begin(), table->Rows().end(),
                       [](const auto& step) { return IsReached(step) && !IsClaimed(step); });
}

void WQ_FuliLogic::RefreshJiJin() {
    const bool bought = GameMain::m_GameMainPlayer->QZ_IsChengZhangJiJinVip();
    ShowWidget(GetUI()->GetNotVipObject(), !bought);
    ShowWidget(GetUI()->GetIsVipObject(), bought);
    if (const CDiamondPair* fund = Fund()) SetCaption(GetUI()->GetButton_JiJin_BuyObject(), fund->m_strRMB);
    const CChengZhangJiJin_wqTable* table = CChengZhangJiJin_wqTable::Instance();
    FillList<JiJin_ItemCtrl>(
        GetUI()->GetJiJin_GridObject(), GetUI()->GetJiJin_ItemObject(), table->Rows().size(),
        [this](JiJin_ItemCtrl& row) { BindClick(row.GetButton_GetObject(), &WQ_FuliLogic::OnFundGet); },
        [table, bought](JiJin_ItemCtrl& row, std::size_t i) {
            const CChengZhangJiJin_wqPair& step = table->Rows()[i];
            // Kept for OnFundGet, which knows only the button that was clicked.
            row.CZID = step.m_nCZID;
            const SceneObject* name =
                row.GetItemObject() ? row.GetItemObject()->Owner()->Child("base_name") : nullptr;
            if (name)
                SetText(name->Get<Label>(), UICommon::GetString(eEnumType_WQ_xxYuanBao, step.m_nGiveYuanBao));
            SetText(row.GetLabel_ItemDescriptsObject(),
                    UICommon::GetString(eEnumType_WQ_JiJin_NeedLevelClaim, step.m_nMainLevel));
            // The three tests leave exactly one widget visible. With the variable at 0 and a step
            // for level 30, a hero of level 35 gets Button_Get, and one of level 20 gets
            // Button_NotDone.
            ShowWidget(row.GetSprite_HasGetObject(), IsClaimed(step));
            ShowWidget(row.GetButton_GetObject(), !IsClaimed(step) && IsReached(step));
            // A reached step shows its button before the fund is bought too; a click that gets to
            // OnFundGet then brings a tip, not a request.
            UICommon::ShowReady(row.GetButton_GetObject(), bought);
            ShowWidget(row.GetButton_NotDoneObject(), !IsClaimed(step) && !IsReached(step));
        });
}

void WQ_FuliLogic::OnFundGet(SceneObject* button) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player || !player->QZ_IsChengZhangJiJinVip())
        return MessageTipsLogic::Tip(eEnumType_WQ_JiJin_NotActivect);
    const std::int32_t step = button->GetAbove<JiJin_ItemCtrl>()->CZID;
    AskServer(button->Get<Button>(),
              Msg_C_S_Req_Tovu_ChengZhang_JiJin_Claim{static_cast<std::uint16_t>(step)});
}

void WQ_FuliLogic::Button_JiJin_ByOnButtonClick(SceneObject*) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const CDiamondPair* fund = Fund();
    // Who has the fund already can't start a second purchase.
    if (player && !player->QZ_IsChengZhangJiJinVip())
        Purchase::Instance()->BuyVIPItem(fund ? fund->m_strSendString : "",
                                         GetUI()->GetButton_JiJin_BuyObject());
}

void WQ_FuliLogic::AckChengZhangJiJin_Claim(const MsgHeader&,
                                            const Msg_S_C_Ack_Tovu_ChengZhang_JiJin_Claim& message) {
    // Success changes nothing here: the row shows as claimed once the character variable is above
    // 0.
    if (message.byResult != 0) MessageTipsLogic::Tip(eEnumType_Fail);
}

/*
 * Offers a quick battle for silver and hands what it brought to the reward window. Price and
 * remaining number both follow from the count already used, so they are worked out anew at each
 * redraw and click instead of being stored. The click checks the offer, sends the request and
 * closes the window; the answer is taken by a static handler that does not need it open.
 */
#include "Brisol/fights/WQ_QuickBattleLogic.h"

#include "Brisol/fights/WQ_OutLineRewardLogic.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/player/AskServer.h"
#include "Brisol/player/CTaskCount.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/ActivityTables.h"
#include "Brisol/tables/CRefreshConsumeTable.h"
#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

using enum eString_client_EnumType;

namespace {

// Null if the table has no row for quick battles; the helpers below test for that.
const CActivityCountPair* Limit() {
    constexpr std::int32_t kQuickBattle = 0;
    return CActivityCountTable::Instance()->GetActivityCountPair(kQuickBattle);
}
int Used() {
    return Limit() ? CTaskCount::Instance()->GetTaskCount(Limit()->m_nTaskID) : 0;
}
// With 1 in m_nInitCount and 2 more from GetVipAddQuickBattleCnt, counts 0 to 2 pass and 3 does
// not. The player must exist, which Refresh tests first.
bool IsAnyLeft() {
    return Limit() && Used() < Limit()->m_nInitCount + GameMain::m_GameMainPlayer->GetVipAddQuickBattleCnt();
}
/// Below 0: none can be had.
std::int32_t Price() {
    // The row is picked by the count already used: the first battle costs what row 0 says, the
    // second what row 1 says. A count without a row gives -1.
    const CRefreshConsumePair* row = CRefreshConsumeTable::Instance()->GetRefreshConsumePairByID(Used());
    return row ? row->m_nSFSilver : -1;
}

}  // namespace

void WQ_QuickBattleLogic::RegisterMessages() {
    OnAnswer<&WQ_QuickBattleLogic::MsgAckQuickBattleInfo>();
}

void WQ_QuickBattleLogic::InitData() {
    BindClick(GetUI()->GetButton_SpeedObject(), &WQ_QuickBattleLogic::Button_SpeedOnButtonClick);
    BindClick(GetUI()->GetButton_CloseObject(), &WQ_QuickBattleLogic::Button_CloseOnButtonClick,
              &Logic::OnBtnCloseWindowPress);
}

void WQ_QuickBattleLogic::Refresh() {
    if (!GetUI() || !GameMain::m_GameMainPlayer) return;
    const bool isOffered = Price() >= 0 && IsAnyLeft();
    if (isOffered) SetText(GetUI()->GetLabel_needrmbObject(), std::to_string(Price()));
    ShowWidget(GetUI()->GetLabel_needrmbObject(), isOffered);
    UICommon::ShowReady(GetUI()->GetButton_SpeedObject(), isOffered);
}

void WQ_QuickBattleLogic::Button_SpeedOnButtonClick(SceneObject* button) {
    const LocalPlayer& player = *GameMain::m_GameMainPlayer;
    // Limit() is tested as well, because without it Used() is 0 and row 0 may still give a price.
    // It also keeps IsAnyLeft() below from reporting a missing row as a used-up count.
    if (!Limit() || Price() < 0) return;  // none is sold
    if (!IsAnyLeft()) return MessageTipsLogic::Tip(eEnumType_KuaiSuZhandouNoCount);
    if (player.GetData(TYPE_Silver) < Price()) return MessageTipsLogic::Tip(eEnumType_NotSilverZhandou);
    AskServer(button->Get<Button>(), MSG_C_S_REQ_QuickBattle{});
    SetVisible(false);
}

void WQ_QuickBattleLogic::MsgAckQuickBattleInfo(const MsgHeader&, const MSG_S_C_ACK_QuickBattle& message) {
    // In seconds: two hours, shown as the time that the reward covers.
    constexpr std::int64_t kCovers = 7200;
    if (message.stResult != 0) return MessageBoxLogic::ShowAlarm(eEnumType_KuaiSuZhandouShiBai);
    if (auto* rewards = WQ_OutLineRewardLogic::GetInstance())
        rewards->UpdateOutTimeReward({kCovers, message.dwMoney, message.dwPotential, true, message.dwExp},
                                     message.sRewardItem);
}

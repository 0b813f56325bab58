/*
 * Hands what the server says of a battle's outcome and its items on to the single MainBattleData,
 * and books what the squad has earned by itself on the player's counters. It keeps no state of its
 * own.
 */
#include "Brisol/fights/LorathNet.h"

#include "Brisol/fights/MainBattleData.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Utilites/net/NetworkUtility.h"

void LorathNet::RegisterMessages() {
    OnAnswer<&LorathNet::OnCheckpoint>();
    OnAnswer<&LorathNet::OnFightItem>();
    OnMessage<&LorathNet::RefreshAddHangUpOnlineMsg>();
}

void LorathNet::OnCheckpoint(const MsgHeader&, const MSG_S_C_ACK_CheckpointChallenge& message) {
    MainBattleData::GetInstance()->GetSendMainBattleInfo(message);
}

void LorathNet::OnFightItem(const MsgHeader&, const Msg_S_C_Ack_Tovu_FightItem& message) {
    MainBattleData::GetInstance()->GetSendMainBattleInfoEx(message);
}

// The message carries gains, not totals, so each is added to the counter's present value: 500 held
// and 20 told make 520. Without a player it is dropped.
void LorathNet::RefreshAddHangUpOnlineMsg(const MsgHeader&, const MSG_S_C_ACK_AddHangUpOnline& message) {
    LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return;
    const auto add = [player](enUpdataType type, std::uint32_t amount) {
        player->UpdateData(type, player->GetData(type) + amount);
    };
    add(TYPE_AUTOMATICEXP, message.dwExp);
    add(TYPE_MONEY, message.dwMoney);
    add(TYPE_AUTOMATICPOTENTIAL, message.dwPotential);
    UIUpdate::NeedUpdateUI();
}

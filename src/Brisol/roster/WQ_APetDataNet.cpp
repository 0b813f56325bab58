/*
 * Takes the server's reports and answers about companion pets, stores them in the shared
 * WQ_APetMgr and asks the windows to update. RegisterMessages ties the handlers to their messages,
 * so it has to run before an answer can be handled. While the configuration keeps the feature
 * closed, s_takenOff stops a request that was already sent from going out again with the next
 * report.
 */
#include "Brisol/roster/WQ_APetDataNet.h"

#include "Brisol/messages/MsgMgr.h"
#include "Brisol/messages/PetMessages.h"
#include "Brisol/player/CharacterChange.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/roster/WQ_APetMgr.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

void TellResult(bool accepted) {
    if (!accepted) MessageTipsLogic::Tip(eString_client_EnumType::eEnumType_Fail);
    UIUpdate::NeedUpdateUI();
}
/// Changed pets come with their data.
template <typename T>
void OnChange(const MsgHeader&, const T& message) {
    TellResult(message.bRef);
}

}  // namespace

void WQ_APetDataNet::RegisterMessages() {
    CharacterChange::Add([] {
        WQ_APetMgr::Instance()->Flush();
        s_takenOff = false;
    });
    OnAnswer<&WQ_APetDataNet::Ack_WQ_APetData>();
    OnAnswer<&WQ_APetDataNet::Ack_WQ_APetShow>();
    OnAnswer<&OnChange<Msg_S_C_TOVU_Ack_APet_Upgrade_Level>>();
    OnAnswer<&OnChange<Msg_S_C_TOVU_Ack_APet_Upgrade_GradeLevel>>();
    OnAnswer<&OnChange<Msg_S_C_TOVU_Ack_APet_Wear>>();
}

void WQ_APetDataNet::Req_WQ_APet_Data(std::uint8_t kind, std::int64_t onlyId) {
    Send(Msg_C_S_Req_TOVU_APet_Data{kind, onlyId});
}

void WQ_APetDataNet::Ack_WQ_APetData(const MsgHeader&, const Msg_S_C_TOVU_Tell_APet_Data& message) {
    WQ_APetMgr& pets = *WQ_APetMgr::Instance();
    // Comes before the shown id and the records are stored, since Flush would wipe both.
    if (message.bCleanCache) pets.Flush();
    pets.SyncData_NowShowAPetOnlyID(message.n64NowShowAPetOnlyID);
    for (std::size_t i = 0; i < message.aPetData.size(); ++i)
        pets.SyncData_AttributePetData(message.byArr_Idx[i], message.aPetData[i]);
    if (!GameLogicManager::GetInstance()->ModuleCfg().APet_ForceClose()) {
        s_takenOff = false;
    } else {
        // Once: the server may answer with data again.
        if (!s_takenOff) s_takenOff = pets.DisableAllApet();
        // Comes after DisableAllApet, which reads the stored pets to decide what to ask for.
        pets.Flush();
    }
    UIUpdate::NeedUpdateUI();
}

void WQ_APetDataNet::Ack_WQ_APetShow(const MsgHeader&, const Msg_S_C_TOVU_Ack_APet_Show& message) {
    // A refusal leaves the old id in place; the tip and the UI update follow either way.
    if (message.bRef) WQ_APetMgr::Instance()->SyncData_NowShowAPetOnlyID(message.n64APetOnlyID);
    TellResult(message.bRef);
}

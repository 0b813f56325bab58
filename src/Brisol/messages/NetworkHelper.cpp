#include "Brisol/messages/NetworkHelper.h"

#include <string>

#include "Brisol/messages/MessageTypes.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

int (*s_gameState)() = nullptr;

/// The first four states of eGameState take only these messages, later ones take all. Create takes the gate's
/// and the relogin's answers too, or a connection lost while a character is made could not come back.
enum : unsigned { Start = 1, Login = 2, Select = 4, Create = 8 };
constexpr int kStatesWithFilter = 4;
constexpr struct {
    int type;
    unsigned states;
} kEarlyMessages[] = {
    {1536, Start | Login | Select | Create},  // MsgPing
    {1573, Select | Create},                  // MsgReLogin
    {2012, Login | Select | Create},          // MsgAckLogin
    {2018, Create},                           // MsgAckCreateChar
    {2019, Select},                           // MsgAckDeleteChar
    {2020, Select | Create},                  // MsgEndAckChar
    {2021, Select | Create},                  // MsgAckChar2
    {2022, Select},                           // MsgAckEnterWorld2
    {2040, Select},                           // MsgCharAttrChanged
    {2049, Select | Create},                  // Msg_ServerAllocSuc
    {2089, Select | Create},                  // MsgSwitchGate
    {2091, Login},                            // MsgShowText
    {2124, Create},                           // MsgAckCreateCheckName
    {2148, Select},                           // MsgAckCancelDelChar
    {2595, Select},                           // Msg_S_C_Tell_GemGreatMasterInfo
    {2598, Select},                           // Msg_S_C_TELL_QHGreatMasterInfo
    {2603, Select},                           // Msg_S_C_Tell_SX_GreatMasterInfo
    {2638, Select},                           // MsgAckBindAccountID
    {2696, Login},                            // Msg_S_C_Control_ModelEX
    {2697, Login},                            // Msg_S_C_Update
    {2710, Start | Login},                    // Msg_S_C_Ads_Parameter
    {2715, Start},                            // Msg_S_C_Ads_ParameterEx
    {2805, Start | Login},                    // Msg_S_C_Adv_Init
    {2806, Start | Login},                    // Msg_S_C_Adv_Reward
    {2966, Login | Select | Create},          // Msg_S_C_Tell_IDCard_Status
};

void LogUnhandled(int type) {
    const MessageTypes* types = FindMessageType(type);
    const std::string number = std::to_string(type);
    if (!types || types->use == MessageUse::Sent) {
        DebugCustom::LogWarning(number + " Not Find The Msg DoProcessMsg Funs!");
    } else if (types->use != MessageUse::Ignored && NetworkHelper::CanDoProcessMsg(type)) {
        DebugCustom::LogError(types->use == MessageUse::Received
                                  ? number + "消息没有处理"
                                  : "Msg not find ,cur type = " + number + " ,msg = Brisol." +
                                        std::string(types->name));
    }
}

}  // namespace

void NetworkHelper::InitSocket(int (*gameState)(), void (*hideWait)()) {
    s_gameState = gameState;
    NetworkUtility::InitSocket({.canDo = CanDoProcessMsg, .unhandled = LogUnhandled, .answered = hideWait});
}

bool NetworkHelper::CanDoProcessMsg(int type) {
    const int state = s_gameState();
    if (state >= kStatesWithFilter) return true;
    for (const auto& [early, states] : kEarlyMessages)
        if (early == type) return states >> state & 1;
    return false;
}

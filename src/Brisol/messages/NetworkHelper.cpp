/*
 * Decides whether a received message fits the current game state, and logs those that no feature
 * handled. InitSocket keeps the function that tells the state and hands CanDoProcessMsg and
 * LogUnhandled to NetworkUtility as callbacks, so it has to run before CanDoProcessMsg is called.
 * The state is asked anew for each check.
 */
#include "Brisol/messages/NetworkHelper.h"

#include <string>

#include "Brisol/messages/CMsgLength.h"
#include "Brisol/messages/MessageTypes.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

int (*s_gameState)() = nullptr;

/// The first four states of eGameState take only these messages, later ones take all. Create takes the gate's
/// and the relogin's answers too, or a connection lost while a character is made could not come back.
enum : unsigned { Start = 1, Login = 2, Select = 4, Create = 8 };
// Bit n of a mask stands for state n, so the four flags cover states 0 to 3. Another filtered
// state needs a flag and a higher number here.
constexpr int kStatesWithFilter = 4;
constexpr struct {
    int type;
    unsigned states;
} kEarlyMessages[] = {
    {MSG_PING, Start | Login | Select | Create},
    {MSG_C_S_RE_LOGIN, Select | Create},
    {MSG_ACKLOGIN, Login | Select | Create},
    {MSG_ACKCREATECHAR, Create},
    {MSG_ACKDELETECHAR, Select},
    {MSG_ENDACKCHAR, Select | Create},
    {MSG_ACKCHAR, Select | Create},
    {MSG_ACKENTERWORLD, Select},
    {MSG_CHARATTRCHANGE, Select},
    {MSG_GW2G_RETALLOCCLIENT, Select | Create},
    {MSG_SWITCHGATE, Select | Create},
    {MSG_SHOWTEXT, Login},
    {MSG_ACK_CREATECHECKNAME, Create},
    {MSG_ACK_CANCELDELCHAR, Select},
    {MSG_S_C_TELL_GEM_GREAT_MASTER_INFO, Select},
    {MSG_S_C_TELL_QH_GREAT_MASTER_INFO, Select},
    {MSG_S_C_TELL_SX_GREAT_MASTER_INFO, Select},
    {MSGACKBINDACCOUNTID, Select},
    {MSG_S_C_CONTROL_MODELEX, Login},
    {MSG_S_C_UPDATE, Login},
    {MSG_S_C_ADS_PARAMETER, Start | Login},
    {MSG_S_C_ADS_PARAMETEREX, Start},
    {MSG_S_C_ADV_INIT, Start | Login},
    {MSG_S_C_ADV_REWARD, Start | Login},
    {MSG_S_C_TELL_IDCARD_STATUS, Login | Select | Create},
};

// Type 2036 in state 5 gives the error that ends in "Brisol.MsgMoveAStep", since its entry is
// Dropped and has a name. Ignored types, and received or dropped ones that came too early for the
// state, leave no line.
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
    // Set first, because the callbacks handed over next depend on it.
    s_gameState = gameState;
    NetworkUtility::InitSocket({.canDo = CanDoProcessMsg, .unhandled = LogUnhandled, .answered = hideWait});
}

bool NetworkHelper::CanDoProcessMsg(int type) {
    const int state = s_gameState();
    if (state >= kStatesWithFilter) return true;
    // The first entry of a type decides, so a second one would have no effect. Select | Create is
    // 12: in state 2, 12 >> 2 = 3 has its lowest bit set and the message is taken; in state 1, 12
    // >> 1 = 6 has not.
    for (const auto& [early, states] : kEarlyMessages)
        if (early == type) return states >> state & 1;
    return false;
}

int NetworkHelper::GameState() {
    // Before InitSocket this gives 0, the same as the first state.
    return s_gameState ? s_gameState() : 0;
}

int NetworkHelper::GetMsgLengthByType(int type) {
    return CMsgLength::Instance()->GetMsgLength(type);
}

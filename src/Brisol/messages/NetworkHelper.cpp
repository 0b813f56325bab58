#include "Brisol/messages/NetworkHelper.h"

#include <algorithm>
#include <initializer_list>
#include <string>

#include "Brisol/messages/MessageTypes.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

int (*s_gameState)() = nullptr;

/// The states in which only some types pass, in the order of eGameState; later states take everything.
constexpr int kPing = 1536;
constexpr std::initializer_list<int> kLoadGameFirstData = {2710, 2715, 2805, 2806};
constexpr std::initializer_list<int> kLogin = {2012, 2091, 2696, 2697, 2710, 2805, 2806, 2966};
constexpr std::initializer_list<int> kSelect = {1573, 2012, 2019, 2020, 2021, 2022, 2040, 2049,
                                                2089, 2148, 2595, 2598, 2603, 2638, 2966};
/// The gate and relogin answers too, or a connection lost while creating a character could not come back.
constexpr std::initializer_list<int> kCreate = {1573, 2012, 2018, 2020, 2021, 2049, 2089, 2124, 2966};
constexpr std::initializer_list<int> kPassing[] = {kLoadGameFirstData, kLogin, kSelect, kCreate};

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
    const auto state = static_cast<std::size_t>(s_gameState());
    if (type == kPing || state >= std::size(kPassing)) return true;
    return std::count(kPassing[state].begin(), kPassing[state].end(), type) > 0;
}

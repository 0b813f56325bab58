/*
 * Passes connection calls on to the socket plug-in and hands each received message to the handler
 * registered for its type. RecvMessage drains the plug-in into one shared buffer, and ProcessMsg
 * looks up the handler, runs it on the body behind the header, then reports to the hooks and to
 * MsgMgrInstance. InitSocket has to run before messages are processed.
 */
#include "Utilites/net/NetworkUtility.h"

#include <unordered_map>

#include "Utilites/DebugCustom.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "platform/net/VLNetPlugin.h"

namespace {
std::unordered_map<int, MessageHandler> s_handlers;
MessageHooks s_hooks;
Bytes s_received;
bool s_initialised = false;
}  // namespace

// Leaves s_handlers alone, so handlers may be added before or after this call, but a Reset in
// between clears them.
void NetworkUtility::InitSocket(const MessageHooks& hooks) {
    VLNetPlugin::CInterface_SocketInit();
    s_hooks = hooks;
    s_initialised = true;
}
bool NetworkUtility::IsInitialised() {
    return s_initialised;
}

void NetworkUtility::Reset() {
    VLNetPlugin::CInterface_SocketInit();
    s_handlers.clear();
    s_hooks = {};
    s_initialised = false;
}

void NetworkUtility::ConnectServer(const std::string& address, int port, int channel) {
    VLNetPlugin::CInterface_Connect(address, port, channel);
}
void NetworkUtility::ConnectServer(const std::string& address, int port, const std::string& backupAddress,
                                   int backupPort, int channel) {
    VLNetPlugin::CInterface_ConnectEx(address, port, backupAddress, backupPort, channel);
}
bool NetworkUtility::IsConnected(int channel) {
    return VLNetPlugin::CInterface_IsConnected(channel);
}
bool NetworkUtility::IsClosed(int channel) {
    return VLNetPlugin::CInterface_IsClosed(channel);
}
void NetworkUtility::Close(int channel) {
    VLNetPlugin::CInterface_Close(channel);
}

bool NetworkUtility::SendMsg(ByteView message, int channel) {
    if (channel != kGameChannel) return false;
    if (VLNetPlugin::CInterface_SendMsg(message, channel) != -1) return true;
    DebugCustom::LogError(std::to_string(ReadHeader(message).m_stMsgType) + " Msg Send Failed");
    return false;
}

bool NetworkUtility::RecvMessage(int channel) {
    if (channel != kGameChannel) return false;
    bool any = false;
    while (VLNetPlugin::CInterface_RecvMsg(s_received, channel) == 1) {
        any = true;
        // The result is ignored: a message without a handler neither stops the loop nor changes
        // the return value.
        ProcessMsg(s_received);
    }
    return any;
}

void NetworkUtility::AddProcessMsg(int type, const MessageHandler& handler) {
    // When the type is taken, emplace changes nothing and `first` points to the older handler,
    // whose name goes into the log.
    const auto [first, added] = s_handlers.emplace(type, handler);
    if (!added)
        DebugCustom::LogError("Message " + std::to_string(type) +
                              " has a handler already: " + std::string(first->second.name));
}

int NetworkUtility::CheckMobileMsg() {
    // 65535 - 14 = 65521 zero bytes, the longest body within the size limit. The caller has to
    // turn m_bCheckMobile on beforehand, or the handlers act on these zeros.
    const Bytes nothing(kMaxMessageSize - wire_size<MsgHeader>);
    int read = 0;
    for (const auto& [type, handler] : s_handlers) {
        if (handler.run(handler.sink, MsgHeader{.m_stMsgType = static_cast<std::int16_t>(type)}, nothing))
            ++read;
        else
            DebugCustom::LogError("Brisol." + std::string(handler.name) + " can't be read");
    }
    return read;
}

bool NetworkUtility::ProcessMsg(ByteView message) {
    // The size check also keeps the subspan below within the message.
    if (!s_initialised || message.size() < wire_size<MsgHeader>) return false;
    const MsgHeader header = ReadHeader(message);
    const int type = header.m_stMsgType;
    const auto found = s_handlers.find(type);
    if (found == s_handlers.end()) {
        if (s_hooks.unhandled) s_hooks.unhandled(type);
        return false;
    }
    // A refused message still counts as processed, but neither `answered` nor Heard learns of it.
    if (!m_bCheckMobile && s_hooks.canDo && !s_hooks.canDo(type)) return true;
    // A copy, because a handler that calls Reset erases the map entry while it is still in use
    // here.
    const MessageHandler handler = found->second;
    if (!handler.run(handler.sink, header, message.subspan(wire_size<MsgHeader>)))
        DebugCustom::LogError("Brisol." + std::string(handler.name) +
                              " is too short: " + std::to_string(message.size()) + " bytes");
    // Reached after a body that was too short as well, so the player's wait ends even then.
    if (handler.answer && s_hooks.answered) s_hooks.answered();
    MsgMgrInstance::GetInstance()->Heard(type);
    return true;
}

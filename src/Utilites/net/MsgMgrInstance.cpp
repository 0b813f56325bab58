/*
 * Queues whole messages and, once a frame, either sends the front one or asks through a callback
 * for a connection. While the connection is down, m_bCanReqConnect lets the callback run once, and
 * the time stamped by ConnectServerTime decides when it may run again. Version texts are turned
 * into numbers here too.
 */
#include "Utilites/net/MsgMgrInstance.h"

#include "Utilites/net/NetworkUtility.h"
#include "platform/Numbers.h"
#include "platform/Text.h"

namespace {
constexpr double kRequestInterval = 9.999;  // seconds
constexpr int kAddedToMainVersion = 4;

int TypeOf(ByteView message) {
    return ReadHeader(message).m_stMsgType;
}
}  // namespace

MsgMgrInstance* MsgMgrInstance::GetInstance() {
    static MsgMgrInstance* Inst = new MsgMgrInstance;
    return Inst;
}

bool MsgMgrInstance::InsertMsg(Bytes message, bool onlyOne) {
    if (message.size() < wire_size<MsgHeader>) return false;
    // True here means only that the message was well formed, for it may just have been dropped.
    if (!NetworkUtility::IsInitialised() || (onlyOne && Holds(TypeOf(message)))) return true;
    m_lstMsg.push_back(std::move(message));
    return true;
}

bool MsgMgrInstance::Holds(int type) const {
    return std::ranges::any_of(m_lstMsg, [type](const Bytes& message) { return TypeOf(message) == type; });
}

void MsgMgrInstance::Withdraw(int type) {
    std::erase_if(m_lstMsg, [type](const Bytes& message) { return TypeOf(message) == type; });
}

void MsgMgrInstance::SingletonBeforeUpdate(const FrameTime& time) {
    // Set even when nothing waits, because ConnectServerTime copies it.
    m_now = time.realNow;
    if (m_lstMsg.empty()) return;
    if (NetworkUtility::IsConnected()) {
        // One that meets the end of the connection goes over the next.
        if (NetworkUtility::SendMsg(m_lstMsg.front()) || NetworkUtility::IsConnected()) m_lstMsg.pop_front();
    } else if (std::exchange(m_bCanReqConnect, false)) {
        m_onConnectServer();
    } else if (m_now - m_reqTime > kRequestInterval) {
        // Only arms the callback, which runs on the next frame that still lacks a connection.
        m_bCanReqConnect = true;
    }
}

int MsgMgrInstance::ParseVersion(std::string_view version) {
    const std::vector<std::string_view> parts = Split(version, '.');
    std::uint32_t code = 0, weight = 1;  // unsigned, for long texts wrap around
    bool any = false;
    for (std::size_t i = parts.size(); i-- > 0;) {
        const auto number = ParseNumber<std::int32_t>(parts[i]);
        // A skipped part takes up no digit: "1.x.3" gives 53.
        if (!number) continue;
        any = true;
        // For "1.2.3" this adds 3, then 20, then (1 + 4) * 100.
        code += (static_cast<std::uint32_t>(*number) + (i == 0 ? kAddedToMainVersion : 0)) * weight;
        weight *= 10;
    }
    return any ? static_cast<int>(code) : -1;
}

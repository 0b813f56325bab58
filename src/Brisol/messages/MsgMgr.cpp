#include "Brisol/messages/MsgMgr.h"

#include "Utilites/DebugCustom.h"
#include "Utilites/net/MsgMgrInstance.h"

namespace {
constexpr int kServerTimeRequest = 1488;  // one that waits is enough

void LogSent(std::string_view name) {
    DebugCustom::Log("SendMessage Success. [" + std::string(name) + "]");
}
}  // namespace

MsgMgr* MsgMgr::GetInstance() {
    static MsgMgr* Inst = new MsgMgr;
    return Inst;
}

void MsgMgr::InsertMsg(Bytes message, std::string_view name) {
    const bool onlyOne = ReadHeader(message).m_stMsgType == kServerTimeRequest;
    MsgMgrInstance::GetInstance()->InsertMsg(std::move(message), onlyOne);
    LogSent(name);
}

void MsgMgr::SingletonBeforeUpdate(const FrameTime& time) {
    if (!HoldsRequests()) MsgMgrInstance::GetInstance()->SingletonBeforeUpdate(time);
}

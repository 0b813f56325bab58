#pragma once
#include "Brisol/messages/MessageTypes.h"
#include "PellorEngine/Singleton.h"
#include "Utilites/net/MsgHeader.h"
#include "platform/Delegate.h"
#include "platform/TypeName.h"

/// Steps the queue of requests to the game server. Features use Send.
class MsgMgr : public Singleton {
public:
    static MsgMgr* GetInstance();

    /// Whether requests must wait now. LoginSession says when nobody would hear them.
    Delegate<bool()> HoldsRequests;

    /// Queues a whole message, and names it in the log.
    void InsertMsg(Bytes message, std::string_view name);

    void SingletonBeforeUpdate(const FrameTime& time) override;

private:
    MsgMgr() : Singleton(true) {}
};

/// Sends a request to the game server, as soon as there is a connection and earlier requests have left:
///     Send(MsgEnterWorld{.dwCharacterID = id});
template <typename T>
void Send(const T& message, MsgIds ids = {}) {
    static_assert(CanMakeMessage(T::kMsg.type), "add the type to kMessageTypes");
    MsgMgr::GetInstance()->InsertMsg(WriteMessage(message, ids), TypeName<T>());
}

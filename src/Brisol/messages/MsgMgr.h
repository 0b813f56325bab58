#pragma once
#include "PellorEngine/Singleton.h"
#include "Utilites/net/Message.h"
#include "Utilites/net/MsgHeader.h"
#include "platform/Delegate.h"
#include "platform/TypeName.h"

/// Steps the queue of requests to the game server. Features use Send.
class MsgMgr : public Singleton {
public:
    static MsgMgr* GetInstance();

    /// Whether requests must wait now. LoginSession says when nobody would hear them.
    Delegate<bool()> HoldsRequests;
    /// Whether the interface is there. Before, nobody waits for a connection.
    Delegate<bool()> HasMainUI;

    /// Queues a whole message, and names it in the log. False when it is none.
    bool InsertMsg(Bytes message, std::string_view name);

    /// One request of that type that waits is enough.
    static bool IsOnlyMsg(int type);
    /// Whether the player may have to wait for the answer to a request of that type.
    static bool IsNeedWaitMsg(int type);

    void SingletonBeforeUpdate(const FrameTime& time) override;

private:
    MsgMgr();
    void OnConnectServer();
};

/// Sends a request to the game server, as soon as there is a connection and earlier requests have left:
///     Send(MsgEnterWorld{.dwCharacterID = id});
template <typename T>
void Send(const T& message, MsgIds ids = {}) {
    MsgMgr::GetInstance()->InsertMsg(WriteMessage(message, ids), TypeName<T>());
}

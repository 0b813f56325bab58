#pragma once
#include <deque>
#include <string_view>

#include "platform/Delegate.h"
#include "platform/FrameTime.h"
#include "platform/Reader.h"

/// The requests that wait for the game server. One leaves each frame, oldest first, while there is a
/// connection. In the local version, where the socket layer is never opened, they are dropped at once.
class MsgMgrInstance {
public:
    static MsgMgrInstance* GetInstance();

    /// Queues a whole message; false when it is none. With `onlyOne` it is left out when one of its type
    /// waits already.
    bool InsertMsg(Bytes message, bool onlyOne = false);
    /// Drops what waits, for the next connection leads to another server.
    void Clear() { m_lstMsg.clear(); }
    std::size_t Count() const { return m_lstMsg.size(); }
    /// Whether one of that type has not left yet.
    bool Holds(int type) const;
    /// What waits of that type has lost its meaning.
    void Withdraw(int type);
    /// As the program starts: nothing waits.
    void Reset() { *this = {}; }

    void SingletonBeforeUpdate(const FrameTime& time);

    /// Called with the type of each message that a feature has handled: it may answer a request.
    void SetOnAnswerCallBack(Delegate<void(int type)> callback) { m_onAnswer = std::move(callback); }
    void Heard(int type) const { m_onAnswer(type); }

    /// Called when requests wait without a connection. It answers by ConnectServerTime, and is called again
    /// ten seconds later while that lasts.
    void SetOnConnectServerCallBack(Delegate<void()> callback) { m_onConnectServer = std::move(callback); }

    void ConnectServerTime() { m_reqTime = m_now; }

    /// The number that stands for a version text in requests: 523 for "1.2.3", -1 when the text holds no
    /// number.
    static int ParseVersion(std::string_view version);

private:
    std::deque<Bytes> m_lstMsg;
    Delegate<void()> m_onConnectServer;
    Delegate<void(int type)> m_onAnswer;
    bool m_bCanReqConnect = true;
    double m_now = 0, m_reqTime = 0;  // on the real clock
};

#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "Utilites/net/MsgHeader.h"
#include "platform/TypeName.h"

/// How messages of one type are handled.
struct MessageHandler {
    std::string_view name;  // of the message's struct, for the log
    /// Reads the body and calls the feature; false when the body is too short.
    bool (*run)(void* sink, const MsgHeader& header, ByteView body) = nullptr;
    void* sink = nullptr;
    bool answer = false;  // the player waits for it
};

/// What the transport asks of the game.
struct MessageHooks {
    bool (*canDo)(int type) = nullptr;      // whether a message may be handled now; else it is dropped
    void (*unhandled)(int type) = nullptr;  // a message arrived that no feature handles
    void (*answered)() = nullptr;           // a message of OnAnswer has been handled
};

/// The connection to the game server. Of the plug-in's channels only channel 0 carries messages.
class NetworkUtility {
public:
    static constexpr int kGameChannel = 0;

    /// Call once at start-up; never in the local version, which has no game server.
    static void InitSocket(const MessageHooks& hooks);
    static bool IsInitialised();
    /// As the program starts: no connection and no handlers.
    static void Reset();
    /// Returns at once: ask IsConnected until it is true.
    static void ConnectServer(const std::string& address, int port, int channel = kGameChannel);
    static void ConnectServer(const std::string& address, int port, const std::string& backupAddress,
                              int backupPort, int channel = kGameChannel);
    static bool IsConnected(int channel = kGameChannel);
    static bool IsClosed(int channel = kGameChannel);
    static void Close(int channel = kGameChannel);

    /// Sends a message now, ahead of all that wait in the queue. False when it was not accepted. Most senders
    /// want Send, which waits for the connection.
    template <typename T>
    static bool SendMessage(const T& message, MsgIds ids = {}) {
        return SendMsg(WriteMessage(message, ids));
    }
    static bool SendMsg(ByteView message, int channel = kGameChannel);
    /// Handles everything that has arrived; true when that was something. What a handler throws passes
    /// through, and the messages after it wait for the next call.
    static bool RecvMessage(int channel = kGameChannel);

    /// The first handler of a type stays; a second one is an error in the log.
    static void AddProcessMsg(int type, const MessageHandler& handler);
    /// Hands one whole message to its handler. False when its type has none.
    static bool ProcessMsg(ByteView message);

    /// A self-test of the handlers: while it is on, messages are read but not handled.
    static inline bool m_bCheckMobile = false;
    /// Has every type with a handler read once, from bytes that say nothing. How many were read.
    static int CheckMobileMsg();
};

namespace detail {

template <auto kHandler>
struct HandlerOf;
template <typename T, void (*kHandler)(const MsgHeader&, const T&)>
struct HandlerOf<kHandler> {
    using Message = T;
    static void Call(void*, const MsgHeader& header, const T& message) { kHandler(header, message); }
};
template <typename S, typename T, void (S::*kHandler)(const MsgHeader&, const T&)>
struct HandlerOf<kHandler> {
    using Message = T;
    using Sink = S;
    static void Call(void* sink, const MsgHeader& header, const T& message) {
        (static_cast<S*>(sink)->*kHandler)(header, message);
    }
};

template <auto kHandler>
void AddHandler(void* sink, bool answer) {
    using Message = typename HandlerOf<kHandler>::Message;
    const auto run = [](void* to, const MsgHeader& header, ByteView body) {
        const auto message = std::make_unique<Message>();  // some are too large for the stack
        const bool isBare = Message::kMsg.bareAnswer && body.empty();
        if (!isBare && !ReadBody(body, *message)) return false;
        if (!NetworkUtility::m_bCheckMobile) HandlerOf<kHandler>::Call(to, header, *message);
        return true;
    };
    NetworkUtility::AddProcessMsg(Message::kMsg.type, {TypeName<Message>(), run, sink, answer});
}

}  // namespace detail

/// Has received messages handled by a function or by an object that lives for the process. The parameter says
/// which message it is:
///     void LoginNet::OnAckLogin(const MsgHeader& header, const MsgAckLogin& message);
///     OnMessage<&LoginNet::OnAckLogin>(this);
template <auto kHandler>
void OnMessage() {
    detail::AddHandler<kHandler>(nullptr, false);
}
template <auto kHandler>
void OnMessage(typename detail::HandlerOf<kHandler>::Sink* sink) {
    detail::AddHandler<kHandler>(sink, false);
}

/// As OnMessage, for answers that the player waits for: afterwards the wait indicator goes off.
template <auto kHandler>
void OnAnswer() {
    detail::AddHandler<kHandler>(nullptr, true);
}
template <auto kHandler>
void OnAnswer(typename detail::HandlerOf<kHandler>::Sink* sink) {
    detail::AddHandler<kHandler>(sink, true);
}
/// An answer that does nothing but end the wait.
template <typename T>
void OnAnswer() {
    const auto run = [](void*, const MsgHeader&, ByteView) { return true; };
    NetworkUtility::AddProcessMsg(T::kMsg.type, {TypeName<T>(), run, nullptr, true});
}

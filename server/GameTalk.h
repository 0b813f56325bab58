#pragma once
#include <optional>

#include "server/Game.h"

/// A player of a game without a server around it, to test rules with:
///     GameTalk talk;                                      // a character of level 15
///     talk.player.Give(401);
///     const auto answer = talk.Ask<Msg_S_C_Ack_Sell>(Msg_C_S_Req_Sell{.id = 401});
///     ASSERT_TRUE(answer);
/// Requests and answers go through their bytes, as over a connection.
class GameTalk {
public:
    explicit GameTalk(int level = 15) : player(Begin(level)) {
        game.Enter(player);
        m_news = game.TakeOutbox(player);
    }

    Game game;
    Player& player;
    /// Hears of each request and what came of it.
    std::function<void(int request, const Player::Heard& heard)> onHeard;

    /// Sends the request. News() and Ask() then know only what was said since.
    template <typename Request>
    void Say(const Request& request) {
        game.TakeOutbox(player);
        m_news.clear();
        game.Hear(player, WriteMessage(request));
        if (onHeard) onHeard(Request::kMsg.type, player.LastHeard());
    }
    /// The first message of that type since the last request, or since the world was entered.
    template <typename T>
    std::optional<T> News() {
        for (Bytes& message : game.TakeOutbox(player)) m_news.push_back(std::move(message));
        for (const Bytes& message : m_news) {
            T news;
            if (ReadHeader(message).m_stMsgType == T::kMsg.type &&
                ReadBody(ByteView(message).subspan(wire_size<MsgHeader>), news))
                return news;
        }
        return std::nullopt;
    }
    template <typename Answer, typename Request>
    std::optional<Answer> Ask(const Request& request) {
        Say(request);
        return News<Answer>();
    }

private:
    Player& Begin(int level) {
        game.random = Random::Shared() = Random(1);
        game.PassTime({});
        return game.PlayerOf({.name = "青衫客", .id = 10001, .level = level});
    }
    std::vector<Bytes> m_news;
};

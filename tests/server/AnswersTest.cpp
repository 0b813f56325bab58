#include <gtest/gtest.h>

#include "Brisol/player/RequestAnswers.h"
#include "server/GameTalk.h"

namespace {

/// What the server says to a button's request has to end the wait: a button that asks for what costs
/// something stays off until then.
TEST(AnswersTest, TheClientWaitsForWhatTheServerAnswers) {
    constexpr int kOrder = 1862;  // its wait ends in other ways, too
    GameTalk talk(45);
    Random random(3);
    for (const RequestAnswers& one : kRequestAnswers) {
        if (talk.game.NameOf(one.request).empty() || one.request == kOrder) continue;
        for (int i = 0; i < 100; ++i) {
            Bytes message;
            WriteBody(MsgHeader{.m_stMsgType = static_cast<std::int16_t>(one.request)}, message);
            // Offers that change by themselves say so in the first byte, and no button waits for that.
            message.resize(message.size() + 2);
            const int most = i % 3 == 0 ? 1 : i % 3 == 1 ? 4 : 40;
            while (message.size() < 300) {
                message.push_back(static_cast<std::uint8_t>(random.Int(0, most)));
                message.push_back(0);
            }
            talk.game.TakeOutbox(talk.player);
            talk.game.Hear(talk.player, message);
            std::set<int> heard;
            for (const Bytes& answer : talk.game.TakeOutbox(talk.player))
                heard.insert(ReadHeader(answer).m_stMsgType);
            if (heard.empty()) continue;  // no button asks for such a thing
            const bool isOver =
                std::ranges::any_of(one.answers, [&heard](int answer) { return heard.contains(answer); });
            EXPECT_TRUE(isOver) << talk.game.NameOf(one.request) << " " << one.request;
            if (!isOver) break;
        }
    }
}

}  // namespace

#include <gtest/gtest.h>

#include "Brisol/player/RequestAnswers.h"
#include "server/GameTalk.h"

namespace {

/// A button that asks for what costs something stays off until one of the answers that the client waits for.
TEST(AnswersTest, EveryRequestOfAButtonIsAnsweredAsTheClientExpects) {
    GameTalk talk(45);
    Random random(3);
    for (const RequestAnswers& one : kRequestAnswers) {
        if (talk.game.NameOf(one.request).empty()) continue;
        for (int i = 0; i < 100; ++i) {
            Bytes message;
            WriteBody(MsgHeader{.m_stMsgType = static_cast<std::int16_t>(one.request)}, message);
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
            const bool answered = std::ranges::any_of(
                one.answers, [&heard](int answer) { return answer != 0 && heard.contains(answer); });
            EXPECT_TRUE(answered) << talk.game.NameOf(one.request) << " " << one.request;
            if (!answered) break;
        }
    }
}

}  // namespace

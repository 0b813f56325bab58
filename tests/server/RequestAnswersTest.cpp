#include <gtest/gtest.h>

#include "Brisol/player/RequestAnswers.h"
#include "server/GameTalk.h"
#include "server/WireFields.h"

namespace {

/// What was said has one of the answers that end the wait of who asked.
bool EndsWait(const RequestAnswers& request, const std::vector<Bytes>& said) {
    return std::ranges::any_of(said, [&request](const Bytes& message) {
        return std::ranges::find(request.answers, ReadHeader(message).m_stMsgType) != request.answers.end();
    });
}

// A button waits for the answer to its own request; for what costs something, until the next login.
TEST(RequestAnswersTest, EveryRefusalEndsTheWait) {
    constexpr std::size_t kLongest = 1200, kBody = wire_size<MsgHeader>;
    constexpr int kTries = 12, kOrder = 1862;  // what it leads to comes with the money
    for (const int level : {1, 45}) {
        GameTalk talk(level);
        Random random(3);
        for (const RequestAnswers& request : kRequestAnswers) {
            if (talk.game.NameOf(request.request).empty() || request.request == kOrder) continue;
            for (int i = 0; i < kTries; ++i) {
                Bytes message = NewMessage(request.request, kLongest);
                // Many begin with a hero; then come small numbers, as ids and places are.
                for (std::size_t at = kBody; at < kLongest; ++at)
                    if (random.Int(0, 3) == 0)
                        message[at] = static_cast<std::uint8_t>(random.Int(0, i * 2 + 1));
                Put<std::int64_t>(message, kBody, talk.player.MainHero().nOnlyHeroID);
                talk.game.TakeOutbox(talk.player);
                talk.game.Hear(talk.player, message);
                EXPECT_TRUE(EndsWait(request, talk.game.TakeOutbox(talk.player)))
                    << talk.game.NameOf(request.request) << ", level " << level << ", try " << i;
            }
        }
    }
}

}  // namespace

/*
 * Puts up the wait window, lets a second of frames pass to see that it stays, then has the server
 * push one chat message that must end it.
 */
#include "Brisol/login/ComProcessNet.h"

#include <gtest/gtest.h>

#include "Brisol/messages/ChatMessages.h"
#include "Brisol/player/UIUpdate.h"
#include "support/GameFixture.h"

namespace {

class ComProcessNetAnswerTest : public GameFixture {};

TEST_F(ComProcessNetAnswerTest, ChatEndsTheWaitForACommand) {
    UIUpdate::ShowWait(true);
    Run(1);
    EXPECT_TRUE(IsShown("WaitServer"));
    MsgChat answer;
    answer.SetString("ok");
    m_server.Push({WriteMessage(answer)});
    EXPECT_TRUE(Until([this] { return !IsShown("WaitServer"); }));
}

}  // namespace

/*
 * Types commands into ChatCommand::CheckCommand and looks at both its result and what it brought
 * about. In these tests commands with a slash are carried out by the client, and the one with #
 * goes to the server as chat. A result of false means that nothing was done, be it for a wrong
 * argument or because the player has no body in a scene. Tests that need a body therefore enter a
 * map first.
 */
#include "Brisol/start/ChatCommand.h"

#include <gtest/gtest.h>

#include "Brisol/items/UseItemCom.h"
#include "Brisol/messages/AdvertMessages.h"
#include "Brisol/messages/ChatMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/quests/GuideLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/world/CMainRolePlayer.h"
#include "Brisol/world/Creatures.h"
#include "Brisol/world/SkillUse.h"
#include "platform/Application.h"
#include "platform/io/Files.h"
#include "support/GameFixture.h"
#include "support/TemporaryFolder.h"

namespace {

class ChatCommandTest : public GameFixture {
protected:
    // Settles first, so the message sent last has arrived. If there is none, the expectation fails
    // and a default message is returned, which lets the test go on without reading past the list.
    template <typename Message>
    Message LastReceived() {
        Settle();
        const std::vector<Bytes> all = m_server.Received(Message::kMsg.type);
        Message message;
        EXPECT_FALSE(all.empty());
        if (!all.empty()) ReadBody(ByteView(all.back()).subspan(wire_size<MsgHeader>), message);
        return message;
    }
};

TEST_F(ChatCommandTest, DevelopersTellTheClientAndTheServerWhatToDo) {
    // These lack an argument, have one that can't be read, name no command or file, or need a
    // scene. The same /setspeed 8 succeeds in a map further down.
    for (const char* none : {"", "hello", "/", "/unknown 1", "/guide", "/timescale fast", "/setspeed 8",
                             "/addplayer 1", "/tmpasa none.txt"})
        EXPECT_FALSE(ChatCommand::CheckCommand(none)) << none;
    EXPECT_TRUE(ChatCommand::CheckCommand("/Guide 1"));
    EXPECT_TRUE(ChatCommand::CheckCommand("/SetAllGuideFinished"));
    EXPECT_TRUE(ChatCommand::CheckCommand("/timescale 2"));
    EXPECT_EQ(Application::timeScale, 2);
    // The time scale belongs to the application and not to the fixture, so it is set back here.
    EXPECT_TRUE(ChatCommand::CheckCommand("/timescale 1"));
    EXPECT_TRUE(ChatCommand::CheckCommand("/BWZL"));
    EXPECT_TRUE(IsShown("WQ_Fight_BiWuZhiLu"));

    EXPECT_TRUE(ChatCommand::CheckCommand("#addmoney 10000"));
    const auto chat = LastReceived<MsgChat>();
    EXPECT_EQ(chat.szString, "#addmoney 10000");
    // The command is addressed to the player himself.
    EXPECT_EQ(chat.chatHeader.szToName, GameMain::m_GameMainPlayer->GetPlayersName());
    const TemporaryFolder folder;
    WriteFile(folder / "came.txt", "from=there");
    EXPECT_TRUE(ChatCommand::CheckCommand("/tmpasa " + folder / "came.txt"));
    EXPECT_EQ(LastReceived<Msg_C_S_Send_AdsDataInfo>().szInfo, "from=there");
}

TEST_F(ChatCommandTest, AStatusKeepsThePlayerFromFighting) {
    constexpr int kTown = 7;
    // Refused here and accepted after EnterMap, with the same number, so the scene makes the
    // difference.
    EXPECT_FALSE(ChatCommand::CheckCommand("/status 2414"));  // he is in no scene
    EnterMap(kTown);
    CMainRolePlayer& body = *GameMain::m_GameMainPlayer->Body();
    EXPECT_FALSE(ChatCommand::CheckCommand("/status 99"));
    EXPECT_TRUE(UseItemCom::IsCanUseItem());
    ASSERT_TRUE(ChatCommand::CheckCommand("/status 2414 1"));
    // The status bars skills and the normal attack but leaves the use of items open.
    EXPECT_FALSE(body.Skills().TryUseSkill(1601));
    EXPECT_FALSE(body.Skills().SetNormalAttackParam());
    EXPECT_TRUE(UseItemCom::IsCanUseItem());
    Run(6);  // it ends by itself
    EXPECT_TRUE(UseItemCom::IsCanUseItem());
    const Vec2 here = body.GetPlace();
    body.MoveToPos(here + Vec2(3, 0));
    Run(0.5);
    // After six seconds the player can walk again.
    EXPECT_NE(body.GetPlace(), here);

    EXPECT_TRUE(ChatCommand::CheckCommand("/killgain 0 25"));
    EXPECT_TRUE(ChatCommand::CheckCommand("/auras 1 2"));
    EXPECT_TRUE(ChatCommand::CheckCommand("/auras 1 0"));
    // The aura was ended by the line before, so there is nothing left to take away.
    EXPECT_FALSE(ChatCommand::CheckCommand("/auras 1 0"));
}

TEST_F(ChatCommandTest, PeopleAppearBesideThePlayer) {
    EnterMap(7);
    // A reference to the living list, so size shows the creatures added since.
    const auto& all = Creatures::Instance()->All();
    for (const char* command : {"/AddSceneItem 302003", "/AddScenePlayer", "/addplayer 2"}) {
        const std::size_t before = all.size();
        EXPECT_TRUE(ChatCommand::CheckCommand(command));
        EXPECT_EQ(all.size(), before + 1) << command;
    }
    EXPECT_TRUE(ChatCommand::CheckCommand("/setspeed 8"));
    EXPECT_EQ(GameMain::m_GameMainPlayer->Body()->Walk().speed, 8);
}

}  // namespace

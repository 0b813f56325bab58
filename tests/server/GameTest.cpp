/*
 * Tests the rules of the game without sockets: the bag, amounts, experience, saving, and a flood
 * of random requests. GameTalk provides a game with a player in it. Most tests call the player
 * directly and look at its state afterwards; the last one lets the game hear raw messages as if a
 * client had sent them.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "server/GameTalk.h"

namespace {

TEST(GameTest, TheBagTakesWhatHasRoomAndGivesWhatIsThere) {
    GameTalk talk;
    Player& player = talk.player;
    player.bag.assign(player.bag.size(), {});
    ASSERT_TRUE(player.Give(201, 1500));  // ore, of which 999 share a place
    EXPECT_EQ(player.Count(201), 1500);
    // 1500 ore fill one place with 999 and leave 501 in a second.
    EXPECT_EQ(player.FreePlaces(), player.BagSize() - 2);
    ASSERT_TRUE(player.Give(401, 3));  // each sword has its own
    EXPECT_EQ(player.FreePlaces(), player.BagSize() - 5);
    // All or nothing: ten more ore would fit on the 501, but the swords find no room, so the count
    // stays at 1500.
    EXPECT_FALSE(player.Give({{201, 10}, {401, player.BagSize()}}));
    EXPECT_FALSE(player.Give(59999));
    EXPECT_EQ(player.Count(201), 1500);

    EXPECT_FALSE(player.Take({{201, 10}, {401, 4}}));
    EXPECT_EQ(player.Count(201), 1500);
    ASSERT_TRUE(player.Take({{201, 1499}, {401, 3}}));
    EXPECT_EQ(player.Count(201), 1);
    EXPECT_EQ(player.FreePlaces(), player.BagSize() - 1);
    EXPECT_FALSE(player.Take(201, -5));
}

TEST(GameTest, AmountsAreNoItems) {
    GameTalk talk;
    for (const int amount : {1, 2, 4, 5, 6, 20, 107, 108, 109, 110, 111, 112, 113}) {
        const std::int64_t before = talk.player.Count(amount);
        const int places = talk.player.FreePlaces();
        ASSERT_TRUE(talk.player.Give(amount, 7)) << amount;
        EXPECT_EQ(talk.player.Count(amount), before + 7) << amount;
        EXPECT_EQ(talk.player.FreePlaces(), places) << amount;
        // Asking for one more than there is must fail and take nothing, or the next line couldn't
        // take exactly before + 7.
        EXPECT_FALSE(talk.player.Take(amount, before + 8)) << amount;
        EXPECT_TRUE(talk.player.Take(amount, before + 7)) << amount;
        EXPECT_EQ(talk.player.Count(amount), 0) << amount;
    }
}

TEST(GameTest, ExperienceRaisesTheLevelOfPlayerAndHero) {
    GameTalk talk(1);
    const auto& levels = talk.game.Table<CExpAndLevelTable>();
    // Level 1 costs the first row and level 2 the second, which leaves 5 on level 3.
    talk.player.Give(3, levels.Find(1)->m_lLvexp + levels.Find(2)->m_lLvexp + 5);
    EXPECT_EQ(talk.player.Level(), 3);
    EXPECT_EQ(talk.player.MainHero().nLevel, 3);
    EXPECT_EQ(talk.player.MainHero().nExp, 5);
    EXPECT_EQ(talk.News<Msg_S_C_Ack_Tovu_HeroData_Single>()->info.nLevel, 3);
}

struct Diary {
    KeptList<KeptText> pages{};
    KeptMap<std::uint16_t, std::int32_t> visits{};
};

TEST(GameTest, EverythingIsThereAgainAfterAStart) {
    Bytes file;
    {
        GameTalk talk;
        talk.player.Give(1, 12345);
        talk.player.Give(401);
        talk.player.SetVariable(3000, -1);
        talk.player.Kept<Diary>("diary") = {{"雨", ""}, {{7, 3}}};
        talk.player.Kept<std::int32_t>("number") = 5;
        talk.game.Save(file);
    }
    for (int start = 0; start < 2; ++start) {  // also when nobody has asked for the diary in between
        Game game;
        MessageReader in(file);
        ASSERT_TRUE(game.Load(in));
        Player* player = game.Find("青衫客");
        ASSERT_TRUE(player);
        EXPECT_EQ(player->Count(401), 1);
        // At least, since the player may have had coins before the 12345 were given.
        EXPECT_GE(player->Count(1), 12345);
        EXPECT_EQ(player->Variable(3000), -1);
        EXPECT_EQ(player->MainHero().nLevel, 15);
        if (start == 1) {
            EXPECT_EQ(player->Kept<Diary>("diary").visits.at(7), 3);
            EXPECT_TRUE(player->Kept<Diary>("number").pages.empty());  // it has another shape now
        }
        file.clear();
        game.Save(file);
    }
}

/// Whatever a client says, the server goes on, and nobody gets rich by it.
TEST(GameTest, NonsenseDoesNoHarm) {
    GameTalk talk;
    Player& player = talk.player;
    Random random(5);
    const std::int64_t silver = player.Count(2);
    const auto number = [&]() -> std::int64_t {
        // Built anew for each number, as an earlier message may have changed the heroes or the
        // bag. Real ids and limits get further into the rules than random bits would. Int must
        // leave out its upper bound here, or the index could run past the array.
        const std::int64_t known[] = {
            0,
            -1,
            1,
            2,
            100,
            401,
            3000,
            65535,
            1 << 30,
            INT64_MIN,
            INT64_MAX,
            player.MainHero().nOnlyHeroID,
            player.heroes.back().nOnlyHeroID,
            player.bag[static_cast<std::size_t>(random.Int(0, 60))].itembaseinfo.nOnlyInt};
        return known[random.Int(0, static_cast<int>(std::size(known)))];
    };
    for (int round = 0; round < 60; ++round)
        for (std::int16_t type = 1000; type < 2000; ++type) {
            if (talk.game.NameOf(type).empty()) continue;
            Bytes message;
            WriteBody(MsgHeader{.m_stMsgType = type}, message);
            for (int left = random.Int(0, 300); left > 0; --left) {
                // 1, 2, 4 or 8 bytes of the value are written, so that fields of different widths
                // get hit: two bytes of -1 read as 65535 where there is no sign.
                const std::int64_t value = number();
                const int bytes = 1 << random.Int(0, 4);
                message.insert(message.end(), reinterpret_cast<const std::uint8_t*>(&value),
                               reinterpret_cast<const std::uint8_t*>(&value) + bytes);
            }
            ASSERT_NO_THROW(talk.game.Hear(player, message)) << type;
            // Nobody reads the answers here, so they would pile up over the 60 rounds.
            talk.game.TakeOutbox(player);
        }
    EXPECT_LE(player.Count(2), silver);
    EXPECT_LE(player.heroes.size(), 30u);
    EXPECT_TRUE(player.MainHero().bMain);
}

}  // namespace

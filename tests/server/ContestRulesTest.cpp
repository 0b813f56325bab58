/*
 * Drives a simulated server through contest seasons, rewards sent by letter and cart escorts, and
 * checks what a player has gained or lost once time has passed. GameTalk speaks for one player. A
 * test sends his requests, moves the clock with Advance, and lets Tick or a fresh Enter settle
 * what fell due in between. The outcome is then read from news, answers, letters or the player's
 * record. Several tests write into that record first, to start from a state that would take long
 * to play for.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/EscortMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/MailMessages.h"
#include "Brisol/messages/RankingMessages.h"
#include "server/GameTalk.h"
#include "server/Quests.h"

namespace {

// Silver is counted like an item: its number goes to Count, Give and Posted.
constexpr int kLevel = 30, kSilver = 2;
constexpr auto kDay = std::chrono::hours(24);

// Hands out the stored list itself, so clear() on it removes the player's letters from the game
// and not from a copy.
KeptList<SMailData>& Letters(Player& player) {
    return player.Kept<KeptList<SMailData>>("mails");
}

TEST(ContestRulesTest, ASeasonEndsWithAPrizeForWhoeverFought) {
    GameTalk talk(kLevel);
    Letters(talk.player).clear();
    // Both passes run in one game: in the first week nobody fights and no letter may come, in the
    // second one fight must bring one.
    for (const bool fights : {false, true}) {
        // Read inside the loop, so the second pass challenges whoever heads the list after the
        // first week.
        const std::int64_t rival = talk.player.record.otherdataclient_9.sBwdhEnemy.sEnemy[0].n64CharacterID;
        if (fights) talk.Say(Msg_C_S_Req_BiWuDaHui_Fight{rival});
        talk.Say(Msg_C_S_MailReqMailList{});
        talk.game.Advance(7 * kDay);
        talk.game.Tick();
        const auto news = talk.News<Msg_S_C_MailTelReceivedNewMail>();
        ASSERT_EQ(news.has_value(), fights);
    }
    const auto letter = talk.Ask<Msg_S_C_MailAckUpdateMail>(Msg_C_S_MailReqMailList{});
    ASSERT_TRUE(letter);
    // Counted before the letter is emptied, so the 150 silver can't come from anything earlier.
    const std::int64_t before = talk.player.Count(kSilver);
    talk.Say(Msg_C_S_MailReqUpdateMail{letter->sMailData.n64MailID,
                                       Msg_C_S_MailReqUpdateMail::eMail_Update_GetAnnex});
    EXPECT_GE(talk.player.Count(kSilver), before + 150);
}

TEST(ContestRulesTest, RanksAreSettledAtTenInTheEvening) {
    using Reward = Msg_S_C_Ack_BiWuDaHui_YesterDayRank;
    constexpr std::int64_t kDaySeconds = 86400, kTen = 22 * 3600;
    GameTalk talk(kLevel);
    talk.Say(Msg_C_S_Req_BiWuDaHui_Fight{
        talk.player.record.otherdataclient_9.sBwdhEnemy.sEnemy[0].n64CharacterID});
    // The zone is added before the remainder is taken, which gives seconds since local midnight.
    // At 09:00 that is 32400, and the first wait becomes 79200 - 32400 - 1 = 46799 seconds.
    const std::int64_t inDay = (talk.game.Now() + ConvertDataTimeHelper::kZone) % kDaySeconds;
    // A start at ten or later would make the first wait negative.
    ASSERT_LT(inDay, kTen);
    // The waits add up: one second before ten, ten sharp, one second after. The question at ten
    // claims the reward, so the last one finds nothing to claim.
    for (const auto& [wait, result] : {std::pair(kTen - inDay - 1, Reward::emRE_Fail),
                                       {std::int64_t{1}, Reward::emRE_Success},
                                       {std::int64_t{1}, Reward::emRE_NotCount}}) {
        talk.game.Advance(std::chrono::seconds(wait));
        talk.game.Tick();
        EXPECT_EQ(talk.Ask<Reward>(Msg_C_S_Req_BiWuDaHui_Reward{})->byResult, result);
    }
}

TEST(ContestRulesTest, NobodyGainsAPlaceWhenOthersBeginTheNextSeason) {
    GameTalk talk(kLevel);
    Player& better = talk.game.PlayerOf({.name = "白眉翁", .id = 10002, .level = 60});
    talk.game.Enter(better);
    // The enemy is looked up at each call, so repeated fights name whoever is first in the list by
    // then.
    const auto fight = [](Player& player) {
        return Msg_C_S_Req_BiWuDaHui_Fight{
            player.record.otherdataclient_9.sBwdhEnemy.sEnemy[0].n64CharacterID};
    };
    better.Give(kSilver, 1000);
    for (int i = 0; i < 5; ++i) talk.game.Hear(better, WriteMessage(fight(better)));
    talk.Say(fight(talk.player));
    // This is the place he holds when he leaves, and the letter must still name it a week later.
    const int rank = talk.News<Msg_S_C_Ack_BiWuDaHui_Refresh>()->nMyRank;
    Letters(talk.player).clear();
    // He is away when Tick settles the season, while the stronger player is still there.
    talk.game.Leave(talk.player);
    talk.game.Advance(7 * kDay);
    talk.game.Tick();
    talk.game.Enter(talk.player);
    const auto letter = talk.Ask<Msg_S_C_MailAckUpdateMail>(Msg_C_S_MailReqMailList{});
    ASSERT_TRUE(letter);
    // The signs around the number are part of the search, so rank 1 isn't found in a letter about
    // rank 12.
    EXPECT_NE(std::string(letter->sMailData.szMailContent).find("第" + std::to_string(rank) + "位"),
              std::string::npos)
        << rank << ": " << std::string(letter->sMailData.szMailContent);
}

/// How much of it waits in letters.
std::int64_t Posted(Player& player, int item) {
    // Stacks are added up over the letters: 12 in one and 14 in another make 26.
    std::int64_t count = 0;
    for (const SMailData& mail : Letters(player))
        for (const SCharItem& thing : mail.itemData)
            if (thing.itembaseinfo.ustItemID == item) count += thing.itembaseinfo.ustItemCount;
    return count;
}

TEST(ContestRulesTest, WhatWasReachedAndNotDrawnComesByLetter) {
    constexpr int kPrestige = 108, kCoins = 1;
    GameTalk talk(kLevel);
    Player& player = talk.player;
    const auto pass = [&talk](int days) {
        talk.game.Advance(days * kDay);
        talk.game.Tick();
    };
    // A reference into the record: the server works with what is set here, and the check below
    // sees what the server has reset.
    SBiWuZhiLuData& road = player.record.otherdataclient_9.sBiWuZhiLu;
    road.bVip = true;
    road.byLevel = 8;
    pass(30);
    EXPECT_EQ(road.byLevel, 0);
    // One term for each of the eight levels reached, 152 in all. The comparison is exact, so no
    // other silver may arrive by letter in these thirty days.
    EXPECT_EQ(Posted(player, kSilver), 12 + 14 + 16 + 18 + 20 + 22 + 24 + 26);

    talk.Say(
        Msg_C_S_Req_BiWuDaHui_Fight{player.record.otherdataclient_9.sBwdhEnemy.sEnemy[0].n64CharacterID});
    player.record.otherdataclient_5.sAchievementData.iCurGameScore = 45;
    CountForQuests(player, "Smith", 0, 1);  // 15 more, which nobody claims
    // Earlier letters may hold coins already, so only what the next day adds is compared.
    const std::int64_t coins = Posted(player, kCoins);
    pass(1);
    EXPECT_EQ(Posted(player, kCoins), coins + 3000);  // of two chests
    EXPECT_EQ(Posted(player, kPrestige), 0);          // the place can still be claimed
    pass(1);
    EXPECT_GT(Posted(player, kPrestige), 0);

    // The front letter has to outlast sixty more days of absence.
    const std::int64_t oldest = Letters(player).front().n64MailID;
    talk.game.Leave(player);
    talk.game.Advance(60 * kDay);
    talk.game.Enter(player);
    EXPECT_EQ(Letters(player).front().n64MailID, oldest);  // with what is in it
}

TEST(ContestRulesTest, WhoBuysAPassLosesNothingThatWaits) {
    constexpr int kPass = 1258;
    // Indexed by drawsBefore: 0 for who buys at once, 1 for who looks at his rewards first.
    std::int64_t silver[2];
    for (const bool drawsBefore : {false, true}) {
        GameTalk talk(kLevel);
        SBiWuZhiLuData& road = talk.player.record.otherdataclient_9.sBiWuZhiLu;
        road.ustIntegral = 3000;
        road.byLevel = 30;
        const std::int64_t before = talk.player.Count(kSilver);
        if (drawsBefore) talk.Say(Msg_C_S_Req_BiWuZhiLu{});
        // Setting the variable stands for the purchase, and the Tick a second later comes before
        // the silver is counted.
        talk.player.SetVariable(kPass, 1);
        talk.game.Advance(std::chrono::seconds(1));
        talk.game.Tick();
        silver[drawsBefore] = talk.player.Count(kSilver) - before;
    }
    EXPECT_EQ(silver[0], silver[1]);
    // More than 900, which is over 30 silver a level on average for 30 levels.
    EXPECT_GT(silver[0], 30 * 30);
}

TEST(ContestRulesTest, NobodyPaysForACartThatMayNotLeave) {
    GameTalk talk(kLevel);
    constexpr int kDaySeconds = 86400, kZone = 8 * 3600;
    const std::int64_t silver = talk.player.Count(kSilver);
    // Moves exactly to the next local midnight: at 09:00 it adds 86400 - 32400 = 54000 seconds.
    // There the request must cost nothing, and at noon the same request must cost silver.
    talk.game.Advance(std::chrono::seconds(kDaySeconds - (talk.game.Now() + kZone) % kDaySeconds));
    talk.Say(Msg_C_S_Req_Tovu_ChongZhiBiaoChe{});
    EXPECT_EQ(talk.player.Count(kSilver), silver);
    talk.game.Advance(std::chrono::hours(12));
    talk.Say(Msg_C_S_Req_Tovu_ChongZhiBiaoChe{});
    EXPECT_LT(talk.player.Count(kSilver), silver);
}

TEST(ContestRulesTest, EachDayOthersAreOnTheRoad) {
    GameTalk talk(kLevel);
    using Carts = Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe;
    // A set, so an owner who appears on several days counts once.
    std::set<std::int64_t> owners;
    for (int day = 0; day < 3; ++day) {
        talk.Say(Msg_C_S_Req_Tovu_BiaoChePlayerName{});
        // He leaves before the day passes, so that entering again brings a new list of carts.
        talk.game.Leave(talk.player);
        talk.game.Advance(kDay);
        talk.game.Enter(talk.player);
        const auto carts = talk.News<Carts>();
        ASSERT_TRUE(carts);
        for (const TOVU_YaBiao& cart : carts->stOtherBiaoChe.stYaBiao) owners.insert(cart.n64CharacterID);
    }
    EXPECT_GT(owners.size(), 7u);  // more than one day's
}

/// What a player hears who isn't the one that talks.
template <typename T>
std::optional<T> NewsFor(Player& player) {
    // Returns the first message of type T and drops the others taken with it. A body is read only
    // after its type has matched, behind the bytes of the header.
    for (const Bytes& message : player.game.TakeOutbox(player)) {
        T news;
        if (ReadHeader(message).m_stMsgType == T::kMsg.type &&
            ReadBody(ByteView(message).subspan(wire_size<MsgHeader>), news))
            return news;
    }
    return std::nullopt;
}

TEST(ContestRulesTest, PlayersRobEachOther) {
    using Carts = Msg_S_C_ACK_TOVU_ChongZhiQiangJieBiaoChe;
    using Report = Msg_S_C_ACK_TOVU_BiaoCheBeiJieLog;
    using Answer = Msg_S_C_ACK_TOVU_QiangJie;
    GameTalk talk(60);
    Player& owner = talk.game.PlayerOf({.name = "白眉翁", .id = 10002, .level = 20});
    talk.game.Enter(owner);
    // Reads the news without checking that there is any, so a list of carts must have been sent
    // before each call.
    const auto first = [&talk] { return talk.News<Carts>()->stOtherBiaoChe.stYaBiao[0]; };
    talk.Say(Msg_C_S_Req_Tovu_BiaoChePlayerName{});
    talk.game.Hear(owner, WriteMessage(Msg_C_S_Req_Tovu_YunBiao{.bYaYun = true}));
    ASSERT_EQ(first().n64CharacterID, owner.id);  // at once, for who is there already
    EXPECT_EQ(first().stHeroInfo.HeroInfo[0].nOnlyHeroID, owner.squad[0]);

    const Msg_C_S_Req_Tovu_QiangJie rob{owner.id};
    const std::int64_t coins = talk.player.Count(1);
    // Clears what the owner has heard so far, so the report found below comes from this robbery.
    talk.game.TakeOutbox(owner);
    EXPECT_EQ(talk.Ask<Answer>(rob)->emResualt, Answer::emRE_Success);
    EXPECT_EQ(first().nRobbingEscort, 1);
    EXPECT_GT(talk.player.Count(1), coins);
    const auto report = NewsFor<Report>(owner);
    ASSERT_TRUE(report);
    EXPECT_EQ(report->nRobbingEscort, 1);
    EXPECT_EQ(report->log[0].szCharName, "3.青衫客");

    // After a restart both know it still, and the cart goes on though its owner is away.
    Bytes file;
    talk.game.Save(file);
    Game game;
    MessageReader in(file);
    ASSERT_TRUE(game.Load(in));
    game.PassTime({});
    // The old references belong to the first game, so both players are looked up by id in the
    // loaded one.
    Player &robber = *game.Find(talk.player.id), &robbed = *game.Find(owner.id);
    game.Enter(robber);
    // One robbery was saved with the game, so the first here is the second in all and the next
    // must be refused.
    for (const auto result :
         {Answer::emRE_Success, Answer::emRE_BiaoCheCount}) {  // nobody loses more than twice
        game.TakeOutbox(robber);
        game.Hear(robber, WriteMessage(rob));
        EXPECT_EQ(NewsFor<Answer>(robber)->emResualt, result);
    }
    game.Enter(robbed);
    EXPECT_EQ(NewsFor<Report>(robbed)->nRobbingEscort, 2);
    const std::int64_t before = robbed.Count(1);
    game.Advance(std::chrono::minutes(10));
    game.Hear(robbed, WriteMessage(Msg_C_S_Req_Tovu_YunBiao{.bYaYun = false}));
    EXPECT_GT(robbed.Count(1), before);
    EXPECT_LT(robbed.Count(1), before + 1000);  // what was robbed is missing
    game.Hear(robber, WriteMessage(rob));
    EXPECT_EQ(NewsFor<Answer>(robber)->emResualt, Answer::emRE_Other);  // it has arrived
}

TEST(ContestRulesTest, NobodyRobsACartThatHasArrived) {
    GameTalk talk(60);
    // Lets half an hour pass minute by minute, then counts the log entries with a time, since
    // entries at 0 are unused.
    const auto attacks = [&talk] {
        for (int minute = 0; minute < 30; ++minute) talk.game.PassTime(std::chrono::minutes(1));
        using Report = Msg_S_C_ACK_TOVU_BiaoCheBeiJieLog;
        return std::ranges::count_if(talk.Ask<Report>(Msg_C_S_Req_Tovu_BiaoCheBeiJieLog{})->log,
                                     [](const auto& one) { return one.n64Time > 0; });
    };
    EXPECT_EQ(attacks(), 0);  // there is none
    talk.Say(Msg_C_S_Req_Tovu_YunBiao{.bYaYun = true});
    talk.game.Leave(talk.player);
    talk.game.Advance(std::chrono::hours(10));
    talk.game.Enter(talk.player);
    EXPECT_EQ(attacks(), 1);  // on the way, while nobody looked
}

TEST(ContestRulesTest, WhoJoinsForMoneyHasBeenOnTheRoadHimself) {
    constexpr std::uint16_t kOffer = 3;  // a hero for 300 silver
    GameTalk talk(kLevel);
    talk.player.Give(kSilver, 300);
    talk.player.record.otherdataclient_9.m_sRecruitHeroShopLog.ustRecruitID = {kOffer};
    // With only the main hero left, the recruit is sure to be heroes[1].
    std::erase_if(talk.player.heroes, [](const TOVUHeroInfo& hero) { return !hero.bMain; });
    talk.Say(Msg_C_S_Req_Tovu_RecruitHero_Buy{0, kOffer});
    ASSERT_EQ(talk.player.heroes.size(), 2u);
    // At level 30 the recruit must have at least level 25.
    EXPECT_GE(talk.player.heroes[1].nLevel, kLevel - 5);
}

}  // namespace

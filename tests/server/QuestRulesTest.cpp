/*
 * Plays the rules of quests, maps, shops, friendly matches and gathering from the client's side. A
 * test sets up a player in GameTalk, sends what a client would send and compares the answers with
 * the player's variables, items and maps. Quest variables steer most of it: a test writes one to
 * put the player at some point of the story, and the game then offers, hides or counts things
 * accordingly. Where a rule depends on time, the clock is moved by hand, often with a Tick after
 * it so that the game notices.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/MailMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/NpcShopTables.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "server/GameTalk.h"
#include "server/Heroes.h"
#include "server/Maps.h"
#include "server/QuestBook.h"
#include "server/Quests.h"

namespace {

// People and quests have numbers from the same range: 3001 is the elder here and also the quest
// that follows 3000. Which one is meant depends on the message it stands in.
constexpr std::int16_t kElder = 3001, kGuard = 3013, kLandlord = 3011;

/// Talks about the quest and chooses the first answer. `goesOn`: there are more words about it at once.
void TalkAndAgree(GameTalk& talk, std::int16_t npc, std::int16_t quest, bool goesOn = false) {
    // Three messages in this order: speak to somebody, name the quest, choose answer 0. An ASSERT
    // that fails here leaves only this helper; the test that called it goes on.
    ASSERT_TRUE(talk.Ask<MsgScriptReqShowQuestDlg>(MsgReqScript{npc}));
    const auto words = talk.Ask<MsgAckScript>(MsgScriptAckShowQuestDlg{quest});
    ASSERT_TRUE(words);
    EXPECT_EQ(words->byType, MsgAckScript::eAskQuestion);
    EXPECT_NE(words->szString.find(' '), std::string::npos);
    EXPECT_EQ(talk.Ask<MsgAckScript>(MsgReqScript{npc, 0})->byType,
              goesOn ? MsgAckScript::eAskQuestion : MsgAckScript::eCloseDlg);
}

TEST(QuestRulesTest, ABeginnersFirstQuest) {
    GameTalk talk(1);
    Player& player = talk.player;
    EXPECT_EQ(player.Variable(3000), 0);
    TalkAndAgree(talk, kElder, 3000);
    // Agreeing moves the quest from 0, on offer, to 1, under way.
    EXPECT_EQ(player.Variable(3000), 1);
    // There are still wolves; he says so at once.
    EXPECT_EQ(talk.Ask<MsgAckScript>(MsgReqScript{kElder})->byType, MsgAckScript::eAskQuestion);
    EXPECT_EQ(talk.Ask<MsgAckScript>(MsgReqScript{kElder, 0})->byType, MsgAckScript::eCloseDlg);
    EXPECT_EQ(player.Variable(3000), 1);
    CountForQuests(player, "Monster", 2002, 5);
    CountForQuests(player, "Monster", 2001, 5);
    // Ten creatures are reported, yet the counter stops at 3 and there is just one 704 in the bag.
    EXPECT_EQ(player.Variable(7001), 3);
    EXPECT_EQ(player.Count(704), 1);
    const std::int64_t coins = player.Count(1);
    // The same talk now ends the quest: 704 is handed over, and 407, 360 coins and a level come in
    // return.
    TalkAndAgree(talk, kElder, 3000);
    EXPECT_EQ(player.Variable(3000), -1);
    EXPECT_EQ(player.Count(704), 0);
    EXPECT_EQ(player.Count(407), 1);
    EXPECT_EQ(player.Count(1), coins + 360);
    EXPECT_EQ(player.Level(), 2);
    TalkAndAgree(talk, kElder, 3001);  // and on it goes
    EXPECT_EQ(player.Variable(3001), 1);
}

TEST(QuestRulesTest, WhoJoinsMustFight) {
    GameTalk talk(5);
    Player& player = talk.player;
    // The quest before this one is over and this one is open, as if the player had just come so
    // far.
    player.variables[3002] = -1;
    player.variables[3003] = 0;
    // She must not be there yet, or it could not be seen that the quest brings her. The squad is
    // cut down to the main hero for the same reason.
    std::erase_if(player.heroes, [](const TOVUHeroInfo& hero) { return hero.ustHeroCsvID == 2; });
    player.squad = {player.MainHero().nOnlyHeroID};
    TalkAndAgree(talk, 3002, 3003);
    CountForQuests(player, "Monster", 2002, 4);
    // The foes are dealt with, so she joins and at once has more to say; hence the last argument.
    TalkAndAgree(talk, 3003, 3003, true);
    ASSERT_EQ(player.Variable(3003), 2);
    const auto friendly = std::find_if(player.heroes.begin(), player.heroes.end(),
                                       [](const TOVUHeroInfo& hero) { return hero.ustHeroCsvID == 2; });
    ASSERT_NE(friendly, player.heroes.end());
    // She has joined but is not in the squad, so the same talk doesn't lead on: the quest stays at
    // 2 until line-up and story agree.
    TalkAndAgree(talk, 3003, 3003);
    EXPECT_EQ(player.Variable(3003), 2);
    // Nobody sends her away now. Who has done so finds her where she joined.
    using Farewell = Msg_S_C_Ack_Tovu_Dissolve_Hero;
    EXPECT_EQ(talk.Ask<Farewell>(Msg_C_S_Req_Tovu_Dissolve_Hero{friendly->nOnlyHeroID})->ustResult,
              Farewell::e_HeroCfgLimit);
    // Taken out by hand, as if she had been sent away earlier. The iterator is of no use after
    // this, so she is looked for at the end of the list from here on.
    player.heroes.erase(friendly);
    // The quest is still at 2 and she is missing, so this talk brings her again instead of moving
    // on.
    TalkAndAgree(talk, 3003, 3003);
    ASSERT_EQ(player.heroes.back().ustHeroCsvID, 2);
    // With both in the squad the next talk brings the quest to 3.
    talk.Say(Msg_C_S_Req_Tovu_Hero_Battle{{player.MainHero().nOnlyHeroID, player.heroes.back().nOnlyHeroID}});
    TalkAndAgree(talk, 3003, 3003, true);
    EXPECT_EQ(player.Variable(3003), 3);
    // She stays until the quest's end, also out of the squad.
    const std::int64_t her = player.heroes.back().nOnlyHeroID;
    talk.Say(Msg_C_S_Req_Tovu_Hero_Battle{{player.MainHero().nOnlyHeroID}});
    const auto dismiss = [&] { return talk.Ask<Farewell>(Msg_C_S_Req_Tovu_Dissolve_Hero{her})->ustResult; };
    EXPECT_EQ(dismiss(), Farewell::e_HeroCfgLimit);
    // Only the end of the quest lifts the refusal; nothing else has changed between the two
    // requests.
    player.variables[3003] = -1;
    EXPECT_EQ(dismiss(), Farewell::e_Succeed);
}

TEST(QuestRulesTest, NobodyTakesWhatIsNotOffered) {
    GameTalk talk(1);
    talk.Say(MsgReqScript{kElder});
    // A client can name a quest that the elder didn't propose. The dialogue just closes and the
    // quest stays at 0.
    EXPECT_EQ(talk.Ask<MsgAckScript>(MsgScriptAckShowQuestDlg{3009})->byType, MsgAckScript::eCloseDlg);
    // Nor does an answer with a number as high as 7 start anything.
    talk.Say(MsgReqScript{kElder, 7});
    EXPECT_EQ(talk.player.Variable(3009), 0);
}

TEST(QuestRulesTest, RepeatedQuestsHaveADailyLimit) {
    constexpr int kWolvesDrivenAway = 7012;
    GameTalk talk(5);
    Player& player = talk.player;
    // Three rounds a day on two days. The second day shows that the limit is counted anew and not
    // once for all.
    for (int day = 0; day < 2; ++day) {
        for (int i = 0; i < 3; ++i) {
            TalkAndAgree(talk, kGuard, 3022);
            EXPECT_EQ(player.Variable(kWolvesDrivenAway), 0);  // those of the last time don't count
            CountForQuests(player, "Monster", 2001, 5);
            TalkAndAgree(talk, kGuard, 3022);
            // A repeated quest goes back to 0 instead of -1, so it can be taken again.
            EXPECT_EQ(player.Variable(3022), 0);
        }
        // The fourth time on the same day no quest is offered.
        EXPECT_FALSE(talk.Ask<MsgScriptReqShowQuestDlg>(MsgReqScript{kGuard}));
        EXPECT_TRUE(talk.News<MsgAckScript>());  // but he has something to say
        talk.game.Advance(std::chrono::hours(24));
    }
}

TEST(QuestRulesTest, WhatIsMadeAtHomeCounts) {
    constexpr int kFirstPill = 3024, kFirstIron = 3025, kPillsMade = 7013, kIronMade = 7014;
    constexpr int kHerb = 211, kOre = 202, kIncense = 5714, kForgeGuide = 3017;
    constexpr std::size_t kIronOfTheDay = 3, kPillsOfTheDay = 4, kPracticeOfTheDay = 9;
    GameTalk talk;
    Player& player = talk.player;
    player.SetVariable(kFirstPill, 1);
    player.SetVariable(kFirstIron, 1);
    player.SetVariable(kForgeGuide, 0);
    // Enough of everything for all three crafts, so that none of them fails for want of material
    // or coins.
    player.Give({{kHerb, 20}, {kOre, 30}, {kIncense, 9}, {1, 9000}});
    talk.Say(Msg_C_S_Req_Tovu_Start_Alchemy{1, kHerb, 9});
    // Alchemy leaves the guide to the forge open; only the start of the smith's work below closes
    // it.
    EXPECT_EQ(player.Variable(kForgeGuide), 0);
    talk.Say(Msg_C_S_Req_Tovu_Start_Smith{1, kOre, 9});
    EXPECT_EQ(player.Variable(kForgeGuide), -1);  // nobody shows the way to a forge that works
    // Practice needs a hero besides the first, so the player GameTalk provides must have at least
    // two.
    talk.Say(Msg_C_S_Req_Tovu_Start_Practice{player.heroes[1].nOnlyHeroID, kIncense});
    // The results can be taken only when the time for them is over; one wait serves all three.
    talk.game.Advance(std::chrono::hours(9));
    talk.Say(Msg_C_S_Req_Tovu_Take_Alchemy{});
    talk.Say(Msg_C_S_Req_Tovu_Take_Smith{});
    talk.Say(Msg_C_S_Req_Tovu_Take_Practice{});
    EXPECT_EQ(player.Variable(kPillsMade), 1);
    EXPECT_EQ(player.Variable(kIronMade), 1);
    // These are places in the array of the day's tasks, so they must keep step with its order.
    for (const std::size_t task : {kIronOfTheDay, kPillsOfTheDay, kPracticeOfTheDay})
        EXPECT_EQ(player.record.otherdataclient_5.sAchievementData.AchArray[task].ucSuc, 1) << task;
}

TEST(QuestRulesTest, NobodyIsSoldWhomTheStoryBrings) {
    constexpr int kWithTheSmith = 3006, kBigFellow = 1;  // the row that offers him
    GameTalk talk;
    Player& player = talk.player;
    // Otherwise he might be missing from the offers just because the player has him already.
    std::erase_if(player.heroes, [](const TOVUHeroInfo& hero) { return hero.ustHeroCsvID == 3; });
    // Draws the offers fifty times and counts how often his row is among them. The draw depends on
    // chance, so a single one would prove neither that he is kept back nor that he can come.
    const auto offers = [&] {
        int times = 0;
        for (int i = 0; i < 50; ++i) {
            // Pays for the next draw, so that an empty purse never ends the series.
            player.Give(2, 1000);
            const auto answer =
                talk.Ask<Msg_S_C_Ack_Tovu_RecruitHero_Reset>(Msg_C_S_Req_Tovu_RecruitHero_Reset{});
            const auto& rows = answer->stLog.ustRecruitID;
            times += static_cast<int>(std::count(rows.begin(), rows.end(), kBigFellow));
        }
        return times;
    };
    // While the story has still to bring him, not one of the fifty draws may show him. Once that
    // quest is over he must turn up at least once.
    player.SetVariable(kWithTheSmith, 0);
    EXPECT_EQ(offers(), 0);
    player.SetVariable(kWithTheSmith, -1);
    EXPECT_GT(offers(), 0);
}

TEST(QuestRulesTest, TheWineGetsCold) {
    GameTalk talk(2);
    Player& player = talk.player;
    TalkAndAgree(talk, kLandlord, 3021);
    EXPECT_EQ(player.Variable(3021), 1);
    // No time has passed yet, so this Tick must leave the quest alone.
    talk.game.Tick();
    EXPECT_EQ(player.Variable(3021), 1);
    talk.game.Advance(std::chrono::minutes(6));
    // Six minutes are more than the quest allows. It falls back to 0, not to -1, and so can be
    // taken once more.
    talk.game.Tick();
    EXPECT_EQ(player.Variable(3021), 0);
}

TEST(MapRulesTest, TheWorldOpensWithTheStory) {
    GameTalk talk(1);
    Player& player = talk.player;
    const auto people = talk.News<MsgAllNpcOnTheMap>();
    ASSERT_TRUE(people);
    EXPECT_TRUE(std::any_of(people->npcs.begin(), people->npcs.end(),
                            [](const auto& npc) { return npc.szName == "猎户"; }));  // of the wilds
    using Flight = Msg_S_C_Ack_Tovu_FlyToMap;
    // A flight that isn't allowed gets no answer at all, so an empty result means a refusal.
    EXPECT_FALSE(talk.Ask<Flight>(Msg_C_S_Req_Tovu_FlyToMap{2}));
    EXPECT_FALSE(talk.Ask<Flight>(Msg_C_S_Req_Tovu_FlyToMap{1}));
    EXPECT_FALSE(talk.Ask<Flight>(Msg_C_S_Req_Tovu_FlyToMap{99}));
    ASSERT_TRUE(talk.Ask<Flight>(Msg_C_S_Req_Tovu_FlyToMap{7}));
    // At the first visit bReset tells the client to set up the map afresh. After the client has
    // saved its places, the same flight below says false.
    EXPECT_TRUE(talk.Ask<Flight>(Msg_C_S_Req_Tovu_FlyToMap{11})->bReset);
    const auto map = talk.Ask<Msg_S_C_AckMapElement>(Msg_C_S_Req_Tovu_MapLoaded{11});
    ASSERT_TRUE(map);
    EXPECT_GT(map->nElementMaxCount, 3);
    // The client places the things, but can't change them.
    Msg_C_S_Req_Tovu_SaveMapElement placed{.vElement = map->vecElement, .nMapID = 11};
    // Two changes go out together: a new place, which the game must keep, and another creature,
    // which it must ignore. The 6 is the third coordinate and is looked for again below.
    placed.vElement[0].m_vTileCenter = {4, 0, 6};
    placed.vElement[1].m_iID = 2012;
    ASSERT_TRUE(talk.Ask<Msg_S_C_AckSaveMapElement>(placed));
    EXPECT_FALSE(talk.Ask<Flight>(Msg_C_S_Req_Tovu_FlyToMap{11})->bReset);
    const auto again = talk.Ask<Msg_S_C_AckMapElement>(Msg_C_S_Req_Tovu_MapLoaded{11});
    EXPECT_EQ(again->vecElement[0].m_vTileCenter[2], 6);
    EXPECT_EQ(again->vecElement[1].m_iID, map->vecElement[1].m_iID);

    // An answer comes also when the way is closed, or the marker would stand for ever.
    EXPECT_TRUE(talk.Ask<Msg_S_C_Ack_Tovu_ChangeHangMapID>(Msg_C_S_REQ_ChangeHangMapID{6}));
    // The refused request got its answer, but no variable was changed by it.
    EXPECT_FALSE(talk.News<MsgTellCharVar>());
    // Now the story has come far enough, and with 3000 of item 3 added the same request for map 2
    // goes through.
    player.SetVariable(3003, 2);
    player.Give(3, 3000);
    talk.Say(Msg_C_S_REQ_ChangeHangMapID{2});
    EXPECT_EQ(player.Variable(1303), 2);
    // What the squad earns doesn't change with a walk.
    ASSERT_TRUE(talk.Ask<Flight>(Msg_C_S_Req_Tovu_FlyToMap{7}));
    EXPECT_EQ(player.Variable(1303), 2);
}

TEST(MapRulesTest, WhoWaitsInTheWildSeesTheOthersComeBack) {
    constexpr int kHour = 3600;
    GameTalk talk;
    Player& player = talk.player;
    using Flight = Msg_S_C_Ack_Tovu_FlyToMap;
    ASSERT_TRUE(talk.Ask<Flight>(Msg_C_S_Req_Tovu_FlyToMap{11}));
    const auto all = talk.Ask<Msg_S_C_AckMapElement>(Msg_C_S_Req_Tovu_MapLoaded{11});
    ASSERT_TRUE(all);
    Msg_C_S_Req_Tovu_SaveMapElement placed{.vElement = all->vecElement, .nMapID = 11};
    // Every point gets the same place, so that a 6 in the third coordinate later shows that the
    // game kept what the client saved.
    for (TOVU_SceneItemPoint& point : placed.vElement) point.m_vTileCenter = {4, 0, 6};
    const auto isFoe = [](const TOVU_SceneItemPoint& point) {
        return point.m_iID > 0 && point.m_type == eMapPoint_MatchType::eMatchType_Monster;
    };
    const auto foe = std::ranges::find_if(all->vecElement, isFoe);
    ASSERT_NE(foe, all->vecElement.end());
    // Done on the game's side only; the client's list in `placed` still has the foe.
    RemovePoint(player, *FindPoint(player, foe->m_iTileIndex));
    talk.Say(placed);
    // After exactly an hour nothing may happen yet. The foes come back one second later, at 3601,
    // so the hour must be over and not just reached.
    talk.game.PassTime(std::chrono::seconds(kHour));
    talk.game.Tick();
    EXPECT_FALSE(talk.News<Msg_S_C_AckMapElement>());
    talk.game.PassTime(std::chrono::seconds(1));
    talk.game.Tick();
    const auto again = talk.News<Msg_S_C_AckMapElement>();
    ASSERT_TRUE(again);
    // All foes are there again, neither fewer nor more than at the start.
    EXPECT_EQ(std::ranges::count_if(again->vecElement, isFoe), std::ranges::count_if(all->vecElement, isFoe));
    for (const TOVU_SceneItemPoint& point : again->vecElement)  // only who comes back needs a place
        EXPECT_TRUE(point.m_iID < 1 || point.m_iTileIndex == foe->m_iTileIndex ||
                    point.m_vTileCenter[2] == 6);
    // The next hour starts at the return, not at the moment the foe was removed.
    EXPECT_EQ(again->n64RestMapTime, player.game.Now() + kHour);
}

TEST(MapRulesTest, WhoGrowsWithTheStoryIsStillThere) {
    constexpr int kWild = 14, kDesert = 3037;  // from then on masked men and robbers are stronger
    GameTalk talk(30);
    talk.player.SetVariable(kDesert, 0);
    // A fixed seed fills the map in the same way at every run, so the two counts can be compared.
    talk.game.random = Random(1);
    EnterMap(talk.player, kWild, true);
    const auto foes = [&talk] {
        return std::ranges::count(MapOf(talk.player, kWild).points, eMapPoint_MatchType::eMatchType_Monster,
                                  &TOVU_SceneItemPoint::m_type);
    };
    const auto before = foes();
    // The story moves on while the player stands on the map. When it is renewed, foes of the old
    // kind have to find their stronger successors, or some of them would be missing from the
    // count.
    talk.player.SetVariable(kDesert, 1);
    talk.game.PassTime(std::chrono::seconds(3601));
    talk.game.Tick();
    EXPECT_EQ(foes(), before);
}

TEST(QuestRulesTest, WhoHasWhatATaskWantsOffersItFirst) {
    constexpr std::int16_t kInnkeeper = 3011;
    constexpr int kHotWine = 3021, kHalfACup = 3044, kTea = 5742;
    GameTalk talk(30);
    Player& player = talk.player;
    player.SetVariable(kHotWine, 0);  // she would like to speak of that
    // This quest is at the step that wants the tea. Two quests now lead to the same person.
    player.SetVariable(kHalfACup, 1);
    // Without the tea she has only words, which name what is missing, and her first answer opens
    // the shop.
    player.Take(kTea, player.Count(kTea));
    const auto words = talk.Ask<MsgAckScript>(MsgReqScript{kInnkeeper});
    ASSERT_TRUE(words);
    EXPECT_NE(std::string(words->szString).find("浓茶"), std::string::npos);
    talk.Say(MsgReqScript{kInnkeeper, 0});
    EXPECT_TRUE(talk.News<Msg_S_C_Ack_Tovu_ShowNpcShopItem>());
    // One tea is enough to change it: the same greeting now leads to the quest window instead of
    // her words.
    player.Give(kTea);
    EXPECT_FALSE(talk.Ask<MsgAckScript>(MsgReqScript{kInnkeeper}));
    EXPECT_TRUE(talk.News<MsgScriptReqShowQuestDlg>());
}

TEST(QuestRulesTest, NoGiftIsLostToAFullBag) {
    constexpr std::int16_t kElderOfTown = 3001, kHalfACup = 3044;
    constexpr int kTea = 5742, kLetter = 706, kSword = 401;
    GameTalk talk(30);
    Player& player = talk.player;
    player.SetVariable(kHalfACup, 1);
    player.Give(kTea, 2);
    // Gives swords until one is refused, so afterwards the bag has no free place.
    while (player.Give(kSword)) {
    }
    // The talk itself goes as usual, but the letter would have no place, so the quest must not
    // move on.
    TalkAndAgree(talk, kElderOfTown, kHalfACup);
    EXPECT_EQ(player.Variable(kHalfACup), 1);
    // One sword less makes room for the letter, and the same talk now succeeds.
    player.Take(kSword);
    TalkAndAgree(talk, kElderOfTown, kHalfACup);
    EXPECT_EQ(player.Variable(kHalfACup), 2);
    EXPECT_EQ(player.Count(kLetter), 1);
}

TEST(NpcShopRulesTest, SmithAndProfiteerSell) {
    GameTalk talk;
    Player& player = talk.player;
    using Answer = Msg_S_C_Ack_Tovu_BuyNpcShopItem;
    // Opens the smith's shop. The purchases below don't say whose shop they mean, so they go to
    // the one opened last.
    talk.game.Talk("Shop", player, 3002);
    EXPECT_EQ(talk.News<Msg_S_C_Ack_Tovu_ShowNpcShopItem>()->ustNpcID, 3002);
    const std::int64_t coins = player.Count(1);
    // Good and item are both sent and must belong together: good 1 is item 402, and 406 under the
    // same number is refused.
    const auto buy = [&](std::uint16_t good, std::uint16_t item, std::uint16_t count) {
        return talk.Ask<Answer>(Msg_C_S_Req_Tovu_BuyNpcShopItem{0, good, item, count})->ustResult;
    };
    EXPECT_EQ(buy(1, 402, 2), Answer::e_Buy_Succeed);
    EXPECT_EQ(player.Count(402), 2);
    // The price comes from the table: two pieces at a price of 50 would leave 100 coins less.
    EXPECT_EQ(player.Count(1), coins - 2 * talk.game.Table<CNpcShopItemTable>().Find(1)->m_nSilverPrice);
    EXPECT_EQ(buy(1, 406, 1), Answer::e_Buy_IncorrectItemId);
    EXPECT_EQ(buy(1, 402, 0), Answer::e_Buy_IncorrectNum);
    EXPECT_EQ(buy(1, 402, 99), Answer::e_Buy_NotMoney);
    talk.game.Talk("Shop", player, 3003);  // the pharmacist has no swords
    // The very purchase that worked at the smith's fails here, because another shop is open now.
    EXPECT_EQ(buy(1, 402, 1), Answer::e_Buy_NoSuchItem);

    talk.game.Advance(std::chrono::hours(24));
    // The profiteer's offers change with the day and are announced at the Tick, without a request.
    talk.game.Tick();
    const auto offers = talk.News<Msg_S_C_Tell_Tovu_Profiteer_ShopIds>();
    ASSERT_TRUE(offers);
    const std::uint16_t lot = offers->cShopNpcSellItem[0];
    ASSERT_NE(lot, 0);
    // The lots are drawn, so the item has to be looked up for the purchase to match.
    const auto item = static_cast<std::uint16_t>(talk.game.Table<CNpcShopItemTable>().Find(lot)->m_nItemId);
    // Whatever the lot costs, money must not be the reason for a refusal.
    player.Give(1, 1000000);
    constexpr std::int16_t kBoatman = 3018;
    talk.Say(MsgReqScript{kBoatman});
    // The profiteer's shop is shown with 0 in place of a person's number.
    EXPECT_EQ(talk.Ask<Msg_S_C_Ack_Tovu_ShowNpcShopItem>(MsgReqScript{kBoatman, 0})->ustNpcID, 0);
    EXPECT_EQ(buy(lot, item, 1), Answer::e_Buy_Succeed);
    EXPECT_EQ(buy(lot, item, 1), Answer::e_Buy_IncorrectIndex);  // it is gone
}

TEST(PointShopRulesTest, NobodyIsOfferedAPetThatHeHas) {
    constexpr int kFox = 711, kGoodWithFox = 4, kDays = 60;
    GameTalk talk(1);
    Player& player = talk.player;
    // Opens the shop once a day for sixty days and counts how often the good is in its list. The
    // offers depend on chance, so many days are needed before its absence means something.
    const auto daysOnOffer = [&] {
        int days = 0;
        for (int day = 0; day < kDays; ++day) {
            talk.game.Advance(std::chrono::hours(24));
            talk.game.Talk("PrestigeShop", player, 3007);
            days += static_cast<int>(
                std::ranges::count(player.record.otherdataclient_9.m_sShengWangShopLog.stShengWangShopItems,
                                   kGoodWithFox, &ShengWangShopItem::ustShengWangShopID));
        }
        return days;
    };
    EXPECT_GT(daysOnOffer(), 0);
    // At first he has only the item in his bag, and that must be enough to keep the good away.
    player.Give(kFox);
    // Puts the good into the first place by hand, since the shop would not offer it any more. The
    // purchase itself has to refuse it too.
    player.record.otherdataclient_9.m_sShengWangShopLog.stShengWangShopItems[0] = {kGoodWithFox, 0};
    using Answer = Msg_S_C_Ack_Tovu_ShengWangShop_By;  // it was on offer before he had one
    EXPECT_EQ(talk.Ask<Answer>(Msg_C_S_Req_Tovu_ShengWangShopBy{0, kGoodWithFox, 1})->ustResult,
              Answer::e_ItemNoInSale);
    EXPECT_EQ(daysOnOffer(), 0);
    ASSERT_TRUE(talk.game.Use(player, *talk.game.Items().Find(kFox)));
    // The item is gone now, so only what its use has left behind can tell the shop that he has
    // one.
    player.Take(kFox);
    EXPECT_EQ(daysOnOffer(), 0);
}

TEST(SparRulesTest, AFriendlyMatchGivesOnePrize) {
    constexpr std::int16_t kTeacher = 3008, kThreeBlows = 3007;
    GameTalk talk(16);
    Player& player = talk.player;
    player.SetVariable(kThreeBlows, 0);
    talk.Say(MsgReqScript{kTeacher});
    // The teacher's invitation to a match must not show before the quest is taken; it has to come
    // with the words that follow.
    const std::string offer = talk.Ask<MsgAckScript>(MsgScriptAckShowQuestDlg{kThreeBlows})->szString;
    EXPECT_EQ(offer.find("请赐教"), std::string::npos);  // or it would be for nothing
    const std::string next = talk.Ask<MsgAckScript>(MsgReqScript{kTeacher, 0})->szString;
    EXPECT_NE(next.find("请赐教"), std::string::npos);
    EXPECT_EQ(player.Variable(kThreeBlows), 1);
    talk.game.Talk("Spar", player, kTeacher);
    ASSERT_TRUE(talk.News<MSG_S_C_ACK_CheckpointChallenge>()->bWin);
    EXPECT_EQ(talk.News<MSG_S_C_ACK_CheckpointChallenge>()->nNpcQieCuoId, 1);
    const auto blows = talk.News<Msg_S_C_Ack_CombatFlow>()->TurnsData;
    // The first three blows must all come from the player's own heroes.
    for (std::size_t i = 0; i < 3; ++i)  // which he takes without striking back
        EXPECT_TRUE(player.FindHero(blows[i].AttackerID)) << i;
    EXPECT_EQ(player.Variable(7008), 1);
    using Answer = Msg_S_C_Ack_Tovu_LotteryQieCuoItem;
    const Msg_C_S_Req_Tovu_LotteryQieCuoItem draw{1};
    // If he had some of a possible prize, another could join that stack even in a full bag.
    // Without them, and with swords in every free place, the prize has to go by mail.
    for (const int prize : {5701, 5702, 302}) player.Take(prize, player.Count(prize));  // no stack for it
    while (player.FreePlaces() > 0) player.Give(401);
    EXPECT_EQ(talk.Ask<Answer>(draw)->ustResult, Answer::e_Lottery_Succeed);
    EXPECT_TRUE(talk.News<Msg_S_C_MailTelReceivedNewMail>());  // what the bag has no room for
    // One match gives one draw, wherever the prize went.
    EXPECT_EQ(talk.Ask<Answer>(draw)->ustResult, Answer::e_Lottery_NoReward);

    // Makes room again, so that the next prize lands in the bag, where it can be counted.
    player.Take(401, player.Count(401));
    talk.game.Talk("Spar", player, kTeacher);
    EXPECT_FALSE(talk.News<MSG_S_C_ACK_CheckpointChallenge>());  // not again today
    talk.game.Advance(std::chrono::hours(24));
    talk.game.Talk("Spar", player, kTeacher);
    ASSERT_TRUE(talk.News<MSG_S_C_ACK_CheckpointChallenge>()->bWin);
    // He goes without having drawn. The prize must not be lost: it is in the bag when he comes
    // back, and exactly one of the three, as there were none before.
    talk.game.Leave(player);  // before the draw
    talk.game.Enter(player);
    EXPECT_EQ(player.Count(5701) + player.Count(5702) + player.Count(302), 1);
    // What was given at the departure can't be drawn a second time.
    EXPECT_EQ(talk.Ask<Answer>(draw)->ustResult, Answer::e_Lottery_NoReward);
}

TEST(CollectRulesTest, OreIsGoneForAWhile) {
    GameTalk talk;
    Player& player = talk.player;
    using Answer = Msg_S_C_Ack_Tovu_Collect;
    // The first number is the tile of the ore on map 7.
    const Msg_C_S_Req_Tovu_Collect ore{10709, 1};
    EXPECT_EQ(talk.Ask<Answer>(ore)->ustResult, 3);  // the player is elsewhere
    talk.Say(Msg_C_S_Req_Tovu_FlyToMap{7});
    // The place may give either of two ores, so they are counted together.
    const std::int64_t before = player.Count(201) + player.Count(202), energy = player.Count(5);
    const auto answer = talk.Ask<Answer>(ore);
    EXPECT_EQ(answer->ustResult, 0);
    EXPECT_GT(player.Count(201) + player.Count(202), before);
    // Gathering costs one of item 5 and brings the craft ten points of experience.
    EXPECT_EQ(player.Count(5), energy - 1);
    EXPECT_EQ(player.record.otherdataclient_9.sLiveSkillData[0].n64CurSkillExp, 10);
    // An empty place is refused with the same 3 as one on another map.
    EXPECT_EQ(talk.Ask<Answer>(ore)->ustResult, 3);
    talk.game.Leave(player);
    talk.game.Enter(player);
    EXPECT_FALSE(FindPoint(player, 10709));  // also for who comes back after a lost connection
    const auto isSeen = [&] {
        // Going away and coming back enters the map anew, which must not bring the ore back too
        // early.
        talk.Say(Msg_C_S_Req_Tovu_FlyToMap{2});
        talk.Say(Msg_C_S_Req_Tovu_FlyToMap{7});
        std::set<std::int32_t> places;  // nobody and nothing is there twice
        // Free points have ids below 1 and are passed over. Of the rest no two may share a tile,
        // because insert refuses the second.
        for (const TOVU_SceneItemPoint& point : MapOf(player, 7).points)
            EXPECT_TRUE(point.m_iID < 1 || places.insert(point.m_iTileIndex).second) << point.m_iTileIndex;
        return FindPoint(player, 10709) != nullptr;
    };
    EXPECT_FALSE(isSeen());
    talk.game.PassTime(std::chrono::seconds(1));
    talk.game.PassTime(std::chrono::minutes(11));
    // Somewhat more than eleven minutes after the last look the ore is back, and the spent energy
    // too.
    EXPECT_TRUE(isSeen());
    EXPECT_EQ(player.Count(5), energy);
    EXPECT_EQ(talk.Ask<Answer>(ore)->ustResult, 0);
}

TEST(CollectRulesTest, WhoLooksForAnOreFindsMoreOfIt) {
    constexpr int kByTheFire = 3006, kIron = 202;
    GameTalk talk;
    Player& player = talk.player;
    // Starts from none, so the count afterwards is just what this one place gave.
    player.Take(kIron, player.Count(kIron));
    // This is the same ore as in the test before, but now a quest is at the step that asks for
    // iron.
    player.SetVariable(kByTheFire, 1);
    talk.Say(Msg_C_S_Req_Tovu_FlyToMap{7});
    talk.Say(Msg_C_S_Req_Tovu_Collect{10709, 1});
    EXPECT_EQ(player.Count(kIron), 3);  // as many as the window promises
}
TEST(CollectRulesTest, SoDoesWhoLooksForOneOfTwoThings) {
    constexpr int kFeverCure = 3023, kAngelica = 212;
    GameTalk talk;
    Player& player = talk.player;
    // As with the iron: none at first, the quest at its first step, and three after a single
    // gathering.
    player.Take(kAngelica, player.Count(kAngelica));
    player.SetVariable(kFeverCure, 1);
    talk.Say(Msg_C_S_Req_Tovu_FlyToMap{7});
    talk.Say(Msg_C_S_Req_Tovu_Collect{10708, 4});
    EXPECT_EQ(player.Count(kAngelica), 3);
}

TEST(MapRulesTest, ALeaderOrABoxIsThereForWhoeverStillNeedsIt) {
    constexpr int kHome = 7;
    GameTalk talk(30);
    Player& player = talk.player;
    const QuestBook book(talk.game.Items());
    // Points into the map's own list, so a result is good only until the map changes. The cast
    // gives both returns the same type, which the lambda needs.
    const auto find = [&player](int id) {
        for (TOVU_SceneItemPoint& point : MapOf(player, CurrentMap(player)).points)
            if (point.m_iID == id) return &point;
        return static_cast<TOVU_SceneItemPoint*>(nullptr);
    };
    const auto go = [&talk](int map) { talk.Say(Msg_C_S_Req_Tovu_FlyToMap{map}); };
    for (const auto& [quest, wild] : {std::pair{3004, 12}, {3005, 13}, {3009, 16}}) {
        const auto count = std::find_if(
            book.Counts().begin(), book.Counts().end(),
            [quest = quest](const QuestCount& one) { return one.quest == quest && one.itemId != 0; });
        ASSERT_NE(count, book.Counts().end());
        const int wanted = count->sourceId;
        SCOPED_TRACE(wanted);
        // He lacks the item throughout, so only the state of the quest decides whether he needs
        // it.
        player.Take(count->itemId, player.Count(count->itemId));
        player.SetVariable(quest, -1);
        go(wild);
        const bool isBox = count->source == "Collect";  // with nothing in it for anybody else
        // With the quest over, a leader still stands there for anybody, while a box is not shown.
        ASSERT_EQ(find(wanted) == nullptr, isBox);
        if (!isBox) RemovePoint(player, *find(wanted));
        EXPECT_FALSE(find(wanted));
        go(kHome);
        go(wild);
        EXPECT_FALSE(find(wanted));  // comes back after an hour
        go(kHome);
        // Back at the step that wants the item, he finds the leader or box at once. The test moves
        // no clock, so this can't be the usual return after an hour.
        player.SetVariable(quest, count->step);
        go(wild);
        ASSERT_TRUE(find(wanted));
        RemovePoint(player, *find(wanted));  // but what it left has been lost
        // Removed again while the item is still missing, it must be there right away, without even
        // leaving the map.
        EXPECT_TRUE(find(wanted));
        player.SetVariable(quest, -1);
    }
}

TEST(MapRulesTest, WhoComesBackForTheNextChapterMeetsStrongerGangs) {
    constexpr int kHome = 7, kWild = 15, kSecondChapter = 3037, kRobber = 2008, kStrongerRobber = 2022;
    GameTalk talk(22);
    // In the first round the story is at 0 and 2008 is there without 2022; in the second it is at
    // 1 and they change places.
    for (const auto& [state, there, gone] :
         {std::tuple{0, kRobber, kStrongerRobber}, {1, kStrongerRobber, kRobber}}) {
        // Set before the flight, since the gangs are chosen when the map is entered.
        talk.player.SetVariable(kSecondChapter, state);
        talk.Say(Msg_C_S_Req_Tovu_FlyToMap{kWild});
        const auto& points = MapOf(talk.player, kWild).points;
        EXPECT_GT(std::ranges::count(points, there, &TOVU_SceneItemPoint::m_iID), 0);
        EXPECT_EQ(std::ranges::count(points, gone, &TOVU_SceneItemPoint::m_iID), 0);
        // He has to leave, or the next flight would not enter the map again.
        talk.Say(Msg_C_S_Req_Tovu_FlyToMap{kHome});
    }
}

TEST(QuestRulesTest, TheStoryAsksOnlyForWhatTheWildHas) {
    // Only the tables are compared here; nobody plays, so no chance is involved.
    Game game;
    const QuestBook book(game.Items());
    // Collects what the wild can hold: creatures with their leaders, places to gather, and the
    // items these surely give.
    std::set<int> creatures, places, items;
    for (const CWorldMapCfgPair& map : game.Table<CWorldMapCfgTable>().Rows()) {
        const auto* row =
            map.IsExploreMap() ? game.Table<CSceneMapPointTable>().Find(map.m_nRandMonsterMaxLevel) : nullptr;
        if (!row) continue;
        for (const auto& kind : row->m_lstMonsterID) creatures.insert(kind.ID);
        for (const auto& kind : row->m_lstBossID) creatures.insert(kind.ID);
        for (const auto& kind : row->m_lstMaterialID) {
            const CCollectRes_wqPair* place = game.Table<CCollectRes_wqTable>().Find(kind.ID);
            places.insert(kind.ID);
            // Only places of level 1 count, so no quest relies on a craft that must be learned
            // first.
            if (place->m_nLevel == 1 && !place->m_lstShowItemIDs.empty())
                items.insert(place->m_lstShowItemIDs[0]);  // always found there
        }
    }
    for (const QuestCount& count : book.Counts()) {
        // Reads as: if it counts a creature, the wild must have that creature. The next line says
        // the same of places.
        EXPECT_TRUE(count.source != "Monster" || creatures.contains(count.sourceId)) << count.quest;
        EXPECT_TRUE(count.source != "Collect" || places.contains(count.sourceId)) << count.quest;
        // What a count leaves in the bag is within reach as well.
        if (count.itemId) items.insert(count.itemId);
    }
    items.insert(201);  // copper, in the first town
    // The order matters. The rewards of a quest are added after its own needs are checked, so 3001
    // may ask for what 3000 gave, but no quest for its own reward or a later one's.
    for (int quest = 3000; quest <= 3009; ++quest) {
        for (const auto& [state, step] : book.Find(quest)->steps)
            for (const QuestNeed& need : step.all)
                EXPECT_TRUE(!need.itemId || items.contains(need.itemId)) << quest << " " << need.itemId;
        for (const auto& [item, count] : book.Find(quest)->rewards) items.insert(item);
    }
}

}  // namespace

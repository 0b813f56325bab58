/*
 * Plays the client's part against a game and checks the answers and what then stands in the
 * player's bag, heroes and record. Each test builds its own GameTalk, so nothing carries over
 * between tests, but within a test the steps build on each other and keep their order. Ask sends a
 * request and hands back the reply of the named type, Say just sends, and News looks for a message
 * the player was sent. Some setup writes straight into the player instead.
 */
#include <gtest/gtest.h>

#include <numeric>

#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/LotteryMessages.h"
#include "Brisol/messages/PetMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/messages/WelfareMessages.h"
#include "server/Equipment.h"
#include "server/GameTalk.h"
#include "server/Heroes.h"

namespace {

// Gives the id of the first stack in bag order. Without one it gives 0, which a wear request takes
// for an empty part, so the item must be in the bag first.
std::int64_t OnlyId(const Player& player, int itemId) {
    for (const SCharItem& item : player.bag)
        if (!item.IsNull() && item.itembaseinfo.ustItemID == itemId) return item.itembaseinfo.nOnlyInt;
    return 0;
}

TEST(RulesTest, TheBagIsSortedAsTheClientAsks) {
    GameTalk talk;
    Player& player = talk.player;
    player.bag.assign(player.bag.size(), {});
    player.Give({{401, 1}, {402, 1}, {403, 1}});
    const std::vector<SCharItem> before = player.bag;
    const auto sort = [&](std::initializer_list<std::uint16_t> links) {
        MsgReqSortItem request;
        request.sExLink.eExType = SExchangeLink::ES_PACK;
        for (const std::uint16_t link : links) request.sExLink.PushBack(link, 108);
        return talk.Ask<MsgAckSortItem>(request);
    };
    const auto order = [&] {
        std::vector<int> ids;
        for (int i = 0; i < 3; ++i)
            ids.push_back(player.bag[static_cast<std::size_t>(i)].itembaseinfo.ustItemID);
        return ids;
    };
    // Each place takes what lay in the next one named, and the last takes what lay in the first.
    // The closing 1 only repeats the start, so the answer counts 2 links. The next request turns
    // 402, 401, 403 into 401, 403, 402 by the same rule.
    const auto answer = sort({1, 0, 1});  // a swap, as clients write it
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->sExLink.nCount, 2);
    EXPECT_EQ(order(), (std::vector{402, 401, 403}));
    ASSERT_TRUE(sort({0, 1, 2}));
    EXPECT_EQ(order(), (std::vector{401, 403, 402}));
    // A place named again before the chain ends, or one as far out as 500, spoils the whole
    // request: the order afterwards is still that of the last good one.
    EXPECT_FALSE(sort({0, 1, 0, 2}));
    EXPECT_FALSE(sort({0, 500}));
    EXPECT_EQ(order(), (std::vector{401, 403, 402}));
}

TEST(RulesTest, ThingsGoAwayOnlyAsFarAsTheyAreThere) {
    GameTalk talk;
    Player& player = talk.player;
    const std::int64_t pills = player.Count(5701), id = OnlyId(player, 5701);
    talk.Say(Msg_C_S_Req_Tovu_ThrowAwayItems{id, 2});
    EXPECT_EQ(talk.News<MsgRemoveItem>()->ustCount, 2);
    EXPECT_EQ(player.Count(5701), pills - 2);
    Msg_C_S_Req_Batch_Del_Items many;
    // Ids and counts belong together by position. Of the pills all that are left go, and the
    // answer reports that number instead of 60000. One ore goes too, and 12345 is passed over,
    // which leaves 2 kinds done.
    many.n64ItemOnlyIDs = {id, OnlyId(player, 201), 12345};
    many.ustItemCounts = {60000, 1, 1};
    const std::int64_t ore = player.Count(201);
    const auto answer = talk.Ask<Msg_S_C_Ack_Batch_Del_Items>(many);
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->ustDelItemsTypeCount_Success, 2);
    EXPECT_EQ(answer->ustItemCounts_Success[0], pills - 2);
    EXPECT_FALSE(talk.News<MsgRemoveItem>());  // the client would take them away twice
    EXPECT_EQ(player.Count(5701), 0);
    EXPECT_EQ(player.Count(201), ore - 1);
}

TEST(RulesTest, TheStorageHoldsWhatTheBagGives) {
    GameTalk talk;
    Player& player = talk.player;
    const std::int64_t id = OnlyId(player, 201), count = player.Count(201);
    // Here 2 moves a stack from the bag to the storage, and 1 below brings it back. It moves whole
    // and keeps its id, so the same id finds it again.
    auto answer = talk.Ask<Msg_S_C_Ack_Tovu_Storage_Take>(Msg_C_S_Req_Tovu_Storage_Take{2, 1, id});
    ASSERT_TRUE(answer);
    EXPECT_EQ(answer->byResults, 1);
    EXPECT_EQ(player.Count(201), 0);
    const auto page = talk.Ask<Msg_S_C_Tell_Tovu_Storage_Info>(Msg_C_S_Req_Tovu_Storage_Info{1});
    EXPECT_EQ(page->stStorage.stStorageItems[0].itembaseinfo.ustItemCount, count);
    talk.Say(Msg_C_S_Req_Tovu_Storage_Take{1, 1, id});
    EXPECT_EQ(player.Count(201), count);
    // What a quest asked for stays with the player.
    answer =
        talk.Ask<Msg_S_C_Ack_Tovu_Storage_Take>(Msg_C_S_Req_Tovu_Storage_Take{2, 1, OnlyId(player, 705)});
    EXPECT_EQ(answer->byResults, 0);
    EXPECT_EQ(player.Count(705), 1);
}

TEST(RulesTest, MorePlacesCostWhatTheTableSays) {
    GameTalk talk(1);
    Player& player = talk.player;
    using Answer = Msg_S_C_Ack_Tovu_Change_PackSize;
    const Msg_C_S_Req_Tovu_Change_PackSize request{1};
    EXPECT_EQ(player.BagSize(), 50);
    // With both money and item 511 lacking, money is named first. The ten given next are still
    // there for the last try, so a refusal costs nothing, and the 51st place costs exactly ten of
    // item 2 and one 511.
    player.Take(2, player.Count(2));
    EXPECT_EQ(talk.Ask<Answer>(request)->m_emResualt, Answer::emRE_MoneyNotEnough);
    player.Give(2, 10);
    EXPECT_EQ(talk.Ask<Answer>(request)->m_emResualt, Answer::emRE_MaterialNotEnough);
    player.Give(511);
    EXPECT_EQ(talk.Ask<Answer>(request)->ustTotalPackSize, 51);
    EXPECT_EQ(player.Count(2) + player.Count(511), 0);
}

TEST(RulesTest, ARecipeIsLearnedFromItsScroll) {
    constexpr int kScroll = 612, kRecipe = 2;
    GameTalk talk;
    Player& player = talk.player;
    player.Give(kScroll, 2);
    // The request names a place in the bag, not an item, so the scroll's place is looked up each
    // time. The return ends the search after one use.
    const auto read = [&] {
        for (std::size_t i = 0; i < player.bag.size(); ++i)
            if (player.bag[i].itembaseinfo.ustItemID == kScroll)
                return talk.Say(MsgUseGoods{.ustItemIndex = static_cast<std::uint16_t>(i), .stItemCount = 1});
    };
    const auto& recipes = player.record.otherdataclient_9.Equip_Book;
    read();
    EXPECT_EQ(std::count(recipes.begin(), recipes.end(), kRecipe), 1);
    EXPECT_EQ(player.Count(kScroll), 1);
    read();  // who knows it keeps the scroll
    EXPECT_EQ(player.Count(kScroll), 1);
}

TEST(RulesTest, WhatOpensLaterIsRefusedUntilThen) {
    GameTalk beginner(1), master(45);
    const auto why = [](GameTalk& talk, const auto& request) {
        talk.Say(request);
        return talk.player.LastHeard().refusal;
    };
    // Sends the request from both players, one below and one above the levels 8 and 5 in the
    // texts. It is a copy, so each sender's hero can be filled in, but only where the message has
    // that field. The master may still be refused for another reason, so only this one text is
    // ruled out.
    const auto isClosed = [&](auto request, const std::string& told) {
        if constexpr (requires { request.dwOnlyHeroID; })
            request.dwOnlyHeroID = beginner.player.MainHero().nOnlyHeroID;
        EXPECT_EQ(why(beginner, request), told);
        if constexpr (requires { request.dwOnlyHeroID; })
            request.dwOnlyHeroID = master.player.MainHero().nOnlyHeroID;
        EXPECT_NE(why(master, request), told);
    };
    isClosed(Msg_C_S_Req_Tovu_Smelt{}, "侠客达到8级后开启熔炼");
    isClosed(Msg_C_S_Req_Tovu_Hero_AddBit{}, "侠客达到5级后开启属性加点");
    isClosed(Msg_C_S_Req_Tovu_RecruitHero_Buy{}, "随任务“结伴同行”开启");
}

TEST(RulesTest, PillsWorkUntilTheirLimit) {
    GameTalk talk;
    Player& player = talk.player;
    TOVUHeroInfo& hero = player.heroes[1];
    player.Give(5702, 40);
    using Answer = Msg_S_C_Ack_Tovu_UseItem;
    const int before = hero.m_FightLV2.sBiLi.final;
    // Of the 30 asked for 20 are used, as many as the limit still allows, and each adds 1 to the
    // value. The answer tells the number used, not the number asked for.
    auto answer = talk.Ask<Answer>(Msg_C_S_Req_Tovu_UseItem{hero.nOnlyHeroID, 5702, 30});
    EXPECT_EQ(answer->ustCount, 20);
    EXPECT_EQ(hero.m_FightLV2.sBiLi.final, before + 20);
    answer = talk.Ask<Answer>(Msg_C_S_Req_Tovu_UseItem{hero.nOnlyHeroID, 5702, 1});
    EXPECT_EQ(answer->ustResult, Answer::e_UseItem_UseCountMax);
    answer = talk.Ask<Answer>(Msg_C_S_Req_Tovu_UseItem{hero.nOnlyHeroID, 5701, 1});
    EXPECT_EQ(answer->ustResult, Answer::e_UseItem_ValueFull);
    answer = talk.Ask<Answer>(Msg_C_S_Req_Tovu_UseItem{player.MainHero().nOnlyHeroID, 5711, 1});
    EXPECT_EQ(answer->ustResult, Answer::e_UseItem_NotMainHero);

    constexpr std::int64_t kMore = 1'000'000'000;  // than all levels take
    // Once their levels are at the end, another 5711 has nothing to add. The refused pill must
    // stay in the bag, so the count is taken after the new one is given.
    for (TOVUHeroInfo* grown : {&player.MainHero(), &hero}) GainExperience(player, *grown, kMore);
    player.Give(5711, 1);
    const std::int64_t pills = player.Count(5711);
    answer = talk.Ask<Answer>(Msg_C_S_Req_Tovu_UseItem{hero.nOnlyHeroID, 5711, 1});
    EXPECT_EQ(answer->ustResult, Answer::e_UseItem_ValueFull);
    EXPECT_EQ(player.Count(5711), pills);
}

TEST(RulesTest, PetsGrowAndHelpTheirMaster) {
    GameTalk talk;
    Player& player = talk.player;
    const auto first = talk.News<Msg_S_C_TOVU_Tell_APet_Data>();
    ASSERT_TRUE(first);
    ASSERT_EQ(first->aPetData.size(), 1u);
    const std::int64_t pet = first->aPetData[0].n64APetOnlyID;
    TOVUHeroInfo& hero = player.MainHero();
    const int health = hero.m_FightLV2.sHPMax.final;
    EXPECT_TRUE(
        talk.Ask<Msg_S_C_TOVU_Ack_APet_Wear>(Msg_C_S_Req_TOVU_APet_Wear{pet, hero.nOnlyHeroID})->bRef);
    const int helped = hero.m_FightLV2.sHPMax.final;
    EXPECT_GT(helped, health);
    // A level needs enough of item 109: it is refused at first and passes with six more. As the
    // pet is worn, its master's health grows with it.
    const Msg_C_S_Req_TOVU_APet_Upgrade_Level level{pet};
    EXPECT_FALSE(talk.Ask<Msg_S_C_TOVU_Ack_APet_Upgrade_Level>(level)->bRef);
    player.Give(109, 6);
    EXPECT_TRUE(talk.Ask<Msg_S_C_TOVU_Ack_APet_Upgrade_Level>(level)->bRef);
    EXPECT_GT(hero.m_FightLV2.sHPMax.final, helped);
    // The first grade teaches it to let its master dodge: 8 by the grade itself, 20 by the talent.
    const int dodge = hero.m_FightLV2.sDodge.final;
    player.Give(110, 1);
    talk.Say(Msg_C_S_Req_TOVU_APet_Upgrade_GradeLevel{pet});
    EXPECT_EQ(hero.m_FightLV2.sDodge.final, dodge + 8 + 20);
    // Hero 0 takes the pet off. Health must return to the figure from before it was worn, so what
    // its new level added goes as well.
    talk.Say(Msg_C_S_Req_TOVU_APet_Wear{pet, 0});
    EXPECT_EQ(hero.m_FightLV2.sHPMax.final, health);

    const std::int64_t young = OnlyId(player, 712);
    const auto place = static_cast<std::uint16_t>(player.PlaceOf(*player.FindItem(young)));
    EXPECT_EQ(talk.Ask<Msg_S_C_TOVU_Tell_APet_Data>(MsgUseGoods{.ustItemIndex = place})->aPetData.size(), 2u);
    EXPECT_FALSE(player.FindItem(young));

    // A quest may bring a second one of its kind.
    const std::int64_t feed = player.Count(109);
    player.Give(712);
    // The first 712 is used up, so this search finds the new one. Its kind is already owned, so
    // using it brings more of item 109.
    const SCharItem& second = *player.FindItem(OnlyId(player, 712));
    talk.Say(MsgUseGoods{.ustItemIndex = static_cast<std::uint16_t>(player.PlaceOf(second))});
    EXPECT_EQ(player.Count(712), 0);
    EXPECT_GT(player.Count(109), feed);
}

TEST(RulesTest, DaysThatWereMadeUpForDontSignALaterOne) {
    GameTalk talk;
    const auto signs = [&talk] {
        return talk.Ask<Msg_S_C_Ack_Tovu_Monthly_Calendar_Sign>(Msg_C_S_Req_Tovu_Monthly_Calendar_Sign{})
                   ->byResult == 0;
    };
    const auto pass = [&talk](int days) { talk.game.Advance(std::chrono::hours(24 * days)); };
    talk.player.Give(2, 10'000);
    EXPECT_TRUE(signs());  // on the tenth of June
    // June has 30 days, so 29 days after the tenth it is 9 July, and one day more brings 10 July.
    // That is the day number of the first sign again, after days were made up for, and it must be
    // open for one sign and no more.
    pass(29);
    talk.Say(Msg_C_S_Req_Tovu_Monthly_Calendar_ReSign{});
    pass(1);
    EXPECT_TRUE(signs());
    EXPECT_FALSE(signs());
}

TEST(RulesTest, WhoComesWithAnOlderSaveHasWhatHisManualsLend) {
    GameTalk talk(40);
    TOVUHeroInfo& hero = talk.player.MainHero();
    const auto lent = hero.ustTmpKungFuRepair;
    // If nothing were lent, the comparison at the end would prove nothing. The values are a copy,
    // so clearing the hero doesn't touch them, and entering again has to work them out anew.
    ASSERT_GT(std::ranges::max(lent), 0);
    hero.ClearKungFuRepairToMijiSkill();
    talk.game.Enter(talk.player);
    EXPECT_EQ(hero.ustTmpKungFuRepair, lent);
}

TEST(RulesTest, HeroesWearWhatFitsThem) {
    GameTalk talk;
    Player& player = talk.player;
    TOVUHeroInfo& hero = player.MainHero();
    const int attack = hero.m_FightLV2.sAttack.final;
    const std::int64_t sword = hero.vEquip[0].itembaseinfo.nOnlyInt;
    ASSERT_NE(sword, 0);
    // The request describes the whole outfit. Part 0 is left at 0 and so comes off, while the
    // other five must be repeated to stay on.
    Msg_C_S_Req_Tovu_Hero_WearEquip request{.dwOnlyHeroID = hero.nOnlyHeroID};
    for (std::size_t i = 1; i < 6; ++i) request.dwOnlyEquipID[i] = hero.vEquip[i].itembaseinfo.nOnlyInt;
    ASSERT_TRUE(talk.Ask<Msg_S_C_Ack_Tovu_HeroData_Single>(request));  // off with it
    EXPECT_LT(hero.m_FightLV2.sAttack.final, attack);
    EXPECT_TRUE(player.FindItem(sword));
    player.Give(406);  // for level 30
    request.dwOnlyEquipID[0] = OnlyId(player, 406);
    talk.Say(request);
    // A refused piece leaves the part as it was, here empty, and the sword waits in the bag for
    // the next request.
    EXPECT_TRUE(hero.vEquip[0].IsNull());
    request.dwOnlyEquipID[0] = sword;
    talk.Say(request);
    EXPECT_EQ(hero.m_FightLV2.sAttack.final, attack);
    EXPECT_FALSE(player.FindItem(sword));
}

TEST(RulesTest, EquipmentCountsWithAffixesSuitAndRefinement) {
    GameTalk talk;
    Player& player = talk.player;
    TOVUHeroInfo& hero = player.MainHero();
    // The item goes into the bag first, because a wear request finds things by id. The ids of what
    // is worn are filled in so that only the one part changes.
    const auto dress = [&](std::size_t part, const SCharItem& item) {
        player.Give(item);
        Msg_C_S_Req_Tovu_Hero_WearEquip request{.dwOnlyHeroID = hero.nOnlyHeroID};
        for (std::size_t i = 0; i < 6; ++i)
            request.dwOnlyEquipID[i] = hero.vEquip[i].IsNull() ? 0 : hero.vEquip[i].itembaseinfo.nOnlyInt;
        request.dwOnlyEquipID[part] = item.itembaseinfo.nOnlyInt;
        talk.Say(request);
    };
    hero.vEquip = {};
    dress(0, MakeEquipment(talk.game, 402, 0));
    const int health = hero.m_FightLV2.sHPMax.final, attack = hero.m_FightLV2.sAttack.final;
    dress(3, MakeEquipment(talk.game, 414, 0));  // the second part of the wanderer's suit
    EXPECT_EQ(hero.m_FightLV2.sHPMax.final, health + 60);
    SCharItem sword = MakeEquipment(talk.game, 402, 5);
    EXPECT_EQ(sword.CountAffixNum(), 5);
    // One known affix replaces the five it was made with, so the attack differs from that of the
    // plain 402 by exactly 20. The first refinement below adds 1 more.
    sword.equipdata.sEquipAffixAttribute = {SAffixAttribute{1, 20}};
    dress(0, sword);
    EXPECT_EQ(hero.m_FightLV2.sAttack.final, attack + 20);

    using Answer = Msg_S_C_Ack_Tovu_Equip_Refine;
    const Msg_C_S_Req_Tovu_Equip_Refine request{sword.itembaseinfo.nOnlyInt, hero.nOnlyHeroID};
    EXPECT_EQ(talk.Ask<Answer>(request)->m_emResualt, Answer::emRE_Success);
    EXPECT_EQ(hero.m_FightLV2.sAttack.final, attack + 21);
    player.Take(221, player.Count(221));
    EXPECT_EQ(talk.Ask<Answer>(request)->m_emResualt, Answer::emRE_MaterialNotEnough);
    // No material is left either, yet the answer is LevelMax, so the level is checked before the
    // material.
    hero.vEquip[0].equipdata.m_nIntensifyLevelES = 40;
    EXPECT_EQ(talk.Ask<Answer>(request)->m_emResualt, Answer::emRE_LevelMax);
}

TEST(RulesTest, TheSquadNeedsItsMainHeroAndRoom) {
    GameTalk talk;
    Player& player = talk.player;
    const auto before = player.squad;
    using Squad = Msg_S_C_Ack_Tovu_HeroData_Battle;
    // The reply carries the squad as it stands, so a refusal shows as the old squad coming back.
    // Shorter lists are filled up with 0, an empty place.
    const auto ask = [&](std::array<std::int64_t, 5> squad) {
        return talk.Ask<Squad>(Msg_C_S_Req_Tovu_Hero_Battle{squad})->nOnlyHeroID;
    };
    // Refused in turn are a squad without the main hero, one that names a hero twice, one with an
    // unknown id and one of five, for which there is no room.
    EXPECT_EQ(ask({}), before);
    EXPECT_EQ(ask({before[0], before[0]}), before);
    EXPECT_EQ(ask({before[0], 4711}), before);
    EXPECT_EQ(
        ask({before[0], before[1], before[2], player.heroes[3].nOnlyHeroID, player.heroes[4].nOnlyHeroID}),
        before);
    // A gap at the front and the main hero further back do no harm. The hero left out no longer
    // fights, which is what lets him be dismissed below.
    EXPECT_EQ(ask({0, player.heroes[3].nOnlyHeroID, before[0]})[1], player.heroes[3].nOnlyHeroID);
    EXPECT_EQ(player.FindHero(before[1])->bBattle, 0);

    using Farewell = Msg_S_C_Ack_Tovu_Dissolve_Hero;
    const auto dismiss = [&](std::int64_t id) {
        return talk.Ask<Farewell>(Msg_C_S_Req_Tovu_Dissolve_Hero{id})->ustResult;
    };
    EXPECT_EQ(dismiss(before[0]), Farewell::e_MainHero);
    EXPECT_EQ(dismiss(player.squad[1]), Farewell::e_StateBattle);
    constexpr std::uint16_t kStone = 1;
    player.FindHero(before[1])->sMingGe[0].ustMingGeID = kStone;
    EXPECT_EQ(dismiss(before[1]), Farewell::e_Succeed);
    EXPECT_FALSE(player.FindHero(before[1]));
    const auto stones = talk.News<Msg_S_C_Ack_Tovu_MingGeBag>();
    ASSERT_TRUE(stones);
    EXPECT_EQ(stones->stBag.sMingGeBag[0].ustMingGeID, kStone);  // not lost with him
}

TEST(RulesTest, WhoIsOnTheWayToABreakthroughGetsThere) {
    GameTalk talk;
    Player& player = talk.player;
    TOVUHeroInfo& second = player.heroes[1];  // of a character who isn't new
    ASSERT_NE(second.ustBreachMiJiID, 0);
    const int stage = second.vCharSkill[0].ustBreach;
    Msg_C_S_Req_Tovu_Skill_AutoBreachTime tick;
    tick.dwOnlyHeroID[0] = second.nOnlyHeroID;
    // Moving the clock isn't enough, since the breakthrough is finished in answer to the tick. The
    // manual's number going back to 0 tells that it is over.
    const auto passesAfter = [&](std::chrono::minutes time) {
        talk.game.Advance(time);
        talk.Say(tick);
        return second.ustBreachMiJiID == 0;
    };
    EXPECT_TRUE(passesAfter(std::chrono::hours(24)));
    EXPECT_EQ(second.vCharSkill[0].ustBreach, stage + 1);

    // Tokens make it shorter. What isn't the hero's own leads nowhere.
    for (const bool token : {false, true}) {
        player.SetVariable(1257, token);
        second.ustBreachMiJiID = 0;
        second.vCharSkill[0].ustBreach = 1;
        second.vCharSkill[0].ustAdvanced = 10;
        const auto manual =
            static_cast<std::uint16_t>(talk.game.Items().Find(second.vCharSkill[0].ustSkillID)->manual);
        talk.Say(Msg_C_S_Req_Tovu_MIJI_UpLevel{second.nOnlyHeroID, manual, true});
        // Without the token the start isn't earlier than now. With it the start lies in the past,
        // as if part of the wait were already over.
        EXPECT_EQ(talk.game.Now() > second.lnBreachStartTime, token);
    }
    second.ustBreachMiJiID = 12;
    EXPECT_TRUE(passesAfter(std::chrono::minutes(0)));
}

TEST(RulesTest, PeopleAreKnownForTheirLastDeed) {
    GameTalk beginner(1), master(45);
    const auto title = [](const GameTalk& talk) {
        return talk.player.record.baseinfo.liveinfo.chCurTitleIndex;
    };
    EXPECT_EQ(title(beginner), 4);
    EXPECT_GT(title(master), 5);
    EXPECT_FALSE(master.News<Msg_S_C_TitleOpenTitleIndex>());  // known before he enters

    constexpr int kHealer = 8, kOintment = 5709, kPill = 5701;
    Player& healer = beginner.player;
    healer.Give({{kOintment, 10}, {kPill, 10}});
    // The title takes ten uses of each medicine. It is checked before each of the twenty uses, so
    // it may come only after the last.
    for (const std::uint16_t medicine : {kOintment, kPill})
        for (int i = 0; i < 10; ++i) {
            EXPECT_NE(title(beginner), kHealer);
            healer.MainHero().ustHealthState = 1;
            beginner.Say(Msg_C_S_Req_Tovu_UseItem{healer.MainHero().nOnlyHeroID, medicine, 1});
            beginner.game.Advance(std::chrono::seconds(1));
            beginner.game.Tick();
        }
    EXPECT_EQ(title(beginner), kHealer);
}

TEST(RulesTest, WhomTheStorySendsForAStarGetsOne) {
    constexpr int kQuest = 3033, kStone = 1;
    GameTalk talk(20);
    for (int luck = 1; luck <= 20; ++luck) {
        // Twenty seeds show that luck doesn't matter while the quest asks for a star. The bag is
        // emptied each round so that it can't fill up, and the variable is set again for each
        // draw.
        talk.game.random = Random(static_cast<std::uint32_t>(luck));
        talk.player.record.otherdataclient_9.m_sMingGeBag = {};
        talk.player.SetVariable(kQuest, 1);
        EXPECT_EQ(talk.Ask<Msg_S_C_Ack_Tovu_MingGeRandom>(Msg_C_S_Req_Tovu_MingGeRandom{})->sReward[0].usType,
                  kStone);
    }
}

TEST(RulesTest, ManualsAreLearnedRaisedAndForgotten) {
    GameTalk talk;
    Player& player = talk.player;
    const std::int64_t hero = player.MainHero().nOnlyHeroID;
    // Gives a copy, and an empty one if the hero lacks the skill, so IsNull can be asked either
    // way. The hero is looked up at each call to show the present state.
    const auto skill = [&](int id) {
        for (const TOVUHeroSkillData& one : player.FindHero(hero)->vCharSkill)
            if (one.ustSkillID == id) return one;
        return TOVUHeroSkillData{};
    };
    const int fists = player.Count(302);
    talk.Say(Msg_C_S_Req_Tovu_Miji_Learn{hero, 2});
    ASSERT_FALSE(skill(1603).IsNull());
    EXPECT_EQ(player.Count(302), fists - 1);
    player.Give(4, 100000);
    // Leaves a single 5892 while potential is plentiful. Thirty requests are more than can
    // succeed: the skill reaches 10, breaks through to stage 2, reaches 10 again and stays there.
    player.Take(5892, player.Count(5892) - 1);
    for (int i = 0; i < 30; ++i) talk.Say(Msg_C_S_Req_Tovu_MIJI_UpLevel{hero, 2});
    EXPECT_EQ(skill(1603).ustBreach, 2);  // one insight is enough for one breakthrough
    EXPECT_EQ(skill(1603).ustAdvanced, 10);
    constexpr int kFists = 3;
    EXPECT_EQ(player.FindHero(hero)->GetXiuWeiVar(kFists), 20);  // proficiency comes with the levels
    talk.Say(Msg_C_S_Req_Tovu_MIJI_UpLevel{hero, 2, true});      // patience does it too
    EXPECT_EQ(talk.News<Msg_S_C_Ack_Tovu_HeroBreachTime>()->ustMiJiID, 2);
    Msg_C_S_Req_Tovu_Skill_AutoBreachTime tick;
    tick.dwOnlyHeroID[0] = hero;
    talk.Say(tick);
    EXPECT_EQ(skill(1603).ustBreach, 2);
    talk.game.Advance(std::chrono::hours(24));
    talk.Say(tick);
    EXPECT_EQ(skill(1604).ustBreach, 3);  // and the next move comes with it
    const std::int64_t potential = player.Count(4);
    // Forgetting the manual takes its moves and the proficiency away and gives some potential
    // back, so the count of item 4 is read just before.
    talk.Say(Msg_C_S_Req_Tovu_Miji_Delete{hero, 2});
    EXPECT_TRUE(skill(1604).IsNull());
    EXPECT_EQ(player.FindHero(hero)->GetXiuWeiVar(kFists), 0);
    EXPECT_GT(player.Count(4), potential);
}

}  // namespace

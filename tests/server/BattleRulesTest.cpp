/*
 * Tests how the server decides battles and what it tells the client about them. Some tests hand
 * Combatants straight to Decide and compare the blows it lists, with numbers small enough to
 * follow by hand. Others go through GameTalk: Say or Ask sends a request as the client would,
 * FightMonsters starts a fight directly, and News picks one kind of message out of what the server
 * sent. A challenge that is accepted brings opponents with fight type 0, an outcome and the blows;
 * one that is turned down brings fight type 1.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/MailMessages.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/tables/CSpeedUpFight_wqTable.h"
#include "Brisol/tables/HeroGrowthTables.h"
#include "server/Battles.h"
#include "server/GameTalk.h"
#include "server/Heroes.h"

namespace {

using Opponents = Msg_S_C_Ack_Tovu_BattleMonster;
using Outcome = MSG_S_C_ACK_CheckpointChallenge;
using Blows = Msg_S_C_Ack_CombatFlow;

// A blow takes the attack less half the defence. Wolf 2 takes 10 from the hero, who fells it with
// 30 - 20 / 2 = 20; wolf 3 then takes 10 more. In the second round the hero needs two blows for
// wolf 3, which strikes once between them, so there are six blows and the hero keeps 40 - 3 * 10 =
// 10.
TEST(BattleRulesTest, TheFasterStrikesFirstUntilOneSideIsDown) {
    std::vector<Combatant> heroes{{.id = 1, .attack = 30, .defence = 10, .speed = 5, .health = 40}};
    std::vector<Combatant> wolves{{.id = 2, .attack = 15, .defence = 20, .speed = 9, .health = 20},
                                  {.id = 3, .attack = 15, .defence = 70, .speed = 1, .health = 2}};
    const Battle battle = Decide(heroes, wolves);
    EXPECT_TRUE(battle.won);
    ASSERT_EQ(battle.blows.size(), 6u);
    EXPECT_EQ(battle.blows[0].AttackerID, 2);
    EXPECT_EQ(battle.blows[0].Targets[0].HP, 30);  // 15 - 10 / 2
    EXPECT_EQ(battle.blows[1].Targets[0].Damage, 20);
    EXPECT_EQ(battle.blows[1].Targets[0].HP, 0);
    EXPECT_EQ(battle.blows[2].AttackerID, 3);
    // 30 - 70 / 2 would be -5, and a blow that heals or does nothing could keep a battle from
    // ending.
    EXPECT_EQ(battle.blows[3].Targets[0].Damage, 1);  // at least
    EXPECT_EQ(battle.blows[3].StartTime, 3400);
    // Decide writes the health that is left back into the fighters it was given.
    EXPECT_EQ(heroes[0].health, 10);
}

// The hero strikes at 0, 2, 4 and 6, the wolf between. Its health goes 35, 25, 20 after the halved
// blow, and 5 after the one that also makes it bleed; the seventh blow ends it.
TEST(BattleRulesTest, ArtsAndParriesChangeABattle) {
    const Status wound{.id = 1, .time = 9999, .changes = {{&Combatant::bleeding, 50}}};
    const Status breath{.id = 2, .healing = 4};
    std::vector<Combatant> heroes{{.id = 1,
                                   .attack = 10,
                                   .speed = 5,
                                   .health = 30,
                                   .maxHealth = 100,
                                   .moves = {{.id = 1605, .foes = {wound}}},
                                   .arts = {{.id = 1614, .own = {breath}}}}};
    std::vector<Combatant> wolves{{.id = 2, .attack = 1, .speed = 1, .health = 35, .ward = 100}};
    const std::vector<AttackData> blows = Decide(heroes, wolves).blows;
    ASSERT_EQ(blows.size(), 7u);
    EXPECT_FALSE(blows[0].Targets[0].bZhaoJia);
    EXPECT_TRUE(blows[2].Targets[0].bZhaoJia);
    EXPECT_EQ(blows[2].Targets[0].HP, 20);  // 35 - 10 - 10 / 2
    EXPECT_EQ(blows[4].NeiGong, 1614);
    // Half of the 10 the blow itself does, for a bleeding of 50. Together they take 15 of the 20
    // left.
    EXPECT_EQ(blows[4].Targets[0].LiuXue, 5);
    EXPECT_EQ(blows[4].Targets[0].HP, 5);
    // Three bites of 1, and the breath heals 4 once. The result may exceed the 30 he began with
    // because maxHealth is 100.
    EXPECT_EQ(heroes[0].health, 31);  // 30 - 3 + 4
}

// Three fighters strike in each round and nobody falls this early, so the blows of the leader, who
// is the fastest, are 0, 3 and 6. The first two go to one hero each, the third is the move that
// hits both.
TEST(BattleRulesTest, BeastsStrikeAtAllInTurnAndLeadersHaveAMove) {
    std::vector<Combatant> heroes{{.id = 1, .attack = 1, .speed = 1, .health = 99},
                                  {.id = 2, .attack = 1, .speed = 1, .health = 99}};
    std::vector<Combatant> leader{{.id = 3,
                                   .attack = 5,
                                   .speed = 9,
                                   .health = 99,
                                   .moves = {{.id = 1005, .targets = 2}},
                                   .wild = true}};
    const std::vector<AttackData> blows = Decide(heroes, leader).blows;
    ASSERT_GT(blows.size(), 6u);
    EXPECT_EQ(blows[0].Targets[0].TargetID, 2);
    EXPECT_EQ(blows[3].Targets[0].TargetID, 1);
    EXPECT_EQ(blows[6].SkillID, 1005);
    EXPECT_EQ(blows[6].TargetCount, 2);
}

// Two plain strikes (1000) come before each move, and the moves follow in the order they are
// listed: the third strike is 1601, the sixth 1605.
TEST(BattleRulesTest, SkillsTakeTurnsInTheirOrder) {
    // Lifts the hero's speed above the wolf's 5. It is short enough to have run out when the round
    // after the next begins.
    const Status quick{.id = 1, .time = 1500, .changes = {{&Combatant::speed, 9}}};
    std::vector<Combatant> heroes{{.id = 1,
                                   .attack = 1,
                                   .speed = 1,
                                   .health = 99,
                                   .moves = {{.id = 1601}, {.id = 1605}},
                                   .steps = {{.id = 1621, .own = {quick}}}}};
    std::vector<Combatant> wolves{{.id = 2, .attack = 1, .speed = 5, .health = 99}};
    const std::vector<AttackData> blows = Decide(heroes, wolves).blows;
    std::vector<int> skills, order;
    for (std::size_t i = 0; i < 12; ++i) {
        order.push_back(static_cast<int>(blows[i].AttackerID));
        if (blows[i].AttackerID == 1) skills.push_back(blows[i].SkillID);
    }
    EXPECT_EQ(skills, (std::vector{1000, 1000, 1601, 1000, 1000, 1605}));
    // Read in pairs, one for each round: the hero leads in the second and the fifth, the rounds
    // after his step.
    EXPECT_EQ(order,
              (std::vector{2, 1, 1, 2, 2, 1, 2, 1, 1, 2, 2, 1}));  // for one round he is the faster one
    EXPECT_EQ(blows[1].QingGong, 1621);
}

// With both sides dazed, Decide has to move the time on until the daze ends instead of stopping or
// looping for good. The first blow after that does 1 damage to a health of 1, so it is also the
// last.
TEST(BattleRulesTest, TimePassesWhileNobodyCanStrike) {
    constexpr int kEnd = 4800;
    // A status already at work: its number, when it ends and what it changed. The fighters set
    // dazed to 1 themselves to match, so that its end brings them back to 0.
    const Combatant::Acting held{2414, kEnd, {{&Combatant::dazed, 1}}};
    std::vector<Combatant> heroes{{.id = 1, .attack = 1, .health = 1, .dazed = 1, .acting = {held}}};
    std::vector<Combatant> wolves{{.id = 2, .attack = 1, .health = 1, .dazed = 1, .acting = {held}}};
    const std::vector<AttackData> blows = Decide(heroes, wolves).blows;
    ASSERT_EQ(blows.size(), 1u);
    EXPECT_GE(blows[0].StartTime, kEnd);
}

TEST(BattleRulesTest, OneManualOfAClassMayHaveToDo) {
    constexpr std::uint16_t kWillows = 1601, kPounce = 1603, kTiger = 2;
    GameTalk talk;
    TOVUHeroInfo& hero = talk.player.MainHero();
    hero.vCharSkill = {{{kWillows, 1, 1, 1}, {kPounce, 1, 1, 1}}};
    const auto moves = [&] {
        // The squad is built from the hero's fight data, so this has to come first for a changed
        // choice to show.
        UpdateFightData(talk.player, hero);
        std::vector<int> ids;
        const std::vector<Combatant> squad = SquadOf(talk.player);
        for (const Skill& move : squad[0].moves) ids.push_back(move.id);
        return ids;
    };
    EXPECT_EQ(moves(), (std::vector<int>{kWillows, kPounce}));
    // A global that outlives this test. The checks up to the reset are EXPECTs, which go on after
    // a failure, so that later tests do not find it set.
    g_oneSkill = true;
    EXPECT_EQ(moves(), std::vector<int>{kWillows});  // until he chooses
    talk.Say(Msg_C_S_Req_Tovu_JifaMiji{hero.nOnlyHeroID, kTiger});
    EXPECT_EQ(moves(), std::vector<int>{kPounce});
    g_oneSkill = false;
}

TEST(BattleRulesTest, HeavenlyBooksDoWhatTheirMovesSay) {
    constexpr int kAlways = 100;
    // Builds new fighters on each call, so no health or status carries over from one move to the
    // next. The rate of 100 leaves nothing to chance.
    const auto fight = [](BookMove move, int health) {
        std::vector<Combatant> heroes{{.id = 1, .attack = 10, .speed = 9, .health = health}};
        heroes[0].book[move] = {.rate = kAlways, .status = {.id = 2601, .changes = {{&Combatant::dazed, 1}}}};
        std::vector<Combatant> wolves{{.id = 2, .attack = 7, .speed = 1, .health = 30}};
        return Decide(heroes, wolves).blows;
    };
    // The bite of 7 would take all of his 7 health; the book leaves him 1.
    EXPECT_EQ(fight(kSurvive, 7)[1].Targets[0].HP, 1);
    EXPECT_EQ(fight(kSurvive, 7)[1].Targets[0].byTianShu, kSurvive);
    // The hero is faster and dazes the wolf with his first blow, so it never gets a turn before
    // its 30 health is gone.
    for (const AttackData& blow : fight(kDaze, 99)) EXPECT_EQ(blow.AttackerID, 1);
    EXPECT_EQ(fight(kStrikeTwice, 99)[1].byTianShu, kStrikeTwice);
    // Blow 0 is the hero's, 1 the wolf's, 2 the answer. It gives back the 7 he was dealt, not his
    // own attack of 10: 30 - 10 - 7 = 13.
    const AttackData answer = fight(kStrikeBack, 99)[2];
    EXPECT_EQ(answer.AttackerID, 1);
    EXPECT_EQ(answer.Targets[0].Damage, 7);
    EXPECT_EQ(answer.Targets[0].HP, 13);
}

TEST(BattleRulesTest, TeachersLastLongerThanTwoRounds) {
    for (const auto& [teacher, level] : {std::pair(3008, 14), std::pair(3007, 14), std::pair(3009, 22)}) {
        SCOPED_TRACE(teacher);
        GameTalk talk(level);
        talk.game.Talk("Spar", talk.player, teacher);
        const auto outcome = talk.News<Outcome>();
        const auto blows = talk.News<Blows>();
        ASSERT_TRUE(outcome && blows);
        EXPECT_TRUE(outcome->bWin);
        const std::int64_t first = blows->TurnsData[0].AttackerID;
        // A fighter strikes once in a round here, so counting the blows of whoever began counts
        // the rounds.
        EXPECT_GT(std::ranges::count(blows->TurnsData, first, &AttackData::AttackerID), 2);
    }
}

TEST(BattleRulesTest, TheTowerIsClimbedLayerByLayer) {
    GameTalk talk;
    Player& player = talk.player;
    const std::int64_t coins = player.Count(1);
    // Layer 2 is refused while layer 1 has not been beaten.
    EXPECT_EQ(talk.Ask<Opponents>(Msg_C_S_Req_CheckpointChallenge{1, 0, 2})->sMonsterID.nFightType, 1);
    talk.Say(Msg_C_S_Req_CheckpointChallenge{1, 0, 1});
    const auto opponents = talk.News<Opponents>();
    const auto outcome = talk.News<Outcome>();
    const auto blows = talk.News<Blows>();
    ASSERT_TRUE(opponents && outcome && blows);
    EXPECT_EQ(opponents->sMonsterID.nFightType, 0);
    EXPECT_EQ(opponents->sMonsterID.lstMonster[0].nMonsterID, 2001);
    EXPECT_TRUE(outcome->bWin);
    EXPECT_TRUE(blows->bComplete);
    EXPECT_NE(blows->TurnsData[0].AttackerID, 0);
    // Money is paid with the outcome, while the items are only shown when the client asks with the
    // key of the fight.
    EXPECT_EQ(player.Count(1), coins + outcome->nTotalMoney);
    EXPECT_EQ(player.Variable(1305), 1);

    const Msg_C_S_Req_Tovu_FightResult ask{outcome->n64Key};
    const auto items = talk.Ask<Msg_S_C_Ack_Tovu_FightItem>(ask);
    EXPECT_FALSE(items->stItems.empty());
    // Asking twice shows the same spoils, and a key that belongs to no fight shows none.
    EXPECT_EQ(talk.Ask<Msg_S_C_Ack_Tovu_FightItem>(ask)->stItems.size(), items->stItems.size());
    EXPECT_TRUE(talk.Ask<Msg_S_C_Ack_Tovu_FightItem>(Msg_C_S_Req_Tovu_FightResult{1})->stItems.empty());

    // Climbs until a layer is lost, so the number left is that of the first defeat. The bound
    // keeps the loop finite if no layer is ever lost.
    int layer = 2;
    while (layer < 31 && talk.Ask<Outcome>(Msg_C_S_Req_CheckpointChallenge{1, 0, layer})->bWin) ++layer;
    EXPECT_GT(layer, 8);  // a squad of level 15
    EXPECT_LT(layer, 30);
    EXPECT_LT(player.MainHero().ustHealthState, 100);
}

TEST(BattleRulesTest, WhatOneHasBeatenPassesQuickly) {
    constexpr int kLeader = 2010;
    constexpr double kUnits = 800, kLongest = 18;  // a second's, and seconds
    GameTalk talk(1);
    Player& player = talk.player;
    while (player.Level() < 22) GainExperience(player, player.MainHero(), 100);  // alone it takes his time
    // The first victory makes the leader known; the same fight is then played again to see it pass
    // faster.
    for (const bool known : {false, true}) {
        talk.Say(MsgScriptCancel{});
        ASSERT_TRUE(FightMonsters(player, {}, {kLeader}));
        std::int32_t last = 0;
        const auto blows = talk.News<Blows>();
        for (const AttackData& blow : blows->TurnsData) last = std::max(last, blow.StartTime);
        // Unless the fight is too long at normal speed, the comparison below would prove nothing.
        ASSERT_GT(last / kUnits, kLongest);
        // The message counts rows from the first, while the table's keys begin at 1, so 0 means
        // the row with key 1.
        const int rows = talk.News<Msg_S_C_Ack_FightSpeed>()->nFightSpeed;
        const auto* speed = talk.game.Table<CSpeedUpFight_wqTable>().Find(1 + rows);
        // False for the first fight, which still takes longer than 18 seconds, and true for the
        // second.
        EXPECT_EQ(last / kUnits / speed->m_fSpeedUpmultiple <= kLongest, known);
    }
}

TEST(BattleRulesTest, CardsBringExperienceInFights) {
    constexpr int kWolf = 2001, kCard = 3091;
    GameTalk talk;
    const auto experience = [&talk] {
        talk.Say(MsgScriptCancel{});
        FightMonsters(talk.player, {}, {kWolf, kWolf, kWolf});
        return talk.News<Outcome>()->nTotalExp;
    };
    const int usual = experience();
    talk.player.SetVariable(kCard, 1);
    // A tenth more in whole numbers: 57 would become 62.
    EXPECT_EQ(experience(), usual + usual / 10);
}

TEST(BattleRulesTest, TheSpoilsShowWhatAQuestWanted) {
    constexpr int kWolf = 2001, kFang = 704, kQuest = 3000;
    GameTalk talk;
    talk.player.SetVariable(kQuest, 1);
    // Two wolves could leave two fangs, but the first fight brings just the one still wanted and
    // the second none, since he already has it.
    for (const std::size_t fangs : {1u, 0u}) {  // it asks for one
        ASSERT_TRUE(FightMonsters(talk.player, {}, {kWolf, kWolf}));
        const auto items =
            talk.Ask<Msg_S_C_Ack_Tovu_FightItem>(Msg_C_S_Req_Tovu_FightResult{talk.News<Outcome>()->n64Key});
        ASSERT_EQ(items->stItems.size(), fangs);
        for (const SCharItem& item : items->stItems) EXPECT_EQ(item.itembaseinfo.ustItemID, kFang);
        EXPECT_EQ(talk.player.Count(kFang), 1);
    }
}

TEST(BattleRulesTest, WhatAFullBagCantTakeComesByMail) {
    constexpr int kWolf = 2001, kFang = 704, kQuest = 3000, kSword = 401;
    GameTalk talk;
    Player& player = talk.player;
    player.SetVariable(kQuest, 1);
    // Give returns false once there is no room, which ends the loop with a full bag.
    while (player.Give(kSword)) {
    }
    const std::int64_t coins = player.Count(1);
    ASSERT_TRUE(FightMonsters(player, {}, {kWolf}));
    EXPECT_EQ(talk.News<Outcome>()->byNeedBagFullTips, 1);
    // Coins need no place in the bag and arrive all the same.
    EXPECT_GT(player.Count(1), coins);
    EXPECT_EQ(player.Count(kFang), 0);
    SMailData mail;
    for (const SMailData& one : player.Kept<KeptList<SMailData>>("mails"))
        if (one.itemData[0].itembaseinfo.ustItemID == kFang) mail = one;
    // Makes room first, as the attachment has to fit into the bag.
    player.Take(kSword);
    talk.Say(Msg_C_S_MailReqUpdateMail{mail.n64MailID, Msg_C_S_MailReqUpdateMail::eMail_Update_GetAnnex});
    EXPECT_EQ(player.Count(kFang), 1);
}

TEST(BattleRulesTest, ExperienceComesWhenTheClientAsks) {
    GameTalk talk;
    Player& player = talk.player;
    TOVUHeroInfo& hero = player.MainHero();
    // One point short of the next level, so that the experience of any victory is enough to reach
    // it.
    hero.nExp = talk.game.Table<CExpAndLevelTable>().Find(15)->m_lLvexp - 1;
    talk.Say(Msg_C_S_Req_CheckpointChallenge{1, 0, 1});
    // The fight itself neither announces nor applies the new level; the client's question about
    // the hero does both.
    EXPECT_FALSE(talk.News<Msg_S_C_Ack_Tovu_HeroData_Single>());
    EXPECT_EQ(player.Level(), 15);
    EXPECT_EQ(
        talk.Ask<Msg_S_C_Ack_Tovu_HeroData_Single>(Msg_C_S_Req_Tovu_Hero_Info{hero.nOnlyHeroID})->info.nLevel,
        16);
    EXPECT_EQ(player.Level(), 16);
}

TEST(BattleRulesTest, WhoIsBeatenOnAMapIsGone) {
    GameTalk talk;
    talk.Say(Msg_C_S_Req_Tovu_FlyToMap{11});
    const auto map = talk.Ask<Msg_S_C_AckMapElement>(Msg_C_S_Req_Tovu_MapLoaded{11});
    ASSERT_TRUE(map);
    const auto wolf = std::find_if(map->vecElement.begin(), map->vecElement.end(),
                                   [](const TOVU_SceneItemPoint& point) { return point.m_iID == 2001; });
    ASSERT_NE(wolf, map->vecElement.end());
    // Sent twice below: the first time the wolf is there and falls, the second time its place is
    // empty and the challenge is refused.
    const Msg_C_S_Req_CheckpointChallenge fight{11, wolf->m_iTileIndex, 0};
    EXPECT_EQ(talk.Ask<Msg_S_C_Ack_Tovu_FightFront>(Msg_C_S_Req_Tovu_FightFront{11, wolf->m_iTileIndex})
                  ->nMonster[0],
              2001);
    EXPECT_TRUE(talk.Ask<Outcome>(fight)->bWin);
    EXPECT_EQ(talk.News<Msg_S_C_AckDelMapElement>()->nMapPointID, wolf->m_iTileIndex);
    EXPECT_EQ(talk.Ask<Opponents>(fight)->sMonsterID.nFightType, 1);
    EXPECT_FALSE(talk.News<Outcome>());
}

// Beating the last one of a kind makes the server send the map's elements again, with as many of
// that kind as before. The loop walks the first list, which is replaced only afterwards.
TEST(BattleRulesTest, AKindOfMonsterNeverRunsOut) {
    GameTalk talk;
    talk.Say(Msg_C_S_Req_Tovu_FlyToMap{11});
    auto map = talk.Ask<Msg_S_C_AckMapElement>(Msg_C_S_Req_Tovu_MapLoaded{11});
    int beaten = 0;
    for (const TOVU_SceneItemPoint& point : map->vecElement) {
        if (point.m_iID != 2002) continue;
        talk.Say(Msg_C_S_Req_CheckpointChallenge{11, point.m_iTileIndex, 0});
        ++beaten;
    }
    map = talk.News<Msg_S_C_AckMapElement>();
    ASSERT_TRUE(map);
    EXPECT_EQ(std::count_if(map->vecElement.begin(), map->vecElement.end(),
                            [](const TOVU_SceneItemPoint& point) { return point.m_iID == 2002; }),
              beaten);
}

}  // namespace

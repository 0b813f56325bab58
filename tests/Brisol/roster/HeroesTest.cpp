/*
 * Feeds server messages about heroes to the client and checks what GameHeroMgr, WQ_HeroBattleData,
 * the tips and the analytics event make of them. Receive writes a message to bytes and hands it to
 * the network code, so that decoding and dispatch are tested as well. Some tests set the starting
 * state with UpdataHero directly and then receive a message that changes it. The managers are
 * singletons, so the fixture clears the heroes before and after each test.
 */
#include <gtest/gtest.h>

#include "Brisol/config/DataAnalyst.h"
#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/SkillMessages.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/WQ_HeroBattleData.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Utilites/net/MsgMgrInstance.h"
#include "Utilites/net/NetworkUtility.h"
#include "support/ClientFixture.h"
#include "support/TableText.h"
#include "support/TestPlayer.h"

namespace {

/// Heroes as the game server reports them.
class HeroesTest : public ClientFixture {
protected:
    void SetUp() override {
        ClientFixture::SetUp();
        // The switch comes before the clearing, so that each test begins in the game state with no
        // heroes.
        GameMain::GetInstance()->SwitchGameState(eGameState::eGame);
        m_heroes.ClearAll();
    }
    void TearDown() override {
        m_heroes.ClearAll();
        ClientFixture::TearDown();
    }
    template <typename T>
    static void Receive(const T& message) {
        NetworkUtility::ProcessMsg(WriteMessage(message));
    }

    GameHeroMgr& m_heroes = *GameHeroMgr::GetInstance();
    TestPlayer m_player;
};

TEST_F(HeroesTest, ARosterReportedTwiceKeepsHeroesAndSquad) {
    Msg_S_C_Ack_Tovu_HeroData all;
    all.lstHeroData[0] = {.bMain = true, .ustHeroCsvID = 1, .nOnlyHeroID = 11, .nLevel = 3};
    all.lstHeroData[2] = {.ustHeroCsvID = 2, .nOnlyHeroID = 12, .nLevel = 5};  // an empty record before it
    Receive(all);
    // The position in this list is the place in the squad: hero 12 stands in place 0 and hero 11
    // in place 2, which leaves 1 as the first empty one.
    Receive(Msg_S_C_Ack_Tovu_HeroData_Battle{.nOnlyHeroID = {12, 0, 11, 0, 0}});
    ASSERT_EQ(m_heroes.GetHeroListCount(), 2);
    const CHero* hero = m_heroes.FindHero(12);
    EXPECT_TRUE(hero->IsState(eHeroState::eHS_Fight));

    // The first counter of the message belongs to item 5700, as the check below shows.
    Receive(MSG_S_C_Tell_Tovu_Single_Hero_ItemUseInfo{.lnHeroOnlyID = 12, .HeroItemUseInfo = {{7}}});
    all.lstHeroData[2].nLevel = 6;
    Receive(all);
    // The same object must be updated in place. A second report may not replace it, or pointers
    // held elsewhere would dangle and the use counts, which the roster doesn't carry, would be
    // lost.
    EXPECT_EQ(m_heroes.FindHero(12), hero);
    EXPECT_EQ(hero->GetLevel(), 6);
    EXPECT_EQ(hero->m_HeroItemUseInfo.GetDanYaoUseCount(5700), 7);
    EXPECT_EQ(WQ_HeroBattleData::GetInstance()->GetFightHeroCount(), 2);
    EXPECT_EQ(WQ_HeroBattleData::GetInstance()->GetEmptyIndex(), 1);

    std::swap(all.lstHeroData[0], all.lstHeroData[2]);
    Receive(all);
    EXPECT_EQ(m_heroes.GetHeroList().front(), hero);  // in the server's order

    // After the swap hero 12 is in record 0, so emptying that record drops it from the roster. It
    // has to leave the squad too, where only the main hero remains.
    all.lstHeroData[0] = {};
    Receive(all);
    EXPECT_EQ(m_heroes.FindHero(12), nullptr);
    EXPECT_EQ(m_heroes.GetBattleHeroes(), std::vector{m_heroes.GetMainHero()});
}

TEST_F(HeroesTest, WhatHasRisenIsTold) {
    m_heroes.UpdataHero({.nOnlyHeroID = 11, .nLevel = 10, .bBattle = 1});
    // Level and attack rise, and so do quality and health, but only two tips may come of it.
    TOVUHeroInfo better{.nOnlyHeroID = 11, .nLevel = 11, .nQuality = 2, .bBattle = 1};
    better.m_FightLV2.sAttack.nbase = 1000;
    better.ustHealthState = 100;
    Receive(Msg_S_C_Ack_Tovu_HeroData_Single{better});
    EXPECT_EQ(Tips().size(), 2u);  // the level, and the power of a hero of the squad
    // Level 50 is no rise here, because there is no earlier record of hero 12 to compare with.
    Receive(Msg_S_C_Ack_Tovu_HeroData_Single{TOVUHeroInfo{.nOnlyHeroID = 12, .nLevel = 50}});
    EXPECT_EQ(Tips().size(), 0u);  // a new hero
}

TEST_F(HeroesTest, TheLevelOfTheMainHeroIsReported) {
    std::vector<std::string> heard;
    // The listener joins the event's name and its LV attribute, so one string checks both.
    DataAnalyst::GAOnGameEventAttribute.SetCallBack(
        [&heard](const std::string& event, const std::map<std::string, std::string>& attributes) {
            heard.push_back(event + attributes.at("LV"));
        });
    TOVUHeroInfo main{.bMain = true, .nOnlyHeroID = 11, .nLevel = 10};
    m_heroes.UpdataHero(main);
    m_heroes.UpdataHero({.nOnlyHeroID = 12, .nLevel = 10});
    // Neither the rise of another hero nor the main hero's unchanged level may be reported; only
    // the step from 10 to 11 is.
    Receive(Msg_S_C_Ack_Tovu_HeroData_Single{TOVUHeroInfo{.nOnlyHeroID = 12, .nLevel = 50}});
    Receive(Msg_S_C_Ack_Tovu_HeroData_Single{main});
    main.nLevel = 11;
    Receive(Msg_S_C_Ack_Tovu_HeroData_Single{main});
    // The listener refers to a local variable, so it must be removed before the test returns.
    DataAnalyst::GAOnGameEventAttribute.SetCallBack(nullptr);
    EXPECT_EQ(heard, std::vector<std::string>{"PlayerLv11"});
}

TEST_F(HeroesTest, ADismissedHeroLeavesTheSquad) {
    m_heroes.UpdataHero({.nOnlyHeroID = 11});
    m_heroes.UpDataHeroBattle({11, 0, 0, 0, 0});
    // A refusal brings a tip and leaves the hero in the roster; only e_Succeed removes it.
    Receive(Msg_S_C_Ack_Tovu_Dissolve_Hero{Msg_S_C_Ack_Tovu_Dissolve_Hero::e_HasEquipItem, 11});
    EXPECT_EQ(Tips().size(), 1u);
    EXPECT_EQ(m_heroes.GetHeroListCount(), 1);
    Receive(Msg_S_C_Ack_Tovu_Dissolve_Hero{Msg_S_C_Ack_Tovu_Dissolve_Hero::e_Succeed, 11});
    EXPECT_EQ(m_heroes.GetHeroListCount(), 0);
    // Its place in the squad must be freed as well, without a new squad message from the server.
    EXPECT_EQ(WQ_HeroBattleData::GetInstance()->GetFightHeroCount(), 0);
}

TEST_F(HeroesTest, TheAlternatePresentationShowsAMonsterInstead) {
    // With this one row in the table, a draw can only give the wolf.
    FillTable<CMonsterTable>("2001,wolf");
    const std::int32_t wolf = CMonsterTable::Instance()->Find(2001)->m_nResID;
    m_heroes.UpdataHero({.ustHeroCsvID = 2, .nOnlyHeroID = 11});
    const CHero& hero = *m_heroes.FindHero(11);
    LogicCommon::m_bQuarn = true;
    const std::int32_t first = hero.GetPhotoResID();  // 6, or what an earlier test has drawn
    LogicCommon::m_bQuarn = false;
    // A draw counts only while the flag is on, so the picture drawn before is still there when the
    // flag returns.
    CHero::RandMainHeroID();  // changes nothing yet
    EXPECT_EQ(hero.GetPhotoResID(), hero.GetResID());
    LogicCommon::m_bQuarn = true;
    EXPECT_EQ(hero.GetPhotoResID(), first);
    CHero::RandMainHeroID();
    EXPECT_EQ(hero.GetPhotoResID(), wolf);
    // The flag is static and would otherwise carry over into later tests.
    LogicCommon::m_bQuarn = false;
}

}  // namespace

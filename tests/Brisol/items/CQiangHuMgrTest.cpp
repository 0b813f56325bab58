/*
 * Tests the strengthening of equipment positions and the raising of stars, from the window's
 * buttons down to the tables behind them. One test clicks through the upgrade window and waits for
 * the server's answers; the others set level, money or table entries directly and ask the managers
 * what is possible. Both managers are reached through Instance(), so what a test sets there stays
 * in the shared object.
 */
#include "Brisol/items/CQiangHuMgr.h"

#include <gtest/gtest.h>

#include "Brisol/config/QiangHuaConfig.h"
#include "Brisol/items/EquipmentFixture.h"
#include "Brisol/items/WQ_Common_EquipUpgradeLogic.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"

namespace {

using enum eEquipChance;

class CQiangHuMgrTest : public EquipmentFixture {
protected:
    const char* Account() const override { return "zongshi"; }  // of level 45
    static void SetLevel(std::int32_t level) { GameMain::m_GameMainPlayer->UpdateData(TYPE_LEVEL, level); }
    static void SetMoney(std::int64_t money) { GameMain::m_GameMainPlayer->UpdateData(TYPE_MONEY, money); }
};

TEST_F(CQiangHuMgrTest, PositionsAreStrengthenedForMoney) {
    const CHero& hero = *GameHeroMgr::GetInstance()->GetMainHero();
    const SCharItem* sword = hero.GetHeroEquipByPart(enumTovu_Equip::eWeaponPart);
    WQ_Common_EquipUpgradeLogic::GetInstance()->ShowEquipUpgrade(sword->itembaseinfo.nOnlyInt, hero.OnlyID());
    const int attack = Attack();
    const std::int64_t money = GameMain::m_GameMainPlayer->GetData(TYPE_MONEY);
    EXPECT_EQ(TextOf("WQ_Common_EquipUpgrade/Label_QiangHua"), "0级");
    Click("WQ_Common_EquipUpgrade/Button_QiangHua");
    Settle();
    EXPECT_EQ(TextOf("WQ_Common_EquipUpgrade/Label_QiangHua"), "1级 攻击+1");
    EXPECT_EQ(GameMain::m_GameMainPlayer->GetData(TYPE_MONEY), money - 200);
    // Only a lower bound: the total may grow by more than the one point the label names.
    EXPECT_GE(Attack(), attack + 1);

    Server([](Player& player) { player.Give(1, 1'000'000, false); });
    Click("WQ_Common_EquipUpgrade/Button_QiangHuaMax");
    // From level 1 to 90 makes 89 steps. The button only asks; the strengthening follows after
    // Yes.
    EXPECT_NE(Message().find("强化89级"), std::string::npos);
    Click("MessageBox/Button_Yes");
    Settle();
    EXPECT_EQ(TextOf("WQ_Common_EquipUpgrade/Label_QiangHua"), "90级 攻击+90");
    EXPECT_EQ(TextOf("WQ_Common_EquipUpgrade/Label_GemGreatMaster"),
              "强化90/160级，宝石0/30阶，满了另有加成");
    EXPECT_EQ(CQiangHuMgr::Instance()->QHGreatMster().m_ustCurGreatLev, 1);
    // At player level 45 the position can go no further than 90, so it is the level that stops it
    // and not money.
    EXPECT_EQ(CQiangHuMgr::Instance()->CheckXPosition(0), Level);
}

TEST_F(CQiangHuMgrTest, TellsWhichPiecesCanBeStrengthened) {
    CQiangHuMgr& manager = *CQiangHuMgr::Instance();
    SQiangHuInfo info;
    info.m_sQHValue[0].m_ustQHLev = 99;
    info.m_sQHValue[1].m_ustQHLev = 100;
    manager.QiangHuInfo(info);
    SetLevel(1);
    EXPECT_EQ(manager.GetNowCanQHList().front().chance, Closed);
    SetLevel(40);
    // One short of the 200 that the first step costs.
    SetMoney(199);
    EXPECT_EQ(manager.GetNowCanQHList().back().chance, Money);
    SetMoney(1'000'000);
    // What is possible comes first: positions 2 to 7 fill entries 0 to 5. Position 0 at 99 is too
    // far ahead of player level 40, and position 1 at 100 has no further step, as the table ends
    // there.
    const EquipPositionChances now = manager.GetNowCanQHList();
    ASSERT_EQ(now.size(), 8u);
    EXPECT_EQ(now[0].position, 2);
    EXPECT_EQ(now[5].chance, Possible);
    EXPECT_EQ(now[6].chance, Level);
    EXPECT_EQ(now[7].chance, None);
    EXPECT_FALSE(CQiangHuMgr::GetQHCfg(0));
    EXPECT_FALSE(CQiangHuMgr::GetQHCfg(101));
    EXPECT_EQ(CQiangHuMgr::GetQHNeedMoney(3), 260u);
    EXPECT_EQ(CQiangHuMgr::GetQHCfgPrt(2, 3, 5)->m_unPrtValue, 18u);
    EXPECT_FALSE(CQiangHuMgr::GetQHCfgPrt(10, 3, 4));
}

TEST(CQiangHuMgr, ReadsWhatALevelGives) {
    CQiangHuMgr::Cfg cfg;
    // The bar at the end is allowed. The second entry lands in m_sParts[1], under the position
    // passed last, here 4.
    EXPECT_TRUE(CQiangHuMgr::AnalysisPrtTypeAnValue("Att+10|HP+200|", cfg, 4));
    EXPECT_EQ(cfg.m_sParts[1][4].m_unPrtValue, 200u);
    EXPECT_EQ(cfg.m_sParts[1][4].m_emPrtType, emPrtType_HP);
    // An unknown name, a value that is no number and ten entries at once are each refused; so is
    // position 8 below, as positions run from 0 to 7.
    for (const char* bad : {"Luck+1", "Att+x", "Att+1|Att+1|Att+1|Att+1|Att+1|Att+1|Att+1|Att+1|Att+1|Att+1"})
        EXPECT_FALSE(CQiangHuMgr::AnalysisPrtTypeAnValue(bad, cfg, 0)) << bad;
    EXPECT_FALSE(CQiangHuMgr::AnalysisPrtTypeAnValue("Att+1", cfg, 8));
}

TEST_F(CQiangHuMgrTest, StarsTakeMaterials) {
    CShengXingMgr& manager = *CShengXingMgr::Instance();
    // A reference into the manager's own table, so the changes below decide its answers: without a
    // price the lack of money is gone, and a material the player doesn't have then turns Possible
    // into Material.
    CShengXingMgr::Cfg& first = *manager.GetSXCfgByLev(1);
    SetLevel(60);
    EXPECT_EQ(manager.GetNowCanSXList({}).front().chance, Money);
    first.m_unConsumeMoney = 0;
    EXPECT_EQ(manager.CheckCanSX(0), Possible);
    first.m_sMaterial[0] = {65000, 1};
    EXPECT_EQ(manager.CheckCanSX(0), Material);
    EXPECT_EQ(manager.CheckCanSX(20), None);
}

}  // namespace

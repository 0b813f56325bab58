#include "Brisol/items/CQiangHuMgr.h"

#include <gtest/gtest.h>

#include "Brisol/config/QiangHuaConfig.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "support/GameFixture.h"

namespace {

using enum eEquipChance;

class CQiangHuMgrTest : public GameFixture {
protected:
    static void SetLevel(std::int32_t level) { GameMain::m_GameMainPlayer->UpdateData(TYPE_LEVEL, level); }
};

TEST_F(CQiangHuMgrTest, TellsWhichPiecesCanBeStrengthened) {
    CQiangHuMgr& manager = *CQiangHuMgr::Instance();
    SQiangHuInfo info;
    info.m_sQHValue[0].m_ustQHLev = 99;
    info.m_sQHValue[1].m_ustQHLev = 100;
    SetLevel(1);
    EXPECT_EQ(manager.GetNowCanQHList(info).front().chance, Closed);
    SetLevel(40);
    EXPECT_EQ(manager.GetNowCanQHList(info).back().chance, Money);  // nobody has told what it costs
    manager.GetQHCfg(1)->m_unConsumeMoney = manager.GetQHCfg(100)->m_unConsumeMoney = 0;
    const EquipPositionChances now = manager.GetNowCanQHList(info);
    ASSERT_EQ(now.size(), 8u);
    EXPECT_EQ(now[0].position, 2);
    EXPECT_EQ(now[5].chance, Possible);
    EXPECT_EQ(now[6].chance, Level);
    EXPECT_EQ(now[7].chance, None);
    EXPECT_EQ(manager.GetQHCfg(0), nullptr);
    EXPECT_EQ(manager.GetQHCfg(101), nullptr);
}

TEST_F(CQiangHuMgrTest, ReadsWhatALevelGives) {
    CQiangHuMgr& manager = *CQiangHuMgr::Instance();
    CQiangHuMgr::Cfg& cfg = *manager.GetQHCfg(3);
    EXPECT_TRUE(CQiangHuMgr::AnalysisPrtTypeAnValue("Att+10|HP+200|", cfg, 4));
    EXPECT_EQ(manager.GetQHCfgPrt(2, 3, 4)->m_unPrtValue, 200u);
    EXPECT_EQ(manager.GetQHCfgPrt(2, 3, 4)->m_emPrtType, emPrtType_HP);
    EXPECT_EQ(manager.GetQHCfgPrt(10, 3, 4), nullptr);
    for (const char* bad : {"Luck+1", "Att+x", "Att+1|Att+1|Att+1|Att+1|Att+1|Att+1|Att+1|Att+1|Att+1|Att+1"})
        EXPECT_FALSE(CQiangHuMgr::AnalysisPrtTypeAnValue(bad, cfg, 0)) << bad;
    EXPECT_FALSE(CQiangHuMgr::AnalysisPrtTypeAnValue("Att+1", cfg, 8));
}

TEST_F(CQiangHuMgrTest, StarsTakeMaterials) {
    CShengXingMgr& manager = *CShengXingMgr::Instance();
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

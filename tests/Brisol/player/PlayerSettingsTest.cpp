// Settings whose answers depend on the local player.
#include <gtest/gtest.h>

#include "Brisol/config/CAcrossMapFindConfig.h"
#include "Brisol/config/CSkillConfig.h"
#include "Brisol/config/Cfg_Data.h"
#include "platform/Log.h"
#include "support/TestPlayer.h"

namespace {
// Puts a player on map 2 for each test, because the answers depend on him; m_log catches errors
// that LoadXML would write.
class PlayerSettings : public testing::Test {
protected:
    PlayerSettings() { m_player.SetMapID(2); }

    TestPlayer m_player;
    LogCapture m_log;
};
}  // namespace

TEST_F(PlayerSettings, ABeginnersPracticeIsShort) {
    const Cfg_Data cfg;
    EXPECT_EQ(cfg.GetHeroPracticeTime(), 3600);
    // Quest variable 3124 at 3 cuts the time from 3600 to 10. Without a player there is no
    // variable to ask, so the long time must come back.
    m_player.SetQuest(3124, 3);
    EXPECT_EQ(cfg.GetHeroPracticeTime(), 10);
    GameMain::m_GameMainPlayer = nullptr;
    EXPECT_EQ(cfg.GetHeroPracticeTime(), 3600);
}

TEST_F(PlayerSettings, MapsThatTheAutomaticWalkReaches) {
    CAcrossMapFindConfig config;
    config.LoadXML(
        R"(<a><Map mapid="2" FatherMap="1"><MapConveyPos posx="1.5" posy="2" targetMapID="5" special="1"/>
        </Map><Map mapid="3" FatherMap="-1"/></a>)");
    EXPECT_EQ(m_log.Count(LogLevel::Error), 0);
    EXPECT_FALSE(config.CheckTargetMapCanAutoFindPath(2));  // the player is there
    // Map 1 is named only as a father, 5 only as a target, and 3 has an entry of its own; 4
    // appears nowhere in the XML.
    for (int map : {1, 3, 5}) EXPECT_TRUE(config.CheckTargetMapCanAutoFindPath(map)) << map;
    EXPECT_FALSE(config.CheckTargetMapCanAutoFindPath(4));
    EXPECT_TRUE(config.GetAcrossMap(2)->GetTargetMapCfg(5)->bSpecial);
    EXPECT_EQ(config.GetAcrossMap(2)->GetTargetMapCfg(1), nullptr);
    EXPECT_EQ(config.GetAcrossMap(4), nullptr);
}

TEST_F(PlayerSettings, ChainsOfSkills) {
    CSkillConfig config;
    // Nothing is loaded yet, so the lookups must fall back: kNone for a skill, 1 for the unlock
    // level.
    EXPECT_EQ(config.GetCurSkillByIndex(1, 0), CSkillConfig::kNone);
    EXPECT_EQ(config.GetNextSkill(1, 1001, -1), CSkillConfig::kNone);
    EXPECT_EQ(config.GetSkillUnLockLevel(1, 1001), 1);
    EXPECT_TRUE(CSkillConfig::IsLevelUpPandoricaSkill(2348));
    EXPECT_FALSE(CSkillConfig::IsLevelUpPandoricaSkill(2360));

    config.LoadXML(R"(<a><profession index="41"><c maxlevel="30" openlevel="10" list="1001*1002*1003"/>
        <c maxlevel="20" openlevel="15" list="1002*1007"/></profession>
        <profession index="42"><c maxlevel="30" openlevel="1" list="5*6"/></profession></a>)");
    EXPECT_EQ(m_log.Count(LogLevel::Error), 0);
    EXPECT_EQ(config.GetSkillNum(41), 2);
    EXPECT_EQ(config.GetSkillNum(42), 0);  // that is a hero
    EXPECT_EQ(config.GetNextHeroSkill(42, 5, 0), 6);
    EXPECT_EQ(config.GetNextHeroSkill(42, 5, -1), CSkillConfig::kNone);
    EXPECT_EQ(config.GetCurHeroSkillPosIndex(42, 6, 0), 1);
    EXPECT_TRUE(config.IsInitSkill(41, 1001));
    EXPECT_FALSE(config.IsInitSkill(41, 1003));
    EXPECT_TRUE(config.IsLockSkill(41, 1001, 9));
    EXPECT_FALSE(config.IsLockSkill(41, 1001, 10));
    // 1002 stands in both chains of 41. With -1 the first chain answers, 1003; chain 1 gives 1007.
    EXPECT_EQ(config.GetNextSkill(41, 1002, -1), 1003);
    EXPECT_EQ(config.GetNextSkill(41, 1002, 1), 1007);
    EXPECT_EQ(config.GetNextSkill(41, 1003, -1), CSkillConfig::kNone);
    EXPECT_EQ(config.GetSkillMaxLevel(41, 1007, -1), 20);
    EXPECT_EQ(config.GetUnLockSkillIndex(41, 15), 1);

    EXPECT_EQ(config.GetCurSkillByIndex(41, 0), CSkillConfig::kNone);
    m_player.Learn({{1002, 3}});
    EXPECT_EQ(config.GetCurSkillByIndex(41, 0), 1002);
    m_player.Learn({{1001, 10}, {1002, 3}});
    // The learned skill furthest along the chain counts, though 1001 has the higher level.
    EXPECT_EQ(config.GetCurSkillByIndex(41, 0), 1002);
    m_player.Learn({{1003, 4}});
    // Levels run on along the chain: two skills of ten levels stand before 1003, so its level 4
    // becomes 24. Skill 7 isn't in chain 0, and the answer is that chain's maxlevel, 30.
    EXPECT_EQ(config.GetCurSkillLevel(41, 1003, -1), 24);
    EXPECT_EQ(config.GetCurSkillLevel(41, 7, 0), 30);
}

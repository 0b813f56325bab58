/*
 * Checks how server switches written as name and value are taken in, how a local setting decides
 * until a switch arrives, and how random text fills up a given beginning.
 */
#include "Brisol/config/TovuModuleCfgMgr.h"

#include <gtest/gtest.h>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/login/RandomString.h"

TEST(TovuModuleCfgMgr, TakesSwitchesAndNothingElse) {
    TovuModuleCfgMgr switches;
    switches.Analyze("apet_close|1");
    // Malformed texts and an unknown name must leave the 1 received above in force.
    for (const char* text : {"apet_close|abc", "apet_close", "apet_close|0|x", "", "|1", "level_gift|1"})
        switches.Analyze(text);
    EXPECT_TRUE(switches.APet_ForceClose());
    switches.Analyze("APET_CLOSE| 2 ");  // only 1 is on
    EXPECT_FALSE(switches.APet_ForceClose());
    EXPECT_EQ(switches.GetModule_Version(emTovuModuleName::emMCfg_YaBiao_ForceClose),
              TovuModuleCfgMgr::kNotReceived);
}

TEST(TovuModuleCfgMgr, TheSettingsDecideUntilTheServerDoes) {
    TovuModuleCfgMgr switches;
    bool& setting = SystemCommon::Instance()->SignleSkillVersion;
    const bool before = std::exchange(setting, true);
    EXPECT_TRUE(switches.SingleSkillVersion());
    switches.Analyze("skill_version|0");
    EXPECT_FALSE(switches.SingleSkillVersion());
    // -1 hands the decision back to the local setting, which is true here.
    switches.Analyze("skill_version|-1");
    EXPECT_TRUE(switches.SingleSkillVersion());
    // The settings are a singleton that outlives this test, so the old value has to be put back.
    setting = before;
}

TEST(RandomString, FillsUpACustomText) {
    const std::string name = RandomString::GetRandomString(10, RandomString::Digits, "zq");
    EXPECT_EQ(name.size(), 10u);
    // The search starts at 2 to skip the given "zq".
    EXPECT_EQ(name.find_first_not_of("0123456789", 2), std::string::npos);
    // A beginning longer than the requested length is kept whole.
    EXPECT_EQ(RandomString::GetRandomString(2, RandomString::Digits, "long"), "long");
    EXPECT_NE(RandomString::GetRandomString(20, RandomString::LowerCase),
              RandomString::GetRandomString(20, RandomString::LowerCase));
}

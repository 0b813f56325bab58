/*
 * Checks a group of small loaders, the filters for names among them, and the callbacks through
 * which DataAnalyst reports events. The tests give XML to a fresh object and look at the results.
 * Repeated ids, missing attributes and numbers out of range get most of the attention, since the
 * loaders differ in whether they log, skip or replace.
 */
#include <gtest/gtest.h>

#include "Brisol/config/CAchieveConfig.h"
#include "Brisol/config/CMap_Config.h"
#include "Brisol/config/CRechargeGiftConfig.h"
#include "Brisol/config/DataAnalyst.h"
#include "Brisol/config/SceneMonsterCfg.h"
#include "Brisol/config/SystemConfig.h"
#include "Brisol/config/UndueCharConfig.h"
#include "Brisol/config/UndueWordConfig.h"
#include "platform/Log.h"

TEST(NameFilters, Characters) {
    UndueCharConfig filter;
    EXPECT_TRUE(filter.CheckCharInLow("a b", true));  // without a list there is no filter
    filter.LoadXML("<a><word str='#'/><word str=''/><other str='x'/></a>");
    // The empty word in the list must not match, or no name would pass; x passes too, because it
    // stood in an element not called word.
    for (std::string_view good : {"x", "清风", ""}) EXPECT_TRUE(filter.CheckCharInLow(good, true)) << good;
    // Only the hash sign comes from the list. Spaces, the wide one included, quotes and ampersands
    // are refused besides, once a list is loaded.
    for (std::string_view bad : {"a#b", "a b", "清\u3000风", "a\"", "a&b"})
        EXPECT_FALSE(filter.CheckCharInLow(bad, true)) << bad;
    // With false as second argument the check is off and a space passes.
    EXPECT_TRUE(filter.CheckCharInLow("a b", false));
}

TEST(NameFilters, Words) {
    UndueWordConfig filter;
    // This filter refuses such characters even before a list is loaded, unlike the one for single
    // characters.
    for (std::string_view bad : {"a/b", "a:b", "100%", "a\\b", "a b"})
        EXPECT_FALSE(filter.CheckStringInLow(bad, true)) << bad;
    filter.LoadXML("<a><word str='gm'/><word str='官方'/><word str='bad'/></a>");
    // Letter case doesn't matter, and a word counts anywhere in the name.
    EXPECT_FALSE(filter.CheckStringInLow("GM01", true));
    EXPECT_FALSE(filter.CheckStringInLow("小官方", true));
    // The wide space passes here, though the character filter refuses it.
    EXPECT_TRUE(filter.CheckStringInLow("清\u3000风", true));
    EXPECT_EQ(filter.CheckStringInLowMark("Bad Words", '*'), "*** Words");
    // One mark stands for each character and not for each byte: two Chinese characters and two
    // letters make four marks.
    EXPECT_EQ(filter.CheckStringInLowMark("我是官方GM", '*'), "我是****");
}

TEST(SystemConfig, ProfessionsByTheirId) {
    SystemConfig config;
    config.LoadXML(
        "<a><Professions><Profession Id='-1' strIcon='x'/><Profession Id='2' strIcon='a' CName='b'/>"
        "<Profession Id='2' strIcon='c'/></Professions></a>");
    // The first of two professions with Id 2 stays. A negative Id is left out, and an unknown one
    // gives an empty string.
    EXPECT_EQ(config.GetProfessionIcon(2), "a");
    EXPECT_EQ(config.GetProfessionName(2), "b");
    EXPECT_EQ(config.GetProfessionIcon(-1), "");
    EXPECT_EQ(config.GetProfessionIcon(3), "");
}

TEST(CMap_Config, ListsOfNumbers) {
    LogCapture log;
    CMap_Config config;
    config.LoadXML(R"(<a><PartsEquipInfo value="3,5,24"/><liveness reward="10*2001*5|*|20*2002"/>
        <common entercnt="3" entercountid="1" buycountid="2" buygold="5" buymax="1*2|2*4"/>
        <WingsProperty OpenLevel="1" OpenTrainLevel="2" startID="-1"/>
        <recasting lockmuch="0"><pro starlevel="1" color="255,255,0,51"/></recasting>
        <MapScriptFile MapID="7,8"/><MapScriptFile MapID="9"/></a>)");
    EXPECT_EQ(log.Count(LogLevel::Error), 0);
    EXPECT_EQ(config.GetNewParts(5), 1);
    EXPECT_EQ(config.GetNewParts(24), 255);
    EXPECT_EQ(config.GetNewParts(0), 3);
    // Of the three rewards only the first has all its numbers; the others are skipped without an
    // error.
    ASSERT_EQ(config.m_vecLivenessReward.size(), 1u);
    EXPECT_EQ(config.m_vecLivenessReward[0].ustItemID, 2001);
    // Bought entries are added to the 3 free ones: 2*4 gives level 2 four more, so 7, while level
    // 3 has no pair and keeps 3.
    EXPECT_EQ(config.m_TeamEctypeEnterInfo.GetCanEnterCount(2), 7);
    EXPECT_EQ(config.m_TeamEctypeEnterInfo.GetCanEnterCount(3), 3);
    // -1 is kept as an unsigned 16-bit number, which makes it 65535.
    EXPECT_EQ(config.m_nWingsStartID, 65535);
    // The parts are divided by 255, so 51 becomes 0.2. The list starts with the part that Color
    // holds last.
    EXPECT_EQ(config.GetRecastingProStarData(1).dwColorInfo, (Color{1, 0, 0.2f, 1}));
    // A second MapScriptFile replaces the maps of the first instead of adding to them.
    EXPECT_FALSE(config.IsMapScriptFile(7));
    EXPECT_TRUE(config.IsMapScriptFile(9));

    config.LoadXML("<a><PartsEquipInfo value='1,2,3,4,5,6,7,8,9'/></a>");
    EXPECT_EQ(log.Count(LogLevel::Error, "PartsEquipInfo->value"), 1);
}

TEST(CAchieveConfig, LevelsAndItems) {
    LogCapture log;
    CAchieveConfig config;
    config.LoadXML(R"(<a><data><x id="1" count="5" levelinter="10*20" gold="0" money="0" item="501*3"/>
        <y id="2" count="5" levelinter="10" gold="0" money="0" item="501"/>
        <y id="1" count="9" gold="0" money="0"/><y id="3" count="9" gold="0" money="0"/></data></a>)");
    // In 10*20 the second number is the highest level. The 10 of the next quest has no second
    // number, and its highest level stays 0.
    EXPECT_EQ(config.m_mapAchieveList.Get(1).nMaxLevel, 20);
    EXPECT_EQ(config.m_mapAchieveList.Get(1).nItemCnt, 3);
    EXPECT_EQ(config.m_mapAchieveList.Get(2).nMaxLevel, 0);
    // An item without a count isn't taken over, and the id is left at 65535.
    EXPECT_EQ(config.m_mapAchieveList.Get(2).ustItemID, 65535);
    // Ids must be unique across the groups: the 1 in y clashes with the 1 in x. The quest after
    // it, 3, is still read.
    EXPECT_EQ(log.Count(LogLevel::Error, "data->y repeats a quest"), 1);
    EXPECT_TRUE(config.m_mapAchieveList.ContainsKey(3));
}

TEST(CRechargeGiftConfig, NameAndPlaceTellTheLevel) {
    LogCapture log;
    CRechargeGiftConfig config;
    config.LoadXML(
        R"(<a><Gift0 ID="1" varSys="2"><Item ItemName="x" ItemCount="3" ItemQuality="1" ItemIntensifyLevel="0"/>
        </Gift0><note/><Gift2 ID="5" varSys="2"><Item ItemQuality="1" ItemIntensifyLevel="0"/></Gift2></a>)");
    EXPECT_EQ(config.GetRechargeGiftInfoByIndex(0)->vecItemInfo[0].shCount, 3);
    // The item names no profession and gets 42.
    EXPECT_EQ(config.GetRechargeGiftInfoByIndex(0)->vecItemInfo[0].usProfession, 42);
    // The note stands in the second place, so there is no gift for index 1, but it does keep Gift2
    // in the third place, where its name says it belongs.
    EXPECT_EQ(config.GetRechargeGiftInfoByIndex(1), nullptr);
    // An item without ItemCount is dropped with an error, while its gift stays.
    EXPECT_TRUE(config.GetRechargeGiftInfoByIndex(2)->vecItemInfo.empty());
    EXPECT_EQ(log.Count(LogLevel::Error, "Gift2->Item->ItemCount is missing"), 1);

    config.LoadXML(R"(<a><Gift0 ID="1" varSys="2"/><Gift2 ID="5" varSys="2"/></a>)");
    EXPECT_NE(config.GetRechargeGiftInfoByIndex(0), nullptr);
    // Without the note, Gift2 comes second. Name and place disagree, so it isn't taken.
    EXPECT_EQ(config.GetRechargeGiftInfoByIndex(2), nullptr);
}

TEST(SceneMonsterCfg, TheFileNameTellsTheMap) {
    LogCapture log;
    // The scene number fills the upper 16 bits and the number after M the lower ones: 12 * 65536 +
    // 3 = 786435. Without an M part the lower half is 0.
    EXPECT_EQ(SceneMonsterCfg::GetMapID_ParsePath("a/Scene-12.M3.monstercfg.xml"), 786435u);
    EXPECT_EQ(SceneMonsterCfg::GetMapID_ParsePath("scene-7.monstercfg.xml"), 7u << 16);
    EXPECT_EQ(log.Count(LogLevel::Error), 0);
    // A name without a scene number gives 0 and one error.
    EXPECT_EQ(SceneMonsterCfg::GetMapID_ParsePath("a/.monstercfg.xml"), 0u);
    EXPECT_EQ(log.Count(LogLevel::Error), 1);

    SceneMonsterCfg config;
    constexpr std::string_view kText =
        R"(<a><Monster><MonsterGroup><m Index="2001" X="1.5" Y="2" Dir="90"/></MonsterGroup></Monster>
        <Zone><ZoneInfo Name="4" Left="10" Right="30" Top="5" Bottom="9" CanPK="True" MapGuildCanPK="true"/></Zone></a>)";
    config.LoadXML(kText, "Scene-255.monstercfg.xml");
    // Scene 255 isn't stored, although the same text is accepted for scene 7.
    EXPECT_EQ(config.GetElement(255u << 16), nullptr);
    config.LoadXML(kText, "Scene-7.monstercfg.xml");
    // Reading the same map twice must not double its monsters; the size stays 1.
    config.LoadXML(kText, "Scene-7.monstercfg.xml");
    ASSERT_TRUE(config.GetElement(7u << 16));
    EXPECT_EQ(config.GetElement(7u << 16)->size(), 1u);
    const CClientZoneInfo& zone = config.GetElementZoneInfo(7u << 16)->at(0);
    // The file has edges and Rect has a corner and a size: 30 - 10 = 20 wide and 9 - 5 = 4 high.
    EXPECT_EQ(zone.m_rect, (Rect{10, 5, 20, 4}));
    EXPECT_TRUE(zone.CanPK);
    // Letter case counts here: true in small letters isn't read as True.
    EXPECT_FALSE(zone.MapGuildCanPK);
    EXPECT_FALSE(config.AddElement(8, {}));
}

TEST(DataAnalyst, ReportsGoToWhoTakesThem) {
    // Calling it with no callback set does nothing.
    DataAnalyst::GAProfileSignIn("user", "channel");  // nobody does
    std::string heard;
    DataAnalyst::GAProfileSignIn.SetCallBack(
        [&heard](const std::string& user, const std::string& channel) { heard += user + '/' + channel; });
    DataAnalyst::GAProfileSignIn("user", "channel");
    // The callback holds a reference to the local string and GAProfileSignIn outlives this test,
    // so it must be taken out before the string is gone. The report after this isn't heard.
    DataAnalyst::GAProfileSignIn.SetCallBack(nullptr);
    DataAnalyst::GAProfileSignIn("user", "channel");
    EXPECT_EQ(heard, "user/channel");
    EXPECT_EQ(DataAnalyst::GetEventName(DataAnalyst::eEvent::e_PaySucced), "BuySucceed");
}

/*
 * Checks three loaders of equipment settings by giving them small XML texts and looking up the
 * results, with LogCapture holding the errors. Two helpers build the rows and sections that the
 * QiangHua and XiangQian texts share. The loaders don't treat bad input alike: one drops a tier
 * with an unreadable list, another keeps it, and numbers too large are cut down in one place and
 * refused in another.
 */
#include <gtest/gtest.h>

#include "Brisol/config/IntensifyInfoConfig.h"
#include "Brisol/config/QiangHuaConfig.h"
#include "Brisol/config/XiangQianConfig.h"
#include "platform/Log.h"

namespace {
// Writes one great master tier in which just the attack list varies. The other lists are always
// 1|2|3, so a test can spoil the attack and still see whether the rest of the tier was read.
std::string Tier(std::string_view tag, int level, std::string_view attack) {
    return "<" + std::string(tag) + " Lev='" + std::to_string(level) +
           "' NeedQHTotalLev='5' NeedGemTotalLev='5' PrtAtt='" + std::string(attack) +
           "' PrtHP='1|2|3' PrtPhyDef='1|2|3' PrtMagDef='1|2|3'/>";
}
// Wraps rows in a section below Cfg, the layout that QiangHuaConfig and XiangQianConfig read.
// IntensifyInfoConfig has its sections straight below the root and gets its own text.
std::string InCfg(std::string_view section, std::string_view rows) {
    const std::string tag(section);
    return "<a><Cfg><" + tag + ">" + std::string(rows) + "</" + tag + "></Cfg></a>";
}
}  // namespace

TEST(QiangHuaConfig, GreatMasters) {
    LogCapture log;
    QiangHuaConfig config;
    config.LoadXML(InCfg("QianHuaGreatMaster", Tier("QHGreatMaster", 1, "10|20|30") +
                                                   Tier("QHGreatMaster", 1, "1|1|1") +
                                                   Tier("QHGreatMaster", 2, "1|1|1")));
    EXPECT_EQ(log.Count(LogLevel::Error, "readion QiangHu.xml error! [GreatMaster Lev(1) is Repeat.]"), 1);
    // The profession picks the place in the list, counted from 1: in 10|20|30, profession 3 gets
    // 30. The repeated tier with 1|1|1 hasn't replaced the first.
    EXPECT_EQ(config.GetQHGreatMasterValue(3, 1)->m_unPrtAtt, 30u);
    EXPECT_EQ(config.GetQHGreatMasterValue(1, 1)->m_unPrtHP, 1u);
    // Three numbers serve professions 1 to 3, so 0 and 4 have no value and give null, which a
    // caller must check for.
    for (std::uint16_t profession : {0, 4}) EXPECT_EQ(config.GetQHGreatMasterValue(profession, 1), nullptr);
    // The tier after the repeated one is still read.
    EXPECT_NE(config.GetQHGreatMasterCfg(2), nullptr);

    // A list needs exactly three numbers. Too few, too many or an unreadable one logs an error and
    // drops the whole tier; null also shows that the level 1 of the load before is gone.
    for (std::string_view bad : {"10|20", "10|20|30|40", "10|20|x"}) {
        config.LoadXML(InCfg("QianHuaGreatMaster", Tier("QHGreatMaster", 1, bad)));
        EXPECT_EQ(
            log.Count(LogLevel::Error, "[QHGreatMaster->PrtAtt(" + std::string(bad) + ") Analysis fail.]"),
            1);
        EXPECT_EQ(config.GetQHGreatMasterCfg(1), nullptr);
    }
}

TEST(IntensifyInfoConfig, SuitsAndBonus) {
    LogCapture log;
    IntensifyInfoConfig config;
    config.LoadXML(R"(<a><IntensifyInfo><SinglePerfectEnchaseAddPro value="150"/><transfer>
        <level lowtohigh="65535" hightolow="0" same="0" levelrange="70000" open="1"/></transfer></IntensifyInfo>
        <equipsuit><addpro index="1" partnum="2"/><addpro index="2" partnum="4"/><addpro index="3" partnum="6"/></equipsuit>
        <help><transfer str="how"/></help></a>)");
    EXPECT_EQ(log.Count(LogLevel::Error), 0);
    // 150 is limited to 100.
    EXPECT_EQ(config.m_nSinglePerfectEnchaseAddPro, 100);
    // These numbers are cut to 16 bits without an error: 65535 becomes -1 as a signed value, and
    // 70000 - 65536 leaves 4464.
    EXPECT_EQ(config.m_stLowToHigh, -1);
    EXPECT_EQ(config.m_nLevelRange, 4464);
    EXPECT_EQ(config.GetNeedPartCnt(2), 4);
    EXPECT_EQ(config.GetNeedPartCnt(0), 0);
    // Counts the steps whose partnum is reached: 5 parts reach 2 and 4 but not 6, which makes two,
    // and the sixth part makes three.
    EXPECT_EQ(config.GetAddProCnt(5), 2);
    EXPECT_EQ(config.GetAddProCnt(6), 3);
    // The transfer text is found under 3; a number without a text gives an empty string and not an
    // error.
    EXPECT_EQ(config.GetIntensifyHelpInfo(3), "how");
    EXPECT_EQ(config.GetIntensifyHelpInfo(10), "");
}

TEST(XiangQianConfig, GemsByItem) {
    LogCapture log;
    XiangQianConfig config;
    config.LoadXML(InCfg("Gem",
                         "<GemCfg XGemTypeID='1' GemItemIDStart='3000' GemTypeDesc='a'/>"
                         "<GemCfg XGemTypeID='2' GemItemIDStart='3005' GemTypeDesc='b'/>"));
    EXPECT_EQ(log.Count(LogLevel::Error), 0);
    // A gem type covers ten item ids from its start: 3000 to 3009 and 3005 to 3014. The two
    // overlap, and 3009 goes to the type that stands first, while 3010 belongs to the second
    // alone.
    EXPECT_EQ(config.GetGemCfgByItemID(2999), nullptr);
    EXPECT_EQ(config.GetGemCfgByItemID(3009)->m_strGemType, "a");
    EXPECT_EQ(config.GetGemCfgByItemID(3010)->m_strGemType, "b");
    EXPECT_EQ(config.GetGemCfgByItemID(3015), nullptr);
    EXPECT_EQ(config.GetGemCfgByItemID(65535), nullptr);
    EXPECT_EQ(config.GetGemCfgByGemType(0), nullptr);
    // The text has no holes, yet this one exists with an open level of 99. Holes run from 0 to 4
    // and positions from 0 to 15, and past those ends the lookups give null.
    EXPECT_EQ(config.GetHoleCfg(15, 4)->m_byOpenLevel, 99);
    EXPECT_EQ(config.GetHoleCfg(15, 5), nullptr);
    EXPECT_EQ(config.GetXPosition(16), nullptr);
    // The gem levels 1 to 10 are there as well without being in the file.
    EXPECT_NE(config.GetGemLevelCfg(10), nullptr);
    for (int level : {-1, 0, 11}) EXPECT_EQ(config.GetGemLevelCfg(level), nullptr) << level;

    config.LoadXML(
        "<a><Cfg><Gem><GemCfg XGemTypeID='1' GemItemIDStart='3000'/></Gem>"
        "<Gem><GemCfg XGemTypeID='2' GemItemIDStart='3005'/></Gem>"
        "<XQPosition><XPos Posit='3'><HoleCfg HoleIndex='2' OpenLev='5' XGemTypeID='1'/></XPos></XQPosition>"
        "</Cfg></a>");
    EXPECT_EQ(config.GetGemCfgByGemType(1), nullptr);  // the second list takes the place of the first
    EXPECT_NE(config.GetGemCfgByGemType(2), nullptr);
    EXPECT_EQ(config.GetXPosition(3)->m_emPosition, emXiangQian_Member::emXQMbr_Glove);
    EXPECT_EQ(config.GetHoleCfg(3, 2)->m_byHoleLevel, 2);
}

TEST(XiangQianConfig, NumbersOutOfRangeEndTheReading) {
    // Each row breaks one rule, and the error names the value with its allowed range. The last
    // case has numbers in range but uses a gem type twice.
    const struct {
        std::string_view section, row, error;
    } kCases[] = {
        {"GemLevel", "<GemL Lev='11'/>", "[GemLevel->GemL->GemLev = 11  (Correct Range : 1 to 10)]"},
        {"Gem", "<GemCfg XGemTypeID='0'/>", "[Gem->GemCfg->XGemTypeID = 0  (Correct Range : 1 to 255)]"},
        {"XQPosition", "<XPos Posit='16'/>", "[XQPosition->XPos->Posit = 16 (Correct Range : 0 to 15)]"},
        {"XQPosition", "<XPos Posit='1'><HoleCfg HoleIndex='5'/></XPos>",
         "HoleIndex = 5 (Correct Range : 0 to 4)]"},
        {"COFGem", "<COFItem GemItemID='65535'/>", "GemItemID = 65535 (Correct Range : 0 to 65534)]"},
        {"COFGem", "<COFItem GemItemID='1' GemType='1' GemLev='0'/>",
         "GemLev = 0 (Correct Range : 1 to 10)]"},
        {"Gem", "<GemCfg XGemTypeID='1' GemItemIDStart='1'/><GemCfg XGemTypeID='1' GemItemIDStart='1'/>",
         "[Gem->GemCfg->XGemTypeID = 1 is repate.]"},
    };
    for (const auto& [section, row, error] : kCases) {
        // A fresh log and config for each case keep the errors apart.
        LogCapture log;
        XiangQianConfig config;
        config.LoadXML(InCfg(section, row));
        EXPECT_EQ(log.Count(LogLevel::Error, error), 1) << error;
        // Exactly one error in all: the reading stops at the first bad value and doesn't report
        // others.
        EXPECT_EQ(log.Count(LogLevel::Error), 1) << error;
    }
}

TEST(XiangQianConfig, AGreatMasterIsKeptInSpiteOfABadValue) {
    LogCapture log;
    XiangQianConfig config;
    // The first tier has an attack list one number short. It stays under level 1 all the same, so
    // the tier with 7|7|7 counts as a repeat and is dropped.
    config.LoadXML(InCfg("GemGreatMaster", Tier("GemGMaster", 1, "1|2") + Tier("GemGMaster", 1, "7|7|7") +
                                               Tier("GemGMaster", 2, "4|5|6")));
    EXPECT_EQ(log.Count(LogLevel::Error, "GemGMaster->PrtAtt(1|2) Analysis fail.]"), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "GemGMaster->Lev(1) is Repeat.]"), 1);
    // The unreadable attack is 0 while the health of the same tier was read as usual.
    // QiangHuaConfig would have dropped such a tier.
    EXPECT_EQ(config.GetXQGreatMasterValue(1, 1)->m_unPrtAtt, 0u);
    EXPECT_EQ(config.GetXQGreatMasterValue(1, 1)->m_unPrtHP, 1u);
    EXPECT_EQ(config.GetXQGreatMasterValue(2, 2)->m_unPrtAtt, 5u);
}

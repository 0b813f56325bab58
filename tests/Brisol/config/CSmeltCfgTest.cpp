/*
 * Loads short XML texts into a CSmeltCfg and checks the values read, with LogCapture counting the
 * errors logged meanwhile.
 */
#include "Brisol/config/CSmeltCfg.h"

#include <gtest/gtest.h>

#include "platform/Log.h"

TEST(CSmeltCfg, ReadsItsFile) {
    LogCapture log;
    CSmeltCfg smelt;
    // The section named other is passed over without an error, and numbers may carry spaces or a
    // plus sign.
    smelt.LoadXML(R"(<cfg>
        <count><smelt id="11"/><forge refid="12" normalid="13" godid="14"/></count>
        <other/>
        <smelt><alert quality=" 4 " openlev="+20"/><equip quality="3" point="30"/></smelt>
    </cfg>)");
    EXPECT_EQ(log.Count(LogLevel::Error), 0);
    EXPECT_EQ(smelt.m_nTaskID_SmeltCnt, 11);
    EXPECT_EQ(smelt.m_nTaskID_ForgeGodCnt, 14);
    EXPECT_EQ(smelt.m_nSmelt_AlertQuality, 4);
    EXPECT_EQ(smelt.m_nSmelt_OpenLev, 20);
    EXPECT_EQ(smelt.GetEquipSmeltPoint(3), 30);
    // A quality without a row costs 0 points.
    EXPECT_EQ(smelt.GetEquipSmeltPoint(4), 0);
}

TEST(CSmeltCfg, ARepeatedQualityCostsItsOwnRow) {
    LogCapture log;
    CSmeltCfg smelt;
    smelt.LoadXML(R"(<cfg>
        <smelt><equip quality="3" point="30"/><equip quality="3" point="40"/></smelt>
        <count><smelt id="11"/></count>
    </cfg>)");
    EXPECT_EQ(log.Count(LogLevel::Error, "readin Smelt.xml error! smelt->equip repeats quality 3"), 1);
    // The first row wins, 30 and not 40, and the error doesn't end the reading: the count section
    // after it still arrives.
    EXPECT_EQ(smelt.GetEquipSmeltPoint(3), 30);
    EXPECT_EQ(smelt.m_nTaskID_SmeltCnt, 11);
}

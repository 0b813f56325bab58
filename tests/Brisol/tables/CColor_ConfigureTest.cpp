/*
 * Loads colours from XML, first from a text with odd entries and then from the real settings file,
 * and checks the number, the Color and the text tag made from each. An id without an entry gets
 * white in all three forms.
 */
#include "Brisol/tables/CColor_Configure.h"

#include <gtest/gtest.h>

#include "platform/Log.h"
#include "platform/io/Files.h"

TEST(CColor_Configure, GivesEachColourInThreeForms) {
    using enum ColorConfigure;
    LogCapture log;
    CColor_Configure colors;
    colors.LoadXML(R"(<any>
        <configure id="15" color="255,255,0,0"/><other id="16" color="1"/>
        <configure id="15" color="255,0,255,0"/><configure id="17" color="0, 18, 52 ,86,9"/>
        <configure id="300" color="0,0,0,1"/><configure id="18" color="255,0,0"/><configure id="20" color="255,0,0,9"/>
    </any>)");
    // The parts are alpha, red, green and blue, and the number leaves alpha out: "255,255,0,0"
    // gives 0xFF0000. The second entry with id 15 is dropped with a warning.
    EXPECT_EQ(colors.getColor(CC_Meet_Color), 0xFF0000u);
    EXPECT_EQ(colors.getColorex(CC_Meet_Color), (Color{1, 0, 0, 1}));
    EXPECT_EQ(colors.getColorString(CC_Meet_Color), "[FF0000]");
    // Spaces and a fifth part do no harm: 18, 52 and 86 are 0x12, 0x34 and 0x56.
    EXPECT_EQ(colors.getColorString(CC_Meet2_Color), "[123456]");
    EXPECT_EQ(colors.getColor(static_cast<ColorConfigure>(300)), 1u);
    EXPECT_EQ(log.Count(LogLevel::Warning, "The Color Has Add!|ID=15|"), 1);

    // Three parts are too few, so id 18 is reported.
    EXPECT_EQ(log.Count(LogLevel::Error, "255,0,0"), 1);
    EXPECT_EQ(colors.getColor(static_cast<ColorConfigure>(20)), 9u);
    EXPECT_EQ(colors.getColor(CC_NAME_NORMAL), 0xFFFFFFFFu);  // not in the file
    EXPECT_EQ(colors.getColorex(CC_NAME_NORMAL), Color());
    EXPECT_EQ(colors.getColorString(CC_NAME_NORMAL), "[ffffff]");
}

TEST(CColor_Configure, TheContentHasEveryColour) {
    LogCapture log;
    CColor_Configure colors;
    colors.LoadXML(AsText(ReadFile(PROJECT_DIR "/content/config/color.xml").value()));
    // 0xFFFFFFFF marks an id without a colour. A loaded white is 0xFFFFFF, so the two can't be
    // confused.
    for (int id = 0; id < static_cast<int>(ColorConfigure::Color_Configure_MAX); ++id)
        EXPECT_NE(colors.getColor(static_cast<ColorConfigure>(id)), 0xFFFFFFFFu) << id;
    EXPECT_TRUE(log.Lines().empty());
}

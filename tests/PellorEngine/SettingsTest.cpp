/*
 * Checks how XML fills the fields of settings, using a made-up house. Each part names its elements
 * and attributes in a static table of member pointers, and HouseSettings joins the parts, so their
 * fields are its own. LoadXML goes through the tables, converts the values and logs what it can't
 * use. The tests load short texts and compare both the fields and the number of errors, since a
 * fault must neither go unnoticed nor stop the rest.
 */
#include "PellorEngine/Settings.h"

#include <gtest/gtest.h>

#include "platform/Log.h"

namespace {
struct DoorSettings {
    // An unusual default shows whether loading has touched the field.
    std::uint8_t m_byLevel = 99;
    std::string m_strName = "gate";
    bool m_bOpen = false;
    Vec3 m_vecAngle{0};
    int m_nRows = 0;

    // Named in the table below, so it gets the door element itself and can read rows that no
    // attribute describes.
    void Count(const SettingsElement& door) {
        door.EachRow("key", [this](const SettingsElement&) { ++m_nRows; });
    }
    // Without Optional, a missing number such as level is an error; a missing angle isn't.
    static inline const Section<DoorSettings> kSections[] = {
        {"door",
         {
             {"level", &DoorSettings::m_byLevel},
             {"name", &DoorSettings::m_strName},
             {"open", &DoorSettings::m_bOpen},
             {"angle", &DoorSettings::m_vecAngle, Attribute<DoorSettings>::Optional},
         },
         &DoorSettings::Count},
    };
};

struct Brick {
    std::int32_t m_nWeight = 0;
    static inline const Attributes<Brick> kAttributes = {{"weight", &Brick::m_nWeight}};
};

struct WallSettings {
    float m_fHeight = 2;
    DictionaryView<std::int16_t, Brick> m_mapBrick;
    DictionaryView<std::int16_t, std::string> m_mapColor;
    std::vector<std::int32_t> m_lstWeight;
    // The star stands for a child of any name. The bricks are gone through twice: AddRows with an
    // empty name takes rows of every name by their id, AppendRows only the weights of the red
    // ones.
    static inline const Sections<WallSettings> kSections = {
        {"walls/*", {{"height", &WallSettings::m_fHeight}}},
        {"bricks", {}, AddRows("", "id", &WallSettings::m_mapBrick)},
        {"bricks", {}, AppendRows("red", &WallSettings::m_lstWeight, "weight")},
        {"colors", {}, SetRows("color", "id", &WallSettings::m_mapColor, "name")},
    };
};

class HouseSettings : public Settings<HouseSettings, DoorSettings, WallSettings> {
public:
    static constexpr std::string_view kFile = "house.xml";
};

TEST(Settings, EachPartReadsItsElements) {
    LogCapture log;
    HouseSettings house;
    house.LoadXML(R"(<any><door level="7" open="True" angle="0|180|0"><key/><nail/><key/></door>
                     <walls><north height="3.5"/></walls></any>)");
    EXPECT_EQ(log.Count(LogLevel::Error), 0);
    EXPECT_EQ(house.m_byLevel, 7);
    EXPECT_EQ(house.m_strName, "");  // absent, so no text
    EXPECT_TRUE(house.m_bOpen);
    EXPECT_EQ(house.m_vecAngle, Vec3(0, 180, 0));
    // The nail isn't counted.
    EXPECT_EQ(house.m_nRows, 2);
    EXPECT_EQ(house.m_fHeight, 3.5f);
}

TEST(Settings, RowsFillMapsAndLists) {
    LogCapture log;
    HouseSettings house;
    house.LoadXML(
        R"(<any><colors><color id="1" name="blue"/><color id="0"/><color id="1" name="green"/></colors>
                     <bricks><red id="7" weight="3"/><grey id="5" weight="4"/><red id="7" weight="9"/></bricks></any>)");
    // SetRows lets the later row win, without an error.
    EXPECT_EQ(house.m_mapColor.Get(1), "green");
    // The map keeps the order in which ids first came, or 0 would be first.
    EXPECT_EQ(house.m_mapColor.begin()->first, 1);
    // The row without a name is still entered.
    EXPECT_TRUE(house.m_mapColor.ContainsKey(0));
    EXPECT_EQ(house.m_mapBrick.Get(5).m_nWeight, 4);
    // AddRows keeps the first of two equal ids and logs the second, while the list, which has no
    // ids, takes both weights.
    EXPECT_EQ(house.m_mapBrick.Get(7).m_nWeight, 3);
    EXPECT_EQ(house.m_lstWeight, (std::vector<std::int32_t>{3, 9}));
    EXPECT_EQ(log.Count(LogLevel::Error, "readin house.xml error! bricks->red repeats id 7"), 1);

    house.LoadXML("<any><bricks><red id='1' weight='2'/></bricks></any>");
    EXPECT_EQ(house.m_lstWeight, std::vector<std::int32_t>{2});
    EXPECT_FALSE(house.m_mapBrick.ContainsKey(7));  // a new file starts from the defaults
}

// An id may not repeat within one element, but a second element of the same name may replace it.
// Ids that it doesn't mention stay.
TEST(Settings, ASectionThatComesTwiceTakesTheLaterRows) {
    LogCapture log;
    HouseSettings house;
    house.LoadXML(
        "<a><bricks><red id='1' weight='2'/><red id='2' weight='3'/></bricks>"
        "<bricks><red id='1' weight='7'/></bricks></a>");
    EXPECT_EQ(log.Count(LogLevel::Error), 0);
    EXPECT_EQ(house.m_mapBrick.Get(1).m_nWeight, 7);
    EXPECT_EQ(house.m_mapBrick.Get(2).m_nWeight, 3);
}

TEST(Settings, AFaultCostsNoMoreThanItself) {
    // No text, an element left open and a root without sections each cost one error and leave the
    // defaults.
    for (std::string_view xml : {"", "<a>", "<a/>"}) {
        LogCapture log;
        HouseSettings house;
        house.LoadXML(xml);
        EXPECT_EQ(log.Count(LogLevel::Error, "house.xml"), 1) << xml;
        EXPECT_EQ(house.m_fHeight, 2) << xml;
    }
    // Each text has one fault with good walls behind it, so the height of 9 shows that reading
    // went on. 256 is one more than a std::uint8_t holds. The id x is reported once though bricks
    // are gone through twice, as only AddRows reads ids.
    const struct {
        std::string_view xml;
        std::string_view error;
    } kCases[] = {
        {"<a><door open='1'><key/></door><walls><n height='9'/></walls></a>",
         "readin house.xml error! door->level is missing"},
        {"<a><door level='256' open='1'><key/></door><walls><n height='9'/></walls></a>",
         "door->level=\"256\""},
        {"<a><door level='5' open='maybe'><key/></door><walls><n height='9'/></walls></a>",
         "door->open=\"maybe\""},
        {"<a><door level='5' open='1'/><bricks><red id='x' weight='2'/><red id='4' weight='1'/></bricks>"
         "<walls><n height='9'/></walls></a>",
         "bricks->red->id=\"x\""},
    };
    for (const auto& [xml, error] : kCases) {
        LogCapture log;
        HouseSettings house;
        house.LoadXML(xml);
        // A level that is missing or too large leaves the default; it isn't cut to fit.
        EXPECT_EQ(house.m_byLevel, xml.find("level='5'") == std::string_view::npos ? 99 : 5) << xml;
        EXPECT_EQ(log.Count(LogLevel::Error, error), 1) << xml;
        EXPECT_EQ(log.Count(LogLevel::Error), 1) << xml;
        EXPECT_EQ(house.m_fHeight, 9) << xml;
        EXPECT_EQ(house.m_strName, "") << xml;  // of the same element
    }
    HouseSettings house;
    // Elements without rows don't keep the walls from being read.
    house.LoadXML("<a><bricks/><colors/><walls><n height='9'/></walls></a>");  // emptied lists
    EXPECT_EQ(house.m_fHeight, 9);
}
}  // namespace

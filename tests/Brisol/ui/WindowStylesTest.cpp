/*
 * Runs small style sheets and designs through WindowStyles::Build and compares the tree that comes
 * out, written as text by WriteObjectTree, with the text expected. Built() is the way there for
 * all the tests, and most of them share kStyles. Because whole texts are compared, the order of
 * the objects and the attributes left out count as much as the values.
 */
#include "Brisol/ui/WindowStyles.h"

#include <gtest/gtest.h>

#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/SceneObject.h"
#include "platform/World.h"
#include "platform/io/Files.h"
#include "platform/ui/WidgetComponents.h"
#include "support/TemporaryFolder.h"

namespace {

class WindowStylesTest : public testing::Test {
protected:
    void SetUp() override {
        World::Get().Clear();
        RegisterWidgetComponents();
    }
    void TearDown() override { World::Get().Clear(); }

    // The styles go through a real file because WindowStyles takes a path. The name "Shop.xml"
    // turns up in messages, and an object called "Buy" gets the tag "UI/Shop". If Build gives
    // null, the text is empty.
    std::string Built(std::string_view styles, std::string_view design) {
        const std::string file = m_folder / "styles.xml";
        WriteFile(file, styles);
        SceneObject* built = WindowStyles(file).Build(design, "Shop.xml", {"UI/Shop", {"Buy"}}, nullptr);
        return built ? WriteObjectTree(*built) : "";
    }
    TemporaryFolder m_folder;
};

constexpr std::string_view kStyles = R"(<styles>
  <colors red="a8321f"/>
  <style name="word" depth="2" tint="red"><Label text="{text}"/></style>
  <style name="plain" size="200 80" picture="button">
    <Sprite sprite="{picture}"/>
    <object name="Title" style="word" if="text" text="{text}" size="100%-20 50%" position="0 -50%+10"/>
  </style>
  <style name="main" style="plain" picture="button_main"/>
  <style name="left" horizontal="Left"/>
</styles>)";

// Percentages are taken from the parent: the title in the 200 by 80 button is 200 - 20 = 180 wide
// and 40 high and sits at -40 + 10 = -30. Its depth is the button's 5 plus the 2 of "word". The
// first "Quiet" has no text, so the "if" leaves its title out, and its width of 100 isn't written.
TEST_F(WindowStylesTest, ADesignGetsWhatItsStylesSayAndWinsOverThem) {
    EXPECT_EQ(Built(kStyles, R"(<object name="Shop" size="720 1280">
  <object name="Buy" style="main" text="Buy" position="0 -50%" depth="5">
    <object name="Title" fontSize="30"/>
  </object>
  <object name="Quiet" style="plain" size="100 40"/>
  <object name="Quiet" style="word left" text="100 left" tint="00ff00"/>
</object>)"),
              R"(<object name="Shop">
  <Widget width="720" height="1280" />
  <object name="Buy" tag="UI/Shop" position="0 -640 0">
    <Sprite width="200" height="80" depth="5" sprite="button_main" />
    <object name="Title" position="0 -30 0">
      <Label width="180" height="40" depth="7" tint="a8321f" text="Buy" fontSize="30" />
    </object>
  </object>
  <object name="Quiet">
    <Sprite height="40" sprite="button" />
  </object>
  <object name="Quiet">
    <Label depth="2" tint="00ff00" text="100 left" horizontal="Left" />
  </object>
</object>
)");
}

// The row is 100 + 10 + 200 = 310 wide and centred, so it starts at -155 and the centres lie at
// -105 and 55. The column is 20 + 10 + 40 = 70 high and starts at 35, which gives 25 and -15.
// "Apart" has a position of its own and takes no room.
TEST_F(WindowStylesTest, RowsAndColumnsKeepTheirDistances) {
    EXPECT_EQ(Built(kStyles, R"(<object name="Row" row="10">
  <object name="Column" size="100 90" column="10"><object name="A" size="20 20"/><object name="B" size="20 40"/></object>
  <object name="Wide" size="200 90"/>
  <object name="Apart" position="0 300"/>
</object>)"),
              R"(<object name="Row">
  <object name="Column" position="-105 0 0">
    <Widget height="90" />
    <object name="A" position="0 25 0">
      <Widget width="20" height="20" />
    </object>
    <object name="B" position="0 -15 0">
      <Widget width="20" height="40" />
    </object>
  </object>
  <object name="Wide" position="55 0 0">
    <Widget width="200" height="90" />
  </object>
  <object name="Apart" position="0 300 0" />
</object>
)");
}

TEST_F(WindowStylesTest, AnUnknownStyleIsNamedAndTheWidgetStaysPlain) {
    LogCapture log;
    EXPECT_EQ(Built(kStyles, R"(<object name="Buy" style="mian" size="20 20"/>)"),
              "<object name=\"Buy\" tag=\"UI/Shop\">\n  <Widget width=\"20\" height=\"20\" />\n</object>\n");
    ASSERT_EQ(log.Lines().size(), 1u);
    EXPECT_EQ(log.Lines()[0].text, "Shop.xml: Buy: there is no style mian");
}

// The style "a" holds an object of style "a", which would unfold forever. Building has to come to
// an end and report it once.
TEST_F(WindowStylesTest, StylesThatContainEachOtherEnd) {
    LogCapture log;
    Built(R"(<styles><style name="a"><object name="B" style="a"/></style></styles>)",
          R"(<object name="Shop" style="a"/>)");
    EXPECT_EQ(log.Count(LogLevel::Error), 1);
}

}  // namespace

/*
 * Builds the design of every window in AllWindows() and holds it against that window's binder, the
 * screen and its own written form. SetUp empties the world, resets the canvas to 720 by 1280 and
 * registers the components before it loads the design below the canvas root, where the tests
 * measure it. ExpectEveryWidget serves two tests: one looks at the design from the content folder,
 * the other at what BuildDefaultDesign makes from the styles alone. Errors in the log fail a test
 * even if a tree was built.
 */
#include <gtest/gtest.h>

#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/DefaultDesign.h"
#include "Brisol/ui/WidgetTraits.h"
#include "Brisol/ui/WindowDefine.h"
#include "Brisol/ui/WindowDesigns.h"
#include "Brisol/ui/WindowStyles.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/World.h"
#include "platform/ui/Binder.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"
#include "platform/ui/Sprite.h"
#include "platform/ui/WidgetComponents.h"

namespace {

/// Every window's design, one test for each.
class WindowDesignTest : public testing::TestWithParam<WindowDefine> {
protected:
    void SetUp() override {
        World::Get().Clear();
        Canvas::Get().Reset();
        Canvas::Get().SetScreenSize(720, 1280);
        RegisterWidgetComponents();
        RegisterWindowComponents();
        LogCapture log;
        m_root = MakeWindowDesign(GetParam(), PROJECT_DIR "/content/ui", &Canvas::Get().Root());
        EXPECT_EQ(log.Count(LogLevel::Error), 0) << log.Lines()[0].text;
        // No frame runs between loading and measuring, so the rows are told to place their buttons
        // here.
        for (ButtonRow* row : m_root->AllBelow<ButtonRow>()) row->Reposition();
    }
    void TearDown() override { World::Get().Clear(); }
    SceneObject* m_root = nullptr;
};

// Climbs by recursion and stops below the topmost object, whose name is left out: for "Buy" in
// "Shop" under the canvas root it gives "Shop/Buy".
std::string PathOf(const SceneObject& object) {
    return (object.Parent() && object.Parent()->Parent() ? PathOf(*object.Parent()) + "/" : "") +
           object.Name();
}

bool InScrollView(const SceneObject& object) {
    return object.GetAbove<ScrollView>() != nullptr;
}

// Adds the window's own component to the root to learn its specs, so window.ui has to make a
// Binder: the static_cast doesn't check it.
void ExpectEveryWidget(const WindowDefine& window, SceneObject& root) {
    const Binder* binder = static_cast<Binder*>(root.Add(*window.ui));
    for (const WidgetSpec& spec : binder->Specs()) {
        int found = 0;
        root.Visit([&](SceneObject& object) {
            found += object.Name() == spec.name && object.Tag() == binder->WidgetTag();
        });
        // A missing widget counts 0 and a doubled name 2, and both fail. An object of the right
        // name but without the binder's tag isn't counted.
        EXPECT_EQ(found, 1) << spec.name;
        const SceneObject* object = root.Below(spec.name);
        // A missing object has failed the count already, and a kind without a component asks for
        // nothing but the object.
        if (!object || !spec.kind->component) continue;
        bool has = false;
        // Class names are compared exactly, except that a spec for a Sprite also takes a component
        // that can be cast to one.
        for (const auto& component : object->Components())
            has |= component->ClassName() == spec.kind->component->name ||
                   (spec.kind->component->name == "Sprite" && component->As<Sprite>());
        EXPECT_TRUE(has) << spec.name << " is no " << spec.kind->name;
    }
}

TEST_P(WindowDesignTest, HasEveryWidgetOfItsBinder) {
    ExpectEveryWidget(GetParam(), *m_root);
}

TEST_P(WindowDesignTest, CouldBeTriedBeforeAnybodyLaidItOut) {
    // The design from the file has the same widget names, so it has to be gone before the default
    // one is built under the same canvas root. m_root can't be used after this.
    SceneObject::DestroyNow(m_root);
    const WindowStyles styles(PROJECT_DIR "/content/ui/styles.xml");
    LogCapture log;
    ExpectEveryWidget(GetParam(), *BuildDefaultDesign(GetParam(), styles, &Canvas::Get().Root()));
    EXPECT_EQ(log.Count(LogLevel::Error), 0) << (log.Lines().empty() ? "" : log.Lines()[0].text);
}

TEST_P(WindowDesignTest, CanBeReadAndPressed) {
    const std::unique_ptr<Component> made = GetParam().ui->create();
    for (const WidgetSpec& spec : static_cast<Binder&>(*made).Specs())
        if (WidgetTraits(spec.traits).isTemplate)
            m_root->Below(spec.name)->SetActive(false);  // only copies are seen
    // The screen lies around the origin, from -360 to 360 and from -640 to 640, and gets half a
    // unit more on each side for rounding: -360.5 + 721 = 360.5.
    const Rect screen{-360.5f, -640.5f, 721, 1281};
    // Grouped by the nearest panel above, because buttons of different panels may lie over each
    // other.
    std::map<const Panel*, std::vector<std::pair<Rect, const SceneObject*>>> buttons;
    for (const Label* label : m_root->AllBelow<Label>()) {
        const std::string where = PathOf(*label->Owner());
        if (label->Text().empty()) continue;
        EXPECT_LE(label->PrintedSize().x, static_cast<float>(label->Width()) + 1)
            << where << " is cut: " << label->Text();
        // Height is judged more loosely than width: text in a label 40 high may print up to 48.
        EXPECT_LE(label->PrintedSize().y, static_cast<float>(label->Height()) + 8)
            << where << " is cut: " << label->Text();
    }
    for (const Button* button : m_root->AllBelow<Button>()) {
        const SceneObject& object = *button->Owner();
        const Rect rect = object.Get<Widget>()->RectIn(Canvas::Get().Root());
        // What scrolls may lie outside the screen until it is scrolled into view.
        if (!InScrollView(object)) {
            EXPECT_GE(rect.x, screen.x) << PathOf(object);
            EXPECT_GE(rect.y, screen.y) << PathOf(object);
            EXPECT_LE(rect.Right(), screen.Right()) << PathOf(object);
            EXPECT_LE(rect.Top(), screen.Top()) << PathOf(object);
        }
        EXPECT_GE(std::min(rect.width, rect.height), 44) << PathOf(object) << " is too small for a thumb";
        auto& others = buttons[object.GetAbove<Panel>()];
        // The button joins the list after this loop, so it meets just those before it and each
        // pair is compared once.
        for (const auto& [other, otherObject] : others) {
            const Rect both = Intersect(rect, other);
            // A button inside the earlier one may overlap it. Comparing the address of what
            // Below() finds keeps a namesake elsewhere from passing as the inner one.
            const bool within =
                object.Parent() == otherObject || otherObject->Below(object.Name()) == &object;
            // One takes the presses of an area behind the others.
            const bool covers = std::max(rect.height, other.height) > 300;
            // These show one set of their buttons at a time.
            const bool alternate = GetParam().type == eUI_MessageBox ||
                                   GetParam().type == eUI_InputMessageBox ||
                                   GetParam().type == eUI_WQ_Profile_SkillInfo;
            // Edges may touch: a shared strip of 1 by 80 passes, one of 2 by 80 doesn't.
            const bool apart = alternate || within || covers || both.width < 2 || both.height < 2;
            EXPECT_TRUE(apart) << PathOf(object) << " lies on " << PathOf(*otherObject);
        }
        others.emplace_back(rect, &object);
    }
}

TEST_P(WindowDesignTest, SurvivesItsFile) {
    const std::string text = WriteObjectTree(*m_root);
    LogCapture log;
    SceneObject* read = ReadObjectTree(text, "design", &Canvas::Get().Root());
    EXPECT_EQ(log.Count(LogLevel::Error), 0) << (log.Lines().empty() ? "" : log.Lines()[0].text);
    ASSERT_TRUE(read);
    // Comparing the texts shows whatever got lost or changed on the way through reading.
    EXPECT_EQ(WriteObjectTree(*read), text);
}

// The root's name becomes part of the test's name, so it has to be unique among the windows and
// made of letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(All, WindowDesignTest, testing::ValuesIn(AllWindows().begin(), AllWindows().end()),
                         [](const auto& info) { return std::string(info.param.root); });

}  // namespace

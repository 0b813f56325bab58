/*
 * Builds small widget trees under the Canvas root and checks covering, layout, taps, drags,
 * typing, and the writing and reading of object trees. The fixture sets up a canvas of 720 by
 * 1280, whose origin is the centre and whose y grows upwards; Make places widgets by their centre
 * and gives them a collider. Pointer and text input goes to the canvas's UIInput and acts at once,
 * while marked objects are only removed at the end of Frame, after the world and the canvas.
 * Recorder notes the events that reach its object, so a test can read their order from its log.
 */
#include <gtest/gtest.h>

#include "platform/InputState.h"
#include "platform/Log.h"
#include "platform/ObjectTree.h"
#include "platform/World.h"
#include "platform/scene3d/ModelView.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Panel.h"
#include "platform/ui/WidgetComponents.h"

namespace {

using Edit = Input::Edit;

class WidgetTest : public testing::Test {
protected:
    void SetUp() override {
        World::Get().Clear();
        Canvas::Get().Reset();
        Canvas::Get().SetScreenSize(720, 1280);
    }
    SceneObject* Make(const char* name, Vec2 at, int width, int height, SceneObject* parent = nullptr) {
        SceneObject* object = SceneObject::Create(name, parent ? parent : &Canvas::Get().Root());
        object->SetPosition({at, 0});
        object->Add<Widget>()->SetSize(width, height);
        object->Add<BoxCollider>();
        return object;
    }
    void Frame(double delta = 0.02) {
        m_time.realDelta = m_time.delta = delta;
        m_time.realNow = m_time.now += delta;
        World::Get().Frame(m_time);
        Canvas::Get().Update(m_time);
        World::Get().DestroyMarked();
    }
    // Within the fixture this method hides the class of the same name, so the tests write class
    // Input, and Edit has an alias outside.
    UIInput& Input() { return Canvas::Get().Input(); }
    FrameTime m_time;
};

struct Recorder : Component, WidgetEvents {
    std::string log;
    void OnPress(bool down) override { log += down ? "down " : "up "; }
    void OnClick() override { log += "click "; }
    void OnDoubleClick() override { log += "double "; }
    void OnDrop(SceneObject& dragged) override { log += "drop:" + dragged.Name() + " "; }
    void OnTextInput(std::string_view text) override { log += "text:" + std::string(text) + " "; }
};

TEST_F(WidgetTest, WhatCoversTheScreenHidesWhatLiesBelow) {
    const auto highest = [] { return Backdrop::HighestPanel(); };
    SceneObject* low = Make("low", {0, 0}, 720, 1280);
    low->Add<Panel>()->SetDepth(1);
    // Larger than the screen of 720 by 1280, so it covers it; small, only 700 wide, doesn't and
    // leaves the answer at low.
    SceneObject* page = Make("page", {0, 0}, 800, 1400, low);
    page->Add<Backdrop>();
    EXPECT_EQ(highest(), low->Get<Panel>());
    SceneObject* high = Make("high", {0, 0}, 720, 1280);
    high->Add<Panel>()->SetDepth(5);
    Make("small", {0, 0}, 700, 1400, high)->Add<Backdrop>();
    EXPECT_EQ(highest(), low->Get<Panel>());
    Make("large", {0, 0}, 800, 1400, high)->Add<Backdrop>();
    EXPECT_EQ(highest(), high->Get<Panel>());
    // Half transparent, high lets what lies below be seen and no longer counts.
    high->Get<Panel>()->SetAlpha(0.5f);
    EXPECT_EQ(highest(), low->Get<Panel>());
    page->Get<Backdrop>()->hides = false;  // it only lays a shade over it
    EXPECT_EQ(highest(), nullptr);
    // With false, a backdrop that hides nothing counts too.
    EXPECT_EQ(Backdrop::HighestPanel(false), low->Get<Panel>());
    low->SetActive(false);
    EXPECT_EQ(highest(), nullptr);
}

TEST_F(WidgetTest, TallScreensLeaveNoGaps) {
    SceneObject* bar = Make("bar", {0, -600}, 720, 80);
    bar->Add<TallScreen>()->move = -1;
    SceneObject* list = Make("list", {0, 0}, 720, 1000);
    list->Add<Panel>()->clipSize = {720, 1000};
    list->Add<TallScreen>()->grow = 1;
    // The canvas becomes 280 higher, 140 at each end: move = -1 takes the bar down from -600 to
    // -740, and grow = 1 gives the list 1000 + 280, its clipping along with it.
    Canvas::Get().SetScreenSize(720, 1560);
    Frame();
    EXPECT_EQ(bar->Position().y, -740);
    EXPECT_EQ(list->Get<Widget>()->Height(), 1280);
    EXPECT_EQ(list->Get<Panel>()->clipSize.y, 1280);
    // This screen has no extra height, so the first values must return: changes are reckoned from
    // them and don't add up.
    Canvas::Get().SetScreenSize(960, 1280);
    Frame();
    EXPECT_EQ(bar->Position().y, -600);
    EXPECT_EQ(list->Get<Panel>()->clipSize.y, 1000);
}

TEST_F(WidgetTest, AButtonRowClosesUp) {
    SceneObject* row = Make("row", {100, 0}, 10, 10);
    row->Add<ButtonRow>()->gap = 20;
    SceneObject* small = Make("small", {0, 5}, 60, 60, row);
    SceneObject* large = Make("large", {0, 5}, 200, 60, row);
    Frame();
    // 60 + 20 + 200 makes 280, which begins at -140 when centred: small's centre is at -110,
    // large's at -60 + 100 = 40. The y of 5 is left alone.
    EXPECT_EQ(small->Position(), Vec3(-110, 5, 0));
    EXPECT_EQ(large->Position(), Vec3(40, 5, 0));
    small->SetActive(false);
    Frame();
    EXPECT_EQ(large->Position(), Vec3(0, 5, 0));
    // With pivot 1 the row ends at its origin, so the button of 200 is centred at -100.
    row->Get<ButtonRow>()->pivot = 1;
    Frame();
    EXPECT_EQ(large->Position(), Vec3(-100, 5, 0));
}

TEST_F(WidgetTest, ASheetIsAsHighAsItsListNeeds) {
    SceneObject* window = Make("window", {0, 0}, 720, 1280);
    SceneObject* frame = Make("frame", {0, 0}, 600, 800, window);
    SceneObject* heading = Make("heading", {0, 350}, 200, 40, frame);
    SceneObject* board = Make("board", {0, 0}, 520, 520, window);
    SceneObject* list = Make("list", {0, 0}, 500, 500, window);
    list->Add<Panel>()->clipSize = {500, 500};
    list->Get<Panel>()->clips = true;
    list->Add<ScrollView>();
    SceneObject* grid = Make("grid", {-250, 250}, 0, 0, list);
    grid->Add<Grid>()->cell = {500, 100};
    SceneObject* button = Make("button", {0, -320}, 200, 80, window);
    auto* sheet = window->Add<SnugSheet>();
    sheet->frame = frame;
    sheet->content = grid;
    // Keeps the upper edge in place, so that the sheet shrinks from below.
    sheet->hold = 1;
    Make("row 1", {0, 0}, 500, 100, grid);
    SceneObject* second = Make("row 2", {0, 0}, 500, 100, grid);
    const auto upperEdge = [&] { return frame->Get<Widget>()->RectIn(*window).Top(); };
    Frame();
    // Two rows need 200 of the list's 500, so frame, list and board each lose 300, and the button
    // moves up by as much, from -320 to -20.
    EXPECT_EQ(frame->Get<Widget>()->Height(), 500);
    EXPECT_EQ(upperEdge(), 400);
    // The heading is a child of the frame, whose centre moved up by 150; its own place must make
    // up for that to stay at 350.
    EXPECT_EQ(frame->Position().y + heading->Position().y, 350);
    EXPECT_EQ(list->Get<Panel>()->ClipRect(), (Rect{-250, 50, 500, 200}));
    EXPECT_EQ(board->Get<Widget>()->RectIn(*window), (Rect{-260, 40, 520, 220}));
    EXPECT_EQ(button->Position().y, -20);

    second->SetActive(false);
    // One old and nine new rows need 1000, more than the list's 500, so the sheet returns to its
    // first size and grows no further.
    for (int i = 0; i < 9; ++i) Make("more", {0, 0}, 500, 100, grid);
    Frame();
    EXPECT_EQ(frame->Get<Widget>()->Height(), 800);
    EXPECT_EQ(list->Get<Panel>()->ClipRect(), (Rect{-250, -250, 500, 500}));
    EXPECT_EQ(button->Position().y, -320);
}

TEST_F(WidgetTest, ATapReachesTheWidgetOnTop) {
    auto* below = Make("below", {0, 0}, 200, 200)->Add<Recorder>();
    SceneObject* top = Make("top", {0, 0}, 100, 100);
    auto* above = top->Add<Recorder>();
    // (10, 10) lies in both squares, (80, 80) only in the larger one, which reaches to 100.
    Input().PointerDown(0, {10, 10});
    Input().PointerUp(0, {10, 10});
    Input().PointerDown(0, {80, 80});
    Input().PointerUp(0, {80, 80});
    EXPECT_EQ(above->log, "down up click ");
    EXPECT_EQ(below->log, "down up click ");

    top->Add<Button>()->SetEnabled(false);  // a disabled button hides what is below, too
    Input().PointerDown(0, {10, 10});
    Input().PointerUp(0, {10, 10});
    EXPECT_EQ(above->log, "down up click ");
    EXPECT_EQ(below->log, "down up click ");

    Input().PointerDown(0, {80, 80});
    // A press ends with up wherever the pointer is let go, but a click needs the release on the
    // widget too.
    Input().PointerUp(0, {300, 300});  // released elsewhere
    EXPECT_EQ(below->log, "down up click down up ");
}

TEST_F(WidgetTest, ATapOnAPictureReachesTheRowThatHoldsIt) {
    SceneObject* row = Make("row", {0, 0}, 300, 100);
    auto* heard = row->Add<Recorder>();
    SceneObject* cell = Make("cell", {-100, 0}, 80, 80, row);
    // Nothing on icon or cell listens, so the tap climbs to the row; use has a Recorder of its
    // own, which keeps its tap from the row.
    Make("icon", {0, 0}, 60, 60, cell);
    auto* use = Make("use", {100, 0}, 80, 80, row)->Add<Recorder>();
    for (const float x : {-100.0f, 100.0f}) {
        Input().PointerDown(0, {x, 0});
        Input().PointerUp(0, {x, 0});
    }
    EXPECT_EQ(heard->log, "down up click ");
    EXPECT_EQ(use->log, "down up click ");
}

TEST_F(WidgetTest, ADragInAListScrollsItAndClicksNothing) {
    SceneObject* list = Make("list", {0, 0}, 300, 200);
    Panel* panel = list->Add<Panel>();
    panel->clips = true;
    panel->clipSize = {300, 200};
    ScrollView* view = list->Add<ScrollView>();
    SceneObject* gridObject = SceneObject::Create("grid", list);
    gridObject->SetPosition({-150, 100, 0});
    Grid* grid = gridObject->Add<Grid>();
    grid->cell = {300, 50};
    Recorder* rows[10];
    // Row i begins at y = 100 - 50 * i and is 50 high, so the press at -10 falls into row 2.
    for (Recorder*& row : rows) row = Make("row", {0, 0}, 300, 50, gridObject)->Add<Recorder>();
    SceneObject* glow = SceneObject::Create("glow", rows[0]->Owner());
    // Centred at y = 75, it reaches down to -25 and so covers the point pressed below; that row 2
    // hears the press shows that the glow doesn't take it.
    glow->Add<ModelView>()->SetSize(200, 200);  // reaches out of its row
    grid->Reposition();
    view->ResetPosition();
    EXPECT_EQ(Input().Pick({0, 90}), rows[0]->Owner());
    Input().PointerDown(0, {0, -10});
    for (float y = 0; y <= 90; y += 10) {
        Frame();
        Input().PointerMove(0, {0, y});
    }
    Frame(0.5);
    Input().PointerUp(0, {0, 90});
    // Scrolling swallows the click although the pointer is released over the same row, which moved
    // along by 100 and now spans 50 to 100.
    EXPECT_EQ(rows[2]->log, "down up ");
    EXPECT_EQ(Input().Pick({0, 60}), rows[2]->Owner());
    EXPECT_EQ(Input().Pick({0, 150}), nullptr);  // outside of the window
}

TEST_F(WidgetTest, OfTheTabsOneIsLitAndItsWordCanBeRead) {
    SceneObject* tabs = Make("tabs", {0, 0}, 720, 100);
    tabs->Add<Panel>();
    Toggle* toggles[2];
    Label* words[2];
    for (int i = 0; i < 2; ++i) {
        toggles[i] = Make("tab", {i * 200, 0}, 180, 60, tabs)->Add<Toggle>();
        toggles[i]->group = 1;
        words[i] = SceneObject::Create("word", toggles[i]->Owner())->Add<Label>();
        toggles[i]->word = words[i];
        // Setting the second one puts out the first, as both are in group 1.
        toggles[i]->SetValue(true);
    }
    EXPECT_FALSE(toggles[0]->Value());
    EXPECT_EQ(words[0]->Tint(), toggles[0]->wordOff);
    EXPECT_EQ(words[1]->Tint(), toggles[1]->wordOn);
}

TEST_F(WidgetTest, NoLineEndsWithAnOpeningQuotationMark) {
    auto* label = Make("speech", {0, 0}, 400, 400)->Add<Label>();
    label->SetText("老人说：“你从《山海经》里来。”他又说：“走吧！”");
    // Widths from 60 to 396 move the line breaks through the text; an opening mark must not end a
    // line, nor a closing one begin it.
    for (int width = 60; width < 400; width += 7) {
        label->SetSize(width, 400);
        for (const char* wrong : {"“\n", "《\n", "\n”", "\n。", "\n》"})
            EXPECT_EQ(label->LaidOutText().find(wrong), std::string::npos) << label->LaidOutText();
    }
}

TEST_F(WidgetTest, AnItemIsDroppedOntoAnother) {
    Make("from", {-100, 0}, 80, 80)->Add<DragItem>();
    auto* to = Make("to", {100, 0}, 80, 80)->Add<Recorder>();
    Input().PointerDown(0, {-100, 0});
    Input().PointerMove(0, {0, 0});
    Input().PointerMove(0, {100, 0});
    Input().PointerUp(0, {100, 0});
    EXPECT_EQ(to->log, "drop:from ");
    // No copy made for the drag may outlive this frame.
    Frame();
    EXPECT_EQ(World::Get().Find("from(Clone)"), nullptr);
}

TEST_F(WidgetTest, TypingIntoAField) {
    SceneObject* object = Make("name", {0, 0}, 300, 60);
    auto* input = object->Add<class Input>();
    auto* heard = object->Add<Recorder>();
    input->limit = 4;
    Input().PointerDown(0, {0, 0});
    Input().PointerUp(0, {0, 0});
    EXPECT_TRUE(input->Selected());
    // Drops the events of the tap, so that only the typing is compared.
    heard->log.clear();
    Input().Text("江湖x");
    // The cursor goes before x, so Backspace takes 湖 and 山 comes in its place.
    Input().Edit(Edit::Left);
    Input().Edit(Edit::Backspace);
    Input().Text("山");
    // Only 海 still fits: the limit of 4 counts characters, not bytes.
    Input().Text("海经");
    EXPECT_EQ(input->Value(), "江山海x");
    EXPECT_EQ(heard->log, "text:江湖x text:江x text:江山x text:江山海x ");
    Input().PointerDown(0, {0, 300});
    EXPECT_FALSE(input->Selected());
}

TEST_F(WidgetTest, WhatIsSelectedGivesWayToWhatIsTyped) {
    auto* field = Make("count", {0, 0}, 300, 60)->Add<class Input>();
    field->characters = Input::Characters::Digits;
    field->limit = 3;
    field->SetValue("123");
    const auto press = [](Key key) {
        using Type = InputEvent::Type;
        for (const bool down : {true, false})
            for (const Key one : {Key::LeftControl, key}) {
                const InputEvent event{.type = Type::Key, .key = one, .down = down};
                // InputState comes first, so that Control counts as held when the canvas gets the
                // key.
                InputState::Get().Handle(event);
                Canvas::Get().HandleInput(event);
            }
        InputState::Get().BeginFrame();
        InputState::Get().BeginFrame();
    };
    Input().Select(field->Owner());
    press(Key::A);
    Input().Text("x");  // isn't taken
    EXPECT_EQ(field->Value(), "123");
    // The refused x left the selection as it was, so 45 replaces 123; 6 is then added behind it.
    Input().Text("45");
    EXPECT_EQ(field->Value(), "45");
    Input().Text("6");
    EXPECT_EQ(field->Value(), "456");
    press(Key::A);
    // Left drops the selection and goes to its start, so Delete takes only the 4.
    Input().Edit(Edit::Left);
    Input().Edit(Edit::Delete);
    EXPECT_EQ(field->Value(), "56");
    press(Key::A);
    Input().Edit(Edit::Backspace);
    EXPECT_EQ(field->Value(), "");
}

TEST_F(WidgetTest, EnterPressesTheButtonOfAField) {
    auto* field = Make("code", {0, 0}, 300, 60)->Add<class Input>();
    auto* button = Make("take", {0, 200}, 300, 60)->Add<Recorder>();
    field->enter = button->Owner();
    Input().Select(field->Owner());
    Input().Edit(Edit::Submit);
    EXPECT_EQ(std::exchange(button->log, ""), "down up click ");
    // It covers the button from y = 0 to 400, and Submit, like a tap, doesn't reach what is
    // covered.
    Make("question", {0, 200}, 400, 400);  // lies over it
    Input().Select(field->Owner());
    Input().Edit(Edit::Submit);
    EXPECT_EQ(button->log, "");
}

TEST_F(WidgetTest, AnObjectTreeSurvivesItsFile) {
    RegisterWidgetComponents();
    SceneObject* window = SceneObject::Create("window");
    window->SetTag("UI/window");
    SceneObject* back = SceneObject::Create("back", window);
    back->SetPosition({1, 2.5f, 0});
    // These characters have a meaning in XML and must survive writing and reading.
    back->Add<Label>()->SetText("<江湖> & \"more\"");
    back->SetActive(false);
    Button* button = window->Add<Button>();
    button->tweenTarget = back;
    button->pressed = {1, 0, 0, 0.5f};
    const std::string text = WriteObjectTree(*window);
    SceneObject* read = ReadObjectTree(text, "window.xml");
    ASSERT_TRUE(read);
    // Writing again what was read compares fields, flags and children at once.
    EXPECT_EQ(WriteObjectTree(*read), text);
    // The reference must lead to the child of the new tree, not to the old one.
    EXPECT_EQ(read->Get<Button>()->tweenTarget, read->Child("back"));

    LogCapture log;
    EXPECT_EQ(ReadObjectTree("<object name='a'", "cut.xml"), nullptr);
    EXPECT_EQ(log.Count(LogLevel::Error, "cut.xml"), 1);
    // An unknown component, a colour that can't be read and an unknown field give one error each,
    // yet the object is returned, whereas the text cut short gives nullptr.
    EXPECT_TRUE(
        ReadObjectTree("<object name='a'><Buton/><Button pressed='blue' huge='1'/></object>", "odd.xml"));
    EXPECT_EQ(log.Count(LogLevel::Error, "odd.xml: a"), 3);
}

}  // namespace

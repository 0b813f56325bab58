/*
 * Feeds pointer events to the canvas input and checks what rows of a window are told, and in which
 * order. MakeRow gives a row handlers that append to m_heard, and Heard returns that log and
 * empties it, so an expectation covers what happened since the previous call. Run lets the time
 * pass on which holds, tips and the guard of a new window depend. Most expectations compare the
 * whole log, so an extra or swapped event fails as well.
 */
#include <gtest/gtest.h>

#include "Brisol/ui/UIMessageManager.h"
#include "platform/draw/Window.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/Panel.h"
#include "support/WindowFixture.h"

namespace {

/// Rows of a window that write down what they hear.
class TouchesTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        m_window = SceneObject::Create("window", &Canvas::Get().Root());
    }
    // Rows are 80 wide and the tests place them 200 apart, so they do not overlap, and a point
    // such as (0, 300) hits none of them.
    SceneObject* MakeRow(const char* name, Vec2 at) {
        SceneObject* row = SceneObject::Create(name, m_window);
        row->SetPosition({at, 0});
        row->Add<Label>()->SetText(name);
        row->Get<Widget>()->SetSize(80, 80);
        UIMessageManager& events = *UIMessageManager::GetInstance();
        events.AddClickNotify(row, [this](SceneObject* ui) { Log(*ui, "click"); });
        events.AddPressNotify(row, [this](SceneObject* ui, bool down) { Log(*ui, down ? "down" : "up"); });
        events.AddDragFinishedNotify(row, [this](SceneObject* ui) { Log(*ui, "dragged"); });
        events.AddTouchHoverNotify(row, [this](SceneObject* ui, Vec2) {
            // Asks the input itself what is being dragged, because this handler is given just the
            // row below the pointer and a position.
            const SceneObject* dragged = Canvas::Get().Input().Dragged();
            Log(*ui, "below " + (dragged ? dragged->Name() : "nothing"));
        });
        // The dragged object comes first and the receiving row second. The entry is logged for the
        // receiver.
        events.AddDragEndNotify(row, [this](SceneObject* dragged, SceneObject* ui) {
            Log(*ui, "takes " + (dragged ? dragged->Name() : "nothing"));
        });
        return row;
    }
    // Kept out of MakeRow because a hold changes what follows: a row that was held gets "end of
    // hold" and no click.
    void AddHold(SceneObject* row) {
        UIMessageManager::GetInstance()->AddHoldNotify(
            row, [this](SceneObject* ui, bool holds) { Log(*ui, holds ? "hold" : "end of hold"); });
    }
    void Log(const SceneObject& row, const std::string& what) { m_heard += row.Name() + " " + what + ", "; }
    std::string Heard() { return std::exchange(m_heard, ""); }
    static UIInput& Input() { return Canvas::Get().Input(); }

    SceneObject* m_window = nullptr;
    std::string m_heard;
};

// The row has no Button; a Label with handlers is enough to be hit. The release is told before the
// click.
TEST_F(TouchesTest, ALabelWithAHandlerCanBePressed) {
    MakeRow("a", {0, 0});
    Click("a");
    EXPECT_EQ(Heard(), "a down, a up, a click, ");
}

// The tip appears between 0.8 and 1.2 seconds of rest and is told once, however long the mouse
// stays. Leaving the row ends it.
TEST_F(TouchesTest, AMouseThatRestsIsToldMore) {
    UIMessageManager::GetInstance()->AddTooltipNotify(
        MakeRow("a", {0, 0}), [this](SceneObject* ui, bool show) { Log(*ui, show ? "tip" : "end of tip"); });
    Input().PointerMove(UIInput::kMouse, {0, 0});
    Run(0.8);
    EXPECT_EQ(Heard(), "");
    Run(0.4);
    EXPECT_EQ(Heard(), "a tip, ");
    Run(2);
    Input().PointerMove(UIInput::kMouse, {300, 0});
    Run(2);
    EXPECT_EQ(Heard(), "a end of tip, ");
}

TEST_F(TouchesTest, AHoldEndsWithItsWindow) {
    AddHold(MakeRow("plus", {0, 0}));
    Input().PointerDown(0, {0, 0});
    Run(0.9);
    EXPECT_EQ(Heard(), "plus down, plus hold, ");
    // Hiding the window ends the press at once, without waiting for a frame, and no click is made
    // of it.
    m_window->SetActive(false);
    EXPECT_EQ(Heard(), "plus up, plus end of hold, ");
    m_window->SetActive(true);
    // The finger is still down when the window returns. It must not start a new hold, and lifting
    // it afterwards tells the row nothing.
    Run(2);
    Input().PointerUp(0, {0, 0});
    EXPECT_EQ(Heard(), "");
}

TEST_F(TouchesTest, AWindowThatHasJustOpenedTakesNoTaps) {
    m_window->Add<Panel>();
    AddHold(MakeRow("take", {0, 0}));
    // Sends the touch through the canvas, which expects pixels, and not straight to the input as
    // the other tests do.
    const auto touch = [](InputEvent::Type type) {
        Canvas::Get().HandleInput(
            {.type = type, .pointer = 0, .position = Canvas::Get().ToPixels(Vec2(0, 0))});
    };
    // Looking for the click also empties the log, so what one tap caused cannot reach a later
    // expectation.
    const auto tap = [&] {
        touch(InputEvent::Type::PointerDown);
        Run(0.1);
        touch(InputEvent::Type::PointerUp);
        return Heard().find("click") != std::string::npos;
    };
    const auto reopen = [this](double later) {
        m_window->SetActive(false);
        if (later > 0) Run(later);
        m_window->SetActive(true);
    };
    Run(1);
    EXPECT_TRUE(tap());
    reopen(0.5);
    // The tap comes right after the window opened and is refused. With its own 0.1 and the next
    // 0.3 seconds, 0.4 have passed when the following one is accepted.
    EXPECT_FALSE(tap());
    Run(0.3);
    EXPECT_TRUE(tap());
    reopen(0);  // only drawn anew
    EXPECT_TRUE(tap());
    reopen(0.5);
    // What a new window withholds is the click alone: press and hold are still told.
    touch(InputEvent::Type::PointerDown);
    Run(0.9);
    EXPECT_EQ(Heard(), "take down, take hold, ");
    touch(InputEvent::Type::PointerUp);
}

// The second finger goes down at 0.7 seconds, before the hold of the first begins. "skill" still
// gets its click, while "plus" was held and gets none.
TEST_F(TouchesTest, AHoldLeavesTheOtherFingersTap) {
    AddHold(MakeRow("plus", {-100, 0}));
    MakeRow("skill", {100, 0});
    Input().PointerDown(0, {-100, 0});
    Run(0.7);
    Input().PointerDown(1, {100, 0});
    Run(0.2);
    Input().PointerUp(1, {100, 0});
    Input().PointerUp(0, {-100, 0});
    EXPECT_EQ(Heard(),
              "plus down, skill down, plus hold, skill up, skill click, plus up, plus end of hold, ");
}

// What moves is a copy called "a(Clone)", but the drop handler receives the original row. Dropped
// on its own place, the row takes itself and is not clicked. A cancelled drag ends with "up" and
// "dragged" and no receiver.
TEST_F(TouchesTest, ARowCanBeDraggedAwayAndBack) {
    MakeRow("a", {-100, 0})->Add<DragItem>();
    MakeRow("b", {100, 0});
    Input().PointerDown(0, {-100, 0});
    Input().PointerMove(0, {100, 0});
    Input().PointerMove(0, {-100, 0});
    Input().PointerUp(0, {-100, 0});
    EXPECT_EQ(Heard(), "a down, b below a(Clone), a below a(Clone), a up, a takes a, a dragged, ");
    Input().PointerDown(0, {-100, 0});
    Input().PointerMove(0, {0, 300});
    Input().PointerCancelled(0);
    EXPECT_EQ(Heard(), "a down, a up, a dragged, ");
}

TEST_F(TouchesTest, ARowThatGoesAwayIsNotDropped) {
    SceneObject* a = MakeRow("a", {-100, 0});
    a->Add<DragItem>();
    MakeRow("b", {100, 0});
    Input().PointerDown(0, {-100, 0});
    Input().PointerMove(0, {0, 300});
    // Drops the entries so far, so that the log shows just what the removal causes.
    Heard();
    SceneObject::Destroy(a);
    Frame();
    Input().PointerUp(0, {100, 0});
    Frame();
    // The row is told of the end while it can still give its name. The finger is lifted over "b",
    // yet "b" takes nothing, and the copy has gone too.
    EXPECT_EQ(Heard(), "a up, a dragged, ");
    EXPECT_FALSE(IsShown("a(Clone)"));
}

}  // namespace

/*
 * Checks the question box and the short tips, alone and together. Show fills in the box and keeps
 * a callback, which a click on a button calls with the answer; Remember writes these answers down
 * in order. Tips are queued by ShowTips and come out one by one as frames pass. Since both share
 * the screen, the later tests compare their rectangles: a tip may cover neither another tip nor
 * the buttons of the box.
 */
#include <gtest/gtest.h>

#include "Brisol/ui/MessageBoxLogic.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "platform/draw/Window.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Finger.h"
#include "platform/ui/Sprite.h"
#include "support/TestPlayer.h"
#include "support/WindowFixture.h"

namespace {

using enum eShowYesOrNoType;

class MessageBoxTest : public WindowFixture {
protected:
    void SetUp() override {
        WindowFixture::SetUp();
        m_box = Open<MessageBoxLogic>();
        // The window exists but is closed, so it is up to Show to open it.
        m_box->SetVisible(false);
    }
    Delegate<void(bool)> Remember() {
        return [this](bool yes) { m_answers += yes ? "yes " : "no "; };
    }
    MessageBoxLogic* m_box = nullptr;
    std::string m_answers;
};

TEST_F(MessageBoxTest, AsksOnceAndCloses) {
    m_box->Show("提示", "确定要离开吗？", Remember(), eTypeYesNo);
    Frame();
    EXPECT_EQ(TextOf("Label_MessageInfo"), "确定要离开吗？");
    EXPECT_FALSE(IsShown("Button_Confirm"));
    Click("Button_No");
    EXPECT_EQ(m_answers, "no ");
    EXPECT_FALSE(m_box->IsShow());

    m_box->Show("", "first", Remember());
    // The second question takes the place of the first, whose callback is dropped: one click adds
    // just one answer.
    m_box->Show("", "second", Remember());
    Frame();
    Click("Button_Confirm");
    EXPECT_EQ(m_answers, "no yes ");
    m_box->Show("", "hidden by a change of screens", Remember());
    // Closing the box from outside is no answer, so the callback isn't called.
    m_box->SetVisible(false);
    EXPECT_EQ(m_answers, "no yes ");
}

TEST_F(MessageBoxTest, AnAnswerMayAskAgain) {
    // Sends a press and a release to the middle of the button through the canvas, each followed by
    // 0.05 seconds, so the time since the question appeared plays its part.
    const auto tap = [this] {
        const Rect button = Finger::Find("Button_Confirm")->Get<Widget>()->RectIn(Canvas::Get().Root());
        const Vec2 middle(button.x + button.width / 2, button.y + button.height / 2);
        for (const auto type : {InputEvent::Type::PointerDown, InputEvent::Type::PointerUp}) {
            Canvas::Get().HandleInput(
                {.type = type, .pointer = 0, .position = Canvas::Get().ToPixels(middle)});
            Frame(0.05);
        }
    };
    // The box is shown again from inside its own callback, so the closing that belongs to the
    // first answer must not hit the second question.
    m_box->Show("", "sure?", [this](bool) { m_box->Show("", "really?", Remember()); });
    Run(0.5);
    tap();
    EXPECT_TRUE(m_box->IsShow());
    EXPECT_EQ(TextOf("Label_MessageInfo"), "really?");
    tap();  // who taps twice hasn't read it yet
    EXPECT_EQ(m_answers, "");
    // The tap before ended about 0.1 seconds after the new question came and was ignored. The next
    // ends at about 0.15 + 0.3 + 0.05 = 0.5 seconds and counts.
    Run(0.3);
    tap();
    EXPECT_EQ(m_answers, "yes ");
}

TEST_F(MessageBoxTest, StaysWhileItIsToldTo) {
    // The last argument keeps the box open after an answer. The callback is still called once
    // only, however often the button is clicked, and ClearEnable closes the box.
    m_box->Show("", "please update", Remember(), eTypeConfirm, false, true);
    Frame();
    Click("Button_Confirm");
    Click("Button_Confirm");
    EXPECT_EQ(m_answers, "yes ");
    EXPECT_TRUE(m_box->IsShow());
    m_box->ClearEnable();
    EXPECT_FALSE(m_box->IsShow());
}

class MessageTipsTest : public WindowFixture {};

TEST_F(MessageTipsTest, StartOneAfterTheOther) {
    auto* tips = Open<MessageTipsLogic>();
    // Counts the labels that have a text, since a label without one shows no tip.
    const auto shown = [tips] {
        int count = 0;
        for (const Label* label : tips->GetRoot()->AllBelow<Label>()) count += !label->Text().empty();
        return count;
    };
    for (int i = 0; i < 10; ++i) tips->ShowTips("得到 [ffd700]铜钱[-] x" + std::to_string(i));
    Frame(0.02);
    EXPECT_EQ(shown(), 1);
    // At 0.32 seconds the second tip still waits; at 0.42 it has started, so about 0.4 seconds lie
    // between two starts.
    Frame(0.3);
    EXPECT_EQ(shown(), 1);
    Frame(0.1);
    EXPECT_EQ(shown(), 2);
    // Each step is a little longer than that gap, so the queue can move on with each frame. Of ten
    // tips, three labels have a text at the end.
    for (int i = 0; i < 20; ++i) Frame(0.41);
    EXPECT_EQ(shown(), 3);
}

TEST_F(MessageTipsTest, WhatAChangeOfScreensHasCutOffDoesNotComeAgain) {
    auto* tips = Open<MessageTipsLogic>();
    tips->ShowTips("城门已闭");
    Frame(0.1);
    // Hiding the window ends the running tip for good; only the one asked for afterwards is there
    // later.
    tips->SetVisible(false);
    Frame(0.1);
    tips->ShowTips("得到铜钱");
    Run(0.5);
    ASSERT_EQ(tips->GetRoot()->AllBelow<Label>().size(), 1u);
    EXPECT_EQ(tips->GetRoot()->AllBelow<Label>()[0]->Text(), "得到铜钱");
}

TEST_F(MessageTipsTest, DoNotLieOnEachOther) {
    auto* tips = Open<MessageTipsLogic>();
    for (const char* text : {"一", "二二二二", "三三"}) tips->ShowTips(text);
    Run(1.5);
    const std::vector<Sprite*> papers = tips->GetRoot()->AllBelow<Sprite>();
    ASSERT_EQ(papers.size(), 3u);
    // Earlier tips lie higher: the lower edge of each is at or above the upper edge of the one
    // that follows.
    for (std::size_t i = 1; i < papers.size(); ++i)
        EXPECT_GE(papers[i - 1]->RectIn(*tips->GetRoot()).y, papers[i]->RectIn(*tips->GetRoot()).Top());
    // The paper is as wide as its text needs: four characters against one.
    EXPECT_GT(papers[1]->Width(), papers[0]->Width());
}

TEST_F(MessageTipsTest, LeaveTheButtonsOfAPopupFree) {
    auto* box = Open<MessageBoxLogic>();
    box->Show("", "确定？", {});
    Frame();
    const Widget& button = *box->GetUI()->GetButton_ConfirmObject()->Owner()->Get<Widget>();
    auto* tips = Open<MessageTipsLogic>();
    // Moves the box up from 0 to 650 in steps of 50, so that its button passes through the places
    // where tips could lie.
    for (float y = 0; y < 700; y += 50) {
        box->GetRoot()->SetPosition({0, y, 0});
        tips->ShowTips("得到铜钱");
        Frame(0.41);
        Frame();
        const SceneObject& screen = Canvas::Get().Root();
        const Rect tip = tips->GetRoot()->AllBelow<Sprite>().back()->RectIn(screen);
        const Rect both = Intersect(tip, button.RectIn(screen));
        // Rectangles that only touch have no area in common and are allowed.
        EXPECT_EQ(both.width * both.height, 0) << y;
    }
}

TEST_F(MessageTipsTest, MakeRoomForAQuestion) {
    auto* box = Open<MessageBoxLogic>();
    box->SetVisible(false);
    auto* tips = Open<MessageTipsLogic>();
    box->GetRoot()->SetPosition({0, 120, 0});  // there tips usually lie
    tips->ShowTips("获得潜能120");
    Run(0.5);
    // The tip is already on the screen when the question opens, so it has to move, and has half a
    // second to get above the frame of the box.
    box->Show("", "确定离开？", {});
    Run(0.5);
    const SceneObject& screen = Canvas::Get().Root();
    const Rect tip = tips->GetRoot()->AllBelow<Sprite>().back()->RectIn(screen);
    EXPECT_GE(tip.y, box->GetRoot()->Child("Frame")->Get<Widget>()->RectIn(screen).Top());
}

TEST_F(MessageBoxTest, ADeadPlayerMustAnswer) {
    TestPlayer player;
    player.SetDied(true);
    m_box->Show("", "revive?", Remember(), eTypeYesNo);
    // While the player is dead, neither another question nor SetVisible(false) removes this one.
    // Only the answer closes it, and it goes to the first callback.
    m_box->Show("", "something else", Remember());
    m_box->SetVisible(false);
    Frame();
    EXPECT_EQ(TextOf("Label_MessageInfo"), "revive?");
    Click("Button_Yes");
    EXPECT_EQ(m_answers, "yes ");
    EXPECT_FALSE(m_box->IsShow());
}

}  // namespace

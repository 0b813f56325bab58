/*
 * Checks components that change a widget over time or on request: sheets, pulses, masks,
 * cooldowns, typed text, chat and input fields. The fixture clears the world and canvas and offers
 * one object to carry the component under test. Run then drives the world in steps of 0.05
 * seconds, with game time separate from real time, because several components act in a frame and
 * not in the call that set them up.
 */
#include <gtest/gtest.h>

#include "Brisol/ui/LowSheet.h"
#include "Brisol/ui/UIAlphaCtrl.h"
#include "Brisol/ui/UIAutoDestroy.h"
#include "Brisol/ui/UIBaseChat.h"
#include "Brisol/ui/UIBaseInput.h"
#include "Brisol/ui/UISliderEffect.h"
#include "Brisol/ui/UISpriteMask.h"
#include "Brisol/ui/UITypewriterEffect.h"
#include "Brisol/ui/UIWidgeAnchorsShow.h"
#include "platform/World.h"
#include "platform/draw/Atlas.h"
#include "platform/draw/TextLayout.h"
#include "platform/draw/Texture.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Controls.h"
#include "platform/ui/Label.h"
#include "platform/ui/PopupList.h"
#include "platform/ui/WidgetPainter.h"

namespace {

class WidgetEffectsTest : public testing::Test {
protected:
    WidgetEffectsTest() {
        World::Get().Clear();
        Canvas::Get().Reset();
        m_object = SceneObject::Create("effect", &Canvas::Get().Root());
    }
    ~WidgetEffectsTest() override { World::Get().Clear(); }
    // Adding 0.5 rounds to whole frames, so 0.15 seconds are 3 steps and not 2 through a floating
    // point error. The scale affects game time alone; with 0 the game stands still while real time
    // goes on. Marked objects are destroyed after each step.
    void Run(double seconds, double scale = 1) {
        for (int i = 0; i < static_cast<int>(seconds * 20 + 0.5); ++i) {
            m_time.realDelta = 0.05;
            m_time.delta = 0.05 * scale;
            m_time.now += m_time.delta;
            m_time.realNow += m_time.realDelta;
            World::Get().Frame(m_time);
            World::Get().DestroyMarked();
        }
    }
    // Kept between calls of Run, so time goes on from where the last one ended.
    FrameTime m_time;
    // Turns false when the object is destroyed, which is how a test can see that it ended.
    Ref<SceneObject> m_object;
};

TEST_F(WidgetEffectsTest, ALowSheetIsAsHighAsItsWords) {
    const auto child = [](SceneObject& parent, Vec3 position) {
        SceneObject* made = SceneObject::Create("part", &parent);
        made->SetPosition(position);
        return made;
    };
    Widget* paper = child(*m_object, {0, -300, 0})->Add<Widget>();
    // Centred at -300 and 500 high, the paper has its lower edge at -300 - 250 = -550, which must
    // hold whatever the text.
    paper->SetSize(600, 500);
    SceneObject *words = child(*m_object, {}), *buttons = child(*m_object, {}),
                *button = child(*buttons, {0, -500, 0});
    Label* label = child(*words, {0, -200, 0})->Add<Label>();
    label->SetSize(500, 200);
    label->SetText("喂");
    button->Add<Widget>()->SetSize(500, 80);
    button->Add<Button>();
    auto* sheet = words->Add<LowSheet>();
    sheet->paper = paper;
    sheet->buttons = buttons;
    Run(0.1);
    const int low = paper->Height();
    EXPECT_LT(low, 500);
    // The top of the label minus the printed height is the lower edge of the words. It should lie
    // "gap" above the button, whose top is at -500 + 40 = -460.
    EXPECT_NEAR(label->RectIn(*m_object).Top() - label->PrintedSize().y, -460 + sheet->gap, 1);
    label->SetText("喂\n喂\n喂");
    Run(0.1);
    // Two more lines must make the paper higher by more than 40. Since its lower edge stays, it
    // grows upwards.
    EXPECT_GT(paper->Height(), low + 40);
    EXPECT_NEAR(paper->RectIn(*m_object).y, -550, 1);  // its lower edge stays
}

TEST_F(WidgetEffectsTest, APulseStaysBetweenItsBounds) {
    Widget* widget = m_object->Add<Widget>();
    m_object->Add<UIAlphaCtrl>();
    Run(0.4);
    EXPECT_NEAR(widget->Alpha(), 0.6f, 0.01f);
    // Samples two more seconds at every second frame, so leaving the bounds on the way up or down
    // would show.
    for (int i = 0; i < 20; ++i) {
        Run(0.1);
        EXPECT_GE(widget->Alpha(), 0.44f);
        EXPECT_LE(widget->Alpha(), 0.76f);
    }
}

TEST_F(WidgetEffectsTest, AnObjectEndsAfterItsTimeOfTheGame) {
    m_object->Add<UIAutoDestroyByTime>();
    // Ten real seconds with the game standing still do not count. The object then lives through
    // 3.9 seconds of game time and is gone by 4.2.
    Run(10, 0);
    Run(3.9);
    EXPECT_TRUE(m_object);
    Run(0.3);
    EXPECT_FALSE(m_object);
}

TEST_F(WidgetEffectsTest, AWidgetFindsItsPlaceAndStaysThere) {
    Widget* widget = m_object->Add<Widget>();
    SceneObject* frame = SceneObject::Create("frame", &Canvas::Get().Root());
    widget->left.target = widget->top.target = frame;
    // The component sits on an object of its own, so it can run while the widget it looks after is
    // hidden.
    auto* anchors = SceneObject::Create("anchors")->Add<UIWidgeAnchorsShow>();
    anchors->m_pWidge = widget;
    m_object->SetActive(false);
    Run(1);
    // A hidden widget keeps its anchors however long it waits. Once it is shown, three frames are
    // enough to place it and release both targets, and it no longer follows the frame.
    EXPECT_TRUE(widget->left.target);
    m_object->SetActive(true);
    Run(0.15);
    EXPECT_FALSE(widget->left.target);
    EXPECT_FALSE(widget->top.target);
}

TEST_F(WidgetEffectsTest, AMaskCutsOutASprite) {
    const auto round = std::make_shared<Texture>(8, 8);
    Texture::Register("round", round);
    UISpriteMask* face = SceneObject::Create("face")->Add<UISpriteMask>();
    face->SetAtlas(Atlas::Read(R"(<atlas><sprite name="face" width="8" height="8"/></atlas>)",
                               std::make_shared<Texture>(8, 8), "face"));
    face->SetSpriteName("face");
    // Draws the sprite without a canvas and returns the mask of the first run. The sprite needs
    // its atlas and name by then, because at() throws if nothing was drawn.
    const auto masked = [face] {
        Geometry geometry;
        WidgetPainter painter(geometry, 1);
        face->Draw(painter);
        return painter.Runs().at(0).mask;
    };
    EXPECT_FALSE(masked());
    face->SetMask("round");
    EXPECT_EQ(masked(), round.get());
    // An empty name removes the mask again.
    face->SetMask("");
    EXPECT_FALSE(masked());
    // The texture registry outlives the fixture, which clears just the world.
    Texture::UnregisterAll();
}

TEST_F(WidgetEffectsTest, ACooldownCountsDownToItsCallback) {
    auto* effect = m_object->Add<UISliderEffect>();
    effect->m_Slider = m_object->Add<Slider>();
    Label* label = SceneObject::Create("label", m_object.Get())->Add<Label>();
    effect->m_progressLabel = label;
    int finished = 0;
    effect->m_SliderCoolTimeFinishedCallBack.push_back([&finished](SceneObject*) { ++finished; });
    effect->SetCoolTime(5);
    // The remaining time is given from outside. The label rounds it up, 2.3 to "3", and the slider
    // shows the share that is left, 2.3 / 5 = 0.46.
    effect->UpdateCoolTime(2.3f);
    Run(0.05);
    EXPECT_EQ(label->Text(), "3");
    EXPECT_FLOAT_EQ(effect->m_Slider->Value(), 0.46f);
    EXPECT_EQ(finished, 0);
    effect->UpdateCoolTime(0);
    // The callback comes once, although twenty frames pass with nothing left, and the label is
    // hidden.
    Run(1);
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(label->Owner()->ActiveSelf());
}

TEST_F(WidgetEffectsTest, ATextIsWrittenWithPauses) {
    Label* label = m_object->Add<Label>();
    label->SetSize(600, 100);
    label->SetText("你好.[b]");
    auto* writer = m_object->Add<UITypewriterEffect>();
    bool ended = false;
    writer->RegisterTypewriterEnd([&ended] { ended = true; });
    // The writer has taken the text over and emptied the label before the first frame.
    EXPECT_EQ(label->Text(), "");
    Run(0.05);
    EXPECT_EQ(label->Text(), "你");
    Run(0.2);
    EXPECT_EQ(label->Text(), "你好.");
    Run(0.3);
    // The full stop makes the writer pause: 0.3 seconds later there is nothing new, and the next
    // letter follows within another 0.1.
    EXPECT_EQ(label->Text(), "你好.");
    Run(0.1);
    // The bracket is written like any other letter, so "[b]" appears piece by piece.
    EXPECT_EQ(label->Text(), "你好.[");
    Run(0.5);
    EXPECT_EQ(label->Text(), "你好.[b]");
    EXPECT_TRUE(ended);
    // The writer removes itself when it has finished, so the label can be given another text.
    EXPECT_EQ(m_object->Get<UITypewriterEffect>(), nullptr);
}

// Makes protected members of UIBaseChat public, so the test can lay out a message and look at the
// result directly.
class ChatPanel : public UIBaseChat {
public:
    using UIBaseChat::CalculateExpressionPos, UIBaseChat::ClearInput;
    using UIBaseChat::eList, UIBaseChat::expInLine, UIBaseChat::lineList;
};

TEST_F(WidgetEffectsTest, ExpressionsGetTheirPlaceInAMessage) {
    auto* chat = m_object->Add<ChatPanel>();
    // Takes the text by value because CalculateExpressionPos rewrites it in place, putting blanks
    // where an expression will be drawn.
    const auto lay = [chat](std::string text) {
        chat->eList.clear();
        chat->expInLine.clear();
        chat->CalculateExpressionPos(text);
        return text;
    };
    EXPECT_EQ(lay("你/e012"), "你       ");
    EXPECT_EQ(chat->lineList, std::vector<std::string>{"你       "});
    ASSERT_EQ(chat->eList.size(), 1u);
    // The three digits are read as a decimal number, so "012" is 12. The position is the width of
    // the text before it, rounded to a whole number.
    EXPECT_EQ(chat->eList[0].id, 12);
    EXPECT_EQ(chat->eList[0].x, std::nearbyint(MeasureText("你", 24).x));
    // "/eab1" is long enough but has no digits: the text stays and no expression is made, though
    // its line is still noted. "/e12" is too short and leaves no trace at all.
    EXPECT_EQ(lay("/eab1"), "/eab1");
    EXPECT_TRUE(chat->eList.empty());
    EXPECT_TRUE(chat->expInLine.contains(0));
    EXPECT_EQ(lay("a/e12"), "a/e12");
    EXPECT_TRUE(chat->expInLine.empty());
    lay(std::string(100, 'm').append("/e005"));
    EXPECT_GT(chat->lineList.size(), 3u);
    // A hundred letters wrap over several lines. The expression follows the last letter, and its
    // line is counted from 0, hence the size less one.
    EXPECT_EQ(chat->eList[0].line, static_cast<int>(chat->lineList.size()) - 1);
}

TEST_F(WidgetEffectsTest, AFieldTakesWhatWasChosenFromAList) {
    auto* field = m_object->Add<UIBaseInput>();
    field->SetText("你好");
    field->InsertText("吗");
    EXPECT_EQ(field->GetText(), "你好吗");
    SceneObject* row = SceneObject::Create("row", &Canvas::Get().Root());
    row->Add<Label>()->SetSize(200, 40);
    // The row is a hidden pattern that the list copies for each item when it opens.
    row->SetActive(false);
    auto* list = SceneObject::Create("list", &Canvas::Get().Root())->Add<PopupList>();
    list->items = {"附近", "帮会"};
    list->row = row;
    list->changed.push_back([field] { field->SetCurrentSelection(); });
    list->OnClick();
    EXPECT_TRUE(list->IsOpen());
    // The opened rows are appended to the canvas root, so the last child is the second item. It
    // lies one row height, 40, below the first.
    SceneObject* last = Canvas::Get().Root().Child(Canvas::Get().Root().ChildCount() - 1);
    EXPECT_EQ(last->Position().y, -40);
    EXPECT_EQ(last->Get<Label>()->Text(), "帮会");
    last->Get<WidgetEvents>()->OnClick();
    EXPECT_FALSE(list->IsOpen());
    EXPECT_EQ(field->GetText(), "帮会");
    field->SetText("");
    // The selection can be read just while the list calls "changed". Outside of that the call
    // leaves the field as it is.
    field->SetCurrentSelection();  // nothing is being chosen
    EXPECT_EQ(field->GetText(), "");
}

// For a moment after ClearInput, SetSelect is ignored: at 0.1 seconds the field stays unselected,
// and at 0.3 it can be selected again.
TEST_F(WidgetEffectsTest, ASentMessageKeepsTheKeyboardClosedForAMoment) {
    auto* chat = m_object->Add<ChatPanel>();
    chat->m_chatInput = m_object->Add<UIBaseInput>();
    Run(1);
    chat->ClearInput();
    Run(0.1);
    chat->SetSelect();
    EXPECT_FALSE(chat->m_chatInput->Selected());
    Run(0.2);
    chat->SetSelect();
    EXPECT_TRUE(chat->m_chatInput->Selected());
}

}  // namespace

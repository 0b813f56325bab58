/*
 * Checks how words are laid out in a chat bubble and how long they stay. ChatBubble takes a text
 * and a font size and works out lines, measures and the places of expressions, so most tests only
 * build one and read its fields. The last test puts words into the real display and lets time run.
 */
#include "Brisol/ui/ChatBubble.h"

#include <gtest/gtest.h>

#include "Brisol/ui/BiologyUI.h"
#include "Brisol/ui/eAllUIs.h"
#include "platform/draw/TextLayout.h"
#include "support/ClientFixture.h"

namespace {

constexpr int kSize = 16;

TEST(ChatBubbleTest, AShortWordHasOneLine) {
    const ChatBubble bubble("你好啊", kSize);
    ASSERT_EQ(bubble.lines.size(), 1u);
    // The bubble is 40 wider than its measured text, and with one line it is 18 + 14 + 30 = 62
    // high.
    EXPECT_EQ(bubble.width, std::lround(MeasureText("你好啊", kSize).x) + 40);
    EXPECT_EQ(bubble.height, 18 + 14 + 30);
    EXPECT_EQ(bubble.top, 23);
}

TEST(ChatBubbleTest, LongWordsAreBroken) {
    const std::string text = "江湖路远，少侠此去可要多加小心才是";
    const ChatBubble bubble(text, kSize);
    EXPECT_GT(bubble.lines.size(), 2u);
    EXPECT_EQ(bubble.width, 160);
    std::string all;
    for (const ChatBubble::Line& line : bubble.lines) {
        // Of the full width of 160, 40 lie beside the text, which leaves 120 for a line; half a
        // unit is allowed for rounding.
        EXPECT_LE(MeasureText(line.text, kSize).x, 120.5f);
        all += line.text;
    }
    // Breaking neither drops nor adds a character.
    EXPECT_EQ(all, text);
}

TEST(ChatBubbleTest, Expressions) {
    const ChatBubble alone("/e005", kSize);
    ASSERT_EQ(alone.expressions.size(), 1u);
    EXPECT_EQ(alone.expressions[0].picture, "005");
    EXPECT_EQ(alone.expressions[0].x, 0);
    ASSERT_EQ(alone.lines.size(), 1u);
    // Ten spaces keep the place of the picture within the line.
    EXPECT_EQ(alone.lines[0].text, std::string(10, ' '));
    EXPECT_EQ(alone.lines[0].bottom, 32);

    // An expression needs three digits: with two, or with letters, the text stays as it was typed.
    for (const char* plain : {"/e05", "/eabc"}) {
        const ChatBubble bubble(plain, kSize);
        EXPECT_TRUE(bubble.expressions.empty());
        EXPECT_EQ(bubble.lines.at(0).text, plain);
    }
    // One that has no room left goes to the next line; each has its line.
    for (int letters = 0; letters < 20; ++letters) {
        // From 0 to 19 letters go before the expression, so it meets the end of the line at
        // various places.
        const ChatBubble bubble(std::string(static_cast<std::size_t>(letters), 'm') + "/e012", kSize);
        ASSERT_EQ(bubble.expressions.size(), 1u);
        ASSERT_LT(bubble.expressions[0].line, bubble.lines.size());
        EXPECT_LE(bubble.expressions[0].x, 100);
    }
}

using UISceneCreatureChatCtrlTest = ClientFixture;

TEST_F(UISceneCreatureChatCtrlTest, TheLastWordsAreSeenForSomeSeconds) {
    SceneObject* display = Open(eUI_BiologyHUD)->GetRoot();
    display->SetActive(true);
    auto* chat = display->Below("uiCreatureChatCtrl")->GetOrAdd<UISceneCreatureChatCtrl>();
    chat->Bind();
    chat->CreatureSceneChat("站住！");
    Run(3);
    EXPECT_EQ(TextsOf("BiologyHUD"), "站住！\n");
    // New words replace the old ones and have their own time: they are still there 6 seconds after
    // the first, and gone 5.5 seconds after they were said.
    chat->CreatureSceneChat("好/e005");
    Run(3);
    // The character has three bytes in UTF-8; what follows it are the spaces for the picture.
    EXPECT_EQ(TextsOf("BiologyHUD").substr(0, 3), "好");
    Run(2.5);
    EXPECT_EQ(TextsOf("BiologyHUD"), "");
}

}  // namespace

/*
 * Checks the limits of chat text and the splitting of script lines into words, and hands the arena
 * and chat messages to MessageList. The chat test runs on one MsgChat, so its later checks depend
 * on the text that the earlier calls left in it.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/ArenaMessages.h"
#include "Brisol/messages/CScriptWords2.h"
#include "Brisol/messages/ChatMessages.h"
#include "support/MessageChecks.h"

namespace {

const MessageList<Msg_C_S_Req_Arena_ArenaInfo, Msg_S_C_Tell_Arena_Info, Msg_C_S_Req_Arena_BattleList,
                  Msg_S_C_Ack_Arena_BattleList, Msg_C_S_Req_Arena_TellDefaultDataTemplate,
                  Msg_C_S_Req_Arena_Leaderboard, Msg_S_C_Ack_Arena_Leaderboard, Msg_C_S_Req_Arena_End,
                  Msg_S_C_Ack_Arena_StartFight, Msg_S_C_Tell_Arena_FightResult,
                  Msg_S_C_Tell_Arena_NowFightNeedWait, Msg_S_C_Tell_Arena_ChangeIntegral,
                  Msg_S_C_Ack_Arena_HeroData, Msg_C_S_SoulAth_ReadyStart, Msg_C_S_ReqGetRuneCombatMatchPlayer,
                  Msg_C_S_ReqGetRuneResult, MsgChat, MsgReqAddFriend, MsgReferInviteResult>
    kMessages;

TEST(ChatMessagesTest, LengthCountsBytesAndTheZero) {
    MsgChat chat;
    const auto repeat = [](int count) {
        std::string text;
        while (count-- > 0) text += "中";
        return text;
    };
    // The stored length includes the closing zero: two bytes of text give 3.
    EXPECT_TRUE(chat.SetString("#a"));
    EXPECT_EQ(chat.nStringLen, 3);
    // The body takes 1114 bytes even for this short text, so the size doesn't shrink with it.
    EXPECT_EQ(WriteMessage(chat).size(), 14u + 1114);
    EXPECT_FALSE(chat.SetString(""));
    EXPECT_FALSE(chat.SetString(repeat(400)));
    // The two refused calls, one empty and one of 1200 bytes, left the old text in place.
    EXPECT_EQ(chat.szString, "#a");
    // The longest text that fits: 341 characters of three bytes are 1023, and the zero makes 1024.
    EXPECT_TRUE(chat.SetString(repeat(341)));
    EXPECT_EQ(chat.nStringLen, 1024);
}

TEST(CScriptWords2Test, Words) {
    // The caret separates words as blanks and tabs do, and a run of separators leaves no empty
    // word.
    const CScriptWords2 words("a^b  \t中文");
    ASSERT_EQ(words.GetWordCount(), 3);
    EXPECT_EQ(words.GetWord(1), "b");
    EXPECT_EQ(words.GetWord(2), "中文");
    EXPECT_EQ(words.GetWord(3), "");
    EXPECT_EQ(words.GetWord(-1), "");
    EXPECT_EQ(CScriptWords2("  ").GetWordCount(), 0);
    std::string many;
    for (int i = 0; i < 40; ++i) many += std::to_string(i) + " ";
    // Words past the 32nd are dropped without an error.
    EXPECT_EQ(CScriptWords2(many).GetWordCount(), 32);
    EXPECT_TRUE(CScriptWords2("[Name] x").Compare(0, "[name]"));
    // GetWord gives an empty string for a missing word, yet Compare doesn't treat that word as
    // equal to one.
    EXPECT_FALSE(CScriptWords2("x").Compare(1, ""));
    // No digit is required, so a true result doesn't promise that there is a value to convert.
    for (const char* number : {"-12.5", "+", ".", "", "7"}) EXPECT_TRUE(CScriptWords2::IsNumber(number));
    for (const char* text : {"1e5", "1.2.3", "--1", "a"}) EXPECT_FALSE(CScriptWords2::IsNumber(text));
}

}  // namespace

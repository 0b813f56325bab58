/*
 * Feeds quest messages to the client as if they came from the server and checks what the analyst
 * callback is told about them.
 */
#include "Brisol/quests/QuestNet.h"

#include <gtest/gtest.h>

#include "Brisol/config/DataAnalyst.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/TaskTables.h"
#include "Utilites/net/NetworkUtility.h"
#include "support/ClientFixture.h"
#include "support/TableText.h"

namespace {

using QuestNetTest = ClientFixture;

TEST_F(QuestNetTest, AnalystsHearOfQuestsThatAreTakenAndDone) {
    // One quest is known, with its number, name and type in columns 1, 2 and 4; the other cells
    // stay empty.
    FillTable<CTaskHelpTable>(SparseRow<CTaskHelpTable>({{1, "5830"}, {2, "送信"}, {4, "2"}}));
    std::string heard;
    DataAnalyst::GAOnGameEventAttribute.SetCallBack(
        [&heard](const std::string& event, const std::map<std::string, std::string>& attributes) {
            heard +=
                event + attributes.at("TaskID") + attributes.at("Name") + attributes.at("TaskType") + ' ';
        });
    GameMain::GetInstance()->SwitchGameState(eGameState::eGame);
    NetworkUtility::ProcessMsg(WriteMessage(Msg_Accept_Quest{5830}));
    NetworkUtility::ProcessMsg(WriteMessage(MsgDoneQuest{.nQuestId = 5830}));
    NetworkUtility::ProcessMsg(WriteMessage(MsgDoneQuest{.nQuestId = 1}));  // nothing is known of it
    // The callback holds a reference to heard, so it has to go before that string does.
    DataAnalyst::GAOnGameEventAttribute.SetCallBack(nullptr);
    // Quest 1 isn't in the table, so it leaves no third entry.
    EXPECT_EQ(heard, "AcceptQuest5830送信2 DoneQuest5830送信2 ");
}

}  // namespace

/*
 * Ties what the server tells about quests to the code that reacts to it. RegisterMessages has the
 * dialogue, task, collecting and shop code register their own handlers, fills two hooks and adds
 * the three handlers from here. Finished and accepted quests are reported to analytics, and task
 * times are stored with the player. A change of a quest's state goes to the dialogue first, then
 * to the scripted guides, and may end in a tip.
 */
#include "Brisol/quests/QuestNet.h"

#include "Brisol/config/DataAnalyst.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/player/CNpcInfoMgr.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/CharVar.h"
#include "Brisol/player/GameHeroMgr.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/quests/GuideData.h"
#include "Brisol/quests/NsxMgr.h"
#include "Brisol/quests/WQ_GameMain_TaskData.h"
#include "Brisol/quests/WQ_GameMain_TaskLogic.h"
#include "Brisol/quests/WQ_NpcChatDialogData.h"
#include "Brisol/quests/WQ_NpcCollectLogic.h"
#include "Brisol/quests/WQ_NpcShopLogic.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/world/GameSceneAnimationMgr.h"
#include "Brisol/world/PlayerNet.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

void ReportToAnalyst(const std::string& event, std::int32_t questId) {
    // A quest without a row in the help table isn't reported at all, while a missing main hero
    // only leaves out the level.
    const CTaskHelpPair* quest = CTaskHelpTable::Instance()->GetTaskHelpPair(questId);
    if (!quest) return;
    std::map<std::string, std::string> attributes{{"Name", quest->m_strName},
                                                  {"TaskID", std::to_string(questId)},
                                                  {"TaskType", std::to_string(quest->m_nTaskType)}};
    if (const CHero* hero = GameHeroMgr::GetInstance()->GetMainHero())
        attributes["PlayerLV"] = std::to_string(hero->GetLevel());
    DataAnalyst::GAOnGameEventAttribute(event, attributes);
}

}  // namespace

void QuestNet::RegisterMessages() {
    CNpcInfoMgr::Instance()->RegisterMessages();
    WQ_NpcChatDialogData::GetInstance()->RegisterMessages();
    WQ_GameMain_TaskLogic::RegisterMessages();
    WQ_NpcCollectLogic::RegisterMessages();
    WQ_NpcShopLogic::RegisterMessages();
    GuideData::GetInstance()->Init();
    PlayerNet::OnQuestChanged = &QuestNet::OnQuestChanged;
    // This hook tells the dialogue alone; unlike OnQuestChanged, it starts no guide script and
    // shows no tip.
    CharVar::CheckAutoPathToNpc = [](std::int32_t quest) {
        WQ_NpcChatDialogData::GetInstance()->OnQuestChanged(quest);
    };
    OnAnswer<&QuestNet::OnTaskTimes>();
    OnAnswer<&QuestNet::OnDone>();
    OnAnswer<&QuestNet::OnAccepted>();
}

void QuestNet::OnDone(const MsgHeader&, const MsgDoneQuest& message) {
    ReportToAnalyst("DoneQuest", message.nQuestId);
    DebugCustom::Log("Umeng DoneQuest " + std::to_string(message.nQuestId));
    GameSceneAnimationMgr::Instance()->PlayAfter(message.nQuestId);
}
void QuestNet::OnAccepted(const MsgHeader&, const Msg_Accept_Quest& message) {
    ReportToAnalyst("AcceptQuest", message.nTaskID);
}

void QuestNet::OnTaskTimes(const MsgHeader&, const Msg_S_C_AckTaskTimeInfo& message) {
    // Times that arrive while there is no player are dropped, since they are kept in his features.
    if (!GameMain::m_GameMainPlayer) return;
    GameMain::m_GameMainPlayer->Features().sQuestTimeData = message.sQuestTimeData;
    UIUpdate::NeedUpdateUI();
}

void QuestNet::OnQuestChanged(std::int32_t nQuestID, std::int32_t nOldState) {
    WQ_NpcChatDialogData::GetInstance()->OnQuestChanged(nQuestID);
    // The variable with the quest's own number holds its state. It has to hold the new one by now,
    // because the guide's script is chosen by it.
    if (GameMain::m_GameMainPlayer)
        NsxMgr::GetInstance()->OnQuestChanged(nQuestID, GameMain::m_GameMainPlayer->GetCharVar(nQuestID));
    // Who hasn't done a step in time hears why it is over.
    const Quest* quest = CQuestMgr::Instance()->GetQuest(nQuestID);
    // An unknown quest, or an old state of 0 or less, leaves this null, and so no tip follows.
    const QuestState* state = quest && nOldState > 0 ? quest->GetQuestState(nOldState) : nullptr;
    // Limit and text both come from the state that was left, not from the new one.
    if (state && state->m_nTime > 0 && WQ_GameMain_TaskData::GetQuestStateTime(nQuestID).nTime > 0)
        MessageTipsLogic::Tip(state->wszEndTimeInfo);
}

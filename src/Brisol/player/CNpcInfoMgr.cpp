/*
 * Keeps the list of NPCs on the player's map with the quests each deals with, and works out from
 * it what an NPC has to offer. Server messages fill the list: an NPC must be in it before its
 * quests arrive, for quests of an unknown one are dropped. The marks are worked out afresh at each
 * call, from that list and the player's quest states, so nothing has to be updated when a quest
 * moves on. Numbers from the content table are a separate matter, handled by GetNpcServerID and
 * GetQuestOpeType without the list.
 */
#include "Brisol/player/CNpcInfoMgr.h"

#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/NpcMessages.h"
#include "Brisol/player/CQuestMgr.h"
#include "Brisol/player/CTaskCount.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedEnums.h"
#include "Brisol/tables/TaskTables.h"
#include "Utilites/net/NetworkUtility.h"

namespace {

// A quest with no variable, or with a wanted value of 0 or less, sets no condition. Otherwise the
// player's variable must equal the value exactly; a higher one doesn't do.
bool HasCharVar(const LocalPlayer& player, const Quest& quest) {
    return quest.sCharVar <= 0 || quest.sCharVarValue <= 0 ||
           player.GetCharVar(quest.sCharVar) == quest.sCharVarValue;
}

/// As often as a day allows it.
bool HasBeenDone(const Quest& quest) {
    // A count of 0 or less means no limit. With a count of 3, the quest is used up once the task
    // count reaches 3.
    return quest.stRepeateCount > 0 &&
           CTaskCount::Instance()->GetTaskCount(quest.stId) >= quest.stRepeateCount;
}

/// Whoever speaks of a quest by himself asks for less than the mark over his head: the first of the quests
/// before it that the player has come to know must be done.
bool FollowsOnQuests(const LocalPlayer& player, const Quest& quest) {
    // The first known quest decides alone and later ones aren't looked at. If none is known,
    // nothing stands in the way.
    for (const std::int16_t before : quest.sQuest) {
        const QuestInfo* info = player.FindQuestInfoById(before);
        if (info && info->chState != eQuestCantCast) return info->chState == eQuestDoneState;
    }
    return true;
}

}  // namespace

CNpcInfoMgr* CNpcInfoMgr::Instance() {
    static auto* const m_instance = new CNpcInfoMgr;
    return m_instance;
}

void CNpcInfoMgr::RegisterMessages() {
    OnMessage<&CNpcInfoMgr::OnAllNpcOnTheMap>(this);
    OnAnswer<&CNpcInfoMgr::OnTellMapNpcQuest>(this);
    OnAnswer<&CNpcInfoMgr::OnMapNpcIDInfo>(this);
}

void CNpcInfoMgr::OnAllNpcOnTheMap(const MsgHeader&, const MsgAllNpcOnTheMap& message) {
    const std::int32_t map = GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetMapID() : 0;
    // Stores the new map and compares the old one in a single step. The list is emptied only on a
    // change, so a further message for the same map adds to it and known NPCs keep their quests.
    if (std::exchange(m_nMapID, map) != map) CleaNpcInfos();
    for (const MsgAllNpcOnTheMap_SNpcInfo& npc : message.npcs)
        if (npc.stNpcId > 0 && !IsInNpcList(npc.stNpcId))
            AddData({npc.stNpcId, npc.x, npc.y, npc.byNpcType, npc.szName, {}});
    UIUpdate::NeedUpdateUI();
}

void CNpcInfoMgr::OnTellMapNpcQuest(const MsgHeader&, const MsgTellMapNpcQuest& message) {
    // Each message is about one person, whom its first record names.
    const std::int16_t id = message.quests.empty() ? std::int16_t{-1} : message.quests[0].stNpcId;
    for (SNpcInfo& npc : m_vectorNpcInfo) {
        // Quests are filled in only once, so a repeated message doesn't double them. To take new
        // ones, the NPC must first leave the list.
        if (npc.stNpcId != id || !npc.vectorRelateQuestInfo.empty()) continue;
        for (const MsgTellMapNpcQuest_Info& quest : message.quests)
            npc.vectorRelateQuestInfo.push_back({quest.stQuestId, quest.chState});
    }
    UIUpdate::NeedUpdateUI();
}

// Doesn't check whether the player already has the quest; UpdateNpcTipsType does that before it
// calls. Each quest named in sQuest must be done, where -1 marks an unused entry, and profession
// 255 admits everybody. With byPlayerLevelMin 10, byPlayerLevel 15 and byPlayerLevelMax 30, level
// 9 gets nothing, 12 gets eNpcTips_HaveQuestNotNow, 15 to 30 get eNpcTips_HaveQuest and 31 gets
// nothing.
eNPCTipsType CNpcInfoMgr::GetOffer(const LocalPlayer& player, const Quest& quest) {
    const std::int32_t level = player.GetLevel();
    for (const std::int16_t before : quest.sQuest)
        if (before != -1 && !player.Quests().QuestIsDone(before)) return eNpcTips_None;
    if (HasBeenDone(quest) || !HasCharVar(player, quest) ||
        (quest.byProfession != 255 && quest.byProfession != player.GetProfession()) ||
        level < quest.byPlayerLevelMin || level > quest.byPlayerLevelMax)
        return eNpcTips_None;
    return level < quest.byPlayerLevel ? eNpcTips_HaveQuestNotNow : eNpcTips_HaveQuest;
}

void CNpcInfoMgr::OnMapNpcIDInfo(const MsgHeader&, const Msg_S_C_AckMapNpcIDInfo& message) {
    // A later message replaces the number of an NPC already known. These entries stay when the map
    // changes, since CleaNpcInfos empties only the list.
    for (const SCommonDataEx& npc : message.sData)
        if (npc.m_nID > 0) m_serverIds[npc.m_nID] = npc.m_nValue;
}

std::int32_t CNpcInfoMgr::GetNpcServerID(std::int32_t nNpcID) const {
    const auto found = m_serverIds.find(nNpcID);
    return found == m_serverIds.end() ? 0 : found->second;
}

bool CNpcInfoMgr::CleaNpcInfo(std::int32_t nNpcID) {
    const SNpcInfo* npc = FindNpcInfo(nNpcID);
    // The pointer's distance from the start of the vector gives the place to erase. Later entries
    // move down, so pointers taken from FindNpcInfo before this must not be used afterwards.
    if (npc) m_vectorNpcInfo.erase(m_vectorNpcInfo.begin() + (npc - m_vectorNpcInfo.data()));
    return npc;
}

// The pointer leads into the vector and holds only until an NPC is added or removed.
const SNpcInfo* CNpcInfoMgr::FindNpcInfo(std::int32_t stNpcId) const {
    for (const SNpcInfo& npc : m_vectorNpcInfo)
        if (npc.stNpcId == static_cast<std::int16_t>(stNpcId)) return &npc;
    return nullptr;
}

bool CNpcInfoMgr::IsNpcHasQuest(std::int32_t stNpcId) const {
    const SNpcInfo* npc = FindNpcInfo(stNpcId);
    return npc && !npc->vectorRelateQuestInfo.empty();
}

// One mark has to stand for all quests of the NPC, so they are ranked: one to hand in, one to
// take, one under way, one for a higher level. An NPC with a quest under way and another that
// needs a higher level shows eNpcTips_QuestNotDone.
eNPCTipsType CNpcInfoMgr::UpdateNpcTipsType(std::int32_t stNpcId) const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const SNpcInfo* npc = FindNpcInfo(stNpcId);
    if (!player || !npc) return eNpcTips_None;
    bool canTake = false, tooLow = false, goesOn = false;
    for (const SQuestInfo& related : npc->vectorRelateQuestInfo) {
        const Quest* quest = CQuestMgr::Instance()->GetQuest(related.nQuestId);
        const QuestInfo* info = player->FindQuestInfoById(related.nQuestId);
        // An NPC may deal with a quest in one state only, so a record counts just while the
        // player's state equals the one it names.
        if (!quest || !info || info->chState != related.chState || CQuestMgr::IsQuestDone(info->chState))
            continue;
        if (info->chState != eQuestNotActiveState) {
            // Nothing ranks above a quest to hand in, so the remaining ones needn't be looked at.
            if (info->bDone) return eNpcTips_QuestDone;
            goesOn = true;
        } else {
            const eNPCTipsType offer = GetOffer(*player, *quest);
            canTake = canTake || offer == eNpcTips_HaveQuest;
            tooLow = tooLow || offer == eNpcTips_HaveQuestNotNow;
        }
    }
    if (canTake) return eNpcTips_HaveQuest;
    if (goesOn) return eNpcTips_QuestNotDone;
    return tooLow ? eNpcTips_HaveQuestNotNow : eNpcTips_None;
}

// The NPC's quests are tried in the order the server sent them, and the first that passes is
// returned. Both the player's state and the NPC's record must be eQuestNotActiveState, so only
// quests given here and not yet taken count.
const Quest* CNpcInfoMgr::GetNpcNextQuest(std::int32_t stNpcId) const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    const SNpcInfo* npc = FindNpcInfo(stNpcId);
    if (!player || !npc) return nullptr;
    for (const SQuestInfo& related : npc->vectorRelateQuestInfo) {
        const Quest* quest = CQuestMgr::Instance()->GetQuest(related.nQuestId);
        const QuestInfo* info = player->FindQuestInfoById(related.nQuestId);
        if (!quest || !info || info->chState != eQuestNotActiveState ||
            related.chState != eQuestNotActiveState || !FollowsOnQuests(*player, *quest) ||
            HasBeenDone(*quest) || !HasCharVar(*player, *quest) || player->GetLevel() < quest->byPlayerLevel)
            continue;
        const CTaskHelpPair* help = CTaskHelpTable::Instance()->GetTaskHelpPair(related.nQuestId);
        // Without a help entry the kind of quest is unknown, so it isn't offered.
        if (!help) continue;
        const auto type = static_cast<STaskType>(help->m_nTaskType);
        // Quests of other types are offered only if their entry has m_nbConTalkWithNpc above 0.
        if (type == STaskType::enum_Type_Jackaroo || type == STaskType::enum_Type_Masterstroke ||
            help->m_nbConTalkWithNpc > 0)
            return quest;
    }
    return nullptr;
}

eNPCTipsType CNpcInfoMgr::GetQuestOpeType(std::int32_t nNpcID) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return eNpcTips_None;
    for (const std::int32_t id : player->Quests().GetActiveQuestList()) {
        const CTaskHelpPair* help = CTaskHelpTable::Instance()->GetTaskHelpPair(id);
        // m_nFinishNpcId is compared with a content table number, so a server number must not be
        // passed here.
        if (!help || help->m_nFinishNpcId != nNpcID) continue;
        const auto type = static_cast<STaskType>(help->m_nTaskType);
        // The type and the finishing NPC are enough; whether the quest's goals are met isn't
        // asked.
        if (type == STaskType::enum_Type_Masterstroke || type == STaskType::enum_Type_Lateral)
            return eNpcTips_QuestDone;
    }
    return eNpcTips_None;
}

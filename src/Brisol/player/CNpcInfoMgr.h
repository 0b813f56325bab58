#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

class LocalPlayer;
struct Quest;
struct MsgAllNpcOnTheMap;
struct MsgHeader;
struct MsgTellMapNpcQuest;
struct Msg_S_C_AckMapNpcIDInfo;

/// What the mark over an NPC tells of quests.
enum eNPCTipsType : std::int32_t {
    eNpcTips_None,
    eNpcTips_HaveQuest,        // one can be taken
    eNpcTips_HaveQuestNotNow,  // one can be taken at a higher level
    eNpcTips_QuestDone,        // one can be handed in
    eNpcTips_QuestNotDone,     // one that the player has taken goes on here
};

struct SQuestInfo {
    std::int32_t nQuestId = 0;
    std::int8_t chState = 0;  // the state in which the NPC deals with the quest; 0: it gives the quest
};

struct SNpcInfo {
    std::int16_t stNpcId = -1;  // the server's
    std::int16_t x = 0;
    std::int16_t y = 0;
    std::uint8_t byNpcType = 0;
    std::string strName;
    std::vector<SQuestInfo> vectorRelateQuestInfo;
};

/// The people on the map and their quests, as the server names them.
class CNpcInfoMgr {
public:
    static CNpcInfoMgr* Instance();
    void RegisterMessages();

    const std::vector<SNpcInfo>& GetNpcInfos() const { return m_vectorNpcInfo; }
    void AddData(const SNpcInfo& info) { m_vectorNpcInfo.push_back(info); }
    void CleaNpcInfos() { m_vectorNpcInfo.clear(); }
    /// False when there is no such NPC.
    bool CleaNpcInfo(std::int32_t nNpcID);

    // All take the server's number of an NPC.
    const SNpcInfo* FindNpcInfo(std::int32_t stNpcId) const;
    bool IsInNpcList(std::int32_t stNpcId) const { return FindNpcInfo(stNpcId); }
    bool IsNpcHasQuest(std::int32_t stNpcId) const;
    /// The mark as the player's quests stand now.
    eNPCTipsType UpdateNpcTipsType(std::int32_t stNpcId) const;
    /// The quest that the NPC offers next by itself, or null.
    const Quest* GetNpcNextQuest(std::int32_t stNpcId) const;
    /// Whether a quest that the player hasn't taken is there for him: now, at a higher level, or not at all.
    static eNPCTipsType GetOffer(const LocalPlayer& player, const Quest& quest);
    /// The server's number of somebody in the content table, 0 for an unknown one.
    std::int32_t GetNpcServerID(std::int32_t nNpcID) const;
    /// eNpcTips_QuestDone when a story or side quest that the player has taken ends with an NPC, here by its
    /// number in the content table.
    static eNPCTipsType GetQuestOpeType(std::int32_t nNpcID);

private:
    void OnAllNpcOnTheMap(const MsgHeader& header, const MsgAllNpcOnTheMap& message);
    void OnTellMapNpcQuest(const MsgHeader& header, const MsgTellMapNpcQuest& message);

    void OnMapNpcIDInfo(const MsgHeader& header, const Msg_S_C_AckMapNpcIDInfo& message);

    std::vector<SNpcInfo> m_vectorNpcInfo;
    std::map<std::int32_t, std::int32_t> m_serverIds;  // by number in the content table
    std::int32_t m_nMapID = 0;                         // that they are on
};

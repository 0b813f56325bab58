#pragma once
#include <map>

#include "PellorEngine/Table.h"

struct CSceneMapPointPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nHardLevel = 0;
    std::string m_strMonsterIDs;  // "monster*count", as are all lists of ids below
    std::int32_t m_nMonsterTypeCount = 0;
    std::int32_t m_nMonsterCountMin = 0;  // the size of a team of monsters
    std::int32_t m_nMonsterCountMax = 0;
    std::string m_strNPCIDs;
    std::int32_t m_nNPCTypeCount = 0;
    std::int32_t m_nNPCRate = 0;
    std::string m_strMaterialIDs;
    std::int32_t m_nMaterialTypeCount = 0;
    std::int32_t m_nMaterialCountMin = 0;
    std::int32_t m_nMaterialCountMax = 0;
    std::string m_strTreasureBoxIDs;
    std::int32_t m_nTreasureBoxCountMin = 0;
    std::int32_t m_nTreasureBoxCountMax = 0;
    std::string m_strBackMusic;
    std::string m_strdesc;
    std::string m_strMonsterHero;
    std::int32_t m_nBOSSTypeCount = 0;
    std::string m_strBossIDs;
    std::int32_t m_nBossRate = 0;
    std::string m_strBossDrop;
    std::int32_t m_nSpecialNPCTypeCount = 0;
    std::string m_strSpecialNPCIDs;
    std::int32_t m_nSpecialNPCRate = 0;
    std::int32_t m_nAltarNum = 0;
    std::string m_strAltarIDs;
    std::int32_t m_nAltarRate = 0;
    std::string m_strLiLianDropID;
    std::int32_t m_nAdventureNum = 0;
    std::string m_strAdventureIDs;
    std::int32_t m_nAdventureRate = 0;
    std::string m_strCutBeforeFight;
    std::string m_strCutAfterFight;
    bool m_bIsRefMarket = false;
    std::string m_strExpScale;
    std::string m_strLiLianScale;
    std::string m_strMoneyScale;
    std::string m_strDropRate;
    std::int32_t m_nQuestNPCID = 0;
    std::int32_t m_nQuestMonstrID = 0;
    std::int32_t m_nQuestID = 0;
    std::int32_t m_nQuestState = 0;
    std::string m_strRewardId;
    std::string m_strDropInfo;  // items that players are told of
    std::int32_t m_nLevel = 0;  // that players are told of
    std::string m_strTaskActivation;
    std::string m_strTaskActivationDrop;
    std::string m_strCaiJiIDs;
    std::string m_strWuaKuangIDs;

    struct MonsterCreatePair {
        std::int32_t ID = 0;
        std::int32_t Count = 1;
    };
    // Made from the lists of ids above.
    std::vector<MonsterCreatePair> m_lstMonsterID;
    std::vector<MonsterCreatePair> m_lstMaterialID;
    std::vector<MonsterCreatePair> m_lstNpcID;
    std::vector<MonsterCreatePair> m_lstTreasureBoxID;
    std::vector<MonsterCreatePair> m_lstMonsterHeroID;
    std::vector<MonsterCreatePair> m_lstBossID;
    std::vector<MonsterCreatePair> m_lstBossDrop;
    std::vector<MonsterCreatePair> m_lstSpecialNPCID;
    std::vector<MonsterCreatePair> m_lstAltarID;
    std::vector<MonsterCreatePair> m_lstLiLianDrop;
    std::vector<MonsterCreatePair> m_lstAdventureID;
    std::vector<std::int32_t> m_lstDropInfo;
    std::vector<std::int32_t> m_lstPaTaMonsters;  // on a floor of the tower: up to four and the boss

    /// The monster or boss at a place of its list; 0 for none.
    std::int32_t GetMonsterID(std::size_t nIndex) const;
    std::int32_t GetBossID(std::size_t nIndex) const;
    bool IsHaveBoss() const { return GetBossID(0) > 0; }
    bool IsBoss(std::int32_t nMonsterID) const;

    /// A random team, monsters and how many of each. The given monster (0 for none) leads it: most of the
    /// others are of its kind, unless it is a boss, that of a floor of the tower included.
    std::map<std::int32_t, std::int32_t> GetCurMonsterTeam(std::int32_t nMonsterID, bool bBoss,
                                                           bool bPaTaBoss = false) const;
    /// A random monster with the size of its team; ID 0 for a row without monsters.
    MonsterCreatePair CreateMonsterIDAndNum() const;
    /// The ids of a list, each once with its first count.
    static std::map<std::int32_t, std::int32_t> GetConfigTeam(const std::vector<MonsterCreatePair>& lstID);
    /// Adds so many ids that are drawn from a list; with `bOnly` each place of the list is drawn once.
    static void GetConfigTeam(std::map<std::int32_t, std::int32_t>& dicTeam, std::vector<std::int32_t> lstID,
                              std::int32_t iTypeCount, bool bOnly);
    static void InsertConfigTeam(std::map<std::int32_t, std::int32_t>& dicTeam, std::int32_t nKey,
                                 std::int32_t nValue) {
        dicTeam[nKey] += nValue;
    }

    std::int64_t GetSum() const;
};

/// What stands on a generated map, in an encounter or on a floor of the climb tower.
class CSceneMapPointTable : public Table<CSceneMapPointTable, CSceneMapPointPair> {
public:
    static constexpr std::string_view kTable = "SceneMapPoint";
    static inline const Column<CSceneMapPointPair> kColumns[] = {
        &CSceneMapPointPair::m_nID,
        &CSceneMapPointPair::m_nHardLevel,
        &CSceneMapPointPair::m_strMonsterIDs,
        &CSceneMapPointPair::m_nMonsterTypeCount,
        &CSceneMapPointPair::m_nMonsterCountMin,
        &CSceneMapPointPair::m_nMonsterCountMax,
        &CSceneMapPointPair::m_strNPCIDs,
        &CSceneMapPointPair::m_nNPCTypeCount,
        &CSceneMapPointPair::m_nNPCRate,
        &CSceneMapPointPair::m_strMaterialIDs,
        &CSceneMapPointPair::m_nMaterialTypeCount,
        &CSceneMapPointPair::m_nMaterialCountMin,
        &CSceneMapPointPair::m_nMaterialCountMax,
        &CSceneMapPointPair::m_strTreasureBoxIDs,
        &CSceneMapPointPair::m_nTreasureBoxCountMin,
        &CSceneMapPointPair::m_nTreasureBoxCountMax,
        &CSceneMapPointPair::m_strBackMusic,
        &CSceneMapPointPair::m_strdesc,
        &CSceneMapPointPair::m_strMonsterHero,
        &CSceneMapPointPair::m_nBOSSTypeCount,
        &CSceneMapPointPair::m_strBossIDs,
        &CSceneMapPointPair::m_nBossRate,
        &CSceneMapPointPair::m_strBossDrop,
        &CSceneMapPointPair::m_nSpecialNPCTypeCount,
        &CSceneMapPointPair::m_strSpecialNPCIDs,
        &CSceneMapPointPair::m_nSpecialNPCRate,
        &CSceneMapPointPair::m_nAltarNum,
        &CSceneMapPointPair::m_strAltarIDs,
        &CSceneMapPointPair::m_nAltarRate,
        &CSceneMapPointPair::m_strLiLianDropID,
        &CSceneMapPointPair::m_nAdventureNum,
        &CSceneMapPointPair::m_strAdventureIDs,
        &CSceneMapPointPair::m_nAdventureRate,
        &CSceneMapPointPair::m_strCutBeforeFight,
        &CSceneMapPointPair::m_strCutAfterFight,
        &CSceneMapPointPair::m_bIsRefMarket,
        &CSceneMapPointPair::m_strExpScale,
        &CSceneMapPointPair::m_strLiLianScale,
        &CSceneMapPointPair::m_strMoneyScale,
        &CSceneMapPointPair::m_strDropRate,
        &CSceneMapPointPair::m_nQuestNPCID,
        &CSceneMapPointPair::m_nQuestMonstrID,
        &CSceneMapPointPair::m_nQuestID,
        &CSceneMapPointPair::m_nQuestState,
        &CSceneMapPointPair::m_strRewardId,
        &CSceneMapPointPair::m_strDropInfo,
        &CSceneMapPointPair::m_nLevel,
        &CSceneMapPointPair::m_strTaskActivation,
        &CSceneMapPointPair::m_strTaskActivationDrop,
        &CSceneMapPointPair::m_strCaiJiIDs,
        &CSceneMapPointPair::m_strWuaKuangIDs,
    };

    const CSceneMapPointPair* GetSceneMapPointPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CSceneMapPointPair& row);
};

#pragma once
#include <map>

#include "Brisol/tables/ItemCounts.h"
#include "PellorEngine/Table.h"

struct CWorldCityCfgPair {
    std::int32_t m_nIndex = 0;
    std::int32_t m_nId = 0;            // the city with the lower map id
    std::int32_t m_nTargetCityID = 0;  // the city with the higher one
    std::string m_strMovePos;

    std::vector<Vec3> m_lstPath;  // on the picture of the world map, made from m_strMovePos

    std::int64_t GetSum() const { return std::int64_t{m_nId} + m_nTargetCityID; }
};

/// The roads between neighbouring cities, each once.
class CWorldCityCfgTable : public Table<CWorldCityCfgTable, CWorldCityCfgPair> {
public:
    static constexpr std::string_view kTable = "WorldCityCfg";
    static inline const Column<CWorldCityCfgPair> kColumns[] = {
        &CWorldCityCfgPair::m_nIndex,
        &CWorldCityCfgPair::m_nId,
        &CWorldCityCfgPair::m_nTargetCityID,
        &CWorldCityCfgPair::m_strMovePos,
    };

    const CWorldCityCfgPair* GetWorldCityCfgPair(std::int32_t nID) const { return Find(nID); }
    /// The points of the road from one city to its neighbour; none without a road.
    std::vector<Vec3> GetMovePath(std::int32_t nCityID, std::int32_t nTargetCityID) const;

    void LoadPair(CWorldCityCfgPair& row);
};

/// The kind of a map: main city, fight map, exploration map, checkpoint, tower.
enum class eWorldMapCfg_MapType : std::int32_t {
    eMapType_None,
    eMapType_ZhuCheng,
    eMapType_ZhanDou,
    eMapType_TanSuo,
    eMapType_GuanQia,
    eMapType_TongTianTa,
    eMapType_Max,
};

struct CWorldMapCfgPair {
    std::int32_t m_nMapId = 0;
    std::string m_strSceneName;  // resource, in any letter case
    std::int32_t m_nSceneID = 0;
    std::string m_strMapName;
    std::int32_t m_nInitPlotID = 0;
    std::string m_strDesc;
    float m_fBronPointX = 0;  // where a player arrives
    float m_fBronPointY = 0;
    std::string m_strMapSpriteName_shang;
    Vec3 m_vecMapBtnPos{0};         // on the picture of the world map
    std::int32_t m_nMapTypeID = 0;  // eWorldMapCfg_MapType
    bool m_bResetMapPoint = false;
    bool m_bIsCacheMap = false;
    std::int32_t m_nOnceDayLimitCount = 0;  // 0 for no limit
    std::int32_t m_nDropConfigID = 0;
    std::string m_strPreMap;
    std::string m_strNextMap;
    std::int32_t m_nDifficultyNum = 0;
    std::int32_t m_nFightingPower = 0;
    std::int32_t m_nRandMonsterMaxLevel = 0;  // row of the scene map point table that fills a generated map
    bool m_bIsCity = false;                   // has a button on the world map
    std::string m_strNPCs;
    std::string m_strRewards;
    std::string m_strActTask;
    std::int32_t m_nEnterLevel = 0;
    std::string m_strNeighbourCitys;
    std::int32_t m_nSecondsMoney = 0;  // what idling there earns
    std::int32_t m_nSecondsExp = 0;
    std::int32_t m_nSecondsPotential = 0;
    std::string m_strIconName;

    // Made from the cells above.
    std::vector<std::int32_t> m_lstShowNpc;
    ItemCounts m_dicRewardItem;
    std::int32_t m_nActTaskID = 0;     // the quest that unlocks the city; 0 for none
    std::int32_t m_nActTaskState = 0;  // that it must have reached
    std::vector<std::int32_t> PreMaps;
    std::vector<std::int32_t> NextMaps;
    std::vector<std::int32_t> m_lstNeighbour;  // cities

    eWorldMapCfg_MapType GetMapShowType() const { return static_cast<eWorldMapCfg_MapType>(m_nMapTypeID); }
    bool IsMainCity() const { return GetMapShowType() == eWorldMapCfg_MapType::eMapType_ZhuCheng; }
    bool IsFightMap() const { return GetMapShowType() == eWorldMapCfg_MapType::eMapType_ZhanDou; }
    bool IsExploreMap() const { return GetMapShowType() == eWorldMapCfg_MapType::eMapType_TanSuo; }
    bool IsGuanQiaMap() const { return GetMapShowType() == eWorldMapCfg_MapType::eMapType_GuanQia; }
    bool IsHaveNeightboutCity(std::int32_t nCityID) const;
    bool IsTongTianTaMap() const { return GetMapShowType() == eWorldMapCfg_MapType::eMapType_TongTianTa; }
};

/// The maps of the world.
class CWorldMapCfgTable : public Table<CWorldMapCfgTable, CWorldMapCfgPair> {
public:
    static constexpr std::string_view kTable = "WorldMapCfg";
    static inline const Column<CWorldMapCfgPair> kColumns[] = {
        &CWorldMapCfgPair::m_nMapId,
        &CWorldMapCfgPair::m_strSceneName,
        &CWorldMapCfgPair::m_nSceneID,
        &CWorldMapCfgPair::m_strMapName,
        &CWorldMapCfgPair::m_nInitPlotID,
        &CWorldMapCfgPair::m_strDesc,
        &CWorldMapCfgPair::m_fBronPointX,
        &CWorldMapCfgPair::m_fBronPointY,
        &CWorldMapCfgPair::m_strMapSpriteName_shang,
        &CWorldMapCfgPair::m_vecMapBtnPos,
        &CWorldMapCfgPair::m_nMapTypeID,
        &CWorldMapCfgPair::m_bResetMapPoint,
        &CWorldMapCfgPair::m_bIsCacheMap,
        &CWorldMapCfgPair::m_nOnceDayLimitCount,
        &CWorldMapCfgPair::m_nDropConfigID,
        &CWorldMapCfgPair::m_strPreMap,
        &CWorldMapCfgPair::m_strNextMap,
        &CWorldMapCfgPair::m_nDifficultyNum,
        &CWorldMapCfgPair::m_nFightingPower,
        &CWorldMapCfgPair::m_nRandMonsterMaxLevel,
        &CWorldMapCfgPair::m_bIsCity,
        &CWorldMapCfgPair::m_strNPCs,
        &CWorldMapCfgPair::m_strRewards,
        &CWorldMapCfgPair::m_strActTask,
        &CWorldMapCfgPair::m_nEnterLevel,
        &CWorldMapCfgPair::m_strNeighbourCitys,
        &CWorldMapCfgPair::m_nSecondsMoney,
        &CWorldMapCfgPair::m_nSecondsExp,
        &CWorldMapCfgPair::m_nSecondsPotential,
        &CWorldMapCfgPair::m_strIconName,
    };

    const CWorldMapCfgPair* GetWorldMapCfgPair(std::int32_t nID) const { return Find(nID); }
    /// By its place in the file, from 0; null behind the last one.
    const CWorldMapCfgPair* GetWorldMapCfgByIndex(std::int32_t nIndex) const;
    /// Names and difficulties; empty and 0 for maps that don't exist.
    std::string GetMapPageName(std::int32_t nIndex) const;
    std::string GetMapPageNameByID(std::int32_t nID) const;
    std::int32_t GetDifficultyNum(std::int32_t nID) const;
    /// The cities that a journey passes, both ends included, by the fewest roads. Only the target when no
    /// road leads there, nothing for an unknown start.
    std::vector<std::int32_t> GetCityPath(std::int32_t nCityID, std::int32_t nTargetCityID) const;
    /// The cities that the world map shows, in file order.
    std::vector<const CWorldMapCfgPair*> GetShowCityList() const;
    /// The first main city, or none.
    const CWorldMapCfgPair* GetMainCity() const;
    std::vector<const CWorldMapCfgPair*> GetLstWorldMapCfgBySceneID(std::int32_t nSceneID) const;
    /// The city itself when the target is its neighbour, else 0.
    std::int32_t GetNeightboutCity(std::int32_t nCityID, std::int32_t nTargetID) const;
    /// The fight maps that are kept, and the maps that one may enter only so often a day.
    std::vector<std::int32_t> GetFightMap() const;
    std::vector<std::int32_t> GetResetTimeMap() const;
    /// The checkpoints by map id.
    const std::map<std::int32_t, const CWorldMapCfgPair*>& GetPageInfo() const { return m_lstPageInfo; }

    void LoadPair(CWorldMapCfgPair& row);

private:
    std::map<std::int32_t, const CWorldMapCfgPair*> m_lstPageInfo;
};

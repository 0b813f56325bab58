#pragma once
#include <optional>

#include "PellorEngine/Table.h"

/// What stands at a point of a map, be the map fixed or generated. Messages and saved maps hold the values.
enum class eMapPoint_MatchType : std::int32_t {
    eMatchType_None,
    eMatchType_NavPoint,
    eMatchType_Stronghold,
    eMatchType_Monster,
    eMatchType_PickItem,
    eMatchType_Material,
    eMatchType_NPC,
    eMatchType_BornPoint,
    eMatchType_Transport,
    eMatchType_TreasureBox,
    eMatchType_BOSS,
    eMatchType_SpecialNPC,
    eMatchType_TreasureBoxBoss,
    eMatchType_Adventure,
    eMatctType_CaiJi,
    eMatctType_WaKuang,
    eMatchType_Max,
};
inline constexpr EnumText kMapPoint_MatchType[] = {
    {""},
    {""},
    {""},
    {"Monster"},
    {""},
    {""},
    {"NPC"},
    {"BornPoint"},
    {"Transport"},
    {"TreasureBox"},
    {"Boss", "BOSS"},
    {""},
    {""},
    {""},
    {"CaiJi", "eMatctType_CaiJi"},
    {"WaKuang", "eMatctType_WaKuang"},
};

/// A point of a fixed map.
struct CMapPointPair {
    std::int32_t m_nID = 0;  // the server's item points name it as their tile index
    std::string m_strName;
    std::int32_t m_nSceneID = 0;  // id of the map (CWorldMapCfgTable)
    float m_fX = 0;               // of the world
    float m_fY = 0;               // the world's z
    std::string m_strMatchType;   // a name of eMapPoint_MatchType
    std::int32_t m_nNpcID = 0;    // id of the NPC, monster or resource there
    std::int32_t m_nRefTime = 0;
    std::string m_strDesc;
    std::int32_t m_nFaceDir = 0;      // degrees
    std::int32_t m_nTargetMapID = 0;  // where a transport leads to
    bool bDone = false;
};

class CMapPointTable : public Table<CMapPointTable, CMapPointPair> {
public:
    static constexpr std::string_view kTable = "MapPoint";
    static inline const Column<CMapPointPair> kColumns[] = {
        &CMapPointPair::m_nID,          &CMapPointPair::m_strName,
        &CMapPointPair::m_nSceneID,     &CMapPointPair::m_fX,
        &CMapPointPair::m_fY,           {&CMapPointPair::m_strMatchType, kMapPoint_MatchType},
        &CMapPointPair::m_nNpcID,       &CMapPointPair::m_nRefTime,
        &CMapPointPair::m_strDesc,      &CMapPointPair::m_nFaceDir,
        &CMapPointPair::m_nTargetMapID,
    };

    const CMapPointPair* GetMapPointPair(std::int32_t nID) const { return Find(nID); }
    /// The first transport from a map to another, or none.
    const CMapPointPair* GetMapPointPair(std::int32_t nMapID, std::int32_t nTransportID) const;
    /// The points of a map.
    const std::vector<const CMapPointPair*>& GetMapPointCSV(std::int32_t nMapID) const {
        return m_mapMapCSV.Get(nMapID);
    }
    static eMapPoint_MatchType GetMatchType(std::string_view str) {
        return EnumValue<eMapPoint_MatchType>(kMapPoint_MatchType, str);
    }

    /// One number for the map and the index of what stands there, and back.
    static std::uint32_t MakeOnlyID(std::uint32_t nMapID, std::uint32_t nIndex, eMapPoint_MatchType eType);
    static void ParseOnlyID(std::uint32_t nOnlyID, std::uint32_t& nMapID, std::uint32_t& nIndex);

    void LoadPair(CMapPointPair& row) { m_mapMapCSV.Add(row.m_nSceneID, row); }

private:
    RowGroups<CMapPointPair> m_mapMapCSV;
};

struct CMapColliderCondition {
    std::int32_t m_nType = 0;
    std::int32_t nValue1 = 0;
    std::int32_t nValue2 = 0;
};

/// A barrier that opens by the state of a quest or by the hour of the game's day.
struct CMapColliderPair {
    std::int32_t m_nID = 0;
    std::string m_strCondition;
    std::string m_strConTime;
    std::string m_strDesc;  // what the player is told whom it holds back
    /// Type 3 blocks while the character variable nValue1 is nValue2, type 1 while it is 0 or below nValue2.
    std::optional<CMapColliderCondition> m_pConTask;
    /// The way is open from the hour nValue1 up to nValue2.
    std::optional<CMapColliderCondition> m_pConTime;
};

class CMapColliderTable : public Table<CMapColliderTable, CMapColliderPair> {
public:
    static constexpr std::string_view kTable = "MapCollider";
    static inline const Column<CMapColliderPair> kColumns[] = {
        &CMapColliderPair::m_nID,
        &CMapColliderPair::m_strCondition,
        &CMapColliderPair::m_strConTime,
        &CMapColliderPair::m_strDesc,
    };

    const CMapColliderPair* GetMapColliderPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CMapColliderPair& row);
};

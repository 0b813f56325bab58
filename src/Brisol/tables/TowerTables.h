#pragma once
#include <array>

#include "PellorEngine/Table.h"

/// A floor on which a run up the tower may start.
struct CBabelTowerCheckPointPair {
    std::int32_t m_nIndex = 0;
    std::int32_t m_nEnterFloorID = 0;
    std::int32_t m_nUnlockFloorID = 0;  // the highest floor that the player must have reached
    std::int32_t m_nGroup = 0;          // the tab that lists it
};

class CBabelTowerCheckPointTable : public Table<CBabelTowerCheckPointTable, CBabelTowerCheckPointPair> {
public:
    static constexpr std::string_view kTable = "BabelTowerCheckPoint";
    static inline const Column<CBabelTowerCheckPointPair> kColumns[] = {
        &CBabelTowerCheckPointPair::m_nIndex,
        &CBabelTowerCheckPointPair::m_nEnterFloorID,
        &CBabelTowerCheckPointPair::m_nUnlockFloorID,
        &CBabelTowerCheckPointPair::m_nGroup,
    };

    const CBabelTowerCheckPointPair* GetBabelTowerCheckPointPair(std::int32_t nID) const { return Find(nID); }
    /// The last checkpoint open to who has reached that floor, or none.
    const CBabelTowerCheckPointPair* GetBabelTowerCheckPointByFloorNum(std::int32_t nFloor) const;
    const std::vector<const CBabelTowerCheckPointPair*>& GetBabelTowerCheckPointByGroup(
        std::int32_t nGroup) const {
        return m_dictFloorByGroup.Get(nGroup);
    }

    void LoadPair(CBabelTowerCheckPointPair& row) { m_dictFloorByGroup.Add(row.m_nGroup, row); }

private:
    RowGroups<CBabelTowerCheckPointPair> m_dictFloorByGroup;
};

/// A floor: how much of it must be explored to pass, and how much each thing on it counts.
struct CBabelTowerFloorPair {
    std::int32_t m_nIndex = 0;
    std::int32_t m_nMapId = 0;
    std::int32_t m_nSceneMapPointId = 0;
    std::int32_t m_nProbeValue_Passed = 0;  // ten-thousandths
    std::int32_t m_nProbeValue_Monster = 0;
    std::int32_t m_nProbeValue_Boss = 0;
    std::int32_t m_nProbeValue_Box = 0;
    std::int32_t m_nProbeValue_CaiJi = 0;
    std::int32_t m_nProbeValue_WaKuang = 0;
    std::array<std::int32_t, 16> aryProbeValue_Element{};  // the weights by eMapPoint_MatchType

    /// 0 for a kind that doesn't count.
    std::int32_t GetElementProbeValue(std::int32_t nType) const;
};

class CBabelTowerFloorTable : public Table<CBabelTowerFloorTable, CBabelTowerFloorPair> {
public:
    static constexpr std::string_view kTable = "BabelTowerFloor";
    static inline const Column<CBabelTowerFloorPair> kColumns[] = {
        &CBabelTowerFloorPair::m_nIndex,
        &CBabelTowerFloorPair::m_nMapId,
        &CBabelTowerFloorPair::m_nSceneMapPointId,
        &CBabelTowerFloorPair::m_nProbeValue_Passed,
        &CBabelTowerFloorPair::m_nProbeValue_Monster,
        &CBabelTowerFloorPair::m_nProbeValue_Boss,
        &CBabelTowerFloorPair::m_nProbeValue_Box,
        &CBabelTowerFloorPair::m_nProbeValue_CaiJi,
        &CBabelTowerFloorPair::m_nProbeValue_WaKuang,
    };

    const CBabelTowerFloorPair* GetBabelTowerFloorPair(std::int32_t nFloor) const { return Find(nFloor); }

    void LoadPair(CBabelTowerFloorPair& row);
};

#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "Brisol/player/CNpcInfoMgr.h"
#include "Brisol/tables/MapPointTables.h"
#include "platform/Math.h"

struct CWorldMapCfgPair;

/// Something that minimaps mark.
struct CMapPointElement {
    /// The player's; 99999 for where one arrives in a town, and its places from 100000 on.
    std::int64_t m_nID = 0;
    eMapPoint_MatchType m_eType = eMapPoint_MatchType::eMatchType_None;
    std::string m_strName{};  // somebody's, or of the map that a gate leads to
    Vec2 m_vPlace{0};         // x and z of the world
    eNPCTipsType m_eNpcTipsType = eNpcTips_None;
    std::int32_t m_nPoint = 0;  // its number among those of MapPoints; 0 for none
    bool m_bHide = false;       // it is used up

    /// The sign for its kind; empty for what isn't marked.
    std::string SpriteName() const;
    /// "(24,13)"
    static std::string TextOf(Vec2 place);
    /// The same of its own, behind somebody's name or where a gate leads.
    std::string Label() const;

    /// The player first, then what stands on the present map.
    static std::vector<CMapPointElement> OfPresentMap();
    /// The name of a map. Those of wild ones begin with their region, which is left out.
    static std::string NameOfMap(const CWorldMapCfgPair* map);
};

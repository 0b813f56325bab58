#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "Brisol/player/CNpcInfoMgr.h"
#include "Brisol/tables/MapPointTables.h"
#include "platform/Math.h"

/// Something that minimaps mark.
struct CMapPointElement {
    std::int64_t m_nID = 0;  // the player's, or the number of the point
    eMapPoint_MatchType m_eType = eMapPoint_MatchType::eMatchType_None;
    std::string m_strName{};  // somebody's, or of the map that a gate leads to
    Vec2 m_vPlace{0};         // x and z of the world
    eNPCTipsType m_eNpcTipsType = eNpcTips_None;
    bool m_bHide = false;  // it is used up

    /// The sign for its kind; empty for what isn't marked.
    std::string SpriteName() const;
    /// "(24,13)"; a gate's begins with where it leads.
    std::string Label() const;

    /// The player first, then what stands on the present map.
    static std::vector<CMapPointElement> OfPresentMap();
};

/*
 * Judges which gems fit into which holes of the equipment, from the holes' present content, the
 * gem configuration, and the local player's bag and level. The checks build on each other: place,
 * then free hole, then level and gem type. GetGemsFor runs them over the bag for one position, and
 * GetNowCanXQPList reduces that to a chance for each position. Nothing here changes the gems.
 */
#include "Brisol/combat/CXiangQianMgr.h"

#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/messages/ActivityMessages.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"

namespace {
// Marks a free hole in ustGemItemID; any other value counts as a gem that is set.
constexpr std::uint16_t kNoGem = 65535;
}

bool CXiangQianMgr::CheckHoleCanOP_XQ(const SXiangQian& gems, std::size_t position, std::size_t hole) {
    // CheckHole must come first, as it keeps the indexes behind it within 8 positions and 5 holes.
    return CheckHole(position, hole) && gems.m_sMember[position].m_sHole[hole].ustGemItemID == kNoGem;
}
bool CXiangQianMgr::CheckHoleCanOP_FoldDown(const SXiangQian& gems, std::size_t position, std::size_t hole) {
    return CheckHole(position, hole) && gems.m_sMember[position].m_sHole[hole].ustGemItemID != kNoGem;
}

bool CXiangQianMgr::CheckHoleCanOP_XQ_AGem(const SXiangQian& gems, std::size_t position, std::size_t hole,
                                           std::uint16_t gem, std::int32_t roleLevel) {
    if (!CheckHoleCanOP_XQ(gems, position, hole)) return false;
    const XiangQianConfig& config = *XiangQianConfig::Instance();
    const CXQ_HoleCfg* cfg =
        config.GetHoleCfg(static_cast<std::uint8_t>(position), static_cast<std::uint8_t>(hole));
    const CXQ_GemCfg* kind = config.GetGemCfgByItemID(gem);
    return cfg && kind && roleLevel >= cfg->m_byOpenLevel && kind->m_byGemTypeID == cfg->m_byXGemTypeID;
}

bool CXiangQianMgr::CheckCOFGem(std::uint16_t gem) {
    const XiangQianConfig& config = *XiangQianConfig::Instance();
    const CXQ_GemCfg* kind = config.GetGemCfgByItemID(gem);
    // Item ids of one type run on from its start id, and levels count from 1: with a start of 100,
    // gem 102 is level 3.
    const CXQ_GemLevelCfg* level = kind ? config.GetGemLevelCfg(gem - kind->m_ustGemStartID + 1) : nullptr;
    return level && level->m_byCOFNeedLastLevGemCount != 0;
}

std::vector<std::uint16_t> CXiangQianMgr::GetGemsFor(const SXiangQian& gems, std::size_t position) {
    std::vector<std::uint16_t> found;
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Hole 0 is always in range, so this tests the position alone, before it is used as an index.
    if (!player || !CheckHole(position, 0)) return found;
    for (std::size_t hole = 0; hole < gems.m_sMember[position].m_sHole.size(); ++hole) {
        const CXQ_HoleCfg* cfg = XiangQianConfig::Instance()->GetHoleCfg(static_cast<std::uint8_t>(position),
                                                                         static_cast<std::uint8_t>(hole));
        const CXQ_GemCfg* kind =
            cfg ? XiangQianConfig::Instance()->GetGemCfgByGemType(cfg->m_byXGemTypeID) : nullptr;
        for (int level = 0; kind && level < XiangQianConfig::kGemLevels; ++level) {
            const auto gem = static_cast<std::uint16_t>(kind->m_ustGemStartID + level);
            // Holes of one position may take the same gem type, so a gem already found is not
            // listed again. One that is in the bag still has to pass the level and type check for
            // this hole.
            if (player->GetItemCount(gem) > 0 && std::find(found.begin(), found.end(), gem) == found.end() &&
                CheckHoleCanOP_XQ_AGem(gems, position, hole, gem, player->GetLevel()))
                found.push_back(gem);
        }
    }
    return found;
}

EquipPositionChances CXiangQianMgr::GetNowCanXQPList(const SXiangQian& gems) {
    EquipPositionChances chances;
    // Ends at position 8, the first that CheckHole refuses. Without a local player each position
    // gets None.
    for (std::uint8_t position = 0; CheckHole(position, 0); ++position)
        chances.push_back(
            {position, GetGemsFor(gems, position).empty() ? eEquipChance::None : eEquipChance::Possible});
    return chances;
}

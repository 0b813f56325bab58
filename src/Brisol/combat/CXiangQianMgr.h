#pragma once
#include <vector>

#include "Brisol/combat/CQiangHuMgr.h"

struct SXiangQian;

/// Judges where the local player can set gems into equipment. Positions are an emXiangQian_Member, each has
/// five holes.
class CXiangQianMgr {
public:
    static bool CheckHole(std::size_t position, std::size_t hole) { return position < 8 && hole < 5; }
    /// The hole is free.
    static bool CheckHoleCanOP_XQ(const SXiangQian& gems, std::size_t position, std::size_t hole);
    /// A gem is in it and can be broken out.
    static bool CheckHoleCanOP_FoldDown(const SXiangQian& gems, std::size_t position, std::size_t hole);
    /// It takes this gem at the player's level.
    static bool CheckHoleCanOP_XQ_AGem(const SXiangQian& gems, std::size_t position, std::size_t hole,
                                       std::uint16_t gem, std::int32_t roleLevel);
    /// Several of the level below can be combined into it.
    static bool CheckCOFGem(std::uint16_t gem);

    /// The gems in the bag that fit into a free hole there.
    static std::vector<std::uint16_t> GetGemsFor(const SXiangQian& gems, std::size_t position);
    static EquipPositionChances GetNowCanXQPList(const SXiangQian& gems);
};

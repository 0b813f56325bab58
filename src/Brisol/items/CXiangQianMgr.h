#pragma once
#include <optional>
#include <utility>
#include <vector>

#include "Brisol/items/CQiangHuMgr.h"

class CItemCommon;
struct CXQ_HoleCfg;

/// The gems in the equipment of the main hero, and where it takes more. Positions are an emXiangQian_Member,
/// each has five holes. What is set there stays when the hero changes the piece.
class CXiangQianMgr {
public:
    static constexpr std::size_t kHoles = 5;

    static CXiangQianMgr* Instance();
    static void RegisterMessages();

    /// As the server has told it.
    const SXiangQian& XiangQian() const { return m_gems; }
    void XiangQian(const SXiangQian& gems) { m_gems = gems; }

    /// What all gems together give.
    const SAllGreatMasterInfo& GemGreatMaster() const { return m_sGemGreatMasterInfo; }
    void GemGreatMaster(const SAllGreatMasterInfo& info) { m_sGemGreatMasterInfo = info; }

    /// The position of a piece that the hero wears; none for other heroes than the main one.
    static std::optional<std::size_t> PositionOf(const CItemCommon& item, std::int64_t heroOnlyId);
    /// "5两2元宝"
    static std::string PriceText(std::uint32_t money, std::uint32_t silver);
    /// How requests name a hole, among the places on the body, and what such a place is.
    static std::uint16_t WhereOf(std::size_t position, std::size_t hole);
    static std::optional<std::pair<std::size_t, std::size_t>> HoleAt(std::uint16_t where);

    static bool CheckXPosition(std::size_t position) { return position < CQiangHuMgr::kPositions; }
    static bool CheckHole(std::size_t position, std::size_t hole) {
        return CheckXPosition(position) && hole < kHoles;
    }
    /// The hole is free.
    bool CheckHoleCanOP_XQ(std::size_t position, std::size_t hole) const;
    /// A gem is in it and can be taken out.
    bool CheckHoleCanOP_FoldDown(std::size_t position, std::size_t hole) const;
    /// It takes this gem at the player's level.
    bool CheckHoleCanOP_XQ_AGem(std::size_t position, std::size_t hole, std::uint16_t gem,
                                std::int32_t roleLevel) const;
    /// Several of the level below can be combined into it.
    static bool CheckCOFGem(std::uint16_t gem);
    /// 1 to 10, or 0 for what is no gem.
    static std::int32_t LevelOf(std::uint16_t gem);

    /// The first free hole of the position; null when there is none.
    const CXQ_HoleCfg* GetHoldCfg(std::size_t position) const;
    /// Which items of a row of ids the bag has.
    static std::vector<std::uint16_t> GetGemDisplayAreaList(std::uint16_t first, std::uint16_t last);
    /// The gems in the bag that the hole takes now, the lowest first.
    std::vector<std::uint16_t> GetGemsFor(std::size_t position, std::size_t hole) const;
    /// Whether the bag has a gem for one of the holes.
    eEquipChance CheckXPositionNeedGemExistInPack(std::size_t position) const;
    EquipPositionChances GetNowCanXQPList() const;

private:
    SXiangQian m_gems;
    SAllGreatMasterInfo m_sGemGreatMasterInfo;
};

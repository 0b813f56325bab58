#pragma once
#include <map>
#include <span>
#include <vector>

#include "Brisol/messages/ItemRecords.h"

class LocalPlayer;

/// So many pieces go from one place to another.
struct SMovePosInfo {
    std::int32_t nSrcIndex = 0, nDstIndex = 0, nCount = 0;
};

enum class EOVERLAPTYPE : std::int32_t { EO_PACK, EO_STORAGE, ES_MAX };

class IOverlapInterface {
public:
    virtual ~IOverlapInterface() = default;
    /// The moves that join partly filled places; those in `filter` stay as they are.
    virtual std::vector<SMovePosInfo> OverlapItemMovePosInfo(std::span<const CCharItem>,
                                                             const std::vector<std::int32_t>&) {
        return {};
    }
};

/// Fills the first places of each item from the others.
class COverlapItemConcrete : public IOverlapInterface {
public:
    std::vector<SMovePosInfo> OverlapItemMovePosInfo(std::span<const CCharItem> places,
                                                     const std::vector<std::int32_t>& filter) override;

private:
    /// A place that may be joined with others.
    struct SSimItem {
        std::int32_t nOriginalIndex = -1;
        std::uint16_t ustItemID = 65535;
        std::uint16_t ustCount = 0;
        std::int8_t bIsCanTrade = 0, bIsCanSellShop = 0;
        bool bIsSoulBounded = false, bIsLocked = false;

        bool CanOverlap(const SSimItem& other) const;
    };
    void PlanTeam(std::vector<SSimItem>& team);

    std::vector<SMovePosInfo> m_vecResultMoveInfo;
    std::vector<std::vector<SSimItem>> m_mmapOverlapTeams;  // of what may lie together, by first places
};

/// Joins the partly filled places of the same item, in the bag or in the warehouse.
class OverlapItem {
public:
    static OverlapItem* GetInstance();

    /// Asks the server for all moves, and to have the places sorted after them. False when there is nothing
    /// to begin with.
    bool OverlapItemInfo(const LocalPlayer* player, EOVERLAPTYPE type);
    static std::vector<std::int32_t> FilterIndex(std::span<const CCharItem> places, EOVERLAPTYPE type);
    std::vector<SMovePosInfo> OverlapItemList(const std::vector<std::int32_t>& filter) const;

private:
    EOVERLAPTYPE m_eOverlapType = EOVERLAPTYPE::ES_MAX;
    std::span<const CCharItem> m_pItemBag;
};

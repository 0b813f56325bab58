#pragma once
#include <span>
#include <vector>

#include "Brisol/messages/ItemMessages.h"

/// So many pieces go from one place to another.
struct SMovePosInfo {
    std::int32_t nSrcIndex = 0, nDstIndex = 0, nCount = 0;
};

/// Joins the partly filled places of the same item, in the bag or in the warehouse.
class OverlapItem {
public:
    /// Asks the server for all moves, and to have the places sorted after them.
    static void OverlapItemInfo(std::span<const CCharItem> items, MsgTelOverlapItemEnd::EOverlapType type);

    static std::vector<SMovePosInfo> OverlapItemMovePosInfo(std::span<const CCharItem> items);
};

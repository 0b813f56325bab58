/*
 * Describes an item on offer in an auction: SSearchItemInfo holds the common part, and two
 * separate extensions add names as strings. Copying an extension into a plain SSearchItemInfo
 * drops those names.
 */
#pragma once
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/tables/SharedEnums.h"

/// An item that an auction offers.
struct SSearchItemInfo {
    enumAuctionType eType{};
    enumAuctionType ePro{};
    enumCurrencyType eCurrency{};
    std::int64_t idxInAuction = 0;
    std::uint32_t dwPriceOrign = 0;
    std::uint32_t dwPriceCurrent = 0;
    std::uint32_t dwPriceBuyout = 0;
    std::uint32_t dwAuctionCount = 0;
    std::uint16_t ustTimeLast = 0;
    std::int32_t bHasBidder = 0;
    SCharItem stItem;
};

struct SSearchItemInfoEx : SSearchItemInfo {
    std::string szName;  // up to 33 bytes, as the other names
};

struct SSearchItemInfoFull : SSearchItemInfo {
    std::string szOwnerName;
    std::string szBidderName;
};

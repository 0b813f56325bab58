#pragma once
#include <span>
#include <vector>

#include "Brisol/messages/ItemRecords.h"

enum class ESORTRULE {
    ER_ITEMTYPE,
    ER_ITEMID,
    ER_PROPRIORITY,  // what the player can wear, from the weakest on
};

/// Puts the places of the bag or the warehouse in order: the client asks for the moves, and the server tells
/// which it has made.
class CSortItem {
public:
    static void SortItem(std::span<const CCharItem> items, SExchangeLink::ESORTTYPE type, ESORTRULE rule,
                         std::int32_t profession);

    /// The places of the items that are there, in the wanted order.
    static std::vector<std::int32_t> SortIndex(std::span<const CCharItem> items, ESORTRULE rule,
                                               std::int32_t profession);
    /// The moves that bring the item at order[p] to place p, for all p. Each link is a chain of places, whose
    /// items move to the place before their own; a closed one ends with its first place.
    static std::vector<std::vector<std::int32_t>> GenerateLink(const std::vector<std::int32_t>& order);

    /// How many places a link of a request may name: the server says it with each answer.
    static inline std::int32_t s_maxLink = 108;
};

#pragma once
#include <list>
#include <span>
#include <vector>

#include "Brisol/messages/ItemRecords.h"

class LocalPlayer;

enum class ESORTRULE : std::int32_t {
    ER_ITEMTYPE,
    ER_ITEMID,
    ER_PROPRIORITY,  // what the player can wear, from the weakest on
    // Nothing is sorted by these yet.
    ER_USER_DEFINED_1,
    ER_USER_DEFINED_2,
    ER_USER_DEFINED_3,
    ER_MAX,
};

/// One place of a sort, and the places whose items move next in its chain.
struct SExchangeSortLink {
    std::int32_t nSrcIndex = 0, nDstIndex = 0;
    bool bCheck = false;
    SExchangeSortLink *pPrev = nullptr, *pNext = nullptr;

    void DefInit() {
        nSrcIndex = nDstIndex = -1;
        bCheck = false;
    }
};

/// Puts the places of the bag or the warehouse in order: the client asks for the moves, and the server tells
/// which it has made.
class CSortItem {
public:
    static CSortItem* GetInstance();

    /// False without places or with an unknown rule.
    bool SortItem(const LocalPlayer* player, SExchangeLink::ESORTTYPE type, ESORTRULE rule);

    /// The places that take no part.
    static std::vector<std::int32_t> FilterIndex(std::span<const CCharItem> places,
                                                 SExchangeLink::ESORTTYPE type);
    /// The places of the items that are there, in the wanted order.
    static std::vector<std::int32_t> SortIndex(std::span<const CCharItem> places,
                                               const std::vector<std::int32_t>& filter, ESORTRULE rule,
                                               std::int32_t profession);
    /// The moves that bring the item at order[p] to place p, for all p. Each link is a chain of places, whose
    /// items move to the place before their own; a closed one ends with its first place.
    static std::vector<std::vector<std::int32_t>> GenerateLink(const std::vector<std::int32_t>& order);

    /// How many places a link of a request may name: the server says it with each answer.
    static inline std::int32_t s_maxLink = 108;
};

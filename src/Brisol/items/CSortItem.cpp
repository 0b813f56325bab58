/*
 * Puts the bag or the warehouse in order by turning a wanted order into chains of moves and asking
 * the server for each chain. SortItem drives it: it takes the places of the container, FilterIndex
 * names those that stay out, SortIndex gives the wanted order, and GenerateLink breaks that into
 * links. The places are only read here; no item is moved on this side.
 */
#include "Brisol/items/CSortItem.h"

#include "Brisol/items/FilterStrategies.h"
#include "Brisol/items/SortStrategies.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CStorage.h"
#include "Brisol/player/LocalPlayer.h"

CSortItem* CSortItem::GetInstance() {
    static CSortItem* s_instance = new CSortItem;
    return s_instance;
}

std::vector<std::int32_t> CSortItem::FilterIndex(std::span<const CCharItem> places,
                                                 SExchangeLink::ESORTTYPE type) {
    // Another type leaves the filter null, and the context then names no places.
    std::unique_ptr<IFilterStrategy_Sort> filter;
    if (type == SExchangeLink::ES_PACK) filter = std::make_unique<CFilterStrategyPack_Sort>();
    if (type == SExchangeLink::ES_STORAGE) filter = std::make_unique<CFilterStrategyStorage_Sort>();
    return CContextFilterStrategy_Sort(std::move(filter)).FilterInterface(places);
}

std::vector<std::int32_t> CSortItem::SortIndex(std::span<const CCharItem> places,
                                               const std::vector<std::int32_t>& filter, ESORTRULE rule,
                                               std::int32_t profession) {
    std::unique_ptr<ISortStrategy> strategy;
    if (rule == ESORTRULE::ER_ITEMTYPE) strategy = std::make_unique<CSortStrategyItemType>(places, filter);
    if (rule == ESORTRULE::ER_ITEMID) strategy = std::make_unique<CSortStrategyItemID>(places, filter);
    if (rule == ESORTRULE::ER_PROPRIORITY)
        strategy = std::make_unique<CSortStrategyProPriority>(places, filter, profession);
    return CContextSort(std::move(strategy)).DoSort();
}

// The order {2, 0, 1} gives one closed link 2, 1, 0, 2: the item at 1 goes to 2, that at 0 to 1,
// that at 2 to 0. The order {3, 0} gives the open link 1, 0, 3. A source may stand in the order
// only once, as a node has just one pPrev.
std::vector<std::vector<std::int32_t>> CSortItem::GenerateLink(const std::vector<std::int32_t>& order) {
    // What comes from beyond the list leaves a place that nothing fills.
    std::vector<SExchangeSortLink> nodes(order.size());
    for (std::size_t place = 0; place < order.size(); ++place) {
        nodes[place].nSrcIndex = order[place];
        nodes[place].nDstIndex = static_cast<std::int32_t>(place);
        const auto source = static_cast<std::size_t>(order[place]);
        if (source == place || source >= nodes.size()) continue;
        // The nodes point at each other, so the vector gets its full size beforehand and must not
        // grow.
        nodes[place].pNext = &nodes[source];
        nodes[source].pPrev = &nodes[place];
    }
    std::vector<std::vector<std::int32_t>> links;
    for (SExchangeSortLink& node : nodes) {
        if (node.bCheck || node.nSrcIndex == node.nDstIndex) continue;
        // Goes back to the start of an open chain; in a closed one it stops before it comes round
        // to node again.
        SExchangeSortLink* first = &node;
        while (first->pPrev && first->pPrev != &node) first = first->pPrev;
        std::vector<std::int32_t>& link = links.emplace_back(1, first->nDstIndex);
        // bCheck ends a closed chain after one round and keeps the outer loop from listing a chain
        // twice.
        for (SExchangeSortLink* at = first; at && !at->bCheck; at = at->pNext) {
            link.push_back(at->nSrcIndex);
            at->bCheck = true;
        }
    }
    return links;
}

bool CSortItem::SortItem(const LocalPlayer* player, SExchangeLink::ESORTTYPE type, ESORTRULE rule) {
    if (!player || rule >= ESORTRULE::ER_MAX) return false;
    std::span<const CCharItem> places;
    if (type == SExchangeLink::ES_PACK) places = player->GetBag().GetPackItems();
    if (type == SExchangeLink::ES_STORAGE) places = player->GetStorage().Page().GetGrids();
    if (places.empty()) return false;
    for (const auto& link :
         GenerateLink(SortIndex(places, FilterIndex(places, type), rule, player->GetProfession()))) {
        MsgReqSortItem request;
        request.sExLink.eExType = type;
        for (std::int32_t place : link)
            request.sExLink.PushBack(static_cast<std::uint16_t>(place), s_maxLink);
        Send(request);
    }
    // Also true when everything is in place already and no request was sent.
    return true;
}

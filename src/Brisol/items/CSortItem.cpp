#include "Brisol/items/CSortItem.h"

#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CItemDetail.h"

namespace {

/// Items with lower keys come first.
using SortKeys = std::array<std::int32_t, 7>;

SortKeys KeysOf(const CCharItem& item, const CItemCommon& definition, ESORTRULE rule,
                std::int32_t profession) {
    const std::int32_t id = item.itembaseinfo.ustItemID;
    if (rule == ESORTRULE::ER_ITEMID) return {-id};
    const auto type = static_cast<std::int32_t>(definition.ucItemType);
    const std::int32_t level = definition.ustLevel;
    const bool isArmour = definition.Is(enumItemType::ITEMTYPE_ARMOUR);
    const std::int32_t quality = isArmour ? item.equipdata.m_szQualityES : 0;
    const std::int32_t intensify = isArmour ? item.equipdata.m_nIntensifyLevelES : 0;
    if (rule == ESORTRULE::ER_ITEMTYPE)
        return {0, -id, -item.itembaseinfo.ustItemCount, -quality, isArmour ? -intensify : -level};
    const auto* equip = isArmour ? dynamic_cast<const CItemEquip*>(&definition) : nullptr;
    const bool canWear = equip && profession >= 0 && profession < std::ssize(equip->abEquipProfessionReq) &&
                         equip->abEquipProfessionReq[static_cast<std::size_t>(profession)] != 0;
    return {-type, -canWear, level, equip ? -equip->ustCanEquipPart : 0, quality, intensify, -id};
}

}  // namespace

std::vector<std::int32_t> CSortItem::SortIndex(std::span<const CCharItem> items, ESORTRULE rule,
                                               std::int32_t profession) {
    std::vector<std::pair<SortKeys, std::int32_t>> places;
    std::vector<enumItemType> types;  // in the order in which they are met
    for (std::int32_t place = 0; place < std::ssize(items); ++place) {
        const CCharItem& item = items[static_cast<std::size_t>(place)];
        const auto* definition = CItemDetail::GetTheItemDetail()->GetItemByID(item.itembaseinfo.ustItemID);
        if (item.IsNull() || !definition) continue;
        SortKeys keys = KeysOf(item, *definition, rule, profession);
        if (rule == ESORTRULE::ER_ITEMTYPE) {
            const auto met = std::find(types.begin(), types.end(), definition->ucItemType);
            keys[0] = static_cast<std::int32_t>(met - types.begin());
            if (met == types.end()) types.push_back(definition->ucItemType);
        }
        places.emplace_back(keys, place);
    }
    std::sort(places.begin(), places.end());
    std::vector<std::int32_t> order;
    for (const auto& [keys, place] : places) order.push_back(place);
    return order;
}

std::vector<std::vector<std::int32_t>> CSortItem::GenerateLink(const std::vector<std::int32_t>& order) {
    const auto count = static_cast<std::int32_t>(order.size());
    const auto source = [&order](std::int32_t place) { return order[static_cast<std::size_t>(place)]; };
    std::vector<std::int32_t> destination(order.size(), -1);
    for (std::int32_t place = 0; place < count; ++place)
        if (source(place) < count) destination[static_cast<std::size_t>(source(place))] = place;

    std::vector<std::vector<std::int32_t>> links;
    std::vector<bool> done(order.size());
    for (std::int32_t place = 0; place < count; ++place) {
        if (done[static_cast<std::size_t>(place)] || source(place) == place) continue;
        std::int32_t first = place;
        for (std::int32_t before = destination[static_cast<std::size_t>(first)];
             before >= 0 && before != place; before = destination[static_cast<std::size_t>(first)])
            first = before;
        std::vector<std::int32_t>& link = links.emplace_back(1, first);
        for (std::int32_t at = first; at < count && !done[static_cast<std::size_t>(at)]; at = source(at)) {
            link.push_back(source(at));
            done[static_cast<std::size_t>(at)] = true;
        }
    }
    return links;
}

void CSortItem::SortItem(std::span<const CCharItem> items, SExchangeLink::ESORTTYPE type, ESORTRULE rule,
                         std::int32_t profession) {
    for (const auto& places : GenerateLink(SortIndex(items, rule, profession))) {
        MsgReqSortItem request;
        request.sExLink.eExType = type;
        for (std::int32_t place : places)
            request.sExLink.PushBack(static_cast<std::uint16_t>(place), s_maxLink);
        Send(request);
    }
}

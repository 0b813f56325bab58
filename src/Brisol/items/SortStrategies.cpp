/*
 * Works out the order in which a container's items should lie. A strategy turns each item into a
 * row of numbers, and SortBy compares these rows from left to right, so earlier numbers outweigh
 * later ones. A number is negated where the greater value is to come first, and numbers a strategy
 * leaves out are 0. The result is only a list of places; moving the items is up to the caller.
 */
#include "Brisol/items/SortStrategies.h"

#include <algorithm>

#include "Brisol/player/CItemDetail.h"

template <typename KeysOf>
std::vector<std::int32_t> CAbstractSortStrategy::SortBy(KeysOf keysOf) const {
    const auto stays = [this](std::int32_t place) {
        return std::ranges::find(m_setFilter, place) != m_setFilter.end();
    };
    std::vector<std::pair<Keys, std::int32_t>> sorted;
    for (std::int32_t place = 0; place < std::ssize(m_places); ++place) {
        const CCharItem& item = m_places[static_cast<std::size_t>(place)];
        const auto* definition = CItemDetail::GetTheItemDetail()->GetItemByID(item.itembaseinfo.ustItemID);
        if (!item.IsNull() && definition && !stays(place))
            sorted.emplace_back(keysOf(item, *definition), place);
    }
    // The place is the last thing compared, which keeps equal items in their order although
    // std::sort itself doesn't promise that.
    std::sort(sorted.begin(), sorted.end());
    std::vector<std::int32_t> order;
    for (const auto& [keys, place] : sorted) {
        // A place that stays is entered as its own source before the next item is put in. With
        // place 1 staying and the items sorted as 3, 0, 2, the order becomes 3, 1, 0, 2.
        while (stays(static_cast<std::int32_t>(order.size())))
            order.push_back(static_cast<std::int32_t>(order.size()));
        order.push_back(place);
    }
    return order;
}

std::vector<std::int32_t> CSortStrategyItemType::SortIndex() const {
    // A copy, as unlisted types are added during the sort while the method is const.
    std::vector<enumItemType> types = m_vecRule;
    return SortBy([&types](const CCharItem& item, const CItemCommon& definition) -> Keys {
        const auto known = std::ranges::find(types, definition.ucItemType);
        // Taken before push_back, which may invalidate the iterators. For a new type it is the
        // index the type is about to get.
        const auto kind = static_cast<std::int32_t>(known - types.begin());
        if (known == types.end()) types.push_back(definition.ucItemType);
        const bool isArmour = definition.Is(enumItemType::ITEMTYPE_ARMOUR);
        return {kind, -item.itembaseinfo.ustItemID, -item.itembaseinfo.ustItemCount,
                isArmour ? -item.equipdata.m_szQualityES : 0,
                isArmour ? -item.equipdata.m_nIntensifyLevelES : -definition.ustLevel};
    });
}

std::vector<std::int32_t> CSortStrategyItemID::SortIndex() const {
    return SortBy(
        [](const CCharItem& item, const CItemCommon&) -> Keys { return {-item.itembaseinfo.ustItemID}; });
}

// Undoes needless swaps. 2500 pieces of a stackable item count as 3 piles, so places 4 and 6, 2
// apart, keep their piles, while 4 and 7 still trade. For exclusive or unknown items each piece
// counts as a pile.
void CAbstractSortStrategy::LeavePiles(std::vector<std::int32_t>& order) const {
    const auto idAt = [this](std::size_t place) { return m_places[place].itembaseinfo.ustItemID; };
    const auto piles = [this](std::uint16_t id) {
        constexpr std::size_t kFullPile = 999;
        const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(id);
        std::size_t count = 0;
        for (const CCharItem& item : m_places)
            if (item.itembaseinfo.ustItemID == id) count += item.itembaseinfo.ustItemCount;
        return definition && !definition->IsExclusive() ? (count + kFullPile - 1) / kFullPile : count;
    };
    for (std::size_t place = 0; place < order.size(); ++place) {
        const auto other = static_cast<std::size_t>(order[place]);
        // Looks only at later places, so a pair is met once, and only at two places that trade
        // with each other directly.
        if (other > place && other < order.size() && order[other] == static_cast<std::int32_t>(place) &&
            idAt(place) == idAt(other) && other - place < piles(idAt(place)))
            std::swap(order[place], order[other]);
    }
}

std::vector<std::int32_t> CSortStrategyProPriority::SortIndex() const {
    std::vector<std::int32_t> order =
        SortBy([this](const CCharItem& item, const CItemCommon& definition) -> Keys {
            const auto type = static_cast<std::int32_t>(definition.ucItemType);
            const std::int32_t level = definition.ustLevel, id = item.itembaseinfo.ustItemID;
            const auto* equip = definition.Is(enumItemType::ITEMTYPE_ARMOUR)
                                    ? dynamic_cast<const CItemEquip*>(&definition)
                                    : nullptr;
            if (!equip) return {-type, 0, level, 0, 0, 0, -id};
            const auto& professions = equip->abEquipProfessionReq;
            const bool canWear = m_ustProfession >= 0 && m_ustProfession < std::ssize(professions) &&
                                 professions[static_cast<std::size_t>(m_ustProfession)] != 0;
            // canWear becomes -1 or 0, so within a type wearable pieces come first whatever their
            // level; after that the lower level leads.
            return {-type,
                    -canWear,
                    level,
                    -equip->ustCanEquipPart,
                    item.equipdata.m_szQualityES,
                    item.equipdata.m_nIntensifyLevelES,
                    -id};
        });
    // Needs the finished order, since it looks for pairs in it.
    LeavePiles(order);
    return order;
}

#pragma once
#include <array>
#include <memory>
#include <span>
#include <vector>

#include "Brisol/messages/ItemRecords.h"
#include "Brisol/player/ItemDefinitions.h"

/// An order for the places of a container.
class ISortStrategy {
public:
    virtual ~ISortStrategy() = default;
    /// The places of the items that are there: what lies in the one at position p is to go to place p.
    virtual std::vector<std::int32_t> SortIndex() const { return {}; }
};

/// Sorts by numbers: items with lower ones come first, equal ones stay in their order.
class CAbstractSortStrategy : public ISortStrategy {
protected:
    using Keys = std::array<std::int32_t, 7>;

    CAbstractSortStrategy(std::span<const CCharItem> places, std::vector<std::int32_t> filter)
        : m_places(places), m_setFilter(std::move(filter)) {}
    template <typename KeysOf>
    std::vector<std::int32_t> SortBy(KeysOf keysOf) const;
    /// Two piles of one item don't trade their places when it fills all places from one to the other.
    void LeavePiles(std::vector<std::int32_t>& order) const;

private:
    std::span<const CCharItem> m_places;
    std::vector<std::int32_t> m_setFilter;  // places that keep what they hold
};

/// Kinds of items one after the other: first those of the list, then the others as they are met.
class CSortStrategyItemType : public CAbstractSortStrategy {
public:
    CSortStrategyItemType(std::span<const CCharItem> places, std::vector<std::int32_t> filter,
                          std::vector<enumItemType> types = {})
        : CAbstractSortStrategy(places, std::move(filter)), m_vecRule(std::move(types)) {}
    std::vector<std::int32_t> SortIndex() const override;

private:
    std::vector<enumItemType> m_vecRule;
};

class CSortStrategyItemID : public CAbstractSortStrategy {
public:
    using CAbstractSortStrategy::CAbstractSortStrategy;
    CSortStrategyItemID(std::span<const CCharItem> places, std::vector<std::int32_t> filter)
        : CAbstractSortStrategy(places, std::move(filter)) {}
    std::vector<std::int32_t> SortIndex() const override;
};

/// What the player can wear, from the weakest on.
class CSortStrategyProPriority : public CAbstractSortStrategy {
public:
    CSortStrategyProPriority(std::span<const CCharItem> places, std::vector<std::int32_t> filter,
                             std::int32_t profession)
        : CAbstractSortStrategy(places, std::move(filter)), m_ustProfession(profession) {}
    std::vector<std::int32_t> SortIndex() const override;

private:
    std::int32_t m_ustProfession;
};

class CContextSort {
public:
    explicit CContextSort(std::unique_ptr<ISortStrategy> content) : pContent(std::move(content)) {}
    std::vector<std::int32_t> DoSort() const {
        return pContent ? pContent->SortIndex() : std::vector<std::int32_t>();
    }

private:
    std::unique_ptr<ISortStrategy> pContent;
};

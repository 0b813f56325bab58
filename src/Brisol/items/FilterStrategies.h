#pragma once
#include <memory>
#include <span>
#include <vector>

#include "Brisol/messages/ItemRecords.h"

/// Names places that stay as they are while a container is put in order.
using SetFilterCallBack = std::vector<std::int32_t> (*)(std::span<const CCharItem> places);

/// For the bag.
class NS_Overlap_Filter_Pack {
public:
    /// The places of the player's bag that are switched off (CItemBag2::SetEnables).
    static std::vector<std::int32_t> FilterForPack_Pack(std::span<const CCharItem> places);
    // No offer, letter or warehouse holds a place of the bag so far.
    static std::vector<std::int32_t> FilterForPack_Auction(std::span<const CCharItem>) { return {}; }
    static std::vector<std::int32_t> FilterForPack_Mail(std::span<const CCharItem>) { return {}; }
    static std::vector<std::int32_t> FilterForPack_Storage(std::span<const CCharItem>) { return {}; }
};

/// For the warehouse.
class NS_Overlap_Filter_Storage {
public:
    static std::vector<std::int32_t> FilterForStorage_Auction(std::span<const CCharItem>) { return {}; }
    static std::vector<std::int32_t> FilterForStorage_Storage(std::span<const CCharItem>) { return {}; }
};

/// Which places take no part in a purpose: in stacking, or in sorting. The last callback that names any
/// decides.
template <typename Purpose>
class IFilterStrategy {
public:
    virtual ~IFilterStrategy() = default;
    virtual std::vector<std::int32_t> FilterIndex(std::span<const CCharItem> places) const {
        std::vector<std::int32_t> found;
        for (const SetFilterCallBack filter : m_setFilterFun)
            if (auto named = filter(places); !named.empty()) found = std::move(named);
        return found;
    }

protected:
    std::vector<SetFilterCallBack> m_setFilterFun;
};

template <typename Purpose>
class CFilterStrategyPack : public IFilterStrategy<Purpose> {
public:
    CFilterStrategyPack() {
        using Pack = NS_Overlap_Filter_Pack;
        this->m_setFilterFun = {&Pack::FilterForPack_Pack, &Pack::FilterForPack_Auction,
                                &Pack::FilterForPack_Mail, &Pack::FilterForPack_Storage};
    }
};

template <typename Purpose>
class CFilterStrategyStorage : public IFilterStrategy<Purpose> {
public:
    CFilterStrategyStorage() {
        using Storage = NS_Overlap_Filter_Storage;
        this->m_setFilterFun = {&Storage::FilterForStorage_Auction, &Storage::FilterForStorage_Storage};
    }
};

template <typename Purpose>
class CContextFilterStrategy {
public:
    explicit CContextFilterStrategy(std::unique_ptr<IFilterStrategy<Purpose>> content)
        : pContent(std::move(content)) {}
    std::vector<std::int32_t> FilterInterface(std::span<const CCharItem> places) const {
        return pContent ? pContent->FilterIndex(places) : std::vector<std::int32_t>();
    }

private:
    std::unique_ptr<IFilterStrategy<Purpose>> pContent;
};

struct Stacking;
using IFilterStrategy_Overlap = IFilterStrategy<Stacking>;
using CFilterStrategyPack_Overlap = CFilterStrategyPack<Stacking>;
using CFilterStrategyStorage_Overlap = CFilterStrategyStorage<Stacking>;
using CContextFilterStrategy_Overlap = CContextFilterStrategy<Stacking>;

struct Sorting;
using IFilterStrategy_Sort = IFilterStrategy<Sorting>;
using CFilterStrategyPack_Sort = CFilterStrategyPack<Sorting>;
using CFilterStrategyStorage_Sort = CFilterStrategyStorage<Sorting>;
using CContextFilterStrategy_Sort = CContextFilterStrategy<Sorting>;

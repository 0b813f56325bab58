#pragma once
#include <array>
#include <cstdint>
#include <span>
#include <vector>

#include "Brisol/messages/ItemRecords.h"

enum class enumItemType : std::uint8_t;

/// The client's copy of the player's bag: 540 places, of which the first GetNowBagSize() are unlocked and
/// count. A free place holds an item that IsNull. Where several places fit, the first one is meant.
class CItemBag2 {
public:
    static constexpr std::int32_t kPlaces = 540;
    /// A place holds fewer pieces than this.
    static constexpr std::int32_t kFullStack = 1000;

    enum class Result {
        Done = 0,
        NotEnough = 2,  // what was there is gone
        Empty = 4,
        NoItem = 5,
        NoRoom = 6,
        OtherItem = 7,
        Locked = 8,   // the place is, and no other is free
        Unknown = 9,  // the item database doesn't know the item
        NoPlace = -1,
    };

    void CreateFromData(std::span<const SCharItem> items, std::int32_t bagSize);
    /// How many places are unlocked; at most 540.
    void SetPackSize(std::int32_t bagSize);
    std::int32_t GetNowBagSize() const { return m_iBagSize; }
    /// The unlocked places, free ones included.
    std::span<const CCharItem> GetPackItems() const {
        return {m_pPackItem.data(), static_cast<std::size_t>(m_iBagSize)};
    }
    /// Writes a place as the server reports it.
    void SetItem(const SCharItem& item, std::int32_t place);

    /// Adds pieces, by default all of the item's. Without a place they join a stack that has room, else take
    /// free places. `used` receives the place that changed first.
    Result PushItem(const SCharItem& item, std::int32_t count = 0, std::int32_t place = -1,
                    std::int32_t* used = nullptr);
    Result PopItem(std::int32_t place, std::int32_t count);
    Result PopItemByID(std::uint16_t itemId, std::int32_t count);
    /// Applies one link of a sort: each item moves to the place before its own in the list, the first one to
    /// the last place. A link that ends where it began closes the circle itself.
    bool ExchangeItem(std::vector<std::int32_t> links);

    /// A place that is switched off keeps what it holds while the bag is put in order, and nothing is worn
    /// from it. False for a place that doesn't exist. A new size switches all of them on.
    bool SetEnables(std::int32_t place, bool bEnable);
    bool IsEnables(std::int32_t place) const {
        return IsPlace(place) && m_bEnables[static_cast<std::size_t>(place)];
    }
    void ClearItem(std::int32_t place);
    /// False, and nothing changes, when there are fewer pieces.
    bool ClearItem(std::int32_t place, std::int32_t count);
    /// Whether PushItem and PopItem would find room, or enough pieces.
    bool CanPushItem(const CCharItem& item) const;
    bool CanPopItem(const CCharItem& item) const;
    void SetItemProperty(std::int32_t place, bool bLocked);
    void ExchangeItem(std::int32_t a, std::int32_t b);
    /// What lay at the destination is gone.
    void MoveItem(std::int32_t from, std::int32_t to);

    // Null, or -1, for what the bag doesn't hold.

    const CCharItem* GetItemByIndex(std::int32_t place) const;
    const CCharItem* GetItemByItemID(std::uint16_t itemId) const;
    const CCharItem* GetItemByOnlyeID(std::int64_t onlyId) const;
    std::int32_t GetItemIndexByOnlyID(std::int64_t onlyId) const;
    std::int32_t GetItemIndexById(std::uint16_t itemId) const;
    /// The first place with at least as many pieces.
    std::int32_t GetItemIndex(const CCharItem& item) const;
    bool IsHaveItem(std::int32_t place) const { return IsPlace(place) && !m_pPackItem[place].IsNull(); }
    std::vector<const CCharItem*> GetTypeItem(enumItemType type) const;
    std::int32_t GetTypeItemNum(enumItemType type) const {
        return static_cast<std::int32_t>(GetTypeItem(type).size());
    }
    /// Whether it is bound to who wears it.
    bool IsBindByIndex(std::int32_t place) const;
    bool IsBindByItemID(std::uint16_t itemId) const { return IsBindByIndex(GetItemIndexById(itemId)); }
    /// The first free place.
    std::int32_t FindNullItemOffset() const;

    std::int64_t GetItemCount(std::uint16_t itemId) const;
    bool IsHaveItemById(std::uint16_t itemId) const { return GetItemCount(itemId) > 0; }
    std::int32_t GetNullItemCount() const;
    /// Whether an item has an id from `first` to `last`.
    bool CheckExistAssignItemByIDSegment(std::uint16_t first, std::uint16_t last) const;
    /// Whether pieces may share a place.
    static bool CanOverlap(const CCharItem& a, const CCharItem& b);

private:
    bool IsPlace(std::int32_t place) const { return place >= 0 && place < m_iBagSize; }
    template <typename Test>
    std::int32_t FindIf(Test test) const;
    const CCharItem* At(std::int32_t place) const { return place < 0 ? nullptr : &m_pPackItem[place]; }

    std::vector<CCharItem> m_pPackItem = std::vector<CCharItem>(kPlaces);
    std::vector<bool> m_bEnables;  // by unlocked place
    std::int32_t m_iBagSize = 0;
};

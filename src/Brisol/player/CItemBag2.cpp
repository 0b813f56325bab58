/*
 * Holds a bag as a fixed row of places, of which the first m_iBagSize are in use, and puts items
 * in, takes them out and finds them. Searches go through FindIf from the lowest place up, so the
 * first match wins, and -1 means none. PushItem fills places to at most kFullStack - 1 pieces, and
 * PopItem and PopItemByID take pieces out again. Putting, setting and taking items tell CharVar
 * which item id is concerned, so that tasks can be checked; reordering places doesn't.
 */
#include "Brisol/player/CItemBag2.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CharVar.h"

namespace {

const CItemCommon* Definition(std::uint16_t itemId) {
    return CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
}

// An empty place has no item id that a task could ask for.
void Changed(const CCharItem& item) {
    if (!item.IsNull()) CharVar::Instance()->CheckTaskItem(item.itembaseinfo.ustItemID);
}

}  // namespace

template <typename Test>
std::int32_t CItemBag2::FindIf(Test test) const {
    // Stops at the usable size, not at the end of the array: items stored beyond it stay there but
    // can't be found.
    for (std::int32_t place = 0; place < m_iBagSize; ++place)
        if (test(m_pPackItem[place])) return place;
    return -1;
}

void CItemBag2::CreateFromData(std::span<const SCharItem> items, std::int32_t bagSize) {
    // Room for kPlaces is made whatever the size, so SetPackSize can later widen the bag without
    // moving items or making pointers to them stale.
    m_pPackItem.assign(kPlaces, {});
    SetPackSize(bagSize);
    for (std::size_t i = 0; i < std::min(items.size(), m_pPackItem.size()); ++i)
        if (!items[i].IsNull()) m_pPackItem[i] = items[i];
}

void CItemBag2::SetPackSize(std::int32_t bagSize) {
    m_iBagSize = std::clamp(bagSize, 0, kPlaces);
    // A new size enables all places again, including those that SetEnables had switched off.
    m_bEnables.assign(static_cast<std::size_t>(m_iBagSize), true);
    CharVar::Instance()->NeedRefAllTasks();
}

bool CItemBag2::SetEnables(std::int32_t place, bool bEnable) {
    if (IsPlace(place)) m_bEnables[static_cast<std::size_t>(place)] = bEnable;
    return IsPlace(place);
}

void CItemBag2::ClearItem(std::int32_t place) {
    SetItem({}, place);
    SetEnables(place, true);
}

bool CItemBag2::ClearItem(std::int32_t place, std::int32_t count) {
    // The count is compared first because PopItem empties a place that holds too little; here such
    // a place must stay untouched.
    return IsHaveItem(place) && count > 0 && m_pPackItem[place].itembaseinfo.ustItemCount >= count &&
           PopItem(place, count) == Result::Done;
}

bool CItemBag2::CanPushItem(const CCharItem& item) const {
    const CItemCommon* definition = Definition(item.itembaseinfo.ustItemID);
    if (!definition) return false;
    // One free place is enough. Otherwise a single matching stack must take the whole count and
    // stay below kFullStack: if that were 100, a stack of 60 could take 39 but not 40.
    return FindNullItemOffset() >= 0 ||
           (!definition->IsExclusive() &&
            FindIf([&item](const CCharItem& there) {
                return CanOverlap(there, item) &&
                       there.itembaseinfo.ustItemCount + item.itembaseinfo.ustItemCount < kFullStack;
            }) >= 0);
}

bool CItemBag2::CanPopItem(const CCharItem& item) const {
    const CItemCommon* definition = Definition(item.itembaseinfo.ustItemID);
    if (!definition) return false;
    // Exclusive items are looked for by their own id. For others one place must hold the whole
    // count: two stacks of 3 don't answer a wish for 5.
    return definition->IsExclusive() ? GetItemIndexByOnlyID(item.itembaseinfo.nOnlyInt) >= 0
                                     : GetItemIndex(item) >= 0;
}

void CItemBag2::SetItemProperty(std::int32_t place, bool bLocked) {
    if (IsHaveItem(place)) m_pPackItem[place].storageinfo.bIsLocked = bLocked;
}

void CItemBag2::ExchangeItem(std::int32_t a, std::int32_t b) {
    if (IsPlace(a) && IsPlace(b)) std::swap(m_pPackItem[a], m_pPackItem[b]);
}

void CItemBag2::MoveItem(std::int32_t from, std::int32_t to) {
    // What lay at the target is replaced, not swapped; ExchangeItem keeps both.
    if (IsHaveItem(from) && IsPlace(to) && from != to)
        m_pPackItem[to] = std::exchange(m_pPackItem[from], CCharItem());
}

std::int32_t CItemBag2::GetItemIndex(const CCharItem& item) const {
    return FindIf([&wanted = item.itembaseinfo](const CCharItem& there) {
        return !there.IsNull() && there.itembaseinfo.ustItemID == wanted.ustItemID &&
               there.itembaseinfo.ustItemCount >= wanted.ustItemCount;
    });
}

std::vector<const CCharItem*> CItemBag2::GetTypeItem(enumItemType type) const {
    // The pointers lead into the bag itself, so they show whatever their places hold later.
    std::vector<const CCharItem*> found;
    for (const CCharItem& item : GetPackItems()) {
        const CItemCommon* definition = item.IsNull() ? nullptr : Definition(item.itembaseinfo.ustItemID);
        if (definition && definition->Is(type)) found.push_back(&item);
    }
    return found;
}

bool CItemBag2::IsBindByIndex(std::int32_t place) const {
    return IsHaveItem(place) && m_pPackItem[place].equipdata.bIsSoulBounded != 0;
}

void CItemBag2::SetItem(const SCharItem& item, std::int32_t place) {
    if (!IsPlace(place)) return;
    Changed(m_pPackItem[place]);
    // A null item is stored as a fresh empty one, so none of its other fields linger in the place.
    m_pPackItem[place] = item.IsNull() ? CCharItem() : item;
    Changed(m_pPackItem[place]);
}

CItemBag2::Result CItemBag2::PushItem(const SCharItem& item, std::int32_t count, std::int32_t place,
                                      std::int32_t* used) {
    const std::uint16_t id = item.itembaseinfo.ustItemID;
    const CItemCommon* definition = Definition(id);
    if (id == kNoItem || !definition) return Result::Unknown;
    // A negative place means that the bag may choose; one past the end is refused before anything
    // changes.
    if (place >= m_iBagSize) return Result::NoRoom;
    const bool single = definition->IsExclusive();
    // An exclusive item always goes in as one piece. For others a count of 0 or less means all
    // that the item brings, and asking for more than that is refused.
    std::int32_t left = single ? 1 : count > 0 ? count : item.itembaseinfo.ustItemCount;
    if (!single && item.itembaseinfo.ustItemCount < left) return Result::NotEnough;

    // Puts pieces at a place whose room the caller has checked, and lowers what is left. An empty
    // place takes over the item's whole record before its count is set.
    const auto put = [&](std::int32_t at, std::int32_t pieces) {
        const std::int32_t before = m_pPackItem[at].IsNull() ? 0 : m_pPackItem[at].itembaseinfo.ustItemCount;
        if (before == 0) m_pPackItem[at] = item;
        m_pPackItem[at].itembaseinfo.ustItemCount = static_cast<std::uint16_t>(before + pieces);
        Changed(item);
        if (used) *used = at;
        // Cleared after the first call, so the caller learns the first place that was filled when
        // the pieces spread over several.
        used = nullptr;
        left -= pieces;
    };
    // A locked stack doesn't end the attempt: the pieces go to free places, and Locked is answered
    // if those run out.
    Result noRoom = Result::NoRoom;
    if (place >= 0) {
        const CCharItem& there = m_pPackItem[place];
        // An exclusive item needs an empty place, even when the same kind lies there.
        if (!there.IsNull() && (single || there.itembaseinfo.ustItemID != id)) return Result::OtherItem;
        if (there.IsNull())
            put(place, std::min(left, kFullStack - 1));
        else if (there.storageinfo.bIsLocked)
            noRoom = Result::Locked;
        else if (there.itembaseinfo.ustItemCount + left < kFullStack)
            put(place, left);
    } else if (!single) {
        // Looks for a stack that can take everything; a partly fitting one isn't topped up.
        const std::int32_t stack = FindIf([&](const CCharItem& there) {
            return CanOverlap(there, item) && !there.storageinfo.bIsLocked &&
                   there.itembaseinfo.ustItemCount + left < kFullStack;
        });
        if (stack >= 0) put(stack, left);
    }
    // What found no stack goes to free places: with a kFullStack of 100, 250 pieces become 99, 99
    // and 52. If the places run out midway, those already filled stay filled.
    while (left > 0) {
        const std::int32_t free = FindNullItemOffset();
        if (free < 0) return noRoom;
        put(free, std::min(left, kFullStack - 1));
    }
    return Result::Done;
}

CItemBag2::Result CItemBag2::PopItem(std::int32_t place, std::int32_t count) {
    if (!IsPlace(place)) return Result::NoPlace;
    CCharItem& item = m_pPackItem[place];
    if (item.IsNull()) return Result::Empty;
    Changed(item);
    const CItemCommon* definition = Definition(item.itembaseinfo.ustItemID);
    const bool single = definition && definition->IsExclusive();
    // The place keeps the rest. A negative count takes nothing and still answers Done.
    if (!single && item.itembaseinfo.ustItemCount > count) {
        item.itembaseinfo.ustItemCount -= static_cast<std::uint16_t>(std::max(count, 0));
        return Result::Done;
    }
    // The place is emptied in any case from here on: taking 5 from a stack of 3 removes the 3 and
    // answers NotEnough.
    const bool enough = single || item.itembaseinfo.ustItemCount == count;
    item = {};
    return enough ? Result::Done : Result::NotEnough;
}

CItemBag2::Result CItemBag2::PopItemByID(std::uint16_t itemId, std::int32_t count) {
    if (itemId == kNoItem) return Result::NoItem;
    // Empties the lowest places first: 7 out of stacks of 3 and 5 takes 3, then 4, and leaves 1.
    // If the bag runs short, the pieces found until then are gone.
    while (count > 0) {
        const std::int32_t place = GetItemIndexById(itemId);
        if (place < 0) return Result::NotEnough;
        const std::int32_t taken =
            std::min<std::int32_t>(count, m_pPackItem[place].itembaseinfo.ustItemCount);
        // A place with a count of 0 is cleared by this call too, so the loop can't find it again
        // and always moves on.
        PopItem(place, taken);
        count -= taken;
    }
    return Result::Done;
}

bool CItemBag2::ExchangeItem(std::vector<std::int32_t> links) {
    std::erase_if(links, [this](std::int32_t place) { return !IsPlace(place); });
    // A closed chain names its first place again at the end. That last swap would bring a piece
    // back out of its new place, so it is dropped.
    if (links.size() > 1 && links.front() == links.back()) links.pop_back();
    if (links.empty()) return false;
    // Moves the contents along the chain: places 1, 2, 3 holding A, B, C end as B, C, A. A single
    // place changes nothing and still answers true.
    for (std::size_t i = 1; i < links.size(); ++i)
        std::swap(m_pPackItem[links[i - 1]], m_pPackItem[links[i]]);
    return true;
}

const CCharItem* CItemBag2::GetItemByIndex(std::int32_t place) const {
    // An empty place gives its empty item; null means a place outside the bag.
    return IsPlace(place) ? &m_pPackItem[place] : nullptr;
}
const CCharItem* CItemBag2::GetItemByItemID(std::uint16_t itemId) const {
    return At(GetItemIndexById(itemId));
}
const CCharItem* CItemBag2::GetItemByOnlyeID(std::int64_t onlyId) const {
    return At(GetItemIndexByOnlyID(onlyId));
}
std::int32_t CItemBag2::GetItemIndexByOnlyID(std::int64_t onlyId) const {
    return FindIf(
        [onlyId](const CCharItem& item) { return !item.IsNull() && item.itembaseinfo.nOnlyInt == onlyId; });
}
std::int32_t CItemBag2::GetItemIndexById(std::uint16_t itemId) const {
    return FindIf(
        [itemId](const CCharItem& item) { return !item.IsNull() && item.itembaseinfo.ustItemID == itemId; });
}
std::int32_t CItemBag2::FindNullItemOffset() const {
    return FindIf([](const CCharItem& item) { return item.IsNull(); });
}

std::int64_t CItemBag2::GetItemCount(std::uint16_t itemId) const {
    if (!CItemDetail::GetTheItemDetail()->GetItemByID(itemId)) return 0;
    std::int64_t sum = 0;
    for (const CCharItem& item : GetPackItems())
        if (!item.IsNull() && item.itembaseinfo.ustItemID == itemId) sum += item.itembaseinfo.ustItemCount;
    return sum;
}
std::int32_t CItemBag2::GetNullItemCount() const {
    const auto items = GetPackItems();
    return static_cast<std::int32_t>(
        std::count_if(items.begin(), items.end(), [](const CCharItem& item) { return item.IsNull(); }));
}
bool CItemBag2::CheckExistAssignItemByIDSegment(std::uint16_t first, std::uint16_t last) const {
    // Both ends belong to the range; if first is above last, nothing matches.
    return FindIf([first, last](const CCharItem& item) {
               return !item.IsNull() && item.itembaseinfo.ustItemID >= first &&
                      item.itembaseinfo.ustItemID <= last;
           }) >= 0;
}

bool CItemBag2::CanOverlap(const CCharItem& a, const CCharItem& b) {
    const SItemBaseInfo &x = a.itembaseinfo, &y = b.itembaseinfo;
    const CItemCommon* definition = Definition(x.ustItemID);
    // Pieces merge when nothing that matters would be lost by it: trade, sale, time, binding and
    // lock must agree, so bound and unbound ones stay apart. The first argument is tested for null
    // because searches pass the places of the bag there.
    return !a.IsNull() && x.ustItemID == y.ustItemID && x.bIsCanTrade == y.bIsCanTrade &&
           x.bIsCanSellShop == y.bIsCanSellShop && x.n64UseTime == y.n64UseTime &&
           a.equipdata.bIsSoulBounded == b.equipdata.bIsSoulBounded &&
           a.storageinfo.bIsLocked == b.storageinfo.bIsLocked && definition && !definition->IsExclusive();
}

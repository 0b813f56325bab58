/*
 * Holds a warehouse page as a fixed row of 90 grids and shows callers the part that the character
 * record unlocks. Searches by id and GetAllItem cover the locked grids as well, while GetGrids and
 * UnusedGridCount stop at the limit.
 */
#include "Brisol/player/CStorage.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"

std::int32_t CStorageData::MaxGridCount() {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player ? player->Record().baseinfo.liveinfo.btStorageMaxPage : 0;
}

std::span<const CCharItem> CStorageData::GetGrids() const {
    // The record's number is clamped because first() must not be asked for more than the 90 grids
    // there are.
    return std::span(m_items).first(static_cast<std::size_t>(std::clamp(MaxGridCount(), 0, kGrids)));
}

std::int32_t CStorageData::UnusedGridCount() const {
    return static_cast<std::int32_t>(
        std::ranges::count_if(GetGrids(), [](const CCharItem& item) { return item.IsNull(); }));
}

void CStorageData::CoverAllStorageData(const SCharStorageData& data) {
    std::copy(data.stStorageItems.begin(), data.stStorageItems.end(), m_items.begin());
}

void CStorageData::CoverStorageDataByGrid(const CCharItem& item, std::int32_t grid) {
    // The id is looked up in the whole page, so this can't put one item into two grids. A
    // different item already in the grid is overwritten.
    if (item.IsNull() || grid < 0 || grid >= kGrids || GetItemByOnlyID(item.itembaseinfo.nOnlyInt)) return;
    m_items[grid] = item;
}

void CStorageData::Remove(std::int64_t onlyId) {
    for (CCharItem& item : m_items)
        if (!item.IsNull() && item.itembaseinfo.nOnlyInt == onlyId) item = {};
}

std::vector<CCharItem> CStorageData::GetAllItem() const {
    std::vector<CCharItem> items;
    std::copy_if(m_items.begin(), m_items.end(), std::back_inserter(items),
                 [](const CCharItem& item) { return !item.IsNull(); });
    return items;
}

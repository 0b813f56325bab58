/*
 * Picks the shop rows whose NPC matches; an NPC without goods gets an empty list.
 */
#include "Brisol/tables/NpcShopTables.h"

std::vector<const CNpcShopListPair*> CNpcShopListTable::GetNpcShopItems(std::int32_t nNpcID) const {
    return FindAll([nNpcID](const CNpcShopListPair& row) { return row.m_nNpcID == nNpcID; });
}

template TableEntry TableOf<CNpcShopItemTable>(std::uint32_t);
template TableEntry TableOf<CNpcShopListTable>(std::uint32_t);

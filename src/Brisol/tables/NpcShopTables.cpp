#include "Brisol/tables/NpcShopTables.h"

std::vector<const CNpcShopListPair*> CNpcShopListTable::GetNpcShopItems(std::int32_t nNpcID) const {
    return FindAll([nNpcID](const CNpcShopListPair& row) { return row.m_nNpcID == nNpcID; });
}

template TableEntry TableOf<CNpcShopItemTable>();
template TableEntry TableOf<CNpcShopListTable>();

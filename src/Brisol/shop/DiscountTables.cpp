/*
 * Tells how often a discount pack was bought and turns the item texts of each loaded row into
 * slots and a map by sect, so that windows need not parse them.
 */
#include "Brisol/shop/DiscountTables.h"

#include "Brisol/player/CTaskCount.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "PellorEngine/ListCell.h"
#include "Utilites/DebugCustom.h"

std::int32_t CDiscount_wqPair::GetBought() const {
    constexpr std::int32_t kLastVariable = 5999;
    if (m_nTaskID > kLastVariable) return CTaskCount::Instance()->GetTaskCount(m_nTaskID);
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player ? player->GetCharVar(m_nTaskID) : 0;
}

bool CDiscount_wqPair::IsBuy() const {
    // The player is tested first because GetBought gives 0 without one, which would make a pack
    // with a count of 0 look sold out.
    return GameMain::m_GameMainPlayer && GetBought() >= m_nCount;
}

void CDiscount_wqTable::LoadPair(CDiscount_wqPair& row) {
    m_mapMapCSV.Add(row.m_nShowType, row);

    std::array<std::tuple<std::uint16_t, std::uint32_t>, 3> items;
    bool good = ListSlots<std::uint16_t, std::uint32_t>(row.m_strItem, items);
    for (std::size_t i = 0; i < items.size(); ++i)
        std::tie(row.ustItemIDs[i], row.ustItemCounts[i]) = items[i];
    const auto add = [&row](std::int32_t sect, std::int32_t item, std::int32_t count) {
        // If a sect is listed twice, emplace keeps the first entry.
        row.m_mapProfessionItem.emplace(sect, ProfessionItem{item, count});
    };
    // The call stands before && so that the sect items are read even when the item list was bad.
    good = ListEach<std::int32_t, std::int32_t, std::int32_t>(row.m_strProfessionItem, add) && good;
    if (!good) DebugCustom::LogError("Discount_wq is ERROR!!! MCID=" + std::to_string(row.m_nID));
}

template TableEntry TableOf<CDiscount_wqTable>(std::uint32_t);
template TableEntry TableOf<CChengZhangJiJin_wqTable>(std::uint32_t);

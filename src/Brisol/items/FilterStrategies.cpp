/*
 * Lists the places of the current player's bag that are switched off; without a player the list is
 * empty.
 */
#include "Brisol/items/FilterStrategies.h"

#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"

std::vector<std::int32_t> NS_Overlap_Filter_Pack::FilterForPack_Pack(std::span<const CCharItem>) {
    std::vector<std::int32_t> off;
    if (!GameMain::m_GameMainPlayer) return off;
    const CItemBag2& bag = GameMain::m_GameMainPlayer->GetBag();
    // Goes by the bag's present size; the places passed in aren't used.
    for (std::int32_t place = 0; place < bag.GetNowBagSize(); ++place)
        if (!bag.IsEnables(place)) off.push_back(place);
    return off;
}

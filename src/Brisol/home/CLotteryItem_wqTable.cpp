/*
 * Picks the skill manuals out of the lottery prizes and sorts them for display. LogLotteryMiji
 * keeps the prizes whose item is a CItemReel, and SortLotteryMiji orders them by the key that
 * OrderOf looks up from item to skill to manual.
 */
#include "Brisol/home/CLotteryItem_wqTable.h"

#include <algorithm>
#include <array>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/tables/MartialCheatsTables.h"

template TableEntry TableOf<CLotteryItem_wqTable>(std::uint32_t);

namespace {
/// Where a manual stands among the others: the smaller, the earlier.
std::array<std::int32_t, 6> OrderOf(std::uint16_t item) {
    // Arrays compare from the first element on, so negated numbers put the greater first: level 50
    // gives -50 and comes before level 30. A missing skill or manual gives 1 instead of 0 and
    // sinks among equal levels. The item ID settles ties.
    const CItemDetail& items = *CItemDetail::GetTheItemDetail();
    const auto* scroll = items.GetItemByID<CItemReel>(item);
    const CItemSkill* skill = scroll ? items.GetSkillByID(scroll->ustAddSkillID) : nullptr;
    const CMartialCheatsPair* manual =
        skill ? CMartialCheatsTable::Instance()->GetMartialCheatsPair(skill->nMijiId) : nullptr;
    return {scroll ? -scroll->ustLevel : 0,
            !skill,
            !manual,
            manual ? -manual->m_nSkillQuality : 0,
            manual ? -manual->m_nChildTyp : 0,
            -item};
}
}  // namespace

std::vector<std::uint16_t> CLotteryItem_wqTable::LogLotteryMiji() const {
    std::vector<std::uint16_t> items;
    for (const CLotteryItem_wqPair& prize : Rows())
        if (CItemDetail::GetTheItemDetail()->GetItemByID<CItemReel>(prize.m_nItemID))
            items.push_back(static_cast<std::uint16_t>(prize.m_nItemID));
    return items;
}

void CLotteryItem_wqTable::SortLotteryMiji(std::vector<std::uint16_t>& items) {
    std::sort(items.begin(), items.end(),
              [](std::uint16_t a, std::uint16_t b) { return OrderOf(a) < OrderOf(b); });
}

std::vector<std::uint16_t> CLotteryItem_wqTable::GetLotteryMijiSorted() const {
    std::vector<std::uint16_t> items = LogLotteryMiji();
    SortLotteryMiji(items);
    return items;
}

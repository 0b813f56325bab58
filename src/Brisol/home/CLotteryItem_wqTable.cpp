#include "Brisol/home/CLotteryItem_wqTable.h"

#include <set>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/tables/MartialCheatsTables.h"

template TableEntry TableOf<CLotteryItem_wqTable>();

std::vector<std::uint16_t> CLotteryItem_wqTable::GetLotteryMijiSorted() const {
    const CItemDetail& items = *CItemDetail::GetTheItemDetail();
    std::set<std::array<std::int32_t, 6>> sorted;
    for (const CLotteryItem_wqPair& prize : Rows()) {
        const auto* scroll = items.GetItemByID<CItemReel>(prize.m_nItemID);
        if (!scroll) continue;
        const CItemSkill* skill = items.GetSkillByID(scroll->ustAddSkillID);
        const CMartialCheatsPair* manual =
            skill ? CMartialCheatsTable::Instance()->GetMartialCheatsPair(skill->nMijiId) : nullptr;
        sorted.insert({-scroll->ustLevel, !skill, !manual, manual ? -manual->m_nSkillQuality : 0,
                       manual ? -manual->m_nChildTyp : 0, -prize.m_nItemID});
    }
    std::vector<std::uint16_t> ids;
    for (const auto& keys : sorted) ids.push_back(static_cast<std::uint16_t>(-keys.back()));
    return ids;
}

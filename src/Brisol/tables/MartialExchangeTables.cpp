/*
 * Parses the manuals that a conversion or a bounty asks for into lists of needs. Both tables share
 * one reader, so their cells follow the same format, and a cell it rejects is logged whole.
 */
#include "Brisol/tables/MartialExchangeTables.h"

#include "PellorEngine/ListCell.h"

namespace {
/// "1*kind*grade|2*item"
bool ReadNeeds(std::string_view cell, std::vector<SNeedMiji>& needs) {
    using enum SNeedMiji::ENeedMijiType;
    // "1*4*3|2*5001" asks for a manual of kind 4 and grade 3 and for item 5001, whose stRank stays
    // 0.
    return ForEachPart(cell, [&needs](std::string_view part) {
        const auto values = PartNumbers<std::int32_t>(part);
        // The size is tested before front(), which must not be called on an empty list.
        if (values && values->size() == 3 && values->front() == 1)
            needs.push_back({eType_MijiRank, values->at(1), values->at(2)});
        else if (values && values->size() == 2 && values->front() == 2)
            needs.push_back({eType_MijiID, values->at(1)});
        else
            return false;
        return true;
    });
}
}  // namespace

void CMartialConvertTable::LoadPair(CMartialConvertPair& row) {
    if (!ReadNeeds(row.m_strNeedMiji, row.m_lstNeedMiji)) LogBadCell(row.m_strNeedMiji);
}

void CMartialOfferRewardTask_wqTable::LoadPair(CMartialOfferRewardTask_wqPair& row) {
    if (!ReadNeeds(row.m_strNeedMiji, row.m_lstNeedMiji)) LogBadCell(row.m_strNeedMiji);
}

template TableEntry TableOf<CMartialConvertTable>(std::uint32_t);
template TableEntry TableOf<CMartialOfferRewardTask_wqTable>(std::uint32_t);
// Has no LoadPair of its own, since its columns need no parsing.
template TableEntry TableOf<CMartialRecycle_wqTable>(std::uint32_t);

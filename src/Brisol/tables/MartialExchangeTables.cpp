#include "Brisol/tables/MartialExchangeTables.h"

#include "PellorEngine/ListCell.h"

namespace {
/// "1*kind*grade|2*item"; anything else is left out.
std::vector<SNeedMiji> ReadNeeds(std::string_view cell) {
    using enum SNeedMiji::ENeedMijiType;
    std::vector<SNeedMiji> needs;
    for (std::string_view part : ListParts(cell)) {
        const std::vector<std::string_view> values = Split(part, '*');
        const auto kind = NumberAt<std::int32_t>(values, 0);
        if (kind == 1 && values.size() == 3)
            needs.push_back(
                {eType_MijiRank, NumberAt<std::int32_t>(values, 1), NumberAt<std::int32_t>(values, 2)});
        if (kind == 2 && values.size() == 2)
            needs.push_back({eType_MijiID, NumberAt<std::int32_t>(values, 1)});
    }
    return needs;
}
}  // namespace

void CMartialConvertTable::LoadPair(CMartialConvertPair& row) {
    row.m_lstNeedMiji = ReadNeeds(row.m_strNeedMiji);
}

void CMartialOfferRewardTask_wqTable::LoadPair(CMartialOfferRewardTask_wqPair& row) {
    row.m_lstNeedMiji = ReadNeeds(row.m_strNeedMiji);
}

template TableEntry TableOf<CMartialConvertTable>();
template TableEntry TableOf<CMartialOfferRewardTask_wqTable>();
template TableEntry TableOf<CMartialRecycle_wqTable>();

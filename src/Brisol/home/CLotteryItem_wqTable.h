#pragma once
#include "PellorEngine/Table.h"

struct CLotteryItem_wqPair {
    std::int32_t m_nID = 0;  // the server names the prizes of a turnplate by it
    std::int32_t m_nItemID = 0;
    std::int32_t m_nItemNum = 0;
    std::int32_t m_nRank = 0;
    std::int32_t m_nWeight = 0;
};

/// The prizes of the lottery turnplate. The server draws.
class CLotteryItem_wqTable : public Table<CLotteryItem_wqTable, CLotteryItem_wqPair> {
public:
    static constexpr std::string_view kTable = "LotteryItem_wq";
    static inline const Column<CLotteryItem_wqPair> kColumns[] = {
        &CLotteryItem_wqPair::m_nID,   &CLotteryItem_wqPair::m_nItemID, &CLotteryItem_wqPair::m_nItemNum,
        &CLotteryItem_wqPair::m_nRank, &CLotteryItem_wqPair::m_nWeight,
    };

    const CLotteryItem_wqPair* GetLotteryItem_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The skill manuals among the prizes, the best first. One that is two prizes is there twice.
    std::vector<std::uint16_t> GetLotteryMijiSorted() const;
    /// The steps of that: the manuals in file order, and their order.
    std::vector<std::uint16_t> LogLotteryMiji() const;
    static void SortLotteryMiji(std::vector<std::uint16_t>& items);
};

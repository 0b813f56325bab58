#pragma once
#include "Brisol/tables/SharedRecords.h"
#include "PellorEngine/Table.h"

struct CSuitPair {
    std::int32_t m_nID = 0;
    std::string m_strAddFightLV2;  // attribute*value
    std::int32_t m_nSkillID1 = 0;
    std::int32_t m_nSkillID2 = 0;
    std::int32_t m_nSkillID3 = 0;

    std::vector<SSkillGrowValue> ustMeAddStatusID;  // made from m_strAddFightLV2
};

/// What a suit adds and which skills it gives.
class CSuitTable : public Table<CSuitTable, CSuitPair> {
public:
    static constexpr std::string_view kTable = "Suit";
    static inline const Column<CSuitPair> kColumns[] = {
        &CSuitPair::m_nID,       &CSuitPair::m_strAddFightLV2, &CSuitPair::m_nSkillID1,
        &CSuitPair::m_nSkillID2, &CSuitPair::m_nSkillID3,
    };

    const CSuitPair* GetSuitPair(std::int32_t nID) const { return Find(nID); }
    /// The name of an attribute, 1 to 4; empty for another.
    static const std::string& GetAddFightLV(std::int32_t nIndex);

    void LoadPair(CSuitPair& row);
};

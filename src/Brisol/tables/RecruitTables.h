#pragma once
#include "PellorEngine/Table.h"

enum class eRecruitShops_wq_ItemType : std::int32_t {
    eItemType_None,
    eItemType_1,
    eItemType_2,
    eItemType_Max
};
inline constexpr EnumText kRecruitShops_wq_ItemType[] = {{""}, {"1"}, {"2"}};

struct CRecruitShops_wqPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nItemType = 0;  // eRecruitShops_ItemType
    std::int32_t m_nItemID = 0;    // hero id or item id
    std::int32_t m_nItemCount = 0;
    std::int32_t m_nSilverPrice = 0;  // above 0: paid in silver
    std::int32_t m_nMoneyPrice = 0;   // paid otherwise
    std::int32_t m_nWeight = 0;
    std::string m_strItemDesc;  // in place of the hero's or item's own, unless empty
    std::string m_strcomment;
};

/// What the server may offer in the recruitment shop.
class CRecruitShops_wqTable : public Table<CRecruitShops_wqTable, CRecruitShops_wqPair> {
public:
    static constexpr std::string_view kTable = "RecruitShops_wq";
    static inline const Column<CRecruitShops_wqPair> kColumns[] = {
        &CRecruitShops_wqPair::m_nID,          &CRecruitShops_wqPair::m_nItemType,
        &CRecruitShops_wqPair::m_nItemID,      &CRecruitShops_wqPair::m_nItemCount,
        &CRecruitShops_wqPair::m_nSilverPrice, &CRecruitShops_wqPair::m_nMoneyPrice,
        &CRecruitShops_wqPair::m_nWeight,      &CRecruitShops_wqPair::m_strItemDesc,
        &CRecruitShops_wqPair::m_strcomment,
    };

    const CRecruitShops_wqPair* GetRecruitShops_wqPair(std::int32_t nID) const { return Find(nID); }
};

struct CRelationshipHero_wqPair {
    std::int32_t m_nIndex = 0;
    std::int32_t m_nRelationID = 0;  // what messages and the player's values refer to
    std::int32_t m_nHeroID = 0;
    std::int32_t m_nRelationValue = 0;  // needed to recruit the hero
    std::int32_t m_nStatus = 0;
    std::string m_strcomment;
};

/// The heroes that a player wins over by gifts.
class CRelationshipHero_wqTable : public Table<CRelationshipHero_wqTable, CRelationshipHero_wqPair> {
public:
    static constexpr std::string_view kTable = "RelationshipHero_wq";
    static inline const Column<CRelationshipHero_wqPair> kColumns[] = {
        &CRelationshipHero_wqPair::m_nIndex,  &CRelationshipHero_wqPair::m_nRelationID,
        &CRelationshipHero_wqPair::m_nHeroID, &CRelationshipHero_wqPair::m_nRelationValue,
        &CRelationshipHero_wqPair::m_nStatus, &CRelationshipHero_wqPair::m_strcomment,
    };

    const CRelationshipHero_wqPair* GetRelationshipHero_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The row of a relationship, or none.
    const CRelationshipHero_wqPair* GetRelationshipHero_wqPairByRelationId(std::int32_t nRelationId) const;
};

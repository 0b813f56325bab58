#pragma once
#include "PellorEngine/Table.h"

/// Manuals that the player has to hand in: a certain one or any of a kind and grade.
struct SNeedMiji {
    enum class ENeedMijiType { eType_None, eType_MijiRank, eType_MijiID };
    ENeedMijiType eNeedMijiType = ENeedMijiType::eType_None;
    std::int32_t stIDorCat = -1;  // the manual's item id, or the kind (m_nChildTyp of CMartialCheatsPair)
    std::int32_t stRank = 0;      // the grade (its m_nSkillQuality)
};

struct CMartialConvertPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nMijiId = 0;  // what the conversion gives
    std::string m_strNeedMiji;
    std::int32_t m_nMaxNum = 0;   // conversions allowed; below 1: any number
    std::int32_t m_nQuestId = 0;  // character variable that counts them
    std::string m_strComment;
    std::vector<SNeedMiji> m_lstNeedMiji;
};

/// Manuals that are given for other manuals.
class CMartialConvertTable : public Table<CMartialConvertTable, CMartialConvertPair> {
public:
    static constexpr std::string_view kTable = "MartialConvert";
    static inline const Column<CMartialConvertPair> kColumns[] = {
        &CMartialConvertPair::m_nID,         &CMartialConvertPair::m_nMijiId,
        &CMartialConvertPair::m_strNeedMiji, &CMartialConvertPair::m_nMaxNum,
        &CMartialConvertPair::m_nQuestId,    &CMartialConvertPair::m_strComment,
    };

    const CMartialConvertPair* GetMartialConvertPair(std::int32_t nID) const { return Find(nID); }

    void LoadPair(CMartialConvertPair& row);
};

struct CMartialOfferRewardTask_wqPair {
    std::int32_t m_nID = 0;
    std::int32_t m_nCategory = 0;
    std::int32_t m_nWuShiPoint = 0;  // points that it pays
    std::string m_strNeedMiji;
    std::int32_t m_nMaxNum = 0;  // times allowed; below 1: any number
    std::int32_t m_nWeight = 0;
    std::int32_t m_nNpcId = 0;  // who offers it
    std::string m_strNpcText;
    std::string m_strComment;
    std::vector<SNeedMiji> m_lstNeedMiji;
};

/// Bounties: manuals that are given for points.
class CMartialOfferRewardTask_wqTable
    : public Table<CMartialOfferRewardTask_wqTable, CMartialOfferRewardTask_wqPair> {
public:
    static constexpr std::string_view kTable = "MartialOfferRewardTask_wq";
    static inline const Column<CMartialOfferRewardTask_wqPair> kColumns[] = {
        &CMartialOfferRewardTask_wqPair::m_nID,         &CMartialOfferRewardTask_wqPair::m_nCategory,
        &CMartialOfferRewardTask_wqPair::m_nWuShiPoint, &CMartialOfferRewardTask_wqPair::m_strNeedMiji,
        &CMartialOfferRewardTask_wqPair::m_nMaxNum,     &CMartialOfferRewardTask_wqPair::m_nWeight,
        &CMartialOfferRewardTask_wqPair::m_nNpcId,      &CMartialOfferRewardTask_wqPair::m_strNpcText,
        &CMartialOfferRewardTask_wqPair::m_strComment,
    };

    const CMartialOfferRewardTask_wqPair* GetMartialOfferRewardTask_wqPair(std::int32_t nID) const {
        return Find(nID);
    }

    void LoadPair(CMartialOfferRewardTask_wqPair& row);
};

struct CMartialRecycle_wqPair {
    std::int32_t m_nItemId = 0;
    std::int32_t m_nWuShiPoint = 0;  // points for one copy
    std::string m_strComment;
};

/// The points that copies of a manual bring.
class CMartialRecycle_wqTable : public Table<CMartialRecycle_wqTable, CMartialRecycle_wqPair> {
public:
    static constexpr std::string_view kTable = "MartialRecycle_wq";
    static inline const Column<CMartialRecycle_wqPair> kColumns[] = {
        &CMartialRecycle_wqPair::m_nItemId,
        &CMartialRecycle_wqPair::m_nWuShiPoint,
        &CMartialRecycle_wqPair::m_strComment,
    };

    const CMartialRecycle_wqPair* GetMartialRecycle_wqPair(std::int32_t nItemID) const {
        return Find(nItemID);
    }
};

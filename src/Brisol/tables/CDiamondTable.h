#pragma once
#include "PellorEngine/Table.h"
#include "platform/Delegate.h"

/// Something that is bought with real money: premium currency or a monthly card.
struct CDiamondPair {
    std::int32_t m_nID = 0;
    std::string m_strName;  // of a tier of premium currency: the id of the item that is shown for it
    std::string m_strNameES;
    std::string m_strRMB;            // "￥6"
    std::string m_strRMBES;          // "$0.99"
    std::int32_t m_nGetDiamond = 0;  // premium currency
    std::int32_t m_nRandMax = 0;
    std::int32_t m_nGive = 0;
    std::int32_t m_nOnceDayGetDiamond = 0;
    std::int32_t m_nOnceDayGetGold = 0;
    std::int32_t m_nTaskID = 0;
    std::int32_t m_nVipLevel = 0;  // that a monthly card grants; 0 for anything else
    std::int32_t m_nBuyTaskID =
        0;  // tells that it was bought: a quest for monthly cards, else a character variable
    std::int32_t m_nCanBuyCount = 0;
    bool m_bIsRecommendation = false;
    std::int32_t m_nAddExp = 0;  // hundredths
    std::int32_t m_nAddHeroMax = 0;
    std::int32_t m_nAddSkillMax = 0;
    std::int32_t m_nAddQuickBattleCnt = 0;
    std::int32_t m_nAddTiLiMax = 0;
    std::int32_t m_nDecTime = 0;
    std::string m_strDesc;
    std::string m_strDescES;
    std::string m_strSnatchDesc;
    std::string m_strSnatchDescES;
    std::string m_strSendString;  // product id of the payment side
    bool m_bPrivilegeHero = false;
    std::int32_t m_nGetItem = 0;
    std::int32_t m_nGetItemNum = 0;
    std::int32_t m_nFirstRechargeGetItem = 0;
    std::int32_t m_nFirstRechargeGetItemNum = 0;
    bool m_bIsGem = false;
    bool m_bIsShow = false;  // listed in the shop
    std::int32_t m_nVersionByServerContorl = 0;
    std::int32_t m_nAddTime = 0;
    std::int32_t m_nCangJingGe = 0;         // bonus in the book store
    std::string m_strFirstRecharge_UITips;  // shown before the first purchase
    std::string m_strGive_UITips;           // shown after it
    float m_fRMB = 0;
    float m_fRMBES = 0;

    bool IsMonthlyCard() const { return m_nVipLevel > 0; }
    /// 65535 when the name is no item id.
    std::uint16_t GetItemID() const;
};

/// The pack has a text of this table for each distribution channel; only one of them fills it.
class CDiamondTable : public Table<CDiamondTable, CDiamondPair> {
public:
    static constexpr std::string_view kTable = "Diamond";
    static inline const Column<CDiamondPair> kColumns[] = {
        &CDiamondPair::m_nID,
        &CDiamondPair::m_strName,
        &CDiamondPair::m_strNameES,
        &CDiamondPair::m_strRMB,
        &CDiamondPair::m_strRMBES,
        &CDiamondPair::m_nGetDiamond,
        &CDiamondPair::m_nRandMax,
        &CDiamondPair::m_nGive,
        &CDiamondPair::m_nOnceDayGetDiamond,
        &CDiamondPair::m_nOnceDayGetGold,
        &CDiamondPair::m_nTaskID,
        &CDiamondPair::m_nVipLevel,
        &CDiamondPair::m_nBuyTaskID,
        &CDiamondPair::m_nCanBuyCount,
        &CDiamondPair::m_bIsRecommendation,
        &CDiamondPair::m_nAddExp,
        &CDiamondPair::m_nAddHeroMax,
        &CDiamondPair::m_nAddSkillMax,
        &CDiamondPair::m_nAddQuickBattleCnt,
        &CDiamondPair::m_nAddTiLiMax,
        &CDiamondPair::m_nDecTime,
        &CDiamondPair::m_strDesc,
        &CDiamondPair::m_strDescES,
        &CDiamondPair::m_strSnatchDesc,
        &CDiamondPair::m_strSnatchDescES,
        &CDiamondPair::m_strSendString,
        &CDiamondPair::m_bPrivilegeHero,
        &CDiamondPair::m_nGetItem,
        &CDiamondPair::m_nGetItemNum,
        &CDiamondPair::m_nFirstRechargeGetItem,
        &CDiamondPair::m_nFirstRechargeGetItemNum,
        &CDiamondPair::m_bIsGem,
        &CDiamondPair::m_bIsShow,
        &CDiamondPair::m_nVersionByServerContorl,
        &CDiamondPair::m_nAddTime,
        &CDiamondPair::m_nCangJingGe,
        &CDiamondPair::m_strFirstRecharge_UITips,
        &CDiamondPair::m_strGive_UITips,
    };

    const CDiamondPair* GetDiamondPair(std::int32_t nID) const { return Find(nID); }
    /// The first product that grants the level; none for level 0.
    const CDiamondPair* GetDiamondByVIPLevel(std::int32_t nViplevel) const;
    const CDiamondPair* GetDiamondPairBySendString(std::string_view strString) const;

    /// Hears the m_strSendString of each row that is loaded.
    static inline Delegate<void(const std::string& strSendString)> OnProduct;

    /// Whether it is the text of the running build's channel, as the file configuration names it.
    bool CanLoad() const;
    void LoadPair(CDiamondPair& row);
};

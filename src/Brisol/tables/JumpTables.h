#pragma once
#include "PellorEngine/Table.h"

/// The windows that lead to something the player lacks.
enum class eJumpToUI_wq_JumpType : std::int32_t {
    eJumpType_None,
    eJumpType_WQ_Home_Alchemy,
    eJumpType_WQ_Fuli,
    eJumpType_WQ_GameMain_Fight,
    eJumpType_WQ_Home_Smelt,
    eJumpType_WQ_Shops,
    eJumpType_WQ_Home_Smith,
    eJumpType_WQ_Profile_Vein,
    eJumpType_WQ_Profile_Skill,
    eJumpType_WQ_QuickBattle,
    eJumpType_WQ_Home_Practice,
    eJumpType_WQ_GameMain_Profile,
    eJumpType_WQ_Fight_BabelTower,
    eJumpType_WQ_Discount,
    eJumpType_WQ_GeneralBuyGoodsInfo,
    eJumpType_WQ_Home_RandomShop,
    eJumpType_Max,
};
inline constexpr EnumText kJumpToUI_wq_JumpType[] = {
    {""},
    {"WQ_Home_Alchemy"},
    {"WQ_Fuli"},
    {"WQ_GameMain_Fight"},
    {"WQ_Home_Smelt"},
    {"WQ_Shops"},
    {"WQ_Home_Smith"},
    {"WQ_Profile_Vein"},
    {"WQ_Profile_Skill"},
    {"WQ_QuickBattle"},
    {"WQ_Home_Practice"},
    {"WQ_GameMain_Profile"},
    {"WQ_Fight_BabelTower"},
    {"WQ_Discount"},
    {"WQ_GeneralBuyGoodsInfo"},
    {"WQ_Home_RandomShop"},
};

/// A way to get something.
struct CJumpToUI_wqPair {
    std::int32_t m_nID = 0;
    std::string m_strJumpID;  // the jump ids under which it is listed
    std::string m_strTitle;
    std::string m_strDesc;
    std::string m_strJumpType;    // a name of eJumpToUI_wq_JumpType
    std::string m_strJumpParams;  // for the target window: a page of it, or a person of the towns
    std::vector<std::int32_t> m_lstJumpID;
};

/// What the player is offered who lacks an item, activity points or a material. The feature names a jump id.
class CJumpToUI_wqTable : public Table<CJumpToUI_wqTable, CJumpToUI_wqPair> {
public:
    static constexpr std::string_view kTable = "JumpToUI_wq";
    static inline const Column<CJumpToUI_wqPair> kColumns[] = {
        &CJumpToUI_wqPair::m_nID,
        &CJumpToUI_wqPair::m_strJumpID,
        &CJumpToUI_wqPair::m_strTitle,
        &CJumpToUI_wqPair::m_strDesc,
        {&CJumpToUI_wqPair::m_strJumpType, kJumpToUI_wq_JumpType},
        &CJumpToUI_wqPair::m_strJumpParams,
    };

    const CJumpToUI_wqPair* GetJumpToUI_wqPair(std::int32_t nID) const { return Find(nID); }
    /// Every way that is listed under the jump id.
    std::vector<const CJumpToUI_wqPair*> GetJumpOptionByID(std::int32_t nID) const;
    static eJumpToUI_wq_JumpType GetJumpType(std::string_view str) {
        return EnumValue<eJumpToUI_wq_JumpType>(kJumpToUI_wq_JumpType, str);
    }

    void LoadPair(CJumpToUI_wqPair& row);
};

struct CJumpToShop_wqPair {
    std::int32_t m_nIndex = 0;  // sent to the server with a purchase
    std::int32_t m_nItemID = 0;
    std::int32_t m_nSilverPrice = 0;  // of one
    std::int32_t m_nOnceMax = 0;      // in one purchase
    std::string m_strComment;
};

/// Items that can be bought for silver wherever the player lacks them.
class CJumpToShop_wqTable : public Table<CJumpToShop_wqTable, CJumpToShop_wqPair> {
public:
    static constexpr std::string_view kTable = "JumpToShop_wq";
    static inline const Column<CJumpToShop_wqPair> kColumns[] = {
        &CJumpToShop_wqPair::m_nIndex,       &CJumpToShop_wqPair::m_nItemID,
        &CJumpToShop_wqPair::m_nSilverPrice, &CJumpToShop_wqPair::m_nOnceMax,
        &CJumpToShop_wqPair::m_strComment,
    };

    const CJumpToShop_wqPair* GetJumpToShop_wqPair(std::int32_t nID) const { return Find(nID); }
    /// The first offer of the item, or none.
    const CJumpToShop_wqPair* GetJumpOptionByID(std::int32_t nItemID) const;
};

#pragma once
#include "Brisol/config/GreatMasterCfg.h"

/// Where gems are set into equipment.
enum class emXiangQian_Member : std::uint8_t {
    emXQMbr_Weapon,
    emXQMbr_Helmet,
    emXQMbr_Armour,
    emXQMbr_Glove,
    emXQMbr_Shoe,
    emXQMbr_Cloak,
    emXQMbr_Ring,
    emXQMbr_Necklace,
    emXQMbr_OpenMax,
    emXQMbr_MemberMax = 16,
    emXQMbr_Error = 255,
};

struct CXQ_HoleCfg {
    std::uint8_t m_byHoleLevel = 0;   // its place in the position, from 0
    std::uint8_t m_byOpenLevel = 99;  // of the player
    std::uint8_t m_byXGemTypeID = 0;  // the gems that it takes; 0 for none
    static const Attributes<CXQ_HoleCfg> kAttributes;
};
struct CXQ_XPosition {
    emXiangQian_Member m_emPosition = emXiangQian_Member::emXQMbr_Weapon;
    std::array<CXQ_HoleCfg, 5> m_sHoleCfg{};

    void Clear() { *this = {.m_emPosition = emXiangQian_Member::emXQMbr_Error}; }
};

/// What gems of one level cost and how surely it works: setting them in, combining them from the level below,
/// and breaking them down.
struct CXQ_GemLevelCfg {
    std::uint8_t m_byGemLevel = 0;
    std::uint32_t m_unConsumeMoney = 0;
    std::uint32_t m_unConsumeGold = 0;
    std::uint8_t m_bySuccessRate = 0;
    std::uint32_t m_unCOFMoney = 0;
    std::uint32_t m_unCOFGold = 0;
    std::uint8_t m_byCOFSuccessRate = 0;
    std::uint8_t m_byCOFNeedLastLevGemCount = 0;  // 0 when they can't be combined
    std::uint32_t m_unFlodDownMoney = 0;
    std::uint32_t m_unFlodDownGold = 0;
    std::uint8_t m_byFlodDownSuccessRate = 0;

    /// What combining takes stays.
    void Clear() {
        *this = {.m_unCOFMoney = m_unCOFMoney,
                 .m_unCOFGold = m_unCOFGold,
                 .m_byCOFSuccessRate = m_byCOFSuccessRate,
                 .m_byCOFNeedLastLevGemCount = m_byCOFNeedLastLevGemCount};
    }
    static const Attributes<CXQ_GemLevelCfg> kAttributes;
};

/// A type of gems. Its ten levels are items with ids in a row.
struct CXQ_GemCfg {
    std::uint8_t m_byGemTypeID = 0;
    std::uint16_t m_ustGemStartID = 65535;
    std::string m_strGemType;
    static const Attributes<CXQ_GemCfg> kAttributes;
};

/// A gem that can be combined.
struct CXQ_CanCOFGemList {
    std::uint16_t m_ustCanGemItemID = 65535;
    std::uint8_t m_byGemType = 0;
    std::uint16_t m_ustGemLev = 0;
    static const Attributes<CXQ_CanCOFGemList> kAttributes;
};

/// Gems in equipment.
class XiangQianConfig : public Settings<XiangQianConfig> {
public:
    static constexpr std::string_view kFile = "XiangQian.xml";
    static const Sections<XiangQianConfig> kSections;
    static constexpr int kGemLevels = 10;

    std::uint8_t m_bySysOpenLevel = 99;
    std::array<CXQ_XPosition, 16> m_sXPosition{};              // by emXiangQian_Member
    std::array<CXQ_GemLevelCfg, kGemLevels> m_sGemLevelCfg{};  // from level 1
    DictionaryView<std::uint8_t, CXQ_GemCfg> m_mapGemCfg;
    DictionaryView<std::uint16_t, CXQ_CanCOFGemList> m_mapCanCOFGemList;   // by item
    DictionaryView<std::uint16_t, GreatMasterCfg> m_mapGemGreatMasterCfg;  // by level of the tier

    // All of these give none for what isn't there.
    const CXQ_XPosition* GetXPosition(std::uint8_t byPositionType) const;
    const CXQ_HoleCfg* GetHoleCfg(std::uint8_t byPositionType, std::uint8_t byHoldIndex) const;
    const CXQ_GemLevelCfg* GetGemLevelCfg(std::int32_t nGemLev) const;
    const CXQ_GemCfg* GetGemCfgByGemType(std::uint8_t byXGemTypeID) const {
        return m_mapGemCfg.Find(byXGemTypeID);
    }
    const CXQ_GemCfg* GetGemCfgByItemID(std::uint16_t ustGemItemID) const;
    const CXQ_CanCOFGemList* GetCanCOFGemListCfg(std::uint16_t ustGemItemID) const {
        return m_mapCanCOFGemList.Find(ustGemItemID);
    }
    const GreatMasterCfg* GetGemGreatMasterCfg(std::uint16_t ustGreatMasterLev) const {
        return m_mapGemGreatMasterCfg.Find(ustGreatMasterLev);
    }
    const GreatMasterCfg::Value* GetXQGreatMasterValue(std::uint16_t ushProfession,
                                                       std::uint16_t ustGreatMasterLev) const {
        const GreatMasterCfg* tier = GetGemGreatMasterCfg(ustGreatMasterLev);
        return tier ? tier->GetValue(ushProfession) : nullptr;
    }
};

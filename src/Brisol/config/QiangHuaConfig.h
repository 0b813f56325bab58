#pragma once
#include "Brisol/config/GreatMasterCfg.h"

/// Strengthening and star rising of equipment.
class QiangHuaConfig : public Settings<QiangHuaConfig> {
public:
    static constexpr std::string_view kFile = "QiangHu.xml";
    static const Sections<QiangHuaConfig> kSections;

    std::uint8_t m_bySysOpenLev = 99;  // the player levels that open both
    std::uint8_t m_bySysOpenSXLev = 99;
    std::uint16_t m_ustCurQHMaxLevFromRoleLev = 1;  // a piece reaches the player's level times this
    std::uint8_t m_byVipLevle = 0;
    std::uint8_t m_byPlayerLevle = 0;
    DictionaryView<std::uint16_t, GreatMasterCfg> m_mapQHGreatMasterCfg;  // by level of the tier
    // What levels cost, the first one and how much more each further one; 0 when nothing can be strengthened.
    std::uint32_t m_unQHMoney = 0, m_unQHMoneyStep = 0;
    std::array<std::string, 8> m_strQHPrt;  // what each level gives, by position; see CQiangHuMgr

    // None when there is no such tier or profession.
    const GreatMasterCfg* GetQHGreatMasterCfg(std::uint16_t ustGreatMasterLev) const {
        return m_mapQHGreatMasterCfg.Find(ustGreatMasterLev);
    }
    const GreatMasterCfg::Value* GetQHGreatMasterValue(std::uint16_t ushProfession,
                                                       std::uint16_t ustGreatMasterLev) const {
        const GreatMasterCfg* tier = GetQHGreatMasterCfg(ustGreatMasterLev);
        return tier ? tier->GetValue(ushProfession) : nullptr;
    }
};

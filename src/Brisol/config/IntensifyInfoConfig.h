#pragma once
#include "PellorEngine/Settings.h"

/// Intensifying of equipment, its transfer between pieces, and the rules of suits.
class IntensifyInfoConfig : public Settings<IntensifyInfoConfig> {
public:
    static constexpr std::string_view kFile = "IntensifyInfoConfig.xml";
    static const Sections<IntensifyInfoConfig> kSections;

    /// The bless of an intensify level and the system variable that holds it.
    struct IntensifyBless {
        std::int32_t nIntensifyLevel = 0;
        std::int32_t nBlessMax = 0;
        std::int32_t nSysvar = 0;
        static const Attributes<IntensifyBless> kAttributes;
    };

    std::int32_t m_nIntensifyMaxLevel = 12;
    std::int32_t m_nSucceedTellLevel = 5;  // from which everybody hears of a success
    bool m_bOpenIntensifyActivate = false;
    bool m_bOpenGemEnchaseActivate = false;
    bool m_bOpenEnchase = false;
    std::int32_t m_nSinglePerfectEnchaseAddPro = 0;  // per cent
    bool m_bGemEnchaseNeedEquipLevel = false;
    bool m_bUseNewUpdatePro = false;
    bool m_bDirectUse = false;
    std::int32_t m_nReduceItemID = 0;
    std::vector<IntensifyBless> m_vecIntensifyBless;

    // Transfer
    bool m_bOpenTransfer = false;
    std::int32_t m_nLevelRange = 15;
    std::int16_t m_stLowToHigh = 3;
    std::int16_t m_stHighToLow = 0;
    std::int16_t m_stSame = 0;

    // Suits
    std::int32_t m_nAcSuitMinQuality = 0;                      // of a piece that counts
    DictionaryView<std::int32_t, std::int32_t> m_mapSuitPart;  // pieces by number of attributes, rising
    std::vector<std::int32_t> m_vecSuitProOrder;

    /// The help of a page, 0 to 9: intensify, recasting, reduce, transfer, fusion, refine, advance, smelt,
    /// unbound, levelup. Empty for any other.
    std::string GetIntensifyHelpInfo(std::int32_t nIndex) const { return m_mapIntensifyHelp.Get(nIndex); }
    std::int32_t GetNeedPartCnt(std::int32_t nProCnt) const;
    std::int32_t GetAddProCnt(std::int32_t nPartCnt) const;

private:
    DictionaryView<std::int32_t, std::string> m_mapIntensifyHelp;
};

#pragma once
#include "PellorEngine/Settings.h"

/// Equipment smelting: when it opens, what it gives, and the counters of smelts and forgings.
class CSmeltCfg : public Settings<CSmeltCfg> {
public:
    static constexpr std::string_view kFile = "Smelt.xml";
    static const Sections<CSmeltCfg> kSections;

    std::int32_t m_nSmelt_AlertQuality = 0;
    std::int32_t m_nSmelt_OpenLev = 0;
    std::int32_t m_nTaskID_SmeltCnt = 0;
    std::int32_t m_nTaskID_ForgeRefCnt = 0;
    std::int32_t m_nTaskID_ForgeNormalCnt = 0;
    std::int32_t m_nTaskID_ForgeGodCnt = 0;
    DictionaryView<std::int16_t, std::int16_t> m_mapSmelpPoint;  // what a piece gives, by its quality

    std::int16_t GetEquipSmeltPoint(std::int32_t nQuality) const {
        return m_mapSmelpPoint.Get(static_cast<std::int16_t>(nQuality));
    }
};

#pragma once
#include "PellorEngine/Settings.h"

/// What a piece of equipment of a quality gives.
struct S_SmeltPoint {
    std::int16_t stQuality = 0;
    std::int16_t stPoint = 0;
    static const Attributes<S_SmeltPoint> kAttributes;
};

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
    DictionaryView<std::int16_t, S_SmeltPoint> m_mapSmelpPoint;  // by quality

    std::int16_t GetEquipSmeltPoint(std::int32_t nQuality) const {
        return m_mapSmelpPoint.Get(static_cast<std::int16_t>(nQuality)).stPoint;
    }
};

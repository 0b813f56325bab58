#pragma once
#include <map>

#include "PellorEngine/Settings.h"

/// The smelt points of a piece of equipment, by its quality.
struct S_SmeltPoint {
    std::int16_t stQuality = 0;
    std::int16_t stPoint = 0;

    static inline const Attribute<S_SmeltPoint> kAttributes[] = {
        {"quality", &S_SmeltPoint::stQuality},
        {"point", &S_SmeltPoint::stPoint},
    };
};

/// Equipment smelting: when it opens, what it gives, and the counters of smelts and forgings.
class CSmeltCfg : public Settings<CSmeltCfg> {
public:
    static constexpr std::string_view kFile = "Smelt.xml";

    std::int32_t m_nSmelt_AlertQuality = 0;
    std::int32_t m_nSmelt_OpenLev = 0;
    std::int32_t m_nTaskID_SmeltCnt = 0;
    std::int32_t m_nTaskID_ForgeRefCnt = 0;
    std::int32_t m_nTaskID_ForgeNormalCnt = 0;
    std::int32_t m_nTaskID_ForgeGodCnt = 0;
    std::map<std::int16_t, S_SmeltPoint> m_mapSmelpPoint;

    /// 0 for a quality without smelt points.
    std::int16_t GetEquipSmeltPoint(std::int32_t nQuality) const;

    void InitData() { m_mapSmelpPoint.clear(); }
    void AddSmeltPoint(const SettingsElement& equip);

    static inline const Section<CSmeltCfg> kSections[] = {
        {"smelt/alert",
         {
             {"quality", &CSmeltCfg::m_nSmelt_AlertQuality},
             {"openlev", &CSmeltCfg::m_nSmelt_OpenLev},
         }},
        {"smelt/equip", {}, &CSmeltCfg::AddSmeltPoint},
        {"count/smelt", {{"id", &CSmeltCfg::m_nTaskID_SmeltCnt}}},
        {"count/forge",
         {
             {"refid", &CSmeltCfg::m_nTaskID_ForgeRefCnt},
             {"normalid", &CSmeltCfg::m_nTaskID_ForgeNormalCnt},
             {"godid", &CSmeltCfg::m_nTaskID_ForgeGodCnt},
         }},
    };
};

/*
 * Ties the smelting settings to their fields: single values go straight into members, while the
 * equip rows become entries keyed by quality, from which GetEquipSmeltPoint takes the points.
 */
#include "Brisol/config/CSmeltCfg.h"

const Attributes<S_SmeltPoint> S_SmeltPoint::kAttributes = {
    {"quality", &S_SmeltPoint::stQuality},
    {"point", &S_SmeltPoint::stPoint},
};

const Sections<CSmeltCfg> CSmeltCfg::kSections = {
    {"smelt", {}, AddRows("equip", "quality", &CSmeltCfg::m_mapSmelpPoint)},
    {"smelt/alert",
     {
         {"quality", &CSmeltCfg::m_nSmelt_AlertQuality},
         {"openlev", &CSmeltCfg::m_nSmelt_OpenLev},
     }},
    {"count/smelt", {{"id", &CSmeltCfg::m_nTaskID_SmeltCnt}}},
    {"count/forge",
     {
         {"refid", &CSmeltCfg::m_nTaskID_ForgeRefCnt},
         {"normalid", &CSmeltCfg::m_nTaskID_ForgeNormalCnt},
         {"godid", &CSmeltCfg::m_nTaskID_ForgeGodCnt},
     }},
};

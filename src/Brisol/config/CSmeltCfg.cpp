#include "Brisol/config/CSmeltCfg.h"

std::int16_t CSmeltCfg::GetEquipSmeltPoint(std::int32_t nQuality) const {
    const auto found = m_mapSmelpPoint.find(static_cast<std::int16_t>(nQuality));
    return found == m_mapSmelpPoint.end() ? std::int16_t{0} : found->second.stPoint;
}

void CSmeltCfg::AddSmeltPoint(const SettingsElement& equip) {
    S_SmeltPoint point;
    equip.Fill(point);
    if (!m_mapSmelpPoint.emplace(point.stQuality, point).second) equip.Fail("repeats a quality");
}

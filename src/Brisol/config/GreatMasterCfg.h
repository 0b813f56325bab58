#pragma once
#include "PellorEngine/Settings.h"

/// A tier of great masters: the levels of all the equipment that it takes together, and what it gives to the
/// professions 1, 2 and 3.
struct GreatMasterCfg {
    struct Value {
        std::uint32_t m_unPrtAtt = 0;
        std::uint32_t m_unPrtHP = 0;
        std::uint32_t m_unPrtPhyDef = 0;
        std::uint32_t m_unPrtMagDef = 0;
    };
    std::uint16_t m_ustLev = 0;
    std::uint16_t m_ustNeedTotalLev = 0;
    std::array<Value, 3> m_sValue{};

    const Value* GetValue(std::uint16_t ushProfession) const {
        return ushProfession >= 1 && ushProfession <= 3 ? &m_sValue[ushProfession - 1u] : nullptr;
    }

    /// Reads the values "attack|attack|attack" and so on. Hands over what is no such value, as
    /// "PrtAtt(10|20)", and leaves zeros there.
    void ReadValues(const SettingsElement& tier, const std::function<void(const std::string& bad)>& onBad);
};

#pragma once
#include <cstdint>

#include "Brisol/tables/SharedRecords.h"

class CItemEquip;
struct SCharItem;

/// One attribute of a piece of equipment, by what it comes from.
struct SEquipBase {
    std::int32_t nBase = 0, nIntensify = 0, nStar = 0, nRand = 0, nEmbed = 0, nGod = 0;

    std::int32_t GetFinalVal() const { return nBase + nIntensify + nStar + nRand + nEmbed + nGod; }
};

/// What a piece of equipment is worth in a fight.
///     const std::uint32_t power = CEquipData(item).m_nFightPower;
class CEquipData {
public:
    CEquipData() = default;
    /// Nothing for what isn't equipment. Its worth is the same for all professions.
    explicit CEquipData(const SCharItem& item, std::int32_t profession = 0);

    SEquipBase m_sAtt, m_sDef, m_sHPMax, m_sCritValue, m_sHitValue, m_sDodgeValue, m_sCritDefValue,
        m_sCounterValue;
    std::int32_t m_nStarLv = 0, m_nIntensifyLv = 0, m_nQuality = 0;
    std::uint32_t m_nFightPower = 0;
    std::int32_t m_eProfession = 0;

private:
    /// Its first attribute counts, if it is attack, defence, health or dodging.
    void AddEquipBase(const CItemEquip& equip);
    void AddFightingPower();
};

/// A piece of equipment at the forge: what it is worth, how often it was recast, and what that has cost.
struct SSmelt_ForgeItem {
    const SCharItem* pItem = nullptr;
    CEquipData pPro;
    std::int32_t nRefCnt = 0, nFreeCnt = 0, nRefMax = 0;
    std::int32_t nCurSilver = 0, nNeedSilver = 0;
    std::int32_t nCurPoint = 0, nNeedPoint = 0;
    eForgeItemType stType = eForgeItemType::eforge_null;
};

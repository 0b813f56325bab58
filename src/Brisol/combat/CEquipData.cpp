/*
 * Works out the fighting power of one piece of equipment from its item record. The constructor
 * looks up the definition, takes the base value of its first attribute, notes quality and
 * intensify level, and then turns the final values into a power. The power has to come last,
 * because it reads what AddEquipBase has stored.
 */
#include "Brisol/combat/CEquipData.h"

#include "Brisol/combat/FightingPower.h"
#include "Brisol/messages/FightingDataLV2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/tables/SharedEnums.h"

CEquipData::CEquipData(const SCharItem& item, std::int32_t profession) : m_eProfession(profession) {
    const auto* equip = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(item.itembaseinfo.ustItemID);
    // Without an equipment definition everything but the profession keeps its zeros, the power
    // too.
    if (!equip) return;
    AddEquipBase(*equip);
    m_nQuality = item.equipdata.m_szQualityES;
    m_nIntensifyLv = item.equipdata.m_nIntensifyLevelES;
    AddFightingPower();
}

void CEquipData::AddEquipBase(const CItemEquip& equip) {
    using enum enumTovu_FightingLV2;
    // Pieces of heroes name the attributes of heroes, those of players have other numbers.
    constexpr int kAttack = 22, kDefence = 23, kHpMax = 24;
    const SAddAttributeStep& first = equip.sAddAttrValue.front();
    // True under either numbering: index 22 and the number of eFightingLV2_sAttack both lead to
    // attack. Dodging below goes by the heroes' number alone.
    const auto counts = [&first](int ofPlayers, enumTovu_FightingLV2 ofHeroes) {
        return first.stAttrIndex == ofPlayers || first.stAttrIndex == static_cast<int>(ofHeroes);
    };
    if (counts(kAttack, eFightingLV2_sAttack)) m_sAtt.nBase = first.stBaseValue;
    if (counts(kDefence, eFightingLV2_sDef)) m_sDef.nBase = first.stBaseValue;
    if (counts(kHpMax, eFightingLV2_sHPMax)) m_sHPMax.nBase = first.stBaseValue;
    if (first.stAttrIndex == static_cast<int>(eFightingLV2_sDodge)) m_sDodgeValue.nBase = first.stBaseValue;
}

// Only the eight attributes go into the power; quality and intensify level don't reach the
// calculation.
void CEquipData::AddFightingPower() {
    FightingDataLV2 data;
    data.sAtt.nbase = m_sAtt.GetFinalVal();
    data.sDef.nbase = m_sDef.GetFinalVal();
    data.sHPMax.nbase = m_sHPMax.GetFinalVal();
    data.sCritValue.nbase = m_sCritValue.GetFinalVal();
    data.sHitValue.nbase = m_sHitValue.GetFinalVal();
    data.sDodgeValue.nbase = m_sDodgeValue.GetFinalVal();
    data.sCritDefValue.nbase = m_sCritDefValue.GetFinalVal();
    data.sCounterValue.nbase = m_sCounterValue.GetFinalVal();
    m_nFightPower = FightingPower::ProcessFightingPowerByEquip(data);
}

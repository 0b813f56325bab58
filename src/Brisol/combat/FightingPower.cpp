/*
 * Adds up fight attributes into one score that never falls below zero. A whole character and a
 * piece of equipment go through the same sum, Power, and differ only in what is taken off first:
 * the hit value that the profession starts with, or nothing. The profession's row in one table
 * gives the index of its starting values in another.
 */
#include "Brisol/combat/FightingPower.h"

#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/tables/CUpBaseAttrTable.h"
#include "Brisol/tables/CcharmodulusTable.h"

namespace {

std::uint32_t Power(const FightingDataLV2& data, std::int32_t usualHit) {
    // 64 bits wide, so that five 32-bit ratings can't overflow the sum.
    std::int64_t values = -std::int64_t{usualHit};
    for (const auto* value :
         {&data.sCritValue, &data.sHitValue, &data.sDodgeValue, &data.sCritDefValue, &data.sCounterValue})
        values += value->GetFinalVal();
    // Hit points count half: ratings of 50 after the deduction, attack 300, defence 200 and 1000
    // hit points make 50 + 300 + 200 + 500 = 1050.
    const double power = static_cast<double>(values) + data.sAtt.GetFinalVal() + data.sDef.GetFinalVal() +
                         data.sHPMax.GetFinalVal() * 0.5;
    return CutTo<std::uint32_t>(std::max(power, 0.0));
}

}  // namespace

std::uint32_t FightingPower::ProcessFightingPowerByAll(std::int32_t profession, const FightingDataLV2& data) {
    const CcharmodulusPair* row = CcharmodulusTable::Instance()->GetCharModulusByID(profession);
    const CUpBaseAttrPair* start =
        row ? CUpBaseAttrTable::Instance()->GetBaseAttr(static_cast<std::int16_t>(row->m_nProIndex))
            : nullptr;
    return start ? Power(data, start->m_nHitValue) : 0;
}

std::uint32_t FightingPower::GetFightingPowerData(const LocalPlayer& player) {
    return ProcessFightingPowerByAll(player.GetProfession(), player.Record().baseinfo.fight);
}

std::uint32_t FightingPower::ProcessFightingPowerByEquip(const FightingDataLV2& data) {
    return Power(data, 0);
}

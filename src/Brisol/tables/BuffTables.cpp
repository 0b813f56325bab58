/*
 * Derives an aura's target type and attribute changes from its text cells; the altar buffs need no
 * such step.
 */
#include "Brisol/tables/BuffTables.h"

#include "PellorEngine/ListCell.h"

void CAurasTable::LoadPair(CAurasPair& row) {
    constexpr std::int32_t kMoveRate = 16;  // the only attribute whose change is a fraction

    // Any other text leaves the field at casttarget_max.
    if (row.m_strCastTargetType == kAuras_CastTargetType[1].name)
        row.m_eCastTargetType = enumCastTarget::casttarget_friendlive;
    const auto addBase = [&row](std::int32_t attribute, std::int16_t change) {
        // Assignment lets the last entry win when an attribute is named twice.
        row.m_FightLV1[attribute] = change;
    };
    if (!ListEach<std::int32_t, std::int16_t>(row.m_strAddFightLV1, addBase, '#'))
        LogBadCell(row.m_strAddFightLV1);
    const auto addFight = [&row](std::int32_t attribute, double change) {
        // Only one member of the union is set, so readers have to choose it by the same attribute
        // number.
        SCharAttrChangeUnionData& data = row.m_FightLV2[attribute];
        if (attribute == kMoveRate)
            data.fValue = static_cast<float>(change);
        else
            data.i64Value = CutTo<std::int64_t>(change);
    };
    if (!ListEach<std::int32_t, double>(row.m_strAddFightLV2, addFight, '#'))
        LogBadCell(row.m_strAddFightLV2);
}

template TableEntry TableOf<CAurasTable>(std::uint32_t);
template TableEntry TableOf<CAltarBuffTable>(std::uint32_t);

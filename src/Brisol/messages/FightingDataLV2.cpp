/*
 * Works on the fight attributes of FightingDataLV2 through a table of member pointers, and maps
 * the server's attribute ids to the same members. Changes go into layers: ClearLayer empties one,
 * ApplyExtra sets values in it, and UpdateSingleData replaces an attribute outright. None of these
 * three calls UpdateFinal, so Updatefinal has to follow before final values are read. sMoveRate is
 * a float store and is handled beside the table throughout.
 */
#include "Brisol/messages/FightingDataLV2.h"

#include "Brisol/messages/CBaseFightInfo.h"
#include "Brisol/tables/SharedRecords.h"

namespace {

using Data = FightingDataLV2;
using IntAttribute = DataWeight::SStoreIntData Data::*;

// Lists the integer stores that the loops below visit. A new SStoreIntData member has to be added
// here, or clearing, summing, scaling and Updatefinal pass it over. sMoveRate cannot be listed,
// because its type differs.
constexpr IntAttribute kAttributes[] = {
    &Data::sDodgeValue,    &Data::sHitValue,  &Data::sCounterValue, &Data::sCritValue,   &Data::sCritDefValue,
    &Data::sDodgeRate,     &Data::sHitRate,   &Data::sCounterRate,  &Data::sCritRate,    &Data::sCritDefRate,
    &Data::sAttSpeed,      &Data::sCritMul,   &Data::sAtt,          &Data::sDef,         &Data::sHPMax,
    &Data::sMPMax,         &Data::fDamDeepen, &Data::fDamCut,       &Data::sSuckDamRate, &Data::sSuckDamMax,
    &Data::sLearnSkillCon, &Data::sAttPer,    &Data::sDefPer,       &Data::sHPMaxPer,    &Data::sMPMaxPer};

IntAttribute FindRate(std::int32_t id) {
    switch (id) {
        case efightAttr_Exact:
            return &Data::sHitRate;
        case efightAttr_Dodge:
            return &Data::sDodgeRate;
        case efightAttr_Counter:
            return &Data::sCounterRate;
        case efightAttr_Crit:
            return &Data::sCritRate;
        case efightAttr_CritMul:
            return &Data::sCritMul;
        case efightAttr_CritDef:
            return &Data::sCritDefRate;
        default:
            return nullptr;
    }
}

IntAttribute FindAttribute(std::int32_t id) {
    switch (id) {
        case efightAttr_Att:
            return &Data::sAtt;
        case efightAttr_Def:
            return &Data::sDef;
        case efightAttr_HPMax:
            return &Data::sHPMax;
        case efightAttr_MPMax:
            return &Data::sMPMax;
        case efightAttr_ExactValue:
            return &Data::sHitValue;
        case efightAttr_DodgeValue:
            return &Data::sDodgeValue;
        case efightAttr_CounterValue:
            return &Data::sCounterValue;
        case efightAttr_CritValue:
            return &Data::sCritValue;
        case efightAttr_CritDefValue:
            return &Data::sCritDefValue;
        case efightAttr_NormalAttackRate:
            return &Data::sAttSpeed;
        case efightAttr_DamDeepen:
            return &Data::fDamDeepen;
        case efightAttr_DamCut:
            return &Data::fDamCut;
        default:
            return nullptr;
    }
}

// Only the Auras layer accepts rate ids. efightAttr_Crit gives sCritRate there, while for Status
// it finds nothing and comes back null; efightAttr_Att finds sAtt in either.
IntAttribute FindExtra(std::int32_t id, FightLayer layer) {
    const IntAttribute rate = layer == FightLayer::Auras ? FindRate(id) : nullptr;
    return rate ? rate : FindAttribute(id);
}

}  // namespace

void FightingDataLV2::ClearLayer(FightLayer layer) {
    for (const auto attribute : kAttributes) LayerOf(this->*attribute, layer) = 0;
    LayerOf(sMoveRate, layer) = 0;
}

void FightingDataLV2::Updatefinal() {
    for (const auto attribute : kAttributes) (this->*attribute).UpdateFinal();
    sMoveRate.UpdateFinal();
    for (auto& element : sElements) {
        element.UpdateFinal_Att();
        element.UpdateFinal_Def();
    }
}

void FightingDataLV2::UpdateSingleData(std::int32_t id, const SCharAttrChangeUnionData& value) {
    // Cut to 32 bits, so a larger value does not survive.
    const auto whole = static_cast<std::int32_t>(value.i64Value);
    if (IsFloatByApplyLV2Attr(id)) {  // comes as a whole number too
        // Clear comes before the assignment, so that nothing from the other layers is left beside
        // the new base.
        sMoveRate.Clear();
        sMoveRate.nbase = static_cast<float>(whole);
    } else if (const auto attribute = FindAttribute(id)) {
        (this->*attribute).Clear();
        (this->*attribute).nbase = whole;
    }
}

void FightingDataLV2::ApplyExtra(FightLayer layer,
                                 const std::map<std::int32_t, SCharAttrChangeUnionData>& values) {
    // Assigns rather than adds, so repeating a call gives the same layer. Attributes absent from
    // the map keep their old value in it, so call ClearLayer first when the map is the full set.
    for (const auto& [id, value] : values) {
        // The move rate is taken from fValue here, whereas UpdateSingleData takes it from
        // i64Value.
        if (IsFloatByApplyLV2Attr(id))
            LayerOf(sMoveRate, layer) = value.fValue;
        else if (const auto attribute = FindExtra(id, layer))
            LayerOf(this->*attribute, layer) = static_cast<std::int32_t>(value.i64Value);
    }
}

// sElements is not scaled; the product holds default elements.
FightingDataLV2 operator*(const FightingDataLV2& data, float factor) {
    FightingDataLV2 product;
    for (const auto attribute : kAttributes) product.*attribute = data.*attribute * factor;
    product.sMoveRate = data.sMoveRate * factor;
    return product;
}

FightingDataLV2 operator+(const FightingDataLV2& a, const FightingDataLV2& b) {
    FightingDataLV2 sum;
    for (const auto attribute : kAttributes) sum.*attribute = a.*attribute + b.*attribute;
    sum.sMoveRate = a.sMoveRate + b.sMoveRate;
    return sum;
}

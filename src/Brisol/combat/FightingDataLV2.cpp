/*
 * Changes the fight attributes layer by layer. Numbers from the server or from auras are mapped to
 * members by FindAttribute, while clearing and totalling walk the whole list in kAttributes. The
 * move rate is a float and is handled separately throughout. Setting a layer doesn't total it:
 * Updatefinal has to follow once the layers are in place.
 */
#include "Brisol/combat/FightingDataLV2.h"

#include "Brisol/tables/SharedRecords.h"

namespace {

using Data = FightingDataLV2;
using IntAttribute = DataWeight::SStoreIntData Data::*;

// Every whole-number attribute must be listed here, or ClearLayer and Updatefinal would pass it
// by.
constexpr IntAttribute kAttributes[] = {
    &Data::sDodgeValue,    &Data::sHitValue,  &Data::sCounterValue, &Data::sCritValue,   &Data::sCritDefValue,
    &Data::sDodgeRate,     &Data::sHitRate,   &Data::sCounterRate,  &Data::sCritRate,    &Data::sCritDefRate,
    &Data::sAttSpeed,      &Data::sCritMul,   &Data::sAtt,          &Data::sDef,         &Data::sHPMax,
    &Data::sMPMax,         &Data::fDamDeepen, &Data::fDamCut,       &Data::sSuckDamRate, &Data::sSuckDamMax,
    &Data::sLearnSkillCon, &Data::sAttPer,    &Data::sDefPer,       &Data::sHPMaxPer,    &Data::sMPMaxPer};

constexpr std::int32_t kMoveRate = 16;

// The numbers are those of enumFightLV2Attr. Null stands for one that can't be set singly, such as
// 5 or 12, and callers then skip it.
IntAttribute FindAttribute(std::int32_t id) {
    switch (id) {
        case 0:
            return &Data::sAtt;
        case 1:
            return &Data::sDef;
        case 2:
            return &Data::sHPMax;
        case 3:
            return &Data::sMPMax;
        case 4:
            return &Data::sHitValue;
        case 6:
            return &Data::sDodgeValue;
        case 8:
            return &Data::sCounterValue;
        case 10:
            return &Data::sCritValue;
        case 13:
            return &Data::sCritDefValue;
        case 15:
            return &Data::sAttSpeed;
        case 29:
            return &Data::fDamDeepen;
        case 30:
            return &Data::fDamCut;
        default:
            return nullptr;
    }
}

template <typename T>
auto& Layer(DataWeight::StoreData<T>& data, FightLayer layer) {
    // The layer's number is the index into kLayers, so the order of FightLayer must match it.
    return data.*DataWeight::StoreData<T>::kLayers[static_cast<std::size_t>(layer)];
}

}  // namespace

void FightingDataLV2::ClearLayer(FightLayer layer) {
    for (const auto attribute : kAttributes) Layer(this->*attribute, layer) = 0;
    Layer(sMoveRate, layer) = 0;
}

void FightingDataLV2::Updatefinal() {
    for (const auto attribute : kAttributes) (this->*attribute).UpdateFinal();
    sMoveRate.UpdateFinal();
    // Elements have separate final values for attack and defence, hence two calls.
    for (auto& element : sElements) {
        element.UpdateFinal_Att();
        element.UpdateFinal_Def();
    }
}

void FightingDataLV2::UpdateSingleData(std::int32_t id, const SCharAttrChangeUnionData& value) {
    const auto whole = static_cast<std::int32_t>(value.i64Value);
    if (id == kMoveRate) {  // comes as a whole number too
        // Clearing first drops what the other layers held, so the server's value isn't added to
        // them.
        sMoveRate.Clear();
        sMoveRate.nbase = static_cast<float>(whole);
    } else if (const auto attribute = FindAttribute(id)) {
        (this->*attribute).Clear();
        (this->*attribute).nbase = whole;
    }
}

void FightingDataLV2::ApplyExtra(FightLayer layer,
                                 const std::map<std::int32_t, SCharAttrChangeUnionData>& values) {
    // Values overwrite the layer, so they must be sums already. Attributes that aren't named keep
    // their old value; ClearLayer beforehand removes those that no longer apply.
    for (const auto& [id, value] : values) {
        // Here the move rate is a fraction from fValue, unlike in UpdateSingleData, which takes it
        // from i64Value.
        if (id == kMoveRate)
            Layer(sMoveRate, layer) = value.fValue;
        else if (const auto attribute = FindAttribute(id))
            Layer(this->*attribute, layer) = static_cast<std::int32_t>(value.i64Value);
    }
}

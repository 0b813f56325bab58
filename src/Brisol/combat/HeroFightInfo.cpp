/*
 * Changes a hero's attributes through one table of member pointers, kAttributes. Clearing a layer,
 * summing up, replacing a single value and scaling all go by it, so an attribute missing there is
 * left alone by all of them. Its order is also the numbering by which single values arrive.
 */
#include "Brisol/combat/HeroFightInfo.h"

#include "Brisol/tables/SharedRecords.h"

namespace {

using Data = FightingHeroDataLV2;
constexpr std::int32_t kBaseCount = 4;

// By enumTovu_BaseAttr, then by enumTovu_FightingLV2 from 1.
constexpr DataWeight::SStoreIntData Data::*kAttributes[] = {
    &Data::sBiLi,      &Data::sShenFa,     &Data::sGenGu,        &Data::sNeiLi,         &Data::sAttack,
    &Data::sDef,       &Data::sHPMax,      &Data::sDamCut,       &Data::sHit,           &Data::sDodge,
    &Data::sSpeed,     &Data::sWard,       &Data::sRestoreHPPer, &Data::sIgnoreDefPer,  &Data::sDamDeepenPer,
    &Data::sDamCutPer, &Data::sWardCutPer, &Data::sToxicCutPer,  &Data::sToxicDeepenPer};

// The 64-bit value is narrowed to 32 bits. UpdateFinal isn't called here; Updatefinal does that
// for the whole table.
void Replace(DataWeight::SStoreIntData& attribute, const SCharAttrChangeUnionData& value) {
    attribute.Clear();
    attribute.nbase = static_cast<std::int32_t>(value.i64Value);
}

}  // namespace

// Can be const although it writes, because m_data is a reference to somebody else's record.
void HeroFightInfo::ClearLayer(FightLayer layer) const {
    for (const auto attribute : kAttributes) LayerOf(m_data.*attribute, layer) = 0;
}

void HeroFightInfo::Updatefinal() const {
    for (const auto attribute : kAttributes) (m_data.*attribute).UpdateFinal();
}

void HeroFightInfo::UpdateSingleDataLv1(std::int32_t attribute, const SCharAttrChangeUnionData& value) const {
    if (attribute >= 0 && attribute < kBaseCount) Replace(m_data.*kAttributes[attribute], value);
}

void HeroFightInfo::UpdateSingleDataLv2(std::int32_t attribute, const SCharAttrChangeUnionData& value) const {
    // Numbers run from 1 to 15: 1 is index 4, sAttack, and 15 is index 18, sToxicDeepenPer. Others
    // are ignored.
    if (attribute >= 1 && attribute <= std::ssize(kAttributes) - kBaseCount)
        Replace(m_data.*kAttributes[attribute + kBaseCount - 1], value);
}

FightingHeroDataLV2 operator*(const FightingHeroDataLV2& data, float factor) {
    FightingHeroDataLV2 product = data;
    for (const auto attribute : kAttributes) product.*attribute = data.*attribute * factor;
    return product;
}

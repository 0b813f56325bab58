#pragma once
#include "Brisol/messages/CBaseFightInfo.h"
#include "Brisol/messages/FightingHeroDataLV2.h"

/// Changes the fight attributes in a hero's record, as CBaseFightInfo does it for creatures.
struct HeroFightInfo {
    FightingHeroDataLV2& m_data;

    void ClearLayer(FightLayer layer) const;
    void Updatefinal() const;
    /// The server's new value of a base attribute (enumTovu_BaseAttr) replaces all its layers.
    void UpdateSingleDataLv1(std::int32_t attribute, const SCharAttrChangeUnionData& value) const;
    /// The same by enumTovu_FightingLV2. Resistances and weapon damages change only with the whole record.
    void UpdateSingleDataLv2(std::int32_t attribute, const SCharAttrChangeUnionData& value) const;
};

/// Layer by layer; resistances and weapon damages stay.
FightingHeroDataLV2 operator*(const FightingHeroDataLV2& data, float factor);

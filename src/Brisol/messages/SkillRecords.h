/*
 * Plain records for skills, attributes and items, made of fixed-width fields with defaults. Each
 * static_assert pins the packed size, so a changed field type stops the build instead of shifting
 * the bytes.
 */
#pragma once
#include "Utilites/net/Message.h"

struct SSkill_Coefficient {
    float nCoefficient1 = 0;
    float nCoefficient2 = 0;
    float nCoefficient3 = 0;
    float nCoefficient4 = 0;
};
static_assert(wire_size<SSkill_Coefficient> == 16);

struct SSkill_HeroHarm {
    std::int32_t nHarm = 0;
    std::int32_t nBiLi = 0;
    std::int32_t nShenFa = 0;
    std::int32_t nGenGu = 0;
    std::int32_t nNeiLi = 0;
};
static_assert(wire_size<SSkill_HeroHarm> == 20);

struct SAttributeData {
    std::int16_t stIndex = 0;
    std::int16_t fVar = 0;
};
static_assert(wire_size<SAttributeData> == 4);

struct SCanwuNeedItemData {
    std::uint16_t ustIndex = 0;
    std::uint16_t ustNum = 0;
};
static_assert(wire_size<SCanwuNeedItemData> == 4);

struct SCharSkill {
    std::uint8_t bAvailable = 0;
    std::int16_t stSkillLevel = 0;
    std::uint16_t ustSkillID = 65535;  // none
    std::int64_t dwCurSkillExp = 0;
};
// 1 + 2 + 2 + 8 = 13: wire_size counts the fields without the padding that sizeof would include.
static_assert(wire_size<SCharSkill> == 13);

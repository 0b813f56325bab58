#pragma once
#include "PellorEngine/DataWeight.h"

/// The fight attributes of an owned hero, as the server's records carry them.
struct FightingHeroDataLV2 {
    DataWeight::SStoreIntData sBiLi{};            // strength
    DataWeight::SStoreIntData sShenFa{};          // agility
    DataWeight::SStoreIntData sGenGu{};           // constitution
    DataWeight::SStoreIntData sNeiLi{};           // inner force
    DataWeight::SStoreIntData sAttack{};          // attack
    DataWeight::SStoreIntData sDef{};             // defence
    DataWeight::SStoreIntData sHPMax{};           // maximum HP
    DataWeight::SStoreIntData sDamCut{};          // damage reduction
    DataWeight::SStoreIntData sHit{};             // hit
    DataWeight::SStoreIntData sDodge{};           // dodge
    DataWeight::SStoreIntData sSpeed{};           // speed
    DataWeight::SStoreIntData sWard{};            // parry
    DataWeight::SStoreIntData sRestoreHPPer{};    // HP recovery percentage
    DataWeight::SStoreIntData sIgnoreDefPer{};    // defence-ignore percentage
    DataWeight::SStoreIntData sDamDeepenPer{};    // damage-deepening percentage
    DataWeight::SStoreIntData sDamCutPer{};       // damage-reduction percentage
    DataWeight::SStoreIntData sWardCutPer{};      // parry-reduction percentage
    DataWeight::SStoreIntData sToxicCutPer{};     // poison-reduction percentage
    DataWeight::SStoreIntData sToxicDeepenPer{};  // poison-deepening percentage

    // Resistance to blade, sword, staff and fist, and damage with blade, sword, spear and fist.
    std::uint16_t ustDaoMian = 0;
    std::uint16_t ustJianMian = 0;
    std::uint16_t ustGunMian = 0;
    std::uint16_t ustQuanMian = 0;
    std::uint16_t ustDaoShang = 0;
    std::uint16_t ustJianShang = 0;
    std::uint16_t ustQiangShang = 0;
    std::uint16_t ustQuanShang = 0;
};
static_assert(wire_size<FightingHeroDataLV2> == 548);

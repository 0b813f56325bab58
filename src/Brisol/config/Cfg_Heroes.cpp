/*
 * Fills the hero tables from named settings sections and answers questions about health and
 * refinement. kSections ties each section to a member or to a lambda that checks the rows first.
 * The getters then work on the filled tables and supply a default where no row fits.
 */
#include "Brisol/config/Cfg_Heroes.h"

using Cfg = Cfg_Heroes;

namespace {
constexpr std::uint16_t kProfessions = 17, kWeaponTypes = 5;
}

// The health section is listed twice because its rows feed two tables under the same index: the
// threshold from "value" and the percentage from "Coefficient".
const Sections<Cfg_Heroes> Cfg_Heroes::kSections = {
    {"Tovu_HeroStatus_Health", {}, NewRows("", "index", &Cfg::m_dictHeroHealthStatus, "value")},
    {"Tovu_HeroStatus_Health", {}, NewRows("", "index", &Cfg::m_dictHeroHealthCoefficient, "Coefficient")},
    {"Tovu_HeroResIdByProfession",
     {},
     [](Cfg& cfg, const SettingsElement& models) {
         // Rows from an earlier reading are dropped, so the table holds just what this section
         // names.
         cfg.m_dictHeroResIdByProfession.Clear();
         models.EachRow("", [&](const SettingsElement& model) {
             const auto profession = model.Get<std::uint16_t>("value");
             const auto id = model.Get<std::int32_t>("res_id");
             if (profession < kProfessions) cfg.m_dictHeroResIdByProfession.Set(profession, id);
         });
     }},
    {"Tovu_HeroWeaponTypeByProfession",
     {},
     [](Cfg& cfg, const SettingsElement& weapons) {
         weapons.EachRow("", [&](const SettingsElement& weapon) {
             const auto profession = weapon.Get<std::uint16_t>("value");
             const auto type = weapon.Get<std::uint16_t>("weapon_type");
             if (profession < kProfessions && type < kWeaponTypes)
                 cfg.m_dictHeroWeaponTypeByProfession.Set(profession, type);
         });
     }},
    {"HeroIcon_Effect", {}, NewRows("item", "quality", &Cfg::m_dcHeroIconEffect, "resname")},
    {"Tovu_Dissolve_Hero",
     {
         {"client_check", &Cfg::m_bDissolve_Hero_Client_Check},
         {"check_break_skill", &Cfg::m_bDissolve_Hero_Check_Break_Skill},
     }},
    {"Tovu_Equip_AdddAttri_JingLiang",
     {},
     SetRows("element", "index", &Cfg::m_mapTovu_Equip_AdddAttri_JingLiangCfg, "var")},
};

std::uint16_t Cfg_Heroes::GetHeroHealthStatus(std::int32_t nHealth) const {
    std::uint16_t status = 4, best = 0;
    for (const auto& [each, lowest] : m_dictHeroHealthStatus) {
        // Takes the highest threshold reached, whatever the order of the rows. With 1 from 80, 2
        // from 50 and 3 from 20, a health of 60 gives 2, and 10 stays at 4.
        if (lowest <= best || lowest > nHealth) continue;
        status = each;
        best = lowest;
    }
    return status;
}
float Cfg_Heroes::GetHeroHealthCoefficient(std::uint16_t ustHealth) const {
    const std::uint16_t percent = m_dictHeroHealthCoefficient.Get(GetHeroHealthStatus(ustHealth));
    // The floor of 25 also covers a status without a row: 70 gives 0.7, while 10 or 0 gives 0.25.
    return static_cast<float>(std::max<std::uint16_t>(percent, 25)) / 100;
}

float Cfg_Heroes::GeTovu_Equip_AdddAttri_JingLiangCfgByIndex(std::int32_t nQualityLv) const {
    const float* factor = m_mapTovu_Equip_AdddAttri_JingLiangCfg.Find(nQualityLv);
    // A factor of 1 leaves the attributes unchanged for an index that isn't listed.
    return factor ? *factor : 1;
}

/*
 * Reads the timings of a fight and the ids of the normal attacks from three sections into
 * FightCfg.
 */
#include "Brisol/config/FightCfg.h"

const Sections<FightCfg> FightCfg::kSections = {
    {"time",
     {
         {"minfind", &FightCfg::m_fMinFindTime},
         {"bossfind", &FightCfg::m_fBossFindTime},
         {"beginready", &FightCfg::m_fBeginReadyTime},
         {"endready", &FightCfg::m_fEndReadyTime},
     }},
    {"normal",
     {},
     [](FightCfg& cfg, const SettingsElement& normal) {
         // Assigned as a whole, so a new reading replaces the old ids instead of adding to them.
         cfg.m_lstNormalSkill = normal.GetList<std::int32_t>("skillid");
     }},
    {"skill",
     {
         {"freetime", &FightCfg::m_fFreeTime},
         {"flytime", &FightCfg::m_fFlyTime},
         {"behittime", &FightCfg::m_fBeHitTime},
     }},
};

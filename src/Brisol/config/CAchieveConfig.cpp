/*
 * Fills the achievement list from the rows under data, and the opening switch and level from Open.
 * A row's plain attributes go through kAchievement; its level range and items are parsed by
 * CAchCfg itself, which can refuse them.
 */
#include "Brisol/config/CAchieveConfig.h"

using Cfg = CAchieveConfig;

namespace {
const Attributes<CAchCfg> kAchievement = {
    {"id", &CAchCfg::nTaskID},
    {"count", &CAchCfg::nTaskCount},
    {"premiseid", &CAchCfg::nPremiseID, Attribute<CAchCfg>::Optional},
    {"gold", &CAchCfg::nGold},
    {"money", &CAchCfg::nMoney},
    {"icon", &CAchCfg::strIconPath},
    {"name", &CAchCfg::strName},
    {"intro", &CAchCfg::strIntro},
    {"hyber", &CAchCfg::strHyber},
};
}

const Sections<CAchieveConfig> CAchieveConfig::kSections = {
    {"Open", {{"on", &Cfg::m_bOpen}, {"openlevel", &Cfg::m_nOpenLevel}}},
    {"data/*",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         CAchCfg achievement;
         row.Fill(achievement, kAchievement);
         if (!achievement.SetLevelInterval(row.Text("levelinter"))) row.FailAt("levelinter");
         if (!achievement.AddItemInfo(row.Text("item"))) row.FailAt("item");
         // The quest id is the key of the list, so two achievements can't share one.
         if (cfg.m_mapAchieveList.ContainsKey(achievement.nTaskID)) row.Fail("repeats a quest");
         cfg.m_mapAchieveList.Add(achievement.nTaskID, achievement);
     }},
};

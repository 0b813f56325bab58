/*
 * Passes each group of batch-delete defaults to the Read method of its own member, so this table
 * only decides which element goes to which group.
 */
#include "Brisol/config/Cfg_BatchDel.h"

using Cfg = Cfg_BatchDel;

const Sections<Cfg_BatchDel> Cfg_BatchDel::kSections = {
    {"Tovu_BatchDelItem/ZhuZao",
     {},
     [](Cfg& cfg, const SettingsElement& group) { cfg.m_BatchDel_ZhuZao.Read(group); }},
    {"Tovu_BatchDelItem/DanYao",
     {},
     [](Cfg& cfg, const SettingsElement& group) { cfg.m_BatchDel_DanYao.Read(group); }},
    {"Tovu_BatchDelItem/CommonQuality",
     {},
     [](Cfg& cfg, const SettingsElement& group) { cfg.m_BatchDel_CommonQuality.Read(group); }},
};

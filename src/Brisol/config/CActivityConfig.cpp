/*
 * Fills the activity settings section by section and answers a few lookups on them. Simple values
 * go into members through attribute tables, while comma-separated lists and nested rows are read
 * by the lambdas. The lookups defined here scan their lists from front to back; difficulties are
 * found by event in a dictionary.
 */
#include "Brisol/config/CActivityConfig.h"

using Cfg = CActivityConfig;

const Attributes<SActivityInfo> SActivityInfo::kAttributes = {
    {"index", &SActivityInfo::index},
    {"level", &SActivityInfo::nLevel, Attribute<SActivityInfo>::Optional},
    {"name", &SActivityInfo::strName},
    {"Tips", &SActivityInfo::strTips},
    {"atlas", &SActivityInfo::strAtlas},
    {"icon", &SActivityInfo::strIcon},
};
const Attributes<SHeroeTtriedInfo> SHeroeTtriedInfo::kAttributes = {
    {"index", &SHeroeTtriedInfo::index},
    {"level", &SHeroeTtriedInfo::nLevel},
    {"difficulty", &SHeroeTtriedInfo::strDifficulty},
    {"time", &SHeroeTtriedInfo::strMaxTime},
    {"power", &SHeroeTtriedInfo::nPower},
};
const Attributes<SHeroeTtried> SHeroeTtried::kAttributes = {
    {"EventID", &SHeroeTtried::nEventID},
    {"level", &SHeroeTtried::nlevel},
    {"name", &SHeroeTtried::strName},
};
const Attributes<CAdditional> CAdditional::kAttributes = {
    {"event", &CAdditional::eventID},
    {"addnum", &CAdditional::addnum},
};

const Sections<CActivityConfig> CActivityConfig::kSections = {
    {"common", {{"OpenLevelUI", &Cfg::m_OpenActivityLevel}}},
    {"HeroeTtried",
     {},
     [](Cfg& cfg, const SettingsElement& trial) {
         // Fill takes the attributes in the table; the two weekday lists and the Info rows are not
         // in it and are read on their own.
         trial.Fill(cfg.m_HeroTtried);
         cfg.m_HeroTtried.strPhysicalTiem = trial.GetList<std::int32_t>("physicaltiem", ',');
         cfg.m_HeroTtried.strMagicTime = trial.GetList<std::int32_t>("magictime", ',');
         AppendRows("Info", &SHeroeTtried::vecHeroeTtriedInfo)(cfg.m_HeroTtried, trial);
     }},
    {"Difficulty",
     {},
     [](Cfg& cfg, const SettingsElement& event) {
         const auto id = event.Get<std::int32_t>("EventID");
         // The Info rows keep their order in the file and are stored as one list; a second element
         // for the same event fails instead of adding to it.
         std::vector<SActivityInfo> difficulties;
         event.EachRow("Info",
                       [&](const SettingsElement& row) { difficulties.push_back(row.Get<SActivityInfo>()); });
         if (cfg.m_EventDiffInfo.ContainsKey(id)) event.Fail("repeats EventID " + NumberText(id));
         cfg.m_EventDiffInfo.Add(id, std::move(difficulties));
     }},
    {"Additional/Activity",
     {},
     [](Cfg& cfg, const SettingsElement& row) {
         auto additional = row.Get<CAdditional>();
         additional.weekday = row.GetList<std::int32_t>("weekday", ',');
         cfg.m_Additional.push_back(std::move(additional));
     }},
    {"ActivityMapName",
     {{"xingkong", &Cfg::m_Activity_Xingkong}},
     [](Cfg& cfg, const SettingsElement& names) {
         cfg.eventID = names.GetList<std::int32_t>("normal", ',');
     }},
    {"ActypePQJ", {{"EventID", &Cfg::m_nActypePQJEventID}}, AppendRows("Info", &Cfg::m_ActypePQJInfo)},
    {"ActypeSYBZ", {{"EventID", &Cfg::m_nActypeSYBZEventID}}, AppendRows("Info", &Cfg::m_ActypeSYBZInfo)},
};

bool CActivityConfig::GetPhysicalTiem(std::int32_t nDay) const {
    const std::vector<std::int32_t>& days = m_HeroTtried.strPhysicalTiem;
    // A day outside 0 to 7 is refused even if the list names it. With physicaltiem "1,3,5", day 3
    // gives true and day 2 false.
    return nDay >= 0 && nDay <= 7 && std::count(days.begin(), days.end(), nDay) > 0;
}
// The first entry wins if an event has several. The pointer leads into m_Additional, so it holds
// only until that list changes; null means no entry.
const CAdditional* CActivityConfig::GetAdditionalByID(std::int32_t nEventID) const {
    for (const CAdditional& additional : m_Additional)
        if (additional.eventID == nEventID) return &additional;
    return nullptr;
}
bool CActivityConfig::GetIsShowActivityName(std::int32_t id) const {
    return std::count(eventID.begin(), eventID.end(), id) > 0;
}

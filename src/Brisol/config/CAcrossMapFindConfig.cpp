/*
 * Reads each map with its ways out and stores it under its mapid, so that a route can be followed
 * from one map's entry to the next.
 */
#include "Brisol/config/CAcrossMapFindConfig.h"

const Attributes<SMapAcrossMapInfo> SMapAcrossMapInfo::kAttributes = {
    {"posx", &SMapAcrossMapInfo::fSendPosX},       {"posy", &SMapAcrossMapInfo::fSendPosY},
    {"targetMapID", &SMapAcrossMapInfo::nToMapID}, {"special", &SMapAcrossMapInfo::bSpecial},
    {"npcname", &SMapAcrossMapInfo::strNpcName},
};
const Attributes<SAcrossMap> SAcrossMap::kAttributes = {
    {"mapid", &SAcrossMap::nMapID},
    {"FatherMap", &SAcrossMap::nFatherMapID},
};

const Sections<CAcrossMapFindConfig> CAcrossMapFindConfig::kSections = {
    {"Map",
     {},
     [](CAcrossMapFindConfig& cfg, const SettingsElement& row) {
         auto map = row.Get<SAcrossMap>();
         // The ways are keyed by targetMapID, as GetTargetMapCfg looks them up, and must be filled
         // in before the map is moved into the dictionary.
         AddRows("MapConveyPos", "targetMapID", &SAcrossMap::mapMapAcrossInfo)(map, row);
         if (cfg.m_mapAcrossMap.ContainsKey(map.nMapID)) row.Fail("repeats mapid " + NumberText(map.nMapID));
         cfg.m_mapAcrossMap.Add(map.nMapID, std::move(map));
     }},
};

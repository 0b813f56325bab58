#include "Brisol/config/CAcrossMapFindConfig.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"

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
         AddRows("MapConveyPos", "targetMapID", &SAcrossMap::mapMapAcrossInfo)(map, row);
         if (cfg.m_mapAcrossMap.ContainsKey(map.nMapID)) row.Fail("repeats mapid " + NumberText(map.nMapID));
         cfg.m_mapAcrossMap.Add(map.nMapID, std::move(map));
     }},
};

bool CAcrossMapFindConfig::CheckTargetMapCanAutoFindPath(std::int32_t nTargetMapID) const {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (player && player->GetMapID() == nTargetMapID) return false;
    return std::any_of(m_mapAcrossMap.begin(), m_mapAcrossMap.end(), [nTargetMapID](const auto& entry) {
        const SAcrossMap& map = entry.second;
        return map.nMapID == nTargetMapID || map.nFatherMapID == nTargetMapID ||
               map.GetTargetMapCfg(nTargetMapID);
    });
}

#pragma once
#include "PellorEngine/Settings.h"

/// Where a map is left for another one.
struct SMapAcrossMapInfo {
    std::int32_t nToMapID = -1;
    float fSendPosX = 0;
    float fSendPosY = 0;
    bool bSpecial = false;   // a way through it ends where the last map begins
    std::string strNpcName;  // who sends the player
    static const Attributes<SMapAcrossMapInfo> kAttributes;
};

/// A map in the tree of maps. It leads to its father and to its children.
struct SAcrossMap {
    std::int32_t nMapID = -1;
    std::int32_t nFatherMapID = -1;  // -1 for none
    DictionaryView<std::int32_t, SMapAcrossMapInfo> mapMapAcrossInfo;
    static const Attributes<SAcrossMap> kAttributes;

    /// The way to another map, or none.
    const SMapAcrossMapInfo* GetTargetMapCfg(std::int32_t nTarMapID) const {
        return mapMapAcrossInfo.Find(nTarMapID);
    }
};

/// The tree of maps along which the automatic walk finds its way.
class CAcrossMapFindConfig : public Settings<CAcrossMapFindConfig> {
public:
    static constexpr std::string_view kFile = "AcrossMapFindPath.xml";
    static const Sections<CAcrossMapFindConfig> kSections;

    DictionaryView<std::int32_t, SAcrossMap> m_mapAcrossMap;

    const SAcrossMap* GetAcrossMap(std::int32_t nMapID) const { return m_mapAcrossMap.Find(nMapID); }
    /// Whether the tree knows the map; false for the one that the player is on.
    bool CheckTargetMapCanAutoFindPath(std::int32_t nTargetMapID) const;
};

#pragma once
#include <map>

#include "PellorEngine/Settings.h"
#include "platform/Math.h"

/// Where a monster stands on a map.
struct CClientAIMonsterInfo {
    std::uint32_t nMonsterID = 0;
    float fX = 0;
    float fY = 0;
    float fAngle = 0;
    static const Attributes<CClientAIMonsterInfo> kAttributes;
};

/// A part of a map with rules of its own.
struct CClientZoneInfo {
    Rect m_rect;
    std::int32_t m_ZoneID = -1;
    bool CanPK = false;
    bool MapGuildCanPK = false;
};

/// The monsters and zones of maps that have a file of their own, "Scene-12.M3.monstercfg.xml".
class SceneMonsterCfg {
public:
    static SceneMonsterCfg* GetInstrance();

    // None for a map without a file.
    const std::vector<CClientAIMonsterInfo>* GetElement(std::uint32_t nMapID) const;
    const std::vector<CClientZoneInfo>* GetElementZoneInfo(std::uint32_t nMapID) const;
    // False, and nothing changes, for an empty list and for a map that has one.
    bool AddElement(std::uint32_t nMapID, std::vector<CClientAIMonsterInfo> monsters);
    bool AddElementZoneInfo(std::uint32_t nMapID, std::vector<CClientZoneInfo> zones);

    /// The path tells the map. One that is loaded already stays as it is.
    void LoadXML(std::string_view strContent, std::string_view strPath);
    /// The first number of the file's name in the high 16 bits, the second in the low ones.
    static std::uint32_t GetMapID_ParsePath(std::string_view strPath);
    /// The same number for the file that counts on a map now. The second part is the layer and difficulty of
    /// the present instance; where a script leads, there is one file.
    static std::uint32_t GetMapID(std::int32_t nMapID);

private:
    std::map<std::uint32_t, std::vector<CClientAIMonsterInfo>> m_mapDataInfo;
    std::map<std::uint32_t, std::vector<CClientZoneInfo>> m_mapZoneInfo;
};

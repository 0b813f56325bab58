#pragma once
#include <set>
#include <vector>

#include "PellorEngine/Table.h"

enum class eScene_AutoGenMapType : std::int32_t {
    eAutoGenMapType_None,
    eAutoGenMapType_3D,
    eAutoGenMapType_2D,
    eAutoGenMapType_Max,
};

/// A scene that can be entered. A resource id of -1 means that the scene has none of that kind.
struct SceneData {
    std::uint32_t nMapID = 0;
    std::string strName;
    std::uint32_t uType = 0;         // 2: an instance, made for one group of players
    bool m_bAutoGenerateMap = true;  // made at run time
    std::string strSize = "128x128x32";
    std::int32_t iSceneCfgResID = -1;
    std::int32_t iTerrainResID = -1;
    std::int32_t iSkyBoxMaterialResID = -1;
    std::string sRGB = "0|0|0|0";  // alpha first
    std::uint32_t uSceneStrategyType = 0;
    std::uint32_t uEnvEffect = 0;
    std::int32_t iLightMapResID = -1;
    std::int32_t iBigMiniMapResID = -1;
    std::string strSounds;
    std::string strRess;  // those with a '$' are dynamic
    std::uint32_t uMiniDiv = 32;
    float fVisiableR = 1.1f;  // factor of the range in which static objects are shown
    float maxClimb = 0;
    float maxSlope = 0;
    float fDistance = 0;  // of the camera, as the three that follow
    float fAngleY = 0;
    float fViewAngle = 0;
    float fOffsetY = 0;
    std::string strOpeningAni;
    std::int32_t nOpenLevel = 0;
    std::string strOpenName;
    float fMinLoadTime = 0;  // seconds
    float fMaxLoadTime = 0;
    bool m_bTSR = false;
    std::string m_strAutoSceneCfgName;
    std::int32_t iNavMeshDataResID = -1;
    eScene_AutoGenMapType m_AutoGenMapType = eScene_AutoGenMapType::eAutoGenMapType_3D;

    std::int32_t iSize_W = 0;
    std::int32_t iSize_D = 0;
    std::int32_t iSize_H = 0;
    Color vGammaCorrection{0, 0, 0, 0};
    std::vector<std::uint32_t> listSounds;
    std::vector<std::uint32_t> listRess;
    std::set<std::uint32_t> listRessDyn;

    /// These fill what follows from a text above.
    void MakeSize();
    void MakeGammaCorrection();
    void MakeSounds();
    void MakeRess();
};

class SceneInfo : public Table<SceneInfo, SceneData> {
public:
    static constexpr std::string_view kTable = "Scene";
    static const Column<SceneData> kColumns[30];

    const SceneData* GetSceneData(std::uint32_t id) const { return Find(static_cast<std::int32_t>(id)); }
    /// For tools that save the table. Null for a scene that isn't there.
    SceneData* Change(std::uint32_t id) {
        const int row = FindKey(static_cast<std::int32_t>(id));
        return row < 0 ? nullptr : &m_lst[static_cast<std::size_t>(row)];
    }
    static bool Is2DMap(const SceneData& scene) {
        return scene.m_AutoGenMapType == eScene_AutoGenMapType::eAutoGenMapType_2D;
    }

    void LoadPair(SceneData& scene);
    void SavePair(const SceneData& scene);
};

/// An older layout of the scene table, with fewer columns. Nothing creates it by itself.
class MapTable : public Table<MapTable, SceneData> {
public:
    static const Column<SceneData> kColumns[25];

    const SceneData* GetMapTable(std::uint32_t uID) const { return Find(static_cast<std::int32_t>(uID)); }
    /// The ids of the instances.
    const std::vector<std::uint32_t>& GetInstanceMap() const { return instanceMap; }

    void LoadPair(SceneData& scene);

private:
    std::vector<std::uint32_t> instanceMap;
};

#pragma once
#include <string>
#include <vector>

#include "PellorEngine/DataBlockFile.h"
#include "PellorEngine/entities/EntityBaseInfo.h"
#include "Utilites/StreamWrapper.h"
#include "platform/Math.h"

/// A block of a scene's configuration, which is its record and nothing more.
template <eDBType kType, typename Record>
class SceneBlock : public DataBlock, public Record {
public:
    SceneBlock() : DataBlock(kType) {}
    /// For a ground of so many units along x and z.
    SceneBlock(std::int32_t nW, std::int32_t nH) requires requires {
        Record::kMorePoints;
    } : DataBlock(kType) {
        Record::SetSize(nW + Record::kMorePoints, nH + Record::kMorePoints);
    }
    void Transfer(StreamWrapper& stream, std::uint32_t uVersion) override {
        if (uVersion != GetVersion()) return stream.Fail();
        Record::Transfer(stream);
    }
};

struct LightRecord {
    Color m_Color{0, 0, 0, 0};
    float m_fIntensity = 0;
    std::uint32_t m_uCookie = 0, m_uCookieSize = 10;
    std::int32_t m_uCullMask = 0;
    std::uint32_t m_uLightMode = 2;  // 0 as the device likes, 1 for each pixel, 2 for the corners only

    void Transfer(StreamWrapper& stream) {
        stream(m_Color, m_fIntensity, m_uCookie, m_uCookieSize, m_uCullMask, m_uLightMode);
    }
};

struct DirectionLightRecord : LightRecord {
    Quat m_quat{0, 0, 0, 0};  // the light goes along its z axis

    void Transfer(StreamWrapper& stream) {
        LightRecord::Transfer(stream);
        stream(m_quat);
    }
};

/// A lamp; the files of scenes hold none.
struct PointLightRecord : LightRecord {
    float m_fRance = 10;  // metres that it reaches
    Vec3 m_vPos{0};

    void Transfer(StreamWrapper& stream) {
        LightRecord::Transfer(stream);
        stream(m_fRance, m_vPos);
    }
};

struct ShadowRecord {
    std::uint16_t m_uShadowMode = 1;  // 0: none
    float m_fShadowStrength = 0.3f;   // 0 to 1
    float m_fShadowBias = 0.05f, m_fSoftness = 4, m_fSoftnessFade = 1;

    void Transfer(StreamWrapper& stream) {
        stream(m_uShadowMode, m_fShadowStrength, m_fShadowBias, m_fSoftness, m_fSoftnessFade);
    }
};

struct CameraRecord {
    float m_fFov = 45, m_fFar = 60, m_fNear = 1;
    std::int32_t m_nCullingMask = 0;
    float m_fBlurSepred = 1.5f, m_fUseAlphaMask = 0.5f, m_fBloomIntensity = 1, m_fBloomThreshhold = 0.5f;
    std::int32_t m_nBlurInterations = 2;
    bool m_bBlendMode = false;
    Color m_colBGColor{0, 0, 0, 1};
    Color MainColor{0, 0, 0, 1}, RimColor{0, 0, 0, 1};
    float fPower = 0;
    Color ShadowColor{0, 0, 0, 1}, HighLightColor{0, 0, 0, 1};
    float fCutOff = 0;

    void Transfer(StreamWrapper& stream) {
        stream(m_fFov, m_fFar, m_fNear, m_nCullingMask, m_fBlurSepred, m_fUseAlphaMask, m_fBloomIntensity,
               m_fBloomThreshhold, m_nBlurInterations, m_bBlendMode, m_colBGColor, MainColor, RimColor,
               fPower, ShadowColor, HighLightColor, fCutOff);
    }
};

struct RenderSettingRecord {
    std::int32_t m_nTerrainLightIndex = -1;
    Color m_colorAmbientLight{0, 0, 0, 0};
    float m_fFlareStrength = 0;
    bool m_bFog = false;
    Color m_FogColor{0, 0, 0, 0};
    float m_fFogDensity = 0, m_fFogEndDistance = 0;
    std::uint16_t m_fogMode = 0;  // 1 linear, 2 exponential, 3 exponential squared
    float m_fFogStartDistance = 0, m_fHaloStrength = 0;

    void Transfer(StreamWrapper& stream) {
        stream(m_nTerrainLightIndex, m_colorAmbientLight, m_fFlareStrength, m_bFog, m_FogColor, m_fFogDensity,
               m_fFogEndDistance, m_fogMode, m_fFogStartDistance, m_fHaloStrength);
    }
};

struct EntityListRecord {
    std::vector<EntityBaseInfo> m_ListAllEntityBaseInfo;
    std::vector<EntityBaseInfo> m_ListAllBoneEntityBaseInfo;  // figures; they are read, not written

    void Transfer(StreamWrapper& stream);
};

struct MapPointRecord {
    struct MapPoint {
        Vec2 vCenter{0};
        std::uint8_t type = 0;
        std::int32_t index = 0;
        void Transfer(StreamWrapper& stream) { stream(vCenter, type, index); }
    };
    std::vector<MapPoint> ListPoints;
    void Transfer(StreamWrapper& stream) { stream(ListPoints); }
};

/// The height of the ground at each whole unit.
struct TerrainHeightRecord {
    static constexpr std::int32_t kMorePoints = 1;  // than units: both ends of a row have one
    std::int32_t m_nW = 0, m_nH = 0;                // points along x and z
    std::vector<float> m_fHeight;                   // in rows along x; from 0 to 655, exact to a hundredth

    /// All at height 0.
    void SetSize(std::int32_t nW, std::int32_t nH);
    /// Nothing happens outside.
    void SetTerrainHeight(std::int32_t x, std::int32_t z, float fHeight);
    /// Between the points around it. Outside it is 0, and the log says so once.
    float InterpolTerrainHeight(float x, float z) const;
    void Transfer(StreamWrapper& stream);
};

/// Where nobody can walk, in cells of half a unit.
struct TerrainBlockRecord {
    static constexpr std::int32_t kMorePoints = 0;
    std::int32_t m_nW = 0, m_nH = 0;     // units along x and z
    std::vector<std::uint8_t> m_bBlock;  // of the cells, in rows along x

    /// All of it free.
    void SetSize(std::int32_t nW, std::int32_t nH);
    /// Outside everything is blocked.
    bool GetTerrainBlock(std::int32_t x, std::int32_t z) const {
        return x < 0 || z < 0 || x >= 2 * m_nW || z >= 2 * m_nH ||
               m_bBlock[static_cast<std::size_t>(z) * static_cast<std::size_t>(2 * m_nW) +
                        static_cast<std::size_t>(x)] != 0;
    }
    /// Nothing happens outside.
    void SetTerrainBlock(std::int32_t x, std::int32_t z, std::uint8_t isBlocked);
    void Transfer(StreamWrapper& stream);
};

using DirectionLightData = SceneBlock<eDBType::eDB_Lights, DirectionLightRecord>;
using PointLightData = SceneBlock<eDBType::eDB_Lights, PointLightRecord>;
using ShadowData = SceneBlock<eDBType::eDB_Shadow, ShadowRecord>;
using CamBlendSkyBoxData = SceneBlock<eDBType::eDB_CameraData, CameraRecord>;
using EntityInfoListData = SceneBlock<eDBType::eDB_EntityList, EntityListRecord>;
using RenderSettingData = SceneBlock<eDBType::eDB_RenderSetting, RenderSettingRecord>;
using TerrainHeightData = SceneBlock<eDBType::eDB_Heights, TerrainHeightRecord>;
using TerrainBlockData = SceneBlock<eDBType::eDB_Block, TerrainBlockRecord>;
using MapPointData = SceneBlock<eDBType::eDB_MapPoint, MapPointRecord>;

/// The configuration of a hand-made scene, as its bundle has it. The packer writes it; what a file lacks
/// keeps its defaults.
class SceneCfg : public DataBlockFile {
public:
    SceneCfg();

    DirectionLightData& GetDirLightData() const;
    ShadowData& GetShadowData() const;
    CamBlendSkyBoxData& GetCamBlendSkyBoxData() const;
    EntityInfoListData& GetEntityInfoListModel() const;
    RenderSettingData& GetRenderSettingBoxData() const;
    MapPointData& GetMapPointDataBlock() const;
    /// Where one can walk: none unless somebody has created these blocks, as the file of a navigation mesh
    /// needs them.
    TerrainHeightData* GetTerrainHeightData() const;
    TerrainBlockData* GetBlockData() const;

    /// Whoever reads such files registers their eight blocks first.
    static void RegisterBlocks();
    static void UnregisterBlocks();
};

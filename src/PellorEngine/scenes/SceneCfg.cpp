/*
 * Moves the blocks of a scene's configuration between memory and a stream. A Transfer serves both
 * directions, so the order of its fields is the file format, and reading and writing can't drift
 * apart. Sizes that come from a file are checked before memory is taken for them, and a record
 * that fails the check is left empty. SceneCfg ties the records to their block types: its
 * constructor asks for those that a scene can't do without, and the getters look them up by type.
 */
#include "PellorEngine/scenes/SceneCfg.h"

#include <limits>

#include "PellorEngine/MathEx.h"
#include "Utilites/DebugCustom.h"

namespace {

/// False, and the stream fails, for sizes that the rest of the file can't hold.
bool CheckSize(StreamWrapper& stream, std::int32_t width, std::int32_t height, std::size_t bytesEach) {
    // Dividing what is left avoids a further product that could overflow. With 100 bytes left and
    // 2 for each point, 10 by 5 passes and 10 by 6 fails. Without this, a damaged size could
    // demand gigabytes in the resize that follows.
    if (width < 0 || height < 0 || std::size_t(width) * std::size_t(height) > stream.Left() / bytesEach) {
        stream.Fail();
        return false;
    }
    return true;
}

}  // namespace

void EntityListRecord::Transfer(StreamWrapper& stream) {
    stream(m_ListAllEntityBaseInfo);
    if (!stream.IsReading()) return;
    // Emptied first, so that reading a second time doesn't pile the figures up.
    m_ListAllBoneEntityBaseInfo.clear();
    // The condition also does the sorting: it copies a figure to its own list just before erase_if
    // drops it from this one. The others keep their order.
    std::erase_if(m_ListAllEntityBaseInfo, [this](const EntityBaseInfo& info) {
        if (info.m_eResType == ResType::eRT_Bone) m_ListAllBoneEntityBaseInfo.push_back(info);
        return info.m_eResType == ResType::eRT_Bone;
    });
}

void TerrainHeightRecord::SetSize(std::int32_t nW, std::int32_t nH) {
    m_nW = nW;
    m_nH = nH;
    m_fHeight.assign(std::size_t(nW) * std::size_t(nH), 0);
}

void TerrainHeightRecord::SetTerrainHeight(std::int32_t x, std::int32_t z, float fHeight) {
    if (x >= 0 && z >= 0 && x < m_nW && z < m_nH)
        m_fHeight[static_cast<std::size_t>(z) * static_cast<std::size_t>(m_nW) +
                  static_cast<std::size_t>(x)] = fHeight;
}

float TerrainHeightRecord::InterpolTerrainHeight(float x, float z) const {
    // What is no number lies outside, too. Beyond the last row there is nothing to go on to.
    const bool isInside =
        x >= 0 && z >= 0 && x <= static_cast<float>(m_nW - 1) && z < static_cast<float>(m_nH - 1);
    if (!isInside) {
        static const float* s_told = nullptr;  // whose log line is written
        // Remembers the heights that were last complained about. Repeated misses on the same
        // ground stay silent, while a miss on another ground is logged and takes its place.
        if (std::exchange(s_told, m_fHeight.data()) != m_fHeight.data())
            DebugCustom::LogWarning("InterpolTerrainHeight not find point");
        return 0;
    }
    // On the last column `beside` is 0, so the corners to the right repeat those to the left and
    // nothing is read from the next row. With 5 points in a row, x = 2.5 and z = 1.2 give at = 7
    // and the corners 7, 12, 8 and 13; x = 4 gives 9, 14, 9 and 14.
    const std::size_t width = static_cast<std::size_t>(m_nW),
                      beside = static_cast<std::size_t>(x) + 1 < width ? 1 : 0,
                      at = static_cast<std::size_t>(z) * width + static_cast<std::size_t>(x);
    const float corners[] = {m_fHeight[at], m_fHeight[at + width], m_fHeight[at + beside],
                             m_fHeight[at + width + beside]};
    return MathEx::GetGroundHeight(x, z, corners);
}

void TerrainHeightRecord::Transfer(StreamWrapper& stream) {
    stream(m_nW, m_nH);
    // Each height takes two bytes in the file, though it is a float in memory.
    if (stream.IsReading() && !CheckSize(stream, m_nW, m_nH, sizeof(std::uint16_t))) {
        *this = {};
        return;
    }
    m_fHeight.resize(std::size_t(m_nW) * std::size_t(m_nH));
    for (float& height : m_fHeight) {
        // A height that was read is a little less than its hundredths; written again, it must not sink.
        auto stored = static_cast<std::uint16_t>(glm::clamp(height * 100 + 0.01f, 0.0f, 65535.0f));
        // Writes the number, or replaces it by the one from the file. The next line then applies
        // to both, so after writing, memory holds what the file holds: 12.349 is stored as 1234
        // and becomes 12.34.
        stream(stored);
        height = static_cast<float>(stored) * 0.01f;
    }
}

void TerrainBlockRecord::SetSize(std::int32_t nW, std::int32_t nH) {
    m_nW = nW;
    m_nH = nH;
    // A unit has two cells along each axis, so 3 by 2 units take 24 cells in rows of 6.
    m_bBlock.assign(std::size_t(nW) * std::size_t(nH) * 4, 0);
}

void TerrainBlockRecord::SetTerrainBlock(std::int32_t x, std::int32_t z, std::uint8_t isBlocked) {
    if (x >= 0 && z >= 0 && x < 2 * m_nW && z < 2 * m_nH)
        m_bBlock[static_cast<std::size_t>(z) * static_cast<std::size_t>(2 * m_nW) +
                 static_cast<std::size_t>(x)] = isBlocked;
}

// Four cells share a byte, in its bits 1 to 4.
void TerrainBlockRecord::Transfer(StreamWrapper& stream) {
    stream(m_nW, m_nH);
    // One byte for each unit, as its four cells share it.
    if (stream.IsReading() && !CheckSize(stream, m_nW, m_nH, 1)) {
        *this = {};
        return;
    }
    m_bBlock.resize(std::size_t(m_nW) * std::size_t(m_nH) * 4);
    // The four are neighbours in the array, not the square of one unit. With 3 units in a row, the
    // second byte holds the last two cells of the first row and the first two of the second.
    for (std::size_t i = 0; i < m_bBlock.size(); i += 4) {
        std::uint8_t packed = 0;
        // Cells 1, 0, 1, 1 give 2 + 8 + 16 = 26. The loop after the transfer takes 26 apart again,
        // and turns any other value than 0 into 1, also when writing.
        for (std::size_t bit = 0; bit < 4; ++bit)
            packed = static_cast<std::uint8_t>(packed | (m_bBlock[i + bit] ? 2 << bit : 0));
        stream(packed);
        for (std::size_t bit = 0; bit < 4; ++bit) m_bBlock[i + bit] = (packed >> (bit + 1)) & 1;
    }
}

SceneCfg::SceneCfg() : DataBlockFile(std::numeric_limits<std::int32_t>::max()) {
    // The getters that return references dereference these six without a test, so a block that
    // gets such a getter has to be added here.
    NeedDataBlock<CamBlendSkyBoxData>(eDBType::eDB_CameraData);
    NeedDataBlock<ShadowData>(eDBType::eDB_Shadow);
    NeedDataBlock<DirectionLightData>(eDBType::eDB_Lights);
    NeedDataBlock<EntityInfoListData>(eDBType::eDB_EntityList);
    NeedDataBlock<RenderSettingData>(eDBType::eDB_RenderSetting);
    NeedDataBlock<MapPointData>(eDBType::eDB_MapPoint);
}

void SceneCfg::RegisterBlocks() {
    auto* blocks = DataBlockFactoryManager::GetInstance();
    blocks->RegEntityFactory<DirectionLightData>(eDBType::eDB_Lights);
    blocks->RegEntityFactory<ShadowData>(eDBType::eDB_Shadow);
    blocks->RegEntityFactory<CamBlendSkyBoxData>(eDBType::eDB_CameraData);
    blocks->RegEntityFactory<EntityInfoListData>(eDBType::eDB_EntityList);
    blocks->RegEntityFactory<RenderSettingData>(eDBType::eDB_RenderSetting);
    blocks->RegEntityFactory<TerrainBlockData>(eDBType::eDB_Block);
    blocks->RegEntityFactory<TerrainHeightData>(eDBType::eDB_Heights);
    blocks->RegEntityFactory<MapPointData>(eDBType::eDB_MapPoint);
}
void SceneCfg::UnregisterBlocks() {
    // A type that is added to RegisterBlocks belongs in this list as well.
    for (const eDBType type : {eDBType::eDB_Lights, eDBType::eDB_Shadow, eDBType::eDB_CameraData,
                               eDBType::eDB_EntityList, eDBType::eDB_RenderSetting, eDBType::eDB_Block,
                               eDBType::eDB_Heights, eDBType::eDB_MapPoint, eDBType::eDB_AutoScene})
        DataBlockFactoryManager::GetInstance()->UnRegEntityFactory(type);
}

DirectionLightData& SceneCfg::GetDirLightData() const {
    return *GetDataBlock<DirectionLightData>(eDBType::eDB_Lights);
}
ShadowData& SceneCfg::GetShadowData() const {
    return *GetDataBlock<ShadowData>(eDBType::eDB_Shadow);
}
CamBlendSkyBoxData& SceneCfg::GetCamBlendSkyBoxData() const {
    return *GetDataBlock<CamBlendSkyBoxData>(eDBType::eDB_CameraData);
}
EntityInfoListData& SceneCfg::GetEntityInfoListModel() const {
    return *GetDataBlock<EntityInfoListData>(eDBType::eDB_EntityList);
}
RenderSettingData& SceneCfg::GetRenderSettingBoxData() const {
    return *GetDataBlock<RenderSettingData>(eDBType::eDB_RenderSetting);
}
MapPointData& SceneCfg::GetMapPointDataBlock() const {
    return *GetDataBlock<MapPointData>(eDBType::eDB_MapPoint);
}
// Null until CreateDataBlock has made the block, as Scene::MakeGround does before it reads; the
// same holds for GetBlockData.
TerrainHeightData* SceneCfg::GetTerrainHeightData() const {
    return GetDataBlock<TerrainHeightData>(eDBType::eDB_Heights);
}
TerrainBlockData* SceneCfg::GetBlockData() const {
    return GetDataBlock<TerrainBlockData>(eDBType::eDB_Block);
}

/*
 * Checks the binary records of scene files by writing them and reading them back. A record has one
 * Transfer for both directions: with an empty StreamWrapper it writes, with one made from bytes it
 * reads. The exact lengths matter, as a field of another size would shift whatever follows it.
 * Blocks for walking and heights can be created in a SceneCfg once RegisterBlocks has been called.
 */
#include "PellorEngine/scenes/SceneCfg.h"

#include <gtest/gtest.h>

#include "PellorEngine/scenes/TerrainTypeData.h"
#include "platform/Log.h"

namespace {

TEST(SceneCfg, KeepsWhatStandsInAScene) {
    SceneCfg written;
    written.GetDirLightData().m_fIntensity = 0.8f;
    written.GetCamBlendSkyBoxData().m_fFar = 90;
    written.GetRenderSettingBoxData().m_fogMode = 1;
    EntityBaseInfo gate;
    gate.m_vPos = {24, 0, 6};
    gate.m_nResID = 11021;
    written.GetEntityInfoListModel().m_ListAllEntityBaseInfo.push_back(gate);
    // Both entities go into the one list, but reading sorts the second into the list of bones by
    // its type.
    gate.m_eResType = ResType::eRT_Bone;  // somebody who stands there
    written.GetEntityInfoListModel().m_ListAllEntityBaseInfo.push_back(gate);
    const Bytes file = written.WriteFile();
    SceneCfg read;
    ASSERT_TRUE(read.Initialize(file));
    EXPECT_EQ(read.GetDirLightData().m_fIntensity, 0.8f);
    EXPECT_EQ(read.GetCamBlendSkyBoxData().m_fFar, 90);
    EXPECT_EQ(read.GetRenderSettingBoxData().m_fogMode, 1);
    const auto& things = read.GetEntityInfoListModel().m_ListAllEntityBaseInfo;
    ASSERT_EQ(things.size(), 1u);
    EXPECT_EQ(things[0].m_vPos, Vec3(24, 0, 6));
    EXPECT_EQ(things[0].m_nResID, 11021u);
    EXPECT_EQ(read.GetEntityInfoListModel().m_ListAllBoneEntityBaseInfo.size(), 1u);

    EXPECT_FALSE(read.Initialize(Bytes{1, 2, 3}));

    // Where one can walk is in a file of its own.
    EXPECT_EQ(SceneCfg().WriteFile().size(), 386u);
    EXPECT_FALSE(SceneCfg().GetBlockData() || SceneCfg().GetTerrainHeightData());
    // This is static and so holds for later scenes too, until UnregisterBlocks takes it back.
    SceneCfg::RegisterBlocks();
    SceneCfg grid;
    grid.CreateDataBlock(eDBType::eDB_Heights, 2, 1);
    grid.CreateDataBlock(eDBType::eDB_Block, 2, 1);
    // Heights belong to corners, so 2 by 1 squares have 3 * 2 of them.
    EXPECT_EQ(grid.GetTerrainHeightData()->m_fHeight.size(), 6u);
    // Each square has 2 x 2 cells, so (3, 1) is the last one; beyond the grid everything asked for
    // is blocked.
    EXPECT_FALSE(grid.GetBlockData()->GetTerrainBlock(3, 1));
    EXPECT_TRUE(grid.GetBlockData()->GetTerrainBlock(4, 1));
    EXPECT_TRUE(read.Initialize(grid.WriteFile()));
    SceneCfg::UnregisterBlocks();
}

// The bytes that a record with its default values takes.
template <typename Record>
std::size_t SizeOf() {
    StreamWrapper stream;
    Record().Transfer(stream);
    return stream.Written().size();
}
TEST(SceneCfg, BlocksAreAsLongAsFilesHaveThem) {
    EXPECT_EQ(SizeOf<DirectionLightRecord>(), 52u);
    EXPECT_EQ(SizeOf<ShadowRecord>(), 18u);
    EXPECT_EQ(SizeOf<CameraRecord>(), 125u);
    EXPECT_EQ(SizeOf<RenderSettingRecord>(), 59u);
    EXPECT_EQ(SizeOf<EntityBaseInfo>(), 88u);
    EXPECT_EQ(SizeOf<MapPointRecord::MapPoint>(), 13u);
}

TEST(SceneCfg, FourCellsShareAByteInItsBits1To4) {
    // The first cell goes to bit 1 and the fourth to bit 4, 2 + 16 = 0b10010, while bit 0 stays
    // clear. The two sizes take the other 8 of the 9 bytes.
    TerrainBlockRecord blocks{.m_nW = 1, .m_nH = 1, .m_bBlock = {1, 0, 0, 1}};
    StreamWrapper stream;
    blocks.Transfer(stream);
    ASSERT_EQ(stream.Written().size(), 9u);
    EXPECT_EQ(stream.Written().back(), 0b10010);
    StreamWrapper back(stream.Written());
    TerrainBlockRecord read;
    read.Transfer(back);
    EXPECT_TRUE(read.GetTerrainBlock(0, 0));
    EXPECT_FALSE(read.GetTerrainBlock(1, 0));
    EXPECT_TRUE(read.GetTerrainBlock(1, 1));
    // Outside the 2 x 2 cells, so blocked.
    EXPECT_TRUE(read.GetTerrainBlock(2, 0));

    // Heights are hundredths; a size that the file can't hold is refused.
    TerrainHeightRecord heights{.m_nW = 2, .m_nH = 1, .m_fHeight = {0.5f, 12.34f}};
    StreamWrapper high;
    heights.Transfer(high);
    // 8 bytes for the sizes and 2 for each height; 12.34 is stored as 1234.
    EXPECT_EQ(high.Written().size(), 12u);
    Bytes huge = high.Written();
    // One size becomes far too large for the 12 bytes. It has to be refused before memory is set
    // aside for it, and the old heights don't remain.
    huge[3] = 0x7f;
    StreamWrapper damaged(huge);
    heights.Transfer(damaged);
    EXPECT_FALSE(damaged.Ok());
    EXPECT_TRUE(heights.m_fHeight.empty());
}

TEST(SceneCfg, BeyondAMapTheGroundIsOfNoKind) {
    TerrainTypeData ground{MapGrid<eTerrainType>::Filled(3, 2, eTerrainType::eTT_Grass)};
    ground.types(2, 1) = eTerrainType::eTT_Water;
    EXPECT_EQ(ground.GetTerrainType(0, 1), eTerrainType::eTT_Grass);
    EXPECT_EQ(ground.GetTerrainType(2, 1), eTerrainType::eTT_Water);
    // Each of these is one step outside the 3 x 2 grid.
    for (const glm::ivec2& at : {glm::ivec2(-1, 0), glm::ivec2(3, 0), glm::ivec2(1, 2)})
        EXPECT_EQ(ground.GetTerrainType(at.x, at.y), eTerrainType::eTT_None);
}

TEST(SceneCfg, HeightsDontSinkHoweverOftenTheyAreWritten) {
    // The first height loses its third digit once and must then stay at 1.23. Hundredths are
    // mostly inexact as floats, so plain cutting could take off another one in each round. 655.35
    // is 65535 hundredths, the most that two bytes hold.
    TerrainHeightRecord heights{.m_nW = 3, .m_nH = 1, .m_fHeight = {1.239f, 0.05f, 655.35f}};
    for (int i = 0; i < 3; ++i) {
        StreamWrapper written;
        heights.Transfer(written);
        StreamWrapper read(written.Written());
        heights.Transfer(read);
    }
    EXPECT_FLOAT_EQ(heights.m_fHeight.at(0), 1.23f);
    EXPECT_FLOAT_EQ(heights.m_fHeight.at(1), 0.05f);
    EXPECT_FLOAT_EQ(heights.m_fHeight.at(2), 655.35f);
}

}  // namespace

/*
 * Loads a scene table from text, saves it and loads the file again. The same checks run on both
 * tables, so a value that is lost or changed in saving shows up. One row has its columns filled,
 * some with faulty parts; the other is mostly empty.
 */
#include "PellorEngine/SceneInfo.h"

#include <gtest/gtest.h>

#include "platform/Log.h"
#include "support/TableText.h"

TEST(SceneInfo, ReadsScenesAndSavesThemAlike) {
    LogCapture log;
    SceneInfo scenes;
    const std::string text =
        TableText(30,
                  "404,City,FALSE,256x256x64,1,2,-1,0.5|1|0|0,3,4,5,7|x|9,101|$102|abc|$,32,1.5,0.4,45,1,2,3,"
                  "4,ani,10,open,"
                  "1,2.5,TRUE,cfg,77,2D\n"
                  "405,Cave,TRUE,256x256,,,,1|0|0,,,,,,,,,,,,,,,,,,,,,,eAutoGenMapType_None");
    ASSERT_TRUE(scenes.Load(AsBytes(text), "Scene"));
    // Both errors come from the cave: its size lacks the third number and its colour the fourth.
    // They are counted before the second load can add more.
    EXPECT_EQ(log.Count(LogLevel::Error, "map size invalid"), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "map GammaCorrection invalid"), 1);

    const std::string file = BUILD_DIR "/scene_test.csv";
    ASSERT_TRUE(scenes.Save(file, true));
    SceneInfo again;
    ASSERT_TRUE(again.Load(file));
    for (const SceneInfo* table : {&scenes, &again}) {
        const SceneData* city = table->GetSceneData(404);
        ASSERT_NE(city, nullptr);
        EXPECT_EQ(city->iSize_W + city->iSize_D + city->iSize_H, 576);
        EXPECT_EQ(city->iSkyBoxMaterialResID, -1);
        // In the text the alpha comes first.
        EXPECT_EQ(city->vGammaCorrection, (Color{1, 0, 0, 0.5f}));
        // The x is no number and is left out.
        EXPECT_EQ(city->listSounds, (std::vector<std::uint32_t>{7, 9}));
        // A $ marks what goes into listRessDyn as well. One without a number counts as 0 there,
        // but isn't in this list.
        EXPECT_EQ(city->listRess, (std::vector<std::uint32_t>{101, 102}));
        EXPECT_EQ(city->listRessDyn, (std::set<std::uint32_t>{0, 102}));
        EXPECT_EQ(city->maxClimb, 0.4f);
        EXPECT_EQ(city->iNavMeshDataResID, 77);
        EXPECT_TRUE(city->m_bTSR);
        EXPECT_TRUE(SceneInfo::Is2DMap(*city));

        const SceneData* cave = table->GetSceneData(405);
        EXPECT_TRUE(cave->m_bAutoGenerateMap);
        EXPECT_EQ(cave->iSize_W, 0);
        // The text eAutoGenMapType_None is read as 3D.
        EXPECT_EQ(cave->m_AutoGenMapType, eScene_AutoGenMapType::eAutoGenMapType_3D);
    }
}

/*
 * Checks how map kinds are edited in the XML of a scene and how a project lists and saves them.
 * The first tests give SaveAutoSceneCfg a text and compare the whole result, so that a change
 * elsewhere in the text shows as well. The others work on a copy of the project's files: one
 * MapGenerateCfg saves, and a second one made for the same folder shows what has reached the disk.
 * Init has to run before the resources and kinds can be found.
 */
#include "PellorEngine/MapGenerateCfg.h"

#include <gtest/gtest.h>

#include <filesystem>

#include "platform/Log.h"
#include "platform/io/Files.h"
#include "platform/scene3d/Stage.h"
#include "support/TemporaryFolder.h"

namespace {

// The comment, the line break between attributes and the two equal child names would show a save
// that writes the element anew instead of changing it in place.
constexpr std::string_view kScene = R"(<object name="root">
  <AutoSceneMapInfos>
    <!-- a grove -->
    <m_AutoGenMapInfo name="bamboo" m_iWidth="48"
        trodden="fff6d8">
      <undergrowth color="8d9f62"/><undergrowth color="7d9056"/>
    </m_AutoGenMapInfo>
  </AutoSceneMapInfos>
</object>)";

// The scene with the first occurrence of one text replaced. It has to occur, since replace throws
// when find returns npos.
std::string With(std::string_view from, std::string_view to) {
    std::string text(kScene);
    return text.replace(text.find(from), from.size(), to);
}

TEST(MapGenerateCfg, ChangesOneKindAndLeavesTheRest) {
    const MapSetting wider[] = {{"m_iWidth", "60"}};
    EXPECT_EQ(SaveAutoSceneCfg(kScene, "bamboo", wider), With("\"48\"", "\"60\""));
    // A new attribute goes behind the last one that is there.
    const MapSetting thicker[] = {{"m_fFogDensity", "0.5"}};  // it isn't there yet
    EXPECT_EQ(SaveAutoSceneCfg(kScene, "bamboo", thicker),
              With("\"fff6d8\"", "\"fff6d8\" m_fFogDensity=\"0.5\""));
    // Another name leaves bamboo alone and puts a changed copy behind it, with the children and
    // the line breaks of the first.
    const MapSetting other[] = {{"name", "grove"}, {"m_iWidth", "30"}};
    EXPECT_EQ(SaveAutoSceneCfg(kScene, "bamboo", other), With("</m_AutoGenMapInfo>", R"(</m_AutoGenMapInfo>
    <m_AutoGenMapInfo name="grove" m_iWidth="30"
        trodden="fff6d8">
      <undergrowth color="8d9f62"/><undergrowth color="7d9056"/>
    </m_AutoGenMapInfo>)"));
}

// An unknown setting, a width that is no number, a value that XML can't hold and a kind that
// doesn't exist each give no text and one error, four in all.
TEST(MapGenerateCfg, RefusesWhatNoMapCanRead) {
    const LogCapture log;
    const MapSetting unknown[] = {{"width", "60"}}, wrong[] = {{"m_iWidth", "wide"}},
                     open[] = {{"trodden", "\"<"}};
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "bamboo", unknown));
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "bamboo", wrong));
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "bamboo", open));
    // Even without settings to change, the kind has to exist.
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "swamp", {}));
    EXPECT_EQ(log.Count(LogLevel::Error), 4);
}

/// A project with the game's kinds and scenes, and a few resources.
class MapProjectTest : public testing::Test {
protected:
    // The tests save into the project, so they get copies in a temporary folder. A file that can't
    // be read is written empty.
    MapProjectTest() {
        for (const std::string file : {"start/root.xml", "tables/Scene.csv"}) {
            std::filesystem::create_directories(std::filesystem::path(m_folder + "/" + file).parent_path());
            WriteFile(m_folder + "/" + file, ReadFile(PROJECT_DIR "/content/" + file).value_or(Bytes()));
        }
    }
    static ResInfo Resource(std::uint32_t id, std::string name, ResType type) {
        ResInfo info;
        info.nResID = id;
        info.strName = std::move(name);
        info.iType = type;
        return info;
    }
    // Each call starts afresh from the folder, so nothing is carried over in memory from an
    // earlier one.
    MapGenerateCfg Project() const {
        return {
            m_folder,
            {Resource(1112, "mdl_pine", ResType::eRT_Model), Resource(112, "mdl_rock", ResType::eRT_Model),
             Resource(7, "ltm_layer_bamboo", ResType::eRT_LightMap),
             Resource(8, "ltm_qingshi", ResType::eRT_LightMap)}};
    }

    // Must be declared before m_folder, which is initialised from its path.
    const TemporaryFolder m_temporary;
    const std::string m_folder = m_temporary.Path();
};

TEST_F(MapProjectTest, ListsWhatMapsAreMadeOf) {
    MapGenerateCfg cfg = Project();
    // The resource was handed in already, but before Init it has no index.
    EXPECT_EQ(cfg.GetResIndex(112), -1);
    ASSERT_TRUE(cfg.Init());
    EXPECT_EQ(cfg.GetResIndex(112), 1);
    // The digits 12 end both 112 and 1112, but are no id of their own.
    EXPECT_EQ(cfg.GetResIndex(12), -1);
    // Of the two light maps only the one with layer in its name counts; number 8 isn't found by
    // its id either.
    EXPECT_EQ(cfg.GetAllLayerTextureName(), std::vector<std::string>{"ltm_layer_bamboo"});
    EXPECT_EQ(cfg.GetResInfo(7), cfg.GetResInfo("ltm_layer_bamboo"));
    EXPECT_FALSE(cfg.GetResInfo(8));
    EXPECT_TRUE(cfg.GetAutoGenMapInfo("bamboo"));
    EXPECT_EQ(std::count(cfg.GetScenesID().begin(), cfg.GetScenesID().end(), "411"), 1);
    // Scene 404 is in the table, as GetSceneInfo shows below, but not in this list.
    EXPECT_EQ(std::count(cfg.GetScenesID().begin(), cfg.GetScenesID().end(), "404"), 0);
}

TEST_F(MapProjectTest, AKindTakesLightOverAndASceneIsMadeOfIt) {
    MapGenerateCfg cfg = Project();
    ASSERT_TRUE(cfg.Init());
    Lighting light;
    // Down and forward in equal parts, which is the pitch of 45 degrees expected below.
    light.rays = {0, -1, 1};
    light.light = {0.5f, 0.25f, 0.5f, 1};
    light.fog = Lighting::Fog::Linear;
    light.fogEnd = 77;
    // Takes bamboo as the model for a new kind named grove, so the width stays equal while light
    // and fog differ.
    ASSERT_TRUE(cfg.SaveRenderSetting("bamboo", "grove", light));
    ASSERT_TRUE(cfg.SaveSceneInfo(412, "grove"));
    // A kind that doesn't exist is refused, and the scene keeps grove, as the second project
    // shows.
    EXPECT_FALSE(cfg.SaveSceneInfo(412, "nowhere"));

    MapGenerateCfg again = Project();
    ASSERT_TRUE(again.Init());
    const AutoGenMapInfo *grove = again.GetAutoGenMapInfo("grove"),
                         *bamboo = again.GetAutoGenMapInfo("bamboo");
    ASSERT_TRUE(grove && bamboo);
    EXPECT_EQ(grove->m_autoSceneCfgInfo.m_iWidth, bamboo->m_autoSceneCfgInfo.m_iWidth);
    EXPECT_EQ(grove->m_RenderInfo.m_fFogEndDistance, 77);
    EXPECT_NE(bamboo->m_RenderInfo.m_fFogEndDistance, 77);
    ASSERT_EQ(grove->m_lightData.size(), 1u);
    // The intensity is the greatest channel of the light, 0.5.
    EXPECT_NEAR(grove->m_lightData[0].lightData.m_fIntensity, 0.5f, 1e-3f);
    EXPECT_NEAR(grove->m_lightData[0].lightData.angles.x, 45, 0.01f);
    EXPECT_EQ(again.GetSceneInfo(412)->m_strAutoSceneCfgName, "grove");
    EXPECT_EQ(again.GetSceneInfo(411)->m_strAutoSceneCfgName, "bamboo");
    EXPECT_EQ(again.GetSceneInfo(404)->strSize, "52x52x32");
}

}  // namespace

#include "PellorEngine/MapGenerateCfg.h"

#include <gtest/gtest.h>

#include "platform/Log.h"

namespace {

constexpr std::string_view kScene = R"(<object name="root">
  <AutoSceneMapInfos>
    <!-- a grove -->
    <m_AutoGenMapInfo name="bamboo" m_iWidth="48"
        trodden="fff6d8">
      <undergrowth color="8d9f62"/><undergrowth color="7d9056"/>
    </m_AutoGenMapInfo>
  </AutoSceneMapInfos>
</object>)";

std::string With(std::string_view from, std::string_view to) {
    std::string text(kScene);
    return text.replace(text.find(from), from.size(), to);
}

TEST(MapGenerateCfg, ChangesOneKindAndLeavesTheRest) {
    const MapSetting wider[] = {{"m_iWidth", "60"}};
    EXPECT_EQ(SaveAutoSceneCfg(kScene, "bamboo", wider), With("\"48\"", "\"60\""));
    const MapSetting thicker[] = {{"m_fFogDensity", "0.5"}};  // it isn't there yet
    EXPECT_EQ(SaveAutoSceneCfg(kScene, "bamboo", thicker),
              With("\"fff6d8\"", "\"fff6d8\" m_fFogDensity=\"0.5\""));
    const MapSetting other[] = {{"name", "grove"}, {"m_iWidth", "30"}};
    EXPECT_EQ(SaveAutoSceneCfg(kScene, "bamboo", other), With("</m_AutoGenMapInfo>", R"(</m_AutoGenMapInfo>
    <m_AutoGenMapInfo name="grove" m_iWidth="30"
        trodden="fff6d8">
      <undergrowth color="8d9f62"/><undergrowth color="7d9056"/>
    </m_AutoGenMapInfo>)"));
}

TEST(MapGenerateCfg, RefusesWhatNoMapCanRead) {
    const LogCapture log;
    const MapSetting unknown[] = {{"width", "60"}}, wrong[] = {{"m_iWidth", "wide"}},
                     open[] = {{"trodden", "\"<"}};
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "bamboo", unknown));
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "bamboo", wrong));
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "bamboo", open));
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "swamp", {}));
    EXPECT_EQ(log.Count(LogLevel::Error), 4);
}

}  // namespace

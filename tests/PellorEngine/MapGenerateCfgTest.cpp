#include "PellorEngine/MapGenerateCfg.h"

#include <gtest/gtest.h>

#include "platform/Log.h"

namespace {

constexpr std::string_view kScene = R"(<object name="root">
  <AutoSceneMapInfos>
    <!-- a grove -->
    <m_AutoGenMapInfo name="bamboo" m_iWidth="48"
        sun="fff6d8">
      <groundColors value="8d9f62"/><groundColors value="7d9056"/>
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
    const MapSetting darker[] = {{"sunStrength", "0.5"}};  // it isn't the sun's colour
    EXPECT_EQ(SaveAutoSceneCfg(kScene, "bamboo", darker),
              With("\"fff6d8\"", "\"fff6d8\" sunStrength=\"0.5\""));
    const MapSetting other[] = {{"name", "grove"}, {"m_iWidth", "30"}};
    EXPECT_EQ(SaveAutoSceneCfg(kScene, "bamboo", other), With("</m_AutoGenMapInfo>", R"(</m_AutoGenMapInfo>
    <m_AutoGenMapInfo name="grove" m_iWidth="30"
        sun="fff6d8">
      <groundColors value="8d9f62"/><groundColors value="7d9056"/>
    </m_AutoGenMapInfo>)"));
}

TEST(MapGenerateCfg, RefusesWhatNoMapCanRead) {
    const LogCapture log;
    const MapSetting unknown[] = {{"width", "60"}}, wrong[] = {{"m_iWidth", "wide"}},
                     open[] = {{"sun", "\"<"}};
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "bamboo", unknown));
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "bamboo", wrong));
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "bamboo", open));
    EXPECT_FALSE(SaveAutoSceneCfg(kScene, "swamp", {}));
    EXPECT_EQ(log.Count(LogLevel::Error), 4);
}

}  // namespace

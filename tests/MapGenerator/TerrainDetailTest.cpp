/*
 * Checks that changes to a terrain around buildings can be taken back, and that weather calls
 * reach the game. Both classes are shared instances, so a test sets its own state first or clears
 * it at the end. Planting again with the same id moves a building's grass, and Remove or Recover
 * undoes it.
 */
#include "MapGenerator/TerrainDetail.h"

#include <gtest/gtest.h>

#include "MapGenerator/WeatherInstance.h"

namespace {

TerrainSurface Meadow() {
    const auto ground = MapGrid<float>::Filled(40, 40, 1), path = MapGrid<float>::Filled(40, 40, 0);
    return {{20, 20}, {MapGrid<std::int32_t>::Filled(20, 20)}, {ground, path}};
}

}  // namespace

TEST(TerrainDetail, GrassGrowsAroundBuildingsUntilTheyAreGone) {
    TerrainDetail& detail = TerrainDetail::GetInstance();
    detail.InitTerrain(Meadow());
    const auto& grass = detail.Terrain().grass[0];
    detail.PlantGrass(1, {4, 4}, {6, 6}, 2, 0);
    EXPECT_EQ(grass(5, 5), 0);
    // The building spans 4 to 6 and its grass 2 units more, so 8 has grass and 9 none.
    EXPECT_EQ(grass(8, 5), 1);
    EXPECT_EQ(grass(9, 5), 0);
    detail.PlantGrass(2, {9, 4}, {11, 6}, 2, 0);
    EXPECT_EQ(grass(8, 5), 1);
    detail.PlantGrass(1, {0, 15}, {30, 30}, 2, 0);  // moved, and partly beyond the terrain
    // The second building planted this place too, so the grass stays until that one is removed.
    EXPECT_EQ(grass(8, 5), 1);
    EXPECT_EQ(grass(3, 5), 0);
    EXPECT_EQ(grass(19, 13), 1);
    detail.Remove(2);
    EXPECT_EQ(grass(8, 5), 0);
    detail.Recover();
    EXPECT_EQ(grass, Meadow().grass[0]);
}

TEST(TerrainDetail, WallsStandOnPaintedGround) {
    TerrainDetail& detail = TerrainDetail::GetInstance();
    detail.InitTerrain(Meadow());
    detail.PaintTerrain(1, {5, 5}, {10, 10}, 3, 0.5f, 1);
    const std::vector<MapGrid<float>>& textures = detail.Terrain().textures;
    // Textures have two samples to a unit: 9 is at 4.5, by the corner at 5, and 15 is at 7.5, the
    // middle.
    EXPECT_EQ(textures[1](9, 9), 1);  // at a corner
    EXPECT_EQ(textures[0](9, 9), 0);
    EXPECT_EQ(textures[1](15, 15), 0);  // inside
    for (int x = 0; x < 40; ++x)
        for (int z = 0; z < 40; ++z) EXPECT_NEAR(textures[0](x, z) + textures[1](x, z), 1, 1e-5);
    detail.Recover();
    EXPECT_EQ(textures, Meadow().textures);
}

TEST(WeatherInstance, HearsTheGameOnceThereIsWeather) {
    WeatherInstance& weather = WeatherInstance::GetInstance();
    float least = 1, most = 2, rain = 0;
    weather.SetRain(1, 1);
    weather.GetRainLevel(least, most);
    EXPECT_EQ(least, 1);
    EXPECT_EQ(weather.GetTime(), 12);
    weather.SetRain.callback = [&](float level, float) { rain = level; };
    weather.GetRainLevel.callback = [](float& low, float& high) { low = 0, high = 5; };
    weather.SetRain(3, 1);
    weather.GetRainLevel(least, most);
    EXPECT_EQ(rain, 3);
    EXPECT_EQ(most, 5);
    // The SetRain callback refers to rain, a local of this test, so it must not stay in the shared
    // instance.
    weather = {};
}

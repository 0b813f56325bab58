#pragma once
#include <map>

#include "MapGenerator/MapGrid.h"

/// The ground of a hand-made scene from its lower left corner on, as far as buildings change it. Cell (x, z)
/// of a grid lies at x and z.
struct TerrainSurface {
    Vec2 size{0};
    std::vector<MapGrid<std::int32_t>> grass;  // for each kind, whether it grows
    std::vector<MapGrid<float>> textures;      // how much of each texture is seen, from 0 to 1
};

/// Lets grass grow around buildings and not below them, and paints the ground along their walls. Where a
/// building was moved or taken away, everything is as it was.
class TerrainDetail {
public:
    static TerrainDetail& GetInstance();

    /// Another ground, without buildings.
    void InitTerrain(TerrainSurface terrain);
    /// As the buildings have changed it.
    const TerrainSurface& Terrain() const { return m_terrain; }

    /// Between two corners of the building's place and up to radius grass cells around it.
    void PlantGrass(std::uint64_t BuildID, Vec2 min, Vec2 max, float radius, std::size_t iLayer);
    /// With the last texture, in ragged spots of brushRadius texture cells, one every gridSize units, fExtend
    /// units outside the building.
    void PaintTerrain(std::uint64_t BuildID, Vec2 min, Vec2 max, float brushRadius, float fExtend,
                      float gridSize);
    void Remove(std::uint64_t BuildID);
    /// As it was before the first building.
    void Recover();

private:
    struct Building {
        Vec2 grassMin{0}, grassMax{0};
        float grassRadius = -1;
        std::size_t grassLayer = 0;
        std::vector<Vec2> spots;
        float spotRadius = 0;
    };
    void Plant(const Building& building, bool isBelow);
    void Paint(std::uint64_t BuildID, const Building& building);
    void Update();

    TerrainSurface m_terrain, m_backup;
    std::map<std::uint64_t, Building> m_buildings;
};

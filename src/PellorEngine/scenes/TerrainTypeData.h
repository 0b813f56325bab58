#pragma once
#include "MapGenerator/MapGrid.h"

enum class eTerrainType : std::uint8_t {
    eTT_Grass = 1,
    eTT_Dirt,
    eTT_Stone,
    eTT_Metal,
    eTT_Wood,
    eTT_Snow,
    eTT_Sand,
    eTT_Carpet,
    eTT_Water,
    eTT_Leaf,
    eTT_None,
};

/// What the ground of a map is made of, for each whole unit.
struct TerrainTypeData {
    MapGrid<eTerrainType> types;

    eTerrainType GetTerrainType(std::int32_t x, std::int32_t z) const {
        return types.Contains(x, z) ? types(x, z) : eTerrainType::eTT_None;
    }
};

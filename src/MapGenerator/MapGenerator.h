#pragma once
#include <map>

#include "MapGenerator/MeshGenerator.h"

/// Makes the maps of the wilds: caves, groves, ridges and swamps with winding ways, all of them connected.
class MapGenerator {
public:
    /// Makes a new map. The same seed makes the same map.
    void CreateMap(const AutoSceneCfgInfo& cfg, std::uint32_t seed);
    /// Makes a saved map again. One that is damaged, or that cfg doesn't make any more, is made anew from the
    /// seed; the answer is then false.
    bool RecoverMap(const AutoSceneCfgInfo& cfg, const SavedMapInfo& saved, std::uint32_t seed);
    /// Puts everything that RecoverMap needs into the record; after the things along the walls are laid out.
    void Save(SavedMapInfo& saved) const;

    /// The models of things that stand on made maps, by their resources: each is measured once.
    static inline std::map<std::int32_t, BoundInfo> AllResBounds;
    static void SetResBounds(std::int32_t iResID, const Box& bound);
    /// False for a thing that hasn't been measured.
    static bool GetResBounds(std::int32_t iResID, Box& bound);

    /// The ground plan: 0 is floor, 1 is rock.
    const MapGrid<std::int32_t>& Map() const { return m_map; }
    /// Set its layers before a map is made.
    MeshGenerator& Meshes() { return m_meshes; }
    const MeshGenerator& Meshes() const { return m_meshes; }

private:
    MapGrid<std::int32_t> m_map;
    MeshGenerator m_meshes;
};

#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "platform/Math.h"
#include "platform/scene3d/ModelData.h"

class FieldVisitor;

/// How large the model of a thing is.
struct BoundInfo {
    std::int32_t iResID = -1;
    Box Bound;
    float Size = 0;  // across
};

/// How maps of one kind are made: a grove, a swamp, a temple.
struct AutoSceneCfgInfo {
    /// Things that stand together along one long piece of wall: a large one in the middle, smaller ones
    /// beside it.
    struct BorderRes {
        std::vector<std::int32_t> ResIDs;
        // By SortBorderRes:
        std::vector<BoundInfo> ResBoundInfos;  // those that have been measured
        float MaxSize = 0;                     // the width of the widest
        std::size_t MaxBorderResIndx = 0;      // its place in ResBoundInfos
        void Fields(FieldVisitor& v);
    };

    std::int32_t m_iWidth = 50;                // cells along each side
    std::int32_t m_iBorderWidth = 4;           // cells around them that are never walked on
    float m_fSquareWidth = 4;                  // size of a cell
    float m_fRandomFillPercent = 45;           // of rock before caves form; from 35 (open) to 50 (narrow)
    std::int32_t WalkableGridExpandWidth = 2;  // cells of ground that are seen behind a wall

    std::vector<std::int32_t> m_lstResIDs;  // things that stand along the walls, one every half cell
    std::vector<std::int32_t> GroundResIDs;
    std::vector<BorderRes> BorderGroupResIDs;
    /// For each ground texture the noise, from 0 to 1, from which on it is painted. Only the third is asked.
    std::vector<float> m_lstHeightCmp;

    bool Is2DDungeon = false;  // rooms and corridors instead of a cave; the rest is about them
    std::int32_t DungeonMapCfgIndex = 0;
    std::string DungeonMapWallResName;
    glm::ivec2 MapSize{10, 10};
    std::int32_t RoomCount = 10;
    float HallwaysRate = 0.125f;

    /// Looks up how large the things of the groups are; only those stand along the walls.
    void SortBorderRes();
    void Fields(FieldVisitor& v);
};

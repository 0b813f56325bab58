/*
 * Lists the settings of a kind of map for a FieldVisitor and looks up the sizes of its border
 * things. SortBorderRes reads ResIDs and MapGenerator::AllResBounds, so both must be filled before
 * it is called.
 */
#include "MapGenerator/AutoSceneCfgInfo.h"

#include "MapGenerator/MapGenerator.h"
#include "platform/Fields.h"

void AutoSceneCfgInfo::BorderRes::Fields(FieldVisitor& v) {
    v("ResIDs", ResIDs);
}

void AutoSceneCfgInfo::SortBorderRes() {
    for (BorderRes& group : BorderGroupResIDs) {
        group.ResBoundInfos.clear();
        for (const std::int32_t id : group.ResIDs) {
            const auto known = MapGenerator::AllResBounds.find(id);
            if (known == MapGenerator::AllResBounds.end()) continue;
            if (known->second.Size > group.MaxSize) {
                group.MaxSize = known->second.Size;
                // The size before the push is the place this entry is about to get. Ids without
                // bounds are skipped, so it can differ from the place in ResIDs: with the first of
                // three unmeasured and sizes 2 and 5, it is 1, not 2. Of equals the first stays.
                group.MaxBorderResIndx = group.ResBoundInfos.size();
            }
            group.ResBoundInfos.push_back(known->second);
        }
    }
}

void AutoSceneCfgInfo::Fields(FieldVisitor& v) {
    v("m_iWidth", m_iWidth);
    v("m_iBorderWidth", m_iBorderWidth);
    v("m_fSquareWidth", m_fSquareWidth);
    v("m_fRandomFillPercent", m_fRandomFillPercent);
    v("WalkableGridExpandWidth", WalkableGridExpandWidth);
    v("m_lstResIDs", m_lstResIDs);
    v("GroundResIDs", GroundResIDs);
    v("BorderGroupResIDs", BorderGroupResIDs);
    v("m_lstHeightCmp", m_lstHeightCmp);
    v("Is2DDungeon", Is2DDungeon);
    v("DungeonMapCfgIndex", DungeonMapCfgIndex);
    v("DungeonMapWallResName", DungeonMapWallResName);
    // MapSize is kept as two fields of its own.
    v("MapWidth", MapSize.x);
    v("MapHeight", MapSize.y);
    v("RoomCount", RoomCount);
    v("HallwaysRate", HallwaysRate);
}

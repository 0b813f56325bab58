#pragma once
#include <map>
#include <memory>

#include "Brisol/messages/MapMessages.h"
#include "MapGenerator/SavedMapInfo.h"
#include "PellorEngine/DataBlock.h"

/// A thing on an exploration map: what the server knows of it, and the object that shows it.
struct SceneItemPoint : TOVU_SceneItemPoint {
    std::uint64_t m_uOnlyID = 0;  // of that object

    /// In the local character file, which doesn't keep where it looks: it gets another rotation each time.
    void Transfer(StreamWrapper& stream);
};

/// A generated map that the player has visited.
struct AutoSceneData {
    bool m_bHaveSaved = false;  // the map has been generated, and all that follows is known
    SavedMapInfo m_savedMapInfo;
    std::map<std::int32_t, SceneItemPoint> m_DicSceneItemPoint;  // by the index of their tiles
    std::int32_t m_nMapID = -1;

    void Transfer(StreamWrapper& stream);
};

/// The generated maps in the local character file. They are the same when the player comes back.
class AutoSceneDataInfo : public DataBlock {
public:
    using Data = std::shared_ptr<AutoSceneData>;
    AutoSceneDataInfo() : DataBlock(eDBType::eDB_AutoScene, 7) {}

    /// By map id. They outlive the local player, and reading a file replaces them.
    static inline std::map<std::int32_t, Data> AllAutoSceneData;
    /// The map's record, a new one at the first visit. Scene and points of the map are kept in it.
    static Data GetAndUpdateCurSceneData(std::int32_t nMapID);
    static bool HasSavedSceneData(std::int32_t nMapID) { return AllAutoSceneData.contains(nMapID); }
    /// Forgets all maps but this one.
    static void RefreshSceneDataOnTime(std::int32_t nMapID) {
        std::erase_if(AllAutoSceneData, [nMapID](const auto& record) { return record.first != nMapID; });
    }

    /// None while the player is on another kind of map.
    Data CurAutoSceneData;
    bool IsSaved() const { return CurAutoSceneData && CurAutoSceneData->m_bHaveSaved; }
    /// The current map has been generated.
    void SavedMapInfo(std::int32_t nMapID);
    /// What stands on the current map.
    void SetPoints(const std::map<std::int32_t, SceneItemPoint>& points) {
        if (CurAutoSceneData) CurAutoSceneData->m_DicSceneItemPoint = points;
    }
    /// By the index of its tile, on the current map.
    bool HasPoint(std::int32_t nKey) const {
        return CurAutoSceneData && CurAutoSceneData->m_DicSceneItemPoint.contains(nKey);
    }

    void Transfer(StreamWrapper& stream, std::uint32_t uVersion) override;
};

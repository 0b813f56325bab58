#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "MapGenerator/MapGrid.h"
#include "platform/Object.h"

class SceneObject;

/// A thing that decorates the edge of a generated map.
struct MapGameObjeInfo {
    enum class BorderObjType : std::int32_t { BorderObjType_Wall, BorderObjType_Ground };

    float m_fScale = 1;
    std::int32_t m_iIndex = -1;
    std::int32_t m_iResID = -1;
    Vec3 m_vPos{0};
    Quat m_Rot{0, 0, 0, 0};  // four zeros: none
    BorderObjType m_GameObjType = BorderObjType::BorderObjType_Wall;
    // Not kept:
    Ref<SceneObject> parent{};  // the folder of all of them
    bool m_bPlanted = false;    // it is there, for the player has come near

    void Transfer(StreamWrapper& stream) {
        stream(m_fScale, m_iIndex, m_iResID, m_vPos, m_Rot, m_GameObjType);
    }
    bool operator==(const MapGameObjeInfo& other) const {
        return m_fScale == other.m_fScale && m_iIndex == other.m_iIndex && m_iResID == other.m_iResID &&
               m_vPos == other.m_vPos && m_Rot == other.m_Rot && m_GameObjType == other.m_GameObjType;
    }
};

/// What a dungeon is made of; everything else of it follows.
struct RecoverData {
    struct Room {
        std::int32_t x = 0, y = 0, width = 0, height = 0;
        void Transfer(StreamWrapper& stream) { stream(x, y, width, height); }
        bool operator==(const Room&) const = default;
    };
    std::vector<Room> SavedRooms;
    std::vector<float> RandomHallRate;  // the rolls for additional hallways
    bool operator==(const RecoverData&) const = default;
};

/// Everything that makes a generated map the same again. No seed would do: other things draw from the same
/// random numbers.
struct SavedMapInfo {
    std::string m_strAutoSceneCfgName;  // of the configuration that it was made from
    MapGrid<std::int32_t> m_map;
    // Where the ground is painted, and which pictures it has there.
    MapGrid<float> m_brushNoiseMap;
    std::vector<std::int32_t> m_iBaseBrushBlock;
    std::vector<MapGameObjeInfo> m_lstBorderObjects;
    RecoverData Recover2DData;
    bool operator==(const SavedMapInfo&) const = default;
};

#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "Utilites/StreamWrapper.h"

/// A grid of values, row by row.
template <typename T>
struct MapGrid {
    std::int32_t rows = 0, columns = 0;
    std::vector<T> cells;

    void Transfer(StreamWrapper& stream) {
        stream(rows, columns);
        if (stream.IsReading()) {
            const std::int64_t count = rows > 0 && columns > 0 ? std::int64_t{rows} * columns : 0;
            if (count > static_cast<std::int64_t>(stream.Left() / sizeof(T))) stream.Fail();
            if (count == 0 || !stream.Ok()) rows = columns = 0;
            cells.resize(static_cast<std::size_t>(rows) * static_cast<std::size_t>(columns));
        }
        for (T& cell : cells) stream(cell);
    }
};

/// A thing that decorates the edge of a generated map.
struct MapGameObjeInfo {
    enum class BorderObjType : std::int32_t { BorderObjType_Wall, BorderObjType_Ground };

    float m_fScale = 1;
    std::int32_t m_iIndex = -1;
    std::int32_t m_iResID = -1;
    Vec3 m_vPos{0};
    Quat m_Rot{0, 0, 0, 0};  // four zeros: none
    BorderObjType m_GameObjType = BorderObjType::BorderObjType_Wall;

    void Transfer(StreamWrapper& stream) {
        stream(m_fScale, m_iIndex, m_iResID, m_vPos, m_Rot, m_GameObjType);
    }
};

/// What a dungeon is made of; everything else of it follows.
struct RecoverData {
    struct Room {
        std::int32_t x = 0, y = 0, width = 0, height = 0;
        void Transfer(StreamWrapper& stream) { stream(x, y, width, height); }
    };
    std::vector<Room> SavedRooms;
    std::vector<float> RandomHallRate;  // the rolls for additional hallways
};

/// Everything that makes a generated map the same again. No seed would do: other things draw from the same
/// random numbers.
struct SavedMapInfo {
    std::string m_strAutoSceneCfgName;  // of the configuration that it was made from
    MapGrid<std::int32_t> m_map;
    MapGrid<float> m_brushNoiseMap;
    std::vector<std::int32_t> m_iBaseBrushBlock;
    std::vector<MapGameObjeInfo> m_lstBorderObjects;
    RecoverData Recover2DData;
};

#pragma once
#include "MapGenerator/Prim.h"
#include "MapGenerator/SavedMapInfo.h"

class Random;

/// Lays out a dungeon on a grid of cells: rooms, and hallways by which one reaches every room from every
/// other. The same random numbers always give the same dungeon, and so does what it saved of itself.
class Generator2D {
public:
    enum class CellType : std::uint8_t { None, Room, Hallway };
    using Room = RecoverData::Room;

    struct Settings {
        glm::ivec2 size{10, 10};       // in cells, at least 2 x 2
        std::int32_t roomCount = 10;   // how often a room is tried; many don't find a place
        glm::ivec2 roomMaxSize{1, 1};  // sides of rooms: from x up to but not including y, or just x
        float HallwaysRate = 0.125f;   // share of the hallways that aren't needed, but make round tours
    };

    /// Lays out a new dungeon. Settings that leave no place for three rooms give a poor one.
    void Generate(const Settings& settings, Random& random);
    /// Lays out a saved one again. False when the record makes no sense with these settings; the dungeon is
    /// then undefined.
    bool Recover(const Settings& settings, const RecoverData& data);

    /// What is at each cell.
    const MapGrid<CellType>& Grid() const { return m_grid; }
    const RecoverData& SavedRecoverData() const { return m_data; }

private:
    void Clear(const Settings& settings);
    bool PlaceRoom(const Room& room);
    void PlaceRooms(const Settings& settings, Random& random);
    bool Triangulate();
    void JoinInOrder();
    void PathfindHallways(float hallwaysRate);

    MapGrid<CellType> m_grid;
    RecoverData m_data;
    std::vector<Prim::Edge> m_edges;         // between rooms that lie side by side
    std::vector<Prim::Edge> m_furtherEdges;  // those that aren't needed to reach all rooms
};

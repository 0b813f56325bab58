#pragma once
#include <cstdint>
#include <vector>

#include "Utilites/StreamWrapper.h"

/// A grid of values: cell (x, y) of a map lies in row x and column y, and is stored row by row.
template <typename T>
struct MapGrid {
    std::int32_t rows = 0, columns = 0;
    std::vector<T> cells;

    static MapGrid Filled(std::int32_t sizeX, std::int32_t sizeY, T value = T{}) {
        return {sizeX, sizeY, std::vector<T>(std::size_t(sizeX) * std::size_t(sizeY), value)};
    }

    bool Contains(std::int32_t x, std::int32_t y) const {
        return x >= 0 && x < rows && y >= 0 && y < columns;
    }
    /// Only for cells that the grid contains.
    decltype(auto) operator()(std::int32_t x, std::int32_t y) { return cells[Index(x, y)]; }
    decltype(auto) operator()(std::int32_t x, std::int32_t y) const { return cells[Index(x, y)]; }
    bool operator==(const MapGrid&) const = default;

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

private:
    std::size_t Index(std::int32_t x, std::int32_t y) const {
        return static_cast<std::size_t>(x) * static_cast<std::size_t>(columns) + static_cast<std::size_t>(y);
    }
};

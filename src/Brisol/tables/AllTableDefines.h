#pragma once
#include <cstdint>
#include <span>
#include <string_view>

struct TableEntry;

/// Every content table (AllTables.cpp names them).
std::span<const TableEntry> AllTables();

/// The registry of the content tables.
class AllTableDefines {
public:
    /// Makes the tables known to CsvManager. Once, at start-up, before any pack is read.
    static void RegisteAllTables();
    /// The id of a table by its name in lower case. Any other name that holds "diamond" is the recharge
    /// products' (each channel has its own file of them); 0 for an unknown one.
    static std::uint32_t GetTableType(std::string_view strType);
};

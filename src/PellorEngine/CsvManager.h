#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "PellorEngine/CsvExWrapper.h"

using CreateCSV = std::unique_ptr<CsvExWrapper> (*)();

/// How the registry makes a table.
struct TableEntry {
    std::uint32_t id;       // in the table pack
    std::string_view name;  // of the file, without "csv/" and ".csv"
    CreateCSV create;
};

/// The number of a table class, once TableOf has given it.
template <typename Loader>
inline std::uint32_t s_tableId = 0;

/// The entry of a table class that need only be named here. Table.h defines it, and the source file of each
/// table makes it for its class: `template TableEntry TableOf<CNpcTable>(std::uint32_t);`
template <typename Loader>
TableEntry TableOf(std::uint32_t id);

/// Finds the tables by id. A table exists once the table pack has named it.
class CsvManager {
public:
    static CsvManager* GetInstance();

    /// Registers a table under an id of its own, at start-up.
    void AddCSVCreate(std::uint32_t e, CreateCSV create, std::string_view strTableName);
    /// The table of that id, made now if need be; none for an id that isn't registered.
    CsvExWrapper* GetOrCreateGetCsv(std::uint32_t table);
    /// The table of that id, or none while it hasn't been made.
    CsvExWrapper* GetCsv(std::uint32_t key) const;
    template <typename Loader>
    Loader* GetCsv() const {
        return static_cast<Loader*>(GetCsv(s_tableId<Loader>));
    }
    /// The name a table is registered under, such as "csv/Npc"; empty for an unknown id.
    std::string_view GetTableNameByType(std::uint32_t id) const;
    /// Every registered id, in ascending order.
    std::vector<std::uint32_t> GetTables() const;
    void RemoveCSV(std::uint32_t e);
    void Destroy();
    /// Whether every table still has the sums of its records.
    bool CheckCsvData() const;

private:
    struct Entry {
        CreateCSV create = nullptr;
        std::string name;
        std::unique_ptr<CsvExWrapper> table;
    };
    std::vector<Entry> m_tables;  // by id; the ids are small numbers
};

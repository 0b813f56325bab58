/*
 * Hands each entry of AllTables() to CsvManager with its id, creator and path, and turns a file's
 * name back into such an id.
 */
#include "Brisol/tables/AllTableDefines.h"

#include "Brisol/tables/eAllTables.h"
#include "PellorEngine/CsvManager.h"

namespace {
// Only name is folded: the text "auras" matches "Auras", but the text "Auras" does not.
bool IsLowerCaseOf(std::string_view text, std::string_view name) {
    return std::equal(text.begin(), text.end(), name.begin(), name.end(),
                      [](char t, char n) { return t == (n >= 'A' && n <= 'Z' ? n | 0x20 : n); });
}
}  // namespace

void AllTableDefines::RegisteAllTables() {
    for (const TableEntry& table : AllTables())
        CsvManager::GetInstance()->AddCSVCreate(table.id, table.create,
                                                "csv/" + std::string(table.name));
}

std::uint32_t AllTableDefines::GetTableType(std::string_view strType) {
    for (const TableEntry& table : AllTables())
        if (IsLowerCaseOf(strType, table.name)) return table.id;
    // Comes after the loop so that an exact name wins.
    return strType.find("diamond") != std::string_view::npos ? eTable_Diamond : eTable_None;
}

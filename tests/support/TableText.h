#pragma once
#include <string>
#include <string_view>

#include "Brisol/tables/AllTableDefines.h"
#include "PellorEngine/CsvManager.h"

/// A CSV text with its three header rows in front of the given data rows.
inline std::string TableText(std::size_t columns, std::string_view rows) {
    std::string names, types;
    for (std::size_t i = 0; i < columns; ++i) {
        names += (i > 0 ? ",c" : "c") + std::to_string(i);
        types += i > 0 ? ",string" : "string";
    }
    return names + '\n' + names + '\n' + types + '\n' + std::string(rows);
}

/// The content table filled with these data rows ("1,Sword\n2,Bow"), in place of what it held before.
template <typename Loader>
Loader& FillTable(std::string_view rows) {
    CsvManager& manager = *CsvManager::GetInstance();
    if (manager.GetTableNameByType(s_tableId<Loader>).empty()) AllTableDefines::RegisteAllTables();
    manager.RemoveCSV(s_tableId<Loader>);
    CsvExWrapper* table = manager.GetOrCreateGetCsv(s_tableId<Loader>);
    table->Load(AsBytes(TableText(table->GetColumns().size(), rows)), Loader::kTable);
    return static_cast<Loader&>(*table);
}

/// A data row of a table with these cells by column; the others are empty.
template <typename Loader>
std::string SparseRow(std::initializer_list<std::pair<std::size_t, std::string_view>> cells) {
    std::vector<std::string_view> row(std::size(Loader::kColumns));
    for (const auto& [column, cell] : cells) row.at(column) = cell;
    std::string text;
    for (std::string_view cell : row) (text += cell) += ',';
    text.back() = '\n';
    return text;
}

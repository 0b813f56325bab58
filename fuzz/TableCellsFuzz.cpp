#include <algorithm>
#include <functional>

#include "Brisol/tables/AllTableDefines.h"
#include "PellorEngine/CsvManager.h"
#include "Utilites/DebugCustom.h"

// The text stands in every cell of a row, each text in another table: what is made of the cells must survive
// it.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    DebugCustom::EnableLog = DebugCustom::EnableLogWarn = DebugCustom::EnableLogError = false;
    std::string cell(AsText(ByteView(data, size)));
    std::replace_if(
        cell.begin(), cell.end(), [](char c) { return c == ',' || c == '"' || c == '\n' || c == '\r'; }, '|');
    const auto& tables = AllTables();
    const TableEntry& entry = tables[std::hash<std::string>{}(cell) % tables.size()];
    const auto table = entry.create();
    std::string names, cells;
    for (std::size_t i = 0; i < table->GetColumns().size(); ++i) {
        names += (i > 0 ? ",c" : "c") + std::to_string(i);
        cells += ',' + cell;
    }
    const std::string text =
        names + '\n' + names + '\n' + names + "\n1" + cells.substr(cell.size() + 1) + "\n2,3\n";
    table->Load(AsBytes(text), entry.name);
    return 0;
}

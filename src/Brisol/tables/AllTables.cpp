#include "Brisol/tables/AllTableDefines.h"
#include "PellorEngine/CsvManager.h"

// One line a table.
static const TableEntry kTables[] = {
    TableOf<class CPlayerConfigTable>(),
};

std::span<const TableEntry> AllTables() {
    return kTables;
}

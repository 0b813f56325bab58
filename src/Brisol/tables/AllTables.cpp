/*
 * Holds the list that registration and lookup by name both walk, so a table has to stand here to
 * take part in either.
 */
#include "Brisol/tables/AllTableDefines.h"
#include "PellorEngine/CsvManager.h"

// One line a table.
static const TableEntry kTables[] = {
    TableOf<class CNecessaryResTable>(),
    TableOf<class CPlayerConfigTable>(),
    TableOf<class CPreloadResourceTable>(),
    TableOf<class SceneInfo>(),
    TableOf<class CString_clientTable>(),
    TableOf<class CString_UITable>(),
    TableOf<class CUserAgreement_StringTable>(),
};

std::span<const TableEntry> AllTables() {
    return kTables;
}

/*
 * Loads arbitrary text twice: as bare cells, which are saved again if they parse, and as a table
 * of typed rows. A row of a loaded table that Find() can't reach by its key aborts the run.
 */
#include <cstdlib>

#include "PellorEngine/Table.h"
#include "Utilites/DebugCustom.h"

namespace {
// One field for each kind of cell under test; m_nID is the key that is looked up.
struct Row {
    std::int32_t m_nID = 0;
    std::int64_t m_lNumber = 0;
    float m_fNumber = 0;
    bool m_bSwitch = false;
    std::string m_strText;
    Vec3 m_vecPlace{0};
};

class FuzzTable : public Table<FuzzTable, Row> {
public:
    static inline const Column<Row> kColumns[] = {&Row::m_nID,     &Row::m_lNumber, &Row::m_fNumber,
                                                  &Row::m_bSwitch, &Row::m_strText, &Row::m_vecPlace};
};
}  // namespace

// A text that loads can be written, and every row found by its key.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    DebugCustom::EnableLog = DebugCustom::EnableLogWarn = DebugCustom::EnableLogError = false;
    CsvEx csv;
    if (csv.Load(ByteView(data, size))) csv.Save();
    FuzzTable table;
    if (!table.Load(ByteView(data, size), "fuzz")) return 0;
    for (const Row& row : table.Rows())
        if (!table.Find(row.m_nID)) std::abort();
    return 0;
}

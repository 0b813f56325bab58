/*
 * Instantiates TableOf for CstoryTable, whose own code is all in its header.
 */
#include "Brisol/tables/CstoryTable.h"

template TableEntry TableOf<CstoryTable>(std::uint32_t);

/*
 * Instantiates TableOf for CuseitemTable, whose own code is all in its header.
 */
#include "Brisol/tables/CuseitemTable.h"

template TableEntry TableOf<CuseitemTable>(std::uint32_t);

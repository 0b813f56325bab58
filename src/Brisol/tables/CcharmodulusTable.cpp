/*
 * Instantiates the table's TableOf entry; the lookup stands in the header.
 */
#include "Brisol/tables/CcharmodulusTable.h"

template TableEntry TableOf<CcharmodulusTable>(std::uint32_t);

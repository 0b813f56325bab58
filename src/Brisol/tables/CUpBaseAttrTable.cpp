/*
 * Instantiates the table's TableOf entry; the row logic stands in the header.
 */
#include "Brisol/tables/CUpBaseAttrTable.h"

template TableEntry TableOf<CUpBaseAttrTable>(std::uint32_t);

/*
 * Instantiates the sound table's TableOf entry; lookup stands in the header.
 */
#include "Brisol/tables/CcreaturesoundTable.h"

template TableEntry TableOf<CcreaturesoundTable>(std::uint32_t);

/*
 * Instantiates TableOf for the necessary resources, so that other files can link it.
 */
#include "Brisol/tables/CNecessaryResTable.h"

template TableEntry TableOf<CNecessaryResTable>(std::uint32_t);

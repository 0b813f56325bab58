/*
 * Instantiates TableOf for the loading tips, so that other files can link it.
 */
#include "Brisol/tables/CLoadingTipsTable.h"

template TableEntry TableOf<CLoadingTipsTable>(std::uint32_t);

/*
 * Instantiates TableOf for the expression table, so that other files can link it.
 */
#include "Brisol/tables/CExpressionTable.h"

template TableEntry TableOf<CExpressionTable>(std::uint32_t);

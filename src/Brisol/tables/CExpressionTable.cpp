#include "Brisol/tables/CExpressionTable.h"

template TableEntry TableOf<CExpressionTable>();

#include "Brisol/tables/CuseitemTable.h"

template TableEntry TableOf<CuseitemTable>();

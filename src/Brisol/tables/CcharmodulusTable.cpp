#include "Brisol/tables/CcharmodulusTable.h"

template TableEntry TableOf<CcharmodulusTable>();

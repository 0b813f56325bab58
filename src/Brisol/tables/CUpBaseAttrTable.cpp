#include "Brisol/tables/CUpBaseAttrTable.h"

template TableEntry TableOf<CUpBaseAttrTable>();

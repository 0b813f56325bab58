#include "Brisol/tables/BagTables.h"

template TableEntry TableOf<CAddBagSizeTable>();
template TableEntry TableOf<CAddStorageGridTable>();

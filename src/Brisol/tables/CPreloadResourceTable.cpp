#include "Brisol/tables/CPreloadResourceTable.h"

template TableEntry TableOf<CPreloadResourceTable>();

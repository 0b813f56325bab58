#include "Brisol/tables/CstoryTable.h"

template TableEntry TableOf<CstoryTable>();

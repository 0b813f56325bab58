#include "Brisol/tables/CNecessaryResTable.h"

template TableEntry TableOf<CNecessaryResTable>();

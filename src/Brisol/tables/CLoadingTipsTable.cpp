#include "Brisol/tables/CLoadingTipsTable.h"

template TableEntry TableOf<CLoadingTipsTable>();

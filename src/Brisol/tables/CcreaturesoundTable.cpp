#include "Brisol/tables/CcreaturesoundTable.h"

template TableEntry TableOf<CcreaturesoundTable>();

/*
 * Instantiates TableOf for this table, here with an empty parameter list.
 */
#include "Brisol/tables/CLotteryItem_wqTable.h"

template TableEntry TableOf<CLotteryItem_wqTable>();

/*
 * Instantiates the table entries of the bag and storage prices.
 */
#include "Brisol/tables/BagTables.h"

template TableEntry TableOf<CAddBagSizeTable>(std::uint32_t);
template TableEntry TableOf<CAddStorageGridTable>(std::uint32_t);

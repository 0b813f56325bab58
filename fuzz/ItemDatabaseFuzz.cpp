#include "Brisol/items/CItemDetail.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    CItemDetail items;
    items.Load({data, size});
    return 0;
}

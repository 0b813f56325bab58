/*
 * Loads arbitrary bytes as an item database; nothing is checked afterwards.
 */
#include "Brisol/player/CItemDetail.h"
#include "platform/Log.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    LogCapture silence;
    CItemDetail items;
    items.Load({data, size});
    return 0;
}

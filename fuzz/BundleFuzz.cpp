/*
 * Reads arbitrary bytes as a bundle and loads all of its contents if it is accepted.
 */
#include "platform/Log.h"
#include "platform/io/Bundle.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    LogCapture silence;
    if (const auto bundle = Bundle::Read("fuzz", ByteView(data, size))) bundle->LoadAll();
    return 0;
}

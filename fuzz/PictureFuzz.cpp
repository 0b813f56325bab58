/*
 * Hands arbitrary bytes to the picture reader and drops the result.
 */
#include "platform/Log.h"
#include "platform/draw/Image.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    LogCapture silence;
    ReadPicture(ByteView(data, size), "fuzz");
    return 0;
}

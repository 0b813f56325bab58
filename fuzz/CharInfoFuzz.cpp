/*
 * Checks that character data which loads also survives a round trip: written, it must load again
 * and give the same bytes, or the run traps.
 */
#include "Brisol/player/CharInfo.h"
#include "platform/Log.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    LogCapture log;
    CharInfo info;
    info.Clear();
    if (!info.Initialize(ByteView(data, size))) return 0;
    const Bytes written = info.WriteFile();
    CharInfo again;
    if (!again.Initialize(written) || again.WriteFile() != written) __builtin_trap();
    return 0;
}

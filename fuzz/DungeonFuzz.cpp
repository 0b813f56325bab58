#include <cstdlib>

#include "MapGenerator/Generator2D.h"

// A saved dungeon is refused, or it comes back as it was.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    StreamWrapper stream(ByteView(data, size));
    RecoverData saved;
    stream(saved.SavedRooms, saved.RandomHallRate);
    Generator2D dungeon;
    if (dungeon.Recover({}, saved) && dungeon.SavedRecoverData().SavedRooms != saved.SavedRooms) std::abort();
    return 0;
}

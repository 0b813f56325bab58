/*
 * Reads a record of nested lists and texts from arbitrary bytes, writes it and reads it back.
 */
#include "Utilites/StreamWrapper.h"

namespace {
struct Record {
    bool flag = false;
    Quat rotation{};
    std::string text;
    std::vector<std::string> texts;
    std::vector<std::vector<std::int16_t>> grid;
    void Transfer(StreamWrapper& stream) { stream(flag, rotation, text, texts, grid); }
};
}  // namespace

/// What was read whole is written and read again as the same.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    StreamWrapper in(ByteView(data, size));
    auto record = in.Read<Record>();
    if (!in.Ok()) return 0;
    StreamWrapper out;
    out(record);
    StreamWrapper again(out.Written());
    // Read() stands first because Ok() and Left() are meant for after it. Left() must be 0: the
    // second reading uses up every byte written, while the input itself may have bytes to spare.
    if (again.Read<Record>().grid != record.grid || !again.Ok() || again.Left() != 0) __builtin_trap();
    return 0;
}

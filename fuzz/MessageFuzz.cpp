/*
 * Reads arbitrary bytes as message bodies whose fields cover counted lists, fixed and counted
 * texts and open tails. Lists is only read; an Area that was accepted is written and must be
 * readable again, though its contents aren't compared.
 */
#include "Utilites/net/Message.h"

namespace {

struct Record {
    std::uint16_t id = 0;
    Bool32 on{};
    bool flag = false;
    Text<7> name{};
};

struct Lists {
    ListCount<std::int16_t> count{};
    std::int64_t between = 0;
    CountedList<Record, 5> records{};
    ListCount<std::int32_t> length{};
    CountedText<16> chat{};
    TailText text{};
};

struct Area {
    std::array<Record, 2> records{};
    TailBytes<50> area{};
};

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    Lists lists;
    ReadBody({data, size}, lists);

    Area area, again;
    Bytes written;
    if (!ReadBody({data, size}, area)) return 0;
    WriteBody(area, written);
    if (!ReadBody(written, again)) __builtin_trap();
    return 0;
}

/*
 * Times the reading and writing of a large record of mixed fields, beside a bare copy of as many
 * bytes. The input is the same made-up body for all, and the writer first fills its record from it
 * so that it has real values to write.
 */
#include <benchmark/benchmark.h>

#include "Utilites/net/Message.h"

namespace {

// As large and as mixed as the character record that a player gets when he enters the world.
struct Item {
    Bool32 bCanUse{};
    std::uint16_t ustItemID = 0;
    std::int64_t n64OnlyID = 0;
    std::uint8_t ucLevel = 0;
    bool bLocked = false;
    std::array<std::int16_t, 12> affixes{};
    std::uint32_t dwTime = 0;
    std::array<std::uint8_t, 9> gems{};
    std::int64_t n64Exp = 0;
    float fRate = 0;
    std::int32_t nPrice = 0;
};
// On the wire the fields lie without gaps: 4 + 2 + 8 + 1 + 1 + 24 + 4 + 9 + 8 + 4 + 4 = 69.
static_assert(wire_size<Item> == 69);

// The items alone take 490 * 69 = 33810 bytes, so they dominate the result.
struct Record {
    Text<33> szName{};
    std::array<Item, 490> items{};
    std::array<std::int32_t, 25> numbers{};
};

Bytes Body() {
    Bytes body(wire_size<Record>);
    for (std::size_t i = 0; i < body.size(); ++i) body[i] = static_cast<std::uint8_t>(i % 100);
    return body;
}

/// What moving the same bytes costs that no codec can save.
void CopyRecord(benchmark::State& state) {
    const Bytes body = Body();
    Bytes copy(body.size());
    for (auto _ : state) {
        std::memcpy(copy.data(), body.data(), body.size());
        benchmark::DoNotOptimize(copy.data());
        benchmark::ClobberMemory();
    }
}
BENCHMARK(CopyRecord);

void ReadRecord(benchmark::State& state) {
    const Bytes body = Body();
    for (auto _ : state) {
        // Made anew in each iteration, so allocating and initialising the record is part of the
        // time.
        const auto record = std::make_unique<Record>();
        benchmark::DoNotOptimize(ReadBody(body, *record));
    }
}
BENCHMARK(ReadRecord);

void WriteRecord(benchmark::State& state) {
    const auto record = std::make_unique<Record>();
    ReadBody(Body(), *record);
    for (auto _ : state) {
        // Starts empty each time, so the growth of the buffer is measured too.
        Bytes body;
        WriteBody(*record, body);
        benchmark::DoNotOptimize(body.data());
    }
}
BENCHMARK(WriteRecord);

}  // namespace

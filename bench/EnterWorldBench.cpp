/*
 * Times the decoding of one large message beside a plain copy of its bytes. All three benchmarks
 * start from the same body; one decodes into a message that it keeps, another into a new one each
 * time, so their difference is the price of making the message.
 */
#include <benchmark/benchmark.h>

#include "Brisol/messages/EnterWorldMessages.h"

namespace {

Bytes Body() {
    Bytes body(wire_size<MsgAckEnterWorld2>);
    // The values run from 0 to 99 and start again, so byte 250 holds 50. The top bit is never set.
    for (std::size_t i = 0; i < body.size(); ++i) body[i] = static_cast<std::uint8_t>(i % 100);
    return body;
}

/// What moving the same bytes costs that no codec can save.
void CopyEnterWorld(benchmark::State& state) {
    const Bytes body = Body();
    Bytes copy(body.size());
    for (auto _ : state) {
        std::memcpy(copy.data(), body.data(), body.size());
        benchmark::DoNotOptimize(copy.data());
        benchmark::ClobberMemory();
    }
}
BENCHMARK(CopyEnterWorld);

void ReadEnterWorld(benchmark::State& state) {
    const Bytes body = Body();
    const auto message = std::make_unique<MsgAckEnterWorld2>();
    for (auto _ : state) {
        benchmark::DoNotOptimize(ReadBody(body, *message));
        // Makes the compiler treat the message as read, so it can't leave out the stores.
        benchmark::ClobberMemory();
    }
}
BENCHMARK(ReadEnterWorld);

/// As it arrives: into a message of its own.
void MakeAndReadEnterWorld(benchmark::State& state) {
    const Bytes body = Body();
    for (auto _ : state) {
        const auto message = std::make_unique<MsgAckEnterWorld2>();
        benchmark::DoNotOptimize(ReadBody(body, *message));
    }
}
BENCHMARK(MakeAndReadEnterWorld);

}  // namespace

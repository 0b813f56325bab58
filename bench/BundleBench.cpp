/*
 * Compares reading a bundle of 32 MiB with bare system reads of the same amount. The bundle is
 * written to the temporary folder before the timing starts and removed after it. Both sides report
 * their speed over the same number of bytes, so the rates can be set side by side.
 */
#include <benchmark/benchmark.h>
#include <fcntl.h>
#include <unistd.h>

#include <filesystem>
#include <random>

#include "platform/io/Bundle.h"
#include "platform/io/BundleWriter.h"
#include "platform/io/Files.h"

namespace {
// 32 MiB, which File cuts into 32 assets of 1 MiB: asset i starts at byte i << 20.
constexpr std::size_t kBytes = 32 << 20;

Bytes Noise() {
    // The fixed seed gives the same bytes in each run, and noise leaves a packer nothing to gain.
    std::mt19937 random(1);
    Bytes bytes(kBytes);
    for (std::uint8_t& byte : bytes) byte = static_cast<std::uint8_t>(random());
    return bytes;
}

/// Writes a bundle of 32 pictures, which stand in it uncompressed, or of 32 texts.
std::string File(bool text) {
    const Bytes noise = Noise();
    std::vector<Asset> files;
    for (std::size_t i = 0; i < 32; ++i) {
        const std::string name = std::to_string(i);
        Bytes bytes(noise.begin() + static_cast<std::ptrdiff_t>(i << 20),
                    noise.begin() + static_cast<std::ptrdiff_t>((i + 1) << 20));
        // Twelve characters hold about 3.6 bits in each 8, so this text packs well. A byte of 25
        // becomes "1", as 25 % 12 is 1.
        if (text)
            for (std::uint8_t& byte : bytes) byte = "0123456789,\n"[byte % 12];
        files.push_back({name + (text ? ".txt" : ".png"), AssetKind::Data, std::move(bytes)});
    }
    const std::string path =
        (std::filesystem::temp_directory_path() / (text ? "text" : "png")).string() + ".brevok";
    WriteFile(path, WriteBundle("a", "", files));
    return path;
}

void BareRead(benchmark::State& state) {
    const std::string path = File(false);
    for (auto _ : state) {
        const int file = open(path.c_str(), O_RDONLY);
        // New buffers in each iteration, so that allocating and zeroing them counts in the
        // baseline too.
        std::vector<Bytes> pieces(32);
        for (Bytes& piece : pieces) {
            piece.resize(kBytes / 32);
            benchmark::DoNotOptimize(read(file, piece.data(), piece.size()));
        }
        close(file);
    }
    state.SetBytesProcessed(state.iterations() * kBytes);
    std::filesystem::remove(path);
}
BENCHMARK(BareRead)->Unit(benchmark::kMillisecond);

void ReadBundle(benchmark::State& state) {
    const std::string path = File(state.range(0));
    for (auto _ : state) benchmark::DoNotOptimize(Bundle::Read(path));
    state.SetBytesProcessed(state.iterations() * kBytes);
    std::filesystem::remove(path);
}
BENCHMARK(ReadBundle)->ArgName("text")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);
}  // namespace

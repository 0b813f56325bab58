/*
 * Times how fast the settings parse once their texts are in memory. Files are read and decoded
 * before the timed loop, whose bytes per second rest on the summed length of the decoded texts.
 */
#include <benchmark/benchmark.h>

#include "Brisol/config/AllSettings.h"
#include "platform/Text.h"
#include "platform/io/Files.h"

namespace {
/// All settings of the sample content, as start-up reads them.
void AllSettingsLoad(benchmark::State& state) {
    std::vector<std::string> texts;
    std::size_t size = 0;
    for (const SettingsFile& file : AllSettings()) {
        texts.push_back(
            DecodeText(ReadFile(PROJECT_DIR "/content/config/" + std::string(file.name)).value()));
        size += texts.back().size();
    }
    // texts was filled in the order of AllSettings(), so index i brings each text to its own
    // loader.
    for (auto _ : state)
        for (std::size_t i = 0; i < texts.size(); ++i) AllSettings()[i].load(texts[i]);
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * size));
}
BENCHMARK(AllSettingsLoad)->Unit(benchmark::kMillisecond);
}  // namespace

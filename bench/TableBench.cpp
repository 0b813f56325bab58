/*
 * Times the tables and settings in stages, so that the cost of each can be told apart: a bare walk
 * over the bytes, parsing alone, loading into objects, and the whole of start-up from an
 * enciphered pack. Tables() builds the enlarged table texts once and the table benchmarks share
 * them; SettingsTexts() reads the settings afresh for each call. Rates come from CountBytes(),
 * which takes the bytes of one iteration.
 */
#include <benchmark/benchmark.h>

#include <sstream>

#include "Brisol/config/AllSettings.h"
#include "Brisol/tables/AllTableDefines.h"
#include "PellorEngine/ConfigPack.h"
#include "PellorEngine/CsvManager.h"
#include "Utilites/AESHelper.h"
#include "platform/Log.h"
#include "platform/Xml.h"
#include "platform/io/Files.h"

// The client's own tables and settings. The sample content has few rows, so each stands in its table many
// times.

namespace {
// Wanted for all tables together, not for each.
constexpr int kRows = 50000;

struct TableText {
    TableEntry entry;
    std::string text;
};

// A file that can't be read gives an empty text; Tables() leaves such a table out.
std::string Content(const std::string& file) {
    const auto bytes = ReadFile(PROJECT_DIR "/content/" + file);
    return bytes ? std::string(AsText(*bytes)) : std::string();
}

// Reads all files before it writes any text, since the number of copies depends on the rows of all
// tables together.
const std::vector<TableText>& Tables() {
    static const std::vector<TableText> s_tables = [] {
        std::vector<TableText> tables;
        std::size_t rows = 0;
        std::vector<std::vector<std::string>> lines;
        for (const TableEntry& entry : AllTables()) {
            std::istringstream text(Content("tables/" + std::string(entry.name) + ".csv"));
            if (text.str().empty()) continue;
            tables.push_back({entry, {}});
            lines.emplace_back();
            for (std::string line; std::getline(text, line);) lines.back().push_back(line + '\n');
            // The first three lines are headers, so a file needs at least three; the subtraction
            // is unsigned.
            rows += lines.back().size() - 3;
        }
        for (std::size_t i = 0; i < tables.size(); ++i) {
            std::string& text = tables[i].text;
            for (int header = 0; header < 3; ++header) text += lines[i][header];
            // Everything before a row's first comma is replaced by a running number, so keys stay
            // unique over the copies: with two rows, the second copy gets keys 3 and 4. A row
            // without a comma would make substr() throw.
            int key = 1;
            // With 120 rows in all, 50000 / 120 + 1 = 417 copies give 50040 rows; the + 1 makes up
            // for the division rounding down.
            for (std::size_t copy = 0; copy < kRows / rows + 1; ++copy)
                for (std::size_t row = 3; row < lines[i].size(); ++row)
                    text += std::to_string(key++) + lines[i][row].substr(lines[i][row].find(','));
        }
        return tables;
    }();
    return s_tables;
}

std::string AllText() {
    std::string all;
    for (const TableText& table : Tables()) all += table.text;
    return all;
}

std::vector<std::pair<const SettingsFile*, std::string>> SettingsTexts() {
    std::vector<std::pair<const SettingsFile*, std::string>> texts;
    for (const SettingsFile& file : AllSettings())
        texts.emplace_back(&file, Content("config/" + std::string(file.name)));
    return texts;
}

// Takes the bytes of one iteration and multiplies them itself.
void CountBytes(benchmark::State& state, std::size_t bytes) {
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * bytes));
}

/// What reading the bytes costs that no parser can save.
void BareLoop(benchmark::State& state, std::string_view text) {
    for (auto _ : state) {
        std::size_t commas = 0;
        for (const char& c : text) {
            commas += c == ',';
            // Inside the inner loop, so the compiler must produce the count after each byte and
            // can't skip or batch the walk.
            benchmark::DoNotOptimize(commas);
        }
    }
    CountBytes(state, text.size());
}

void TablesBareLoop(benchmark::State& state) {
    BareLoop(state, AllText());
}
BENCHMARK(TablesBareLoop)->Unit(benchmark::kMillisecond);

/// Only cut into cells.
void TablesParse(benchmark::State& state) {
    for (auto _ : state)
        for (const TableText& table : Tables()) {
            // A new parser for each table, so no pass gains from memory that an earlier one left
            // behind.
            CsvEx csv;
            benchmark::DoNotOptimize(csv.Load(AsBytes(table.text)));
        }
    CountBytes(state, AllText().size());
}
BENCHMARK(TablesParse)->Unit(benchmark::kMillisecond);

void TablesLoad(benchmark::State& state) {
    LogCapture silence;
    std::size_t rows = 0;
    for (auto _ : state)
        for (const TableText& table : Tables()) {
            // Creating the table is part of the time, as each pass fills a new one.
            const auto loaded = table.entry.create();
            loaded->Load(AsBytes(table.text), table.entry.name);
        }
    // Tables() ends each line with a newline, so newlines less the three headers are the rows:
    // 1003 give 1000.
    for (const TableText& table : Tables())
        rows += static_cast<std::size_t>(std::count(table.text.begin(), table.text.end(), '\n')) - 3;
    CountBytes(state, AllText().size());
    state.counters["rows"] = static_cast<double>(rows);
}
BENCHMARK(TablesLoad)->Unit(benchmark::kMillisecond);

/// As at start-up: tables from their enciphered pack, and the settings.
void StartUpTablesAndSettings(benchmark::State& state) {
    // Must come before the AESEncrypt() calls below, and the same key has to be in place when the
    // pack is read.
    AESHelper::LoadKey(R"(<cipher key="0123456789abcdef0123456789abcdef" vector="0123456789abcdef"/>)");
    Bytes pack;
    Writer writer(pack);
    // A 32-bit length, then that many bytes.
    const auto field = [&writer](std::string_view bytes) {
        writer.Put(static_cast<std::int32_t>(bytes.size()));
        writer.PutBytes(AsBytes(bytes));
    };
    writer.Put(static_cast<std::int32_t>(Tables().size()));
    LogCapture silence;
    // The library may call this function several times to settle the number of iterations, so
    // tables are registered only if there are none yet.
    if (CsvManager::GetInstance()->GetTables().empty()) AllTableDefines::RegisteAllTables();
    for (const TableText& table : Tables()) {
        const std::string text = AESHelper::AESEncrypt(table.text);
        writer.Put(static_cast<std::int32_t>(table.entry.id));
        field(AESHelper::AESEncrypt(std::string(table.entry.name)));
        // Counts the length that field() puts before the text as well: 100 enciphered bytes are
        // written as 104, then 100, then the bytes.
        writer.Put(static_cast<std::int32_t>(text.size() + 4));
        field(text);
    }
    const auto settings = SettingsTexts();
    for (auto _ : state) {
        // Each pass drops what the last one loaded; this is inside the timed loop and counts.
        CsvManager::GetInstance()->Destroy();
        if (!ReadTablesPack(pack)) state.SkipWithError("the pack can't be read");
        for (const auto& [file, text] : settings) file->load(text);
    }
    CsvManager::GetInstance()->Destroy();
    // Only the pack's bytes enter the rate, though the time includes the settings.
    CountBytes(state, pack.size());
}
BENCHMARK(StartUpTablesAndSettings)->Unit(benchmark::kMillisecond);

void SettingsBareLoop(benchmark::State& state) {
    std::string all;
    for (const auto& [file, text] : SettingsTexts()) all += text;
    BareLoop(state, all);
}
BENCHMARK(SettingsBareLoop)->Unit(benchmark::kMicrosecond);

// Parsing alone; the difference to SettingsLoad is the cost of putting the values into the
// settings.
void SettingsParse(benchmark::State& state) {
    const auto settings = SettingsTexts();
    std::size_t bytes = 0;
    for (const auto& [file, text] : settings) bytes += text.size();
    for (auto _ : state)
        for (const auto& [file, text] : settings) {
            XmlDocument document;
            benchmark::DoNotOptimize(document.Parse(text));
        }
    CountBytes(state, bytes);
}
BENCHMARK(SettingsParse)->Unit(benchmark::kMicrosecond);

void SettingsLoad(benchmark::State& state) {
    const auto settings = SettingsTexts();
    std::size_t bytes = 0;
    for (const auto& [file, text] : settings) bytes += text.size();
    LogCapture silence;
    for (auto _ : state)
        for (const auto& [file, text] : settings) file->load(text);
    CountBytes(state, bytes);
}
BENCHMARK(SettingsLoad)->Unit(benchmark::kMicrosecond);
}  // namespace

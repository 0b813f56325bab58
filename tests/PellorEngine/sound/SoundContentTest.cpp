/*
 * Checks the shipped sound files against the engine's own reader and tables. The first test
 * decodes each file in the sound folder and compares its length and loudest sample with fixed
 * bounds. The second joins two tables, resource ids to names and creature sounds to resource ids,
 * and looks for the file behind each row.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <map>

#include "PellorEngine/CsvEx.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/io/Files.h"
#include "platform/sound/SoundFile.h"

namespace {
constexpr std::string_view kFolder = PROJECT_DIR "/content/sounds/";
}

TEST(SoundContent, IsSoundAndNotTooLoud) {
    int count = 0;
    for (const auto& entry : std::filesystem::directory_iterator(kFolder)) {
        const std::string path = entry.path().string();
        SoundFile file(std::make_shared<const Bytes>(ReadFile(path).value()));
        ASSERT_TRUE(file.Ok()) << path;
        // Asks for a second more than the file claims, so that extra samples would show up in the
        // count below.
        const std::vector<float> samples = file.Read(file.Seconds() + 1);
        EXPECT_DOUBLE_EQ(static_cast<double>(samples.size()) / file.Channels() / file.Rate(), file.Seconds())
            << path;
        float loudest = 0;
        for (float sample : samples) loudest = std::max(loudest, std::abs(sample));
        EXPECT_TRUE(loudest > 0.02f && loudest < 0.6f) << path << ' ' << loudest;
        ++count;
    }
    // An empty folder would pass the loop without checking anything.
    EXPECT_GT(count, 0);
}

TEST(SoundContent, HasTheSoundsThatTheGamePlays) {
    std::map<int, std::string> names;
    const std::string index(AsText(ReadFile(PROJECT_DIR "/content/resources.csv").value()));
    for (std::string_view line : Split(index, '\n'))
        if (const auto comma = line.find(','); comma != std::string_view::npos)
            names[ParseNumber<int>(line.substr(0, comma)).value_or(0)] = Trim(line.substr(comma + 1));
    CsvEx table;
    ASSERT_TRUE(table.Load(PROJECT_DIR "/content/tables/creaturesound.csv"));
    for (int row = 0; row < table.GetRows(); ++row) {
        // A negative id passes without a file. An id that the index lacks gets an empty name and
        // so fails.
        const int resource = table.GetIntData(row, 2);
        EXPECT_TRUE(resource < 0 || FileExists(std::string(kFolder) + names[resource] + ".ogg"))
            << "sound " << table.GetIntData(row, 0);
    }
}

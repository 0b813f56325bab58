/*
 * Replaces the placeholders in the game's CSV tables by a word, once plain and once within colour
 * tags, and compares the two layouts character by character. The tags must not count as
 * characters, and after [-] the colour from before must come back. Look turns a layout into pairs
 * of code and colour for that comparison.
 */
#include "platform/draw/TextLayout.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <regex>

#include "platform/draw/Font.h"
#include "platform/io/Files.h"

namespace {

/// By character: its code and its colour, black for the label's own.
std::vector<std::pair<char32_t, Color>> Look(const std::string& text) {
    const TextLayout layout(*Font::Default(), text, {});
    std::vector<std::pair<char32_t, Color>> look;
    for (const TextLayout::Character& character : layout.Characters())
        look.emplace_back(character.code, character.color < 0
                                              ? Color{0, 0, 0, 1}
                                              : layout.Colors()[static_cast<std::size_t>(character.color)]);
    return look;
}

/// Whatever a text of the game is filled with: a colour in it ends where it ends.
TEST(TextLayoutTest, ColouredNamesLeaveTheColoursAroundThem) {
    // Matches {0} or {1:x}, which begin with a digit, but not {name}.
    const std::regex place(R"(\{\d[^}]*\})");
    int texts = 0;
    for (const auto& table : std::filesystem::directory_iterator("content/tables")) {
        if (table.path().extension() != ".csv") continue;
        std::istringstream lines{std::string(AsText(ReadFile(table.path().string()).value()))};
        for (std::string line; std::getline(lines, line);) {
            if (!std::regex_search(line, place)) continue;
            ++texts;
            const auto plain = Look(std::regex_replace(line, place, "剑"));
            const auto coloured = Look(std::regex_replace(line, place, "[2f78ff]剑[-]"));
            ASSERT_EQ(plain.size(), coloured.size()) << line;
            for (std::size_t i = 0; i < plain.size(); ++i)
                ASSERT_TRUE(plain[i].first == U'剑' || plain[i] == coloured[i]) << line;
        }
    }
    // Without this, tables in which nothing matches would pass unnoticed.
    EXPECT_GT(texts, 100);
}

}  // namespace

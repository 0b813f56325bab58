/*
 * Looks over the canvas for two mistakes that show without knowing the window. FindCutList
 * collects the texts of a list by widget name and looks them up among table columns that lack one
 * end cell. FindOddShares adds up numbered rate labels that have the same parent. Both return a
 * sentence about the first case they meet, or an empty string.
 */
#include "support/WindowSense.h"

#include <cmath>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <set>

#include "PellorEngine/CsvEx.h"
#include "platform/SceneObject.h"
#include "platform/io/Files.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Label.h"
#include "platform/ui/Layout.h"

namespace {

using Words = std::vector<std::string>;

/// The columns of all tables without their first or last cell, and where they are from.
const std::map<Words, std::string>& CutColumns() {
    // Built on the first call and kept, as it loads every table. The path is relative, so tests
    // must run in the project's folder.
    static const auto s_columns = [] {
        constexpr int kFewest = 4;  // shorter ones are alike by chance
        std::map<Words, std::string> columns;
        std::vector<Words> whole;
        for (const auto& file : std::filesystem::directory_iterator("content/tables")) {
            CsvEx table;
            if (file.path().extension() != ".csv" || !table.Load(ReadFile(file.path()).value_or(Bytes())))
                continue;
            // Column 0 is left out. A table needs at least five rows, so a cut column still has
            // four cells to match.
            for (int column = 1; column < table.GetCols() && table.GetRows() > kFewest; ++column) {
                Words words;
                for (int row = 0; row < table.GetRows(); ++row)
                    words.emplace_back(table.GetData(row, column));
                const std::string name =
                    file.path().stem().string() + "." + table.GetArrEName()[static_cast<std::size_t>(column)];
                // A column with repeated cells is skipped, since its texts say too little about
                // which row is absent.
                if (std::set<std::string>(words.begin(), words.end()).size() < words.size()) continue;
                // Cells A, B, C, D, E are stored as B to E and as A to D. When two columns give
                // the same cut, the first name stays.
                columns.emplace(Words(words.begin() + 1, words.end()), name);
                columns.emplace(Words(words.begin(), words.end() - 1), name);
                whole.push_back(words);
            }
        }
        for (const Words& words : whole) columns.erase(words);  // another table is longer by one row
        return columns;
    }();
    return s_columns;
}

}  // namespace

std::string FindCutList() {
    for (const Grid* list : Canvas::Get().Root().AllBelow<Grid>()) {
        std::map<std::string, Words> texts;  // by the widgets of a row
        // Texts are gathered in child order, which must be the table's order for a match.
        for (std::size_t i = 0; i < list->Owner()->ChildCount(); ++i)
            for (const Label* label : list->Owner()->Child(i)->AllBelow<Label>())
                texts[label->Owner()->Name()].push_back(label->Text());
        for (const auto& [widget, words] : texts)
            if (const auto cut = CutColumns().find(words); cut != CutColumns().end())
                return list->Owner()->Name() + " has all of " + cut->second + " but one, from " +
                       words.front() + " to " + words.back();
    }
    return "";
}

std::string FindOddShares() {
    std::map<std::pair<const SceneObject*, std::string>, double> sums;  // of "Label_Rate1", "Label_Rate2" ...
    for (const Label* label : Canvas::Get().Root().AllBelow<Label>()) {
        const std::string name = label->Owner()->Name();
        // For "Label_Rate12" this is 10, the length of "Label_Rate". A name without a number gives
        // its full length and is passed over.
        const std::size_t end = name.find_last_not_of("0123456789") + 1;
        if (end < name.size() && name.find("Rate") != name.npos)
            sums[{label->Owner()->Parent(), name.substr(0, end)}] += std::atof(label->Text().c_str());
    }
    constexpr double kWhole = 100, kNear = 5, kSame = 0.001;
    for (const auto& [shares, sum] : sums)
        if (const double miss = std::abs(sum - kWhole); miss > kSame && miss < kNear)
            return shares.second + " make " + std::to_string(sum) + " %";
    return "";
}

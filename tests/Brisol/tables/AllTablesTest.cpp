/*
 * Runs the same checks over every entry that AllTables() returns, so a new table is covered as
 * soon as it is listed there. Each entry's create() makes a fresh table, which then loads a row
 * built from its own columns by SampleRow, a row of malformed cells, or its file under
 * content/tables. Good text goes on to ExpectSavedAlike, which saves the table, loads the result
 * into a second table and compares the two saved texts.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <set>

#include "Brisol/tables/AllTableDefines.h"
#include "PellorEngine/CsvManager.h"
#include "platform/Log.h"
#include "platform/io/Files.h"
#include "support/TableText.h"
#include "support/TemporaryFolder.h"

namespace {
/// One row whose cells all hold the type's own kind of text.
std::string SampleRow(const std::vector<TableColumn>& columns) {
    std::string row;
    for (const TableColumn& column : columns) {
        // Comparing addresses tells the first column from the others, so that the commas stand
        // between cells only.
        if (&column != &columns[0]) row += ',';
        switch (column.member.Type()) {
            case TextMember::Kind::Bool:
                row += "True";
                break;
            case TextMember::Kind::Float:
                row += "1.5";
                break;
            case TextMember::Kind::Vector:
                row += "1|2|3";
                break;
            case TextMember::Kind::None:
            case TextMember::Kind::Text:
                if (&column == &columns[0]) row += "text";  // a row without it is not saved
                break;
            default:
                row += '7';
                break;
        }
    }
    return row;
}

/// Saves a table, loads it again and saves that: all cells must be the same.
void ExpectSavedAlike(const TableEntry& entry, CsvExWrapper& table, int rows) {
    const TemporaryFolder folder;
    const std::string file = folder / "table.csv";
    // The first save is the yardstick, not the text the table was loaded from, so a number may be
    // written in another form than it was read in.
    ASSERT_TRUE(table.Save(file, true));
    CsvEx saved;
    // This copy has to be read before the second table saves, since the second text is read from
    // the same path.
    ASSERT_TRUE(saved.Load(file));
    ASSERT_EQ(saved.GetRows(), rows);
    const std::unique_ptr<CsvExWrapper> again = entry.create();
    ASSERT_TRUE(again->Load(file));
    ASSERT_TRUE(again->Save());
    CsvEx savedAgain;
    ASSERT_TRUE(savedAgain.Load(file));
    ASSERT_EQ(savedAgain.GetRows(), rows);
    for (int row = 0; row < rows; ++row)
        for (int i = 0; i < saved.GetCols(); ++i)
            EXPECT_EQ(saved.GetData(row, i), savedAgain.GetData(row, i)) << "row " << row << ", column " << i;
}
}  // namespace

TEST(AllTables, HaveIdsNamesAndANumberAsKey) {
    std::set<std::uint32_t> ids;
    std::set<std::string_view> names;
    for (const TableEntry& entry : AllTables()) {
        // insert() reports false for a value that is already in the set, so a second table with
        // the same id or name fails here.
        EXPECT_TRUE(ids.insert(entry.id).second) << entry.name;
        EXPECT_TRUE(names.insert(entry.name).second) << entry.name;
        // GetTableType answers 0 for a name it does not know, so no table may have that id.
        EXPECT_GE(entry.id, 1u);
        const std::unique_ptr<CsvExWrapper> table = entry.create();
        ASSERT_FALSE(table->GetColumns().empty()) << entry.name;
    }
    // The check runs from file to table: a table may do without a file, but a .csv file must bear
    // the name of a table.
    for (const auto& file : std::filesystem::directory_iterator(PROJECT_DIR "/content/tables"))
        EXPECT_TRUE(file.path().extension() != ".csv" || names.contains(file.path().stem().string()))
            << file.path();
}

TEST(AllTables, SaveTheRowTheyLoad) {
    for (const TableEntry& entry : AllTables()) {
        SCOPED_TRACE(entry.name);
        LogCapture log;
        const std::unique_ptr<CsvExWrapper> table = entry.create();
        const std::string text = TableText(table->GetColumns().size(), SampleRow(table->GetColumns()));
        if (!table->Load(AsBytes(text), entry.name)) {
            // Load may return false here only if it logs no error; a refusal with an error fails
            // the test.
            EXPECT_EQ(log.Count(LogLevel::Error), 0);  // a table may refuse a text by its name
            continue;
        }
        EXPECT_EQ(log.Count(LogLevel::Error, "can't read"), 0);
        ExpectSavedAlike(entry, *table, 1);
    }
}

TEST(AllTables, ABadCellCostsNoOtherRow) {
    LogCapture log;
    for (std::string_view cell :
         {"1*2|", "|", "*", "#", ":", "1|x|2", "1#*|", "Task|*#Variable", "x*y|7*8*9"}) {
        for (const TableEntry& entry : AllTables()) {
            const std::unique_ptr<CsvExWrapper> table = entry.create();
            const std::size_t columns = table->GetColumns().size();
            // With three columns and the cell "|" the text becomes "1,|,|" followed by "2,3". The
            // bad row comes first, so that a load which gives up there would never reach the good
            // one.
            std::string bad = "1", good = "2,3";  // the key is in the first or second column
            for (std::size_t i = 1; i < columns; ++i) (bad += ',') += cell;
            const std::string text = TableText(columns, bad + '\n' + good);
            if (!table->Load(AsBytes(text), entry.name)) continue;  // refused by its name
            const TemporaryFolder folder;
            ASSERT_TRUE(table->Save(folder / "table.csv", true));
            // The good row was last, so "1" at the start of the last row would mean that it was
            // lost. Whether the bad row itself is kept does not matter.
            EXPECT_NE(table->GetText().GetData(table->GetText().GetRows() - 1, 0), "1")
                << entry.name << ' ' << cell;
        }
    }
}

TEST(AllTables, ContentFilesLoadWithoutAComplaint) {
    for (const TableEntry& entry : AllTables()) {
        const std::string name(entry.name);
        const std::string file = PROJECT_DIR "/content/tables/" + name + ".csv";
        if (!FileExists(file)) continue;
        SCOPED_TRACE(name);
        LogCapture log;
        const std::unique_ptr<CsvExWrapper> table = entry.create();
        EXPECT_TRUE(table->Load(file));
        // The header of the file and the columns declared in code must agree in number, or cells
        // would have no column to go to.
        EXPECT_EQ(table->GetText().GetCols(), static_cast<int>(table->GetColumns().size()));
        // Each line gets a failure of its own, so one run shows all complaints about a file.
        for (const LogCapture::Line& line : log.Lines())
            if (line.level != LogLevel::Info) ADD_FAILURE() << line.text;
        ExpectSavedAlike(entry, *table, table->GetText().GetRows());
    }
}

TEST(AllTableDefines, FindsTablesByName) {
    // Names must match in case: "playerconfig" is found and "PlayerConfig" is not.
    EXPECT_EQ(AllTableDefines::GetTableType("playerconfig"), 72u);
    EXPECT_EQ(AllTableDefines::GetTableType("PlayerConfig"), 0u);
    EXPECT_EQ(AllTableDefines::GetTableType("diamond_other"), 26u);
    EXPECT_EQ(AllTableDefines::GetTableType(""), 0u);
}

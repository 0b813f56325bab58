/*
 * Checks how the CSV class splits text into cells, which rows and headers it accepts, how its
 * getters treat bad values and what it writes back. Most tests go through Read, which puts a valid
 * header of three columns in front of the rows, so they only spell out the data. Tests of the
 * header itself call Load directly and look at the captured log.
 */
#include "PellorEngine/CsvEx.h"

#include <gtest/gtest.h>

#include "platform/Log.h"
#include "support/TemporaryFolder.h"

namespace {
using Cells = std::vector<std::string>;

constexpr std::string_view kHeader = "名,值,注\nName,Value,Note\nstring,int,\n";

CsvEx Read(std::string_view rows) {
    CsvEx csv;
    csv.Load(AsBytes(std::string(kHeader) + std::string(rows)));
    return csv;
}

// Asks for more columns than there are, since GetData answers with an empty text outside the
// table, and then cuts the empty cells off the end. Empty last cells are therefore not seen here.
Cells Row(const CsvEx& csv, int row) {
    Cells cells;
    for (int column = 0; column < 10; ++column) cells.emplace_back(csv.GetData(row, column));
    while (!cells.empty() && cells.back().empty()) cells.pop_back();
    return cells;
}

TEST(CsvEx, SplitsLinesIntoCells) {
    // Leading spaces go while trailing ones stay, and doubled quotes are kept as written. A single
    // character behind a closing quote becomes the next cell, but with two of them the quote stays
    // inside the cell.
    const std::pair<std::string_view, Cells> kCases[] = {
        {"1,,3", {"1", "", "3"}},
        {"1,2,", {"1", "2", ""}},
        {"1,2, ", {"1", "2"}},
        {"  x ,y", {"x ", "y"}},
        {"\"a,b\",c", {"a,b", "c"}},
        {R"("say ""hi""",d)", {R"(say ""hi"")", "d"}},
        {"\"ab\"x", {"ab", "x"}},
        {"\"ab\"中", {"ab", "中"}},  // one character, though three bytes
        {"\"ab\"xy", {"ab\"xy"}},
        {"1,\"\",3", {"1", "", "3"}},
        {"\t", {"\t"}},
        {"1,2,3,,", {"1", "2", "3"}},  // commas behind the last column
    };
    for (const auto& [line, cells] : kCases) {
        // The extra line shows that the cell text ends before the line break and that the next row
        // is still found.
        const CsvEx csv = Read(std::string(line) + "\r\nnext");
        ASSERT_EQ(csv.GetRows(), 2) << line;
        EXPECT_EQ(Cells(csv.GetRow(0).begin(), csv.GetRow(0).end()), cells) << line;
    }
}

TEST(CsvEx, DropsBlankRowsAndEndsLinesLikeEveryEditor) {
    const CsvEx csv = Read("\"\",\n1\r\n\n   \n,,\n2\r3");
    ASSERT_EQ(csv.GetRows(), 3);
    EXPECT_EQ(csv.GetData(2, 0), "3");
    EXPECT_EQ(csv.GetLine(2), 10);
}

TEST(CsvEx, GettersNeverFail) {
    // A number must fill its whole cell apart from spaces: "12a" gives 0 and " 7 " gives 7, while
    // 1.5 read as a whole number gives 0. For a switch "TRUE" holds but "1" does not.
    const CsvEx csv = Read("12a, 7 ,TRUE\n1.5,-1e2,1");
    EXPECT_EQ(csv.GetIntData(0, 0), 0);
    EXPECT_EQ(csv.GetIntData(0, 1), 7);
    EXPECT_TRUE(csv.GetBoolData(0, 2));
    EXPECT_FALSE(csv.GetBoolData(1, 2));
    EXPECT_FLOAT_EQ(csv.GetFloatData(1, 1), -100);
    EXPECT_EQ(csv.GetInt64Data(1, 0), 0);
    EXPECT_EQ(csv.GetIntData(5, 5), 0);
    EXPECT_EQ(csv.GetData(-1, 0), "");
}

TEST(CsvEx, RefusesBadHeaders) {
    const struct {
        std::string_view text;
        std::string_view error;
    } kCases[] = {
        {"", ""},
        {"a,b\n\nint,int\n1,2", ""},
        {"a,b\na,b", ""},
        {"a,b,a\nx,y,z\n,,\n", "表头第一行重复！读取失败!"},
        {"a,b\nx,x\n,\n", "表头第二行重复！读取失败!"},
    };
    for (const auto& [text, error] : kCases) {
        LogCapture log;
        CsvEx csv;
        EXPECT_FALSE(csv.Load(AsBytes(text))) << text;
        // An empty error asks for no message, as the count is then compared with 0; the refusal
        // alone is tested.
        EXPECT_GE(log.Count(LogLevel::Error, error), error.empty() ? 0 : 1) << text;
    }
    LogCapture log;
    CsvEx().Load(AsBytes("a,b,a\n"));
    EXPECT_EQ(log.Count(LogLevel::Error, "第0列a和第2列a重复"), 1);
}

TEST(CsvEx, AStrayCommaCostsNoMoreThanItsRow) {
    LogCapture log;
    CsvEx csv;
    EXPECT_TRUE(csv.Load(AsBytes("a,b,c,,\nx,y,z,,\n,,,,\n1,2,3\n4,5\n6,7,8,9,0,1\n2,3,4,,,")));
    ASSERT_EQ(csv.GetRows(), 3);
    EXPECT_EQ(csv.GetData(1, 0), "4");
    EXPECT_EQ(csv.GetData(2, 2), "4");
    EXPECT_EQ(log.Count(LogLevel::Error), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "csv: line 6 has 6 cells"), 1);
}

TEST(CsvEx, WritesWhatItReadsBack) {
    CsvEx csv = Read("1,\"a,b\",c\n,x,y\n3,,z");
    csv.SetData(2, 1, "新");
    csv.SetData(9, 9, "nowhere");
    const int row = csv.AddRow();
    csv.SetData(row, 0, "4");
    const std::string text = csv.Save();
    // The row without a first cell is left out on saving, although it still held index 1 when
    // SetData addressed row 2. The cell with a comma gets its quotes back, and no line break
    // follows the last row.
    EXPECT_EQ(text, "\xEF\xBB\xBF" + std::string(kHeader) + "1,\"a,b\",c\n3,新,z\n4,,");

    CsvEx again;
    ASSERT_TRUE(again.Load(AsBytes(text)));
    EXPECT_EQ(again.GetArrCName()[0], "名");
    EXPECT_EQ(again.GetIndexType()[1], eTypes::TypeInt);
    EXPECT_EQ(Row(again, 0), (Cells{"1", "a,b", "c"}));
}

TEST(CsvEx, ReadsAndWritesFiles) {
    const TemporaryFolder folder;
    const std::string file = folder / "deep/a.csv";
    LogCapture log;
    CsvEx csv = Read("1,2,3");
    // The folder "deep" doesn't exist yet, so this fails. The next call may create it, after which
    // saving works without that permission.
    EXPECT_FALSE(csv.Save(file, false));
    EXPECT_EQ(log.Count(LogLevel::Error, "Cann't Open csv  errinfo="), 1);
    EXPECT_TRUE(csv.Save(file, true));
    EXPECT_TRUE(csv.Save(file, false));
    csv.Clear();
    EXPECT_TRUE(csv.Load(file));
    EXPECT_EQ(csv.GetRows(), 1);
    EXPECT_FALSE(csv.Load(folder / "none.csv"));
    EXPECT_EQ(log.Count(LogLevel::Error, "none.csvLoad Failed!"), 1);
}
}  // namespace

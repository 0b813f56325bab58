/*
 * Checks the way of a table from csv text to typed rows and back, together with the helpers that
 * read enumerated and list cells. The goods table ties each column to a field by position; Load
 * fills the rows and hands them to LoadPair, which reads the list of parts and remembers the row's
 * address. The tests feed it good, bad and repeated rows under one common header and look at the
 * rows, at the logged errors and at the file that Save writes. The list helpers are then tried on
 * their own, mostly with tables of cells and expected results.
 */
#include "PellorEngine/Table.h"

#include <gtest/gtest.h>

#include "PellorEngine/ListCell.h"
#include "platform/Log.h"

namespace {
// The place in the array is the value: "High" is 2, and the empty entry makes an empty cell 0.
constexpr EnumText kGrades[] = {{}, {"Low"}, {"High", "GRADE_HIGH"}};

struct CGoodsPair {
    std::int32_t m_nID = 0;
    std::uint32_t m_uMask = 0;
    std::int64_t m_lPrice = 0;
    float m_fWeight = 0;
    bool m_bRare = false;
    std::string m_strGrade;
    Vec3 m_vecPos{0};
    std::string m_strParts;

    // Belongs to no column: LoadPair fills it from m_strParts.
    std::vector<std::uint16_t> m_lstParts;
    // Only the price counts, so a change of another field leaves the sum as it was.
    std::int64_t GetSum() const { return m_lPrice; }
};

class CGoodsTable : public Table<CGoodsTable, CGoodsPair> {
public:
    static constexpr std::string_view kTable = "Goods";
    // Goes by position, in step with the columns of kHeader. The nullptr holds the place of the
    // seventh, Note, which is read into no field; without it Pos and Parts would each be taken
    // from the column before their own.
    static inline const Column<CGoodsPair> kColumns[] = {
        &CGoodsPair::m_nID,
        &CGoodsPair::m_uMask,
        &CGoodsPair::m_lPrice,
        &CGoodsPair::m_fWeight,
        &CGoodsPair::m_bRare,
        {&CGoodsPair::m_strGrade, kGrades},
        nullptr,
        &CGoodsPair::m_vecPos,
        &CGoodsPair::m_strParts,
    };

    // The name is compared in lower case because GetName gives it so: "Goods_Foreign" is refused
    // here.
    bool CanLoad() const { return GetName() != "goods_foreign"; }
    // Keeps the address of the row, so the rows must not move once they have come through here. A
    // bad part is logged, but the row stays.
    void LoadPair(CGoodsPair& row) {
        if (!ListNumbers(row.m_strParts, row.m_lstParts)) LogBadCell(row.m_strParts);
        m_byPrice.push_back(&row);
    }
    CGoodsPair& Change(std::size_t row) { return m_lst[row]; }

    std::vector<const CGoodsPair*> m_byPrice;
};

constexpr std::string_view kHeader =
    "a,b,c,d,e,f,g,h,i\nID,Mask,Price,Weight,Rare,Grade,Note,Pos,Parts\nint,uint,int64,float,bool,string,,"
    "Vector3,string\n";

std::string Text(std::string_view rows) {
    return std::string(kHeader) + std::string(rows);
}

TEST(Table, FillsRowsByTheirColumns) {
    LogCapture log;
    CGoodsTable table;
    // The first row tries what is special in each column: -1 wraps to 4294967295, the price needs
    // more than 32 bits, and of "High|more" only the part before the bar is kept. The second
    // leaves all but its key at the defaults.
    ASSERT_TRUE(table.Load(AsBytes(Text("5,-1,9000000000,1.5,TRUE,High|more,x,0.5|1|2,7|8\n"
                                        "3,,,,,,,,\n")),
                           "Goods"));
    EXPECT_EQ(log.Count(LogLevel::Error), 0);
    EXPECT_EQ(log.Count(LogLevel::Info, "csv: load succeed,type = "), 1);
    EXPECT_EQ(table.GetName(), "goods");
    // The text is let go once the rows are filled.
    EXPECT_EQ(table.GetText().GetRows(), 0);

    const CGoodsPair* row = table.Find(5);
    ASSERT_EQ(row, &table.Rows()[0]);
    EXPECT_EQ(table.m_byPrice[0], row);
    EXPECT_EQ(row->m_uMask, 4294967295u);
    EXPECT_EQ(row->m_lPrice, 9000000000);
    EXPECT_EQ(row->m_fWeight, 1.5f);
    EXPECT_TRUE(row->m_bRare);
    EXPECT_EQ(row->m_strGrade, "High");
    EXPECT_EQ(row->m_vecPos, Vec3(0.5f, 1, 2));
    EXPECT_EQ(row->m_lstParts, (std::vector<std::uint16_t>{7, 8}));
    EXPECT_EQ(table.Rows()[1].m_nID, 3);
    EXPECT_EQ(table.Find(4), nullptr);
}

TEST(Table, LogsABadCellOnceAndKeepsTheRow) {
    LogCapture log;
    CGoodsTable table;
    // Four cells are bad: "1" is no bool, "1|2" lacks the third number of a Vector3, 1.5 is no
    // whole number, and x is no part. Each costs one message and leaves its field at the default.
    ASSERT_TRUE(table.Load(AsBytes(Text("1,0,0,0,1,,,1|2,\n2,0,1.5,,,,,,4|x|5\n")), "Goods"));
    EXPECT_EQ(log.Count(LogLevel::Error), 4);
    EXPECT_EQ(log.Count(LogLevel::Error, "CGoodsTable, line 4, column Rare: can't read \"1\""), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "line 4, column Pos"), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "line 5, column Price"), 1);
    EXPECT_EQ(log.Count(LogLevel::Error, "line 5, column Parts"), 1);
    ASSERT_EQ(table.Rows().size(), 2u);
    EXPECT_FALSE(table.Find(1)->m_bRare);
    EXPECT_EQ(table.Find(2)->m_lPrice, 0);
    // Only x is lost from "4|x|5"; the parts on both sides of it stay.
    EXPECT_EQ(table.Find(2)->m_lstParts, (std::vector<std::uint16_t>{4, 5}));
}

TEST(Table, ARepeatedKeyCostsItsOwnRow) {
    LogCapture log;
    CGoodsTable table;
    table.Load(AsBytes(Text("1,1,,,,,,,\n2,2,,,,,,,\n1,3,,,,,,,\n4,4,,,,,,,\n")), "Goods");
    EXPECT_EQ(log.Count(LogLevel::Error, "line 6, key 1"), 1);
    EXPECT_EQ(table.Rows().size(), 3u);
    EXPECT_EQ(table.m_byPrice.size(), 3u);
    EXPECT_EQ(table.Find(1)->m_uMask, 1u);
    ASSERT_NE(table.Find(4), nullptr);
    EXPECT_EQ(table.Find(4)->m_uMask, 4u);
}

TEST(Table, KeepsTheFirstTextItAccepts) {
    LogCapture log;
    CGoodsTable table;
    EXPECT_FALSE(table.Load(AsBytes("broken"), "Goods"));
    EXPECT_EQ(log.Count(LogLevel::Error, "csv: load error!,type = "), 1);
    // Neither the broken text nor the refused name counts as loaded, so the table is still open
    // for the next text.
    EXPECT_FALSE(table.Load(AsBytes(Text("1,,,,,,,,")), "Goods_Foreign"));
    EXPECT_TRUE(table.Rows().empty());
    EXPECT_TRUE(table.Load(AsBytes(Text("2,,,,,,,,")), "Goods"));
    // Answers true but changes nothing: the row with key 2 stays.
    EXPECT_TRUE(table.Load(AsBytes(Text("3,,,,,,,,")), "Goods"));
    EXPECT_EQ(table.Rows()[0].m_nID, 2);
}

TEST(Table, SavesWhatItLoads) {
    const std::string file = BUILD_DIR "/goods.csv";
    LogCapture log;
    CGoodsTable table;
    table.Load(AsBytes(Text("5,-1,9000000000,1.5,TRUE,High|more,x,0.5|1|2,7|8\n6,0,0,0,FALSE,Odd,,0|0|0,a")),
               "Goods");
    // A real line break inside a cell would split the row in the file, so it is written as a
    // backslash and an n.
    table.Change(1).m_strParts = "one\ntwo";
    ASSERT_TRUE(table.Save(file, true));

    CsvEx text;
    ASSERT_TRUE(text.Load(file));
    // Both names of the value are written, and reading takes the first again.
    EXPECT_EQ(text.GetData(0, 5), "High|GRADE_HIGH");
    EXPECT_EQ(text.GetData(1, 5), "");  // no name of the column
    EXPECT_EQ(text.GetData(1, 8), "one\\ntwo");

    CGoodsTable again;
    ASSERT_TRUE(again.Load(file));
    // The second reading must leave two rows and two pointers, not four.
    ASSERT_TRUE(again.Load(file));
    EXPECT_EQ(again.Rows().size(), 2u);
    ASSERT_EQ(again.m_byPrice.size(), 2u);  // nothing points to the rows that were there before
    EXPECT_EQ(again.m_byPrice[0], &again.Rows()[0]);
    EXPECT_EQ(again.Find(5)->m_uMask, 4294967295u);
    EXPECT_EQ(again.Find(5)->m_vecPos, Vec3(0.5f, 1, 2));
    ASSERT_TRUE(again.Save());
}

TEST(Table, SumsTellOfChangedRows) {
    CGoodsTable table;
    table.Load(AsBytes(Text("1,,5,,,,,,")), "Goods");
    table.InitTableSum();
    EXPECT_TRUE(table.CheckAllSum());
    table.Change(0).m_lPrice = 1;
    EXPECT_FALSE(table.CheckAllSum());
}

TEST(Table, NamesOfAnEnumeratedColumn) {
    LogCapture log;
    EXPECT_EQ(EnumValue(kGrades, "High"), 2);
    EXPECT_EQ(EnumValue(kGrades, ""), 0);
    EXPECT_EQ(log.Count(LogLevel::Error), 0);
    // Upper and lower case differ: "high" is unknown and gives 0 with one error.
    EXPECT_EQ(EnumValue(kGrades, "high"), 0);
    EXPECT_EQ(log.Count(LogLevel::Error, "错误的枚举类型！str=high"), 1);
    constexpr EnumText kNoNames[] = {{""}};
    // Where no entry has a name, an unknown text gives 0 silently, so the count of errors stays at
    // 1.
    EXPECT_EQ(EnumValue(kNoNames, "High"), 0);
    EXPECT_EQ(log.Count(LogLevel::Error), 1);
    std::string name, nameCN;
    EXPECT_TRUE(EnumValueString(kGrades, 2, name, nameCN));
    EXPECT_EQ(name + "," + nameCN, "GRADE_HIGH,High");
    // Value 0 has no names and 3 lies behind the last entry; neither can be named.
    EXPECT_FALSE(EnumValueString(kGrades, 0, name, nameCN));
    EXPECT_FALSE(EnumValueString(kGrades, 3, name, nameCN));
}

TEST(CsvManager, MakesEachTableOnce) {
    CsvManager manager;
    manager.AddCSVCreate(7, TableOf<CGoodsTable>(7).create, "csv/Goods");
    EXPECT_EQ(manager.GetCsv<CGoodsTable>(), nullptr);
    CsvExWrapper* table = manager.GetOrCreateGetCsv(7);
    ASSERT_NE(table, nullptr);
    EXPECT_EQ(manager.GetOrCreateGetCsv(7), table);
    EXPECT_EQ(manager.GetCsv<CGoodsTable>(), table);
    EXPECT_EQ(manager.GetOrCreateGetCsv(8), nullptr);
    EXPECT_EQ(manager.GetTableNameByType(7), "csv/Goods");
    EXPECT_TRUE(manager.CheckCsvData());
    manager.RemoveCSV(7);
    EXPECT_EQ(manager.GetCsv(7), nullptr);

    LogCapture log;
    // RemoveCSV took away the table but not its registration, so 7 is still taken and the second
    // path is reported.
    manager.AddCSVCreate(7, TableOf<CGoodsTable>(7).create, "csv/Other");
    EXPECT_EQ(log.Count(LogLevel::Error, "csv/Other"), 1);
}

TEST(ListCell, SplitsPartsAndValues) {
    EXPECT_TRUE(ListParts("").empty());
    EXPECT_EQ(ListParts("a||").size(), 3u);
    const auto pair = ListValues<std::uint16_t, std::string>("7*x");
    ASSERT_TRUE(pair);
    EXPECT_EQ(std::get<0>(*pair), 7);
    EXPECT_EQ(std::get<1>(*pair), "x");
    // The number of values must fit exactly and each must be readable: 70000 is above 65535, the
    // most that 16 bits hold.
    for (std::string_view bad : {"", "7", "7*x*y", "70000*x", "a*x"})
        EXPECT_FALSE((ListValues<std::uint16_t, std::string>(bad))) << bad;
}

TEST(ListCell, ABadPartHidesNoOther) {
    const struct {
        std::string_view cell;
        std::vector<int> numbers;
        bool good;
    } kCases[] = {
        {"", {}, true},          {"|", {}, true},     {"7|8|", {7, 8}, true},
        {"7||8", {7, 8}, true},  {"x|8", {8}, false}, {"7|8*9|7", {7, 7}, false},
        {"7| |9", {7, 9}, true},
    };
    for (const auto& [cell, numbers, good] : kCases) {
        std::vector<int> read, each, distinct;
        EXPECT_EQ(ListNumbers(cell, read), good) << cell;
        EXPECT_EQ(read, numbers) << cell;
        EXPECT_EQ(ListEach<int>(cell, [&each](int number) { each.push_back(number); }), good) << cell;
        EXPECT_EQ(each, numbers) << cell;
        EXPECT_EQ(ListDistinct(cell, distinct), good) << cell;
        // Repeats may drop out, as with the two sevens of "7|8*9|7", so there can be fewer but not
        // more.
        EXPECT_LE(distinct.size(), numbers.size()) << cell;
    }
}

TEST(ListCell, APartFillsAllOrNothing) {
    // The -1 shows that nothing was written: in "7*x" the 7 is readable, yet it must not reach
    // first when the second value fails.
    for (const auto& [cell, good, filled] : {std::tuple{"7*8", true, 7},
                                             {"", true, -1},
                                             {" ", true, -1},
                                             {"7", false, -1},
                                             {"7*x", false, -1}}) {
        int first = -1, second = -1;
        EXPECT_EQ(ReadPart(cell, first, second), good) << cell;
        EXPECT_EQ(first, filled) << cell;
    }
}

TEST(ListCell, SlotsKeepTheirPlaces) {
    const struct {
        std::string_view cell;
        std::array<int, 3> slots;
        // An empty or bad part leaves its slot at -1 and the later ones keep their places. Parts
        // behind the last slot aren't looked at, so the x in "1|2|3|4|x" does no harm.
        bool good;
    } kCases[] = {{"1||3|", {1, -1, 3}, true}, {"x|2", {-1, 2, -1}, false}, {"1|2|3|4|x", {1, 2, 3}, true}};
    for (const auto& [cell, slots, good] : kCases) {
        std::array<int, 3> array{-1, -1, -1};
        // A vector has as many slots as its size, so it must be sized beforehand.
        std::vector<int> list(3, -1);
        EXPECT_EQ(ListSlots<int>(cell, array), good) << cell;
        EXPECT_EQ(array, slots) << cell;
        ListSlots<int>(cell, list);
        EXPECT_TRUE(std::equal(list.begin(), list.end(), slots.begin())) << cell;
    }
}
}  // namespace

#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "PellorEngine/CsvEx.h"
#include "PellorEngine/TextMember.h"

/// A name that an enumerated column uses, and its enumerator without the prefix where that reads differently.
/// A column's names stand in an array by value; a value without a name has an empty entry.
struct EnumText {
    std::string_view name;
    std::string_view member = name;
};

/// The value of a column's name; 0 for an empty name, and with an error line for an unknown one. A column
/// whose only entry is the empty one has no names: then it is 0 without a word.
std::int32_t EnumValue(std::span<const EnumText> names, std::string_view str);
/// The way back: the enumerator without its prefix and the name in the file. False for a value without one.
bool EnumValueString(std::span<const EnumText> names, std::int32_t nType, std::string& strName,
                     std::string& strNameCN);

template <typename E>
E EnumValue(std::span<const EnumText> names, std::string_view str) {
    return static_cast<E>(EnumValue(names, str));
}

/// A column of a content table: the row's member that it fills, or none.
struct TableColumn {
    TextMember member;
    std::span<const EnumText> names;  // of an enumerated column, which is read up to the first '|'
};

/// The base of every table: owns the CSV text while it is read. Content tables derive from Table (Table.h).
class CsvExWrapper {
public:
    virtual ~CsvExWrapper() = default;
    CsvExWrapper(const CsvExWrapper&) = delete;

    /// Loads a text of the table pack and lets go of it. The first text that loads and that the table accepts
    /// stays: from then on this answers true without reading.
    bool Load(ByteView uData, std::string_view strName);
    /// Loads a loose file. The text's rows stay.
    bool Load(const std::string& strPath);
    /// Writes the records to a file, by default the one that was loaded (see CsvEx::Save).
    bool Save(const std::string& strPath = {}, bool bNewCreate = false);

    bool IsLoaded() const { return m_bLoaded; }
    /// The table's name as the pack gives it, in lower case.
    const std::string& GetName() const { return m_strName; }
    const CsvEx& GetText() const { return m_csv; }
    const std::vector<TableColumn>& GetColumns() const { return m_columns; }

    /// Remembers a sum of each record; CheckAllSum tells whether all are still the same.
    virtual void InitTableSum() {}
    virtual bool CheckAllSum() const { return true; }

    /// For cells that must hold commas: these are written as semicolons.
    static std::string LoadStringWithComma(std::string text);
    static std::string SaveStringWithComma(std::string text);

protected:
    /// The class name appears in the log.
    CsvExWrapper(std::string_view className, std::vector<TableColumn> columns)
        : m_className(className), m_columns(std::move(columns)) {}

    /// Makes the records from the rows of m_csv. False refuses the text: a later one may still fill the
    /// table.
    virtual bool LoadRows() = 0;
    /// Appends a row to m_csv for each record.
    virtual void SaveRows() = 0;

    /// Fills a record from a row, column by column; bad cells are logged and read as 0.
    void ReadRow(int row, void* record);
    void WriteRow(const void* record);
    /// A cell of the row that is being read, for columns that no member takes as it is.
    std::string_view Cell(int column) const;
    /// The same cell while rows are written.
    void SetCell(int column, std::string_view text);
    /// Logs a text member of the record being read that can't be understood, with table, line and column.
    void LogBadCell(const std::string& member) const;

    /// Files the record being read under its key, with its place among the records. A repeated key is logged
    /// and gives false.
    bool AddKey(std::int32_t key, std::size_t place);
    /// The place of the record with that key, or -1.
    int FindKey(std::int32_t key) const;
    void ClearKeys() { m_dic.clear(); }

    CsvEx m_csv;

private:
    void LogRow(std::string_view message) const;
    void LogBadCell(std::size_t column, std::string_view cell) const;

    std::string_view m_className;
    std::vector<TableColumn> m_columns;
    std::string m_strName;
    std::string m_strOpenPath;
    std::unordered_map<std::int32_t, std::int32_t> m_dic;
    int m_row = 0;  // being read, into m_record
    const void* m_record = nullptr;
    bool m_bLoaded = false;
};

#pragma once
#include <cstdint>
#include <deque>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "platform/Reader.h"

/// What the third header row of a content file says of a column. It informs; no getter checks it.
enum class eTypes : std::int32_t {
    TypeUnknown,
    Typedouble,
    Typefloat,
    TypeInt,
    TypeUint,
    TypeBool,
    TypeString,
    TypeInt64,
    TypeVector3,
};

/// One CSV text in memory: three header rows (display names, field names, column types) and the data rows,
/// whose cells are texts. Rows may be shorter than the header. Rows and columns count from 0; a cell that
/// does not exist reads as empty, and one that is no number or no bool as 0 or false.
class CsvEx {
public:
    /// Reads a whole text and appends its rows to those that are there. False when a header row is missing or
    /// repeats a name. A row with more cells than the header is logged and left out: a comma too many has
    /// moved its cells into wrong columns. Blank cells behind the last column do no harm.
    bool Load(ByteView bytes);
    bool Load(const std::string& strPath);
    /// The whole text, as UTF-8 with a byte-order mark. Rows with a blank first cell are left out.
    std::string Save() const;
    /// Writes it to a file that exists, or with `bNewCreate` to a new one in place of any old one.
    bool Save(const std::string& strPath, bool bNewCreate) const;

    int GetRows() const { return static_cast<int>(m_dt.size()); }
    int GetCols() const { return static_cast<int>(m_strArrEName.size()); }
    /// Appends a row with an empty cell for each field name, and gives its number.
    int AddRow();
    void SetData(int uRow, int uCol, std::string_view data);
    /// The text stays where it is until the rows are cleared.
    std::string_view GetData(int uRow, int uCol) const;
    /// All cells of a row that exists.
    std::span<const std::string_view> GetRow(int uRow) const {
        return {m_cells.data() + m_dt[uRow].first, m_dt[uRow].count};
    }
    std::int32_t GetIntData(int uRow, int uCol) const;
    std::int64_t GetInt64Data(int uRow, int uCol) const;
    float GetFloatData(int uRow, int uCol) const;
    bool GetBoolData(int uRow, int uCol) const;
    /// The line of the file, from 1, that a row was read from; 0 for an added row.
    int GetLine(int uRow) const { return static_cast<int>(m_dt[uRow].line); }
    /// Removes the data rows; the header stays.
    void Clear();

    /// The three header cells of a column. False for one that the header lacks; then nothing changes.
    bool GetColInfo(std::size_t col, std::string& strCName, std::string& strEName, eTypes& eType) const;
    const std::vector<std::string>& GetArrCName() const { return m_strArrCName; }
    const std::vector<std::string>& GetArrEName() const { return m_strArrEName; }
    const std::vector<eTypes>& GetIndexType() const { return m_IndexType; }
    void SetCNameENameType(std::vector<std::string> strCName, std::vector<std::string> strEName,
                           std::vector<eTypes> eType);

    /// The word for a type in the third header row; empty for an unknown one.
    static std::string_view Type2String(eTypes type);
    static eTypes String2Type(std::string_view word);

private:
    struct Row {
        std::uint32_t first;  // in m_cells
        std::uint32_t count;
        std::uint32_t line;
    };
    bool LoadText(std::string_view text);
    void KeepRow(std::size_t first, std::uint32_t line);

    std::vector<std::string> m_strArrCName;
    std::vector<std::string> m_strArrEName;
    std::vector<eTypes> m_IndexType;
    std::vector<Row> m_dt;
    std::vector<std::string_view> m_cells;
    std::deque<std::string> m_texts;  // what the cells point into: the loaded texts and each cell set by hand
};

/*
 * Turns the cells of a CSV text into the records of a derived table and back. Both Load functions
 * fill m_csv and hand over to the derived LoadRows, while Save lets SaveRows append rows before
 * the text is written. Column descriptions drive both ways, so ReadRow and WriteRow work for
 * records of different types. The row and record last given to ReadRow are kept as shared state,
 * which Cell, AddKey and the log functions rely on.
 */
#include "PellorEngine/CsvExWrapper.h"

#include <algorithm>

#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"
#include "platform/Text.h"

std::int32_t EnumValue(std::span<const EnumText> names, std::string_view str) {
    if (str.empty() || names.size() <= 1) return 0;
    const auto found =
        std::find_if(names.begin(), names.end(), [str](const EnumText& e) { return e.name == str; });
    // The position in the array is the value: with the entries "", "Red" and "Blue", the text
    // "Blue" gives 2.
    if (found != names.end()) return static_cast<std::int32_t>(found - names.begin());
    DebugCustom::LogError("错误的枚举类型！str=" + std::string(str));
    return 0;
}

bool EnumValueString(std::span<const EnumText> names, std::int32_t nType, std::string& strName,
                     std::string& strNameCN) {
    if (nType < 0 || nType >= static_cast<std::int32_t>(names.size()) || names[nType].name.empty())
        return false;
    strName = names[nType].member;
    strNameCN = names[nType].name;
    return true;
}

bool CsvExWrapper::Load(ByteView uData, std::string_view strName) {
    if (m_bLoaded) return true;
    m_strName = LowerCase(strName);
    // CsvEx::Load appends, so rows left from an earlier text must go first.
    m_csv.Clear();
    if (!m_csv.Load(uData)) {
        DebugCustom::LogError("csv: load error!,type = " + std::string(m_className));
        return false;
    }
    m_bLoaded = LoadRows();
    // The cells are views into the text that is dropped here, so LoadRows must have copied what
    // its records keep.
    m_csv.Clear();
    if (m_bLoaded) DebugCustom::Log("csv: load succeed,type = " + std::string(m_className));
    return m_bLoaded;
}

bool CsvExWrapper::Load(const std::string& strPath) {
    m_strOpenPath = strPath;
    m_csv.Clear();
    const bool loaded = m_csv.Load(strPath);
    LoadRows();
    return loaded;
}

bool CsvExWrapper::Save(const std::string& strPath, bool bNewCreate) {
    // Clearing leaves the header in place, and it supplies the columns for the rows that SaveRows
    // appends.
    m_csv.Clear();
    SaveRows();
    return m_csv.Save(strPath.empty() ? m_strOpenPath : strPath, bNewCreate);
}

void CsvExWrapper::ReadRow(int row, void* record) {
    m_row = row;
    m_record = record;
    const std::span<const std::string_view> cells = m_csv.GetRow(row);
    for (std::size_t i = 0; i < m_columns.size(); ++i) {
        // A row may be shorter than the column list; its missing cells read as empty.
        std::string_view cell = i < cells.size() ? cells[i] : std::string_view();
        // WriteRow writes "Red|RED" for such a column, and only "Red" is looked up. Without a '|'
        // the whole cell stays.
        if (!m_columns[i].names.empty()) cell = cell.substr(0, cell.find('|'));
        // A blank cell may fail to read without a log line, since tables leave cells empty on
        // purpose.
        if (!m_columns[i].member.Read(record, cell) && !Trim(cell).empty()) LogBadCell(i, cell);
    }
}

void CsvExWrapper::WriteRow(const void* record) {
    m_csv.AddRow();
    int index = -1;
    for (const TableColumn& column : GetColumns()) {
        std::string cell = column.member.Write(record);
        if (!column.names.empty()) {
            std::string member, name;
            cell = EnumValueString(column.names, EnumValue(column.names, cell), member, name)
                       ? name + '|' + member
                       : "";
        }
        // A real line break becomes a backslash and an n, which keeps the row on one line.
        ReplaceAll(cell, "\n", "\\n");
        SetCell(++index, cell);
    }
}

std::string_view CsvExWrapper::Cell(int column) const {
    return m_csv.GetData(m_row, column);
}

void CsvExWrapper::SetCell(int column, std::string_view text) {
    // The target is always the last row, so AddRow must have come before.
    m_csv.SetData(m_csv.GetRows() - 1, column, text);
}

void CsvExWrapper::LogBadCell(const std::string& member) const {
    const auto column = std::find_if(m_columns.begin(), m_columns.end(), [&](const TableColumn& c) {
        // Columns are matched by address, not by content: the caller must pass the record's own
        // member, as a copy would match no column.
        return c.member.Type() == TextMember::Kind::Text && &c.member.In<std::string>(m_record) == &member;
    });
    LogBadCell(static_cast<std::size_t>(column - m_columns.begin()), member);
}

void CsvExWrapper::LogBadCell(std::size_t column, std::string_view cell) const {
    const std::vector<std::string>& names = m_csv.GetArrEName();
    LogRow("column " + (column < names.size() ? names[column] : std::to_string(column)) + ": can't read \"" +
           std::string(cell) + '"');
}

void CsvExWrapper::LogRow(std::string_view message) const {
    DebugCustom::LogError(std::string(m_className) + ", line " + std::to_string(m_csv.GetLine(m_row)) + ", " +
                          std::string(message));
}

bool CsvExWrapper::AddKey(std::int32_t key, std::size_t place) {
    // emplace leaves an existing key alone, so the first record with a key stays the one that
    // FindKey gives.
    if (m_dic.emplace(key, static_cast<std::int32_t>(place)).second) return true;
    LogRow("key " + std::to_string(key) + " is there already: the row is left out");
    return false;
}

int CsvExWrapper::FindKey(std::int32_t key) const {
    const auto found = m_dic.find(key);
    return found == m_dic.end() ? -1 : found->second;
}

std::string CsvExWrapper::LoadStringWithComma(std::string text) {
    ReplaceAll(text, ";", ",");
    // Full-width semicolons are accepted too: "1;2；3" is read as "1,2,3" and saved as "1;2;3".
    ReplaceAll(text, "；", ",");
    return text;
}
std::string CsvExWrapper::SaveStringWithComma(std::string text) {
    ReplaceAll(text, ",", ";");
    return text;
}

#include "PellorEngine/CsvEx.h"

#include <algorithm>

#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/io/Files.h"

namespace {
// The place of a word is the number of its type, and both conversions rely on that: the order has
// to match eTypes.
constexpr std::string_view kTypeWords[] = {"",     "double", "float", "int",    "uint",
                                           "bool", "string", "int64", "Vector3"};

// Splits at every comma, also inside quotes, so names can't contain one. The names are copies and
// don't depend on the text.
std::vector<std::string> HeaderCells(std::string_view line) {
    const std::vector<std::string_view> cells = Split(line, ',');
    return {cells.begin(), cells.end()};
}

bool NoSame(const std::vector<std::string>& names) {
    for (std::size_t i = 0; i < names.size(); ++i) {
        // Looks only behind the name, as earlier pairs have been compared already. The columns in
        // the message count from 0.
        const auto same = std::find(names.begin() + i + 1, names.end(), names[i]);
        if (same == names.end() || names[i].empty()) continue;  // commas behind the last name do no harm
        DebugCustom::LogError("第" + std::to_string(i) + "列" + names[i] + "和第" +
                              std::to_string(same - names.begin()) + "列" + *same + "重复");
        return false;
    }
    return true;
}

/// Whether a text is at most one character long, counted in UTF-16 as the content files are.
bool AtMostOneCharacter(std::string_view text) {
    if (text.size() <= 1) return true;
    const auto lead = static_cast<std::uint8_t>(text[0]);
    // The lead byte tells how long one character is in UTF-8: two bytes from C0 on, three from E0
    // on. Four bytes make two units in UTF-16, so from F0 on the answer is no, as it is for two
    // plain letters.
    return text.size() == (lead >= 0xF0 ? 0u : lead >= 0xE0 ? 3u : lead >= 0xC0 ? 2u : 0u);
}

/// The text of a quoted cell. A quote inside it closes it only before a comma or with at most one character
/// behind.
std::string_view QuotedCell(std::string_view rest) {
    // In say "hi" now",5 the quotes around hi have more text behind them and stay in the cell; the
    // one before the comma closes it. Without a closing quote the cell takes the rest of the line.
    for (std::size_t end = rest.find('"'); end != std::string_view::npos; end = rest.find('"', end + 1)) {
        const std::string_view behind = rest.substr(end + 1);
        if (behind.starts_with(',') || AtMostOneCharacter(behind)) return rest.substr(0, end);
    }
    return rest;
}

/// Gives the next cell of a line and moves the position behind it; false when the row is complete.
bool NextCell(std::string_view line, std::size_t& position, std::string_view& cell) {
    std::size_t at = position;
    // A position past the end is the mark that the empty last cell has been given out already.
    if (at > line.size()) return false;
    while (at < line.size() && line[at] == ' ') ++at;
    bool produced;
    if (at < line.size() && line[at] == '"') {
        cell = QuotedCell(line.substr(at + 1));
        produced = true;
        // The 2 stands for both quotes. Where the closing one is missing, the sum is one too far,
        // hence the limit.
        at = std::min(at + cell.size() + 2, line.size());
    } else {
        const std::size_t begin = at;
        while (at < line.size() && line[at] != ',') ++at;
        cell = line.substr(begin, at - begin);
        // An empty cell before a comma counts, but at the end of the line there is nothing left to
        // read.
        produced = begin < line.size();
    }
    if (at < line.size() && line[at] == ',') ++at;
    // For "a," the first call stops at 2, the length. The second gives the empty cell and moves to
    // 3, so the third ends the row.
    if (!produced && at == line.size() && at > 0 && line[at - 1] == ',') {
        position = at + 1;  // the empty cell behind a last comma
        return true;
    }
    position = at;
    return produced;
}

bool IsBlank(std::string_view cell) {
    return std::all_of(cell.begin(), cell.end(), [](char c) { return c == ' '; });
}

/// A cell as it is written: in quotes where a plain one would not read back as the same cell.
void AppendCell(std::string& text, std::string_view cell) {
    // A comma would split the cell, a quote in front would seem to open it, and NextCell drops
    // leading spaces. Quotes further in need nothing, because a plain cell ends only at a comma.
    const bool quote =
        cell.find(',') != std::string_view::npos || cell.starts_with('"') || cell.starts_with(' ');
    if (quote) text += '"';
    text += cell;
    if (quote) text += '"';
}
}  // namespace

std::string_view CsvEx::Type2String(eTypes type) {
    const auto index = static_cast<std::size_t>(type);
    return index < std::size(kTypeWords) ? kTypeWords[index] : "";
}

eTypes CsvEx::String2Type(std::string_view word) {
    const auto found = std::find(std::begin(kTypeWords), std::end(kTypeWords), word);
    return found == std::end(kTypeWords) ? eTypes::TypeUnknown : static_cast<eTypes>(found - kTypeWords);
}

bool CsvEx::Load(ByteView bytes) {
    // The decoded text is stored first, because the cells will point into it.
    return LoadText(m_texts.emplace_back(DecodeText(bytes)));
}

bool CsvEx::Load(const std::string& strPath) {
    const std::optional<Bytes> bytes = ReadFile(strPath);
    if (bytes && Load(*bytes)) return true;
    DebugCustom::LogError(strPath + "Load Failed!");
    return false;
}

// Fails when one of the three head lines is missing or empty, or when names repeat; names read up
// to then have already replaced the old ones. Rows are added to those that are there, so call
// Clear first to load afresh.
bool CsvEx::LoadText(std::string_view text) {
    TextLines lines(text);
    std::string_view line;
    if (!lines.Next(line) || line.empty()) return false;
    m_strArrCName = HeaderCells(line);
    if (!NoSame(m_strArrCName)) {
        DebugCustom::LogError("表头第一行重复！读取失败!");
        return false;
    }
    if (!lines.Next(line) || line.empty()) return false;
    m_strArrEName = HeaderCells(line);
    if (!NoSame(m_strArrEName)) {
        DebugCustom::LogError("表头第二行重复！读取失败!");
        return false;
    }
    if (!lines.Next(line) || line.empty()) return false;
    m_IndexType.clear();
    for (std::string_view word : Split(line, ',')) m_IndexType.push_back(String2Type(word));

    for (std::uint32_t number = 4; lines.Next(line); ++number) {
        const std::size_t first = m_cells.size();
        std::size_t position = 0;
        // The cells go into the common list at once, and KeepRow takes them out again if the row
        // is no good.
        for (std::string_view cell; NextCell(line, position, cell);) m_cells.push_back(cell);
        KeepRow(first, number);
    }
    return true;
}

/// Makes a row of the cells from `first` on, unless they are no good row.
void CsvEx::KeepRow(std::size_t first, std::uint32_t line) {
    // Blank cells beyond the last column are dropped: with three columns, a,b,c,, is cut from five
    // cells to three, while a,b,c,,d stays at five and is refused. Shorter rows are kept as they
    // are.
    std::size_t end = m_cells.size();
    while (end > first + m_strArrEName.size() && IsBlank(m_cells[end - 1])) --end;
    const auto count = static_cast<std::uint32_t>(end - first);
    const bool blank = std::all_of(m_cells.begin() + first, m_cells.begin() + end, IsBlank);
    const bool fits = count <= m_strArrEName.size();
    // Comes after the tests, which still need the cells, and removes all of a refused row.
    m_cells.resize(blank || !fits ? first : end);
    if (!fits)
        DebugCustom::LogError("csv: line " + std::to_string(line) + " has " + std::to_string(count) +
                              " cells for " + std::to_string(m_strArrEName.size()) +
                              " columns and is left out");
    else if (!blank)
        m_dt.push_back({static_cast<std::uint32_t>(first), count, line});
}

std::string CsvEx::Save() const {
    std::string text = "\xEF\xBB\xBF";
    const auto appendLine = [&text](const auto& cells, auto toText) {
        for (std::size_t i = 0; i < cells.size(); ++i) (text += i > 0 ? "," : "") += toText(cells[i]);
        text += '\n';
    };
    appendLine(m_strArrCName, [](const std::string& name) { return std::string_view(name); });
    appendLine(m_strArrEName, [](const std::string& name) { return std::string_view(name); });
    appendLine(m_IndexType, Type2String);

    for (int row = 0; row < GetRows(); ++row) {
        // A row with a blank first cell isn't saved, such as a new one whose first column hasn't
        // been set.
        if (IsBlank(GetData(row, 0))) continue;
        for (int column = 0; column < GetCols(); ++column) {
            if (column > 0) text += ',';
            // GetData gives an empty text past the end of a short row, so every saved row has all
            // columns.
            AppendCell(text, GetData(row, column));
        }
        if (row < GetRows() - 1) text += '\n';
    }
    return text;
}

bool CsvEx::Save(const std::string& strPath, bool bNewCreate) const {
    // Without bNewCreate only a file that exists is overwritten.
    if ((bNewCreate || FileExists(strPath)) && WriteFile(strPath, Save())) return true;
    DebugCustom::LogError("Cann't Open csv  errinfo=" + strPath);
    return false;
}

int CsvEx::AddRow() {
    m_dt.push_back({static_cast<std::uint32_t>(m_cells.size()), static_cast<std::uint32_t>(GetCols()), 0});
    m_cells.resize(m_cells.size() + m_strArrEName.size());
    return GetRows() - 1;
}

void CsvEx::SetData(int uRow, int uCol, std::string_view data) {
    if (uRow < 0 || uRow >= GetRows() || uCol < 0 || uCol >= static_cast<int>(m_dt[uRow].count)) return;
    // Keeps its own copy, so the caller's text may go away. The replaced text stays in m_texts
    // until Clear, so many changes take up memory.
    m_cells[m_dt[uRow].first + uCol] = m_texts.emplace_back(data);
}

// Empty outside the table as well as for an empty cell. The view must not be used after Clear.
std::string_view CsvEx::GetData(int uRow, int uCol) const {
    if (uRow < 0 || uRow >= GetRows() || uCol < 0 || uCol >= static_cast<int>(m_dt[uRow].count)) return {};
    return m_cells[m_dt[uRow].first + uCol];
}

// Here and in the three below, a missing cell or one that can't be parsed looks the same as a
// written 0 or false.
std::int32_t CsvEx::GetIntData(int uRow, int uCol) const {
    return ParseNumber<std::int32_t>(GetData(uRow, uCol)).value_or(0);
}
std::int64_t CsvEx::GetInt64Data(int uRow, int uCol) const {
    return ParseNumber<std::int64_t>(GetData(uRow, uCol)).value_or(0);
}
float CsvEx::GetFloatData(int uRow, int uCol) const {
    return ParseNumber<float>(GetData(uRow, uCol)).value_or(0.0f);
}
bool CsvEx::GetBoolData(int uRow, int uCol) const {
    return ParseBool(GetData(uRow, uCol)).value_or(false);
}

// Rows, cells and texts go together, since none is of use without the others; names and types
// stay.
void CsvEx::Clear() {
    m_dt = {};
    m_cells = {};
    m_texts = {};
}

// Doesn't touch the rows: those that exist keep their number of cells.
void CsvEx::SetCNameENameType(std::vector<std::string> strCName, std::vector<std::string> strEName,
                              std::vector<eTypes> eType) {
    m_strArrCName = std::move(strCName);
    m_strArrEName = std::move(strEName);
    m_IndexType = std::move(eType);
}

bool CsvEx::GetColInfo(std::size_t col, std::string& strCName, std::string& strEName, eTypes& eType) const {
    // The three head lines may differ in length, so the column has to be in all of them. Otherwise
    // the outputs stay unchanged.
    if (col >= m_strArrCName.size() || col >= m_strArrEName.size() || col >= m_IndexType.size()) return false;
    strCName = m_strArrCName[col];
    strEName = m_strArrEName[col];
    eType = m_IndexType[col];
    return true;
}

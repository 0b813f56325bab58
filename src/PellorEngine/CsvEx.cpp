#include "PellorEngine/CsvEx.h"

#include <algorithm>

#include "Utilites/DebugCustom.h"
#include "platform/Numbers.h"
#include "platform/Text.h"
#include "platform/io/Files.h"

namespace {
constexpr std::string_view kTypeWords[] = {"",     "double", "float", "int",    "uint",
                                           "bool", "string", "int64", "Vector3"};

std::vector<std::string> HeaderCells(std::string_view line) {
    const std::vector<std::string_view> cells = Split(line, ',');
    return {cells.begin(), cells.end()};
}

bool NoSame(const std::vector<std::string>& names) {
    for (std::size_t i = 0; i < names.size(); ++i) {
        const auto same = std::find(names.begin() + i + 1, names.end(), names[i]);
        if (same == names.end()) continue;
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
    return text.size() == (lead >= 0xF0 ? 0u : lead >= 0xE0 ? 3u : lead >= 0xC0 ? 2u : 0u);
}

/// The text of a quoted cell. A quote inside it closes it only before a comma or with at most one character
/// behind.
std::string_view QuotedCell(std::string_view rest) {
    for (std::size_t end = rest.find('"'); end != std::string_view::npos; end = rest.find('"', end + 1)) {
        const std::string_view behind = rest.substr(end + 1);
        if (behind.starts_with(',') || AtMostOneCharacter(behind)) return rest.substr(0, end);
    }
    return rest;
}

/// Gives the next cell of a line and moves the position behind it; false when the row is complete.
bool NextCell(std::string_view line, std::size_t& position, std::string_view& cell) {
    std::size_t at = position;
    if (at > line.size()) return false;
    while (at < line.size() && line[at] == ' ') ++at;
    bool produced;
    if (at < line.size() && line[at] == '"') {
        cell = QuotedCell(line.substr(at + 1));
        produced = !cell.empty();
        at = std::min(at + cell.size() + 2, line.size());
    } else {
        const std::size_t begin = at;
        while (at < line.size() && line[at] != ',') ++at;
        cell = line.substr(begin, at - begin);
        produced = begin < line.size();
    }
    if (at < line.size() && line[at] == ',') ++at;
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
    return LoadText(m_texts.emplace_back(DecodeText(bytes)));
}

bool CsvEx::Load(const std::string& strPath) {
    const std::optional<Bytes> bytes = ReadFile(strPath);
    if (bytes && Load(*bytes)) return true;
    DebugCustom::LogError(strPath + "Load Failed!");
    return false;
}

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
        bool blank = true;
        std::size_t position = 0;
        for (std::string_view cell; NextCell(line, position, cell);) {
            m_cells.push_back(cell);
            blank = blank && IsBlank(cell);
        }
        if (blank) {
            m_cells.resize(first);
        } else {
            const auto count = static_cast<std::uint32_t>(m_cells.size() - first);
            m_dt.push_back({static_cast<std::uint32_t>(first), count, number});
        }
    }
    return CheckCSV();
}

bool CsvEx::CheckCSV() const {
    const int rows = GetRows();
    for (int i = 0; i < rows - 1 - i; ++i) {
        const int mirror = rows - 1 - i;
        if (m_dt[i].count == m_dt[mirror].count) continue;
        DebugCustom::LogWarning("表格行数：" + std::to_string(rows));
        for (int row : {i, mirror}) {
            std::string text =
                "第" + std::to_string(row) + "行：列数" + std::to_string(m_dt[row].count) + "，内容:";
            for (std::uint32_t c = 0; c < m_dt[row].count; ++c)
                (text += m_cells[m_dt[row].first + c]) += "、";
            DebugCustom::LogWarning(text);
        }
        std::string names = "行数据格式：";
        for (const std::string& name : m_strArrEName) (names += name) += "、";
        DebugCustom::LogWarning(names);
        DebugCustom::LogError("Csv文件有问题");
        return false;
    }
    return true;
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

    const int columns = m_dt.empty() ? 0 : static_cast<int>(m_dt[0].count);
    for (int row = 0; row < GetRows(); ++row) {
        if (IsBlank(GetData(row, 0))) continue;
        for (int column = 0; column < columns; ++column) {
            if (column > 0) text += ',';
            AppendCell(text, GetData(row, column));
        }
        if (row < GetRows() - 1) text += '\n';
    }
    return text;
}

bool CsvEx::Save(const std::string& strPath, bool bNewCreate) const {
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
    m_cells[m_dt[uRow].first + uCol] = m_texts.emplace_back(data);
}

std::string_view CsvEx::GetData(int uRow, int uCol) const {
    if (uRow < 0 || uRow >= GetRows() || uCol < 0 || uCol >= static_cast<int>(m_dt[uRow].count)) return {};
    return m_cells[m_dt[uRow].first + uCol];
}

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

void CsvEx::Clear() {
    m_dt = {};
    m_cells = {};
    m_texts = {};
}

void CsvEx::SetCNameENameType(std::vector<std::string> strCName, std::vector<std::string> strEName,
                              std::vector<eTypes> eType) {
    m_strArrCName = std::move(strCName);
    m_strArrEName = std::move(strEName);
    m_IndexType = std::move(eType);
}

/*
 * Loads the item table once, on construction, and answers lookups from it. Common columns are
 * turned into typed ItemRow records by id, while the text itself is kept so that Cell can reach
 * the other columns through the line number of an id.
 */
#include "server/ItemList.h"

#include <algorithm>
#include <stdexcept>

#include "platform/io/Files.h"

ItemList::ItemList() {
    if (!m_text.Load(ReadFile("content/config/items.csv").value_or(Bytes())))
        throw std::runtime_error("content/config/items.csv can't be read; start in the project's folder");
    // Works column by column, and the first filled cell of an id creates its row. Empty cells are
    // skipped to keep the defaults of ItemRow, such as -1 for part, where a 0 would name a real
    // one.
    const auto fill = [this](auto ItemRow::*member, std::string_view name) {
        const int column = Column(name);
        for (int line = 0; line < m_text.GetRows(); ++line) {
            const std::string_view cell = m_text.GetData(line, column);
            if (cell.empty()) continue;
            auto& value = m_rows[m_text.GetIntData(line, 0)].*member;
            if constexpr (std::is_same_v<decltype(value), std::string&>)
                value = cell;
            else
                value =
                    static_cast<std::remove_reference_t<decltype(value)>>(m_text.GetIntData(line, column));
        }
    };
    // A renamed or absent column throws in Column, so it stops the construction.
    fill(&ItemRow::id, "ustItemID");
    fill(&ItemRow::name, "strItemName");
    fill(&ItemRow::kind, "ucItemType");
    fill(&ItemRow::quality, "ustLevel");
    fill(&ItemRow::cost, "dwCost");
    fill(&ItemRow::sold, "bIsCanSellShop");
    fill(&ItemRow::stacks, "bExclusive2");
    fill(&ItemRow::raises, "nAddResult_Type");
    fill(&ItemRow::raisesWhich, "nAddResult_VarType");
    fill(&ItemRow::amount, "nAddResult_Var");
    fill(&ItemRow::maxUses, "nLimitUseCount");
    fill(&ItemRow::part, "ustCanEquipPart");
    fill(&ItemRow::level, "ustNeedWearLevel");
    fill(&ItemRow::teaches, "ustAddSkillID");
    fill(&ItemRow::manual, "nMijiId");
    fill(&ItemRow::material, "stMaterialType");
    // If an id occurs twice, the last line counts.
    for (int line = 0; line < m_text.GetRows(); ++line) m_lines[m_text.GetIntData(line, 0)] = line;
}

int ItemList::Column(std::string_view name) const {
    const std::vector<std::string>& names = m_text.GetArrEName();
    const auto found = std::find(names.begin(), names.end(), name);
    if (found == names.end()) throw std::runtime_error("items.csv has no column " + std::string(name));
    return static_cast<int>(found - names.begin());
}

// Rows aren't added or removed after construction, so the pointer holds as long as the list.
const ItemRow* ItemList::Find(int id) const {
    const auto found = m_rows.find(id);
    return found == m_rows.end() ? nullptr : &found->second;
}

const ItemRow* ItemList::Find(std::string_view name) const {
    // Goes through the rows in order of id; of items with the same name, the lowest id is found.
    const auto found = std::find_if(m_rows.begin(), m_rows.end(),
                                    [name](const auto& row) { return row.second.name == name; });
    return found == m_rows.end() ? nullptr : &found->second;
}

std::string_view ItemList::Cell(int id, std::string_view column) const {
    const auto line = m_lines.find(id);
    // The column is looked up just for a known id, and then a wrong name throws.
    return line == m_lines.end() ? std::string_view() : m_text.GetData(line->second, Column(column));
}

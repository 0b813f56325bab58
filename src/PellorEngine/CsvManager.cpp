/*
 * Keeps a registry of tables, indexed by id, and makes each table on first demand. Registration
 * stores just a function and a name; GetOrCreateGetCsv calls that function once and keeps the
 * result, which GetCsv then finds. Removing a table leaves its registration, so it can be made
 * anew.
 */
#include "PellorEngine/CsvManager.h"

#include <algorithm>

#include "Utilites/DebugCustom.h"

CsvManager* CsvManager::GetInstance() {
    static auto* const s_instance = new CsvManager;
    return s_instance;
}

void CsvManager::AddCSVCreate(std::uint32_t e, CreateCSV create, std::string_view strTableName) {
    // Registering id 5 first gives six entries; 0 to 4 have no create function and count as
    // unregistered.
    if (e >= m_tables.size()) m_tables.resize(e + 1);
    Entry& entry = m_tables[e];
    if (entry.create) {
        DebugCustom::LogError("csv: " + entry.name + " and " + std::string(strTableName) + " have one id");
        return;
    }
    entry.create = create;
    entry.name = strTableName;
}

CsvExWrapper* CsvManager::GetOrCreateGetCsv(std::uint32_t table) {
    if (table >= m_tables.size() || !m_tables[table].create) return nullptr;
    Entry& entry = m_tables[table];
    if (!entry.table) entry.table = entry.create();
    return entry.table.get();
}

CsvExWrapper* CsvManager::GetCsv(std::uint32_t key) const {
    return key < m_tables.size() ? m_tables[key].table.get() : nullptr;
}

std::string_view CsvManager::GetTableNameByType(std::uint32_t id) const {
    return id < m_tables.size() ? std::string_view(m_tables[id].name) : std::string_view();
}

std::vector<std::uint32_t> CsvManager::GetTables() const {
    std::vector<std::uint32_t> ids;
    for (std::uint32_t id = 0; id < m_tables.size(); ++id)
        if (m_tables[id].create) ids.push_back(id);
    return ids;
}

void CsvManager::RemoveCSV(std::uint32_t e) {
    // Pointers handed out for this table dangle from here on.
    if (e < m_tables.size()) m_tables[e].table.reset();
}

void CsvManager::Destroy() {
    for (Entry& entry : m_tables) entry.table.reset();
}

bool CsvManager::CheckCsvData() const {
    // Tables that haven't been made have nothing to compare and pass.
    return std::all_of(m_tables.begin(), m_tables.end(),
                       [](const Entry& entry) { return !entry.table || entry.table->CheckAllSum(); });
}

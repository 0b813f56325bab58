#pragma once
#include <algorithm>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "PellorEngine/CsvManager.h"
#include "platform/TypeName.h"

// How to write a content table
//
// The table lists its columns once, in file order; loading, saving and checking follow from that list:
//
//     struct CNpcPair {
//         std::int32_t m_nNpcID = 0;
//         std::string m_strNpcType;  // a name of eNpc_NpcType
//         std::string m_strRewards;
//         std::vector<SReward> m_lstReward;  // made from m_strRewards
//     };
//
//     class CNpcTable : public Table<CNpcTable, CNpcPair> {
//     public:
//         static constexpr std::string_view kTable = "Npc";
//         static inline const Column<CNpcPair> kColumns[] = {
//             &CNpcPair::m_nNpcID,
//             nullptr,  // a column that nothing reads
//             {&CNpcPair::m_strNpcType, kNpc_NpcType},
//             &CNpcPair::m_strRewards,
//         };
//         const CNpcPair* GetNpcPair(std::int32_t id) const { return Find(id); }
//         void LoadPair(CNpcPair& row);
//     };
//
// Its source file defines LoadPair, which makes what is derived from the cells (ListCell.h splits them), and
// ends with `template TableEntry TableOf<CNpcTable>(std::uint32_t);`. Brisol/tables/AllTables.cpp names the
// class with its number.
//
// A cell that is no value of its member's type is logged with table, line and column and reads as 0, an empty
// one just reads as 0, and the row stays. A row that repeats a key is logged and left out.

/// A column and the row's member that it fills.
template <typename Row>
struct Column : TableColumn {
    Column(std::nullptr_t) {}
    /// The member may belong to a base of the row.
    template <typename T, typename Class>
    Column(T Class::*field) : TableColumn{TextMember(static_cast<T Row::*>(field)).AsSigned(), {}} {}
    /// A column of names from a fixed set. In the file a '|' and more text may follow the name.
    Column(std::string Row::*field, std::span<const EnumText> names)
        : TableColumn{TextMember(field), names} {}
};

/// The rows of a table by a number that several may share, each list in file order.
template <typename Row>
class RowGroups {
public:
    void Add(std::int32_t number, const Row& row) { m_groups[number].push_back(&row); }
    /// The rows with that number; an empty list when there are none.
    const std::vector<const Row*>& Get(std::int32_t number) const {
        static const std::vector<const Row*> s_none;
        const auto found = m_groups.find(number);
        return found == m_groups.end() ? s_none : found->second;
    }
    /// How many different numbers there are.
    std::size_t Size() const { return m_groups.size(); }

private:
    std::unordered_map<std::int32_t, std::vector<const Row*>> m_groups;
};

template <typename Loader, typename Row>
class Table : public CsvExWrapper {
public:
    /// The loaded table. Before the table pack has been read, or without the file, it has no rows.
    static Loader* Instance() {
        static Loader* const s_empty = new Loader;
        Loader* loaded = CsvManager::GetInstance()->GetCsv<Loader>();
        return loaded ? loaded : s_empty;
    }

    /// All rows in file order. They keep their place in memory.
    const std::vector<Row>& Rows() const { return m_lst; }
    /// The rows for which a test holds, in file order.
    template <typename Test>
    std::vector<const Row*> FindAll(Test test) const {
        std::vector<const Row*> rows;
        for (const Row& row : m_lst)
            if (test(row)) rows.push_back(&row);
        return rows;
    }
    /// The row with that key, or none. The key is the first column, or `kKey` where the table has one.
    const Row* Find(std::int32_t key) const {
        const int row = FindKey(key);
        return row < 0 ? nullptr : &m_lst[static_cast<std::size_t>(row)];
    }

    /// The first row in file order for which the test holds, or none.
    template <typename Test>
    const Row* FindIf(Test test) const {
        const auto found = std::find_if(m_lst.begin(), m_lst.end(), test);
        return found == m_lst.end() ? nullptr : &*found;
    }

    // A table replaces these where it needs to; it need not call them.

    /// `static constexpr auto kKey = &Row::m_nId;`
    static constexpr std::nullptr_t kKey = nullptr;
    /// Whether this is the text to load, where the pack has several for one table.
    bool CanLoad() const { return true; }
    /// Makes what is derived from the row's cells, in the row and in the table. The row can be found already.
    void LoadPair(Row&) {}
    /// Sets the cells (SetCell) of columns that no member fills.
    void SavePair(const Row&) {}

    void InitTableSum() override { m_lstSum = Sums(); }
    bool CheckAllSum() const override { return m_lstSum == Sums(); }

protected:
    Table() : CsvExWrapper(TypeName<Loader>(), {std::begin(Loader::kColumns), std::end(Loader::kColumns)}) {}
    /// Assigning a table changes what its class adds to this one and nothing else; see LoadRows.
    Table& operator=(Table&&) { return *this; }

    std::vector<Row> m_lst;

private:
    bool LoadRows() override {
        Loader& table = static_cast<Loader&>(*this);
        if (!table.CanLoad()) return false;
        // What the class has made of the rows of an earlier text points to them.
        if (!m_lst.empty()) table = Loader();
        ClearKeys();
        m_lst.clear();
        m_lst.reserve(static_cast<std::size_t>(m_csv.GetRows()));  // others point to the rows
        for (int i = 0; i < m_csv.GetRows(); ++i) {
            Row& row = m_lst.emplace_back();
            ReadRow(i, &row);
            if (AddKey(Key(row), m_lst.size() - 1))
                table.LoadPair(row);
            else
                m_lst.pop_back();
        }
        return true;
    }
    void SaveRows() override {
        for (const Row& row : m_lst) {
            WriteRow(&row);
            static_cast<Loader&>(*this).SavePair(row);
        }
    }
    std::int32_t Key(const Row& row) const {
        if constexpr (std::is_null_pointer_v<decltype(Loader::kKey)>)
            return GetColumns()[0].member.template In<std::int32_t>(&row);
        else
            return static_cast<std::int32_t>(row.*Loader::kKey);
    }
    std::vector<std::int64_t> Sums() const {
        std::vector<std::int64_t> sums;
        if constexpr (requires(const Row& row) { row.GetSum(); })
            for (const Row& row : m_lst) sums.push_back(row.GetSum());
        return sums;
    }

    std::vector<std::int64_t> m_lstSum;
};

template <typename Loader>
TableEntry TableOf(std::uint32_t id) {
    s_tableId<Loader> = id;
    return {id, Loader::kTable, []() -> std::unique_ptr<CsvExWrapper> { return std::make_unique<Loader>(); }};
}

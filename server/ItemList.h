#pragma once
#include <map>
#include <unordered_map>

#include "PellorEngine/CsvEx.h"

/// What rules ask most about an item.
struct ItemRow {
    int id = 0;
    std::string name;
    std::string kind;     // "restore", "armour", "reel", "material", "task" ...
    int quality = 0;      // 1 to 5
    int cost = 0;         // coins
    bool sold = false;    // players can sell it
    bool stacks = false;  // up to 999 share a place of the bag
    int raises = 0;       // an emDanYaoShowType: what using it raises
    int raisesWhich = 0;
    int amount = 0;    // by how much
    int maxUses = 0;   // by one hero; 0 for any number
    int part = -1;     // of what one wears: an enumTovu_Equip
    int level = 0;     // at which one can wear it
    int teaches = 0;   // the skill of a manual
    int manual = 0;    // the manual of a skill
    int material = 0;  // 3 ores, 5 herbs
};

/// The items, skills and statuses of content/config/items.csv.
class ItemList {
public:
    ItemList();
    const ItemRow* Find(int id) const;
    const ItemRow* Find(std::string_view name) const;
    /// The items for which a test holds, by id.
    template <typename Test>
    std::vector<const ItemRow*> FindAll(Test test) const {
        std::vector<const ItemRow*> rows;
        for (const auto& [id, row] : m_rows)
            if (test(row)) rows.push_back(&row);
        return rows;
    }
    /// Any cell of the file by the name of its column; empty for an unknown id.
    std::string_view Cell(int id, std::string_view column) const;

private:
    int Column(std::string_view name) const;

    CsvEx m_text;
    std::unordered_map<int, int> m_lines;
    std::map<int, ItemRow> m_rows;
};

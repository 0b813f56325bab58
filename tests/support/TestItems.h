#pragma once
#include <functional>

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/ItemFile.h"

/// Builds an item file as the packer writes it.
///     TestItems items;
///     items.Add<CItemEquip>(7, enumItemType::ITEMTYPE_WEAPON, "铁剑");
///     CItemDetail::GetTheItemDetail()->Load(items.File());
class TestItems {
public:
    /// The definition is changed before it is written: `change(item)`.
    template <typename Item>
    void Add(std::uint16_t id, enumItemType type, std::string_view name,
             const std::function<void(Item&)>& change = {}) {
        Item item;
        item.ustItemID = id;
        item.ucItemType = type;
        item.ustLevel = 1;
        item.strItemName = name;
        if (change) change(item);
        m_file.Add(item);
    }
    Bytes File() const { return m_file.File(); }

private:
    ItemFileWriter m_file;
};

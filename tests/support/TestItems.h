#pragma once
#include <functional>

#include "Brisol/items/CItemDetail.h"

/// Builds an item file as the content tools write it: definitions with their texts behind them.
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
        if (change) change(item);
        item.itemName = Text(name);
        item.itemDesc = Text(item.strItemDesc);
        item.iconInItemBag = Text(item.strIconInItemBag);
        m_offsets.push_back(static_cast<std::uint32_t>(m_blob.size()));
        WriteBody(static_cast<const ItemHeader&>(item), m_blob);
        WriteTail<EquipTail>(item);
        WriteTail<SkillTail>(item);
        WriteTail<StatusTail>(item);
        WriteTail<ReelTail>(item);
        WriteTail<MaterialTail>(item);
    }
    Bytes File() const {
        Bytes file;
        Writer out(file);
        out.Put(static_cast<std::uint32_t>(m_offsets.size()));
        for (std::uint32_t offset : m_offsets) out.Put(offset);
        out.Put(static_cast<std::uint32_t>(m_blob.size()));
        out.PutBytes(m_blob);
        return file;
    }

private:
    ItemText Text(std::string_view text) {
        const ItemText at{static_cast<std::uint32_t>(m_blob.size()), static_cast<std::uint16_t>(text.size())};
        Writer(m_blob).PutBytes(AsBytes(text));
        return at;
    }
    template <typename Tail, typename Item>
    void WriteTail(const Item& item) {
        if constexpr (std::is_base_of_v<Tail, Item>) WriteBody(static_cast<const Tail&>(item), m_blob);
    }

    std::vector<std::uint32_t> m_offsets;
    Bytes m_blob;
};

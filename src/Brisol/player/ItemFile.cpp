/*
 * Builds item definitions by type and packs them into the item file. ItemFileWriter gathers
 * everything in one blob: Add appends an item's texts, then its header and the tails that its
 * class has, and notes where the header begins. File puts the number of items, their offsets and
 * the blob's size in front of that blob. The offsets of items and of texts count from the start of
 * the blob, not of the file.
 */
#include "Brisol/player/ItemFile.h"

namespace {
template <typename Tail>
void WriteTail(const CItemCommon& item, Bytes& blob) {
    if (const auto* tail = dynamic_cast<const Tail*>(&item)) WriteBody(*tail, blob);
}
}  // namespace

std::unique_ptr<CItemCommon> MakeItemDefinition(enumItemType type) {
    switch (type) {
        using enum enumItemType;
        case ITEMTYPE_WEAPON:
        case ITEMTYPE_ARMOUR:
            return std::make_unique<CItemEquip>();
        case ITEMTYPE_SKILL:
            return std::make_unique<CItemSkill>();
        case ITEMTYPE_STATUS:
            return std::make_unique<CItemStatus>();
        case ITEMTYPE_REEL:
            return std::make_unique<CItemReel>();
        case ITEMTYPE_MATERIAL:
            return std::make_unique<CCreateMaterial>();
        case ITEMTYPE_OTHER:
            return std::make_unique<CItemOther>();
        case ITEMTYPE_STONE:
        case ITEMTYPE_MEDAL:
        case ITEMTYPE_TOOL:
            return nullptr;
        default:
            return type < ITEMTYPE_MAX ? std::make_unique<CItemCommon>() : nullptr;
    }
}

void ItemFileWriter::Add(const CItemCommon& item) {
    ItemHeader header = item;
    header.itemName = Text(item.strItemName);
    header.itemDesc = Text(item.strItemDesc);
    header.iconInItemBag = Text(item.strIconInItemBag);
    SkillTail skillTail;
    const auto* skill = dynamic_cast<const CItemSkill*>(&item);
    if (skill) {
        skillTail = *skill;
        skillTail.skillName = Text(skill->strSkillName);
        skillTail.skillEffect = Text(skill->strSkillEffect);
        skillTail.skillColor = Text(skill->strSkillColor);
    }
    // Taken after the last Text call, because texts go into the same blob: an earlier offset would
    // point at a text instead of the header.
    m_offsets.push_back(static_cast<std::uint32_t>(m_blob.size()));
    WriteBody(header, m_blob);
    if (skill) WriteBody(skillTail, m_blob);
    WriteTail<EquipTail>(item, m_blob);
    WriteTail<StatusTail>(item, m_blob);
    WriteTail<ReelTail>(item, m_blob);
    WriteTail<MaterialTail>(item, m_blob);
}

Bytes ItemFileWriter::File() const {
    Bytes file;
    Writer out(file);
    out.Put(static_cast<std::uint32_t>(m_offsets.size()));
    for (std::uint32_t offset : m_offsets) out.Put(offset);
    out.Put(static_cast<std::uint32_t>(m_blob.size()));
    out.PutBytes(m_blob);
    return file;
}

ItemText ItemFileWriter::Text(std::string_view text) {
    // The start is read before the append: with 100 bytes in the blob, a text of 5 bytes gets
    // {100, 5}.
    const ItemText at{static_cast<std::uint32_t>(m_blob.size()), static_cast<std::uint16_t>(text.size())};
    Writer(m_blob).PutBytes(AsBytes(text));
    return at;
}

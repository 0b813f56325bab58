#pragma once
#include <cstdint>
#include <map>

#include "platform/Delegate.h"

class CItemCommon;
class CItemEquip;
struct SCharItem;

/// What the client remembers of the bag: which pieces in it are better than what the player wears, and what
/// the last requests to put something on were about.
class PackData {
public:
    static PackData* GetInstance();

    /// How strong a piece makes the player; the rules of fights say so.
    Delegate<std::uint32_t(const SCharItem& item, const CItemEquip& equip)> FightPower;

    /// Compares anew, after each change of what is worn.
    void UpdateBetterItemData();
    /// For a part of the body, or -1 for any.
    bool IsHaveBetterItem(std::int32_t part = -1) const {
        return part == -1 ? !m_mapBetterItem.empty() : m_mapBetterItem.contains(part);
    }
    /// Whether that profession may wear it; false for what nobody wears.
    static bool IsItemReqProfession(const CItemCommon* item, std::int32_t profession);

    std::int32_t ItemInBagIndex = -1;     // the place in the bag
    std::int32_t EquipToWhereIndex = -1;  // where on the body

private:
    std::map<std::int32_t, std::uint32_t> m_mapBetterItem;  // the place in the bag by part
};

#pragma once
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Brisol/player/ItemDefinitions.h"
#include "PellorEngine/IniManager.h"

/// The item database: the definitions of all items, skills and statuses by their common 16-bit id.
class CItemDetail : public IniWrapper {
public:
    static CItemDetail* GetTheItemDetail();
    static IniWrapper* CreateIni() { return GetTheItemDetail(); }

    /// Takes the definitions of an item file in place of those it had. A damaged file is refused as a whole,
    /// with an error line.
    void Load(ByteView data) override;

    /// Null for an id without a definition.
    const CItemCommon* GetItemByID(std::int32_t id) const;
    /// The same for one class of definitions; null when the id has another: GetItemByID<CItemEquip>(id).
    template <typename T>
    const T* GetItemByID(std::int32_t id) const {
        return dynamic_cast<const T*>(GetItemByID(id));
    }
    /// The first that was loaded under exactly that name, or null.
    const CItemCommon* GetItemByName(std::string_view name) const;
    const CItemSkill* GetSkillByID(std::int32_t skillId) const;
    /// `level` counts from 1.
    const CItemStatus* GetStatus(std::int32_t statusId, std::int32_t level) const;
    /// 65535 for an item that belongs to no suit.
    static std::uint16_t GetSuitID(const CItemCommon& item);

    /// The group in which the pill windows show an item, eType_None for other items.
    emDanYaoShowType GetItemDanYaoType(std::int32_t id) const;
    const std::vector<std::uint16_t>& GetDanYaoItemIDList(emDanYaoShowType type) const;

    /// Colour markup to put in front of a name, and the colour itself. A quality below 1 (-1 for the second)
    /// means the item's own.
    std::string GetQualityColor(std::int32_t id, std::int32_t quality) const;
    Color GetQualityColorEx(std::int32_t id, std::int32_t quality) const;

private:
    void Add(std::unique_ptr<CItemCommon> item);

    std::vector<std::unique_ptr<const CItemCommon>> m_items;
    std::vector<const CItemCommon*> m_vectorItem;  // by id
    std::map<std::string_view, const CItemCommon*> m_mapItemCSV;
    std::map<std::uint16_t, const CItemSkill*> m_mapSkill;
    std::map<std::uint16_t, std::vector<const CItemStatus*>> m_mapStatus;  // by id, then by level - 1
    std::map<emDanYaoShowType, std::vector<std::uint16_t>> m_dcDanYanItemID;
};

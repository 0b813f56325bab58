#pragma once
#include <map>
#include <memory>
#include <span>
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
    /// Null for one without a description.
    const CSuitInfo* GetSuitInfo(std::uint16_t suitId) const;
    /// 65535 for an item that belongs to no suit.
    static std::uint16_t GetSuitID(const CItemCommon& item);
    /// By the piece's id; a suit that is known by its own id needs no piece.
    std::uint16_t GetSuitID(std::uint16_t partId, std::uint16_t suitId) const;
    /// The strike of somebody without skills.
    static bool IsNormalAttackSkillByID(std::int32_t skillId) { return skillId == 1301; }

    /// The number of a word in a list, in whatever case; -1 when it isn't there.
    static std::int32_t GetIDByConstString(std::string_view word, std::span<const std::string_view> words);
    /// Of a type as tables write it.
    static std::int32_t GetItemTypeByString(std::string_view word) {
        return GetIDByConstString(word, g_szItemType);
    }
    /// What a hidden property adds at a rate in per cents.
    static std::int32_t GetQualityHidePropert(std::int32_t value, std::int32_t rate) {
        return rate * value / 100;
    }
    static std::int32_t GetIndexByQualityAndStarLevel(std::int32_t quality, std::int32_t starLevel) {
        return quality < 2 ? 0 : starLevel + quality * 10 - 20;
    }

    /// The group in which the pill windows show an item, eType_None for other items.
    emDanYaoShowType GetItemDanYaoType(std::int32_t id) const;
    bool IsDanYaoItem(std::int32_t id) const { return GetItemDanYaoType(id) != emDanYaoShowType{}; }
    const std::vector<std::uint16_t>& GetDanYaoItemIDList(emDanYaoShowType type) const;

    // What a gem adds, by number, and by its own kind; 0 for what is no gem.

    std::int32_t GetCountByGemId(std::int32_t gemId, std::int32_t index) const;
    std::int32_t GetPartCountByGemIdAndEquipType(std::int32_t gemId, std::int32_t equipType) const {
        return GetCountByGemId(gemId, equipType);
    }
    std::int32_t GetGemAddPropertyVar(std::int32_t gemId) const;

    // Nothing tells these yet.

    static const CItemStatus* GetStatusByID(std::uint16_t) { return nullptr; }
    static const CItemSkill* GetSkillByIndex(std::uint16_t) { return nullptr; }
    static std::uint16_t GetSkillIndexByID(std::uint16_t) { return 0; }
    static std::uint32_t GetSkillHoldTime(std::uint16_t) { return 0; }
    static std::uint32_t GetSkillHoldTime(std::uint16_t, std::uint16_t /*level*/) { return 0; }
    static bool GetSkillNeedInfo(std::uint16_t) { return false; }
    static const CItemCommon* RandMarketItem() { return nullptr; }
    static const SCharItem* GetRandPropertByItem(const SCharItem&) { return nullptr; }
    static void GetIntensifyValue(const SCharItem&) {}

    /// Colour markup to put in front of a name, and the colour itself. A quality below 1 (-1 for the second)
    /// means the item's own.
    std::string GetQualityColor(std::int32_t id, std::int32_t quality) const;
    Color GetQualityColorEx(std::int32_t id, std::int32_t quality) const;

private:
    void Add(std::unique_ptr<CItemCommon> item);

    std::map<std::uint16_t, CSuitInfo> m_mapSuitsMan;  // the file has no descriptions of suits yet
    std::vector<std::unique_ptr<const CItemCommon>> m_items;
    std::vector<const CItemCommon*> m_vectorItem;  // by id
    std::map<std::string_view, const CItemCommon*> m_mapItemCSV;
    std::map<std::uint16_t, const CItemSkill*> m_mapSkill;
    std::map<std::uint16_t, std::vector<const CItemStatus*>> m_mapStatus;  // by id, then by level - 1
    std::map<emDanYaoShowType, std::vector<std::uint16_t>> m_dcDanYanItemID;
};

#pragma once
#include <cstdint>
#include <map>
#include <string_view>
#include <vector>

enum class emHeCheng : std::int32_t {
    emHC_Gem,
    emHC_Weapon,
    emHC_Armour,
    emHC_Restore,
    emHC_Material,
    emHC_Other,
    emHC_MAX,  // every kind
    emHC_MaxItemNeedMaterialCount = 5,
    emHC_MaxMaterialHCItemCount = 5,
};

/// How to make an item from others.
struct CHC_Item {
    struct Material {
        std::uint16_t item = 0, count = 0;
    };

    std::uint16_t m_ustItemID = 65535;
    emHeCheng m_emHCType = emHeCheng::emHC_MAX;
    std::vector<Material> m_materials{};  // emHC_MaxItemNeedMaterialCount at most
    bool m_bOneServes = false;            // one of the materials is enough, as for what is forged and brewed
    std::uint32_t m_unSortIndex = 0;      // in lists of recipes
    std::uint32_t m_unConsumeMoney = 0;
    std::uint8_t m_bySuccessRate = 0;
    std::uint16_t m_unFormulaID = 65535;
    bool m_bIsAlwaysDis = false;
};

/// What can be made of a material.
struct CHC_Material {
    std::uint16_t m_ustMaterialID = 65535;
    std::vector<std::uint16_t> m_ustArrHCItemID{};  // often more than emHC_MaxMaterialHCItemCount
};

/// The recipes for making items from others, and what can be made of which material.
class CHeChengMgr {
public:
    static CHeChengMgr* Instance();

    void Clear() { *this = {}; }
    /// False when there is a recipe for the item already.
    bool AddHCItemCfg(const CHC_Item& recipe);
    /// Reads "item*count|item*count" into the recipe of an item, four of them at most: with the fifth it is
    /// full, which counts as too many. False then, and for a text that reads otherwise.
    bool AnalysusMaterials(std::string_view strMaterials, CHC_Item& recipe);
    /// False for no item.
    bool AddHCItemToMaterial(std::uint16_t ustMaterialID, std::uint16_t ustItemID);

    /// Null for none.
    const CHC_Item* GetHCItemCfg(std::uint16_t ustItemID) const;
    const CHC_Material* GetHCMaterialCfg(std::uint16_t ustMaterialID) const;
    /// The first gem whose main material it is.
    const CHC_Item* GetHCItemCfgbyMaterialsID(std::uint16_t ustMaterialID) const;
    std::vector<const CHC_Item*> GetHCItemByType(emHeCheng type) const;
    bool CheckMaterialCanHeCheng(std::uint16_t ustMaterialID, std::uint16_t ustItemID) const;
    std::uint16_t GetNeedMaterialCount(std::uint16_t ustItemID) const;

    /// What the player could make some of, of every kind too: the bag holds a material that serves for it.
    std::vector<const CHC_Item*> GetNowCanCOFItemList(emHeCheng type) const;
    /// -1, 0 or 1, as the first comes before, with or after the second in a list.
    static int GetNowCanCOFItemList_Sort(const CHC_Item& a, const CHC_Item& b);
    /// Whether the bag holds what the item is made of; true without a player.
    bool CheckIsCanHeCheng(std::uint16_t ustItemID) const;

private:
    std::map<std::uint16_t, CHC_Item> m_dicHCItemList;
    std::map<std::uint16_t, CHC_Material> m_dicHCMaterial;
};

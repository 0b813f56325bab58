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
};

/// How to make an item from others.
struct CHC_Item {
    struct Material {
        std::uint16_t item = 0, count = 0;
    };

    std::uint16_t m_ustItemID = 65535;
    emHeCheng m_emHCType = emHeCheng::emHC_MAX;
    std::vector<Material> m_materials{};  // five at most
    std::uint32_t m_unSortIndex = 0;      // in lists of recipes
    std::uint32_t m_unConsumeMoney = 0;
    std::uint8_t m_bySuccessRate = 0;
    std::uint16_t m_unFormulaID = 65535;
    bool m_bIsAlwaysDis = false;
};

/// The recipes for making items from others, and what can be made of which material. Whoever has recipes adds
/// them:
///     CHC_Item sword{.m_ustItemID = 401, .m_emHCType = emHeCheng::emHC_Weapon};
///     if (CHeChengMgr::AnalysusMaterials("201*3|202*1", sword))
///     CHeChengMgr::Instance()->AddHCItemCfg(sword);
class CHeChengMgr {
public:
    static constexpr std::size_t kMostMaterials = 5;

    static CHeChengMgr* Instance();

    /// Reads "item*count|item*count". False for a text that reads otherwise or names more than five.
    static bool AnalysusMaterials(std::string_view strMaterials, CHC_Item& recipe);
    /// False when there is a recipe for the item already.
    bool AddHCItemCfg(const CHC_Item& recipe);

    /// Null for none. Recipes stay where they are.
    const CHC_Item* GetHCItemCfg(std::uint16_t ustItemID) const;
    /// The first gem whose main material it is.
    const CHC_Item* GetHCItemCfgbyMaterialsID(std::uint16_t ustMaterialID) const;
    std::vector<const CHC_Item*> GetHCItemByType(emHeCheng type) const;
    bool CheckMaterialCanHeCheng(std::uint16_t ustMaterialID, std::uint16_t ustItemID) const;

    /// What the player could make some of: recipes with a material that the bag holds.
    std::vector<const CHC_Item*> GetNowCanCOFItemList(emHeCheng type) const;
    /// Whether the bag holds everything that the item is made of.
    bool CheckIsCanHeCheng(std::uint16_t ustItemID) const;

private:
    template <typename Test>
    std::vector<const CHC_Item*> Sorted(emHeCheng type, Test test) const;

    std::map<std::uint16_t, CHC_Item> m_dicHCItemList;
};

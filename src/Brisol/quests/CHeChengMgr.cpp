/*
 * Keeps the recipes in a map by the item they make and answers from it. AnalysusMaterials fills a
 * recipe's materials from a text, then AddHCItemCfg copies the recipe in. The queries that return
 * lists go through Sorted, which hands out pointers into the map; they stay good because nothing
 * here erases or replaces an entry. What the bag holds is asked of the player anew at each call,
 * and without a player nothing counts as makeable.
 */
#include "Brisol/quests/CHeChengMgr.h"

#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedRecords.h"

namespace {

using Material = CHC_Item::Material;

// One piece is enough here, whatever count the recipe asks for; CheckIsCanHeCheng is the one that
// compares counts.
bool Has(const Material& material) {
    return GameMain::m_GameMainPlayer && GameMain::m_GameMainPlayer->GetItemCount(material.item) > 0;
}
bool Uses(const CHC_Item& recipe, std::uint16_t material) {
    return std::any_of(recipe.m_materials.begin(), recipe.m_materials.end(),
                       [material](const Material& one) { return one.item == material; });
}

}  // namespace

CHeChengMgr* CHeChengMgr::Instance() {
    static auto* const m_instance = new CHeChengMgr;
    return m_instance;
}

bool CHeChengMgr::AnalysusMaterials(std::string_view strMaterials, CHC_Item& recipe) {
    ItemCounts materials;
    // Cleared before reading, so a text that fails leaves the recipe without materials instead of
    // with its old ones.
    recipe.m_materials.clear();
    if (!ReadItemCounts(strMaterials, materials) || materials.empty() || materials.size() > kMostMaterials)
        return false;
    for (const auto& [item, count] : materials)
        recipe.m_materials.push_back({item, static_cast<std::uint16_t>(count)});
    return true;
}

bool CHeChengMgr::AddHCItemCfg(const CHC_Item& recipe) {
    return m_dicHCItemList.emplace(recipe.m_ustItemID, recipe).second;
}

const CHC_Item* CHeChengMgr::GetHCItemCfg(std::uint16_t ustItemID) const {
    const auto found = m_dicHCItemList.find(ustItemID);
    return found == m_dicHCItemList.end() ? nullptr : &found->second;
}

// The map yields recipes by item id and the stable sort keeps that order among equal sort indexes:
// items 401 and 305, both with index 2, come out as 305, 401.
template <typename Test>
std::vector<const CHC_Item*> CHeChengMgr::Sorted(emHeCheng type, Test test) const {
    std::vector<const CHC_Item*> recipes;
    for (const auto& [id, recipe] : m_dicHCItemList)
        if ((type == emHeCheng::emHC_MAX || recipe.m_emHCType == type) && test(recipe))
            recipes.push_back(&recipe);
    std::stable_sort(recipes.begin(), recipes.end(), [](const CHC_Item* a, const CHC_Item* b) {
        return a->m_unSortIndex < b->m_unSortIndex;
    });
    return recipes;
}

const CHC_Item* CHeChengMgr::GetHCItemCfgbyMaterialsID(std::uint16_t ustMaterialID) const {
    const auto gems = Sorted(emHeCheng::emHC_Gem, [=](const CHC_Item& recipe) {
        // The first material listed is the main one; the test for empty must come before the
        // access.
        return !recipe.m_materials.empty() && recipe.m_materials[0].item == ustMaterialID;
    });
    return gems.empty() ? nullptr : gems[0];
}
std::vector<const CHC_Item*> CHeChengMgr::GetHCItemByType(emHeCheng type) const {
    return Sorted(type, [](const CHC_Item&) { return true; });
}
bool CHeChengMgr::CheckMaterialCanHeCheng(std::uint16_t ustMaterialID, std::uint16_t ustItemID) const {
    const CHC_Item* recipe = GetHCItemCfg(ustItemID);
    return recipe && Uses(*recipe, ustMaterialID);
}

std::vector<const CHC_Item*> CHeChengMgr::GetNowCanCOFItemList(emHeCheng type) const {
    return Sorted(type, [](const CHC_Item& recipe) {
        return std::any_of(recipe.m_materials.begin(), recipe.m_materials.end(), Has);
    });
}

bool CHeChengMgr::CheckIsCanHeCheng(std::uint16_t ustItemID) const {
    const CHC_Item* recipe = GetHCItemCfg(ustItemID);
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    // Money and success rate play no part in the answer.
    return recipe && player &&
           std::all_of(recipe->m_materials.begin(), recipe->m_materials.end(),
                       [player](const Material& one) { return player->GetItemCount(one.item) >= one.count; });
}

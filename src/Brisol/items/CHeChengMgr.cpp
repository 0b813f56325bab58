/*
 * Keeps recipes by their product, with a reverse index from each material to the products it
 * serves for, and compares both with the local player's bag. AnalysusMaterials fills a recipe and
 * the index; AddHCItemCfg then stores a copy of the recipe. As these are separate steps, the index
 * can name a product that has no recipe, and lookups through it check for that.
 */
#include "Brisol/items/CHeChengMgr.h"

#include "Brisol/player/ItemDefinitions.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedRecords.h"

namespace {

using Material = CHC_Item::Material;
using RecipeList = std::vector<const CHC_Item*>;

constexpr auto kMostMaterials = static_cast<std::size_t>(emHeCheng::emHC_MaxItemNeedMaterialCount);

bool HasEnough(const Material& material) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && player->GetItemCount(material.item) >= material.count;
}

// Recipes with equal sort indexes keep the order in which they were collected.
void Sort(RecipeList& recipes) {
    std::stable_sort(recipes.begin(), recipes.end(), [](const CHC_Item* a, const CHC_Item* b) {
        return CHeChengMgr::GetNowCanCOFItemList_Sort(*a, *b) < 0;
    });
}

}  // namespace

CHeChengMgr* CHeChengMgr::Instance() {
    static auto* const m_instance = new CHeChengMgr;
    return m_instance;
}

// emplace leaves an existing recipe untouched, so the first one for an item wins.
bool CHeChengMgr::AddHCItemCfg(const CHC_Item& recipe) {
    return m_dicHCItemList.emplace(recipe.m_ustItemID, recipe).second;
}

// The recipe must have its product's id before the call, because that id goes into the index.
// "101*2|102*3" gives two materials and enters the product under 101 and 102.
bool CHeChengMgr::AnalysusMaterials(std::string_view strMaterials, CHC_Item& recipe) {
    ItemCounts materials;
    recipe.m_materials.clear();
    if (!ReadItemCounts(strMaterials, materials) || materials.empty() || materials.size() > kMostMaterials)
        return false;
    for (const auto& [item, count] : materials) {
        if (!AddHCItemToMaterial(item, recipe.m_ustItemID)) return false;
        recipe.m_materials.push_back({item, static_cast<std::uint16_t>(count)});
    }
    // Five materials pass the check above and are written to the recipe and the index, yet 5 < 5
    // gives false; four give true.
    return recipe.m_materials.size() < kMostMaterials;  // a full one may go on
}

bool CHeChengMgr::AddHCItemToMaterial(std::uint16_t ustMaterialID, std::uint16_t ustItemID) {
    if (ustMaterialID == kNoItem || ustItemID == kNoItem) return false;
    // A pair that is known already counts as success and isn't entered twice.
    if (CheckMaterialCanHeCheng(ustMaterialID, ustItemID)) return true;
    // The first product of a material creates its entry here.
    CHC_Material& material = m_dicHCMaterial[ustMaterialID];
    material.m_ustMaterialID = ustMaterialID;
    material.m_ustArrHCItemID.push_back(ustItemID);
    return true;
}

const CHC_Item* CHeChengMgr::GetHCItemCfg(std::uint16_t ustItemID) const {
    const auto found = m_dicHCItemList.find(ustItemID);
    return found == m_dicHCItemList.end() ? nullptr : &found->second;
}
const CHC_Material* CHeChengMgr::GetHCMaterialCfg(std::uint16_t ustMaterialID) const {
    const auto found = m_dicHCMaterial.find(ustMaterialID);
    return found == m_dicHCMaterial.end() ? nullptr : &found->second;
}

// The main material is the first in the recipe. Of several gems that share it, the one with the
// lowest sort index is returned, as the list comes sorted.
const CHC_Item* CHeChengMgr::GetHCItemCfgbyMaterialsID(std::uint16_t ustMaterialID) const {
    for (const CHC_Item* gem : GetHCItemByType(emHeCheng::emHC_Gem))
        if (!gem->m_materials.empty() && gem->m_materials[0].item == ustMaterialID) return gem;
    return nullptr;
}
std::vector<const CHC_Item*> CHeChengMgr::GetHCItemByType(emHeCheng type) const {
    RecipeList recipes;
    // emHC_MAX yields an empty list here, whereas GetNowCanCOFItemList takes it for every kind.
    // The pointers lead into the map: adding recipes leaves them valid, Clear() doesn't.
    for (const auto& [id, recipe] : m_dicHCItemList)
        if (type < emHeCheng::emHC_MAX && recipe.m_emHCType == type) recipes.push_back(&recipe);
    Sort(recipes);
    return recipes;
}
bool CHeChengMgr::CheckMaterialCanHeCheng(std::uint16_t ustMaterialID, std::uint16_t ustItemID) const {
    const CHC_Material* material = GetHCMaterialCfg(ustMaterialID);
    return material &&
           std::ranges::find(material->m_ustArrHCItemID, ustItemID) != material->m_ustArrHCItemID.end();
}
// Counts entries, not pieces: two of one material and three of another make 2.
std::uint16_t CHeChengMgr::GetNeedMaterialCount(std::uint16_t ustItemID) const {
    const CHC_Item* recipe = GetHCItemCfg(ustItemID);
    return recipe ? static_cast<std::uint16_t>(recipe->m_materials.size()) : std::uint16_t{0};
}

std::vector<const CHC_Item*> CHeChengMgr::GetNowCanCOFItemList(emHeCheng type) const {
    RecipeList recipes;
    for (const auto& [id, material] : m_dicHCMaterial) {
        // A single piece is enough here, whatever count the recipe asks for; CheckIsCanHeCheng is
        // the strict test.
        if (!HasEnough({id, 1})) continue;
        for (const std::uint16_t item : material.m_ustArrHCItemID) {
            const CHC_Item* recipe = GetHCItemCfg(item);
            // A recipe reached through two materials in the bag is listed once.
            if (recipe && (type == emHeCheng::emHC_MAX || recipe->m_emHCType == type) &&
                std::find(recipes.begin(), recipes.end(), recipe) == recipes.end())
                recipes.push_back(recipe);
        }
    }
    Sort(recipes);
    return recipes;
}

int CHeChengMgr::GetNowCanCOFItemList_Sort(const CHC_Item& a, const CHC_Item& b) {
    // Comparing instead of subtracting avoids unsigned wrap-around: 3 and 7 give 0 - 1 = -1.
    return (a.m_unSortIndex > b.m_unSortIndex) - (a.m_unSortIndex < b.m_unSortIndex);
}

bool CHeChengMgr::CheckIsCanHeCheng(std::uint16_t ustItemID) const {
    if (!GameMain::m_GameMainPlayer) return true;
    const CHC_Item* recipe = GetHCItemCfg(ustItemID);
    if (!recipe) return false;
    const auto& materials = recipe->m_materials;
    return recipe->m_bOneServes ? std::any_of(materials.begin(), materials.end(), HasEnough)
                                : std::all_of(materials.begin(), materials.end(), HasEnough);
}

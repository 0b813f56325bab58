/*
 * Turns the rows of the two book tables and the gem settings into recipes for CHeChengMgr, and
 * answers questions about single books. ReadRecipeBooks has to run before CanMake, which leaves
 * the check of materials to CHeChengMgr and hands it just the product. The kind passed along with
 * a book picks the table and the row type, so the two must belong together. The Show methods only
 * fill labels, and a window may leave out those it lacks.
 */
#include "Brisol/home/Recipes.h"

#include "Brisol/config/XiangQianConfig.h"
#include "Brisol/items/CHeChengMgr.h"
#include "Brisol/items/CXiangQianMgr.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/TableCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "platform/ui/Label.h"

using enum eString_client_EnumType;

namespace {

// The pointers lead to the table's own rows, seen through the base that both row types share.
template <typename Table>
std::vector<const SRecipeBook*> RowsOf() {
    std::vector<const SRecipeBook*> books;
    for (const auto& row : Table::Instance()->Rows()) books.push_back(&row);
    return books;
}
template <typename Table>
const SRecipeBook* FindIn(std::int32_t id) {
    return Table::Instance()->Find(id);
}

std::string NameOf(std::int32_t itemId) {
    return LogicCommon::GetItemColorName(itemId, 0, false);
}

// Having 3 of 5 shows "3/5" in the colour for too little; having exactly 5 counts as enough.
void ShowNeed(Label* label, std::int64_t has, std::int64_t needs, std::string (*format)(std::int64_t)) {
    if (!label) return;
    label->SetText(format(has) + "/" + format(needs));
    UICommon::SetTextColor(label, has >= needs);
}

// What isn't equipment, such as a pill, counts as emHC_Restore. Equipment is a weapon or, for
// whatever other part it is worn on, armour.
emHeCheng KindOf(std::uint16_t itemId) {
    const auto* equip = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(itemId);
    if (!equip) return emHeCheng::emHC_Restore;
    const bool weapon = equip->ustCanEquipPart == static_cast<std::uint16_t>(enumTovu_Equip::eWeaponPart);
    return weapon ? emHeCheng::emHC_Weapon : emHeCheng::emHC_Armour;
}

// A recipe that CHeChengMgr turns down is logged, and reading goes on with the next.
void Add(const CHC_Item& recipe) {
    if (!CHeChengMgr::Instance()->AddHCItemCfg(recipe))
        DebugCustom::LogError("several recipes for item " + std::to_string(recipe.m_ustItemID));
}

/// Each takes several of the level below.
void ReadGems() {
    const XiangQianConfig& config = *XiangQianConfig::Instance();
    for (const auto& [item, gem] : config.m_mapCanCOFGemList) {
        const CXQ_GemLevelCfg* level = config.GetGemLevelCfg(gem.m_ustGemLev);
        // A gem is left out if its level has no settings or CheckCOFGem rejects it.
        if (!level || !CXiangQianMgr::CheckCOFGem(item)) continue;
        CHC_Item recipe{.m_ustItemID = item,
                        .m_emHCType = emHeCheng::emHC_Gem,
                        .m_unSortIndex = item,
                        .m_unConsumeMoney = level->m_unCOFMoney,
                        .m_bySuccessRate = level->m_byCOFSuccessRate};
        // The gem one level below has the item number just before. For item 5012 and a count of 3
        // the text is "5011*3", which AnalysusMaterials reads into the recipe; if it can't, the
        // gem gets none.
        if (CHeChengMgr::Instance()->AnalysusMaterials(
                FormatText("{0}*{1}", item - 1, level->m_byCOFNeedLastLevGemCount), recipe))
            Add(recipe);
    }
}

}  // namespace

void Recipes::ReadRecipeBooks() {
    CHeChengMgr& all = *CHeChengMgr::Instance();
    // Without this a second loading would put its recipes on top of the old ones.
    all.Clear();
    for (const eRecipe kind : {eRecipe::eType_Smith, eRecipe::eType_Alchemy}) {
        for (const SRecipeBook* book : All(kind)) {
            // The book's materials stand in for one another, hence m_bOneServes: each is entered
            // below with the full number. With materials 101 and 102 and a need of 5, five of
            // either will do, not five of both.
            CHC_Item recipe{.m_ustItemID = ProductOf(kind, *book),
                            .m_bOneServes = true,
                            .m_unSortIndex = static_cast<std::uint32_t>(book->m_nID),
                            .m_unConsumeMoney = static_cast<std::uint32_t>(book->m_nNeedMoney),
                            .m_bySuccessRate = 100,
                            .m_unFormulaID = static_cast<std::uint16_t>(book->m_nItemID)};
            recipe.m_emHCType = KindOf(recipe.m_ustItemID);
            for (const std::uint16_t material : book->m_lstMaterialItemIDs) {
                recipe.m_materials.push_back({material, static_cast<std::uint16_t>(book->m_nNeedItemNum)});
                all.AddHCItemToMaterial(material, recipe.m_ustItemID);
            }
            Add(recipe);
        }
    }
    ReadGems();
}

std::vector<const SRecipeBook*> Recipes::All(eRecipe kind) {
    return kind == eRecipe::eType_Smith ? RowsOf<CBook_Equip_wqTable>() : RowsOf<CBook_Elixir_wqTable>();
}
const SRecipeBook* Recipes::Find(eRecipe kind, std::int32_t id) {
    return kind == eRecipe::eType_Smith ? FindIn<CBook_Equip_wqTable>(id) : FindIn<CBook_Elixir_wqTable>(id);
}
// While there is no player nothing counts as learned.
bool Recipes::IsLearned(eRecipe kind, std::int32_t id) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    if (!player) return false;
    return kind == eRecipe::eType_Smith ? player->IsLearnEquipBook(id) : player->IsLearnElixirBook(id);
}

// Sorts a copy, so the order in the book's row stays as it is. The number needed goes into the
// sorting, which puts the material to use in front.
std::uint16_t Recipes::BestMaterial(const SRecipeBook& book) {
    std::vector<std::uint16_t> materials = book.m_lstMaterialItemIDs;
    LogicCommon::SortItemByNumWithQuality(materials, book.m_nNeedItemNum);
    return materials.empty() ? std::uint16_t{0} : materials[0];
}

// The casts are unchecked: a row from the other kind's table would be read as the wrong type. Of a
// pill's items by quality, the one at index 1 is taken.
std::uint16_t Recipes::ProductOf(eRecipe kind, const SRecipeBook& book) {
    return static_cast<std::uint16_t>(
        kind == eRecipe::eType_Smith ? static_cast<const CBook_Equip_wqPair&>(book).m_nProductItemID
                                     : static_cast<const CBook_Elixir_wqPair&>(book).m_aryQualityItemID[1]);
}

// Money is compared here, for one piece; the materials are looked up by product among the recipes
// that ReadRecipeBooks has entered.
bool Recipes::CanMake(eRecipe kind, const SRecipeBook& book) {
    return UICommon::GetItemCount(kMoneyItem) >= book.m_nNeedMoney &&
           CHeChengMgr::Instance()->CheckIsCanHeCheng(ProductOf(kind, book));
}

// The material is the caller's choice, as any of the book's may serve; its count is held against
// the number for one piece.
void Recipes::ShowNeeds(const SRecipeBook& book, std::uint16_t material, const NeedLabels& labels) {
    SetText(labels.materialName, NameOf(material));
    SetText(labels.moneyName, NameOf(kMoneyItem));
    ShowNeed(labels.materialCount, UICommon::GetItemCount(material), book.m_nNeedItemNum,
             [](std::int64_t n) { return LogicCommon::FormatCommonNumString(n); });
    ShowNeed(labels.moneyCount, UICommon::GetItemCount(kMoneyItem), book.m_nNeedMoney,
             [](std::int64_t n) { return LogicCommon::FormatMoneyString(n, true); });
}

void Recipes::ShowEquip(const CBook_Equip_wqPair& book, const EquipLabels& labels) {
    const auto* equip = CItemDetail::GetTheItemDetail()->GetItemByID<CItemEquip>(book.m_nProductItemID);
    // Emptying the labels keeps the texts of the recipe shown before from staying next to this
    // one.
    if (!equip) {
        for (Label* label : {labels.type, labels.needs, labels.attributes, labels.affixes})
            SetText(label, "");
        return;
    }
    SetText(labels.type, TableCommon::GetEquipTitle(equip->ustCanEquipPart));
    // Each entry ends in a space, so that the next one, or the level that always closes the needs,
    // can follow directly. Entries of 0 are skipped.
    std::string needs, attributes;
    for (const SAttributeData& need : equip->sNeedWearPro)
        if (need.fVar > 0)
            needs += FormatText("{0} {1} ", TableCommon::GetBaseAttriTitle(need.stIndex), need.fVar);
    SetText(labels.needs, needs + UICommon::GetString(eEnumType_NeedLevel, equip->ustNeedWearLevel));
    for (const SAddAttributeStep& step : equip->sAddAttrValue)
        if (step.stBaseValue > 0)
            attributes +=
                FormatText("{0} {1} ", TableCommon::GetFightAttriTitle(step.stAttrIndex), step.stBaseValue);
    SetText(labels.attributes, attributes);
    SetText(labels.affixes,
            UICommon::GetString(eEnumType_Smith_Equip_AffixNum, book.ustMinAffixNum, book.ustMaxAffixNum));
}

/*
 * Fills in the chosen recipe's name, description and effect in the pill-brewing window and leaves
 * the rest to CraftWindow, which is given the alchemy job.
 */
#include "Brisol/home/WQ_Home_AlchemyLogic.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/tables/ProductionTables.h"

WQ_Home_AlchemyLogic::WQ_Home_AlchemyLogic() : CraftWindow(*CraftJob::Alchemy()) {}

void WQ_Home_AlchemyLogic::ShowRecipe(const SRecipeBook& book) {
    // An unknown item leaves both its labels empty.
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(book.m_nItemID);
    SetText(GetUI()->GetLabel_ItemNameObject(), item ? item->strItemName : "");
    SetText(GetUI()->GetLabel_ItemDescObject(), item ? item->strItemDesc : "");
    SetText(GetUI()->GetLabel_ItemEffectObject(), static_cast<const CBook_Elixir_wqPair&>(book).m_strEffect);
}

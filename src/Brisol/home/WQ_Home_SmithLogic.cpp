/*
 * Fits the shared crafting window to forging: the constructor picks the smith's job, start-up adds
 * a button that leads to the furnace window, and showing a recipe fills the labels for equipment.
 */
#include "Brisol/home/WQ_Home_SmithLogic.h"

#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/tables/CSystemLimit_wqTable.h"
#include "Brisol/tables/ProductionTables.h"
#include "Brisol/ui/AllUIDefines.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/eAllUIs.h"

WQ_Home_SmithLogic::WQ_Home_SmithLogic() : CraftWindow(*CraftJob::Smith()) {}

void WQ_Home_SmithLogic::InitLogic(const std::string& strRootName) {
    CraftLogic::InitLogic(strRootName);
    // Without a UI there is no button to bind, and the handler is left out.
    if (GetUI()) BindClick(GetUI()->GetButton_SmeltObject(), &WQ_Home_SmithLogic::Button_SmeltOnButtonClick);
}

void WQ_Home_SmithLogic::ShowRecipe(const SRecipeBook& book) {
    // The cast is unchecked, so the smith's job must hand in no other kind of book.
    const auto& smith = static_cast<const CBook_Equip_wqPair&>(book);
    const CItemCommon* product = CItemDetail::GetTheItemDetail()->GetItemByID(smith.m_nProductItemID);
    // An unknown product clears the name, so that the previous recipe's doesn't linger.
    SetText(GetUI()->GetLabel_ItemNameObject(), product ? product->strItemName : "");
    Recipes::ShowEquip(smith,
                       {GetUI()->GetLabel_ItemTypeObject(), GetUI()->GetLabel_EquipReqObject(),
                        GetUI()->GetLabel_BaseAttributObject(), GetUI()->GetLabel_AffixAttributObject()});
}

void WQ_Home_SmithLogic::Button_SmeltOnButtonClick(SceneObject*) {
    constexpr auto kSmelt = static_cast<std::int32_t>(eSystemLimit_wq_OpenType::eOpenType_Smelt);
    if (!LogicCommon::CheckSystemUnlocked(kSmelt, 0, true)) return;
    GameLogicManager::GetInstance()->UILogic()->ChangeTo(eUI_WQ_Home_Smith, eUI_WQ_Home_Smelt);
}

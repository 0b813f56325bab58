/*
 * Opens a window with a title and a list of items, each with an optional count. ShowItems fills
 * one cell per entry and keeps the id in the cell, and a click hands that id to the item tips
 * window.
 */
#include "Brisol/items/WQ_Common_ItemsShowLogic.h"

#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/ui/FillList.h"
#include "Brisol/ui/UICommon.h"

void WQ_Common_ItemsShowLogic::InitData() {
    BindClick(GetUI()->GetButton_MaskCloseObject(), &WQ_Common_ItemsShowLogic::Button_MaskCloseOnButtonClick);
}

void WQ_Common_ItemsShowLogic::ShowItems(const std::string& strTitle, const std::vector<std::uint16_t>& items,
                                         const std::vector<std::uint16_t>& counts) {
    // Counts are matched to items by index, so a list of another length is turned away before
    // anything is shown.
    if (!GetUI() || (!counts.empty() && counts.size() != items.size())) return;
    SetVisible(true);
    SetText(GetUI()->GetLabel_Title_ItemNameObject(), strTitle);
    FillList<ItemsShowCtrl>(
        GetUI()->GetTableObject(), GetUI()->GetItemsShowObject(), items.size(),
        [this](ItemsShowCtrl& cell) { BindClick(&cell, &WQ_Common_ItemsShowLogic::OnItem); },
        [&](ItemsShowCtrl& cell, std::size_t i) {
            using enum IconLook::Count;
            cell.ItemID = items[i];
            // A count of 0 hides the number: counts of 5 and 0 give one cell with a 5 and one
            // without a number.
            const std::uint16_t count = counts.empty() ? std::uint16_t{0} : counts[i];
            UICommon::SetItemBaseIcon(cell.GetItemBaseIconObject(), cell.ItemID,
                                      {.nCount = count, .eCount = count > 0 ? Number : None});
        });
}

void WQ_Common_ItemsShowLogic::OnItem(SceneObject* cell) {
    if (const auto* item = cell->Get<ItemsShowCtrl>()) WQ_GeneralItemTipsBoxLogic::ShowItemInfo(item->ItemID);
}

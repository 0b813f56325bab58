/*
 * Fills a list cell from one piece, keeping its item and unique ids beside the icon it draws.
 */
#include "Brisol/items/ItemCellRow.h"

#include "Brisol/messages/ItemRecords.h"
#include "Brisol/ui/UICommon.h"

void ItemCellRow::ShowItem(const SCharItem& item) {
    ItemID = item.itembaseinfo.ustItemID;
    OnlyID = item.itembaseinfo.nOnlyInt;
    UICommon::SetItemBaseIcon(GetItemBaseIconObject(), item, {.eCount = IconLook::Count::Number});
}

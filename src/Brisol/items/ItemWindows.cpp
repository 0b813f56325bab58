/*
 * Offers the item windows as one constant table. An entry ties together three things: the logic
 * class given to WindowOf as template argument, the eUI_ id and the window's name as text. The
 * table is built on the first call of ItemWindows, and later calls hand out a view of the same
 * entries.
 */
#include "Brisol/items/GeneralGetItemTipsBoxLogic.h"
#include "Brisol/items/WQ_BatchDelItemLogic.h"
#include "Brisol/items/WQ_Common_EquipInfoLogic.h"
#include "Brisol/items/WQ_Common_EquipUpgradeLogic.h"
#include "Brisol/items/WQ_Common_ItemsShowLogic.h"
#include "Brisol/items/WQ_GameMain_PackLogic.h"
#include "Brisol/items/WQ_GameMain_StoragePackLogic.h"
#include "Brisol/items/WQ_GeneralBuyGoodsInfoLogic.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/items/WQ_ItemDetailLogic.h"
#include "Brisol/items/WQ_JumpToLogic.h"
#include "Brisol/items/WQ_NewFeatureNoticeLogic.h"
#include "Brisol/items/WQ_OfficialQQLogic.h"
#include "Brisol/items/WQ_OtherItemTipsLogic.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> ItemWindows() {
    // Static because the span returned below only points at the array; an automatic array would be
    // gone when the caller reads it. The parts of an entry follow one pattern, so WQ_JumpTo has
    // WQ_JumpToLogic, eUI_WQ_JumpTo and the same name as text, and the compiler doesn't compare
    // that text with the other two.
    static const WindowDefine kWindows[] = {
        WindowOf<GeneralGetItemTipsBoxLogic>(eUI_GeneralGetItemTipsBox, "GeneralGetItemTipsBox"),
        WindowOf<WQ_Common_EquipInfoLogic>(eUI_WQ_Common_EquipInfo, "WQ_Common_EquipInfo"),
        WindowOf<WQ_Common_EquipUpgradeLogic>(eUI_WQ_Common_EquipUpgrade, "WQ_Common_EquipUpgrade"),
        WindowOf<WQ_Common_ItemsShowLogic>(eUI_WQ_Common_ItemsShow, "WQ_Common_ItemsShow"),
        WindowOf<WQ_GeneralItemTipsBoxLogic>(eUI_WQ_GeneralItemTipsBox, "WQ_GeneralItemTipsBox"),
        WindowOf<WQ_GameMain_PackLogic>(eUI_WQ_GameMain_Pack, "WQ_GameMain_Pack"),
        WindowOf<WQ_JumpToLogic>(eUI_WQ_JumpTo, "WQ_JumpTo"),
        WindowOf<WQ_ItemDetailLogic>(eUI_WQ_ItemDetail, "WQ_ItemDetail"),
        WindowOf<WQ_GameMain_StoragePackLogic>(eUI_WQ_GameMain_StoragePack, "WQ_GameMain_StoragePack"),
        WindowOf<WQ_NewFeatureNoticeLogic>(eUI_WQ_NewFeatureNotice, "WQ_NewFeatureNotice"),
        WindowOf<WQ_BatchDelItemLogic>(eUI_WQ_BatchDelItem, "WQ_BatchDelItem"),
        WindowOf<WQ_GeneralBuyGoodsInfoLogic>(eUI_WQ_GeneralBuyGoodsInfo, "WQ_GeneralBuyGoodsInfo"),
        WindowOf<WQ_OfficialQQLogic>(eUI_WQ_OfficialQQ, "WQ_OfficialQQ"),
        WindowOf<WQ_OtherItemTipsLogic>(eUI_WQ_OtherItemTips, "WQ_OtherItemTips"),
    };
    return kWindows;
}

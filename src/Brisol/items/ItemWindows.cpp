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
    static const WindowDefine kWindows[] = {
        WindowOf<GeneralGetItemTipsBoxLogic>("GeneralGetItemTipsBox"),
        WindowOf<WQ_Common_EquipInfoLogic>("WQ_Common_EquipInfo"),
        WindowOf<WQ_Common_EquipUpgradeLogic>("WQ_Common_EquipUpgrade"),
        WindowOf<WQ_Common_ItemsShowLogic>("WQ_Common_ItemsShow"),
        WindowOf<WQ_GeneralItemTipsBoxLogic>("WQ_GeneralItemTipsBox"),
        WindowOf<WQ_GameMain_PackLogic>("WQ_GameMain_Pack"),
        WindowOf<WQ_JumpToLogic>("WQ_JumpTo"),
        WindowOf<WQ_ItemDetailLogic>("WQ_ItemDetail"),
        WindowOf<WQ_GameMain_StoragePackLogic>("WQ_GameMain_StoragePack"),
        WindowOf<WQ_NewFeatureNoticeLogic>("WQ_NewFeatureNotice"),
        WindowOf<WQ_BatchDelItemLogic>("WQ_BatchDelItem"),
        WindowOf<WQ_GeneralBuyGoodsInfoLogic>("WQ_GeneralBuyGoodsInfo"),
        WindowOf<WQ_OfficialQQLogic>("WQ_OfficialQQ"),
        WindowOf<WQ_OtherItemTipsLogic>("WQ_OtherItemTips"),
    };
    return kWindows;
}

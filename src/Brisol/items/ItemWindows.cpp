#include "Brisol/items/WQ_BatchDelItemUI.h"
#include "Brisol/items/WQ_Common_EquipInfoUI.h"
#include "Brisol/items/WQ_Common_EquipUpgradeUI.h"
#include "Brisol/items/WQ_Common_ItemsShowUI.h"
#include "Brisol/items/WQ_GameMain_PackUI.h"
#include "Brisol/items/WQ_GameMain_StoragePackUI.h"
#include "Brisol/items/WQ_GeneralBuyGoodsInfoUI.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxUI.h"
#include "Brisol/items/WQ_ItemDetailUI.h"
#include "Brisol/items/WQ_JumpToUI.h"
#include "Brisol/items/WQ_NewFeatureNoticeUI.h"
#include "Brisol/items/WQ_OfficialQQUI.h"
#include "Brisol/items/WQ_OtherItemTipsUI.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> ItemWindows() {
    static const WindowDefine kWindows[] = {
        PlainWindow<WQ_Common_EquipInfoUI, eUI_WQ_Common_EquipInfo>("WQ_Common_EquipInfo"),
        PlainWindow<WQ_Common_EquipUpgradeUI, eUI_WQ_Common_EquipUpgrade>("WQ_Common_EquipUpgrade"),
        PlainWindow<WQ_Common_ItemsShowUI, eUI_WQ_Common_ItemsShow>("WQ_Common_ItemsShow"),
        PlainWindow<WQ_GeneralItemTipsBoxUI, eUI_WQ_GeneralItemTipsBox>("WQ_GeneralItemTipsBox"),
        PlainWindow<WQ_GameMain_PackUI, eUI_WQ_GameMain_Pack>("WQ_GameMain_Pack"),
        PlainWindow<WQ_JumpToUI, eUI_WQ_JumpTo>("WQ_JumpTo"),
        PlainWindow<WQ_ItemDetailUI, eUI_WQ_ItemDetail>("WQ_ItemDetail"),
        PlainWindow<WQ_GameMain_StoragePackUI, eUI_WQ_GameMain_StoragePack>("WQ_GameMain_StoragePack"),
        PlainWindow<WQ_NewFeatureNoticeUI, eUI_WQ_NewFeatureNotice>("WQ_NewFeatureNotice"),
        PlainWindow<WQ_BatchDelItemUI, eUI_WQ_BatchDelItem>("WQ_BatchDelItem"),
        PlainWindow<WQ_GeneralBuyGoodsInfoUI, eUI_WQ_GeneralBuyGoodsInfo>("WQ_GeneralBuyGoodsInfo"),
        PlainWindow<WQ_OfficialQQUI, eUI_WQ_OfficialQQ>("WQ_OfficialQQ"),
        PlainWindow<WQ_OtherItemTipsUI, eUI_WQ_OtherItemTips>("WQ_OtherItemTips"),
    };
    return kWindows;
}

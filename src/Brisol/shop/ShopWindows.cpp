/*
 * Lists the windows of shops and gifts, so that whoever collects window definitions gets them as
 * one span. Each entry ties a logic class to its id and its name.
 */
#include "Brisol/shop/WQ_ChongZhiLogic.h"
#include "Brisol/shop/WQ_DiscountLogic.h"
#include "Brisol/shop/WQ_FirstChargeLogic.h"
#include "Brisol/shop/WQ_FuliLogic.h"
#include "Brisol/shop/WQ_ShengWangShopLogic.h"
#include "Brisol/shop/WQ_ShopsLogic.h"
#include "Brisol/shop/WQ_VipLogic.h"
#include "Brisol/shop/WQ_WuShiShopLogic.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> ShopWindows() {
    // Static, because the span returned only points at these entries and doesn't own them: a local
    // array would be gone by the time the caller reads it.
    static const WindowDefine kWindows[] = {
        WindowOf<WQ_ShopsLogic>(eUI_WQ_Shops, "WQ_Shops"),
        WindowOf<WQ_FuliLogic>(eUI_WQ_Fuli, "WQ_Fuli"),
        WindowOf<WQ_DiscountLogic>(eUI_WQ_Discount, "WQ_Discount"),
        WindowOf<WQ_ChongZhiLogic>(eUI_WQ_ChongZhi, "WQ_ChongZhi"),
        WindowOf<WQ_WuShiShopLogic>(eUI_WQ_WuShiShop, "WQ_WuShiShop"),
        WindowOf<WQ_ShengWangShopLogic>(eUI_WQ_ShengWangShop, "WQ_ShengWangShop"),
        WindowOf<WQ_FirstChargeLogic>(eUI_WQ_FirstCharge, "WQ_FirstChe"),
        WindowOf<WQ_VipLogic>(eUI_WQ_Vip, "WQ_Vip"),
    };
    return kWindows;
}

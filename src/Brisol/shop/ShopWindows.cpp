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
    static const WindowDefine kWindows[] = {
        WindowOf<WQ_ShopsLogic>("WQ_Shops"),          WindowOf<WQ_FuliLogic>("WQ_Fuli"),
        WindowOf<WQ_DiscountLogic>("WQ_Discount"),    WindowOf<WQ_ChongZhiLogic>("WQ_ChongZhi"),
        WindowOf<WQ_WuShiShopLogic>("WQ_WuShiShop"),  WindowOf<WQ_ShengWangShopLogic>("WQ_ShengWangShop"),
        WindowOf<WQ_FirstChargeLogic>("WQ_FirstChe"), WindowOf<WQ_VipLogic>("WQ_Vip"),
    };
    return kWindows;
}

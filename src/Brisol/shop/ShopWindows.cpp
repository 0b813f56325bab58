#include "Brisol/shop/WQ_ChongZhiUI.h"
#include "Brisol/shop/WQ_DiscountUI.h"
#include "Brisol/shop/WQ_FirstChargeUI.h"
#include "Brisol/shop/WQ_FuliUI.h"
#include "Brisol/shop/WQ_ShengWangShopUI.h"
#include "Brisol/shop/WQ_ShopsUI.h"
#include "Brisol/shop/WQ_VipUI.h"
#include "Brisol/shop/WQ_WuShiShopUI.h"
#include "Brisol/ui/WindowDefine.h"

std::span<const WindowDefine> ShopWindows() {
    static const WindowDefine kWindows[] = {
        PlainWindow<WQ_ShopsUI, eUI_WQ_Shops>("WQ_Shops"),
        PlainWindow<WQ_FuliUI, eUI_WQ_Fuli>("WQ_Fuli"),
        PlainWindow<WQ_DiscountUI, eUI_WQ_Discount>("WQ_Discount"),
        PlainWindow<WQ_ChongZhiUI, eUI_WQ_ChongZhi>("WQ_ChongZhi"),
        PlainWindow<WQ_WuShiShopUI, eUI_WQ_WuShiShop>("WQ_WuShiShop"),
        PlainWindow<WQ_ShengWangShopUI, eUI_WQ_ShengWangShop>("WQ_ShengWangShop"),
        PlainWindow<WQ_FirstChargeUI, eUI_WQ_FirstCharge>("WQ_FirstChe"),
        PlainWindow<WQ_VipUI, eUI_WQ_Vip>("WQ_Vip"),
    };
    return kWindows;
}

#pragma once
#include <algorithm>
#include <array>

/// What the server answers to a request that a player makes with a button.
struct RequestAnswers {
    int request;
    /// The server would take money, things or a try for each: a second one must not leave while the first is
    /// unanswered.
    bool costs;
    std::array<int, 5> answers;  // any of these ends the wait
};

inline constexpr auto kRequestAnswers = [] {
    constexpr bool kFree = false, kCosts = true;
    constexpr int kText = 2091;  // some requests are refused in words only
    // clang-format off
    return std::to_array<RequestAnswers>({
        // Things
        {1032, kFree, {1032, 1024, 2029, 2076, kText}},    // MsgUseGoods, MsgEquip and MsgEquipToWhere
        {1028, kCosts, {2594}}, {1029, kCosts, {2594}},    // MsgEquipToWhere and MsgUnEquip of gems
        {1547, kCosts, {2597}}, {1549, kCosts, {2600}},    // Msg_C_S_Req_QHOP and Msg_C_S_Req_HeCheng
        {1386, kFree, {2293}}, {1387, kFree, {2293, 2294}},  // mail
        {1485, kFree, {2483}},                             // MsgTelOverlapItemEnd
        {1815, kCosts, {2869}},                            // Msg_C_S_Req_Tovu_Equip_Refine
        {1829, kCosts, {2884}}, {1866, kCosts, {2929}},    // more places in bag and warehouse
        {1837, kCosts, {2897}},                            // Msg_C_S_Req_Tovu_UseItem
        // Heroes
        {1801, kCosts, {2861}}, {1802, kCosts, {2861}},    // attribute points
        {1803, kFree, {2861}},                             // Msg_C_S_Req_Tovu_Hero_WearEquip
        {1807, kFree, {2900, kText}},                     // Msg_C_S_Req_Tovu_Miji_Learn
        {1808, kCosts, {2899, 3000, kText}},               // Msg_C_S_Req_Tovu_MIJI_UpLevel
        {1810, kFree, {2899, kText}},                     // Msg_C_S_Req_Tovu_Miji_Delete
        {1812, kFree, {2866}}, {1813, kFree, {2867}},    // meridians
        {1843, kFree, {2898, kText}},                     // Msg_C_S_Req_Tovu_Miji_Unlock
        {1872, kCosts, {2899, kText}},                     // Msg_C_S_Req_Tovu_Hero_Miji_Upgrade
        {1873, kCosts, {2938}}, {1874, kCosts, {2939}},    // talents
        {1879, kFree, {2946}},                            // Msg_C_S_Req_Tovu_Dissolve_Hero
        {1893, kFree, {2961, kText}},                             // Msg_C_S_Req_Tovu_JifaMiji
        {1913, kFree, {2983}}, {1914, kCosts, {2984}}, {1915, kCosts, {2985}}, {1916, kFree, {2986}},  // pets
        {1919, kCosts, {2851}}, {1920, kFree, {2852}}, {1921, kFree, {2853}},  // fate stones
        {1922, kCosts, {2855}}, {1923, kCosts, {2855}}, {1924, kCosts, {2855}},  // heavenly book
        {1995, kFree, {2996}}, {1996, kFree, {2998}},    // manuals for points
        {1998, kFree, {2899, 3000, kText}},               // Msg_C_S_Req_Tovu_MIJI_UpLevel_OverTime
        // Crafts and offers at home
        {1816, kFree, {2870}}, {1817, kFree, {2871}}, {1818, kFree, {2872}},
        {1819, kFree, {2873}}, {1821, kFree, {2875}}, {1822, kFree, {2876}}, {1824, kFree, {2878}},
        {1825, kFree, {2879}}, {1827, kFree, {2881}},     // practice
        {1868, kCosts, {2931}}, {1869, kCosts, {2932}},    // turnplate
        {1875, kCosts, {2940}}, {1876, kFree, {2941}}, {1877, kCosts, {2943}}, {1878, kFree, {2944}},
        {1881, kCosts, {2948}}, {1882, kFree, {2949}},    // random shop
        // Shops and welfare
        {2, kFree, {3015}},                                // Msg_C_S_Req_YueKa_Reward
        {1417, kFree, {2363}},                             // Msg_C_S_ReqUsePropsCard
        {1621, kFree, {2688}},                             // Msg_C_S_REQ_VIPReward
        {1839, kCosts, {2902}}, {1848, kCosts, {2911}}, {1871, kCosts, {2936}}, {1880, kCosts, {2947}},
        {1849, kFree, {2500, kText}},                             // Msg_C_S_Req_Tovu_Shops_MonthlyCard_Day_Receive
        {1850, kFree, {2913, 2914}}, {1851, kCosts, {2914}}, {1852, kFree, {2915}},  // treasure
        {1854, kFree, {2917}}, {1856, kFree, {2919}}, {1857, kFree, {2920}},
        {1859, kFree, {2922}}, {1860, kFree, {2923}},      // daily tasks
        {1861, kFree, {2500}},                             // Msg_C_S_Req_Tovu_FirstCharge_ClaimGift
        {1862, kCosts, {2639}},                            // MsgReqAliOrder: until the money's result
        {1870, kFree, {2934}},                             // Msg_C_S_Req_Tovu_Rebates
        {1907, kCosts, {2975}}, {1993, kCosts, {2993}},    // point shops
        {1748, kFree, {2811, 2812}},                       // Msg_C_S_Ads_ReqPlay1
        // Ways and fights
        {1610, kCosts, {2671}},                            // MSG_C_S_REQ_QuickBattle
        {1644, kCosts, {2072, kText}},                  // Msg_C_S_REQ_PaTaSaoDang
        {1830, kFree, {2887, kText}}, {1836, kFree, {2892}},
        {1840, kFree, {2903}},                            // Msg_C_S_Req_Tovu_LotteryQieCuoItem
        {1887, kCosts, {2954}}, {1888, kFree, {2955}}, {1889, kFree, {2956}}, {1890, kFree, {2957}},  // tower
        {1891, kFree, {2958}}, {1892, kFree, {2959}}, {1904, kCosts, {2969}}, {1905, kFree, {2970}},
        {1908, kFree, {2977, 2978}}, {1909, kCosts, {2979}}, {1910, kCosts, {2980}}, {1911, kCosts, {2981}},
        {1917, kFree, {2987}}, {1918, kFree, {2988}},      // escorts
        {1925, kFree, {2856}}, {1927, kCosts, {3010, kText}}, {1929, kFree, {2664}}, {1930, kCosts, {2665}},
    });
    // clang-format on
}();

/// Whether the list has the request.
constexpr bool KnowsAnswers(int request) {
    for (const RequestAnswers& one : kRequestAnswers)
        if (one.request == request) return true;
    return false;
}

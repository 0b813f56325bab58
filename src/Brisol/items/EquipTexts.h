#pragma once
#include "Brisol/tables/eString_client_EnumType.h"

// Texts about equipment, in the table of texts behind those that have names there.

/// Why something wasn't done to a piece: by the results of the server's answer, the last one for all others.
struct EquipReasons {
    std::int32_t first, last;
};
inline constexpr EquipReasons kGemSetReasons{1310, 1321}, kGemCombineReasons{1330, 1336},
    kStrengthenReasons{1340, 1347};

inline constexpr eString_client_EnumType kText_StrengthenTotal{1348}, kText_StrengthenAsk{1349},
    kText_NothingBetter{1350}, kText_BetterMissing{1351}, kText_MissingPoints{1353}, kText_SmeltAskGood{1354},
    kText_GemTotal{1372}, kText_GemOpensAt{1373}, kText_GemSetAsk{1374}, kText_GemSetChance{1375},
    kText_GemTakeOutAsk{1376}, kText_StrengthenOpensAt{1377}, kText_StrengthenGives{1378},
    kText_StrengthenLimit{1379}, kText_StrengthenOpens{1380}, kText_StrengthenHighest{1344},
    kText_StrengthenNext{1381}, kText_BonusAtFull{1382};

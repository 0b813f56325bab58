#pragma once
#include "Brisol/items/ItemTipsLogic.h"
#include "Brisol/items/WQ_OtherItemTipsUI.h"

/// Tells about pills, materials, quest items and what has no kind of its own.
class WQ_OtherItemTipsLogic : public ItemTipsWindow<WQ_OtherItemTipsLogic, WQ_OtherItemTipsUI> {};

#pragma once
#include "Brisol/items/WQ_ItemDetailUI.h"
#include "Brisol/ui/Logic.h"

class WQ_ItemDetailLogic : public LogicOf<WQ_ItemDetailLogic, WQ_ItemDetailUI, eUI_WQ_ItemDetail> {};

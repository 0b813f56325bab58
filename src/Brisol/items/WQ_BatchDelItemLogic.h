#pragma once
#include "Brisol/items/WQ_BatchDelItemUI.h"
#include "Brisol/ui/Logic.h"

class WQ_BatchDelItemLogic : public LogicOf<WQ_BatchDelItemLogic, WQ_BatchDelItemUI, eUI_WQ_BatchDelItem> {};

#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_CDKeyGiftUI.h"

class WQ_CDKeyGiftLogic : public LogicOf<WQ_CDKeyGiftLogic, WQ_CDKeyGiftUI, eUI_WQ_CDKeyGift> {};

#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_CityDetailUI.h"

class WQ_CityDetailLogic : public LogicOf<WQ_CityDetailLogic, WQ_CityDetailUI, eUI_WQ_CityDetail> {};

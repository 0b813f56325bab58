#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/MiniMapUI.h"

class MiniMapLogic : public LogicOf<MiniMapLogic, MiniMapUI, eUI_MiniMap> {};

#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/JoyStickUI.h"

class JoyStickLogic : public LogicOf<JoyStickLogic, JoyStickUI, eUI_JoyStick> {};

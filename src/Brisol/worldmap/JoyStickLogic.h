#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/JoyStickUI.h"

class JoyStickLogic : public LogicOf<JoyStickLogic, JoyStickUI, eUI_JoyStick> {
public:
    /// Whether the player steers with the stick, and not by touching where to go. Kept from start to start.
    static bool UseJoyStick();
    static void SetUseJoy(bool bUse);
};

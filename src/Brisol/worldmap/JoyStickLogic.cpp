/*
 * Keeps the choice of steering in Preferences as \"UseJoy\"; unset means no stick.
 */
#include "Brisol/worldmap/JoyStickLogic.h"

#include "platform/io/Preferences.h"

bool JoyStickLogic::UseJoyStick() {
    return Preferences::Get().GetInt("UseJoy", 0) != 0;
}
void JoyStickLogic::SetUseJoy(bool bUse) {
    Preferences::Get().SetInt("UseJoy", bUse);
}

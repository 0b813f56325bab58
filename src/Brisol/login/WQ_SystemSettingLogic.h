/*
 * Joins the system setting window's widgets to its window id and adds no behaviour.
 */
#pragma once
#include "Brisol/login/WQ_SystemSettingUI.h"
#include "Brisol/ui/Logic.h"

class WQ_SystemSettingLogic
    : public LogicOf<WQ_SystemSettingLogic, WQ_SystemSettingUI, eUI_WQ_SystemSetting> {};

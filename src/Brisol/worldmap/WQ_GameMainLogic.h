/*
 * Declares the window of WQ_GameMainUI under the id eUI_WQ_GameMain, with nothing beyond what
 * LogicOf gives.
 */
#pragma once
#include "Brisol/ui/Logic.h"
#include "Brisol/worldmap/WQ_GameMainUI.h"

class WQ_GameMainLogic : public LogicOf<WQ_GameMainLogic, WQ_GameMainUI, eUI_WQ_GameMain> {};

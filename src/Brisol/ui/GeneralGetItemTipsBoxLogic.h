/*
 * Joins the widgets of GeneralGetItemTipsBoxUI to the window type eUI_GeneralGetItemTipsBox and
 * adds no behaviour of its own.
 */
#pragma once
#include "Brisol/ui/GeneralGetItemTipsBoxUI.h"
#include "Brisol/ui/Logic.h"

class GeneralGetItemTipsBoxLogic
    : public LogicOf<GeneralGetItemTipsBoxLogic, GeneralGetItemTipsBoxUI, eUI_GeneralGetItemTipsBox> {};

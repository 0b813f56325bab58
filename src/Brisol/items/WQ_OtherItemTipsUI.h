/*
 * Gives the shared item tips widgets the name WQ_OtherItemTips.
 */
#pragma once
#include "Brisol/items/ItemTipsUI.h"

struct WQ_OtherItemTipsUI : ItemTipsUI {
    WQ_OtherItemTipsUI() : ItemTipsUI("WQ_OtherItemTips") {}
};

/*
 * Gives the shared item tips widgets the name WQ_GeneralItemTipsBox.
 */
#pragma once
#include "Brisol/items/ItemTipsUI.h"

struct WQ_GeneralItemTipsBoxUI : ItemTipsUI {
    WQ_GeneralItemTipsBoxUI() : ItemTipsUI("WQ_GeneralItemTipsBox") {}
};

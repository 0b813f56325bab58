#pragma once
#include "Brisol/home/WQ_Home_BookStoreUI.h"
#include "Brisol/ui/Logic.h"

class WQ_Home_BookStoreLogic
    : public LogicOf<WQ_Home_BookStoreLogic, WQ_Home_BookStoreUI, eUI_WQ_Home_BookStore> {
public:
    void ShowBookStore() { SetVisible(true); }
};

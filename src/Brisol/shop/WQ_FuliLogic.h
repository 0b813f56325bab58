#pragma once
#include "Brisol/shop/WQ_FuliUI.h"
#include "Brisol/ui/Logic.h"

class WQ_FuliLogic : public LogicOf<WQ_FuliLogic, WQ_FuliUI, eUI_WQ_Fuli> {
public:
    enum class emFuliPage { emRiChange, emQianDan, emXunBao, emChengZhangJiJin };
    void ShowPage(emFuliPage) { SetVisible(true); }
};

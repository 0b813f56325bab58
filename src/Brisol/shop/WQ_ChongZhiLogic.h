/*
 * Declares the window whose rows, of a type shared with the main shop, sell silver.
 */
#pragma once
#include "Brisol/shop/WQ_ChongZhiUI.h"
#include "Brisol/ui/Logic.h"

/// Silver for real money.
class WQ_ChongZhiLogic : public LogicOf<WQ_ChongZhiLogic, WQ_ChongZhiUI> {
public:
    void Refresh() override;

protected:
    void InitData() override;

private:
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
};

#pragma once
#include "Brisol/home/CraftLogic.h"
#include "Brisol/home/WQ_Home_AlchemyUI.h"

/// Brews pills. All that it shares with the forge is in CraftLogic.
class WQ_Home_AlchemyLogic : public CraftWindow<WQ_Home_AlchemyLogic, WQ_Home_AlchemyUI> {
public:
    WQ_Home_AlchemyLogic();

protected:
    void ShowRecipe(const SRecipeBook& book) override;
};

#pragma once
#include "Brisol/home/CraftLogic.h"
#include "Brisol/home/WQ_Home_SmithUI.h"

/// Forges equipment. All that it shares with the alchemy is in CraftLogic.
class WQ_Home_SmithLogic : public CraftWindow<WQ_Home_SmithLogic, WQ_Home_SmithUI> {
public:
    WQ_Home_SmithLogic();
    void InitLogic(const std::string& strRootName) override;

protected:
    void ShowRecipe(const SRecipeBook& book) override;

private:
    void Button_SmeltOnButtonClick(SceneObject*);
};

#pragma once
#include "Brisol/fights/WQ_Fight_HeroHealthUI.h"
#include "Brisol/ui/Logic.h"

/// How healthy the five of the squad are, which decides how well they fight.
class WQ_Fight_HeroHealthLogic : public LogicOf<WQ_Fight_HeroHealthLogic, WQ_Fight_HeroHealthUI> {
public:
    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
};

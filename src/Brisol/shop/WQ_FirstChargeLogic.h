#pragma once
#include <vector>

#include "Brisol/shop/WQ_FirstChargeUI.h"
#include "Brisol/ui/Logic.h"

/// What a player gets once, after the first purchase for real money: a hero, a manual and more.
class WQ_FirstChargeLogic : public LogicOf<WQ_FirstChargeLogic, WQ_FirstChargeUI> {
public:
    /// Has paid, and has not taken it yet.
    static bool CanClaim();
    bool HasAlert() const override { return CanClaim(); }
    /// Opens only as long as the gift is there.
    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    void Button_GoCheOnButtonClick(SceneObject*);
    void Button_ClaimOnButtonClick(SceneObject*);
    void Button_CloseMakeOnButtonClick(SceneObject*) { SetVisible(false); }
    void OnGift(SceneObject* cell);

    bool m_firstShow = true;  // later the list stays where the player left it
};

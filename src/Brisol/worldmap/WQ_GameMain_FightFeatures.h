#pragma once
#include "Brisol/worldmap/WQ_GameMain_FightPart.h"

/// The ways from the fight tab to shops, towers and contests, and the offer that lasts for a while.
class WQ_GameMain_FightFeatures : public WQ_GameMain_FightPart {
public:
    using WQ_GameMain_FightPart::WQ_GameMain_FightPart;

    void Init();
    void Refresh();
    void CheckAlert();
    /// How long the offer still lasts; each second.
    void CheckDiscount();

private:
    void OnFeature(SceneObject* button);
    void OnWindow(SceneObject* button);
    void Button_FightOnButtonClick(SceneObject* button);
    void Button_ShopOnButtonClick(SceneObject* button);
    void Button_TaskOnButtonClick(SceneObject* button);
    void Button_LiBaoOnButtonClick(SceneObject* button);
    void Button_RechargeOnButtonClick(SceneObject* button);
};

#pragma once
#include "Brisol/roster/WQ_Profile_VeinAcupointUI.h"
#include "Brisol/ui/Logic.h"

class CHero;

/// Raises a meridian by one acupoint after another.
class WQ_Profile_VeinAcupointLogic : public LogicOf<WQ_Profile_VeinAcupointLogic, WQ_Profile_VeinAcupointUI> {
public:
    void ShowHeroVeinAcupoint(std::int64_t nHeroOnlyID, std::int32_t nVeinID);
    /// After a successful step: celebrates a layer that is complete now. Until that is over the window shows
    /// the layer as it was finished.
    void CheckNeedPlayEffect();
    /// Chooses an acupoint, 1 to 7, to read what it gives.
    void ChangeShowLevel(std::int32_t nLevel);
    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    /// On the body, where this meridian runs; the design knows where.
    void PlacePoints() const;
    void RefreshXueWeiBtn(std::int32_t rowLayer, std::int32_t reached);
    void RefreshEffect(std::int32_t layer, std::int32_t reached);
    void RefreshItem(std::int32_t layer, std::int32_t next);
    void PlayTopCengEffect();
    void CallBack_ShowTopCengEffect();
    void Button_UpgradeOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    std::int64_t m_nHeroOnlyID = 0;
    std::int32_t m_nVeinID = 0;
    std::int32_t m_nSelectXueWeiLevel = 0;
    bool m_playing = false;
};

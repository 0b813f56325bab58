#pragma once
#include "Brisol/fights/WQ_Fight_BabelTowerUI.h"
#include "Brisol/ui/Logic.h"

/// The floors of the babel tower on which a run may begin, in pages.
class WQ_Fight_BabelTowerLogic : public LogicOf<WQ_Fight_BabelTowerLogic, WQ_Fight_BabelTowerUI> {
public:
    void SetVisible(bool bShow) override;
    void Refresh() override;

    /// The energy that the day's n-th run costs.
    static std::uint32_t CalcEntryNeedJingLi(std::int32_t nCalcNum);

protected:
    void InitData() override;

private:
    void RefreshFloorTypeTab();
    void RefreshFloorNumList();
    /// Scrolls to the page's tab and to the last floor that is open.
    void ResetPos();
    void Evt_SelectFloorType(SceneObject* tab);
    void Evt_SelectFloorNum(SceneObject* row);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }

    std::int32_t m_nPage = 1;
};

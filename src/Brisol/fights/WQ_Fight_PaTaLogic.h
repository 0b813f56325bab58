#pragma once
#include "Brisol/fights/WQ_Fight_PaTaUI.h"
#include "Brisol/ui/Logic.h"

/// The climb tower: who waits on the next floor, what a victory brings, and the sweep of the floors that are
/// done. A battle here leads back here.
class WQ_Fight_PaTaLogic : public LogicOf<WQ_Fight_PaTaLogic, WQ_Fight_PaTaUI> {
public:
    /// The floor to fight on; past the last one when all are done.
    static std::int32_t GetPaTaLayer();

    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    void ShowSweep();
    void Button_OKOnButtonClick(SceneObject* button);
    void Button_SaoDangOnButtonClick(SceneObject* button);
    void PaTaSaoDangCallBack(bool bPress);
    void Button_HelpOnButtonClick(SceneObject* button);
    void Button_CloseHelpBoxOnButtonClick(SceneObject* button);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void Evt_SelecttRewardItem(SceneObject* item);
};

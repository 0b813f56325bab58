#pragma once
#include "Brisol/fights/WQ_Fight_BabelTower_ResultUI.h"
#include "Brisol/ui/Logic.h"

/// The run up the babel tower: what was found, and the ways out. Once the floor has ended the player takes
/// the rewards, or after a defeat pays to keep them.
class WQ_Fight_BabelTower_ResultLogic
    : public LogicOf<WQ_Fight_BabelTower_ResultLogic, WQ_Fight_BabelTower_ResultUI> {
public:
    /// Opens the window, or ends the run at once if the player has just left by what opens a way out.
    void ShowReward();
    void OpenFor(std::int32_t) override { ShowReward(); }
    /// The same in place of the result of a lost battle, which ends with it.
    void ShowRewardEx();
    /// The player has what opens a way out, for he has just bought it: asks whether he leaves now.
    void AskExit();
    /// The player leaves by what opens a way out.
    bool IsEscapeBabelByUseItemManual = false;

    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    void ChangeShowType();
    void RefreshRewardItemList();
    void Request_Quit_BabelTower(SceneObject* button);

    void Button_CloseOnButtonClick(SceneObject* button);
    void Button_CancelRewardOnButtonClick(SceneObject*) { SetVisible(false); }
    void Button_ExitBabelOnButtonClick(SceneObject* button);
    void Button_RetainRewardOnButtonClick(SceneObject* button);
    /// The player keeps the rewards of a lost floor for watching an advert; the first time costs not even
    /// that.
    void Request_Retain_Reward_Ads(SceneObject* button);
    void Button_FetchExitItem_BuyOnButtonClick(SceneObject* button);
    void Evt_SelecttRewardItem(SceneObject* row);
};

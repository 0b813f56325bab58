#pragma once
#include "Brisol/fights/WQ_Fight_BiWuDaHuiUI.h"
#include "Brisol/ui/Logic.h"

/// The weekly ranking arena: the best, the player's own place and its rewards, and three opponents to choose
/// from. Its battles lead back here. See BiWuDaHuiData for what it shows.
class WQ_Fight_BiWuDaHuiLogic : public LogicOf<WQ_Fight_BiWuDaHuiLogic, WQ_Fight_BiWuDaHuiUI> {
public:
    void SetVisible(bool bShow) override;
    void Refresh() override;
    void RefreshTime() override;
    void UpdateUI(const FrameTime& time) override;
    void CheckAlert() override;
    bool HasAlert() const override;

protected:
    void InitData() override;

private:
    void Refresh_Rank();
    void Refresh_MyInfo();
    void Refresh_Enemies();
    void Refresh_Log();
    void ShowHeroInfo(std::int64_t n64CharacterID);

    void Button_FightOnButtonClick(SceneObject* button);
    void Button_ReplaceOnButtonClick(SceneObject* button);
    void Button_ReqFightOnButtonClick(SceneObject* button);
    void Button_RankListOnButtonClick(SceneObject* button);
    void Button_YesterDayOnButtonClick(SceneObject* button);
    void Button_BiWuZhiLuOnButtonClick(SceneObject* button);
    void Button_BgMarkOnButtonClick(SceneObject*) { SetVisible(false); }
    void OnEnemy(SceneObject* row);
    void OnRank(SceneObject* row);
};

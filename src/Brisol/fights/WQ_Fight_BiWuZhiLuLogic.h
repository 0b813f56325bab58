#pragma once
#include "Brisol/fights/WQ_Fight_BiWuZhiLuUI.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;
struct Msg_S_C_Ack_BiWuZhiLuData;

/// The arena's road of rewards: points lead from level to level, and each level reached brings something. A
/// pass that costs real money brings more.
class WQ_Fight_BiWuZhiLuLogic : public LogicOf<WQ_Fight_BiWuZhiLuLogic, WQ_Fight_BiWuZhiLuUI> {
public:
    static void RegisterMessages();

    void SetVisible(bool bShow) override;
    void Refresh() override;
    void RefreshTime() override;

protected:
    void InitData() override;

private:
    static void OnRoad(const MsgHeader& header, const Msg_S_C_Ack_BiWuZhiLuData& message);
    void Refresh_Info();
    void GridReward();
    void Refresh_RewardItemListPos();
    void ShowPass();

    void Button_BgMarkOnButtonClick(SceneObject* button);
    void Button_ReceiveOnButtonClick(SceneObject* button);
    void Button_BuyVipOnButtonClick(SceneObject* button);
    void Button_BuyMemberOnButtonClick(SceneObject* button);
    void Button_CloseBuyVipInfoOnButtonClick(SceneObject* button);
    void OnItem(SceneObject* cell);
};

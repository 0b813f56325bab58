#pragma once
#include <cstdint>
#include <vector>

#include "Brisol/fights/ResultRewardUI.h"
#include "Brisol/ui/Logic.h"

struct MsgHeader;
struct Msg_S_C_Ack_Tovu_LotteryQieCuoItem;
struct SCharItem;

/// What a battle has brought: the rewards, how the beaten squad is, whom one has sparred with, or the points
/// of a ranked fight. Closing it ends the battle.
class ResultRewardLogic : public LogicOf<ResultRewardLogic, ResultRewardUI> {
public:
    static void RegisterMessages();

    /// Shows the battle of MainBattleData.
    void ReftResult(bool bWin);
    /// Closes it without a word of what was won. See MainBattleData::Leave.
    void HideResult(bool bRemovePt);
    /// Tips for all that was won, when nobody sees this window.
    void TellRewards() const;
    /// The window doesn't say that things went into a letter.
    static void TellFullBag();
    /// What is worth showing, the best first.
    static std::vector<SCharItem> FilterShowItems(const std::vector<SCharItem>& items);

protected:
    void InitData() override;

private:
    static void OnLottery(const MsgHeader& header, const Msg_S_C_Ack_Tovu_LotteryQieCuoItem& message);
    void ShowItems(Grid* grid, Button* model);
    void RefReward();
    void RefHeroHealth();
    void RefQieCuo(std::int32_t nNpcQieCuoId);
    void RefBiWuDaHui(bool bWin);
    /// Closes it and leads to a tab of the main screen; false if that can't be had now.
    bool GoToTab(int tab);

    void Button_ResultRewardSuccOnButtonClick(SceneObject* button);
    void Button_ResultRewardFailOnButtonClick(SceneObject* button);
    void Button_ResultRewardLotteryOnButtonClick(SceneObject* button);
    void Button_TeamOnButtonClick(SceneObject* button);
    void Button_ProfileOnButtonClick(SceneObject* button);
    void Button_TongTianTaOnButtonClick(SceneObject* button);
    void Button_LianDanOnButtonClick(SceneObject* button);
    void RewardItemOnButtonClick(SceneObject* item);
    void Evt_SelectLotteryItemClick(SceneObject* item);

    bool m_hasAskedForPrize = false;
};

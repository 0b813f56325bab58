#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/roster/WQ_Hero_MingGe_ShopUI.h"
#include "Brisol/ui/Logic.h"
#include "Brisol/ui/SilverConsent.h"

struct MsgHeader;
struct Msg_S_C_Ack_Tovu_MingGeRandom;

/// Draws fate stones, for tickets as long as there are enough and else for silver.
class WQ_Hero_MingGe_ShopLogic : public LogicOf<WQ_Hero_MingGe_ShopLogic, WQ_Hero_MingGe_ShopUI> {
public:
    /// Closing it leads back to the stones of the hero.
    void ShowMingGeShop(std::int64_t heroOnlyId);
    void OnCharacterChanged() override { HideResults(); }
    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    /// Whether a draw is paid with tickets; none when the player can pay neither way, which a tip tells.
    std::optional<bool> Payment(bool many) const;
    void Draw(bool many);
    /// Shows the draw, and asks for it at its end.
    void Turn(bool many, bool tickets);
    void DrawAgain(bool many, Component* button);
    /// Asks first if it costs yuanbao.
    void Pay(bool many, bool again, Delegate<void(bool tickets)> draw);
    void ShowPrice(bool many, Label* silver, Label* ticket) const;
    void HideResults();
    void ShowLotteryResultPanelOnce(const SRewardItemsData& reward);
    void ShowLotteryResultPanelMulti(const Msg_S_C_Ack_Tovu_MingGeRandom& answer);
    /// For who has closed the window meanwhile.
    static void Tell(const SRewardItemsData& reward);
    void ShowPreview();
    void ShowMingGeInfo(std::int32_t stoneId);
    void OnReward(SceneObject* cell);
    void Button_CloseOnButtonClick(SceneObject*);
    void OnRandom(const MsgHeader& header, const Msg_S_C_Ack_Tovu_MingGeRandom& message);

    std::int64_t m_hero = 0;
    SilverConsent m_consent;
    SRewardItemsData m_once;      // that the result of one draw shows
    bool m_bWaitLottery = false;  // the draw is shown; it is asked for at its end
};

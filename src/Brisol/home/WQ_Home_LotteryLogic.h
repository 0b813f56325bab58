#pragma once
#include <vector>

#include "Brisol/home/LotteryHalo.h"
#include "Brisol/home/OfferReset.h"
#include "Brisol/home/WQ_Home_LotteryUI.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/ui/Logic.h"

struct Lottery_Log;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_Lottery_Item;
struct Msg_S_C_Ack_Tovu_Lottery_Log;
struct Msg_S_C_Ack_Tovu_Lottery_Reset;

/// The turnplate: fourteen prizes, drawn one or ten at a time for silver or tickets. The server draws; the
/// prizes are in the bag before the light begins to run.
class WQ_Home_LotteryLogic : public LogicOf<WQ_Home_LotteryLogic, WQ_Home_LotteryUI> {
public:
    WQ_Home_LotteryLogic();
    void Hide() { SetVisible(false); }
    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;
    void Refresh() override;
    void RefreshTime() override;
    void OnCharacterChanged() override;

protected:
    void InitData() override;

private:
    static constexpr std::uint16_t kOnce = 1, kMulti = 10;
    enum class Stage { Idle, Asked, Turning, Landed, Result };

    /// What a draw costs now: tickets as soon as there are enough. A cost of 0 can't be paid.
    struct Cost {
        bool bTicket;
        std::int64_t amount;
    };
    Cost CostOf(std::uint16_t num, bool bRepeat) const;
    struct DrawButton {
        Button* button;
        Label *price, *ticket;
        std::uint16_t num;
        bool bRepeat;
    };
    std::array<DrawButton, 4> DrawButtons() const;

    void Enter(Stage stage);
    static std::int64_t NextChange();
    void UpdateMoney();
    void ShowPlate();
    void ShowHalo(bool shown);
    void ShowEffect(SceneObject* effect, bool shown);
    void HideResults();
    void ShowResultOnce();
    void ShowResultMulti();
    /// Who closes the window before he has seen what he won learns it outside.
    void TellUnseen();
    bool CanLottery() const;
    void Draw(const DrawButton& draw, const Cost& cost);

    void OnLottery(const MsgHeader&, const Msg_S_C_Ack_Tovu_Lottery_Item& answer);
    void OnReset(const MsgHeader&, const Msg_S_C_Ack_Tovu_Lottery_Reset& answer);
    void OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_Lottery_Log& answer);
    void TakeLog(const Lottery_Log& log);

    void Button_LotteryOnButtonClick(SceneObject* button);
    void Button_ResultOnButtonClick(SceneObject*);
    void Button_ResetLotteryItemsOnButtonClick(SceneObject*);
    void Button_HelpInfoOnButtonClick(SceneObject*);
    void Button_ItemPreviewOnButtonClick(SceneObject*);
    void Button_RechargeOnButtonClick(SceneObject*);
    void Button_CloseTipsOnButtonClick(SceneObject*);
    void Button_CloseItemPreviewOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void Icon_LotteryItemOnButtonClick(SceneObject* cell);
    void LotteryItemBaseIconOnButtonClick(SceneObject*);
    void Evt_SelectLotteryItemClick(SceneObject* row);
    void Evt_SelectPreviewItemClick(SceneObject* row);

    OfferReset m_reset;
    LotteryHalo m_halo;
    bool m_bUseTicketWhenAsk = false;  // how the last draw was paid
    Stage m_stage = Stage::Idle;
    double m_inStage = 0;             // seconds
    std::vector<SCharItem> m_prizes;  // of the last draw
    std::size_t m_revealed = 0;       // of them
};

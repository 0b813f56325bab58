#pragma once
#include "Brisol/home/OfferReset.h"
#include "Brisol/home/WQ_Home_RandomShopUI.h"
#include "Brisol/ui/Logic.h"

struct CRandomShop_wqPair;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_RandomShop_Buy;
struct Msg_S_C_Ack_Tovu_RandomShop_Log;
struct Msg_S_C_Ack_Tovu_RandomShop_Reset;
struct RandomShop_Log;

/// A travelling merchant with five things that differ for every player.
class WQ_Home_RandomShopLogic : public LogicOf<WQ_Home_RandomShopLogic, WQ_Home_RandomShopUI> {
public:
    WQ_Home_RandomShopLogic();
    void SetVisible(bool bShow) override;
    void UpdateUI(const FrameTime& time) override;
    void Refresh() override;
    void RefreshTime() override;
    void OnCharacterChanged() override { m_reset.Clear(); }

protected:
    void InitData() override;

private:
    static std::int64_t NextChange();
    static std::int64_t CalcRandomShopResetPrice();
    /// Something is on offer that the player would be sorry to lose.
    static bool IsNeedAlertShopItemQuality();
    /// The goods row of a place, if that is still what lies there; else null.
    static const CRandomShop_wqPair* GoodsAt(std::size_t index, std::uint16_t id);
    void Buy(Component* button, std::size_t index, std::uint16_t id);

    void OnReset(const MsgHeader&, const Msg_S_C_Ack_Tovu_RandomShop_Reset& answer);
    void OnBuy(const MsgHeader&, const Msg_S_C_Ack_Tovu_RandomShop_Buy& answer);
    void OnLog(const MsgHeader&, const Msg_S_C_Ack_Tovu_RandomShop_Log& answer);
    void TakeLog(const RandomShop_Log& log);

    void Button_RefreshShopOnButtonClick(SceneObject*);
    void Button_HelpTipsOnButtonClick(SceneObject*);
    void Button_CloseHelpBoxOnButtonClick(SceneObject*);
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    void Evt_BuyItemOnButtonClick(SceneObject* button);
    void Evt_SelectRandomItemIconClick(SceneObject* icon);

    OfferReset m_reset;
};

#pragma once
#include "Brisol/roster/ManualSlots.h"
#include "Brisol/roster/WQ_MijiOfferRewardUI.h"
#include "Brisol/ui/Logic.h"

enum class eString_client_EnumType : std::int32_t;
struct MijiOfferRewardTaskLog;
struct MsgHeader;
struct Msg_S_C_Ack_Tovu_Miji_OfferReward_Exchange;
struct Msg_S_C_Ack_Tovu_Miji_OfferReward_Log;
struct Msg_S_C_Ack_Tovu_Miji_OfferReward_Reset;

/// One of the player's six bounties: somebody asks for manuals and pays martial points. The server opens it.
class WQ_MijiOfferRewardLogic : public LogicOf<WQ_MijiOfferRewardLogic, WQ_MijiOfferRewardUI> {
public:
    /// The bounties count from 0.
    void ShowOfferReward(std::int32_t nOfferRewardIndex);
    /// Asks for other bounties. They come free of charge when their time is over.
    static void ReqReset(bool bTimeEnd);
    void OpenFor(std::int32_t argument) override { ShowOfferReward(argument); }
    void SetVisible(bool bShow) override;
    void Refresh() override;

protected:
    void InitData() override;

private:
    /// Somebody asks for manuals that the player has.
    static bool CanHandInMore();
    /// Why the manuals can't be handed in; none when they can.
    std::optional<eString_client_EnumType> WhyNot() const;
    void Button_OfferOnButtonClick(SceneObject*);
    /// All that can be chosen, above the one that shows.
    void ShowSheets();
    void Button_CloseOnButtonClick(SceneObject*) { SetVisible(false); }
    static void Keep(const MijiOfferRewardTaskLog& log);
    void OnReset(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Miji_OfferReward_Reset& message);
    void OnExchange(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Miji_OfferReward_Exchange& message);
    void OnLog(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Miji_OfferReward_Log& message);

    ManualSlots m_slots;
    std::int32_t m_index = 0;
};

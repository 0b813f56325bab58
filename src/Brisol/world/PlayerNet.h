#pragma once
#include <cstdint>

#include "platform/Delegate.h"

struct MsgHeader;
struct MsgChangePower;
struct MsgChangePowerPoint;
struct MsgCharAttrChanged;
struct MsgCharacterLevelup;
struct MsgExit;
struct MsgMoneyChange;
struct MsgRMBGoldChange;
struct MsgTellCharVar;
struct MsgUpdateVipLevel;
struct Msg_S_C_Ack_OtherCurrency;
struct MsgTellExploit;
struct Msg_S_C_Ack_Tovu_Justice;
struct Msg_S_C_Ack_UpdateLastSaveTime;

/// Keeps the local player's record up to date: attributes, level, power, money, saved times, quest states and
/// variables. What features keep in it their own handlers write.
class PlayerNet {
public:
    static void RegisterMessages();

    /// The server has changed the state of a quest.
    static inline Delegate<void(std::int32_t nQuestID, std::int32_t nOldState)> OnQuestChanged;

private:
    static void OnAttributes(const MsgHeader& header, const MsgCharAttrChanged& message);
    static void OnLevelUp(const MsgHeader& header, const MsgCharacterLevelup& message);
    static void OnVipLevel(const MsgHeader& header, const MsgUpdateVipLevel& message);
    static void OnPower(const MsgHeader& header, const MsgChangePower& message);
    static void OnPowerPoint(const MsgHeader& header, const MsgChangePowerPoint& message);
    static void OnExploit(const MsgHeader& header, const MsgTellExploit& message);
    static void OnExit(const MsgHeader& header, const MsgExit& message);
    static void OnMoneyChange(const MsgHeader& header, const MsgMoneyChange& message);
    static void OnSilver(const MsgHeader& header, const MsgRMBGoldChange& message);
    static void OnJustice(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Justice& message);
    static void OnCharVar(const MsgHeader& header, const MsgTellCharVar& message);
    static void OnLastSaveTime(const MsgHeader& header, const Msg_S_C_Ack_UpdateLastSaveTime& message);
    static void OnOtherCurrency(const MsgHeader& header, const Msg_S_C_Ack_OtherCurrency& message);
};

#pragma once

struct MsgHeader;
struct Msg_S_C_Ack_Tovu_FightingLv2;
struct Msg_S_C_Ack_Tovu_HealthState;

/// How heroes come out of what happens on a map: their health and their attributes in a fight.
class HeroStateNet {
public:
    static void RegisterMessages();

private:
    static void AckHealthState(const MsgHeader& header, const Msg_S_C_Ack_Tovu_HealthState& message);
    static void AckFightIngLv2(const MsgHeader& header, const Msg_S_C_Ack_Tovu_FightingLv2& message);
};

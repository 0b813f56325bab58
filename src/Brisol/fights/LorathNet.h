#pragma once

struct MsgHeader;
struct Msg_S_C_Ack_Tovu_FightItem;
struct MSG_S_C_ACK_AddHangUpOnline;
struct MSG_S_C_ACK_CheckpointChallenge;

/// What the server tells of battles at the places of a map, and of what the squad earns there by itself.
class LorathNet {
public:
    static void RegisterMessages();

private:
    static void OnCheckpoint(const MsgHeader& header, const MSG_S_C_ACK_CheckpointChallenge& message);
    static void OnFightItem(const MsgHeader& header, const Msg_S_C_Ack_Tovu_FightItem& message);
    static void RefreshAddHangUpOnlineMsg(const MsgHeader& header,
                                          const MSG_S_C_ACK_AddHangUpOnline& message);
};

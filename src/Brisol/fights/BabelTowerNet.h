#pragma once

struct MsgHeader;
struct Msg_S_C_Ack_Tovu_BabelTower_Log;
struct Msg_S_C_Ack_Tovu_Buy_ExitItem_BabelTower;
struct Msg_S_C_Ack_Tovu_Entry_BabelTower;
struct Msg_S_C_Ack_Tovu_Escape_BabelTower;
struct Msg_S_C_Ack_Tovu_GameAdsReward_BabelTower;
struct Msg_S_C_Ack_Tovu_NextFloor_BabelTower;
struct Msg_S_C_Ack_Tovu_Quit_BabelTower;
struct Msg_S_C_Ack_Tovu_Retain_Reward_BabelTower;
struct Msg_S_C_Ack_Tovu_Take_Reward_BabelTower;

/// What the server tells of a run up the babel tower. It keeps the run's log, and decides each step.
class BabelTowerNet {
public:
    static void RegisterMessages();
    /// The player stands on a map: if it is a floor and the run has ended, the question what becomes of the
    /// rewards is still open. It was asked before, but the client may have ended since.
    static void CheckEnded();

private:
    static void OnEntry(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Entry_BabelTower& message);
    static void OnNextFloor(const MsgHeader& header, const Msg_S_C_Ack_Tovu_NextFloor_BabelTower& message);
    static void OnEscape(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Escape_BabelTower& message);
    static void OnRetain(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Retain_Reward_BabelTower& message);
    static void OnTake(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Take_Reward_BabelTower& message);
    static void OnQuit(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Quit_BabelTower& message);
    static void OnBuy(const MsgHeader& header, const Msg_S_C_Ack_Tovu_Buy_ExitItem_BabelTower& message);
    static void OnAdvert(const MsgHeader& header, const Msg_S_C_Ack_Tovu_GameAdsReward_BabelTower& message);
    static void OnLog(const MsgHeader& header, const Msg_S_C_Ack_Tovu_BabelTower_Log& message);
    /// A battle on a floor is lost, and with it the run.
    static bool ShowDefeat();
};

#pragma once
#include <cstdint>
#include <deque>
#include <string>

#include "platform/FrameTime.h"
#include "platform/Math.h"

struct MsgHeader;
struct Msg_S_C_AckReturnMainCity;
struct Msg_S_C_Ack_Tovu_ChangeHangMapID;
struct Msg_S_C_Ack_Tovu_FlyToMap;

/// The squad's way over the world map to the city where it will stay, whichever window is open. The server is
/// asked once the squad has arrived; without an answer the squad is back where it was after five seconds, so
/// that no player is stuck.
class WQ_GameMain_FightData {
public:
    static WQ_GameMain_FightData* GetInstance();
    static void RegisterMessages();

    /// Sets out for a city that is open to the player.
    void SetTargetCityID(std::int32_t nCityID);
    bool IsMoving() const { return m_state != State::Rests; }
    /// Where the squad is now, on the picture of the world map.
    Vec3 Position() const { return m_position; }
    void End() { m_state = State::Rests; }
    /// Each frame.
    void Update(const FrameTime& time);

    /// The server has closed the arena.
    bool Control_BiWuDaHuiForceClose() const { return m_Control_BiWuDaHuiForceClose; }

private:
    enum class State { Rests, Moves, Asks };

    void Move(double seconds);
    void ParseBiWuDaHuiConfig(const std::string& text);
    static void AckChangeHangMapID(const MsgHeader& header, const Msg_S_C_Ack_Tovu_ChangeHangMapID& message);
    static void OnMsgAckFlyToMap(const MsgHeader& header, const Msg_S_C_Ack_Tovu_FlyToMap& message);
    static void OnMsgAckReturnMainCity(const MsgHeader& header, const Msg_S_C_AckReturnMainCity& message);

    State m_state = State::Rests;
    std::int32_t m_nTargetCityID = 0;
    std::deque<Vec3> m_lstPath;  // still to visit
    Vec3 m_position{0};
    double m_waited = 0;
    bool m_Control_BiWuDaHuiForceClose = false;
};

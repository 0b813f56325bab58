#pragma once
#include <cstdint>

struct MsgHeader;
struct Msg_S_C_TOVU_Ack_APet_Show;
struct Msg_S_C_TOVU_Tell_APet_Data;

/// Keeps the companion pets as the server reports them. What it refuses, a tip tells.
class WQ_APetDataNet {
public:
    static void RegisterMessages();
    /// Asks for the record of a pet.
    static void Req_WQ_APet_Data(std::uint8_t kind, std::int64_t onlyId);

private:
    static void Ack_WQ_APetData(const MsgHeader& header, const Msg_S_C_TOVU_Tell_APet_Data& message);
    static void Ack_WQ_APetShow(const MsgHeader& header, const Msg_S_C_TOVU_Ack_APet_Show& message);

    static inline bool s_takenOff = false;  // asked for since the server closed the feature
};

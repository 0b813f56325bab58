#pragma once
#include <array>
#include <cstdint>

#include "platform/Delegate.h"

struct MsgHeader;
struct Msg_Ack_TaskCountEx_Change;
struct Msg_Ack_TaskCountEx_List;
struct Msg_Ack_TaskCount_TaskCountList;
struct Msg_S_C_Ack_TaskCount_Change;

/// How often the player has done what is limited: purchases, escorts, adverts, refreshes. The server counts,
/// and decides when it begins anew. Tables and settings name the counters.
class CTaskCount {
public:
    static CTaskCount* Instance();
    static void RegisterMessages();
    /// The server has named all counters anew.
    static inline Delegate<void()> OnReplaced;

    /// At most 127; 0 for a number without a counter.
    std::int32_t GetTaskCount(std::int32_t nTaskID) const;
    /// Further counters, 0 to 9, for larger values.
    std::int32_t GetOtherCountByIndex(std::int32_t nIndex) const;
    // Those that have a meaning.
    std::int32_t GetDromeBless() const { return GetOtherCountByIndex(0); }
    std::int32_t GetTBolwValue() const { return GetOtherCountByIndex(1); }
    std::int32_t GetWingBless() const { return GetOtherCountByIndex(2); }
    std::int32_t GetFashionBless() const { return GetOtherCountByIndex(3); }
    std::int32_t GetLiveness() const { return GetOtherCountByIndex(4); }

private:
    static void OnList(const MsgHeader& header, const Msg_Ack_TaskCount_TaskCountList& message);
    static void OnChange(const MsgHeader& header, const Msg_S_C_Ack_TaskCount_Change& message);
    static void OnOtherList(const MsgHeader& header, const Msg_Ack_TaskCountEx_List& message);
    static void OnOtherChange(const MsgHeader& header, const Msg_Ack_TaskCountEx_Change& message);

    std::array<std::int8_t, 8000> m_cTaskCount{};
    std::array<std::int32_t, 10> m_nOtherCount{};
};

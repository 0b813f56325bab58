#pragma once
#include "Brisol/messages/PetRecords.h"
#include "Utilites/net/Message.h"

struct Msg_C_S_Req_TOVU_APet_Data {
    static constexpr MsgInfo kMsg{1912};
    std::uint8_t byAPetCsvID = 0;
    std::int64_t n64APetOnlyID = 0;
};
static_assert(wire_size<Msg_C_S_Req_TOVU_APet_Data> == 9);

struct Msg_S_C_TOVU_Tell_APet_Data {
    static constexpr MsgInfo kMsg{2982};
    bool bCleanCache = false;  // forget all pets first
    ListCount<std::uint8_t> byCount{};
    std::array<std::uint8_t, 50> byArr_Idx{};  // the place of each pet, 1 to 100
    std::int64_t n64NowShowAPetOnlyID = 0;
    CountedList<STovu_AttributePetData, 50> aPetData{};
};

struct Msg_C_S_Req_TOVU_APet_Show {
    static constexpr MsgInfo kMsg{1913};
    std::int64_t n64APetOnlyID = 0;
};
static_assert(wire_size<Msg_C_S_Req_TOVU_APet_Show> == 8);

struct Msg_S_C_TOVU_Ack_APet_Show {
    static constexpr MsgInfo kMsg{2983};
    std::int64_t n64APetOnlyID = 0;
    bool bRef = false;
};
static_assert(wire_size<Msg_S_C_TOVU_Ack_APet_Show> == 9);

struct Msg_C_S_Req_TOVU_APet_Upgrade_Level {
    static constexpr MsgInfo kMsg{1914};
    std::int64_t n64APetOnlyID = 0;
};
static_assert(wire_size<Msg_C_S_Req_TOVU_APet_Upgrade_Level> == 8);

struct Msg_S_C_TOVU_Ack_APet_Upgrade_Level {
    static constexpr MsgInfo kMsg{2984};
    std::int64_t n64APetOnlyID = 0;
    bool bRef = false;
};
static_assert(wire_size<Msg_S_C_TOVU_Ack_APet_Upgrade_Level> == 9);

struct Msg_C_S_Req_TOVU_APet_Upgrade_GradeLevel {
    static constexpr MsgInfo kMsg{1915};
    std::int64_t n64APetOnlyID = 0;
};
static_assert(wire_size<Msg_C_S_Req_TOVU_APet_Upgrade_GradeLevel> == 8);

struct Msg_S_C_TOVU_Ack_APet_Upgrade_GradeLevel {
    static constexpr MsgInfo kMsg{2985};
    std::int64_t n64APetOnlyID = 0;
    bool bRef = false;
};
static_assert(wire_size<Msg_S_C_TOVU_Ack_APet_Upgrade_GradeLevel> == 9);

struct Msg_C_S_Req_TOVU_APet_Wear {
    static constexpr MsgInfo kMsg{1916};
    std::int64_t n64APetOnlyID = 0;
    std::int64_t n64TargetHeroOnlyID = 0;
};
static_assert(wire_size<Msg_C_S_Req_TOVU_APet_Wear> == 16);

struct Msg_S_C_TOVU_Ack_APet_Wear {
    static constexpr MsgInfo kMsg{2986};
    std::int64_t n64APetOnlyID = 0;
    std::int64_t n64TargetHeroOnlyID = 0;
    bool bRef = false;
};
static_assert(wire_size<Msg_S_C_TOVU_Ack_APet_Wear> == 17);

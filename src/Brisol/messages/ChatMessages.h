#pragma once
#include "Brisol/tables/SharedEnums.h"
#include "Utilites/net/Message.h"

struct MsgChat_ChatHeader {
    enum CHAT_TYPE : std::int16_t {
        CHAT_TYPE_NORMAL,
        CHAT_TYPE_GUILD,
        CHAT_TYPE_TERM,
        CHAT_TYPE_PRIVATE,
        CHANNEL_SYSTEM,
        CHAT_TYPE_BULL,
        CHAT_TYPE_SHOUT,
        CHAT_TYPE_HIGHSHOUT,
        CHAT_TYPE_GM,
        CHAT_TYPE_SHOUT_VIP,
        CHAT_TYPE_HIGHSHOUT_VIP,
        CHAT_TYPE_BULL_VIP,
        CHAT_TYPE_PARTICAL1_VIP,
        CHAT_TYPE_PARTICAL2_VIP,
        CHAT_TYPE_PARTICAL3_VIP,
        CHAT_TYPE_PARTICAL4_VIP,
        CHAT_TYPE_PARTICAL5_VIP,
        CHAT_TYPE_PARTICAL6_VIP,
        CHAT_TYPE_PARTICAL7_VIP,
        CHAT_TYPE_PARTICAL8_VIP,
        CHAT_TYPE_PARTICAL9_VIP,
        CHAT_TYPE_PARTICAL10_VIP,
        CHAT_TYPE_LEAGUE,
        CHAT_TYPE_TEAM,
        CHAT_MAX
    };
    CHAT_TYPE stType{};
    Text<33> szToName{};
    std::int16_t stExpressionId = -1;
    std::int16_t stVipLevel = 0;
};
static_assert(wire_size<MsgChat_ChatHeader> == 39);

struct MsgChat {
    static constexpr MsgInfo kMsg{1008};
    MsgChat_ChatHeader chatHeader{};
    std::int32_t nHyberItemCnt = 0;        // entries that the text links to, 0 to 3
    ListCount<std::int32_t> nStringLen{};  // in bytes, its terminating zero included
    bool bShowTips = true;
    std::array<std::int64_t, 3> onlyId{};
    std::array<std::int32_t, 3> itemId{};
    std::array<std::uint16_t, 3> itemType{};
    CountedText<1024> szString{};

    /// False, and no change, for an empty text and one that does not fit.
    bool SetString(std::string_view text) {
        if (text.empty() || text.size() >= 1024) return false;
        szString = text;
        nStringLen = static_cast<std::int32_t>(text.size()) + 1;
        return true;
    }
};

// Nobody uses these any more.

struct MsgReqAddFriend {
    static constexpr MsgInfo kMsg{1077};
    eSocialityType eSType{};
    Text<33> szName{};
    bool bSendAddFriend = true;
};
static_assert(wire_size<MsgReqAddFriend> == 38);

struct MsgReferInviteResult_UnionInfo {
    Text<33> szBuffer{};
    std::int32_t cAlsoAddInviter = 0;
};
static_assert(wire_size<MsgReferInviteResult_UnionInfo> == 37);

struct MsgReferInviteResult {
    static constexpr MsgInfo kMsg{1144};
    std::int32_t nInviteId = 0;
    std::int32_t nSn = 0;
    std::int32_t cResult = 0;
    std::int32_t cInviteType = 0;
    Text<33> szMasterName{};
    MsgReferInviteResult_UnionInfo UnionInfo{};
};
static_assert(wire_size<MsgReferInviteResult> == 86);

/*
 * Declares the records that carry chat lines, and beside them friend and invitation data, in the
 * layout that goes over the wire. The logic is in MsgChat, whose SetString methods keep text,
 * length and number of links in step, while the ids and types of the linked things are filled in
 * separately. An asserted wire_size counts the fields without padding, so a widened field stops
 * the build, but two fields of equal size that change places do not.
 */
#pragma once
#include "Brisol/messages/MessageLimits.h"
#include "Brisol/tables/SharedEnums.h"
#include "Utilites/net/Message.h"

struct MsgChat_ChatHeader {
    // The values follow from the position, from 0 to 23 with CHAT_MAX at 24, so a new type put in
    // the middle renumbers those after it for both ends.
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
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szToName{};
    std::int16_t stExpressionId = -1;
    std::int16_t stVipLevel = 0;
};
static_assert(wire_size<MsgChat_ChatHeader> == 39);

struct MsgChat {
    static constexpr MsgInfo kMsg{1008};
    enum enumItemHyberType : std::uint16_t {
        Item_HyberType_Item,
        Item_HyberType_Pet,
        Item_HyberType_Achievement,
        Item_HyberType_Pos,
        Item_HyberType_Url,
        Item_HyberType_UI,
        Item_HyberType_Max
    };
    MsgChat_ChatHeader chatHeader{};
    std::int32_t nHyberItemCnt = 0;        // entries that the text links to, 0 to 3
    ListCount<std::int32_t> nStringLen{};  // in bytes, its terminating zero included
    bool bShowTips = true;
    // Entry i of onlyId, itemId and itemType belongs together. SetString leaves all three alone,
    // so old entries stay and nHyberItemCnt alone says how many count.
    std::array<std::int64_t, 3> onlyId{};
    std::array<std::int32_t, 3> itemId{};
    std::array<enumItemHyberType, 3> itemType{};
    CountedText<MESSAGELEN_DEFINE::dr_MaxChatString> szString{};

    /// False, and no change, for an empty text and one that does not fit.
    bool SetString(std::string_view text) {
        if (text.empty() || text.size() >= MESSAGELEN_DEFINE::dr_MaxChatString) return false;
        nHyberItemCnt = 0;
        szString = text;
        // The size test above leaves room for the zero counted here: "hi" gives 3.
        nStringLen = static_cast<std::int32_t>(text.size()) + 1;
        return true;
    }
    /// With links: what they say stands after the text and a blank, and `count` tells how many there are.
    bool SetString(std::string_view text, std::string_view links, int count) {
        if (links.empty() || count < 1) return SetString(text);
        // The blank counts towards the limit too: "hi" with "[A]" becomes 6 characters and
        // nStringLen 7. If the whole does not fit, nothing is shortened and the old message stays.
        if (text.empty() || !SetString(std::string(text) + " " + std::string(links))) return false;
        // Must come after the call above, which sets the number to 0. A count of 5 is cut to the 3
        // entries there are.
        nHyberItemCnt = std::min<int>(count, std::ssize(itemType));
        return true;
    }
};

// Nobody uses these any more.

struct MsgReqAddFriend {
    static constexpr MsgInfo kMsg{1077};
    eSocialityType eSType{};
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szName{};
    bool bSendAddFriend = true;
};
static_assert(wire_size<MsgReqAddFriend> == 38);

struct MsgReferInviteResult_UnionInfo {
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szBuffer{};
    std::int32_t cAlsoAddInviter = 0;
};
static_assert(wire_size<MsgReferInviteResult_UnionInfo> == 37);

struct MsgReferInviteResult {
    static constexpr MsgInfo kMsg{1144};
    std::int32_t nInviteId = 0;
    std::int32_t nSn = 0;
    std::int32_t cResult = 0;
    std::int32_t cInviteType = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szMasterName{};
    // No union in spite of its type's name: text and number stand side by side, 33 + 4 = 37 bytes,
    // and both are sent.
    MsgReferInviteResult_UnionInfo UnionInfo{};
};
static_assert(wire_size<MsgReferInviteResult> == 86);

struct FriendDBInfo {
    std::int32_t nID = -1;
    // Shorter than the 33 bytes of szName in MsgReqAddFriend, so not each name that fits there
    // fits here.
    Text<16> strName{};
    std::int32_t society = 0;  // eSocialityType
};
static_assert(wire_size<FriendDBInfo> == 24);

struct FriendInfo {
    FriendDBInfo FDBInfo{};
    std::uint8_t bOnline = 0;
    std::uint8_t nRBGName = 0;
    std::uint8_t nPK = 0;
    std::uint8_t btJob = 0;
    std::uint8_t btSex = 0;
    // One byte, so 255 is the highest level it can hold; nMapID has the same limit.
    std::uint8_t usLevel = 0;
    std::uint8_t nMapID = 0;
    std::uint16_t nAreaX = 0;
    std::uint16_t nAreaY = 0;
};
static_assert(wire_size<FriendInfo> == 35);

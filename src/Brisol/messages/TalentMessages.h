/*
 * Defines the messages for hero talents, aptitude, fate stones and the heavenly book. Each struct
 * carries its type number in kMsg, and the fields after it are the payload. Requests name the hero
 * by its 64-bit id where one is concerned, and the answers bring a result code, the new state or
 * both. The static_asserts fix the payload sizes, so a field can't be added, dropped or widened
 * without the build noticing.
 */
#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/HeroRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Utilites/net/Message.h"

// Talents.

struct Msg_C_S_Req_Tovu_Hero_TianFu_Reset {
    static constexpr MsgInfo kMsg{1873};
    std::int64_t dwOnlyHeroID = 0;
    // There is room for two talents at most, and both places start as 0.
    std::array<std::uint16_t, 2> ustLockTianFuID{};  // talents that stay
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_TianFu_Reset> == 12);

struct Msg_S_C_Ack_Tovu_TianFu {
    static constexpr MsgInfo kMsg{2938};
    std::int64_t dwOnlyHeroID = 0;
    std::array<std::uint16_t, 10> ustTianFu{};  // by place
};
// 8 for the hero id and 10 * 2 for the places make 28; kMsg is static and adds nothing.
static_assert(wire_size<Msg_S_C_Ack_Tovu_TianFu> == 28);

struct Msg_C_S_Req_Tovu_Hero_TianFu_Change {
    static constexpr MsgInfo kMsg{1874};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustSelID = 0;     // the talent to replace
    std::uint16_t ustTargetID = 0;  // the talent to put in its place
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_TianFu_Change> == 12);

struct Msg_S_C_Ack_Tovu_TianFu_Change {
    static constexpr MsgInfo kMsg{2939};
    // The position of a name is its number on the wire, from emRE_Success = 0 to emRE_Other = 7. A
    // new result put in the middle would renumber all that follow it.
    enum emResult : std::uint16_t {
        emRE_Success,
        emRE_Fail,
        emRE_NoMain,
        emRE_NoXianTian,
        emRE_NoItem,
        emRE_NoTianFu,
        emRE_NoMianTF,
        emRE_Other
    };
    std::int64_t dwOnlyHeroID = 0;
    // One byte for each place, where Msg_S_C_Ack_Tovu_TianFu has two. The two arrays have
    // different types and can't be copied into each other as a block of bytes.
    std::array<std::uint8_t, 10> ustTianFu{};  // by place
    // The empty braces give 0, which is emRE_Success. Whoever builds this message for a failure
    // has to set the result explicitly.
    emResult ustResult{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_TianFu_Change> == 20);

struct Msg_S_C_Ack_Tovu_ZiZhi {
    static constexpr MsgInfo kMsg{2937};
    enum emResult : std::uint16_t { emRE_Success, emRE_Fail, emRE_Other };
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t uZiZhi = 0;  // aptitude
    // Starts as emRE_Success as well, because the braces give 0.
    emResult ustResult{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_ZiZhi> == 12);

// Fate stones.

struct Msg_C_S_Req_Tovu_MingGeRandom {
    static constexpr MsgInfo kMsg{1919};
    bool bItem = false;
    bool bMulti = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_MingGeRandom> == 2);

struct Msg_S_C_Ack_Tovu_MingGeRandom {
    static constexpr MsgInfo kMsg{2851};
    enum emResult : std::int32_t { emRE_Success, emRE_Fail, emRE_NoSilver, emRE_NotItem, emRE_Other };
    bool bMulti = false;
    // Starts as emRE_Other, so that a message nobody filled in doesn't read as a success. The enum
    // is 32 bits wide here, unlike the 16 bits of the talent results.
    emResult emResualt = emRE_Other;
    // The size leaves 85 - 1 - 4 = 80 bytes for ten rewards, so SRewardItemsData takes 8. The
    // array always travels whole, even when bMulti is false.
    std::array<SRewardItemsData, 10> sReward{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_MingGeRandom> == 85);

struct Msg_C_S_Req_Tovu_MingGeUpLevel {
    static constexpr MsgInfo kMsg{1920};
    std::int64_t n64HeroOnlyId = 0;
    std::uint8_t byPos = 0;                   // the socket, 0 to 7
    // All 64 places are sent, however few stones are chosen: 329 - 8 - 1 = 320 bytes, or 5 for
    // each MingGeBagItem.
    std::array<MingGeBagItem, 64> curItem{};  // the stones to feed
};
static_assert(wire_size<Msg_C_S_Req_Tovu_MingGeUpLevel> == 329);

struct Msg_S_C_Ack_Tovu_MingGeUpLevel {
    static constexpr MsgInfo kMsg{2852};
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_ErrorIndex,
        emRE_LevelMax,
        emRE_NoMingGe,
        emRE_ErrorCsv,
        emRE_ErrorExpCsv,
        emRE_NoCount,
        emRE_NoSelMingGe,
        emRE_Other
    };
    emResult emResualt = emRE_Other;
    std::int64_t nHeroOnlyId = 0;
    // The default 0 is also a valid socket, so this field alone can't say that no socket was
    // meant.
    std::uint8_t byPos = 0;
    // One entry for each socket, which is why byPos ends at 7. The whole set comes back, 8 * 12 =
    // 96 bytes, so the receiver can replace its copy instead of patching one socket.
    std::array<SHeroMingGe, 8> sMingGe{};  // afterwards
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_MingGeUpLevel> == 109);

struct Msg_C_S_Req_Tovu_MingGeMosaic {
    static constexpr MsgInfo kMsg{1921};
    std::int64_t n64HeroOnlyId = 0;
    std::uint8_t byPos = 0;
    std::uint16_t ustMingGeID = 0;
    // This flag and the next are independent on the wire; nothing in the struct keeps a sender
    // from setting both.
    bool bTiHuan = false;  // replace the stone
    bool bXieXia = false;  // take the stone out
};
static_assert(wire_size<Msg_C_S_Req_Tovu_MingGeMosaic> == 13);

struct Msg_S_C_Ack_Tovu_MingGeMosaic {
    static constexpr MsgInfo kMsg{2853};
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_NoEquipIndex,
        emRE_NoMingGe,
        emRE_NoEquipMingGe,
        emRE_DuplicateType,
        emRE_ReplaceDuplicateType,
        emRE_DuplicateID,
        emRE_Other
    };
    emResult emResualt = emRE_Other;
    std::int64_t nHeroOnlyId = 0;
    std::uint8_t byPos = 0;
    std::uint16_t ustMingGeID = 0;
    // Has the same layout as in Msg_S_C_Ack_Tovu_MingGeUpLevel; the message is 2 bytes longer only
    // because of ustMingGeID.
    std::array<SHeroMingGe, 8> sMingGe{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_MingGeMosaic> == 111);

struct Msg_S_C_Ack_Tovu_MingGeBag {
    static constexpr MsgInfo kMsg{2854};
    SMingGeBag stBag{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_MingGeBag> == 320);

// The heavenly book.

struct Msg_C_S_Req_TianShu_UpLevel {
    static constexpr MsgInfo kMsg{1922};
    std::int64_t n64HeroOnlyID = 0;
};
static_assert(wire_size<Msg_C_S_Req_TianShu_UpLevel> == 8);

struct Msg_C_S_Req_TianShu_Reset {
    static constexpr MsgInfo kMsg{1923};
    // Starts as true, unlike the other flags in these messages, so a sender that wants something
    // else has to clear it.
    bool bReset = true;
    std::int64_t n64HeroOnlyID = 0;
    std::uint8_t byIndex = 0;
};
static_assert(wire_size<Msg_C_S_Req_TianShu_Reset> == 10);

struct Msg_C_S_Req_TianShu_ChangeName {
    static constexpr MsgInfo kMsg{1924};
    std::int64_t n64HeroOnlyID = 0;
    // The text has a fixed size: 41 - 8 leaves 33 bytes, whatever the length of the name. Changing
    // dr_MaxNameString therefore changes the message and trips the assert below.
    Text<MESSAGELEN_DEFINE::dr_MaxNameString> szName{};  // the new name of the book
};
static_assert(wire_size<Msg_C_S_Req_TianShu_ChangeName> == 41);

struct Msg_S_C_Ack_TianShu_Data {
    static constexpr MsgInfo kMsg{2855};
    enum emResult : std::uint8_t { emRE_Success, emRE_Fail, emRE_NotItem, emRE_TuPo, emRE_Other };
    emResult byResult{};
    std::int64_t n64HeroOnlyID = 0;
    std::uint8_t byIndex = 0;
    std::uint16_t ustAddVar = 0;
    std::uint16_t ustBlCsvID = 0;
    // The fields before it take 1 + 8 + 1 + 2 + 2 = 14 bytes, which leaves 48 of the 62 for the
    // book.
    STianShuData sData{};
};
static_assert(wire_size<Msg_S_C_Ack_TianShu_Data> == 62);

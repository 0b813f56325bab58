/*
 * Describes the messages by which a client asks for its pets, shows one, raises its level or grade
 * level and gives it to a hero, together with the answers. Requests 1912 to 1916 line up with 2982
 * to 2986, so each pair lies 1070 apart. Pets are named by their 64-bit unique id. The asserted
 * sizes are plain sums of the fields without padding, so they catch a changed width but not two
 * swapped fields.
 */
#pragma once
#include "Brisol/messages/CommonRecords.h"
#include "Brisol/messages/MessageLimits.h"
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
    // One message holds 50 pets, so a full set of 100 takes at least two. Set on the second as
    // well, this flag would throw away the first 50.
    bool bCleanCache = false;  // forget all pets first
    // Counts the entries of aPetData, though the places and the shown pet stand between the two.
    // One byte is enough for the cap of 50.
    ListCount<std::uint8_t> byCount{};
    // Place i belongs to pet i of aPetData. Places start at 1 while STovu_AllAPetData stores by
    // place - 1, so place 1 goes to index 0 and place 100 to index 99.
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
    // Has the same type as the pet id before it, so swapping the two still compiles and keeps the
    // 16 bytes.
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

// Records of the older pets, which no message carries.

struct SPetSkill {
    std::uint32_t dwSkillID = 0;
    std::uint16_t usLevel = 1;
    // A Bool32 takes four bytes where a bool takes one: 4 + 2 + 4 + 4 gives the 14 below.
    Bool32 bIsFind{};
    Bool32 bIsActive{};
};
static_assert(wire_size<SPetSkill> == 14);

struct SPetRunes {
    std::uint8_t ucType = 7;
    // This is -1 cut to 16 unsigned bits. Comparing the field with -1 fails, because it is widened
    // to 65535 first.
    std::uint16_t shItemID = 65535;
    std::uint32_t dwProgressBar = 0;
};
static_assert(wire_size<SPetRunes> == 7);

struct SPetPropertyLevelUp {
    std::uint16_t usPropertyIndex = 7;
    std::uint8_t ucQuality = 0;
    std::uint8_t ucStartLevel = 0;
    std::uint32_t dwProgressBar = 0;
};
static_assert(wire_size<SPetPropertyLevelUp> == 8);

struct SPetShowFashion {
    std::uint32_t dwFashionModeID = 0;
    bool bShowTime = false;
    bool bChange = false;
    SRealTime sCreateTime{};
};
static_assert(wire_size<SPetShowFashion> == 16);

struct SPetSpeak {
    std::uint16_t usSpeakID = 9;
    Text<MESSAGELEN_DEFINE::dr_MaxPetSpeakStrSize> szSpeakStr{};
};
static_assert(wire_size<SPetSpeak> == 19);

struct SPrivateShopPet {
    std::uint32_t dwMasterDBID = 0;
    std::int64_t iPetID = 0;
    std::uint32_t dwPrice = 0;
    Text<MESSAGELEN_DEFINE::dr_MaxPetName> szName{};
};
static_assert(wire_size<SPrivateShopPet> == 49);

/// Who was the first of all servers.
struct SAchTop_AllServer {
    std::string m_PlayerName;
    std::uint8_t m_ucOPType = 255;
    std::uint16_t m_shIndex = 65535;
    SCharAttrChange m_sData{};
    std::int64_t m_nDoneTime = 0;
    std::uint16_t m_shItemID = 65535;
};

struct SActivationPet_InActivity {
    enum ELimitFlag : std::uint8_t {
        eLevel_LimitFlag,
        eLoginDay_LimitFlag,
        eSignInHoldDay_LimitFlag,
        eActiveTotal_LimitFlag,
        eMax_limitFlag
    };
    std::uint8_t ucIndex = 255;
    std::uint16_t shCharVarControlID = 0;
    std::uint16_t shPassiveSkillID = 0;
    std::string szPetName;
    std::string szPetDescInfo;
    // Starts one past the last real kind, with the value 4, so check it before using it as an
    // index.
    ELimitFlag ucLimitFlag = eMax_limitFlag;
    std::int32_t nLimitValue = -1;
    SAchTop_AllServer sAchTop{};
};

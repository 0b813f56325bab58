/*
 * Defines the messages about skills: requests with C_S in their names, numbered below 2000, and
 * answers and notices with S_C, numbered above 2000. A request usually names a hero by its unique
 * id plus a manual, skill or meridian, and the answer brings a result code, the changed record or
 * both. The structs hold data only. Where a static_assert follows, it pins the packed size of the
 * fields, so a change to a shared record such as TOVUHeroInfo or MijiOfferRewardTaskLog stops the
 * build at each message that embeds it. The later groups are kept although they are out of use.
 */
#pragma once
#include "Brisol/messages/HeroRecords.h"
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Brisol/messages/SkillRecords.h"
#include "Utilites/net/Message.h"

// The manuals of a hero.

struct Msg_C_S_Req_Tovu_Miji_Learn {
    static constexpr MsgInfo kMsg{1807};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustMijiID = 0;
    bool bMingGe = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Miji_Learn> == 11);

struct Msg_C_S_Req_Tovu_MIJI_UpLevel {
    static constexpr MsgInfo kMsg{1808};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustMijiID = 0;
    bool bTime = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_MIJI_UpLevel> == 11);

struct Msg_C_S_Req_Tovu_MIJI_UpLevel_OverTime {
    static constexpr MsgInfo kMsg{1998};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustMijiID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_MIJI_UpLevel_OverTime> == 10);

struct Msg_C_S_Req_Tovu_Miji_Breach {
    static constexpr MsgInfo kMsg{1809};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustSkillID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Miji_Breach> == 10);

struct Msg_S_C_Ack_Tovu_HeroBreachTime {
    static constexpr MsgInfo kMsg{3000};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustMiJiID = 0;
    std::int64_t dwBreachStartTime = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_HeroBreachTime> == 18);

struct Msg_C_S_Req_Tovu_Miji_Delete {
    static constexpr MsgInfo kMsg{1810};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustMijiID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Miji_Delete> == 10);

struct Msg_C_S_Req_Tovu_Miji_Queue {
    static constexpr MsgInfo kMsg{1811};
    std::int64_t dwOnlyHeroID = 0;
    // The whole order is sent, not a single move, so a sender has to fill in the unmoved slots
    // too; any it leaves alone go out as 0. The 36 places match those of skillDatas in
    // Msg_S_C_Tell_Tovu_Hero_MijiSkillData.
    std::array<std::uint16_t, 36> lstSkillID{};  // by slot, in the new order
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Miji_Queue> == 80);

struct Msg_C_S_Req_Tovu_Hero_Miji_Upgrade {
    static constexpr MsgInfo kMsg{1872};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustMijiID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_Miji_Upgrade> == 10);

struct Msg_C_S_Req_Tovu_Skill_AutoBreachTime {
    static constexpr MsgInfo kMsg{1997};
    // One message covers up to 30 heroes. It takes 240 bytes even for one hero, and the places not
    // filled stay 0.
    std::array<std::int64_t, 30> dwOnlyHeroID{};
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Skill_AutoBreachTime> == 240);

struct Msg_S_C_Tell_Tovu_Hero_MijiSkillData {
    static constexpr MsgInfo kMsg{2899};
    std::int64_t dwOnlyHeroID = 0;
    // Each entry takes 8 bytes on the wire: 296 less 8 for the hero id leaves 288 for 36 entries.
    std::array<TOVUHeroSkillData, 36> skillDatas{};
};
static_assert(wire_size<Msg_S_C_Tell_Tovu_Hero_MijiSkillData> == 296);

struct Msg_S_C_Tell_Tovu_Hero_LearnNewSkill {
    static constexpr MsgInfo kMsg{2900};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustSkillID = 0;
};
static_assert(wire_size<Msg_S_C_Tell_Tovu_Hero_LearnNewSkill> == 10);

// The manuals that a hero has set as activated.

struct Msg_C_S_Req_Tovu_JifaMiji {
    static constexpr MsgInfo kMsg{1893};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustJifaMijiID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_JifaMiji> == 10);

struct Msg_S_C_Ack_Tovu_JifaMiji {
    static constexpr MsgInfo kMsg{2961};
    std::int64_t dwOnlyHeroID = 0;
    // The request names one manual, but the answer carries three ids, so a receiver can replace
    // its whole set instead of merging one change into it.
    std::array<std::uint16_t, 3> ustJifaMijiID{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_JifaMiji> == 14);

// The manuals that the account has unlocked.

struct Msg_C_S_Req_Tovu_Miji_Unlock {
    static constexpr MsgInfo kMsg{1843};
    // This identifies one owned item and not a kind of manual, so it is not interchangeable with
    // the 16-bit ustMijiID of the other requests.
    std::int64_t lnItemOnlyID = 0;  // the unique id of a manual item
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Miji_Unlock> == 8);

struct Msg_S_C_Tell_Tovu_Unlock_Miji {
    static constexpr MsgInfo kMsg{2898};
    std::array<std::uint8_t, 120> cMartialCheats{};
};
static_assert(wire_size<Msg_S_C_Tell_Tovu_Unlock_Miji> == 120);

// Meridians.

struct Msg_C_S_Req_Tovu_Hero_JingMai_Grasp {
    static constexpr MsgInfo kMsg{1812};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustJingMaiID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_JingMai_Grasp> == 10);

struct Msg_S_C_Ack_Tovu_JingMai_Grasp {
    static constexpr MsgInfo kMsg{2866};
    enum emResult : std::int32_t {
        // The position in the list is the number sent, so inserting or reordering names changes
        // the meaning of those after it.
        emRE_Success,
        emRE_Fail,
        emRE_HeroNotFound,
        emRE_JingMaiNotFound,
        emRE_AlreadyLearned,
        emRE_CfgNotFound,
        emRE_SkillRankTooLow,
        emRE_SkillLevelTooLow,
        emRE_LevelTooLow,
        emRE_XiuWeiTooLow,
        emRE_MaterialIncorrect,
        emRE_MaterialNotEnough,
        emRE_MaterialRemoveFail,
        emRE_Other
    };
    // An answer that nobody filled in reads as emRE_Other (13) and not as success, which is 0.
    emResult m_emResualt = emRE_Other;
    // The complete hero record takes 1574 of the 1578 bytes. It is there whatever the result, so
    // check m_emResualt before using it.
    TOVUHeroInfo info{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_JingMai_Grasp> == 1578);

struct Msg_C_S_Req_Tovu_Hero_JingMai_Practice {
    static constexpr MsgInfo kMsg{1813};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustJingMaiID = 0;
    std::uint16_t ustXueWei = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Hero_JingMai_Practice> == 12);

struct Msg_S_C_Ack_Tovu_JingMai_Practice {
    static constexpr MsgInfo kMsg{2867};
    enum emResult : std::int32_t {
        // The names overlap with those of the grasp answer but the numbers do not: 10 is
        // emRE_Other here and emRE_MaterialIncorrect there. Never read one message's code with the
        // other's enum.
        emRE_Success,
        emRE_Fail,
        emRE_HeroNotFound,
        emRE_JingMaiNotFound,
        emRE_NotLearn,
        emRE_TopLevel,
        emRE_CfgNotFound,
        emRE_MaterialIncorrect,
        emRE_MaterialNotEnough,
        emRE_MaterialRemoveFail,
        emRE_Other
    };
    emResult m_emResualt = emRE_Other;
    TOVUHeroInfo info{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_JingMai_Practice> == 1578);

struct Msg_C_S_Req_Tovu_Hero_JingMai_Breach {
    // With no fields there is no hero id to read, unlike in the two meridian requests above. The
    // hero can only be learned from the record in the answer.
    static constexpr MsgInfo kMsg{1814};
};

struct Msg_S_C_Ack_Tovu_JingMai_Breach {
    static constexpr MsgInfo kMsg{2868};
    enum emResult : std::int32_t { emRE_Success, emRE_Fail, emRE_Other };
    emResult m_emResualt = emRE_Other;
    TOVUHeroInfo info{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_JingMai_Breach> == 1578);

// Manuals as goods: converted, offered on the bounty board, recycled.

struct Msg_C_S_Req_Tovu_Convert_Miji {
    static constexpr MsgInfo kMsg{1867};
    std::uint16_t ustID = 0;  // an item id
    std::uint16_t ustMijiID = 0;
    // Holds item ids, not unique ids, so it tells which kinds of material to use but not which
    // stacks they come from.
    std::array<std::uint16_t, 6> aryItemID{};  // the material
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Convert_Miji> == 16);

struct Msg_S_C_Ack_Tovu_Convert_Miji {
    static constexpr MsgInfo kMsg{2930};
    enum emResult : std::uint16_t {
        e_Convert_Succeed,
        e_Convert_Faid,
        e_Convert_IncorrectCfg,
        e_Convert_IncorrectMijiId,
        e_Convert_NoSuchMijiCfg,
        e_Convert_NoSuchMijiItem,
        e_Convert_ErrorQuestId,
        e_Convert_AlradyMaxNum,
        e_Convert_ErrorMartialNum,
        e_Convert_MartialNotEnough,
        e_Convert_ErrorMartial,
        e_Convert_NoItem,
        e_Convert_NotEnough
    };
    emResult ustResult{};
    // From here on the fields mirror the request in the same order, so the 18 bytes are its 16
    // plus 2 for the result.
    std::uint16_t ustID = 0;
    std::uint16_t ustMijiID = 0;
    std::array<std::uint16_t, 6> aryItemID{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Convert_Miji> == 18);

struct Msg_C_S_Req_Tovu_Miji_OfferReward_Reset {
    static constexpr MsgInfo kMsg{1994};
    bool bTimeEnd = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Miji_OfferReward_Reset> == 1);

struct Msg_S_C_Ack_Tovu_Miji_OfferReward_Reset {
    static constexpr MsgInfo kMsg{2995};
    enum emResult : std::uint16_t {
        e_Succeed,
        e_Faid,
        e_LogNotFound,
        e_Colddown,
        e_SilverNotEnough,
        e_Other
    };
    emResult ustResult = e_Faid;
    // Carries the full log, so the receiver can overwrite its own copy. The default result is
    // e_Faid, and a sender must set e_Succeed explicitly.
    MijiOfferRewardTaskLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Miji_OfferReward_Reset> == 36);

struct Msg_C_S_Req_Tovu_Miji_OfferReward_Exchange {
    static constexpr MsgInfo kMsg{1995};
    std::uint16_t ustID = 0;                   // an item id
    std::array<std::uint16_t, 6> aryItemID{};  // the material
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Miji_OfferReward_Exchange> == 14);

struct Msg_S_C_Ack_Tovu_Miji_OfferReward_Exchange {
    static constexpr MsgInfo kMsg{2996};
    enum emResult : std::uint16_t {
        // These numbers differ from those of the convert answer, although many reasons are alike:
        // having reached the maximum is 5 here and 7 there.
        emRE_Success,
        emRE_Fail,
        emRE_LogNotFound,
        emRE_IncorrectCfg,
        emRE_InactiveCfg,
        emRE_AlradyMaxNum,
        emRE_ErrorMartialNum,
        emRE_MartialNotEnough,
        emRE_ErrorMartial,
        emRE_NoItem,
        emRE_NotEnough,
        emRE_Other
    };
    emResult ustResult = emRE_Fail;
    std::uint16_t ustOfferRewardID = 0;
    std::int32_t nRewardWuShiPoint = 0;
    std::array<std::uint16_t, 6> aryItemID{};
    // The 54 bytes are 2 for the result, 2 for the id, 4 for the points, 12 for the material and
    // 34 for the log.
    MijiOfferRewardTaskLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Miji_OfferReward_Exchange> == 54);

struct Msg_S_C_Ack_Tovu_Miji_OfferReward_Log {
    static constexpr MsgInfo kMsg{2997};
    // The same log as in the reset and exchange answers, but with no result code. A new field in
    // MijiOfferRewardTaskLog changes the size of all three messages.
    MijiOfferRewardTaskLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Miji_OfferReward_Log> == 34);

struct Msg_C_S_Req_Tovu_Miji_Recycle {
    static constexpr MsgInfo kMsg{1996};
    // Up to 8 items fit in one request, so a longer selection has to be split over several.
    std::array<std::int64_t, 8> lstItemOnlyID{};  // 0 in free places
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Miji_Recycle> == 64);

struct Msg_S_C_Ack_Tovu_Miji_Recycle {
    static constexpr MsgInfo kMsg{2998};
    enum emResult : std::uint16_t { emRE_Success, emRE_Fail, emRE_Other };
    emResult ustResult = emRE_Fail;
    std::int32_t nRewardWuShiPoint = 0;
    // Lists items in the same form as the request, so a receiver can tell which ones the answer is
    // about without remembering what it sent.
    std::array<std::int64_t, 8> lstItemOnlyID{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Miji_Recycle> == 70);

// Life skills.

struct Msg_S_C_Ack_LiveSkillData_Single {
    static constexpr MsgInfo kMsg{2863};
    SLiveSkillData info{};
};
static_assert(wire_size<Msg_S_C_Ack_LiveSkillData_Single> == 14);

// Nobody uses these any more.

struct MsgReqUpSkill {
    static constexpr MsgInfo kMsg{1036};
    std::int16_t stSkillId = 0;
};
static_assert(wire_size<MsgReqUpSkill> == 2);

struct MsgLearnSkill {
    static constexpr MsgInfo kMsg{1295};
    std::int16_t stSkillId = 0;
};
static_assert(wire_size<MsgLearnSkill> == 2);

struct Msg_C_S_Req_Master {
    static constexpr MsgInfo kMsg{1593};
};

struct Msg_C_S_Req_SpecialSkillRefresh {
    static constexpr MsgInfo kMsg{1594};
    bool bReset = false;
};
static_assert(wire_size<Msg_C_S_Req_SpecialSkillRefresh> == 1);

struct Msg_S_C_Ack_RefreshSpecialSkill {
    static constexpr MsgInfo kMsg{2647};
    // Ten entries of 4 bytes each make up the 40, so the array always goes out in full.
    std::array<CSpecialSkillData, 10> lstSpecialSkillData{};
};
static_assert(wire_size<Msg_S_C_Ack_RefreshSpecialSkill> == 40);

struct Msg_C_S_Req_DeleteSpecialSkill {
    static constexpr MsgInfo kMsg{1595};
    std::int32_t delSpecialSkillID = 0;
};
static_assert(wire_size<Msg_C_S_Req_DeleteSpecialSkill> == 4);

struct Msg_S_C_Ack_DelectSpecialSkill {
    static constexpr MsgInfo kMsg{2648};
    // The request names a skill by id, while this is called an index. Do not compare the two
    // directly.
    std::int32_t delSpecialSkillIndex = 0;
};
static_assert(wire_size<Msg_S_C_Ack_DelectSpecialSkill> == 4);

struct Msg_C_S_Req_ChangeFightSkillID {
    static constexpr MsgInfo kMsg{1596};
    std::uint16_t stCurFightSkillID = 0;
};
static_assert(wire_size<Msg_C_S_Req_ChangeFightSkillID> == 2);

struct Msg_C_S_Req_CreateCells {
    static constexpr MsgInfo kMsg{1606};
    std::int32_t nIndex = 0;
    bool bBoom = false;
};
static_assert(wire_size<Msg_C_S_Req_CreateCells> == 5);

struct SCellData {
    // Starts at -1, which no array position has, so a cell that was never filled differs from one
    // with index 0.
    std::int32_t nIndex = -1;
    std::uint16_t nItemID = 0;
    std::uint16_t nStatus = 0;
    std::uint32_t nColdTime = 0;
    std::uint32_t nLifeTime = 0;
    std::uint16_t nEventID = 0;
    // The sum of the fields is 22 bytes. With usual alignment the struct takes 24 in memory,
    // because two bytes of padding come before this field, so a raw copy of it would not match the
    // wire.
    std::uint32_t nWaitTime = 0;
};
static_assert(wire_size<SCellData> == 22);

struct Msg_S_C_Ack_CreateCells {
    static constexpr MsgInfo kMsg{2670};
    std::uint16_t nToolLv = 0;
    std::uint16_t nToolTimes = 0;
    std::uint16_t nToolLimits = 0;
    std::uint16_t nBoomTimes = 0;
    std::uint16_t nBossLv = 0;
    std::uint16_t nEvtTimes = 0;
    // The sizes give 750 cells: six counters take 12 bytes, and 750 times 22 is 16500, together
    // 16512. That is by far the largest body here, and it does not shrink when few cells are in
    // use.
    std::array<SCellData, MESSAGELEN_DEFINE::BaoZangCountMax> lstCellData{};
};
static_assert(wire_size<Msg_S_C_Ack_CreateCells> == 16512);

struct Msg_C_S_Req_CellColdTime {
    static constexpr MsgInfo kMsg{1607};
    std::int32_t nIndex = 0;
    bool bCold = false;
};
static_assert(wire_size<Msg_C_S_Req_CellColdTime> == 5);

struct Msg_C_S_Req_ResetCells {
    static constexpr MsgInfo kMsg{1608};
    std::uint16_t nResetLv = 0;
};
static_assert(wire_size<Msg_C_S_Req_ResetCells> == 2);

struct Msg_C_S_Req_UpdateCells {
    static constexpr MsgInfo kMsg{1609};
};

struct MSG_C_S_REQ_BuyTreasureSkill {
    static constexpr MsgInfo kMsg{1611};
    // e_Max (3) ends the list and is also the default, so a request whose type was never set names
    // none of the three ways to buy.
    enum eBuyTreasureSkillType : std::uint16_t { e_Money, e_SliverOne, e_SliverTen, e_Max };
    eBuyTreasureSkillType usType = e_Max;
};
static_assert(wire_size<MSG_C_S_REQ_BuyTreasureSkill> == 2);

struct MSG_S_C_ACK_BuyTreasureSkill {
    static constexpr MsgInfo kMsg{2672};
    // The base type is signed here and unsigned in the request. Both take two bytes, so the size
    // check would not notice a mix-up.
    enum E_BuyTreasureSkillType : std::int16_t { e_Succeed, e_Lost, e_Max };
    E_BuyTreasureSkillType stResult = e_Max;
    std::array<std::uint16_t, 10> shSkillBook{};
};
static_assert(wire_size<MSG_S_C_ACK_BuyTreasureSkill> == 22);

struct MSG_S_C_ACK_WuKuBag {
    static constexpr MsgInfo kMsg{2673};
    std::array<CCharItemOverview, MESSAGELEN_DEFINE::dr_WuKuBag_Size> stWuKuBag{};
};
static_assert(wire_size<MSG_S_C_ACK_WuKuBag> == 520);

struct MsgChangeWuKuSize {
    static constexpr MsgInfo kMsg{2686};
    std::uint16_t ustCurSize = 0;
};
static_assert(wire_size<MsgChangeWuKuSize> == 2);

struct MSG_S_C_ACK_AddWuKuBagResult {
    static constexpr MsgInfo kMsg{2687};
    // The default e_Max (3) lies outside the real results, so an unset answer reads neither as
    // success nor as one of the two refusals.
    enum E_AddWuKuBagResultType : std::uint16_t { e_Succeed, e_WuKuBag, e_WuKuCount, e_Max };
    E_AddWuKuBagResultType ustResult = e_Max;
};
static_assert(wire_size<MSG_S_C_ACK_AddWuKuBagResult> == 2);

struct MSG_C_S_REQ_LingWu {
    static constexpr MsgInfo kMsg{1613};
    // The hero id has 32 bits in this older group and 64 in the messages further up. Copying a
    // newer id into it would drop the upper half.
    std::uint32_t nOnlyHeroID = 0;
    std::array<std::uint16_t, 10> nBookID{};
    std::uint16_t nType = 0;
};
static_assert(wire_size<MSG_C_S_REQ_LingWu> == 26);

struct Msg_C_S_REQ_LearningSkill {
    static constexpr MsgInfo kMsg{1614};
    std::uint32_t nOnlyHeroID = 0;
    std::uint16_t nBookID = 0;
};
static_assert(wire_size<Msg_C_S_REQ_LearningSkill> == 6);

struct Msg_C_S_REQ_ActivateSkill {
    static constexpr MsgInfo kMsg{1615};
    std::uint32_t nOnlyHeroID = 0;
    std::uint16_t nBookID = 0;
};
static_assert(wire_size<Msg_C_S_REQ_ActivateSkill> == 6);

struct Msg_C_S_REQ_SkillLevel {
    static constexpr MsgInfo kMsg{1616};
    std::uint32_t nOnlyHeroID = 0;
    std::uint16_t nSkillID = 0;
};
static_assert(wire_size<Msg_C_S_REQ_SkillLevel> == 6);

struct Msg_C_S_REQ_SkillTuPo {
    static constexpr MsgInfo kMsg{1617};
    std::uint32_t nOnlyHeroID = 0;
    std::uint16_t nSkillID = 0;
};
static_assert(wire_size<Msg_C_S_REQ_SkillTuPo> == 6);

struct Msg_S_C_ACK_SkillTuPo {
    static constexpr MsgInfo kMsg{2679};
    // The flag is the whole answer, with neither hero nor skill in it, so a receiver has to
    // remember which request it is waiting on.
    bool bSucc = false;
};
static_assert(wire_size<Msg_S_C_ACK_SkillTuPo> == 1);

struct MSG_C_S_REQ_WuGongFenJie {
    static constexpr MsgInfo kMsg{1641};
    // There is room for 30 books by id, and the 60 bytes are sent in full even if only one place
    // is used.
    std::array<std::uint16_t, 30> nBookID{};
};
static_assert(wire_size<MSG_C_S_REQ_WuGongFenJie> == 60);

struct Msg_S_C_ChangeFightSkill {
    static constexpr MsgInfo kMsg{2643};
    std::array<std::uint16_t, 5> ustCurUseSkillID{};
    std::int16_t stCurUseElement = 0;
};
static_assert(wire_size<Msg_S_C_ChangeFightSkill> == 12);

struct Msg_S_C_Ack_Master {
    static constexpr MsgInfo kMsg{2646};
    std::int32_t nResultIndex = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Master> == 4);

struct MSG_S_C_ACK_LingWu {
    static constexpr MsgInfo kMsg{2675};
    // The id comes before the flag here, but after it in Msg_S_C_ACK_ActivateSkill. Both bodies
    // take 5 bytes, so the asserts cannot catch one being read as the other.
    std::uint32_t nOnlyHeroID = 0;
    bool bSucc = false;
};
static_assert(wire_size<MSG_S_C_ACK_LingWu> == 5);

struct Msg_S_C_ACK_LearningSkill {
    static constexpr MsgInfo kMsg{2676};
    bool bSucc = false;
};
static_assert(wire_size<Msg_S_C_ACK_LearningSkill> == 1);

struct Msg_S_C_ACK_ActivateSkill {
    static constexpr MsgInfo kMsg{2677};
    bool bSucc = false;
    std::uint32_t nOnlyHeroID = 0;
};
static_assert(wire_size<Msg_S_C_ACK_ActivateSkill> == 5);

struct Msg_S_C_ACK_SkillLevel {
    static constexpr MsgInfo kMsg{2678};
    bool bSucc = false;
};
static_assert(wire_size<Msg_S_C_ACK_SkillLevel> == 1);

struct Msg_S_C_ACK_WuGongFenJie {
    // There is no result and no list of books, so the arrival of the message is all that it
    // reports.
    static constexpr MsgInfo kMsg{2706};
};

struct MsgAddSkill {
    static constexpr MsgInfo kMsg{2064};
    // The skill record accounts for 13 of the 14 bytes, and the flag after it for the last one.
    SCharSkill skill{};
    bool bShow = false;
};
static_assert(wire_size<MsgAddSkill> == 14);

// No message carries these.

/// The treasure board, as Msg_S_C_Ack_CreateCells fills it.
struct SBaoZangData {
    // The six counters and the cells stand in the same order and types as in the message, so each
    // field can be copied to its namesake; only the array is called cellinfo instead of
    // lstCellData. Change both structs together, or the copy no longer covers the whole board.
    std::uint16_t nToolLv = 0;
    std::uint16_t nToolTimes = 0;
    std::uint16_t nToolLimits = 0;
    std::uint16_t nBoomTimes = 0;
    std::uint16_t nBossLv = 0;
    std::uint16_t nEvtTimes = 0;
    std::array<SCellData, MESSAGELEN_DEFINE::BaoZangCountMax> cellinfo{};
};
static_assert(wire_size<SBaoZangData> == 16512);

struct SBaoZangList {
    std::uint16_t nItemID = 0;
    std::uint16_t nCountCap = 0;
};
static_assert(wire_size<SBaoZangList> == 4);

/*
 * Describes the messages for buying: in the main shop with its rebates and discounts, from
 * traders, and in two shops that can be reset, one for reputation and one for martial points. The
 * answers to purchases in these shops repeat the indexes, ids and counts beside a result, so a
 * client can match them to its request. The two resettable shops also send their log with each
 * answer, which gives the state after a reset or purchase. Result enums differ in width and
 * numbering, so each has to be read by its own type.
 */
#pragma once
#include "Brisol/messages/ShopRecords.h"
#include "Utilites/net/Message.h"

// The main shop and its offers.

struct Msg_C_S_Req_Tovu_Shops_Buy {
    static constexpr MsgInfo kMsg{1848};
    std::uint16_t ustIdx = 0;  // goods index
    std::uint16_t ustBuyGroup = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Shops_Buy> == 4);

struct Msg_S_C_Ack_Tovu_Shops_Buy {
    static constexpr MsgInfo kMsg{2911};
    // One byte wide, hence 2 + 2 + 1 = 5. The order of the names gives the numbers on the wire, so
    // a new result belongs at the end.
    enum emResult : std::uint8_t {
        e_Buy_Succeed,
        e_Buy_Faid,
        e_Buy_NotSilver,
        e_Buy_HeroRepeat,
        e_Buy_HeroNotFound
    };
    std::uint16_t ustIdx = 0;
    std::uint16_t ustBuyGroup = 0;
    // Starts at 0, which is e_Buy_Succeed, so a refusal has to be written explicitly.
    emResult byResult{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Shops_Buy> == 5);

struct Msg_C_S_Req_Tovu_JumpToShop_Buy {
    static constexpr MsgInfo kMsg{1880};
    std::uint16_t ustIdx = 0;
    std::uint16_t ustBuyCount = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_JumpToShop_Buy> == 4);

struct Msg_S_C_Ack_Tovu_JumpToShop_Buy {
    static constexpr MsgInfo kMsg{2947};
    // Only the first two numbers match those of the main shop: 2 is e_Buy_CfgNotFound here and
    // e_Buy_NotSilver there.
    enum emResult : std::uint8_t {
        e_Buy_Succeed,
        e_Buy_Faid,
        e_Buy_CfgNotFound,
        e_Buy_IndexIncorrect,
        e_Buy_BuyCountErr,
        e_Buy_ItemNotFound,
        e_Buy_SilverNotEnough,
        e_Buy_ItemBagFull,
        e_Buy_Other
    };
    std::uint16_t ustIdx = 0;
    std::uint16_t ustBuyCount = 0;
    emResult byResult{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_JumpToShop_Buy> == 5);

struct Msg_C_S_Req_Tovu_Rebates {
    static constexpr MsgInfo kMsg{1870};
    std::uint16_t ustIndex = 0;  // rebate row
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Rebates> == 2);

struct MSG_S_C_ACK_TOVU_Rebates {
    static constexpr MsgInfo kMsg{2934};
    // Two bytes wide, where the purchase results above take one. Narrowing it would shift the size
    // from 4 to 3 and break the assert.
    enum emResult : std::uint16_t { emRE_Success, emRE_Fail, emRE_NoRmb, emRE_AlreadyReceive, emRE_Other };
    emResult ustResult{};
    std::uint16_t ustIndex = 0;
};
static_assert(wire_size<MSG_S_C_ACK_TOVU_Rebates> == 4);

struct Msg_C_S_Req_Tovu_Discount {
    static constexpr MsgInfo kMsg{1871};
    std::uint16_t ustIndex = 0;  // discount row
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Discount> == 2);

struct Msg_S_C_Ack_Tovu_Discount {
    static constexpr MsgInfo kMsg{2936};
    enum emResult : std::uint16_t { emRE_Success, emRE_Fail, emRE_NoSilver, emRE_NoCount, emRE_Other };
    // The row is not repeated, unlike in the rebate answer, so the client has to remember which
    // discount it asked for.
    emResult ustResult{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Discount> == 2);

struct Msg_S_C_Tell_ShowGetItemTipsBox {
    static constexpr MsgInfo kMsg{2968};
    std::uint16_t ustItemID = 0;
    // Wider than the item id before it. The wire takes 2 + 4 = 6 bytes, while in memory the struct
    // usually takes 8.
    std::uint32_t unItemCount = 0;
};
static_assert(wire_size<Msg_S_C_Tell_ShowGetItemTipsBox> == 6);

// People who trade.

struct Msg_C_S_Req_Tovu_ShowNpcShopItem {
    static constexpr MsgInfo kMsg{1838};
    std::uint16_t ustNpcID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_ShowNpcShopItem> == 2);

struct Msg_S_C_Ack_Tovu_ShowNpcShopItem {
    static constexpr MsgInfo kMsg{2901};
    enum emResult : std::uint16_t { e_Buy_Succeed, e_Buy_Faid };
    std::uint16_t ustNpcID = 0;
    emResult ustResult{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_ShowNpcShopItem> == 4);

struct Msg_C_S_Req_Tovu_BuyNpcShopItem {
    static constexpr MsgInfo kMsg{1839};
    // The row, the shop item and the item are three different numbers of one type. Mixing them up
    // compiles and keeps the 8 bytes, so take care when filling them in.
    std::uint16_t ustIndex = 0;  // row index
    std::uint16_t ustID = 0;     // shop item id
    std::uint16_t ustItemID = 0;
    std::uint16_t ustCount = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_BuyNpcShopItem> == 8);

struct Msg_S_C_Ack_Tovu_BuyNpcShopItem {
    static constexpr MsgInfo kMsg{2902};
    // Fourteen results, numbered 0 to 13. Too little silver is 4 here but 2 in the main shop, so
    // one table of error texts cannot serve both by number.
    enum emResult : std::uint16_t {
        e_Buy_Succeed,
        e_Buy_Faid,
        e_Buy_NoItem,
        e_Buy_NotMoney,
        e_Buy_NotSilver,
        e_Buy_NotEnough,
        e_Buy_IncorrectCfg,
        e_Buy_IncorrectItemId,
        e_Buy_IncorrectIndex,
        e_Buy_IncorrectNum,
        e_Buy_NoSuchItem,
        e_Buy_ExclusiveNum,
        e_Buy_IncorrectPrice,
        e_Buy_BagFull
    };
    std::uint16_t ustIndex = 0;
    std::uint16_t ustID = 0;
    std::uint16_t ustItemID = 0;
    std::uint16_t ustItemCount = 0;
    emResult ustResult{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_BuyNpcShopItem> == 10);

struct Msg_S_C_Tell_Tovu_Profiteer_ShopIds {
    static constexpr MsgInfo kMsg{2926};
    // No count goes with the eight places, so they are sent in full and those left unfilled arrive
    // as 0.
    std::array<std::uint16_t, 8> cShopNpcSellItem{};  // goods on sale
};
static_assert(wire_size<Msg_S_C_Tell_Tovu_Profiteer_ShopIds> == 16);

// The shop for reputation.

struct Msg_C_S_Req_Tovu_ShengWangShop_Reset {
    static constexpr MsgInfo kMsg{1906};
    bool bTimeEnd = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_ShengWangShop_Reset> == 1);

struct Msg_S_C_Ack_Tovu_ShengWangShop_Reset {
    static constexpr MsgInfo kMsg{2974};
    // The reset answer of the shop for martial points uses this enum too, so a change to its width
    // or order alters both messages.
    enum emResult : std::uint16_t {
        e_Succeed,
        e_Faid,
        e_LogNotFound,
        e_Colddown,
        e_SilverNotEnough,
        e_Other
    };
    // Starts as a failure, because the zero value is e_Succeed: an answer whose result was never
    // set must not read as a reset that worked.
    emResult ustResult = e_Faid;
    SShengWangShopLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_ShengWangShop_Reset> == 44);

struct Msg_C_S_Req_Tovu_ShengWangShopBy {
    static constexpr MsgInfo kMsg{1907};
    // Sent together with the shop row. The slot says where the goods stood and the row says which
    // goods were meant, so a slot that was refilled in the meantime can be recognised.
    std::uint16_t ustIndex = 0;            // slot
    std::uint16_t ustShengWangShopId = 0;  // shop row
    std::uint16_t ustQuantity = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_ShengWangShopBy> == 6);

struct Msg_S_C_Ack_Tovu_ShengWangShop_By {
    static constexpr MsgInfo kMsg{2975};
    // Numbered apart from the reset results: 3 is e_CfgNotFound here and e_Colddown there.
    enum emResult : std::uint16_t {
        e_Success,
        e_Fail,
        e_LogNotFound,
        e_CfgNotFound,
        e_IndexIncorrect,
        e_ItemNoInSale,
        e_ShengWangNotEnough,
        e_ItemSellOut,
        e_ItemNotEnough,
        e_ItemNotFound,
        e_ItemBagFull,
        e_FailAddItem,
        e_ByNumIncorrect,
        e_Other
    };
    emResult ustResult = e_Fail;
    std::uint16_t ustIndex = 0;
    std::uint16_t ustShengWangShopId = 0;
    std::uint16_t ustQuantity = 0;
    // Makes up 42 of the 50 bytes and travels whatever the result is, so look at ustResult before
    // taking it over.
    SShengWangShopLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_ShengWangShop_By> == 50);

struct Msg_S_C_Ack_Tovu_ShengWangShop_Log {
    static constexpr MsgInfo kMsg{2976};
    SShengWangShopLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_ShengWangShop_Log> == 42);

// The shop for martial points.

struct Msg_C_S_Req_Tovu_WuShiShop_Reset {
    static constexpr MsgInfo kMsg{1992};
    bool bTimeEnd = false;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_WuShiShop_Reset> == 1);

struct Msg_S_C_Ack_Tovu_WuShiShop_Reset {
    static constexpr MsgInfo kMsg{2992};
    // Borrows the enum of the reputation shop, so its numbers are read with those names, and 1 is
    // e_Faid.
    Msg_S_C_Ack_Tovu_ShengWangShop_Reset::emResult ustResult = Msg_S_C_Ack_Tovu_ShengWangShop_Reset::e_Faid;
    // Takes 34 bytes, 8 fewer than the reputation log, so the two records cannot stand in for each
    // other although their messages are built alike.
    SWuShiShopLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_WuShiShop_Reset> == 36);

struct Msg_C_S_Req_Tovu_WuShiShop_Buy {
    static constexpr MsgInfo kMsg{1993};
    std::uint16_t ustIndex = 0;
    std::uint16_t ustWuShiShopId = 0;
    std::uint16_t ustQuantity = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_WuShiShop_Buy> == 6);

struct Msg_S_C_Ack_Tovu_WuShiShop_Buy {
    static constexpr MsgInfo kMsg{2993};
    // Has the same numbers as the results of the reputation purchase, with e_WuShiNotEnough at 6
    // in place of e_ShengWangNotEnough. The types are separate, so a change to one does not reach
    // the other.
    enum emResult : std::uint16_t {
        e_Success,
        e_Fail,
        e_LogNotFound,
        e_CfgNotFound,
        e_IndexIncorrect,
        e_ItemNoInSale,
        e_WuShiNotEnough,
        e_ItemSellOut,
        e_ItemNotEnough,
        e_ItemNotFound,
        e_ItemBagFull,
        e_FailAddItem,
        e_BuyNumIncorrect,
        e_Other
    };
    emResult ustResult = e_Fail;
    std::uint16_t ustIndex = 0;
    std::uint16_t ustWuShiShopId = 0;
    std::uint16_t ustQuantity = 0;
    // With the four fields before it the answer takes 8 + 34 = 42 bytes, as many as the reputation
    // log message, so the size alone does not tell the two apart.
    SWuShiShopLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_WuShiShop_Buy> == 42);

struct Msg_S_C_Ack_Tovu_WuShiShop_Log {
    static constexpr MsgInfo kMsg{2994};
    SWuShiShopLog stLog{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_WuShiShop_Log> == 34);

// Nobody uses these any more.

struct MsgShopCenterBuy {
    static constexpr MsgInfo kMsg{1123};
    std::uint16_t ustItemId = 0;
    std::uint16_t ustCount = 0;
    bool bUseBindSilver = false;
    std::int16_t shShopCenterFlag = -1;
};
static_assert(wire_size<MsgShopCenterBuy> == 7);

struct MsgGetShopCenter {
    static constexpr MsgInfo kMsg{1140};
};

struct Msg_C_S_Req_ShopCenterRefresh {
    static constexpr MsgInfo kMsg{1592};
    bool bReset = false;
};
static_assert(wire_size<Msg_C_S_Req_ShopCenterRefresh> == 1);

struct Msg_S_C_Ack_RefreshShopCenter {
    static constexpr MsgInfo kMsg{2644};
    // Nine places of 9 bytes, sent in full without a count.
    std::array<CShopCenterData, 9> lstShopCenterData{};
};
static_assert(wire_size<Msg_S_C_Ack_RefreshShopCenter> == 81);

struct Msg_S_C_Ack_DelectShopCenter {
    static constexpr MsgInfo kMsg{2645};
    // Starts at -1, since 0 could be the index of a real entry.
    std::int32_t delShopCenterIndex = -1;
};
static_assert(wire_size<Msg_S_C_Ack_DelectShopCenter> == 4);

struct MsgTellShopCenterOffSet {
    static constexpr MsgInfo kMsg{2204};
};

struct Msg_C_S_REQ_WeiWangShop {
    static constexpr MsgInfo kMsg{1633};
    std::uint16_t nIndex = 0;
};
static_assert(wire_size<Msg_C_S_REQ_WeiWangShop> == 2);

struct Msg_S_C_WeiWangShop {
    static constexpr MsgInfo kMsg{2703};
    // Four bytes wide, and its zero value is eRand_None, so a default answer does not read as a
    // success.
    enum eWeiWangResult : std::int32_t { eRand_None, eRand_Fail, eRand_Succ, eRand_Max };
    eWeiWangResult nResult{};
};
static_assert(wire_size<Msg_S_C_WeiWangShop> == 4);

struct Msg_C_S_ReqEmsShopBuy {
    static constexpr MsgInfo kMsg{1640};
    std::uint16_t ustItemId = 0;
    std::uint16_t ustCount = 0;
    std::int16_t shShopFlag = -1;
};
static_assert(wire_size<Msg_C_S_ReqEmsShopBuy> == 6);

struct MSG_C_S_REQ_BuChongTiLi {
    static constexpr MsgInfo kMsg{1642};
};

struct MsgAckShowEmsmrg {
    static constexpr MsgInfo kMsg{1155};
    // Only names values; no field of the message has this type, so nothing but the id is sent.
    enum enumShowEmsmrg { e_ByVar, e_All, e_max };
};

struct Msg_C_S_Req_LoadShopCenterData {
    static constexpr MsgInfo kMsg{1482};
};

struct Msg_C_S_Req_UpdateShopCenterData {
    static constexpr MsgInfo kMsg{1483};
};

// The strings give it no fixed length, so it has no asserted size and is kept in memory only, in
// the list below.
struct SEMSMrg {
    std::uint32_t dwplayerdbid = 0;
    std::string szplayername;
    std::int32_t ntaskvar = 0;
    std::int32_t nplayerlevel = 0;
    std::int32_t nguildinfuence = 0;
    std::string szguildname;
    std::int32_t nVarValue = 0;
};

struct MsgReqEmsmrg {
    static constexpr MsgInfo kMsg{2206};
    /// Never travels.
    struct List : std::vector<SEMSMrg> {
        // A size of 0, with Load and Store that do nothing, lets a vector sit in a message without
        // adding bytes. Entries put in at one end are therefore not seen at the other.
        static constexpr WireLayout kWire{0};
        // Leaves the entries as they are, so loading into a message used before does not empty its
        // list.
        void Load(const std::uint8_t*) {}
        void Store(std::uint8_t*) const {}
    };
    List ems{};

    /// False when there is no room left.
    bool AddMrg(const SEMSMrg& entry) {
        // With 1999 entries one more is still taken and makes 2000; the next call returns false
        // and leaves the list unchanged. The caller has to look at the result, as a dropped entry
        // gives no other sign.
        if (ems.size() >= 2000) return false;
        ems.push_back(entry);
        return true;
    }
};
static_assert(wire_size<MsgReqEmsmrg> == 0);

struct SShopCenterRestoreItem {
    std::uint32_t stHPItemID = 0;
    std::uint32_t stMPItemID = 0;
    std::uint32_t stPetHPItemID = 0;
    // The three shares stand in the same order as the three item ids above: health, mana and pet
    // health. Six fields of 4 bytes make the 24 below.
    float fHPPercent = 0;
    float fMPPercent = 0;
    float fPetHPPercent = 0;
};
static_assert(wire_size<SShopCenterRestoreItem> == 24);

struct SShareInfo {
    std::uint16_t shInviteCount = 0;
    std::uint16_t shRecallCount = 0;
};
static_assert(wire_size<SShareInfo> == 4);

/*
 * Lays out the messages that move items between client and server: bag, ground, equipment, use,
 * sorting, storage and shops, followed by a few plain records. A request names an item by its
 * place in the bag, by item id or by a 64-bit unique id, depending on the message, and these are
 * not interchangeable. Replies often carry whole SCharItem records of 69 bytes. Sizes are packed
 * and fixed, so an array travels in full even if it is partly filled. Defaults differ: some result
 * fields start at a neutral value, others at success.
 */
#pragma once
#include "Brisol/messages/ItemRecords.h"
#include "Brisol/messages/MessageLimits.h"
#include "Brisol/tables/SharedRecords.h"
#include "Utilites/net/Message.h"

// The bag.

struct Msg_S_C_Ack_Tovu_PackData {
    static constexpr MsgInfo kMsg{2951};
    std::uint16_t usItemCnt = 0;
    // The whole array is sent even for a nearly empty bag: 2 + 540 x 69 = 37262 bytes. The count
    // does not shorten the message.
    std::array<SCharItem, 540> stPackItems{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_PackData> == 37262);

struct MsgGetItem2 {
    static constexpr MsgInfo kMsg{2029};
    enum EResult : std::int32_t { RESULT_SUCCESS, RESULT_NOSPACE, RESULT_ITEMLOCKED, RESULT_UNKNOW };
    SCharItem item{};
    EResult enResult{};
    std::int32_t stPacketIdx = 0;
    bool bInfo = false;  // tell the player
};
static_assert(wire_size<MsgGetItem2> == 78);

struct MsgRemoveItem {
    static constexpr MsgInfo kMsg{2076};
    std::uint16_t ustItemID = 0;
    std::uint16_t ustCount = 0;
    // The default 0 is not the marker for any place; a sender that has no place in mind must write
    // 65535.
    std::uint16_t ustPackIndex = 0;  // 65535 is any
};
static_assert(wire_size<MsgRemoveItem> == 6);

struct Msg_S_C_Update_PackIndex {
    static constexpr MsgInfo kMsg{2328};
    enum EContainerType : std::int32_t { ePack, eStorage, eEquipment, eDromeBar, eInfyBag, eMax };
    EContainerType eContainerType{};
    std::uint16_t ustPackIndex = 0;
    SCharItem item{};
};
static_assert(wire_size<Msg_S_C_Update_PackIndex> == 75);

struct MsgChangeBagSize {
    static constexpr MsgInfo kMsg{2175};
    std::uint16_t ustCurSize = 0;
};
static_assert(wire_size<MsgChangeBagSize> == 2);

struct Msg_C_S_Req_Tovu_Change_PackSize {
    static constexpr MsgInfo kMsg{1829};
    std::uint16_t ustAddPackSize = 0;  // the number of bag slots to add
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Change_PackSize> == 2);

struct Msg_S_C_Ack_Tovu_Change_PackSize {
    static constexpr MsgInfo kMsg{2884};
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_SizeTooMany,
        emRE_ConfigIncorrect,
        emRE_MoneyNotEnough,
        emRE_MaterialNotEnough,
        emRE_MaterialNotFound,
        emRE_Other
    };
    emResult m_emResualt = emRE_Other;
    // A total, where the request holds an increase: do not add it to the old size.
    std::uint16_t ustTotalPackSize = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Change_PackSize> == 6);

struct Msg_C_S_Req_ChangePackSize {
    static constexpr MsgInfo kMsg{1591};
    std::int16_t stCurChangSize = 0;
};
static_assert(wire_size<Msg_C_S_Req_ChangePackSize> == 2);

// Things on the ground.

struct MsgPickItem {
    static constexpr MsgInfo kMsg{1013};
    std::int16_t x = 0;
    std::int16_t y = 0;
    std::int16_t stItemCharID = 0;
    std::int32_t nMasterID = 0;
};
static_assert(wire_size<MsgPickItem> == 10);

struct MsgPickItemEx {
    static constexpr MsgInfo kMsg{1399};
    std::int16_t x = 0;
    std::int16_t y = 0;
    std::int16_t stItemCharID = 0;
    // Two different start values: 255 in this field and 65535 in the next, though both are 16 bits
    // wide. Test each against its own.
    std::uint16_t usIndex = 255;
    std::uint16_t usItemID = 65535;
    bool bAllPick = false;
};
static_assert(wire_size<MsgPickItemEx> == 11);

struct Msg_S_C_Ack_PickItem {
    static constexpr MsgInfo kMsg{2599};
    std::int32_t fx = 0;  // thousandths of a world unit
    std::int32_t fy = 0;
    std::int16_t stItemCharID = 0;
    std::uint16_t ustItemID = 0;
};
static_assert(wire_size<Msg_S_C_Ack_PickItem> == 12);

// Equipment.

struct MsgEquip {
    static constexpr MsgInfo kMsg{1027};
    std::uint16_t ustPackIndex = 0;
};
static_assert(wire_size<MsgEquip> == 2);

struct MsgEquipToWhere {
    static constexpr MsgInfo kMsg{1028};
    std::uint16_t ustPackIndex = 0;
    std::uint16_t ustWhere = 0;
    // Holds 32 bits, as CHeroData does. The id in TOVUHeroInfo has 64, and one above 4294967295
    // would lose its upper half here.
    std::uint32_t nOnlyHeroID = 0;
};
static_assert(wire_size<MsgEquipToWhere> == 8);

struct MsgUnEquip {
    static constexpr MsgInfo kMsg{1029};
    std::uint16_t ustWhere = 0;
    // Signed, unlike the index in MsgEquip, which leaves room for -1, a number that no bag place
    // has.
    std::int16_t stPackIndex = -1;
    bool bFashion = false;
    bool bDrome = false;
};
static_assert(wire_size<MsgUnEquip> == 6);

struct MsgEquipChanged2 {
    static constexpr MsgInfo kMsg{1024};
    // Twelve slots, while vEquip of TOVUHeroInfo has 6 places, so check the range before using
    // this number on such an array.
    std::uint8_t cWhere = 0;  // the slot, 0 to 11
    SCharItem equip{};
    std::int32_t nRealSkinID = 0;
};
static_assert(wire_size<MsgEquipChanged2> == 74);

struct Msg_C_S_Req_Tovu_Equip_Refine {
    static constexpr MsgInfo kMsg{1815};
    // Item and hero both go by 64-bit id, so a bag that is sorted meanwhile does not change which
    // item is meant.
    std::int64_t dwItemOnlyID = 0;
    std::int64_t dwHeroOnlyID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Equip_Refine> == 16);

struct Msg_S_C_Ack_Tovu_Equip_Refine {
    static constexpr MsgInfo kMsg{2869};
    enum emResult : std::int32_t {
        emRE_Success,
        emRE_Fail,
        emRE_LevelMax,
        emRE_CfgNotFound,
        emRE_MaterialIncorrect,
        emRE_MoneyNotEnough,
        emRE_MaterialNotEnough,
        emRE_Other
    };
    emResult m_emResualt = emRE_Other;
    std::int64_t dwHeroOnlyID = 0;
    SCharItem item{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Equip_Refine> == 81);

struct Msg_S_C_Ack_EquipLevelUp {
    static constexpr MsgInfo kMsg{2543};
    // Success is 3 here, not 0, so compare with e_levelup_succeed and do not test for zero. The
    // field below starts at e_levelup_max, 6.
    enum enumEquipLevelUp : std::int16_t {
        e_levelup_error_notfind,
        e_levelup_error_not,
        e_levelup_error_notmaterial,
        e_levelup_succeed,
        e_levelup_error_notgodvalue,
        e_levelup_fail,
        e_levelup_max
    };
    enumEquipLevelUp stResult = e_levelup_max;
    std::int16_t stIndex = -1;
    std::int16_t stSrcType = 2;
    SCharItem item{};
};
static_assert(wire_size<Msg_S_C_Ack_EquipLevelUp> == 75);

struct Msg_S_C_Ack_IntensifyTransfer {
    static constexpr MsgInfo kMsg{2462};
    enum enumIntensifyTransfer : std::int16_t {
        e_transfer_error_notfind,
        e_transfer_error_not,
        e_transfer_error_notmoney,
        e_transfer_succeed,
        e_transfer_error_notgodvalue,
        e_transfer_error_notsilver,
        e_transfer_max
    };
    // Starts at 0, which is e_transfer_error_notfind, so an unfilled reply reads as an error.
    // Success is 3, as in Msg_S_C_Ack_EquipLevelUp.
    enumIntensifyTransfer stResult{};
    std::array<S_AdvanceInfo, 2> sReduce{};
    std::array<SCharItem, 2> sItem{};
};
static_assert(wire_size<Msg_S_C_Ack_IntensifyTransfer> == 156);

// Use, and get rid of.

struct MsgUseGoods {
    // The only MsgInfo in this file with a second argument. Do not copy the line for another
    // message without meaning the flag, and do not drop it here.
    static constexpr MsgInfo kMsg{1032, true};
    std::uint16_t ustItemIndex = 0;
    std::uint16_t stItemCount = 0;
    std::int16_t stDstChar = -1;
    std::int16_t stSrcChar = -1;
    std::int32_t nRemainValue = -1;
    bool bAutoRelive = false;
    // 13 bytes come before the name, which leaves it 33 of the 46. A dr_MaxPlayerName that changes
    // the width of the text therefore alters this message and trips the assertion.
    Text<MESSAGELEN_DEFINE::dr_MaxPlayerName> persue_Name{};
};
static_assert(wire_size<MsgUseGoods> == 46);

struct Msg_C_S_Req_Tovu_UseItem {
    static constexpr MsgInfo kMsg{1837};
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustItemID = 0;
    std::uint16_t ustCount = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_UseItem> == 12);

struct Msg_S_C_Ack_Tovu_UseItem {
    static constexpr MsgInfo kMsg{2897};
    enum emResult : std::uint16_t {
        e_UseItem_Succeed,
        e_UseItem_Faid,
        e_UseItem_NotItem,
        e_UseItem_NotHero,
        e_UseItem_UseCountMax,
        e_UseItem_ValueFull,
        e_UseItem_NotMainHero,
        e_UseItem_LevelTooHigh
    };
    std::int64_t dwOnlyHeroID = 0;
    std::uint16_t ustItemID = 0;
    std::uint16_t ustCount = 0;
    // Starts at e_UseItem_Succeed, unlike the replies that start at emRE_Other: every failure path
    // has to write its code.
    emResult ustResult{};
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_UseItem> == 14);

struct Msg_C_S_Req_Tovu_ThrowAwayItems {
    static constexpr MsgInfo kMsg{1844};
    std::int64_t lnItemOnlyID = 0;
    std::uint16_t ustItemCount = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_ThrowAwayItems> == 10);

struct Msg_C_S_Req_Batch_Del_Items {
    static constexpr MsgInfo kMsg{1991};
    // Two arrays side by side: entry n of one goes with entry n of the other. All ids come first
    // on the wire, then all counts, 50 x 8 + 50 x 2 = 500 bytes.
    std::array<std::int64_t, 50> n64ItemOnlyIDs{};
    std::array<std::uint16_t, 50> ustItemCounts{};
};
static_assert(wire_size<Msg_C_S_Req_Batch_Del_Items> == 500);

struct Msg_S_C_Ack_Batch_Del_Items {
    static constexpr MsgInfo kMsg{2991};
    // The arrays after it keep their full 50 entries, so the size stays 2 + 500 however few items
    // went.
    std::uint16_t ustDelItemsTypeCount_Success = 0;
    std::array<std::int64_t, 50> n64ItemOnlyIDs_Success{};
    std::array<std::uint16_t, 50> ustItemCounts_Success{};
};
static_assert(wire_size<Msg_S_C_Ack_Batch_Del_Items> == 502);

struct Msg_C_S_Req_BatchReduce {
    static constexpr MsgInfo kMsg{1475};
    enum enumBatchReduce : std::uint16_t { eReduce_Type, eSmelt_Type, eMax_Type };
    // Starts at eMax_Type, 2, which is neither kind of work, so a sender has to choose.
    enumBatchReduce shType = eMax_Type;
    std::array<S_AdvanceInfo, 15> sReduce{};
};
static_assert(wire_size<Msg_C_S_Req_BatchReduce> == 122);

// Order in the bag.

struct MsgReqSortItem {
    static constexpr MsgInfo kMsg{1430};
    SExchangeLink sExLink{};
};
static_assert(wire_size<MsgReqSortItem> == 224);

struct MsgAckSortItem {
    static constexpr MsgInfo kMsg{2394};
    std::uint16_t ustLimit = 0;  // how many links later requests may hold
    SExchangeLink sExLink{};
};
static_assert(wire_size<MsgAckSortItem> == 226);

struct MsgConfirmSortedPack {
    static constexpr MsgInfo kMsg{2397};
    // Valid from 0 to 108, the length of sInfo; check it before a loop, since the signed field can
    // carry other numbers. 4 + 108 x 16 = 1732 bytes.
    std::int32_t nCount = 0;
    std::array<SConfirmInfo, 108> sInfo{};
};
static_assert(wire_size<MsgConfirmSortedPack> == 1732);

struct MsgMoveGoods {
    static constexpr MsgInfo kMsg{1030};
    std::uint16_t ustSrcIndex = 0;
    std::uint16_t ustDstIndex = 0;
    std::uint16_t ustCount = 0;
};
static_assert(wire_size<MsgMoveGoods> == 6);

struct MsgMoveStorageItem {
    static constexpr MsgInfo kMsg{1071};
    enum E_MoveType : std::int32_t { Type_StorageToPack, Type_PackToStorage, Type_StorageToStorage };
    // Starts at Type_StorageToPack, 0. It decides which container each index below belongs to:
    // with Type_PackToStorage the source is a bag place and the target a storage place.
    E_MoveType enMoveType{};
    std::int32_t nNpcID = 0;
    std::uint16_t ustSrcIndex = 0;
    std::uint16_t ustDstIndex = 0;
    std::uint16_t ustCount = 0;
    std::uint32_t dwMoney = 0;
};
static_assert(wire_size<MsgMoveStorageItem> == 18);

struct MsgTelOverlapItemEnd {
    static constexpr MsgInfo kMsg{1485};
    enum EOverlapType : std::int32_t { E_PACK, E_STORAGE, E_MAX };
    EOverlapType enumOverlapType = E_MAX;
    bool bCallSortItem = true;
};
static_assert(wire_size<MsgTelOverlapItemEnd> == 5);

struct MsgSyncOverlapItemEnd {
    static constexpr MsgInfo kMsg{2483};
    // Borrows the enum above, so both directions agree on the values. The payload equals that of
    // MsgTelOverlapItemEnd; just the message number tells them apart.
    MsgTelOverlapItemEnd::EOverlapType enumOverlapType = MsgTelOverlapItemEnd::E_MAX;
    bool bCallSortItem = true;
};
static_assert(wire_size<MsgSyncOverlapItemEnd> == 5);

// The storage.

struct Msg_C_S_Req_Tovu_Storage_Info {
    static constexpr MsgInfo kMsg{1864};
    std::uint8_t byPageIndex = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Storage_Info> == 1);

struct Msg_S_C_Tell_Tovu_Storage_Info {
    static constexpr MsgInfo kMsg{2927};
    std::uint8_t byPageIndex = 0;
    std::uint8_t byGridCount = 0;
    // 6210 bytes, as much as 90 items of 69, and sent in full whatever byGridCount says.
    SCharStorageData stStorage{};
};
static_assert(wire_size<Msg_S_C_Tell_Tovu_Storage_Info> == 6212);

struct Msg_C_S_Req_Tovu_Storage_Take {
    static constexpr MsgInfo kMsg{1865};
    std::uint8_t byTakeType = 0;
    std::uint8_t byPageIndex = 0;
    std::int64_t n64ItemOnlyID = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Storage_Take> == 10);

struct Msg_S_C_Ack_Tovu_Storage_Take {
    static constexpr MsgInfo kMsg{2928};
    // The first three fields repeat those of the request in the same order and width, so the
    // receiver can tell which take is answered.
    std::uint8_t byTakeType = 0;
    std::uint8_t byPageIndex = 0;
    std::int64_t n64ItemOnlyID = 0;
    std::int16_t stItemStorageGrid = 0;
    std::uint8_t byResults = 0;
    std::uint16_t ustUnsuccessfulCount = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Storage_Take> == 15);

struct Msg_C_S_Req_Tovu_Storage_Unlock {
    static constexpr MsgInfo kMsg{1866};
    std::uint8_t byGridCount = 0;
};
static_assert(wire_size<Msg_C_S_Req_Tovu_Storage_Unlock> == 1);

struct Msg_S_C_Ack_Tovu_Storage_Unlock {
    static constexpr MsgInfo kMsg{2929};
    std::uint8_t byGridCount = 0;
    std::uint8_t byResults = 0;
};
static_assert(wire_size<Msg_S_C_Ack_Tovu_Storage_Unlock> == 2);

// Trade and gains of older shops.

struct MsgBuyOrSellGoods {
    static constexpr MsgInfo kMsg{1003};
    std::uint16_t ustItemId = 0;
    std::uint16_t ustPackIndex = 0;
    std::uint16_t ustCount = 0;
    // One message for both directions: false is a sale. That is also the default, so a purchase
    // has to set it.
    bool bIsBuy = false;
    bool bUseBindMoney = true;
};
static_assert(wire_size<MsgBuyOrSellGoods> == 8);

struct MsgAckGetShop {
    static constexpr MsgInfo kMsg{2009};
};

struct Msg_S_C_bCanNotBeTraded {
    static constexpr MsgInfo kMsg{2509};
};

struct MSG_S_C_ACK_GetItem {
    static constexpr MsgInfo kMsg{2694};
    enum eGetItemType : std::int16_t { e_Script, e_Shop, e_VIP, e_GetTypeMax };
    enum eItemType : std::int16_t { e_Item, e_Hero, e_WuKu, e_Max };
    eGetItemType stGetType = e_GetTypeMax;
    eItemType stType = e_Max;
    std::uint32_t dwGetItemID = 0;
};
static_assert(wire_size<MSG_S_C_ACK_GetItem> == 8);

// Nobody uses these any more.

struct Msg_C_S_Req_IntensifyTransfer {
    static constexpr MsgInfo kMsg{1476};
};

struct Msg_C_S_Req_EquipLevelUp {
    static constexpr MsgInfo kMsg{1511};
};

struct Msg_S_C_Ack_BatchReduce {
    static constexpr MsgInfo kMsg{2461};
    enum enumReduce : std::int16_t { e_reduce_succeed, e_reduce_faild, e_reduce_max };
    // A second copy of enumBatchReduce from Msg_C_S_Req_BatchReduce, not an alias; change the two
    // together.
    enum enumReduceType : std::uint16_t { eReduce_Type, eSmelt_Type, eMax_Type };
    enumReduce stResult = e_reduce_max;
    enumReduceType shType = eMax_Type;
};
static_assert(wire_size<Msg_S_C_Ack_BatchReduce> == 4);

struct MsgUpdateStorage {
    static constexpr MsgInfo kMsg{2094};
};

struct MsgAckStorageMoveItem2 {
    static constexpr MsgInfo kMsg{2380};
    bool bMoveResult = false;
    std::int32_t enMoveType = 3;  // as in MsgMoveStorageItem, 3 is none
    // Target before source, the reverse of MsgMoveStorageItem. Copy by name, not by position: both
    // are 16 bits wide, so a swap would compile.
    std::uint16_t ustDstIndex = 65535;
    std::uint16_t ustSrcIndex = 65535;
};
static_assert(wire_size<MsgAckStorageMoveItem2> == 9);

struct MsgUpdateSortedPack {
    static constexpr MsgInfo kMsg{2395};
};

struct MsgUpdateSortedStorage {
    static constexpr MsgInfo kMsg{2396};
};

struct MsgConfirmSortedStorage {
    static constexpr MsgInfo kMsg{2398};
    std::int32_t nCount = 0;
    // 90 entries where MsgConfirmSortedPack has 108, so a loop limit cannot be shared: 4 + 90 x 16
    // = 1444 bytes.
    std::array<SConfirmInfo, 90> sInfo{};
};
static_assert(wire_size<MsgConfirmSortedStorage> == 1444);

struct MsgGetShop {
    static constexpr MsgInfo kMsg{2008};
};

struct MsgAckBuyOrSellGoods {
    static constexpr MsgInfo kMsg{2010};
    enum EResult : std::uint16_t {
        error_sucess,
        error_shop_no_this_item,
        error_you_no_this_item,
        error_game_no_this_item,
        error_no_stock_item,
        error_money_not_enough
    };
    std::uint16_t ustItemId = 0;
    std::uint16_t ustPackIndex = 0;
    std::uint16_t ustCount = 0;
    bool bIsBuy = false;
    // error_sucess is 0 and is the start value, in spite of its prefix; the other names are
    // refusals.
    EResult ustResult{};
    bool bCanUse = false;
    std::int64_t n64UseTime = 0;
    std::uint32_t dwCurMoney = 0;
    std::uint32_t dwCurMoneyBind = 0;
    std::int64_t nOnlyID = 0;
    bool bBackBuy = false;
    std::uint8_t usBackBuyIndex = 0;
    bool bIsSoulBounded = false;
};
static_assert(wire_size<MsgAckBuyOrSellGoods> == 37);

struct MsgRetShopCenterItemCnt {
    static constexpr MsgInfo kMsg{2195};
    std::uint16_t ustItemId = 0;
    std::uint16_t ustCount = 0;
    std::int16_t shShopCenterFlag = 0;
};
static_assert(wire_size<MsgRetShopCenterItemCnt> == 6);

struct MsgAckEquip {
    static constexpr MsgInfo kMsg{2045};
    enum EResult { Result_Success, Result_Failed };
};

struct MsgChangeItemPos {
    static constexpr MsgInfo kMsg{1031};
};

struct MsgAckGlodCovSilver {
    static constexpr MsgInfo kMsg{2160};
};

struct MsgGlodCovSilver {
    static constexpr MsgInfo kMsg{1124};
};

struct SEnchaseHole {
    std::uint8_t ucHoleType = 0;
    std::uint8_t ucHoleStatus = 0;
    bool bPerfectEnchase = false;
    std::uint16_t ustGemID = 0;
};
static_assert(wire_size<SEnchaseHole> == 5);

struct SBuyBackGoods {
    std::uint16_t ustItemId = 0;
    std::uint16_t ustCount = 0;
    std::uint32_t dwMoney = 0;
    SCharItem sItem{};
};

struct SPrivateShopItem {
    SCharItem stItem{};
    std::uint32_t dwPrice = 0;
};
static_assert(wire_size<SPrivateShopItem> == 73);

/// A mount.
struct SDMBaseData {
    // 65535 in a 32-bit field: compare with that number, not with -1 or the largest uint32, to
    // find an entry left at its default.
    std::uint32_t shDromeItemID = 65535;
    std::int64_t shCreateTime = 0;
    std::int16_t shValidTime = 0;
    bool bActive = false;
};
static_assert(wire_size<SDMBaseData> == 15);

struct SDromeMorph {
    // One past the last place: (301 - 1) / 15 gives 20 mounts, numbered 0 to 19. Check it before
    // indexing m_data. The number is written out, so a new dr_MaxDromeMorph does not carry it
    // along.
    std::uint8_t ucTabIndex = 20;
    std::array<SDMBaseData, MESSAGELEN_DEFINE::dr_MaxDromeMorph> m_data{};
};
static_assert(wire_size<SDromeMorph> == 301);

struct SUseDataElement {
    // Starts at 65535, as in MsgPickItemEx, so a test for 0 does not catch an unset id.
    std::uint16_t shItemId = 65535;
    std::int32_t nItemCount = 0;
};
static_assert(wire_size<SUseDataElement> == 6);

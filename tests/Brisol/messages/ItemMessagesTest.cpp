/*
 * Checks the layout of the item and storage messages and the rules of the records behind them. The
 * record tests concern what makes an item empty, when one stack covers another, and how counts,
 * links and refining levels behave at their ends. Counts are 16 bits wide, so they stop at 0 and
 * 65535 where plain arithmetic would wrap round.
 */
#include <gtest/gtest.h>

#include "Brisol/messages/HomeMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "support/MessageChecks.h"

namespace {

const MessageList<
    Msg_S_C_Ack_Tovu_PackData, MsgGetItem2, MsgRemoveItem, Msg_S_C_Update_PackIndex, MsgChangeBagSize,
    Msg_C_S_Req_Tovu_Change_PackSize, Msg_S_C_Ack_Tovu_Change_PackSize, Msg_C_S_Req_ChangePackSize,
    MsgPickItem, MsgPickItemEx, Msg_S_C_Ack_PickItem, MsgEquip, MsgEquipToWhere, MsgUnEquip, MsgEquipChanged2,
    Msg_C_S_Req_Tovu_Equip_Refine, Msg_S_C_Ack_Tovu_Equip_Refine, Msg_S_C_Ack_EquipLevelUp,
    Msg_S_C_Ack_IntensifyTransfer, MsgUseGoods, Msg_C_S_Req_Tovu_UseItem, Msg_S_C_Ack_Tovu_UseItem,
    Msg_C_S_Req_Tovu_ThrowAwayItems, Msg_C_S_Req_Batch_Del_Items, Msg_S_C_Ack_Batch_Del_Items,
    Msg_C_S_Req_BatchReduce, MsgReqSortItem, MsgAckSortItem, MsgConfirmSortedPack, MsgMoveGoods,
    MsgMoveStorageItem, MsgTelOverlapItemEnd, MsgSyncOverlapItemEnd, Msg_C_S_Req_Tovu_Storage_Info,
    Msg_S_C_Tell_Tovu_Storage_Info, Msg_C_S_Req_Tovu_Storage_Take, Msg_S_C_Ack_Tovu_Storage_Take,
    Msg_C_S_Req_Tovu_Storage_Unlock, Msg_S_C_Ack_Tovu_Storage_Unlock, MsgBuyOrSellGoods, MsgAckGetShop,
    Msg_S_C_bCanNotBeTraded, MSG_S_C_ACK_GetItem, Msg_C_S_Req_Tovu_Buy_Equip_Book, Msg_S_C_Ack_Buy_Equip_Book,
    Msg_C_S_Req_Tovu_Start_Smith, Msg_S_C_Ack_Tovu_Start_Smith, Msg_C_S_Req_Tovu_Result_Smith,
    Msg_S_C_Ack_Tovu_Result_Smith, Msg_C_S_Req_Tovu_Take_Smith, Msg_S_C_Ack_Tovu_Take_Smith,
    Msg_C_S_Req_Tovu_Buy_Elixir_Book, Msg_S_C_Ack_Buy_Elixir_Book, Msg_C_S_Req_Tovu_Start_Alchemy,
    Msg_S_C_Ack_Tovu_Start_Alchemy, Msg_C_S_Req_Tovu_Result_Alchemy, Msg_S_C_Ack_Tovu_Result_Alchemy,
    Msg_C_S_Req_Tovu_Take_Alchemy, Msg_S_C_Ack_Tovu_Take_Alchemy, Msg_C_S_Req_Tovu_Start_Practice,
    Msg_S_C_Ack_Tovu_Start_Practice, Msg_C_S_Req_Tovu_Result_Practice, Msg_S_C_Ack_Tovu_Result_Practice,
    Msg_C_S_Req_Tovu_Take_Practice, Msg_S_C_Ack_Tovu_Take_Practice, Msg_S_C_Ack_Tovu_Practice_Log,
    Msg_C_S_Req_Tovu_Smelt, Msg_S_C_Ack_Tovu_Smelt, Msg_C_S_Req_Smelt, Msg_S_C_Ack_Smelt, Msg_C_S_Req_Forge,
    Msg_S_C_Ack_Forge>
    kMessages;

TEST(ItemMessagesTest, Layout) {
    {
        // The item takes 69 bytes, 15 to 84. The item in the next message and the one in
        // Msg_S_C_Update_PackIndex have the same width, so a change to the item record moves
        // offsets in several messages.
        const Sample<MsgEquipChanged2> m(88);
        m.At(14, m->cWhere);
        m.At(15, m->equip);
        m.At(84, m->nRealSkinID);
    }
    {
        const Sample<MsgGetItem2> m(92);
        m.At(14, m->item);
        m.At(83, m->enResult);
        m.At(87, m->stPacketIdx);
        m.At(91, m->bInfo);
    }
    {
        const Sample<MsgRemoveItem> m(20);
        m.At(14, m->ustItemID);
        m.At(16, m->ustCount);
        m.At(18, m->ustPackIndex);
    }
    {
        const Sample<MsgMoveStorageItem> m(32);
        m.At(14, m->enMoveType);
        m.At(18, m->nNpcID);
        m.At(22, m->ustSrcIndex);
        m.At(24, m->ustDstIndex);
        m.At(26, m->ustCount);
        m.At(28, m->dwMoney);
    }
    {
        const Sample<Msg_S_C_Update_PackIndex> m(89);
        m.At(14, m->eContainerType);
        m.At(18, m->ustPackIndex);
        m.At(20, m->item);
    }
    {
        // The grid has 6210 bytes, 16 to 6226, which is 90 times the 69 bytes of an item.
        const Sample<Msg_S_C_Tell_Tovu_Storage_Info> m(6226);
        m.At(14, m->byPageIndex);
        m.At(15, m->byGridCount);
        m.At(16, m->stStorage);
    }
    {
        const Sample<Msg_S_C_Ack_Tovu_Storage_Take> m(29);
        m.At(14, m->byTakeType);
        m.At(15, m->byPageIndex);
        m.At(16, m->n64ItemOnlyID);
        m.At(24, m->stItemStorageGrid);
        m.At(26, m->byResults);
        m.At(27, m->ustUnsuccessfulCount);
    }
    {
        // Ids and counts are separate arrays: 400 bytes of eight-byte ids and 100 bytes of
        // two-byte counts, fifty of each. An id and its count belong together by their index.
        const Sample<Msg_C_S_Req_Batch_Del_Items> m(514);
        m.At(14, m->n64ItemOnlyIDs);
        m.At(414, m->ustItemCounts);
    }
    {
        const Sample<MsgConfirmSortedPack> m(1746);
        m.At(14, m->nCount);
        m.At(18, m->sInfo);
    }
    {
        const Sample<Msg_S_C_Ack_Buy_Equip_Book> m(168);
        m.At(14, m->m_emResualt);
        m.At(18, m->cEquip_Book);
    }
    {
        const Sample<Msg_S_C_Ack_Tovu_Start_Practice> m(44);
        m.At(14, m->m_emResualt);
        m.At(18, m->stInfo);
    }
}

TEST(ItemRecordsTest, Items) {
    SCharItem item;
    EXPECT_TRUE(item.IsNull());
    item.itembaseinfo = {.ustItemID = 7, .nOnlyInt = 5, .ustItemCount = 2};
    EXPECT_FALSE(item.IsNull());
    SCharItem more = item;
    more.itembaseinfo.ustItemCount = 3;
    // The larger stack includes the smaller one, 3 against 2, but not the other way round.
    EXPECT_TRUE(more.Included(item));
    EXPECT_FALSE(item.Included(more));
    // An affix counts when both of its numbers are set, so of these three just {3, 9} does.
    item.equipdata.sEquipAffixAttribute = {{{5, 0}, {0, 7}, {3, 9}}};
    EXPECT_EQ(item.CountAffixNum(), 1);
    // Without its own number the item is empty again, although its id and count are still there.
    item.itembaseinfo.nOnlyInt = 0;
    EXPECT_TRUE(item.IsNull());
    // The id 65535 stands for no item here, even with a number and a count.
    EXPECT_TRUE((BabelPackItem{.ustItemID = 65535, .nOnlyInt = 5, .ustItemCount = 1}.IsNull()));
    EXPECT_FALSE((BabelPackItem{.ustItemID = 7, .nOnlyInt = 5, .ustItemCount = 1}.IsNull()));
}

TEST(ItemRecordsTest, CountsStopAtTheirEnds) {
    CCharItemOverview item{.m_ustItemID = 4, .m_ustItemCount = 65530};
    // 65530 and 10 would be 65540, which 16 bits would turn into 4; the count stops at 65535.
    item.AddItem(10);
    EXPECT_EQ(item.m_ustItemCount, 65535);
    EXPECT_TRUE(item.SetItem(9, 3));
    // Taking 5 from 3 leaves 0 and raises no error, so a caller that needs the full amount has to
    // check before.
    item.DelItem(5);
    EXPECT_EQ(item.m_ustItemCount, 0);
    EXPECT_FALSE(item.SetItem(65535, 4));
    // The refused id left the item as it was.
    EXPECT_EQ(item.m_ustItemID, 9);
}

TEST(ItemRecordsTest, LinksObeyTheServersLimit) {
    // The smaller of the limit and 108 decides, however many of the 200 links are offered; a limit
    // of 0 lets none in.
    const struct { int limit, links; } kCases[] = {{50, 50}, {108, 108}, {65535, 108}, {0, 0}};
    for (const auto& [limit, links] : kCases) {
        // A fresh list for each case, as the links of the last one would count against the limit.
        SExchangeLink sort;
        for (std::uint16_t i = 0; i < 200; ++i) sort.PushBack(i, limit);
        EXPECT_EQ(sort.nCount, links);
    }
}

TEST(ItemRecordsTest, RefiningValues) {
    SAddAttributeStep step;
    // Levels count from 1 and the array from 0, so level 40 reads the last place, 39. Levels 0 and
    // 41 have no place and give 0.
    step.aryAddAttrValue[39] = 12;
    EXPECT_EQ(step.GetJingLianAddValueByLevel(40), 12);
    EXPECT_EQ(step.GetJingLianAddValueByLevel(0), 0);
    EXPECT_EQ(step.GetJingLianAddValueByLevel(41), 0);
}

}  // namespace

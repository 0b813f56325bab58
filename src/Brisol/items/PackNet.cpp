/*
 * Applies the server's item messages to the local player: bag, worn equipment and tower bag. A
 * handler usually checks that there is a player, changes the data, and then asks UIUpdate to
 * redraw, so that windows see the new state. Changes of worn pieces also refresh the suits and, in
 * most cases, the better items kept in PackData. Sorting takes several messages: the end of
 * merging starts it, the next one swaps places, and the last compares the outcome with the
 * server's.
 */
#include "Brisol/items/PackNet.h"

#include "Brisol/items/CSortItem.h"
#include "Brisol/items/GeneralGetItemTipsBoxLogic.h"
#include "Brisol/items/PackData.h"
#include "Brisol/items/StorageNet.h"
#include "Brisol/items/WQ_GeneralItemTipsBoxLogic.h"
#include "Brisol/items/WQ_OtherItemTipsLogic.h"
#include "Brisol/messages/CharacterRecord.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/PlayerMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/messages/TowerMessages.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/player/UIUpdate.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/MoneyItems.h"
#include "Brisol/ui/GameLogicManager.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/UICommon.h"
#include "Utilites/DebugCustom.h"
#include "Utilites/net/NetworkUtility.h"
#include "platform/Format.h"

using enum eString_client_EnumType;
using enum eSound_Type;

namespace {

// May be null, so the handlers that use it ask first.
LocalPlayer* Player() {
    return GameMain::m_GameMainPlayer;
}

void OnPackData(const MsgHeader&, const Msg_S_C_Ack_Tovu_PackData& message) {
    if (!Player()) return;
    // The size comes from the character record, which has to be filled before this message;
    // OnChangePackSize keeps it current afterwards. StorageNet is told only once the bag is built.
    Player()->GetBag().CreateFromData(message.stPackItems,
                                      Player()->Record().baseinfo.TemporaryInfo.ustNowBagSize);
    StorageNet::BagArrived();
    UIUpdate::NeedUpdateUI();
    UIUpdate::NowUpdateAlert();
}

void OnGetItem(const MsgHeader&, const MsgGetItem2& message) {
    if (!Player() || message.enResult != MsgGetItem2::RESULT_SUCCESS) return;
    const SItemBaseInfo& info = message.item.itembaseinfo;
    const CItemCommon* definition = CItemDetail::GetTheItemDetail()->GetItemByID(info.ustItemID);
    // An item without a definition is dropped before the bag is touched.
    if (!definition) return;
    if (info.ustItemID != kMoneyItem) {  // a message of its own tells the sum
        CItemBag2& bag = Player()->GetBag();
        // First tries the place the server named. If another item lies there, the piece is pushed
        // again without a place.
        if (bag.PushItem(message.item, 0, message.stPacketIdx) == CItemBag2::Result::OtherItem)
            bag.PushItem(message.item);
    }
    UIUpdate::NeedUpdateUI();
    const bool isArmour = definition->Is(enumItemType::ITEMTYPE_ARMOUR);
    if (isArmour) {
        PackData::GetInstance()->UpdateBetterItemData();
        // The alert is refreshed only when something in the bag beats the worn pieces; new armour
        // that is no better leaves it alone.
        if (PackData::GetInstance()->IsHaveBetterItem()) UIUpdate::NowUpdateAlert();
    }
    MessageTipsLogic* tips = MessageTipsLogic::GetInstance();
    // Whether to show the text is up to the server's bInfo; the bag has been updated by now either
    // way.
    if (!message.bInfo || !tips) return;
    const std::string name =
        LogicCommon::GetItemColorName(info.ustItemID, isArmour ? message.item.CountAffixNum() : 0);
    tips->ShowTips(UICommon::GetString(eEnumType_GetItemInfo, name, info.ustItemCount),
                   MessageTipsLogic::ETipsListType::eType_Delay_Fight);
}

// The place counts only if the expected item lies there. Otherwise the client's order differs from
// the server's, and taking from that place would remove pieces of some other item, so the pieces
// are searched by ID.
void OnRemoveItem(const MsgHeader&, const MsgRemoveItem& message) {
    if (!Player()) return;
    CItemBag2& bag = Player()->GetBag();
    const CCharItem* item = bag.GetItemByIndex(message.ustPackIndex);
    if (item && item->itembaseinfo.ustItemID == message.ustItemID)
        bag.PopItem(message.ustPackIndex, message.ustCount);
    else
        bag.PopItemByID(message.ustItemID, message.ustCount);
    UIUpdate::NeedUpdateUI();
    // Told after the bag has changed, so that an open tip can show what is left. The casts give
    // both windows one pointer type for the list, and a window that doesn't exist stays null
    // through them.
    for (ItemTipsLogic* tips : {static_cast<ItemTipsLogic*>(WQ_GeneralItemTipsBoxLogic::GetInstance()),
                                static_cast<ItemTipsLogic*>(WQ_OtherItemTipsLogic::GetInstance())})
        if (tips) tips->ItemRemove_RefreshShow(message.ustItemID);
}

// An item that restores by itself carries a store of value and is used up bit by bit. An answer
// with a remaining value of 300 writes 300 into the piece and keeps it; one with 0 takes
// stItemCount pieces away, as it does for ordinary items.
void OnUseItem(const MsgHeader&, const MsgUseGoods& message) {
    // An answer without a body names the first place and no pieces.
    const bool used = message.stItemCount > 0 || message.nRemainValue > 0;
    if (!used || !Player() || !Player()->GetBag().IsHaveItem(message.ustItemIndex)) return;
    GameLogicManager::GetInstance()->AutoSound(eRC_SoundUseItem);
    CItemBag2& bag = Player()->GetBag();
    // A copy, changed and then written back through SetItem.
    CCharItem item = *bag.GetItemByIndex(message.ustItemIndex);
    const auto* restore =
        CItemDetail::GetTheItemDetail()->GetItemByID<CItemRestore>(item.itembaseinfo.ustItemID);
    if (restore && (restore->bHPAuto == 1 || restore->bMPAuto == 1)) {
        item.itembaseinfo.dwValue = static_cast<std::uint32_t>(message.nRemainValue);
        bag.SetItem(item, message.ustItemIndex);
    }
    if (message.nRemainValue < 1) bag.PopItem(message.ustItemIndex, message.stItemCount);
    UIUpdate::NeedUpdateUI();
}

// Replaces the content of one place, in the bag or on the body. An index beyond the worn parts is
// ignored, and so are other containers, though the redraw is still asked for.
void OnUpdatePackIndex(const MsgHeader&, const Msg_S_C_Update_PackIndex& message) {
    if (!Player()) return;
    auto& worn = Player()->Record().visual.equipitem;
    if (message.eContainerType == Msg_S_C_Update_PackIndex::ePack) {
        Player()->GetBag().SetItem(message.item, message.ustPackIndex);
    } else if (message.eContainerType == Msg_S_C_Update_PackIndex::eEquipment &&
               message.ustPackIndex < worn.size()) {
        worn[message.ustPackIndex] = message.item;
        Player()->UpdateSuits();
    }
    UIUpdate::NeedUpdateUI();
}

// The header names the character who changed equipment, and changes of anyone else end here
// without a sound. The piece itself isn't written by this handler: suits and better items are
// worked out from what the record already holds.
void OnEquipChanged(const MsgHeader& header, const MsgEquipChanged2& message) {
    if (!Player() || message.cWhere >= Player()->Record().visual.equipitem.size()) return;
    if (Player()->GetUid() != header.m_stID) return;
    GameLogicManager::GetInstance()->AutoSound(eRC_Sound_EquipSuc);
    Player()->UpdateSuits();
    PackData::GetInstance()->UpdateBetterItemData();
    UIUpdate::NeedUpdateUI();
    UIUpdate::NowUpdateAlert();
}

void OnVisualEquip(const MsgHeader&, const MsgUpdateVisualEquip& message) {
    if (!Player()) return;
    // Replaces all worn pieces at once, so the suits and the comparison with the bag must be
    // worked out again afterwards.
    Player()->Record().visual.equipitem = message.equip;
    Player()->UpdateSuits();
    PackData::GetInstance()->UpdateBetterItemData();
    UIUpdate::NeedUpdateUI();
    UIUpdate::NowUpdateAlert();
}

void OnChangePackSize(const MsgHeader&, const MsgChangeBagSize& message) {
    if (!Player()) return;
    // The size is kept twice, in the record and in the bag, and both have to change together:
    // OnPackData builds the next bag from the one in the record.
    Player()->Record().baseinfo.TemporaryInfo.ustNowBagSize = message.ustCurSize;
    Player()->GetBag().SetPackSize(message.ustCurSize);
    UIUpdate::NeedUpdateUI();
}

// Only tells the player why adding space failed; the new size is set by OnChangePackSize. Results
// without a text of their own get the general failure text, and success shows none.
void OnAddPackSize(const MsgHeader&, const Msg_S_C_Ack_Tovu_Change_PackSize& message) {
    using Answer = Msg_S_C_Ack_Tovu_Change_PackSize;
    UIUpdate::NeedUpdateUI();
    const auto reason = [&] {
        switch (message.m_emResualt) {
            case Answer::emRE_SizeTooMany:
                return eEnumType_WQ_BagSizeMaxTips;
            case Answer::emRE_ConfigIncorrect:
                return eEnumType_WQ_BagSize_Condition_Err1;
            case Answer::emRE_MoneyNotEnough:
                return eEnumType_WQ_BagSize_Condition_Err2;
            case Answer::emRE_MaterialNotEnough:
                return eEnumType_WQ_BagSize_Condition_Err3;
            case Answer::emRE_MaterialNotFound:
                return eEnumType_WQ_BagSize_Condition_Err4;
            default:
                return eEnumType_Fail;
        }
    };
    if (message.m_emResualt != Answer::emRE_Success) MessageTipsLogic::Tip(reason());
}

void OnBatchDelete(const MsgHeader&, const Msg_S_C_Ack_Batch_Del_Items& message) {
    if (!Player()) return;
    CItemBag2& bag = Player()->GetBag();
    // IDs and counts belong together by index, and entries with a 0 in either are unused. The
    // place is looked up anew for each entry, as the message names pieces by their own ID and not
    // by place.
    for (std::size_t i = 0; i < message.n64ItemOnlyIDs_Success.size(); ++i)
        if (message.n64ItemOnlyIDs_Success[i] != 0 && message.ustItemCounts_Success[i] != 0)
            bag.PopItem(bag.GetItemIndexByOnlyID(message.n64ItemOnlyIDs_Success[i]),
                        message.ustItemCounts_Success[i]);
    UIUpdate::NeedUpdateUI();
    // The number shown is the server's count of item types, not the entries handled above.
    MessageTipsLogic::Tip(
        UICommon::GetString(eEnumType_BatchDelItemsTypeCount, message.ustDelItemsTypeCount_Success));
}

// Without a box the message is dropped.
void OnShowGetItem(const MsgHeader&, const Msg_S_C_Tell_ShowGetItemTipsBox& message) {
    if (auto* box = GeneralGetItemTipsBoxLogic::GetInstance())
        box->AddGetItem(message.ustItemID, message.unItemCount);
}

// Order in the bag

void OnOverlapItemEnd(const MsgHeader&, const MsgSyncOverlapItemEnd& message) {
    using enum MsgTelOverlapItemEnd::EOverlapType;
    // Follows the end message of OverlapItem. Sorting waits for this answer, because merging
    // empties places and an order worked out before would be based on stacks that are gone.
    // Container types other than the two are ignored.
    const bool isStorage = message.enumOverlapType == E_STORAGE;
    if (!message.bCallSortItem || (!isStorage && message.enumOverlapType != E_PACK)) return;
    CSortItem::GetInstance()->SortItem(
        Player(), isStorage ? SExchangeLink::ES_STORAGE : SExchangeLink::ES_PACK, ESORTRULE::ER_PROPRIORITY);
}

void OnSortItem(const MsgHeader&, const MsgAckSortItem& message) {
    // Taken before the checks below, so the limit is kept also when the answer is about another
    // container or there is no player.
    CSortItem::s_maxLink = message.ustLimit;
    const SExchangeLink& link = message.sExLink;
    if (!Player() || link.eExType != SExchangeLink::ES_PACK) return;
    // The server's count is held within the array: -1 gives an empty list, and a number above the
    // array's size gives the whole array.
    const std::int32_t count =
        std::clamp<std::int32_t>(link.nCount, 0, static_cast<std::int32_t>(link.ustExchangeLink.size()));
    Player()->GetBag().ExchangeItem({link.ustExchangeLink.begin(), link.ustExchangeLink.begin() + count});
    UIUpdate::NeedUpdateUI();
}

// Compares only and corrects nothing: a difference in item ID, count or own ID between the sorted
// bag here and the server's goes to the log. Places that are empty here are passed over.
void OnConfirmPack(const MsgHeader&, const MsgConfirmSortedPack& message) {
    if (!Player()) return;
    for (const SConfirmInfo& info : std::span(message.sInfo)
                                        .first(static_cast<std::size_t>(std::clamp<std::int32_t>(
                                            message.nCount, 0, std::ssize(message.sInfo))))) {
        const CCharItem* item = Player()->GetBag().GetItemByIndex(info.nIndex);
        if (!item || item->IsNull() || info.nIndex >= std::ssize(message.sInfo)) continue;
        const SItemBaseInfo& here = item->itembaseinfo;
        if (std::tie(here.ustItemID, here.ustItemCount, here.nOnlyInt) !=
            std::tie(info.ustItemID, info.ustCount, info.n64OnlyID))
            DebugCustom::Log(
                FormatText("排序后背包[数据]与服务器数据不对应\n背包索引:{0}\n"
                           "客户端 ID:{1} Num:{2} OnlyID:{3}\n服务器 ID:{4} Num:{5} OnlyID:{6}",
                           info.nIndex, here.ustItemID, here.ustItemCount, here.nOnlyInt, info.ustItemID,
                           info.ustCount, info.n64OnlyID));
    }
}

// The tower

void OnTowerBag(const MsgHeader&, const Msg_S_C_Ack_Tovu_BabelPackData& message) {
    if (!Player()) return;
    auto& bag = Player()->TowerBag();
    // Cleared first, as a message with fewer items than the bag has places would otherwise leave
    // old ones at the end. The copy stops at the shorter of the two.
    std::fill(bag.begin(), bag.end(), BabelPackItem());
    std::copy_n(message.stPackItems.begin(), std::min(message.stPackItems.size(), bag.size()), bag.begin());
    UIUpdate::NeedUpdateUI();
}

void OnTowerItems(const MsgHeader&, const Msg_S_C_Ack_Tovu_AddItem_BabelPackData& message) {
    if (!Player()) return;
    // Adds to the tower bag, unlike OnTowerBag, which replaces it. Unused entries of the message
    // are skipped.
    for (const BabelPackItem& item : message.stBabel)
        if (!item.IsNull()) Player()->AddBabelBagDate(item);
    UIUpdate::NeedUpdateUI();
}

}  // namespace

// The handlers are local to this file and reached only through this list, so a new one has no
// effect until it is added. OnAnswer gets just the function; the message it is for follows from
// the handler's parameter.
void PackNet::RegisterMessages() {
    OnAnswer<&OnPackData>();
    OnAnswer<&OnGetItem>();
    OnAnswer<&OnRemoveItem>();
    OnAnswer<&OnUseItem>();
    OnAnswer<&OnUpdatePackIndex>();
    OnAnswer<&OnEquipChanged>();
    OnAnswer<&OnVisualEquip>();
    OnAnswer<&OnChangePackSize>();
    OnAnswer<&OnAddPackSize>();
    OnAnswer<&OnBatchDelete>();
    OnAnswer<&OnShowGetItem>();
    OnAnswer<&OnOverlapItemEnd>();
    OnAnswer<&OnSortItem>();
    OnAnswer<&OnConfirmPack>();
    OnAnswer<&OnTowerBag>();
    OnAnswer<&OnTowerItems>();
}

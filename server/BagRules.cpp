/*
 * Answers what the client asks of the bag: moving, sorting, discarding, selling, using and
 * enlarging. Requests name a thing by its place or by its own id, and each handler looks it up
 * again before changing anything. Locked things are neither thrown away nor sold. Opening a box
 * passes through the general use of items: Use calls the game, which knows OpenBox from the
 * registration at the end, and only a success costs the box.
 */
#include <algorithm>

#include "Brisol/messages/ControlMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/tables/BagTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"

namespace {

constexpr int kMaxLinks = 108;    // in a request to sort
constexpr int kSellingShare = 4;  // a shop pays a fourth of what a thing costs
// Move fills a stack up to this and leaves the rest where it was.
constexpr int kMaxStack = 999;
// The box's quality is added to this: quality 3 makes 5 draws.
constexpr int kMinBoxItems = 2;

void SendBag(Player& player) {
    Msg_S_C_Ack_Tovu_PackData message{.usItemCnt = static_cast<std::uint16_t>(player.bag.size())};
    // The whole bag is copied, empty places included, so a position in the message is the place in
    // the bag.
    std::copy(player.bag.begin(), player.bag.end(), message.stPackItems.begin());
    player.Send(message);
}

// Null beyond the places the player has. A place within them may still be empty, so callers also
// ask IsNull.
SCharItem* ItemAt(Player& player, int place) {
    return place < player.BagSize() ? &player.bag[static_cast<std::size_t>(place)] : nullptr;
}

// Order.

bool CanShare(const Player& player, const SCharItem& a, const SCharItem& b) {
    // Lock and use time must agree as well as the item, since a merged stack can keep only one of
    // each.
    const ItemRow* row = player.game.Items().Find(a.itembaseinfo.ustItemID);
    return row && row->stacks && a.itembaseinfo.ustItemID == b.itembaseinfo.ustItemID &&
           a.storageinfo.bIsLocked == b.storageinfo.bIsLocked &&
           a.itembaseinfo.n64UseTime == b.itembaseinfo.n64UseTime;
}

// Merges two stacks that can share a place and otherwise exchanges the places. In an exchange the
// count asked for plays no part, so a move to an empty place takes the whole stack.
void Move(Player& player, const MsgMoveGoods& request) {
    SCharItem *from = ItemAt(player, request.ustSrcIndex), *to = ItemAt(player, request.ustDstIndex);
    if (!from || !to || from == to || from->IsNull()) return;
    if (!to->IsNull() && CanShare(player, *from, *to)) {
        std::uint16_t &left = from->itembaseinfo.ustItemCount, &there = to->itembaseinfo.ustItemCount;
        // Asked to move 50 from a stack of 30 onto one of 990, it moves 9: 999 lie there and 21
        // stay. A target already above the limit gives a negative number, which the maximum below
        // turns into 0.
        const auto count = std::min<int>({request.ustCount, left, kMaxStack - there});
        there = static_cast<std::uint16_t>(there + std::max(count, 0));
        left = static_cast<std::uint16_t>(left - std::max(count, 0));
        if (left == 0) *from = {};
    } else {
        std::swap(*from, *to);
    }
    player.ShowItem(*from);
    player.ShowItem(*to);
}

// Changes nothing in the bag; the client just gets its own values back.
void EndStacking(Player& player, const MsgTelOverlapItemEnd& request) {
    player.Send(MsgSyncOverlapItemEnd{request.enumOverlapType, request.bCallSortItem});
}

/// Each place of the link gets what lies in the next one, the last what lay in the first.
void Sort(Player& player, const MsgReqSortItem& request) {
    const SExchangeLink& link = request.sExLink;
    if (link.eExType != SExchangeLink::ES_PACK || link.nCount < 2 || link.nCount > kMaxLinks) return;
    std::vector<std::uint16_t> places(link.ustExchangeLink.begin(),
                                      link.ustExchangeLink.begin() + link.nCount);
    // A closed ring names its first place again at the end. That repetition is dropped, or the
    // check for duplicates would reject the link.
    if (places.front() == places.back()) places.pop_back();
    // Checked on a sorted copy, because the order in the link decides what goes where. A place
    // named twice or outside the bag rejects the whole request before anything has moved.
    std::vector<std::uint16_t> sorted = places;
    std::sort(sorted.begin(), sorted.end());
    if (std::adjacent_find(sorted.begin(), sorted.end()) != sorted.end() || sorted.back() >= player.BagSize())
        return;
    // With A, B, C in places 4, 7, 9, the first swap gives B, A, C and the second B, C, A.
    for (std::size_t i = 0; i + 1 < places.size(); ++i)
        std::swap(player.bag[places[i]], player.bag[places[i + 1]]);

    MsgAckSortItem answer{.ustLimit = kMaxLinks};
    answer.sExLink.eExType = SExchangeLink::ES_PACK;
    for (const std::uint16_t place : places) answer.sExLink.PushBack(place, kMaxLinks);
    player.Send(answer);
    // Read after the swaps, so it tells the client what now lies in each place.
    MsgConfirmSortedPack confirmed;
    for (const std::uint16_t place : places) {
        const SItemBaseInfo& item = player.bag[place].itembaseinfo;
        confirmed.sInfo[static_cast<std::size_t>(confirmed.nCount++)] = {place, item.ustItemID,
                                                                         item.ustItemCount, item.nOnlyInt};
    }
    player.Send(confirmed);
}

// Away with it.

void ThrowAway(Player& player, const Msg_C_S_Req_Tovu_ThrowAwayItems& request) {
    // An id that isn't in the bag is passed over without a word.
    SCharItem* item = player.FindItem(request.lnItemOnlyID);
    if (item && item->storageinfo.bIsLocked) return player.Refuse("锁住的东西丢不掉。");
    if (item) player.TakeFrom(*item, request.ustItemCount);
}

/// The client takes out of its bag what the answer names.
void ThrowManyAway(Player& player, const Msg_C_S_Req_Batch_Del_Items& request) {
    // Each entry is judged by itself: one that is locked, not found or has a count of 0 is skipped
    // and the rest still go.
    Msg_S_C_Ack_Batch_Del_Items answer;
    for (std::size_t i = 0; i < request.n64ItemOnlyIDs.size(); ++i) {
        SCharItem* item = player.FindItem(request.n64ItemOnlyIDs[i]);
        if (!item || request.ustItemCounts[i] == 0) continue;
        if (item->storageinfo.bIsLocked) {
            player.Refuse("锁住的东西丢不掉。");
            continue;
        }
        const std::uint16_t count = std::min(request.ustItemCounts[i], item->itembaseinfo.ustItemCount);
        // Counts successes only, so the answer has no gaps where entries were skipped.
        const std::size_t index = answer.ustDelItemsTypeCount_Success++;
        answer.n64ItemOnlyIDs_Success[index] = request.n64ItemOnlyIDs[i];
        answer.ustItemCounts_Success[index] = count;
        player.TakeFrom(*item, count, false);
    }
    player.Send(answer);
}

void Sell(Player& player, const MsgBuyOrSellGoods& request) {
    SCharItem* item = ItemAt(player, request.ustPackIndex);
    // The item id must match what lies in the place, so a client with an outdated view of its bag
    // doesn't sell something else.
    if (request.bIsBuy || !item || item->IsNull() || item->itembaseinfo.ustItemID != request.ustItemId)
        return;
    const ItemRow* row = player.game.Items().Find(request.ustItemId);
    if (!row || !row->sold || item->storageinfo.bIsLocked) return player.Refuse("这件东西没有人收。");
    const std::uint16_t count = std::min(request.ustCount, item->itembaseinfo.ustItemCount);
    player.TakeFrom(*item, count);
    // The share is rounded down but is at least 1 apiece: at a cost of 10, three pieces bring 6;
    // at a cost of 3, each brings 1.
    player.Give(kMoneyItem, std::int64_t{count} * std::max(row->cost / kSellingShare, 1));
}

// Boxes.

bool IsBox(const ItemRow& row) {
    return row.id >= 511 && row.id <= 514;
}

/// Ores and herbs of the box's quality, and now and then something to wear.
ItemCounts DrawFromBox(Game& game, const ItemRow& box) {
    ItemCounts found;
    // Picks evenly among the fitting rows and adds one piece, so repeated draws pile up under one
    // id. If no row fits, the draw brings nothing.
    const auto draw = [&](auto fits) {
        const std::vector<const ItemRow*> rows = game.Items().FindAll(fits);
        if (!rows.empty())
            ++found[static_cast<std::uint16_t>(
                rows[static_cast<std::size_t>(game.random.Int(0, static_cast<int>(rows.size())))]->id)];
    };
    const auto isMaterial = [&box](const ItemRow& row) {
        // Materials stop at quality 5, so a better box still finds some; the armour below is
        // sought at the box's own quality.
        return (row.material == 3 || row.material == 5) && row.quality == std::min(box.quality, 5);
    };
    for (int i = 0; i < kMinBoxItems + box.quality; ++i) draw(isMaterial);
    // One chance in five, as the upper bound is excluded.
    if (game.random.Int(0, 5) == 0)
        draw([&box](const ItemRow& row) { return row.kind == "armour" && row.quality == box.quality; });
    return found;
}

// False for anything that isn't a box, and also when the gift can't be given; in both cases Use
// takes nothing away.
bool OpenBox(Player& player, const ItemRow& row) {
    return IsBox(row) && player.GiveGift(DrawFromBox(player.game, row));
}

void Use(Player& player, const MsgUseGoods& request) {
    SCharItem* item = ItemAt(player, request.ustItemIndex);
    const ItemRow* row =
        item && !item->IsNull() ? player.game.Items().Find(item->itembaseinfo.ustItemID) : nullptr;
    if (!row) return;
    // The effect comes first and the piece is taken after it, so a failed use costs nothing. A box
    // therefore still fills its place while its contents are handed out.
    if (player.game.Use(player, *row))
        player.TakeFrom(*item, 1);
    else
        player.Refuse(IsBox(*row) ? "背包满了，先腾出地方来。" : "现在用不了。");
}

// More places.

void Enlarge(Player& player, const Msg_C_S_Req_Tovu_Change_PackSize& request) {
    using Answer = Msg_S_C_Ack_Tovu_Change_PackSize;
    // A reference into the record, so the answer sent after the increase carries the new size.
    std::uint16_t& size = player.record.baseinfo.TemporaryInfo.ustNowBagSize;
    const auto answer = [&](Answer::emResult result) { player.Send(Answer{result, size}); };
    // Prices are listed by the size to be reached: going from 30 to 31 reads row 31. No row means
    // the bag can't grow further.
    const CAddBagSizePair* price = player.game.Table<CAddBagSizeTable>().Find(size + 1);
    if (request.ustAddPackSize != 1) return answer(Answer::emRE_Fail);
    if (!price) return answer(Answer::emRE_SizeTooMany);
    // Silver is checked on its own first, so that a failure of the joint payment below can be
    // reported as missing material.
    if (player.Count(kSilverItem) < price->m_nNeedSilver) return answer(Answer::emRE_MoneyNotEnough);
    if (!player.Take({{kSilverItem, price->m_nNeedSilver},
                      {static_cast<std::uint16_t>(price->m_nNeedItemID), price->m_nNeedItemCount}}))
        return answer(Answer::emRE_MaterialNotEnough);
    ++size;
    player.Send(MsgChangeBagSize{size});
    answer(Answer::emRE_Success);
}

/// Things in the bag can be smelted, used and destroyed in batches from where they are looked at.
void OpenShortCuts(Player& player) {
    player.Send(Msg_S_C_Control_ModelEX{.m_strText = {"pack_fast_op|1"}});
}

const Rules kBag("Bag", [](Game& game) {
    game.OnEnter(SendBag, Game::Entry::Bag);
    game.OnEnter(OpenShortCuts);
    game.OnRequest(Move);
    game.OnRequest(EndStacking);
    game.OnRequest(Sort);
    game.OnRequest(ThrowAway);
    game.OnRequest(ThrowManyAway);
    game.OnRequest(Sell);
    game.OnRequest(Use);
    game.OnUse(OpenBox);
    game.OnRequest(Enlarge);
});

}  // namespace

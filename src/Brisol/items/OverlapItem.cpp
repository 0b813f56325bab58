#include "Brisol/items/OverlapItem.h"

#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CItemBag2.h"

std::vector<SMovePosInfo> OverlapItem::OverlapItemMovePosInfo(std::span<const CCharItem> items) {
    constexpr std::int32_t kFull = CItemBag2::kFullStack - 1;
    struct Stack {
        std::int32_t place, count;
    };
    std::vector<std::vector<Stack>> groups;  // of items that may lie together
    for (std::int32_t place = 0; place < std::ssize(items); ++place) {
        const CCharItem& item = items[static_cast<std::size_t>(place)];
        const std::int32_t count = item.itembaseinfo.ustItemCount;
        if (!CItemBag2::CanOverlap(item, item) || count >= kFull) continue;
        auto group = std::find_if(groups.begin(), groups.end(), [&](const std::vector<Stack>& other) {
            return CItemBag2::CanOverlap(items[static_cast<std::size_t>(other[0].place)], item);
        });
        if (group == groups.end()) group = groups.emplace(groups.end());
        group->push_back({place, count});
    }

    std::vector<SMovePosInfo> moves;
    for (std::vector<Stack>& group : groups) {
        auto target = group.begin(), source = group.end() - 1;
        while (target < source) {
            const std::int32_t count = std::min(kFull - target->count, source->count);
            moves.push_back({source->place, target->place, count});
            target->count += count;
            source->count -= count;
            if (target->count == kFull) ++target;
            if (source->count == 0) --source;
        }
    }
    return moves;
}

void OverlapItem::OverlapItemInfo(std::span<const CCharItem> items, MsgTelOverlapItemEnd::EOverlapType type) {
    for (const SMovePosInfo& move : OverlapItemMovePosInfo(items)) {
        const auto from = static_cast<std::uint16_t>(move.nSrcIndex);
        const auto to = static_cast<std::uint16_t>(move.nDstIndex);
        const auto count = static_cast<std::uint16_t>(move.nCount);
        if (type == MsgTelOverlapItemEnd::E_STORAGE)
            Send(MsgMoveStorageItem{.enMoveType = MsgMoveStorageItem::Type_StorageToStorage,
                                    .nNpcID = -1,
                                    .ustSrcIndex = from,
                                    .ustDstIndex = to,
                                    .ustCount = count});
        else
            Send(MsgMoveGoods{.ustSrcIndex = from, .ustDstIndex = to, .ustCount = count});
    }
    Send(MsgTelOverlapItemEnd{.enumOverlapType = type, .bCallSortItem = true});
}

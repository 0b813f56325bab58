/*
 * Plans how partly filled stacks are merged and asks the server to do it. OverlapItemInfo picks
 * the container, FilterIndex names the places to leave alone, and OverlapItemList has a
 * COverlapItemConcrete group the rest into teams and turn each team into moves. The moves are then
 * sent one by one, followed by an end message. Nothing in the local bag or warehouse is changed
 * here.
 */
#include "Brisol/items/OverlapItem.h"

#include "Brisol/items/FilterStrategies.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MsgMgr.h"
#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/CStorage.h"
#include "Brisol/player/LocalPlayer.h"
#include "Utilites/DebugCustom.h"

namespace {
// The count at which a stack is taken as full here: one piece below kFullStack.
constexpr std::int32_t kFull = CItemBag2::kFullStack - 1;
}

bool COverlapItemConcrete::SSimItem::CanOverlap(const SSimItem& other) const {
    return ustItemID == other.ustItemID && bIsCanTrade == other.bIsCanTrade &&
           bIsCanSellShop == other.bIsCanSellShop && bIsSoulBounded == other.bIsSoulBounded &&
           bIsLocked == other.bIsLocked;
}

// Teams are built in the order of places, so the lowest places of a team come first and are the
// ones PlanTeam keeps. useTimes runs parallel to m_mmapOverlapTeams and has to grow together with
// it.
std::vector<SMovePosInfo> COverlapItemConcrete::OverlapItemMovePosInfo(
    std::span<const CCharItem> places, const std::vector<std::int32_t>& filter) {
    m_vecResultMoveInfo.clear();
    m_mmapOverlapTeams.clear();
    std::vector<std::int64_t> useTimes;  // of each team: what runs out at another time stays apart
    for (std::int32_t place = 0; place < std::ssize(places); ++place) {
        const CCharItem& item = places[static_cast<std::size_t>(place)];
        const SItemBaseInfo& info = item.itembaseinfo;
        // CanOverlap gets the same item twice, which makes it a test of that item alone. Past this
        // check a count lies between 1 and kFull - 1, and PlanTeam relies on that: the stacks it
        // needs can't outnumber those of the team.
        if (std::ranges::find(filter, place) != filter.end() || !CItemBag2::CanOverlap(item, item) ||
            info.ustItemCount == 0 || info.ustItemCount >= kFull)
            continue;
        const SSimItem stack{.nOriginalIndex = place,
                             .ustItemID = info.ustItemID,
                             .ustCount = info.ustItemCount,
                             .bIsCanTrade = static_cast<std::int8_t>(info.bIsCanTrade),
                             .bIsCanSellShop = static_cast<std::int8_t>(info.bIsCanSellShop),
                             .bIsSoulBounded = item.equipdata.bIsSoulBounded != 0,
                             .bIsLocked = item.storageinfo.bIsLocked != 0};
        std::size_t team = 0;
        while (team < m_mmapOverlapTeams.size() &&
               !(m_mmapOverlapTeams[team][0].CanOverlap(stack) && useTimes[team] == info.n64UseTime))
            ++team;
        if (team == m_mmapOverlapTeams.size()) {
            m_mmapOverlapTeams.emplace_back();
            useTimes.push_back(info.n64UseTime);
        }
        m_mmapOverlapTeams[team].push_back(stack);
    }
    for (std::vector<SSimItem>& team : m_mmapOverlapTeams) PlanTeam(team);
    return m_vecResultMoveInfo;
}

// Keeps the first stacks of the team, as few as can hold the total, and empties the others into
// them. Were kFull 10, the counts 4, 9 and 8 would make 21: kept is 3 and rest is 1, so the third
// stack gives away 7, of which 6 go to the first and 1 to the second.
void COverlapItemConcrete::PlanTeam(std::vector<SSimItem>& team) {
    if (team.size() < 2) return DebugCustom::Log("1.只一组物品，不需要叠加处理！");
    std::int32_t total = 0;
    for (const SSimItem& stack : team) total += stack.ustCount;
    if (total == 0) return DebugCustom::Log("2.可堆叠物品总数为零！");
    if (total / kFull >= std::ssize(team))
        return DebugCustom::Log("3.堆叠后，堆满物品的组数大于等于现有组数！");
    // Rounded up; rest is what the last kept stack ends with, from 1 to kFull.
    const std::int32_t kept = (total + kFull - 1) / kFull, rest = total - (kept - 1) * kFull;
    SSimItem& last = team[static_cast<std::size_t>(kept - 1)];
    if (SSimItem surplus = last; last.ustCount > rest) {
        surplus.ustCount = static_cast<std::uint16_t>(last.ustCount - rest);
        last.ustCount = static_cast<std::uint16_t>(rest);
        // The surplus keeps the place of its stack and becomes one more source. Pushing it may
        // move the vector's memory, so last must not be used after this, and the iterators are
        // taken only below.
        team.push_back(surplus);
    }
    auto target = team.begin();
    for (auto source = team.begin() + kept; source != team.end(); ++source)
        while (source->ustCount > 0) {
            // The target can't run past the kept stacks, since together they have room for exactly
            // what the sources hold.
            if (target->ustCount == kFull) ++target;
            const std::int32_t count = std::min<std::int32_t>(kFull - target->ustCount, source->ustCount);
            m_vecResultMoveInfo.push_back({source->nOriginalIndex, target->nOriginalIndex, count});
            target->ustCount = static_cast<std::uint16_t>(target->ustCount + count);
            source->ustCount = static_cast<std::uint16_t>(source->ustCount - count);
        }
}

OverlapItem* OverlapItem::GetInstance() {
    static OverlapItem* s_instance = new OverlapItem;
    return s_instance;
}

std::vector<std::int32_t> OverlapItem::FilterIndex(std::span<const CCharItem> places, EOVERLAPTYPE type) {
    std::unique_ptr<IFilterStrategy_Overlap> filter;
    if (type == EOVERLAPTYPE::EO_PACK) filter = std::make_unique<CFilterStrategyPack_Overlap>();
    if (type == EOVERLAPTYPE::EO_STORAGE) filter = std::make_unique<CFilterStrategyStorage_Overlap>();
    return CContextFilterStrategy_Overlap(std::move(filter)).FilterInterface(places);
}

// Reads the container that OverlapItemInfo has put into m_pItemBag; before that the span is empty
// and gives no moves.
std::vector<SMovePosInfo> OverlapItem::OverlapItemList(const std::vector<std::int32_t>& filter) const {
    return COverlapItemConcrete().OverlapItemMovePosInfo(m_pItemBag, filter);
}

bool OverlapItem::OverlapItemInfo(const LocalPlayer* player, EOVERLAPTYPE type) {
    if (!player) return false;
    const bool isStorage = type == EOVERLAPTYPE::EO_STORAGE;
    m_eOverlapType = type;
    // Reset first, so that a type that is neither bag nor warehouse ends in the check for an empty
    // container instead of using the one of an earlier call. The span doesn't own the items; they
    // stay with the player.
    m_pItemBag = {};
    if (type == EOVERLAPTYPE::EO_PACK) m_pItemBag = player->GetBag().GetPackItems();
    if (isStorage) m_pItemBag = player->GetStorage().Page().GetGrids();
    if (m_pItemBag.empty()) {
        DebugCustom::LogError("OverlapItem Verify is false！");
        return false;
    }
    for (const SMovePosInfo& move : OverlapItemList(FilterIndex(m_pItemBag, type))) {
        const auto from = static_cast<std::uint16_t>(move.nSrcIndex);
        const auto to = static_cast<std::uint16_t>(move.nDstIndex);
        const auto count = static_cast<std::uint16_t>(move.nCount);
        if (isStorage)
            Send(MsgMoveStorageItem{.enMoveType = MsgMoveStorageItem::Type_StorageToStorage,
                                    .nNpcID = -1,
                                    .ustSrcIndex = from,
                                    .ustDstIndex = to,
                                    .ustCount = count});
        else
            Send(MsgMoveGoods{.ustSrcIndex = from, .ustDstIndex = to, .ustCount = count});
    }
    // Sent after the moves, and also when there were none. OnOverlapItemEnd in PackNet.cpp starts
    // the sort when the server's answer carries bCallSortItem.
    Send(MsgTelOverlapItemEnd{
        .enumOverlapType = isStorage ? MsgTelOverlapItemEnd::E_STORAGE : MsgTelOverlapItemEnd::E_PACK,
        .bCallSortItem = true});
    return true;
}

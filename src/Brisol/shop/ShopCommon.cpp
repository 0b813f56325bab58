/*
 * Answers the shop's common questions: whether goods fit into the bag, how a time span reads, and
 * how a reward or a caption is shown. For the bag, CountsOf first adds up rewards by item,
 * PlacesFor turns each sum into free places, and FitsIntoBag compares the total with what the
 * player has left. BagHasRoom does the same and also tells the player when it fails.
 */
#include "Brisol/shop/ShopCommon.h"

#include "Brisol/player/CItemBag2.h"
#include "Brisol/player/CItemDetail.h"
#include "Brisol/player/LocalPlayer.h"
#include "Brisol/player/LogicCommon.h"
#include "Brisol/state/GameMain.h"
#include "Brisol/tables/SharedRecords.h"
#include "Brisol/ui/MessageTipsLogic.h"
#include "Brisol/ui/ShowWidget.h"
#include "Brisol/ui/UICommon.h"
#include "platform/ui/Label.h"

namespace {

/// Money, points and the like are sums that the player has: they never lie in the bag.
bool IsSum(std::int32_t itemId) {
    // Both ends of the range count: 107 and 120 are sums, 106 and 121 are not. Ids of zero and
    // below fall under the first test.
    constexpr std::int32_t kLastValue = 6, kLotteryTicket = 20, kFirstCurrency = 107, kLastCurrency = 120;
    return itemId <= kLastValue || itemId == kLotteryTicket ||
           (itemId >= kFirstCurrency && itemId <= kLastCurrency);
}

/// How many free places so many pieces take.
std::int64_t PlacesFor(const CItemBag2& bag, std::uint16_t itemId, std::int64_t count) {
    const CItemCommon* item = CItemDetail::GetTheItemDetail()->GetItemByID(itemId);
    if (IsSum(itemId) || !item || count < 1) return 0;
    if (item->IsExclusive()) return count;
    // A stack takes the pieces only if all of them fit, and it stays below kFullStack. If that
    // were 100, a stack of 60 would take 39 more but not 40.
    const auto joins = [itemId, count](const CCharItem& there) {
        return !there.IsNull() && there.itembaseinfo.ustItemID == itemId && !there.storageinfo.bIsLocked &&
               there.itembaseinfo.ustItemCount + count < CItemBag2::kFullStack;
    };
    // A new stack holds kFullStack - 1 pieces, and the division rounds up. With 100 again, 99
    // pieces need 98 / 99 + 1 = 1 place and 100 need 99 / 99 + 1 = 2.
    return std::ranges::any_of(bag.GetPackItems(), joins) ? 0 : (count - 1) / (CItemBag2::kFullStack - 1) + 1;
}

// Without a player there is no room, even for zero places. With one, goods that are only sums need
// zero places and so fit into a full bag.
bool HasPlaces(std::int64_t places) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    return player && places <= player->GetNullItemCount();
}
bool OrTip(bool hasRoom) {
    if (!hasRoom) MessageTipsLogic::Tip(eString_client_EnumType::eEnumType_AckFetchItem4);
    return hasRoom;
}

}  // namespace

// Adding up first matters, because two rewards of the same item may overfill a stack that each
// alone would fit. Ids have to lie within 16 bits.
ItemCounts CountsOf(const std::vector<SReward>& rewards) {
    ItemCounts counts;
    for (const SReward& reward : rewards)
        counts[static_cast<std::uint16_t>(reward.nItemID)] += reward.nItemCnt;
    return counts;
}

bool FitsIntoBag(const ItemCounts& items) {
    const LocalPlayer* player = GameMain::m_GameMainPlayer;
    std::int64_t places = 0;
    for (const auto& [item, count] : items) places += player ? PlacesFor(player->GetBag(), item, count) : 0;
    return HasPlaces(places);
}
bool BagHasRoom(const ItemCounts& items) {
    return OrTip(FitsIntoBag(items));
}
bool BagHasRoom() {
    return OrTip(HasPlaces(1));
}

std::int64_t AllSilver() {
    return GameMain::m_GameMainPlayer ? GameMain::m_GameMainPlayer->GetAllSliver() : 0;
}

std::string TimeSpanText(std::int64_t seconds) {
    // Letters stand for numbers, doubled ones for two digits. A backslash or quotes keep other text as it is.
    const std::string pattern = UICommon::GetString(eString_client_EnumType::eEnumType_WQ_JiJin_DateFormat);
    // Only days are not wrapped. 93784 seconds give 1 day, 26 % 24 = 2 hours, 1563 % 60 = 3
    // minutes and 4 seconds.
    const std::pair<char, std::int64_t> units[] = {
        {'d', seconds / 86400}, {'h', seconds / 3600 % 24}, {'m', seconds / 60 % 60}, {'s', seconds % 60}};
    std::string text;
    std::optional<std::size_t> noDays;  // where "00 days" begins, which nobody reads
    for (std::size_t i = 0; i < pattern.size(); ++i) {
        const char c = pattern[i];
        if (c == '\\' && i + 1 < pattern.size()) {
            text += pattern[++i];
            continue;
        }
        // Copies up to the same kind of quote, or to the end if none follows. The other kind and
        // backslashes are plain text inside.
        if (c == '\'' || c == '"') {
            while (++i < pattern.size() && pattern[i] != c) text += pattern[i];
            continue;
        }
        const auto unit = std::ranges::find(units, c, &std::pair<char, std::int64_t>::first);
        if (unit == std::end(units)) {
            text += c;
            continue;
        }
        // The place is noted before the number is written, so that the hours can cut off the zero
        // days with the text after them. For 3661 seconds "dd:hh:mm:ss" gives "01:01:01". Without
        // an hour letter after them the zero days stay.
        if (c == 'd' && unit->second < 1) noDays = text.size();
        if (c == 'h' && noDays) text.resize(*std::exchange(noDays, {}));
        std::size_t width = 1;
        for (; i + 1 < pattern.size() && pattern[i + 1] == c; ++i) ++width;
        const std::string number = std::to_string(unit->second);
        // The width is a minimum: 7 under "hh" becomes "07", while 123 days under "dd" stay whole.
        // The comparison keeps the unsigned subtraction from wrapping round.
        text.append(width > number.size() ? width - number.size() : 0, '0').append(number);
    }
    return text;
}

void SetCaption(Component* button, const std::string& text) {
    if (const SceneObject* title = button ? button->Owner()->Child("Label_Title") : nullptr)
        SetText(title->Get<Label>(), text);
}

// An id that the item table doesn't know hides the cell. A count of zero or less still shows the
// icon, but without a number.
void ShowReward(Component* cell, std::int32_t itemId, std::int64_t count, bool withName) {
    const bool exists = CItemDetail::GetTheItemDetail()->GetItemByID(itemId) != nullptr;
    ShowWidget(cell, exists);
    if (cell && exists)
        UICommon::SetItemBaseIcon(cell->Owner(), itemId,
                                  {.nCount = count,
                                   .eCount = count > 0 ? IconLook::Count::Number : IconLook::Count::None,
                                   .bShowItemName = withName});
}

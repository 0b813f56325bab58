/*
 * Changes one character's state and queues messages that tell the client. The constructor binds
 * references to values kept in m_kept, so writing through them changes what is kept. Some item ids
 * are amounts stored in record fields, others are pieces in the bag, and Count, Give and Take hide
 * the difference. Give plans with FindPlaces before it writes, and Take checks the whole price
 * before it takes, so a refusal leaves everything as it was. What was given and taken is also
 * added up in m_heard, and Send drops messages while the player is offline.
 */
#include "server/Player.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "Brisol/messages/HeroMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/QuestMessages.h"
#include "Brisol/messages/ShopMessages.h"
#include "Brisol/tables/MoneyItems.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/ServerMessages.h"

namespace {

// The bag always has kPlaces entries, and BagSize() tells how many may be filled. BagSize() must
// not exceed kPlaces, because loops index the bag up to it without another check.
constexpr int kPlaces = 540, kMaxStack = 999;

/// What an item id below 7 or so stands for.
struct Amount {
    int itemId;
    int attribute;  // by which the client is told; 0 where a message of its own tells
    std::int64_t (*get)(SCharInfoClient2& record);
    void (*set)(SCharInfoClient2& record, std::int64_t value);
};
// The field is passed as a lambda that captures nothing, and only its type is used: Field() makes
// a new one on the spot. That leaves the two lambdas below without captures, so they convert to
// the plain function pointers of Amount.
template <typename Field>
constexpr Amount AmountOf(int itemId, int attribute, Field) {
    return {itemId, attribute,
            [](SCharInfoClient2& record) { return static_cast<std::int64_t>(Field()(record)); },
            [](SCharInfoClient2& record, std::int64_t value) {
                auto& field = Field()(record);
                using Number = std::remove_reference_t<decltype(field)>;
                // The limit is what the field can hold, but at most 2^62, so that the largest
                // value of an unsigned 64-bit field still fits the signed arithmetic. In a 16-bit
                // unsigned field 70000 is stored as 65535, and a negative value as 0.
                const auto most = static_cast<std::int64_t>(
                    std::min<std::uint64_t>(std::numeric_limits<Number>::max(), std::int64_t{1} << 62));
                field = static_cast<Number>(std::clamp<std::int64_t>(value, 0, most));
            }};
}

using Record = SCharInfoClient2;

std::int64_t SilverOf(Record& record) {
    const SCharLiveInfo& live = record.baseinfo.liveinfo;
    // Widened before adding, so that two large 32-bit halves can't wrap.
    return std::int64_t{live.dwSilver} + live.dwBindSilver;
}
/// What is bound is spent first, and what comes is free.
void SetSilver(Record& record, std::int64_t value) {
    SCharLiveInfo& live = record.baseinfo.liveinfo;
    // With 100 free and 30 bound, setting 110 spends 20 of the bound and leaves 100 and 10.
    // Setting 90 spends all 30 and leaves 90 and 0. Setting 150 spends nothing and leaves 120 and
    // 30.
    const std::int64_t spent = std::clamp<std::int64_t>(SilverOf(record) - value, 0, live.dwBindSilver);
    live.dwBindSilver -= static_cast<std::uint32_t>(spent);
    live.dwSilver = static_cast<std::uint32_t>(
        std::clamp<std::int64_t>(value - live.dwBindSilver, 0, std::numeric_limits<std::uint32_t>::max()));
}

// A row with attribute 0 needs its own branch in ChangeAmount, while others are told by the
// attribute number. Experience has no row, as it goes to the main hero; IsAmount names it
// separately, so that FindPlaces doesn't look for room for it.
const Amount kAmounts[] = {
    AmountOf(
        1, 128, [](Record& r) -> auto& { return r.baseinfo.liveinfo.dwMoney; }),
    {kSilverItem, 0, SilverOf, SetSilver},
    AmountOf(
        4, 127, [](Record& r) -> auto& { return r.baseinfo.liveinfo.dwAutomaticPotential; }),
    AmountOf(
        5, 104, [](Record& r) -> auto& { return r.baseinfo.TemporaryInfo.sEnergy.stValue; }),
    AmountOf(
        kJusticeItem, 0, [](Record& r) -> auto& { return r.baseinfo.liveinfo.ustTransfer; }),
    AmountOf(
        20, 129, [](Record& r) -> auto& { return r.otherdataclient_9.m_sLotteryLog.nLotteryTicket; }),
    AmountOf(
        107, 130, [](Record& r) -> auto& { return r.otherdataclient_9.m_sWuShiShopLog.nWuShiPoint; }),
    AmountOf(
        108, 131, [](Record& r) -> auto& { return r.otherdataclient_9.m_sShengWangShopLog.nShengWangPoint; }),
    AmountOf(
        109, 132, [](Record& r) -> auto& { return r.otherdataclient_9.nPetLevelupItemNum; }),
    AmountOf(
        110, 133, [](Record& r) -> auto& { return r.otherdataclient_9.nPetGradelvItemNum; }),
    AmountOf(
        111, 134, [](Record& r) -> auto& { return r.otherdataclient_9.stCurrency.sTeamBattle[0]; }),
    AmountOf(
        112, 135, [](Record& r) -> auto& { return r.otherdataclient_9.stCurrency.sTeamBattle[1]; }),
    AmountOf(
        113, 136, [](Record& r) -> auto& { return r.otherdataclient_9.stCurrency.sTeamBattle[2]; }),
};
const Amount* FindAmount(int itemId) {
    const auto found = std::find_if(std::begin(kAmounts), std::end(kAmounts),
                                    [itemId](const Amount& amount) { return amount.itemId == itemId; });
    return found == std::end(kAmounts) ? nullptr : found;
}
bool IsAmount(int itemId) {
    return itemId == kExpItem || FindAmount(itemId);
}

}  // namespace

Player::Player(Game& inGame, std::uint32_t characterId, KeptValues::Saved kept)
    : m_kept(std::move(kept)),
      game(inGame),
      id(characterId),
      record(Kept<SCharInfoClient2>("record")),
      bag(Kept<KeptList<SCharItem>>("bag")),
      variables(Kept<KeptMap<std::int16_t, std::int8_t>>("variables")),
      heroes(Kept<KeptList<TOVUHeroInfo>>("heroes")),
      squad(Kept<std::array<std::int64_t, 5>>("squad")),
      m_pills(Kept<KeptMap<std::int64_t, TOVUHeroItemUseInfo>>("pills")),
      m_today(Kept<Today>("today")) {
    // A new character's list gets its empty places here. From then on an index in the list is the
    // place number used in messages, so entries are emptied and never erased.
    bag.resize(kPlaces);
}

void Player::Begin(const ServerCharacter& character) {
    // The record is filled by way of its wire form: the character is written into a buffer of
    // exactly the record's wire size, then read back as fields.
    Bytes bytes(wire_size<SCharInfoClient2>);
    PutWholeRecord(bytes, 0, character);
    ReadBody(bytes, record);
}

void Player::Tell(std::string_view text) {
    // This doesn't pass through Send, so a tip leaves m_heard.refusal alone; Refuse sets that
    // itself.
    if (m_online) m_outbox.push_back(ServerText(text, false));
}

std::int64_t Player::Count(int itemId) const {
    if (const Amount* amount = FindAmount(itemId)) return amount->get(record);
    std::int64_t count = 0;
    // Looks through the whole bag, also beyond BagSize(), and counts locked pieces too. Take walks
    // the bag in the same way, so what is counted here can be taken there.
    for (const SCharItem& item : bag)
        if (!item.IsNull() && item.itembaseinfo.ustItemID == itemId) count += item.itembaseinfo.ustItemCount;
    return count;
}

// The id must be one that IsAmount accepts, since the row found is used without a check for null.
void Player::ChangeAmount(int itemId, std::int64_t change) {
    if (itemId == kExpItem) return GainExperience(*this, MainHero(), change);
    const Amount& amount = *FindAmount(itemId);
    amount.set(record, amount.get(record) + change);
    // Read again because the setter may have clamped the sum; the client has to hear what is
    // stored.
    const std::int64_t now = amount.get(record);
    if (itemId == kSilverItem) {
        const SCharLiveInfo& live = record.baseinfo.liveinfo;
        Send(MsgRMBGoldChange{live.dwSilver, live.dwBindSilver, live.dwRMBGold,
                              static_cast<std::uint16_t>(live.bIsVIP)});
    } else if (itemId == kJusticeItem) {
        Send(Msg_S_C_Ack_Tovu_Justice{static_cast<std::int32_t>(change), static_cast<std::int32_t>(now)});
    } else {
        SCharAttrChange told{.ustWhichAttr = static_cast<std::uint16_t>(amount.attribute)};
        // The number goes out in two forms. A float is exact for all whole numbers only up to
        // 16777216, so the second carries large amounts in full.
        told.data = {static_cast<float>(now), now};
        Send(MsgCharAttrChanged{.iChangeCount = 1, .changes = {told}}, Ids());
    }
}

int Player::FreePlaces() const {
    return static_cast<int>(std::count_if(bag.begin(), bag.begin() + BagSize(),
                                          [](const SCharItem& item) { return item.IsNull(); }));
}

SCharItem* Player::FindItem(std::int64_t onlyId) {
    const auto found = std::find_if(bag.begin(), bag.end(), [onlyId](const SCharItem& item) {
        // Empty places are skipped first, so whatever id one of them holds can't match. The result
        // points into the bag itself, which is what PlaceOf needs to work out the place.
        return !item.IsNull() && item.itembaseinfo.nOnlyInt == onlyId;
    });
    return found == bag.end() ? nullptr : &*found;
}

// Only plans and leaves the bag untouched. Stacks already begun are topped up first, then empty
// places are used. For 1200 of a stacking item with 900 lying in one place, the shares are 99
// there, then 999 and 102 in two empty ones. After false, `shares` may hold part of a plan and
// must not be used.
bool Player::FindPlaces(const ItemCounts& items, std::vector<Share>& shares) const {
    // Shared by all items of the request, so that two of them can't be planned into the same empty
    // place.
    std::vector<bool> taken(kPlaces);
    for (const auto& [itemId, wanted] : items) {
        if (IsAmount(itemId)) continue;
        const ItemRow* row = game.Items().Find(itemId);
        if (!row) return false;
        std::int64_t left = wanted;
        const auto share = [&, itemId = itemId](int place, int room) {
            const int count = static_cast<int>(std::min<std::int64_t>(left, room));
            // A full stack offers no room, and the first loop below goes on after the need is met;
            // both end here without a share.
            if (count <= 0) return;
            shares.push_back({place, itemId, count});
            taken[static_cast<std::size_t>(place)] = true;
            left -= count;
        };
        for (int place = 0; row->stacks && place < BagSize(); ++place) {
            const SCharItem& item = bag[static_cast<std::size_t>(place)];
            if (!item.IsNull() && item.itembaseinfo.ustItemID == itemId && !item.storageinfo.bIsLocked)
                share(place, kMaxStack - item.itembaseinfo.ustItemCount);
        }
        // Goods that don't stack take one empty place apiece, so three of them need three.
        for (int place = 0; left > 0 && place < BagSize(); ++place)
            if (!taken[static_cast<std::size_t>(place)] && bag[static_cast<std::size_t>(place)].IsNull())
                share(place, row->stacks ? kMaxStack : 1);
        if (left > 0) return false;
    }
    return true;
}

// Expects a place chosen beforehand: an empty one, or a stack of the same item with room for the
// count. A stack keeps its own unique id and grows by the count alone.
void Player::Put(int place, const SCharItem& item, bool tell) {
    SCharItem& there = bag[static_cast<std::size_t>(place)];
    if (there.IsNull())
        there = item;
    else
        there.itembaseinfo.ustItemCount =
            static_cast<std::uint16_t>(there.itembaseinfo.ustItemCount + item.itembaseinfo.ustItemCount);
    // The message carries the count that came, not the total now lying there.
    Send(MsgGetItem2{.item = item, .stPacketIdx = place, .bInfo = tell});
}

bool Player::HasRoomFor(const ItemCounts& items) const {
    std::vector<Share> shares;
    return FindPlaces(items, shares);
}

bool Player::Give(const ItemCounts& items, bool tell) {
    std::vector<Share> shares;
    // Nothing has been written yet, so a lack of room can still refuse the whole request.
    if (!FindPlaces(items, shares)) return false;
    // The client tells of each piece as it comes: what lies in several places is told here, once.
    std::map<int, int> places;
    for (const Share& share : shares) ++places[share.itemId];
    for (const auto& [itemId, count] : places)
        if (tell && count > 1)
            Tell("获得" + game.Items().Find(itemId)->name + " x" +
                 std::to_string(items.at(static_cast<std::uint16_t>(itemId))));
    for (const auto& [place, itemId, count] : shares) {
        SCharItem item;
        item.itembaseinfo.ustItemID = static_cast<std::uint16_t>(itemId);
        item.itembaseinfo.ustItemCount = static_cast<std::uint16_t>(count);
        item.itembaseinfo.nOnlyInt = game.NewId();
        // An item spread over several places was told above with its total, so its pieces arrive
        // quietly. The 1200 from FindPlaces would give one line and three silent pieces.
        Put(place, item, tell && places[itemId] == 1);
    }
    // Amounts have no shares and are booked here; bag items are already in place and are only
    // added to m_heard.
    for (const auto& [itemId, count] : items) {
        if (IsAmount(itemId)) ChangeAmount(itemId, count);
        m_heard.given[itemId] += count;
    }
    return true;
}
bool Player::GiveGift(const ItemCounts& items) {
    if (!Give(items, false)) return false;
    for (const auto& [itemId, count] : items) ShowGain(itemId, count);
    return true;
}
void Player::ShowGain(int itemId, std::int64_t count) {
    if (itemId == kSilverItem || itemId == kJusticeItem) return;  // the client tells these by itself
    Send(Msg_S_C_Tell_ShowGetItemTipsBox{static_cast<std::uint16_t>(itemId),
                                         static_cast<std::uint32_t>(count)});
}
bool Player::Give(int itemId, std::int64_t count, bool tell) {
    return Give(ItemCounts{{static_cast<std::uint16_t>(itemId), count}}, tell);
}
bool Player::Give(SCharItem item, bool tell) {
    // Goods that stack go in by id and count alone, so other properties of the piece, its unique
    // id included, are not carried over.
    if (const ItemRow* row = game.Items().Find(item.itembaseinfo.ustItemID); row && row->stacks)
        return Give(row->id, item.itembaseinfo.ustItemCount, tell);
    const auto free = std::find_if(bag.begin(), bag.begin() + BagSize(),
                                   [](const SCharItem& place) { return place.IsNull(); });
    if (free == bag.begin() + BagSize()) return false;
    // An id of 0 means the piece has none yet.
    if (item.itembaseinfo.nOnlyInt == 0) item.itembaseinfo.nOnlyInt = game.NewId();
    Put(static_cast<int>(free - bag.begin()), item, tell);
    m_heard.given[item.itembaseinfo.ustItemID] += item.itembaseinfo.ustItemCount;
    return true;
}

void Player::TakeFrom(SCharItem& item, int count, bool tell) {
    m_heard.paid |= count > 0;
    // Has to come before Remove, which resets the piece, id included, when its last unit goes.
    m_heard.taken[item.itembaseinfo.ustItemID] += count;
    Remove(item, count, tell);
}
void Player::MoveOut(SCharItem& item) {
    // Calls Remove directly, so m_heard shows neither a payment nor a loss. The place is empty
    // afterwards, so the caller has to copy the piece beforehand.
    Remove(item, item.itembaseinfo.ustItemCount, true);
}

void Player::Remove(SCharItem& item, int count, bool tell) {
    SItemBaseInfo& base = item.itembaseinfo;
    const auto taken = static_cast<std::uint16_t>(std::clamp<int>(count, 0, base.ustItemCount));
    if (taken == 0) return;
    // Sent before the count changes, while the id can still be read from the piece.
    if (tell) Send(MsgRemoveItem{base.ustItemID, taken, static_cast<std::uint16_t>(PlaceOf(item))});
    base.ustItemCount = static_cast<std::uint16_t>(base.ustItemCount - taken);
    // Resets the whole piece, so that none of its properties linger for the next one laid here.
    if (base.ustItemCount == 0) item = {};
}

bool Player::Take(const ItemCounts& price) {
    // The full price is checked before anything is taken. A negative count is refused, as it would
    // otherwise add to an amount.
    for (const auto& [itemId, count] : price)
        if (count < 0 || Count(itemId) < count) return false;
    for (const auto& [itemId, count] : price) {
        if (IsAmount(itemId)) {
            if (count > 0) {
                ChangeAmount(itemId, -count);
                m_heard.paid = true;
                m_heard.taken[itemId] += count;
            }
            continue;
        }
        std::int64_t left = count;
        // Takes from the front of the bag. Five out of stacks of 3 and 4 empties the first and
        // leaves 2 in the second. Places are reset rather than erased, so the loop stays valid
        // while it takes.
        for (SCharItem& item : bag) {
            if (left == 0) break;
            if (item.IsNull() || item.itembaseinfo.ustItemID != itemId) continue;
            const auto here = std::min<std::int64_t>(left, item.itembaseinfo.ustItemCount);
            TakeFrom(item, static_cast<int>(here));
            left -= here;
        }
    }
    return true;
}
bool Player::Take(int itemId, std::int64_t count) {
    return Take(ItemCounts{{static_cast<std::uint16_t>(itemId), count}});
}

void Player::ShowItem(const SCharItem& item) {
    Send(Msg_S_C_Update_PackIndex{Msg_S_C_Update_PackIndex::ePack, static_cast<std::uint16_t>(PlaceOf(item)),
                                  item});
}

int Player::Variable(int variableId) const {
    const auto found = variables.find(static_cast<std::int16_t>(variableId));
    // A variable that was never set reads as 0.
    return found == variables.end() ? 0 : found->second;
}
void Player::SetVariable(int variableId, int value, MsgTellCharVar_State::EAction action) {
    const auto number = static_cast<std::int16_t>(variableId);
    // States are kept in a signed byte, so 200 is stored, and told, as 127.
    const auto state = static_cast<std::int8_t>(std::clamp(value, -128, 127));
    variables[number] = state;
    Send(MsgTellCharVar{.nStateCount = 1, .states = {{number, state, action}}});
}

int Player::TaskCount(int taskId) const {
    // Counts of an earlier day read as 0 but stay stored, since this function is const; the next
    // write or ShowTaskCounts clears them.
    if (m_today.day != game.Today()) return 0;
    const auto found = m_today.counts.find(static_cast<std::int16_t>(taskId));
    return found == m_today.counts.end() ? 0 : found->second;
}
void Player::SetTaskCount(int taskId, int count) {
    // The first write on a new day drops all counts of the old one, not just this task's.
    if (m_today.day != game.Today()) m_today = {game.Today(), {}};
    m_today.counts[static_cast<std::int16_t>(taskId)] = static_cast<std::int8_t>(std::clamp(count, 0, 127));
    Send(Msg_S_C_Ack_TaskCount_Change{taskId, std::clamp(count, 0, 127)});
}

bool Player::ShowTaskCounts(bool onlyOnNewDay) {
    // 1 January 1970 was a Thursday, which is 4 when Sunday is 0. Day 3 gives (3 + 4) % 7 = 0, a
    // Sunday.
    constexpr int kFirstWeekday = 4, kDaysAWeek = 7;  // of 1970
    const bool newDay = m_today.day != game.Today();
    if (newDay) m_today = {game.Today(), {}};
    if (onlyOnNewDay && !newDay) return false;
    Msg_Ack_TaskCount_TaskCountList message{
        .stWeek = static_cast<std::int16_t>((m_today.day + kFirstWeekday) % kDaysAWeek)};
    for (const auto& [id, count] : m_today.counts)
        if (id >= 0 && id < std::ssize(message.szQuestReceiveCount))
            message.szQuestReceiveCount[static_cast<std::size_t>(id)] = count;
    Send(message);
    return newDay;
}

TOVUHeroInfo* Player::FindHero(std::int64_t onlyId) {
    const auto found = std::find_if(heroes.begin(), heroes.end(), [onlyId](const TOVUHeroInfo& hero) {
        return hero.nOnlyHeroID == onlyId;
    });
    // 0 marks a free place in the squad, so it never names a hero.
    return onlyId == 0 || found == heroes.end() ? nullptr : &*found;
}
TOVUHeroInfo& Player::MainHero() {
    const auto found =
        std::find_if(heroes.begin(), heroes.end(), [](const TOVUHeroInfo& hero) { return hero.bMain; });
    // Without a hero marked as main the first one stands in, so the list must not be empty.
    return found == heroes.end() ? heroes.at(0) : *found;
}
void Player::ShowHero(const TOVUHeroInfo& hero) {
    std::uint16_t& level = record.baseinfo.liveinfo.ustLevel;
    // The character's level follows that of the main hero. The exchange stores the new level and
    // compares the old one, so the level message goes out only on a change; for other heroes the
    // level isn't touched.
    if (hero.bMain && std::exchange(level, hero.nLevel) != hero.nLevel) {
        Send(MsgCharacterLevelup{level}, Ids());
        for (Player& other : game.Players())  // those who see him
            if (&other != this) other.Send(MsgCharacterLevelup{level}, Ids());
    }
    Send(Msg_S_C_Ack_Tovu_HeroData_Single{hero});
}

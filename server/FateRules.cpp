/*
 * Answers three requests about stones: drawing them for silver or tickets, wearing them in a
 * hero's sockets, and feeding them to a socket for experience. Stones go between the player's bag
 * and the sockets, and here Add is the one way in or out of the bag. Wear and Feed check a request
 * before they change a socket, then show the bag, the answer and the hero. AddStones turns what
 * lies in the sockets into fight bonuses.
 */
#include <algorithm>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/TalentMessages.h"
#include "Brisol/tables/MingGeTables.h"
#include "Brisol/tables/MoneyItems.h"
#include "platform/DrawByWeight.h"
#include "server/Game.h"
#include "server/Heroes.h"
#include "server/Mails.h"
#include "server/Quests.h"

namespace {

// A socket at this level refuses food, and Feed stops in the middle of a stack when it gets there.
constexpr int kHighestLevel = 10;
// Not an enum class, so that the table's m_nType compares with these names directly.
enum RewardType : std::uint16_t { kNothing, kStone, kItem };

// The stones that nobody wears.

SMingGeBag& Bag(Player& player) {
    return player.record.otherdataclient_9.m_sMingGeBag;
}
void ShowBag(Player& player) {
    player.Send(Msg_S_C_Ack_Tovu_MingGeBag{Bag(player)});
}
/// Its place in the bag, or one where it would find room; none when the bag is full.
MingGeBagItem* PlaceFor(Player& player, int stone) {
    // A stone lies in one place with its count, so the place that holds it wins over an empty one.
    // The pointer alone doesn't tell which of the two it is; callers ask IsNull.
    auto& places = Bag(player).sMingGeBag;
    const auto find = [&](auto test) {
        const auto found = std::find_if(places.begin(), places.end(), test);
        return found == places.end() ? nullptr : &*found;
    };
    MingGeBagItem* held =
        find([stone](const MingGeBagItem& item) { return !item.IsNull() && item.ustMingGeID == stone; });
    return held ? held : find([](const MingGeBagItem& item) { return item.IsNull(); });
}
int CountOf(Player& player, int stone) {
    // PlaceFor may answer with an empty place, which counts as 0 just like no place at all.
    const MingGeBagItem* place = PlaceFor(player, stone);
    return place && !place->IsNull() ? place->nCount : 0;
}
/// A negative count takes them away.
bool Add(Player& player, int stone, int count) {
    MingGeBagItem* place = PlaceFor(player, stone);
    if (!place) return false;
    if (place->IsNull()) *place = {static_cast<std::uint8_t>(stone), 0};
    place->nCount += count;
    // No place keeps a stone without pieces. With 3 held, a count of -1 leaves 2, and -3 leaves 0
    // and empties the place for another stone.
    if (place->nCount < 1) *place = {};
    return true;
}

const CMingGe_wqPair* FindStone(Player& player, int stone) {
    // 0 is the id in an empty socket, so a socket's id can be passed in without asking first.
    return stone == 0 ? nullptr : player.game.Table<CMingGe_wqTable>().Find(stone);
}

// Draws.

/// Whom the story sends for a star doesn't come away without one.
const CMingGe_Random_wqPair& DrawOne(Player& player) {
    // Asked anew for each draw. In a multiple draw the first stone that reaches the bag ends the
    // help, and the draws after it use the whole table again.
    const bool needsStone = IsWantedByQuests(player, "Fate", 1) &&
                            std::ranges::all_of(Bag(player).sMingGeBag, &MingGeBagItem::IsNull);
    const auto rows = player.game.Table<CMingGe_Random_wqTable>().FindAll(
        [needsStone](const auto& row) { return !needsStone || row.m_nType == kStone; });
    const auto drawn = DrawByWeight(player.game.random, rows, &CMingGe_Random_wqPair::m_nProbability);
    // When the weights pick none, the last row stands in. So there must be at least one row, also
    // after only stones are let through.
    return drawn == rows.end() ? *rows.back() : **drawn;
}

void Draw(Player& player, const Msg_C_S_Req_Tovu_MingGeRandom& request) {
    using Answer = Msg_S_C_Ack_Tovu_MingGeRandom;
    const SystemCommon& rules = *SystemCommon::Instance();
    Answer answer{request.bMulti, Answer::emRE_Success, {}};
    const auto refuse = [&](Answer::emResult why) {
        answer.emResualt = why;
        player.Send(answer);
    };
    // The reward array of the message itself sets how many draws a multiple request buys, so the
    // index below always fits.
    const int draws = request.bMulti ? static_cast<int>(answer.sReward.size()) : 1;
    // Payment comes before the first draw, and its failure ends the request with the reason that
    // fits the way of paying.
    if (request.bItem) {
        const int tickets = request.bMulti ? rules.nMingGe_ManyLotteryItem : rules.nMingGe_SingleLotteryItem;
        if (!player.Take(rules.nMingGe_LotteryItemID, tickets)) return refuse(Answer::emRE_NotItem);
    } else if (!player.Take(kSilverItem,
                            request.bMulti ? rules.nMingGe_ManyLottery : rules.nMingGe_SingleLottery)) {
        return refuse(Answer::emRE_NoSilver);
    }
    for (int i = 0; i < draws; ++i) {
        const CMingGe_Random_wqPair& drawn = DrawOne(player);
        answer.sReward[static_cast<std::size_t>(i)] = {static_cast<std::uint16_t>(drawn.m_nType),
                                                       static_cast<std::uint16_t>(drawn.m_nItemID),
                                                       static_cast<std::uint32_t>(drawn.m_nCount)};
        if (drawn.m_nType == kStone)
            Add(player, drawn.m_nItemID, drawn.m_nCount);
        else
            GiveOrPost(player, {{static_cast<std::uint16_t>(drawn.m_nItemID), drawn.m_nCount}}, false);
    }
    ShowBag(player);
    player.Send(answer);
}

// Stones that heroes wear. Level and experience belong to the socket: they stay whatever lies in it.

bool IsOpen(const TOVUHeroInfo& hero, int socket) {
    // Sockets count from 0, the unlock levels from 1: socket 0 asks for number 1. The size is
    // compared first, which also keeps the callers' index below the end of the array.
    return socket < std::ssize(hero.sMingGe) &&
           hero.nLevel >= SystemCommon::Instance()->GetMingGeUnlockLevelByIndex(socket + 1);
}

// One request does three things: bXieXia takes a stone off; otherwise one goes into an empty
// socket or, with bTiHuan, in place of the stone there.
void Wear(Player& player, const Msg_C_S_Req_Tovu_MingGeMosaic& request) {
    using Answer = Msg_S_C_Ack_Tovu_MingGeMosaic;
    TOVUHeroInfo* hero = player.FindHero(request.n64HeroOnlyId);
    Answer answer{Answer::emRE_Fail, request.n64HeroOnlyId, request.byPos, request.ustMingGeID, {}};
    const auto refuse = [&](Answer::emResult why) {
        answer.emResualt = why;
        player.Send(answer);
    };
    if (!hero) return refuse(Answer::emRE_Fail);
    if (!IsOpen(*hero, request.byPos)) return refuse(Answer::emRE_NoEquipIndex);
    SHeroMingGe& socket = hero->sMingGe[request.byPos];
    if (request.bXieXia) {
        if (socket.IsNull()) return refuse(Answer::emRE_NoEquipMingGe);
        // The bag must take the stone before the socket lets go of it. With a full bag it stays
        // worn.
        if (!Add(player, socket.ustMingGeID, 1)) return refuse(Answer::emRE_Fail);
        socket.ustMingGeID = 0;
    } else {
        const CMingGe_wqPair* stone = FindStone(player, request.ustMingGeID);
        if (!stone || CountOf(player, stone->m_nID) < 1) return refuse(Answer::emRE_NoMingGe);
        // Refused when both agree: replacing in an empty socket (true and true), or plainly
        // inserting into a filled one (false and false).
        if (request.bTiHuan == socket.IsNull()) return refuse(Answer::emRE_NoEquipMingGe);
        for (const SHeroMingGe& other : hero->sMingGe) {
            // No two sockets of a hero may share an m_nProid. The socket at hand is left out,
            // since its stone is about to go, so a replacement may have the same one.
            const CMingGe_wqPair* worn = &other == &socket ? nullptr : FindStone(player, other.ustMingGeID);
            if (worn && worn->m_nProid == stone->m_nProid)
                return refuse(request.bTiHuan ? Answer::emRE_ReplaceDuplicateType
                                              : Answer::emRE_DuplicateType);
        }
        Add(player, stone->m_nID, -1);
        if (!socket.IsNull()) Add(player, socket.ustMingGeID, 1);
        socket.ustMingGeID = static_cast<std::uint16_t>(stone->m_nID);
        // A socket still at level 0 starts at 1; one that was fed before keeps its level for the
        // new stone.
        socket.ustLevel = std::max<std::uint16_t>(socket.ustLevel, 1);
        CountForQuests(player, "Fate", 1);
    }
    UpdateFightData(player, *hero);
    answer.emResualt = Answer::emRE_Success;
    answer.sMingGe = hero->sMingGe;
    ShowBag(player);
    player.Send(answer);
    player.ShowHero(*hero);
}

void Feed(Player& player, const Msg_C_S_Req_Tovu_MingGeUpLevel& request) {
    using Answer = Msg_S_C_Ack_Tovu_MingGeUpLevel;
    TOVUHeroInfo* hero = player.FindHero(request.n64HeroOnlyId);
    const auto refuse = [&](Answer::emResult why) {
        player.Send(Answer{why, request.n64HeroOnlyId, request.byPos, {}});
    };
    if (!hero) return refuse(Answer::emRE_Fail);
    if (!IsOpen(*hero, request.byPos)) return refuse(Answer::emRE_ErrorIndex);
    SHeroMingGe& socket = hero->sMingGe[request.byPos];
    if (!FindStone(player, socket.ustMingGeID)) return refuse(Answer::emRE_NoMingGe);
    if (socket.ustLevel >= kHighestLevel) return refuse(Answer::emRE_LevelMax);
    std::map<int, std::int64_t> food;
    // The same stone may be listed twice, so counts are summed before they are compared with the
    // bag. With 7 held, two entries of 5 make 10 and are refused, though each alone would pass.
    for (const MingGeBagItem& item : request.curItem)
        if (!item.IsNull()) food[item.ustMingGeID] += item.nCount;
    if (food.empty()) return refuse(Answer::emRE_NoSelMingGe);
    // All the food is checked before any is eaten, so a refusal leaves the bag as it was.
    for (const auto& [id, count] : food)
        if (!FindStone(player, id) || CountOf(player, id) < count) return refuse(Answer::emRE_NoCount);

    const CMingGe_Exp_wqTable& levels = player.game.Table<CMingGe_Exp_wqTable>();
    socket.ustLevel = std::max<std::uint16_t>(socket.ustLevel, 1);
    for (const auto& [id, count] : food)
        for (int i = 0; i < count && socket.ustLevel < kHighestLevel; ++i) {  // what it can't use stays
            Add(player, id, -1);
            socket.n64Exp += FindStone(player, id)->m_nExchangeExp;
            // The row of the present level holds the price of the next, and the rest carries over.
            // If levels 1 and 2 cost 100 and 120, then 250 at level 1 becomes 150 at level 2 and
            // 30 at level 3. Without a row the level stays.
            for (const CMingGe_Exp_wqPair* next; socket.ustLevel < kHighestLevel &&
                                                 (next = levels.Find(socket.ustLevel)) &&
                                                 socket.n64Exp >= next->m_lExp;) {
                socket.n64Exp -= next->m_lExp;
                ++socket.ustLevel;
            }
        }
    UpdateFightData(player, *hero);
    ShowBag(player);
    player.Send(Answer{Answer::emRE_Success, request.n64HeroOnlyId, request.byPos, hero->sMingGe});
    player.ShowHero(*hero);
}

// The stone's row says what is raised, the socket's level by how much. Level 0 counts as 1.
void AddStones(Player& player, const TOVUHeroInfo& hero, FightBonus& bonus) {
    for (const SHeroMingGe& socket : hero.sMingGe)
        if (const CMingGe_wqPair* stone = FindStone(player, socket.ustMingGeID))
            bonus.AddFight(stone->m_nProid, stone->GetProByLevel(std::max<int>(socket.ustLevel, 1)));
}

const Rules kFate("Fate", [](Game& game) {
    game.OnRequest(Draw);
    game.OnRequest(Wear);
    game.OnRequest(Feed);
    game.OnFightData(AddStones);
});

}  // namespace

// The hero isn't changed, so its sockets still name the stones. The caller must be done with this
// hero, or they would exist twice.
void TakeStonesOf(Player& player, const TOVUHeroInfo& hero) {
    for (const SHeroMingGe& socket : hero.sMingGe)
        if (!socket.IsNull()) Add(player, socket.ustMingGeID, 1);
    ShowBag(player);
}

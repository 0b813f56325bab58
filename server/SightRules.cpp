/*
 * Keeps who is seen on which town map and brings its beasts, boxes and traps to life. One World,
 * shared by the whole game, holds the map of each player who has appeared, the beasts made from
 * the table of map points, and what beaten ones have left. AppearOnMap enters a player and
 * VanishFromMap removes him; TellMap reaches only those entered. TellWalk lets boxes and traps act
 * before the others hear of the step, and LiveOn moves the beasts once a second. A fallen beast
 * stays in the list with backAt set, and FindBeast passes over it until LiveOn clears that.
 */
#include <algorithm>

#include "Brisol/config/Cfg_Data.h"
#include "Brisol/messages/CPosChangePackage.h"
#include "Brisol/messages/CombatMessages.h"
#include "Brisol/messages/ItemMessages.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/messages/SightMessages.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "server/Game.h"
#include "server/Maps.h"
#include "server/Sight.h"

namespace {

// A stroll ends at most kRange from the beast's point along each axis, so about 5.7 metres away at
// a corner.
constexpr float kPlayerSpeed = 5, kBeastSpeed = 1.2f, kRange = 4;  // metres, and metres a second
constexpr int kUsualRest = 60;                                     // seconds until a beast is back

/// Players and beasts have their numbers in messages: players that of their character, beasts that of their
/// point of the map.
struct Beast {
    // Refers to the row itself, so the table must outlive World. A reference member also rules out
    // assignment: erasing from the vector of beasts or sorting it would not compile.
    const CMapPointPair& point;
    eMonster_MonsterType kind;
    // A walk is kept as its two ends and its start. Equal ends mean that the beast stands still,
    // and then start doesn't matter.
    Vec2 from, to;
    std::chrono::system_clock::time_point start{};
    // 0 while the beast is there, else the second at which it may return.
    std::int64_t backAt = 0;

    // The head of a message has 16 bits for the number, so the number of a point has to fit in
    // them.
    MsgIds Ids() const { return {static_cast<std::int16_t>(point.m_nID)}; }
    /// Else it is a thing.
    bool Lives() const { return kind < eMonster_MonsterType::eMonsterType_Max; }
    // The place is worked out when somebody asks, so nothing has to move beasts in between. On a
    // way of 3 metres, 1 second gives 1.2 / 3 = 0.4 of it; from 2.5 seconds on the result stays at
    // the end.
    Vec2 Place(const Game& game) const {
        const double seconds = std::chrono::duration<double>(game.Clock() - start).count();
        const float length = glm::distance(from, to), walked = static_cast<float>(seconds) * kBeastSpeed;
        // A beast that stands has length 0, which must not become a divisor.
        return length > 0 ? glm::mix(from, to, std::min(walked / length, 1.0f)) : to;
    }
};

/// What a beast has left behind for whoever has beaten it.
struct Leftover {
    // Given out by Leave; the client sends the number back to pick the thing up.
    MsgIds ids;
    std::uint32_t owner;  // a character
    int map, item;
    Vec2 place;
};

struct World {
    // By character number. Players without an entry are seen nowhere.
    std::map<std::uint32_t, int> maps{};  // where players are seen
    std::vector<Leftover> leftovers{};
    std::int16_t lastLeftover = 0;
    std::vector<Beast> beasts{};
    // Whether the table has been read. An empty list can't tell, as there may be no monsters in
    // it.
    bool hasBeasts = false;
    // The last second for which LiveOn has done its work.
    std::int64_t second = 0;
};

// A point whose monster has no row gets the kind None instead of failing.
eMonster_MonsterType KindOf(Game& game, const CMapPointPair& point) {
    const CMonsterPair* row = game.Table<CMonsterTable>().Find(point.m_nNpcID);
    return row ? row->GetMonsterType() : eMonster_MonsterType::eMonsterType_None;
}

// Fills the list at the first call. It neither grows nor shrinks afterwards, so pointers to
// beasts, such as those from FindBeast, stay good.
World& WorldOf(Game& game) {
    World& world = game.Shared<World>();
    if (std::exchange(world.hasBeasts, true)) return world;
    for (const CMapPointPair& point : game.Table<CMapPointTable>().Rows())
        if (CMapPointTable::GetMatchType(point.m_strMatchType) == eMapPoint_MatchType::eMatchType_Monster)
            world.beasts.push_back(
                {point, KindOf(game, point), {point.m_fX, point.m_fY}, {point.m_fX, point.m_fY}});
    return world;
}

// 0 stands for nowhere. Callers must not take it for a map, or all who are nowhere would seem to
// be together.
int SeenOn(const World& world, const Player& player) {
    const auto found = world.maps.find(player.id);
    return found == world.maps.end() || !player.Online() ? 0 : found->second;
}
// The ids name the one whom the message is about, not the one who gets it. The player given as
// except is left out.
template <typename T>
void TellMap(Game& game, int map, const T& message, MsgIds ids, const Player* except = nullptr) {
    const World& world = WorldOf(game);
    for (Player& player : game.Players())
        if (&player != except && SeenOn(world, player) == map) player.Send(message, ids);
}

// Rounds to the nearest: 1.2346 becomes 1235. Some messages want these whole numbers and others
// plain metres, so look at the message before changing a call.
std::int32_t Thousandths(float length) {
    return static_cast<std::int32_t>(std::lround(length * 1000));
}
// The map is flat here: the middle coordinate is dropped, and y of the result is the third one of
// the record.
Vec2 PlaceOf(const Player& player) {
    const SCharPosData& pos = player.record.otherdataclient_1.sclient0.pos;
    return {pos.vPos[0], pos.vPos[2]};
}

// Health goes out as a part of a hundred, which is what HealthOf gives, and so the maximum is 100
// for everybody.
MsgPlayerEnterMySight Look(Player& player) {
    const auto [x, z] = std::pair(PlaceOf(player).x, PlaceOf(player).y);
    const std::int32_t model = Cfg_Data::Instance()->GetHeroResIdByProfession(player.MainHero().ustCamp);
    return {.fX = Thousandths(x),
            .fY = Thousandths(z),
            .stModelID = static_cast<std::int16_t>(model),
            .stCharType = static_cast<std::int16_t>(eCharType::ePLAYER_CHAR),
            .dwPlayerCharacterID = player.id,
            .fMoveRate = Thousandths(kPlayerSpeed),
            .nHp = HealthOf(player),
            .nHpMax = 100,
            .stLevel = static_cast<std::int16_t>(player.Level())};
}

// Shows the beast where it is now, in plain metres unlike a player. A walk under way isn't part of
// it; AppearOnMap sends Walk afterwards for that.
MsgNPCEnterMySight Look(const Game& game, const Beast& beast, bool isBorn) {
    const Vec2 place = beast.Place(game);
    return {.fX = place.x,
            .fY = place.y,
            .vDir = {0, static_cast<float>(beast.point.m_nFaceDir), 0},
            .stModelID = static_cast<std::int16_t>(beast.point.m_nNpcID),
            .stCharType = static_cast<std::int16_t>(eCharType::eMONSTER_CHAR),
            .fMoveRate = 2 * kBeastSpeed,  // clients halve it
            .nHp = 100,
            .nHpMax = 100,
            .bBornStatus = isBorn};
}

/// One record; Values are what follows the head.
template <typename... Values>
MsgPosChange Move(MsgIds who, CPosChangePackage::MsgType type, Values... values) {
    // The order of the calls below is the layout of the record. Values go out as floats even when
    // they are whole thousandths, so each takes the same room.
    MsgPosChange message{.nCharNum = 1};
    Writer out(message.szBuff);
    out.Put(who.object);
    out.Put(type);
    (out.Put(static_cast<float>(values)), ...);
    return message;
}
// Three values for the start and three for the end. The start is a parameter because a client that
// comes late must begin where the beast is now, not at beast.from.
MsgPosChange Walk(const Beast& beast, Vec2 from) {
    return Move(beast.Ids(), CPosChangePackage::MsgType::PACK_MSG_UNPLAYERMOVINGTOPOS, Thousandths(from.x),
                Thousandths(from.y), 0, Thousandths(beast.to.x), Thousandths(beast.to.y), 0);
}

/// It stands still before a player, who may be asked whether he wants to fight.
bool Notices(const Game& game, const Beast& beast, const Player& player) {
    // Maps aren't compared here. Callers do that first, since places on different maps can have
    // the same coordinates.
    constexpr float kNear = 4;
    return beast.Lives() && glm::distance(PlaceOf(player), beast.Place(game)) < kNear;
}
// Cuts the walk short, to a last step in the same direction. With 3 metres left, the new end is
// 0.3 / 3 = a tenth of the way on. With no more than that left nothing is sent, so a beast that
// stands beside a player isn't announced every second.
void Stop(Game& game, Beast& beast) {
    constexpr float kLastStep = 0.3f;
    // Must be read before from, to and start change, because it is worked out from them.
    const Vec2 place = beast.Place(game);
    const float left = glm::distance(place, beast.to);
    if (left <= kLastStep) return;
    beast.from = place;
    beast.to = glm::mix(place, beast.to, kLastStep / left);
    beast.start = game.Clock();
    TellMap(game, beast.point.m_nSceneID, Walk(beast, place), beast.Ids());
}

// A player nearby comes first: then the beast stops and doesn't throw for a new walk.
void Stroll(Game& game, Beast& beast) {
    constexpr int kMoves = 6;  // once in so many seconds
    for (const Player& player : game.Players())
        if (SeenOn(WorldOf(game), player) == beast.point.m_nSceneID && Notices(game, beast, player))
            return Stop(game, beast);
    // Boxes and traps stay where they are.
    if (!beast.Lives() || game.random.Int(0, kMoves) > 0) return;
    const Vec2 home(beast.point.m_fX, beast.point.m_fY);
    beast.from = beast.Place(game);
    // Measured from the beast's point and not from where it is, so that many walks don't add up
    // and carry it away. From a point at 10 the new end lies between 6 and 14.
    beast.to = home + Vec2(game.random.Float(-kRange, kRange), game.random.Float(-kRange, kRange));
    beast.start = game.Clock();
    TellMap(game, beast.point.m_nSceneID, Walk(beast, beast.from), beast.Ids());
}

// Called for a player, though the beasts belong to all. The first call in a second does the work
// and notes the second; the others return at once.
void LiveOn(Player& player) {
    Game& game = player.game;
    World& world = WorldOf(game);
    if (std::exchange(world.second, game.Now()) == game.Now()) return;  // for somebody else
    for (Beast& beast : world.beasts) {
        if (beast.backAt == 0) {
            Stroll(game, beast);
        } else if (beast.backAt <= game.Now()) {
            // The beast needs no new place, because BeastFalls has already put it back at its
            // point.
            beast.backAt = 0;
            // Only this way of appearing counts as being born; players who arrive later get false.
            TellMap(game, beast.point.m_nSceneID, Look(game, beast, true), beast.Ids());
        }
    }
}

// Looks only on the player's present map, and passes over beasts that are resting, so a blow at a
// fallen one finds nothing.
Beast* FindBeast(Player& player, int number) {
    for (Beast& beast : WorldOf(player.game).beasts)
        if (beast.point.m_nID == number && beast.point.m_nSceneID == CurrentMap(player) && beast.backAt == 0)
            return &beast;
    return nullptr;
}

/// Blows push beasts, but not far.
void Push(Player& player, const Msg_C_S_Req_ChangeMonsterPos& report) {
    constexpr float kFarthest = 3;
    for (const SMonsterPosElement& moved : report.info) {
        // Reports come in thousandths: 12500 is 12.5 metres.
        const Vec2 place = Vec2(moved.fX, moved.fZ) / 1000.0f;
        Beast* beast = moved.nBiologyID > 0 ? FindBeast(player, static_cast<int>(moved.nBiologyID)) : nullptr;
        // A report counts only near the place that the server has worked out. For a beast at (10,
        // 10), (12.5, 10) is taken and (13.5, 10) ignored. Setting both ends also stops its walk.
        if (beast && glm::distance(place, beast->Place(player.game)) < kFarthest)
            beast->from = beast->to = place;
    }
}

MsgItemEnterMySight Look(const Leftover& thing) {
    constexpr std::uint8_t kAfterTheBattle = 15;  // seconds, so that the winner sees it
    return {.fX = Thousandths(thing.place.x),
            .fY = Thousandths(thing.place.y),
            .byClientDisplayDelaySecond = kAfterTheBattle,
            .ustItemId = static_cast<std::uint16_t>(thing.item),
            .ustItemCount = 1,
            .nMasterID = -1};
}
void Leave(Player& player, const Beast& beast) {
    constexpr std::int16_t kFirst = 3000, kMost = 1000;  // no other numbers are there
    Game& game = player.game;
    const CWorldMapCfgPair* map = game.Table<CWorldMapCfgTable>().Find(beast.point.m_nSceneID);
    // The column m_nRandMonsterMaxLevel serves here as the key of the row with the drops.
    const auto* row = map ? game.Table<CSceneMapPointTable>().Find(map->m_nRandMonsterMaxLevel) : nullptr;
    // The choice below needs at least one entry.
    if (!row || row->m_lstDropInfo.empty()) return;
    World& world = WorldOf(game);
    // Counts 1 to 999 and then 0, so the first thing is 3001 and 3000 follows 3999.
    world.lastLeftover = static_cast<std::int16_t>((world.lastLeftover + 1) % kMost);
    const auto kind =
        static_cast<std::size_t>(game.random.Int(0, static_cast<int>(row->m_lstDropInfo.size())));
    const Leftover& thing =
        world.leftovers.emplace_back(Leftover{{static_cast<std::int16_t>(kFirst + world.lastLeftover)},
                                              player.id,
                                              beast.point.m_nSceneID,
                                              row->m_lstDropInfo[kind],
                                              beast.Place(game)});
    // Nobody else hears of it, since only the owner can pick it up.
    player.Send(Look(thing), thing.ids);
}
// The number, the owner and the map must all fit; otherwise the request goes unanswered.
void PickUp(Player& player, const MsgPickItem& request) {
    std::vector<Leftover>& all = WorldOf(player.game).leftovers;
    const auto thing = std::find_if(all.begin(), all.end(), [&](const Leftover& one) {
        return one.ids.object == request.stItemCharID && one.owner == player.id &&
               one.map == CurrentMap(player);
    });
    if (thing == all.end()) return;
    // The thing is given before it is removed, so with a full bag it stays on the ground for
    // another try.
    if (!player.Give(thing->item)) return player.Tell("背包满了。");
    // Has to come before the erasing, which makes the iterator invalid.
    player.Send(MsgExitMySight{}, thing->ids);
    all.erase(thing);
}

/// It shoots at whoever comes near, and falls over.
void Spring(Player& player, Beast& trap) {
    constexpr std::uint16_t kDart = 1002;
    constexpr std::int32_t kHurts = 5;
    // At least 1 is left, so the dart never shows the player dead: 3 - 5 becomes 1. The number
    // goes only into the message; nothing is taken from the record here.
    const std::int32_t left = std::max(player.MainHero().m_FightLV2.sHPMax.final - kHurts, 1);
    MsgSeeAttack3 shot{.ustSkillID = kDart, .bIsCharTarget = true, .target = {player.Ids().object}};
    shot.results.push_back({.stTargetWho = player.Ids().object,
                            .stAttackerWho = trap.Ids().object,
                            .stTagNum = kHurts,
                            .nTagHp = left});
    // Must agree with the number of results pushed.
    shot.stResultNum = 1;
    TellMap(player.game, trap.point.m_nSceneID, shot, trap.Ids());
    if (const CMonsterPair* row = player.game.Table<CMonsterTable>().Find(trap.point.m_nNpcID))
        player.Tell(row->m_strDesc);  // what has struck him
    // Sent after the shot, while clients still have the trap that the shot names.
    TellMap(player.game, trap.point.m_nSceneID, MsgExitMySight{.bDie = true}, trap.Ids());
    // Traps rest for the usual time, whatever m_nRefTime of their point says.
    trap.backAt = player.game.Now() + kUsualRest;
}

// Opening a box or springing a trap changes beasts in place and adds only to the leftovers, so the
// loop over the beasts isn't disturbed.
void TouchThings(Player& player) {
    constexpr float kReach = 2, kNotices = 5;
    for (Beast& beast : WorldOf(player.game).beasts) {
        const float distance = glm::distance(PlaceOf(player), Vec2(beast.point.m_fX, beast.point.m_fY));
        if (beast.point.m_nSceneID != CurrentMap(player) || beast.backAt != 0) continue;
        if (beast.kind == eMonster_MonsterType::eMonsterType_Box && distance < kReach)
            BeastFalls(player, beast.point.m_nID);
        if (beast.kind == eMonster_MonsterType::eMonsterType_Trap && distance < kNotices)
            Spring(player, beast);
        // Beasts stop at the step itself instead of waiting for the next LiveOn.
        if (Notices(player.game, beast, player)) Stop(player.game, beast);
    }
}

/// What is written over a head.
void TellName(Player& player, const MsgQueryCharInfo& request) {
    MsgAckCharInfo answer{.stChar = request.stChar};
    // Beasts are asked first, then the players seen on the same map. When the number is nobody's,
    // no answer goes out.
    if (const Beast* beast = FindBeast(player, request.stChar)) {
        const CMonsterPair* row = player.game.Table<CMonsterTable>().Find(beast->point.m_nNpcID);
        if (row) answer.szDisplayName = row->m_strMonsterName;
        return player.Send(answer);
    }
    const World& world = WorldOf(player.game);
    for (const Player& other : player.game.Players()) {
        if (other.Ids().object != request.stChar || SeenOn(world, other) != CurrentMap(player)) continue;
        const SCharLiveInfo& live = other.record.baseinfo.liveinfo;
        answer.szDisplayName = other.Name();
        answer.stLevel = static_cast<std::int16_t>(other.Level());
        answer.m_ucSex = other.record.baseinfo.aptotic.ucSex;
        answer.m_ucProfession = static_cast<std::uint8_t>(other.record.baseinfo.aptotic.usProfession);
        answer.uchCurTitle = live.chCurTitleIndex;
        answer.ownAttribute = live.ownAttribute;
        return player.Send(answer);
    }
}

const Rules kSight("Sight", [](Game& game) {
    game.OnRequest(TellName);
    game.OnRequest(PickUp);
    game.OnRequest(Push);
    game.OnSecond(LiveOn);
    // A player who leaves the game goes the same way as one who changes maps, so no entry stays
    // behind.
    game.OnLeave(VanishFromMap);
});

}  // namespace

void AppearOnMap(Player& player) {
    Game& game = player.game;
    World& world = WorldOf(game);
    // Those on the old map must lose sight of the player before the new map replaces it in the
    // entry. It also keeps the player out of the loop over the others below.
    VanishFromMap(player);
    const int map = CurrentMap(player);
    const CWorldMapCfgPair* row = game.Table<CWorldMapCfgTable>().Find(map);
    // Without an entry the player is seen nowhere, and messages for the map don't reach him.
    if (!row || row->IsMainCity() || row->IsExploreMap() || row->IsTongTianTaMap())
        return;  // everybody has those alone
    for (Player& other : game.Players())
        if (SeenOn(world, other) == map) player.Send(Look(other), other.Ids());
    for (const Beast& beast : world.beasts)
        if (beast.point.m_nSceneID == map && beast.backAt == 0) {
            player.Send(Look(game, beast, false), beast.Ids());
            // The rest of a walk under way, from the place just sent.
            player.Send(Walk(beast, beast.Place(game)), beast.Ids());
        }
    for (const Leftover& thing : world.leftovers)
        if (thing.map == map && thing.owner == player.id) player.Send(Look(thing), thing.ids);
    world.maps[player.id] = map;
    TellMap(game, map, Look(player), player.Ids(), &player);
}

void TellWalk(Player& player) {
    // Runs even on maps that the player has alone, where the rest of this method tells nobody.
    TouchThings(player);
    const int map = SeenOn(WorldOf(player.game), player);
    const Vec2 place = PlaceOf(player);
    // The two differ while the player has no entry or still has that of another map; then the step
    // isn't told.
    if (map == CurrentMap(player))
        TellMap(player.game, map,
                Move(player.Ids(), CPosChangePackage::MsgType::PACK_MSG_PLAYERMOVINGPOS, place.x, place.y, 0),
                player.Ids(), &player);
}

bool SeesMap(Player& player) {
    return SeenOn(WorldOf(player.game), player) == CurrentMap(player);
}

std::vector<Player*> Onlookers(Player& player) {
    const World& world = WorldOf(player.game);
    // 0 has to be sorted out below, or players who are nowhere would see each other.
    const int map = SeenOn(world, player);
    std::vector<Player*> others;
    for (Player& other : player.game.Players())
        if (map != 0 && &other != &player && SeenOn(world, other) == map) others.push_back(&other);
    return others;
}

// Can be called at any time: without an entry it does nothing.
void VanishFromMap(Player& player) {
    World& world = WorldOf(player.game);
    const auto found = world.maps.find(player.id);
    if (found == world.maps.end()) return;
    // A copy, because the entry is erased before the others are told.
    const int map = found->second;
    world.maps.erase(found);
    TellMap(player.game, map, MsgExitMySight{}, player.Ids(), &player);
}

// Turns the number of a point into that of its monster. Boxes and traps give 0 too.
int BeastAt(Player& player, int number) {
    const Beast* beast = FindBeast(player, number);
    return beast && beast->Lives() ? beast->point.m_nNpcID : 0;
}

// Unlike BeastAt, this answers for boxes and traps as well.
std::optional<Vec2> PlaceOfBeast(Player& player, int number) {
    const Beast* beast = FindBeast(player, number);
    return beast ? std::optional(beast->Place(player.game)) : std::nullopt;
}

// The player gets it too, if he has an entry for the map.
void ShowBlow(Player& player, const MsgSeeAttack3& blow, MsgIds attacker) {
    TellMap(player.game, CurrentMap(player), blow, attacker);
}

void BeastFalls(Player& player, int number) {
    Beast* beast = FindBeast(player, number);
    if (!beast) return;
    // The point may set its own rest in seconds; 0 or less means the usual one.
    const int rest = beast->point.m_nRefTime > 0 ? beast->point.m_nRefTime : kUsualRest;
    TellMap(player.game, beast->point.m_nSceneID, MsgExitMySight{.bDie = true}, beast->Ids());
    // Has to come before the beast is put back, since the thing lies where it fell.
    Leave(player, *beast);
    beast->from = beast->to = {beast->point.m_fX, beast->point.m_fY};
    beast->backAt = player.game.Now() + rest;
}

void BeastIsBeaten(Player& player, int number) {
    constexpr std::uint16_t kBlow = 1000;
    // The blow must go out before BeastFalls, after which the beast can't be found any more. It
    // shows the monster's whole health as one hit, or 1 without a row.
    if (const Beast* beast = FindBeast(player, number)) {
        const CMonsterPair* row = player.game.Table<CMonsterTable>().Find(beast->point.m_nNpcID);
        MsgSeeAttack3 blow{.ustSkillID = kBlow, .bIsCharTarget = true, .target = {beast->Ids().object}};
        blow.results.push_back({.stTargetWho = beast->Ids().object,
                                .stAttackerWho = player.Ids().object,
                                .stTagNum = row ? row->m_nHp : 1});
        blow.stResultNum = 1;
        ShowBlow(player, blow, player.Ids());
    }
    BeastFalls(player, number);
}

/*
 * Decides where a player may go and what stands there. His KnownMap of each map comes from MapOf:
 * MakePoints rolls it where IsMade holds, and tables fill the others whenever he enters. Fly leads
 * to EnterMap, which prepares the points and sets the position; once the client has loaded,
 * HasLoaded sends them. After an hour, entering rolls everything anew, while BringAllBack adds
 * what is missing around somebody who is there. Quests can bring things back sooner. The squad's
 * city is kept apart from the player's position, in two variables.
 */
#include <algorithm>
#include <set>

#include "Brisol/config/SystemCommon.h"
#include "Brisol/messages/MapMessages.h"
#include "Brisol/messages/MovementMessages.h"
#include "Brisol/tables/CMonsterTable.h"
#include "Brisol/tables/CSceneMapPointTable.h"
#include "Brisol/tables/LiveSkillTables.h"
#include "Brisol/tables/MapPointTables.h"
#include "Brisol/tables/NpcTables.h"
#include "Brisol/tables/TaskTables.h"
#include "Brisol/tables/WorldMapTables.h"
#include "platform/Numbers.h"
#include "server/Babel.h"
#include "server/Crafts.h"
#include "server/Game.h"
#include "server/Maps.h"
#include "server/Quests.h"
#include "server/Sight.h"

namespace {

constexpr int kFirstCity = 7;
constexpr std::int64_t kMapLasts = 3600;  // seconds until everything stands there again
using Point = TOVU_SceneItemPoint;
using Type = eMapPoint_MatchType;

const CWorldMapCfgPair* FindMap(Player& player, int mapId) {
    return player.game.Table<CWorldMapCfgTable>().Find(mapId);
}

// The way.

bool QuestAllows(Player& player, const CWorldMapCfgPair& map) {
    // An id below 1 means that no quest is needed. A state of -1 is asked for by itself, since it
    // would fail the comparison with the state that the map demands.
    const int state = player.Variable(map.m_nActTaskID);
    return map.m_nActTaskID < 1 || state == -1 || state >= map.m_nActTaskState ||
           HasDoneStep(player, map.m_nActTaskID);
}
/// Wild places open with the level, once one can go to a town beside them.
bool MayEnter(Player& player, const CWorldMapCfgPair& map) {
    if (player.Level() < map.m_nEnterLevel || !QuestAllows(player, map)) return false;
    // Of the places before this one, just the quest is looked at, not the level, and a single open
    // one is enough. A place that the table lacks doesn't count.
    return map.m_bIsCity || map.PreMaps.empty() ||
           std::any_of(map.PreMaps.begin(), map.PreMaps.end(), [&player](int before) {
               const CWorldMapCfgPair* row = FindMap(player, before);
               return row && QuestAllows(player, *row);
           });
}

std::string WhyClosed(Player& player, const CWorldMapCfgPair* map) {
    const std::string closed = "那里还去不了";
    if (!map) return closed + "。";
    // The quest is named first, even when the level is too low as well. The plain sentence at the
    // end remains for other reasons, such as the kinds of map that Fly refuses.
    if (const CTaskHelpPair* quest = player.game.Table<CTaskHelpTable>().Find(map->m_nActTaskID);
        quest && !QuestAllows(player, *map))
        return closed + "，随任务【" + quest->m_strName + "】开放。";
    return player.Level() < map->m_nEnterLevel
               ? closed + "，" + std::to_string(map->m_nEnterLevel) + "级再来。"
               : closed + "。";
}

void ChooseCity(Player& player, int mapId) {
    const SystemCommon& rules = *SystemCommon::Instance();
    // The number is split: 1203 becomes 12 and 3, and the first city becomes 0 and 7. CityOfSquad
    // puts the two together again, so both must be set.
    player.SetVariable(rules.m_nSelRecordCheckpoint_100, mapId / 100);
    player.SetVariable(rules.m_nSelRecordCheckpoint_0, mapId % 100);
}
/// The answer comes in any case: it ends the travelling.
void Travel(Player& player, const Msg_C_S_REQ_ChangeHangMapID& request) {
    const CWorldMapCfgPair* map = FindMap(player, request.nMapID);
    // Just cities can be chosen. This moves the squad's stay; the player's own position doesn't
    // change.
    if (map && map->m_bIsCity && MayEnter(player, *map))
        ChooseCity(player, map->m_nMapId);
    else
        player.Refuse(WhyClosed(player, map));
    player.Send(Msg_S_C_Ack_Tovu_ChangeHangMapID{request.nMapID});
}

// What stands on a map that the client makes.

void Add(KnownMap& known, Type type, int id, int count) {
    // Takes the first free place, so one that RemovePoint has emptied is used again. When all are
    // taken, or the id is below 1, the thing is left out silently. What is added first is
    // therefore surest of a place.
    const auto free = std::find_if(known.points.begin(), known.points.end(),
                                   [](const Point& point) { return point.m_iID < 1; });
    if (free == known.points.end() || id < 1) return;
    *free = {};
    // The number is the place + 1, so the third place has number 3. FindPoint and the client's
    // messages name a point by it, which is why a point must not move within the array.
    free->m_iTileIndex = static_cast<std::int32_t>(free - known.points.begin()) + 1;
    free->m_type = type;
    free->m_iID = id;
    free->m_nCnt = count;
}
/// Of those with that name, the ones that the story has come to.
int KindNow(Player& player, int monsterId) {
    const CMonsterTable& table = player.game.Table<CMonsterTable>();
    const CMonsterPair* usual = table.Find(monsterId);
    // The last row that fits wins, so later stages have to stand further down in the table. The
    // name compared is that of the row asked for, even after monsterId has changed. An unknown id
    // comes back as it is.
    for (const CMonsterPair& row : table.Rows())
        if (usual && row.m_strMonsterName == usual->m_strMonsterName && !row.m_strTaskID.empty() &&
            player.Variable(ParseNumber<int>(row.m_strTaskID).value_or(0)) != 0)
            monsterId = row.m_nMonsterID;
    return monsterId;
}
void AddMonsters(Player& player, KnownMap& known, const CSceneMapPointPair& row,
                 const CSceneMapPointPair::MonsterCreatePair& kind) {
    constexpr int kMore = 3;  // so that nobody walks far to the next ones
    // As many as the squad has, for it wouldn't stand against more; two are no match for anybody.
    const auto fighting =
        std::count_if(player.squad.begin(), player.squad.end(), [](std::int64_t hero) { return hero != 0; });
    // A lone hero who rolls 4 meets 2, and four heroes who roll 3 meet 3. The clamp below turns a
    // roll of 0 into 1 and lets no group grow beyond 5.
    const int most = std::max(static_cast<int>(fighting), 2);
    for (int i = 0; i < kind.Count + kMore; ++i) {
        // The upper end of Int isn't included, hence the + 1.
        const int team = player.game.random.Int(row.m_nMonsterCountMin, row.m_nMonsterCountMax + 1);
        Add(known, Type::eMatchType_Monster, KindNow(player, kind.ID),
            std::clamp(std::min(team, most), 1, 5));
    }
}

Type TypeOfMaterial(Player& player, int id) {
    return player.game.Table<CCollectRes_wqTable>().GetPointType(id);
}

void AddMaterial(Player& player, KnownMap& known, const CSceneMapPointPair::MonsterCreatePair& kind) {
    for (int i = 0; i < kind.Count; ++i) Add(known, TypeOfMaterial(player, kind.ID), kind.ID, 1);
}

/// A chest that was lost, a leaf with a word on it: whoever isn't asked for it has no use for it.
bool IsForQuestsOnly(Player& player, int materialId) {
    const CCollectRes_wqPair* row = player.game.Table<CCollectRes_wqTable>().Find(materialId);
    // Holds when all the items shown are of kind "task". A single other one, or one that the item
    // table lacks, makes it useful to everybody. An empty list counts as for quests only.
    return row && std::ranges::all_of(row->m_lstShowItemIDs, [&player](int id) {
               const ItemRow* item = player.game.Items().Find(id);
               return item && item->kind == "task";
           });
}

using Kinds = std::vector<CSceneMapPointPair::MonsterCreatePair>;

/// So many of them, each another one, if anybody has come at all.
void AddPeople(Player& player, KnownMap& known, Type type, Kinds kinds, int count, int percent) {
    Random& random = player.game.random;
    // One roll for the whole group, from 0 to 99: with 0 percent nobody ever comes, with 100 they
    // always do.
    if (random.Int(0, 100) >= percent) return;
    for (; count > 0 && !kinds.empty(); --count) {
        // The list is a copy of its own and loses whoever was drawn. If it is shorter than count,
        // all of them come.
        const auto one = kinds.begin() + random.Int(0, static_cast<int>(kinds.size()));
        Add(known, type, one->ID, 1);
        kinds.erase(one);
    }
}

// BringAllBack leaves these where they are, and IsThere looks for nothing else.
bool IsPerson(const Point& point) {
    return point.m_type == Type::eMatchType_NPC || point.m_type == Type::eMatchType_SpecialNPC ||
           point.m_type == Type::eMatchType_Adventure;
}

KnownMap MakePoints(Player& player, const CWorldMapCfgPair& map) {
    KnownMap known{player.game.Now(), {}};
    // The ways out come first, before the places run short. A neighbour can be on both lists and
    // gets one way; as nothing but ways has been added yet, comparing the id is enough.
    for (const auto* maps : {&map.PreMaps, &map.NextMaps})
        for (const int other : *maps)
            if (std::none_of(known.points.begin(), known.points.end(),
                             [other](const Point& point) { return point.m_iID == other; }))
                Add(known, Type::eMatchType_Transport, other, 1);
    // This field is the key into the table of what stands there. Without a row, the map has its
    // ways out and nothing else.
    const auto* row = player.game.Table<CSceneMapPointTable>().Find(map.m_nRandMonsterMaxLevel);
    if (!row) return known;
    for (const auto& kind : row->m_lstMonsterID) AddMonsters(player, known, *row, kind);
    for (const auto& kind : row->m_lstMaterialID)
        if (!IsForQuestsOnly(player, kind.ID)) AddMaterial(player, known, kind);  // else see BringWanted
    for (const auto& kind : row->m_lstBossID) Add(known, Type::eMatchType_BOSS, kind.ID, 1);
    for (const auto& kind : row->m_lstTreasureBoxID)
        Add(known, Type::eMatchType_TreasureBox, kind.ID, kind.Count);
    AddPeople(player, known, Type::eMatchType_NPC, row->m_lstNpcID, row->m_nNPCTypeCount, row->m_nNPCRate);
    AddPeople(player, known, Type::eMatchType_SpecialNPC, row->m_lstSpecialNPCID, row->m_nSpecialNPCTypeCount,
              row->m_nSpecialNPCRate);
    AddPeople(player, known, Type::eMatchType_SpecialNPC, row->m_lstAltarID, row->m_nAltarNum,
              row->m_nAltarRate);
    AddPeople(player, known, Type::eMatchType_Adventure, row->m_lstAdventureID, row->m_nAdventureNum,
              row->m_nAdventureRate);
    return known;
}

/// By the client, which finds places there for what the server names.
bool IsMade(const CWorldMapCfgPair& map) {
    return map.IsExploreMap() || map.IsTongTianTaMap();
}

/// What the tables put on a map that was made by hand.
void PlaceFixedPoints(Player& player, int mapId) {
    KnownMap& known = MapOf(player, mapId);
    // Begins with nothing on each call, so what was taken is missing and what is back returns, as
    // IsEmptied says. The time of making isn't touched.
    known.points = {};
    std::size_t next = 0;
    for (const CMapPointPair& row : player.game.Table<CMapPointTable>().Rows()) {
        const Type type = CMapPointTable::GetMatchType(row.m_strMatchType);
        const bool moves = type == Type::eMatchType_Monster;  // see Sight.h
        if (row.m_nSceneID != mapId || type == Type::eMatchType_BornPoint || moves ||
            next == known.points.size() || IsEmptied(player, row.m_nID))
            continue;
        // Here the number is that of the table's row, not the place + 1 as in Add, so it fits what
        // IsEmptied is asked. A way carries the map it leads to as its id.
        known.points[next++] = {
            .m_vTileCenter = {row.m_fX, 0, row.m_fY},
            .m_iTileIndex = row.m_nID,
            .m_type = type,
            .m_iID = type == Type::eMatchType_Transport ? row.m_nTargetMapID : row.m_nNpcID,
            .m_iRotate = row.m_nFaceDir};
    }
}

/// What stands in a wild place; null for other maps.
const CSceneMapPointPair* WildRow(Player& player, const CWorldMapCfgPair* map) {
    // The tower's maps are made by the client too but give null here, so nothing comes back in
    // them one by one.
    return map && map->IsExploreMap()
               ? player.game.Table<CSceneMapPointTable>().Find(map->m_nRandMonsterMaxLevel)
               : nullptr;
}

/// Monsters of a kind come back to a wild place once the last ones have gone: a quest may ask for more.
/// Leaders, and what one gathers, come back only for a quest that does. False when nothing comes.
bool BringMore(Player& player, const CWorldMapCfgPair* map, Type type, int id) {
    const CSceneMapPointPair* row = WildRow(player, map);
    if (!row) return false;
    KnownMap& known = MapOf(player, map->m_nMapId);
    // Has to come before isThere, which keeps a copy of id. A monster that fell before the story
    // went on comes back as its later self, and the kinds of the row are compared by KindNow as
    // well.
    if (type == Type::eMatchType_Monster) id = KindNow(player, id);
    const auto isThere = [type, id](const Point& point) { return point.m_type == type && point.m_iID == id; };
    const auto isAnyThere = [&] { return std::any_of(known.points.begin(), known.points.end(), isThere); };
    // Nothing comes while one is left: of five groups, four can go without effect, and the fifth
    // brings them all back.
    if (isAnyThere()) return false;
    if (type == Type::eMatchType_Monster)
        for (const auto& kind : row->m_lstMonsterID)
            if (KindNow(player, kind.ID) == id) AddMonsters(player, known, *row, kind);
    if (type == Type::eMatchType_BOSS && IsWantedByQuests(player, "Monster", id))
        for (const auto& kind : row->m_lstBossID)
            if (kind.ID == id) Add(known, type, id, 1);
    // Numbers of monsters and materials come from different tables and could be equal, so the type
    // has to fit as well.
    const CCollectRes_wqPair* found = player.game.Table<CCollectRes_wqTable>().Find(id);
    if (found && TypeOfMaterial(player, id) == type &&
        (IsWantedByQuests(player, "Collect", id) || MissingForQuests(player, found->m_lstShowItemIDs)))
        for (const auto& kind : row->m_lstMaterialID)
            if (kind.ID == id) AddMaterial(player, known, kind);
    // Asked again, since no kind may have fitted, or Add may have found no free place.
    return isAnyThere();
}

/// Those who stand there grow with the story, too. False when it hasn't gone on.
bool Grow(Player& player, KnownMap& known) {
    bool grows = false;
    for (Point& point : known.points) {
        if (point.m_type != Type::eMatchType_Monster) continue;
        const int kind = KindNow(player, point.m_iID);
        // With |= the right side runs in any case, so every monster is brought up to date and not
        // just the first that changes.
        grows |= std::exchange(point.m_iID, kind) != kind;
    }
    return grows;
}

/// The player may have met a quest's leader, or opened its box, before the quest began.
void BringWanted(Player& player, const CWorldMapCfgPair& map) {
    const CSceneMapPointPair* row = WildRow(player, &map);
    if (!row) return;
    // The result isn't needed: this runs on entering, before the points are sent.
    Grow(player, MapOf(player, map.m_nMapId));
    // BringMore asks itself whether a quest wants them, and leaves alone what still stands there.
    // Materials for quests only, which MakePoints passes over, come in this way.
    for (const auto& kind : row->m_lstBossID) BringMore(player, &map, Type::eMatchType_BOSS, kind.ID);
    for (const auto& kind : row->m_lstMaterialID)
        BringMore(player, &map, TypeOfMaterial(player, kind.ID), kind.ID);
}

void SendPoints(Player& player, int mapId) {
    const KnownMap& known = MapOf(player, mapId);
    Msg_S_C_AckMapElement message{.bRecover = true, .vecElement = known.points, .nMapID = mapId};
    const auto last = std::find_if(known.points.rbegin(), known.points.rend(),
                                   [](const Point& point) { return point.m_iID > 0; });
    // Reaches to the last place in use, with the gaps before it: if places 0, 1 and 4 are used, it
    // is 5. On an empty map it is 0, and then no time is set.
    message.nElementMaxCount = static_cast<std::int32_t>(known.points.rend() - last);
    if (message.nElementMaxCount > 0) message.n64RestMapTime = known.madeAt + kMapLasts;
    player.Send(message);
}

void TellWhenAllIsBack(Player& player, std::int64_t time) {
    constexpr auto kWhich = static_cast<std::uint16_t>(ELASTSAVEITME::eType_LastSaveTime_ResetMap_Monster);
    player.record.otherdataclient_6.sLast_SaveTime.nLastTime[kWhich] = time;
    player.Send(Msg_S_C_Ack_UpdateLastSaveTime{kWhich, time});
}

/// Who is in the wild when its time is over sees what was gone come back. The rest stays where it is.
void BringAllBack(Player& player) {
    const CWorldMapCfgPair* map = FindMap(player, CurrentMap(player));
    if (!WildRow(player, map)) return;
    KnownMap& known = MapOf(player, map->m_nMapId);
    // This runs every second, so it has to end here, before the costly rolling, as long as the
    // hour isn't over.
    if (known.madeAt + kMapLasts >= player.game.Now()) return;
    const KnownMap whole = MakePoints(player, *map);
    known.madeAt = whole.madeAt;
    // Has to come before the copy below: the fresh points already have the kinds of the present
    // story, and older ones would find no match.
    bool isMore = Grow(player, known);
    // A copy to cross off from, since Add changes known during the loop.
    std::vector<Point> there(known.points.begin(), known.points.end());
    for (const Point& point : whole.points) {
        if (point.m_iID < 1 || IsPerson(point)) continue;  // who was there has stayed
        // Each fresh point uses up one that stands there with the same type and id. If five groups
        // are rolled and three are left, two are added. The size of a group isn't compared, and
        // those that stand keep their place and number.
        const auto same = std::ranges::find_if(there, [&point](const Point& one) {
            return one.m_type == point.m_type && one.m_iID == point.m_iID;
        });
        if (same == there.end()) {
            Add(known, point.m_type, point.m_iID, point.m_nCnt);
            isMore = true;
        } else {
            there.erase(same);
        }
    }
    // Sent even if nothing was missing, because the hour has begun anew.
    TellWhenAllIsBack(player, known.madeAt + kMapLasts);
    if (!isMore) return;
    SendPoints(player, map->m_nMapId);
    player.Tell("敌人重现，四周又有了动静。");
}

void GoTo(Player& player, const CWorldMapCfgPair& map, float x, float z) {
    // For 13.5 the tile is 6, as fractions are cut off, and the thousandths are 13500. The
    // position holds all these forms, so they are written together.
    const auto tile = [](float place) { return static_cast<std::int16_t>(place / 2); };
    const auto thousandths = [](float place) { return static_cast<std::int32_t>(place * 1000); };
    player.record.otherdataclient_1.sclient0.pos = {static_cast<std::uint32_t>(map.m_nMapId),
                                                    tile(x),
                                                    tile(z),
                                                    {x, 0, z},
                                                    thousandths(x),
                                                    thousandths(z)};
}

void GoTo(Player& player, const CWorldMapCfgPair& map) {
    GoTo(player, map, map.m_fBronPointX, map.m_fBronPointY);
}

/// Where the player goes on after a lost connection.
void Walk(Player& player, const Msg_C_S_CheckMovePos& report) {
    const CWorldMapCfgPair* map = FindMap(player, CurrentMap(player));
    constexpr float kFarthest = 1000;
    const auto [x, height, z] = report.vEndPos;
    // The bounds keep the tile below 500 and the thousandths within about a million, so both fit
    // their types. A value that isn't a number fails the comparison and is dropped too.
    if (map && !map->IsMainCity() && std::abs(x) < kFarthest && std::abs(z) < kFarthest)
        GoTo(player, *map, x, z);
    TellWalk(player);
}

/// Who comes on foot doesn't see what the squad would earn there. He hears it once.
void PraiseCity(Player& player, const CWorldMapCfgPair& city) {
    const CWorldMapCfgPair* stay = CityOfSquad(player);
    // Compared with the city where the squad stays, not with the one the player comes from. A
    // poorer city isn't noted as told, so it can still be praised after the squad has moved.
    if (!stay || city.m_nSecondsMoney <= stay->m_nSecondsMoney) return;
    bool& told = player.Kept<KeptMap<std::int32_t, bool>>("praised cities")[city.m_nMapId];
    if (!std::exchange(told, true))
        player.Tell("队伍若驻留" + city.m_strMapName + "，铜钱更多：在江湖图上点它，再点前往。");
}

void Fly(Player& player, const Msg_C_S_Req_Tovu_FlyToMap& request) {
    const CWorldMapCfgPair* map = FindMap(player, request.nMapID);
    // MayEnter looks at level and quests alone, so the kinds of map that can't be flown to are
    // ruled out here.
    if (!map || map->IsMainCity() || map->IsTongTianTaMap() || map->IsFightMap() || !MayEnter(player, *map))
        return player.Refuse(WhyClosed(player, map));
    if (WakesUpInTower(player)) return player.Refuse("先离开通天塔。");
    EnterMap(player, map->m_nMapId);
    if (map->m_bIsCity) PraiseCity(player, *map);
}
void HasLoaded(Player& player, const Msg_C_S_Req_Tovu_MapLoaded& request) {
    // A late report about a map that he has left sends nothing.
    if (request.nMapID != CurrentMap(player)) return;
    SendPoints(player, request.nMapID);
    AppearOnMap(player);
}

/// The client finds the places, but it doesn't decide what stands there.
void Place(Player& player, const Msg_C_S_Req_Tovu_SaveMapElement& request) {
    if (request.nMapID != CurrentMap(player)) return;
    // Number and id must both fit, because the place may have been emptied or filled with
    // something else since the client got the list.
    for (const Point& placed : request.vElement)
        if (Point* point = FindPoint(player, placed.m_iTileIndex); point && point->m_iID == placed.m_iID) {
            point->m_vTileCenter = placed.m_vTileCenter;
            point->m_iRotate = placed.m_iRotate;
        }
    player.Send(Msg_S_C_AckSaveMapElement{});
}

/// In messages, people have the numbers of their table. Those of the wilds have no place of their own.
void SendPeople(Player& player) {
    MsgAllNpcOnTheMap people;
    Msg_S_C_AckMapNpcIDInfo ids;
    // Both messages are filled side by side, so the fixed size of ids limits the two of them.
    // People with a fixed place are added first; if room runs out, the wanderers are left out.
    const auto add = [&](int id, Vec2 place) {
        const CNpcPair* npc = player.game.Table<CNpcTable>().Find(id);
        const std::size_t count = people.npcs.size();
        if (!npc || count == ids.sData.size()) return;
        people.npcs.push_back({.stNpcId = static_cast<std::int16_t>(id),
                               .x = static_cast<std::int16_t>(place.x / 2),  // tiles of two
                               .y = static_cast<std::int16_t>(place.y / 2),
                               .szName = npc->m_strNpcName});
        ids.sData[count] = {id, id};
    };
    for (const CMapPointPair& point : player.game.Table<CMapPointTable>().Rows())
        if (CMapPointTable::GetMatchType(point.m_strMatchType) == Type::eMatchType_NPC)
            add(point.m_nNpcID, {point.m_fX, point.m_fY});
    // A set, since the same person can be listed for several places and in several lists.
    std::set<int> wanderers;
    for (const CSceneMapPointPair& row : player.game.Table<CSceneMapPointTable>().Rows())
        for (const Kinds* kinds :
             {&row.m_lstNpcID, &row.m_lstSpecialNPCID, &row.m_lstAltarID, &row.m_lstAdventureID})
            for (const auto& kind : *kinds) wanderers.insert(kind.ID);
    for (const int id : wanderers) add(id, {});
    people.wNpcCount = static_cast<std::uint16_t>(people.npcs.size());
    player.Send(people);
    player.Send(ids);
}

/// Nobody is away here. Whom the client doesn't hear of it doesn't show.
void SendWhoIsThere(Player& player) {
    MSG_S_C_AckMapPointNpcShow message;
    std::size_t count = 0;
    for (const CNpcPair& npc : player.game.Table<CNpcTable>().Rows()) {
        if (npc.m_nNpcID < 1) continue;
        // Goes out in portions as large as the array: if that held 100, then 250 people would make
        // messages of 100, 100 and 50. Count returns to 0 after a full one, so no empty message
        // follows.
        message.sData[count++] = {npc.m_nNpcID, true};
        if (count < message.sData.size()) continue;
        player.Send(std::exchange(message, {}));
        count = 0;
    }
    if (count > 0) player.Send(message);
}

void Arrive(Player& player) {
    SendPeople(player);
    SendWhoIsThere(player);
    const CWorldMapCfgPair* map = FindMap(player, CurrentMap(player));
    // A map that was rolled stays as he knew it, so coming back after a lost connection doesn't
    // renew it.
    if (map && !IsMade(*map)) PlaceFixedPoints(player, map->m_nMapId);  // some were taken, or are back
    SendPoints(player, CurrentMap(player));
}

const Rules kMaps("Maps", [](Game& game) {
    game.OnNewPlayer([](Player& player) { ChooseCity(player, kFirstCity); });
    game.OnEnter(Arrive, Game::Entry::World);
    game.OnSecond(BringAllBack);
    game.OnRequest(Travel);
    game.OnRequest(Fly);
    game.OnRequest(HasLoaded);
    game.OnRequest(Place);
    // The + turns the lambda into a plain function pointer, like the named functions that are
    // registered here.
    game.OnRequest(+[](Player& player, const Msg_C_S_ReturnMainCity&) { EnterHome(player); });
    game.OnRequest(Walk);
    game.OnRequest(+[](Player& player, const Msg_C_S_Req_Tovu_Zone& request) {
        CountForQuests(player, "Zone", request.ustZoneID);
    });
});

}  // namespace

std::int32_t CurrentMap(const Player& player) {
    return static_cast<std::int32_t>(player.record.otherdataclient_1.sclient0.pos.dwMapID);
}
void EnterMap(Player& player, std::int32_t mapId, bool anew) {
    // The map must be in the table. Fly has made sure of that; other callers have to do so
    // themselves.
    const CWorldMapCfgPair& map = *FindMap(player, mapId);
    const bool made = IsMade(map);
    // Rolled if the caller wants it or the hour is over. Because made is asked first, a map made
    // by hand isn't rolled, whatever the caller passes, and the client is told so.
    anew = made && (anew || MapOf(player, mapId).madeAt + kMapLasts <= player.game.Now());
    if (anew) MapOf(player, mapId) = MakePoints(player, map);
    // Comes after the rolling, which would overwrite what it adds.
    BringWanted(player, map);
    if (map.IsExploreMap()) CountForQuests(player, "Explore", mapId);
    if (!made) PlaceFixedPoints(player, mapId);
    // Done while CurrentMap still names the map that he leaves; GoTo changes that. EnterHome keeps
    // the same order.
    VanishFromMap(player);
    GoTo(player, map);
    if (made) TellWhenAllIsBack(player, MapOf(player, mapId).madeAt + kMapLasts);
    // Carries no points. The client loads the map first, and its report makes HasLoaded send them.
    player.Send(Msg_S_C_Ack_Tovu_FlyToMap{mapId, made, anew});
}
void EnterHome(Player& player) {
    VanishFromMap(player);
    GoTo(player, *FindMap(player, kHome));
    player.Send(Msg_S_C_AckReturnMainCity{.bCanReturn = true});
}
const CWorldMapCfgPair* CityOfSquad(Player& player) {
    const SystemCommon& rules = *SystemCommon::Instance();
    // With 12 and 3 this looks for 1203. Null when the table has no such map.
    return FindMap(player, player.Variable(rules.m_nSelRecordCheckpoint_100) * 100 +
                               player.Variable(rules.m_nSelRecordCheckpoint_0));
}
KnownMap& MapOf(Player& player, std::int32_t mapId) {
    return player.Kept<KeptMap<std::int32_t, KnownMap>>("maps")[mapId];
}
bool IsThere(Player& player, std::int32_t npcId) {
    // A monster or material could have the same number as a person, so the type has to be asked as
    // well.
    return std::ranges::any_of(MapOf(player, CurrentMap(player)).points, [npcId](const auto& point) {
        return IsPerson(point) && point.m_iID == npcId;
    });
}
TOVU_SceneItemPoint* FindPoint(Player& player, std::int32_t number) {
    for (TOVU_SceneItemPoint& point : MapOf(player, CurrentMap(player)).points)
        if (point.m_iID > 0 && point.m_iTileIndex == number) return &point;
    return nullptr;
}
void RemovePoint(Player& player, TOVU_SceneItemPoint& point) {
    // Copied out first: point lies in the map's own array, and BringMore may put something new in
    // its place. The copy still knows number, type and id.
    const TOVU_SceneItemPoint gone = std::exchange(point, {});
    // Has to go out before the new points: one of them may get the number just freed, and the
    // client would then remove the wrong one.
    player.Send(Msg_S_C_AckDelMapElement{.nMapPointID = gone.m_iTileIndex, .bSucceed = true});
    const std::int32_t map = CurrentMap(player);
    if (BringMore(player, FindMap(player, map), gone.m_type, gone.m_iID)) SendPoints(player, map);
}
